/*
 * Keeps the table of the player's league in step with the server. UpdateData() asks, Take() stores
 * the answer and rebuilds the rows from it, and the expiry set there asks again, so one request
 * leads to the next. What concerns the league goes through League(); when that is null, the
 * getters fall back to 0, false, null or an empty list.
 */
#include "Game/Client/UI/Models/Competitions/ChampionshipModel.h"

namespace Game::Client::UI::Models::Competitions {

MEMBERS(ChampionshipModel);

int GroupSizeOf(const ClientChampLeagueInfo& league, size_t group) {
    return group < league.Places.size() ? std::to_integer<int>(league.Places[group]) : 0;
}

void ChampionshipModel::OnInitialize() {
    SetAdButton(AdButton::AdButtonModel::Init(*this, AdButton::ChampionshipBooster));
    UpdateData();
}

void ChampionshipModel::OnDispose() {
    // Stopped first, as its callback captures this model and would ask the server again after the
    // page has closed.
    _expiry->Stop();
    Participants.Clear();
    OverlaidHelper.Clear();
    SetSelfPlace(DefaultSelfPlace);
}

void ChampionshipModel::UpdateData() {
    _championships->GetChampionshipInfo(true, true)
        .Subscribe([this](const auto& info) { Take(info); })
        .AddTo(CompositeDisposable());
}

void ChampionshipModel::Take(const Core::Ref<const Common::Protocol::GetChampInfoS2C>& info) {
    SetInfo(info);
    // Set before the league is looked up, so that the model asks again even between seasons, when
    // Take() returns early.
    _expiry->Set(info->TimeExpire, [this] { UpdateData(); });
    Participants.Clear();
    OverlaidHelper.Clear();
    SetSelfPlace(DefaultSelfPlace);
    const auto league = League();
    if (!league) {
        if (info->Def) Log().Error("The season has no league {0}", info->League);
        return;
    }
    Participants.AddRange(info->Users, [&](ParticipantModel& row, const auto& user) {
        row.InitializeFromData(*user, *league);
    });
    for (const auto& user : info->Users) {
        if (!user->UserInfo || user->UserInfo->UserId != _profile->ProfileId()) continue;
        OverlaidHelper.AddNew([&](ParticipantModel& row) { row.InitializeFromData(*user, *league); });
        SetSelfPlace(user->Place);
        SetSelfScore(user->Score);
        return;
    }
    if (!info->Users.empty()) Log().Warn("The player isn't in his league");
}

Core::Ptr<const ClientChampLeagueInfo> ChampionshipModel::League() const {
    const auto& info = Info();
    // The index comes from the server, so both ends are checked before the cast: with 11 leagues,
    // 0 to 10 pass.
    if (!info || !info->Def || info->League < 0 || info->League >= std::ssize(info->Def->Leagues)) return {};
    return info->Def->Leagues[static_cast<size_t>(info->League)].Get();
}

int ChampionshipModel::GroupSize(size_t group) const {
    return League() ? GroupSizeOf(*League(), group) : 0;
}

bool ChampionshipModel::IsLastLeague() const {
    // League() goes first because it proves that Info() and its Def are there. With 11 leagues,
    // index 10 is the last.
    return League() && Info()->League + 1 == std::ssize(Info()->Def->Leagues);
}

Core::Ref<Stuff::StuffData> ChampionshipModel::LeagueReward() const {
    return League() && League()->Rewards ? _stuff->GetData(League()->Rewards->FirstTime.Get()) : nullptr;
}

RewardItems ChampionshipModel::FastPassRewards() const {
    if (!League() || !League()->Rewards) return Core::New;
    return _stuff->RewardItems(League()->Rewards->Winner.Get());
}

Core::TimeSpan ChampionshipModel::GetChampionshipRemainingTime() const {
    if (ExpireTime() == Core::DateTime()) return {};
    return ExpireTime() - _serverState->TimeSync().GetServerNow();
}

} // namespace Game::Client::UI::Models::Competitions
