/*
 * Keeps the player's championship state in properties that are fed from two sides. Messages that
 * the server sends unasked go through OnFinished and OnPlaceChanged and become news to show;
 * replies to GetChampionshipInfo go through Take, which also updates analytics and the stored info
 * for reminders. News that wasn't seen comes back in OnInitialize from the ChampionshipNews that
 * the previous context filled.
 */
#include "Game/Client/Contexts/Contests/ChampionshipContext.h"

#include "Core/Base/Guard.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Derived/TrophyRoadDataModel.h"

namespace Game::Client::Contexts {

MEMBERS(ChampionshipContext);

using Common::Definitions::BaseDataFacade;
using Common::Definitions::Enums::FeatureCodes;
using Common::Definitions::Enums::StuffTypeCode;
using Common::Entities::Champ::ChampLeagueRewards;
using Common::Entities::Champ::UserChampResultStatus;

namespace {

/// What there is of them.
RewardList
Listed(std::initializer_list<const Core::Box<Common::Definitions::Models::Stuff::StuffRewardDescription>*>
           rewards) {
    // Empty boxes are left out, so users of the list needn't check its items for null.
    RewardList listed = Core::New;
    for (const auto* reward : rewards)
        if (*reward) listed.push_back(*reward);
    return listed;
}

// The order of the list is that of the arguments: an Awardee gets FirstTime and then Awardee, or
// just Awardee if the league has no FirstTime reward. An unknown status gives an empty list.
RewardList RewardsOf(UserChampResultStatus status, const ChampLeagueRewards& rewards) {
    switch (status) {
    case UserChampResultStatus::Loser: return Listed({&rewards.FirstTime});
    case UserChampResultStatus::Participant: return Listed({&rewards.Participant});
    case UserChampResultStatus::Awardee: return Listed({&rewards.FirstTime, &rewards.Awardee});
    case UserChampResultStatus::Winner: return Listed({&rewards.FirstTime, &rewards.Winner});
    default: return Core::New;
    }
}

} // namespace

void ChampionshipContext::OnInitialize() {
    // Restored before the subscriptions below, so that a message which arrives later replaces the
    // old news and isn't overwritten by it.
    SetChampionshipFinishedData(_unseen->Finished);
    SetChampionshipPlaceChangedData(_unseen->PlaceChanged);
    // The handlers capture a bare `this`; in the group, the subscriptions end with the context.
    CompositeDisposable()->Add(GameServerApi->Subscribe<Common::Protocol::ChampFinishedS2C>(
        [this](const auto& message) { OnFinished(*message); }));
    CompositeDisposable()->Add(GameServerApi->Subscribe<Common::Protocol::ChampPlaceChangedS2C>(
        [this](const auto& message) { OnPlaceChanged(*message); }));
}

void ChampionshipContext::OnFinished(const Common::Protocol::ChampFinishedS2C& message) {
    const auto data = Core::Make<Contexts::ChampionshipFinishedData>();
    data->LeagueId = message.League;
    data->IsFastPassed = message.IsFastPassed;
    data->Users = message.Users;
    data->RewardsToReceive = message.Rewards;
    // If the player isn't among the users, User stays empty and so does RewardsToDisplay.
    for (const auto& user : message.Users)
        if (user->UserInfo && user->UserInfo->UserId == _profile->ProfileId()) data->User = user;
    // The league is used as an index from 0: with 5 leagues, 4 is the last valid one, while 5 or
    // -1 leads to the warning, as does a message without Def. The news is still published then,
    // just without the league's data.
    if (message.Def && message.League >= 0 && message.League < std::ssize(message.Def->Leagues))
        data->ChampLeagueInfo = message.Def->Leagues[static_cast<size_t>(message.League)];
    else
        Log->Warn("The season of the finished championship has no league {0}", message.League);
    if (data->User && data->ChampLeagueInfo && data->ChampLeagueInfo->Rewards)
        data->RewardsToDisplay = RewardsOf(data->User->Status, *data->ChampLeagueInfo->Rewards);
    // Set only when the data is complete, since observers may read it at once.
    SetChampionshipFinishedData(data);
    SetChampionshipPlaceChangedData(nullptr); // of the one that is over
}

void ChampionshipContext::OnPlaceChanged(const Common::Protocol::ChampPlaceChangedS2C& message) {
    const auto data = Core::Make<Contexts::ChampionshipPlaceChangedData>();
    data->LeagueId = message.League;
    data->PlaceOld = message.PlaceOld;
    data->PlaceNew = message.PlaceNew;
    data->Users = message.Users;
    data->SeasonInfo = message.ClientDef;
    SetChampionshipPlaceChangedData(data);
}

Core::Rx::Observable<Core::Ref<const GetChampInfoS2C>>
ChampionshipContext::GetChampionshipInfo(bool withUsers, bool withDefs) {
    using Info = Core::Ref<const GetChampInfoS2C>;
    // This subject stands between the request and the caller so that an error can become a plain
    // completion. The caller gets either one reply and the end, or just the end.
    const auto told = Core::Rx::RxExtensions::CreateSubject<Info>();
    Common::Protocol::GetChampInfoC2S request;
    request.WithUsers = withUsers;
    request.WithDefs = withDefs;
    // Runs before the reply is passed on, so the properties are already up to date when the caller
    // receives it.
    const auto take = [this](const Info& reply) {
        Take(*reply);
        return reply;
    };
    // Asking for users or definitions blocks the interface until the reply; a call with false for
    // both leaves the player free to go on.
    const auto answer = withUsers || withDefs ? Ask(request, take) : AskBeside(request, take);
    // The callbacks hold the subject by value, which keeps it alive after this method has
    // returned.
    answer.Subscribe([told](const Info& info) { told->OnNext(info); },
                     [this, told](const std::exception_ptr& error) {
                         Log->Warn("GetChampionshipInfo error: {0}", Core::Describe(error));
                         told->OnCompleted();
                     },
                     [told] { told->OnCompleted(); });
    return Core::Rx::Observable<Info>(told);
}

void ChampionshipContext::Take(const GetChampInfoS2C& info) {
    SetIsChampionshipActive(info.IsRunning);
    SetExpireTime(info.TimeExpire);
    SetTopLeagueId(info.TopLeague);
    SetChampionshipId(info.ChampUid);
    // The property is set first, so analytics gets the new league from LeagueId_, and only when
    // the setter returns true.
    if (SetLeagueId(info.League))
        _analytics->Properties().Set(Analytics::SharedProperty::CurrentLeagueId, LeagueId_);
    _infoIO->WriteChampionshipInfo({info.IsRunning, info.TimeExpire});
}

int ChampionshipContext::UnlockReputation() const {
    const auto& definitions = BaseDataFacade::Instance();
    // The first goal whose reward is the Champs feature decides. Goals without a reward, or with
    // one that the definitions don't know, are passed over.
    for (const auto& goal : definitions.TrophyRoadDataModel().Goals()) {
        const auto stuff = goal.Reward ? definitions.StuffDefs().Get(goal.Reward->StuffId) : nullptr;
        if (stuff && stuff->TypeId == StuffTypeCode::Feature &&
            stuff->EntityId == ToEntityId(FeatureCodes::Champs))
            return goal.UnlockReputation();
    }
    Log->Warn("Cannot calculate reputation to unlock champs. Trophy Road goal not found.");
    return 0;
}

} // namespace Game::Client::Contexts
