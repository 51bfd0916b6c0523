/*
 * Shows a contest's board as one table, and serves the windows for its result and for a broken
 * streak. The page picks a contest with UpdateContestRx(); whenever its board or info changes,
 * ShowBoard() builds the rows anew.
 */
#include "Game/Client/UI/Models/Competitions/HighscoreModel.h"

#include "Core/Rx/Follow.h"

namespace Game::Client::UI::Models::Competitions {

MEMBERS(HighscoreModel);
MEMBERS(HighscoreResultsModel);
MEMBERS(HighscoreSaveStreakModel);

void HighscoreModel::OnInitialize() {
    // The info is watched along with the board because each row takes its contest type from it.
    Core::Rx::Follow([this] { return std::pair(ContestBoard(), ContestInfo()); },
                     [this](const auto&) { ShowBoard(); })
        .AddTo(CompositeDisposable());
}

void HighscoreModel::OnDispose() {
    SetCurrentPage(HighScorePage::Undefined);
    // Without a contest the board reads as empty, so what the old one still receives no longer
    // reaches this page.
    SetContest(nullptr);
    Participants.Clear();
    OverlaidHelper.Clear();
}

void HighscoreModel::ShowBoard() {
    Participants.Clear();
    OverlaidHelper.Clear();
    // 0 is also the index of the first row; only a row in OverlaidHelper tells that the player is
    // there.
    SetSelfPlaceIndex(0);
    const auto board = ContestBoard();
    if (!board) return;
    const auto info = ContestInfo();
    const auto fill = [&](ParticipantModel& row, const auto& entry) {
        row.InitializeFromData(*entry, _contests->Configuration(),
                               info ? info->ContestType : HighScoresContestType::Vudovaz);
    };
    for (const auto* slot : {&board->Slot0, &board->Slot1, &board->Slot2}) Participants.AddRange(*slot, fill);
    // Counts on across the slots to match Participants: with 3 entries in Slot0, the second of
    // Slot1 has index 4.
    int index = 0;
    for (const auto* slot : {&board->Slot0, &board->Slot1, &board->Slot2})
        for (const auto& entry : *slot) {
            if (entry->Info && entry->Info->UserId == _profile->ProfileId()) {
                SetSelfPlaceIndex(index);
                OverlaidHelper.AddNew([&](ParticipantModel& row) { fill(row, entry); });
            }
            ++index;
        }
}

void HighscoreResultsModel::SetUserContestShort(const HighScores::UserContestShort& contest) {
    SetContestId(contest.ContestId);
    SetContestType(contest.ContestType);
    SetPlace(contest.Place);
    // Emptied first, so that a place without a reward group doesn't keep the rewards of a contest
    // set before.
    SetRewards(Core::New);
    const auto& contests = _contests->Configuration();
    const auto group = contests ? contests->Rewards.TryGetValue(contest.Place) : nullptr;
    if (!group) return;
    SetGroupMaxPlace(group->Key.Max);
    SetRewards(RewardsOfPlace(*_stuff, *contests, contest.Place));
}

void HighscoreSaveStreakModel::OnInitialize() {
    constexpr int RestorerGoodId = 220;
    SetPurchaseButton(CreateSubModel<PurchaseButtonSubModel>());
    PurchaseButton()->InitializeFromData(RestorerGoodId);
}

} // namespace Game::Client::UI::Models::Competitions
