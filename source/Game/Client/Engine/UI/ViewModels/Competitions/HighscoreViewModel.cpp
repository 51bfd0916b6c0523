/*
 * Runs the contest page, which turns between the previous, the actual and the next contest. A
 * change of page or of its contest id leads to ShowPage, which asks the model to load the contest;
 * what arrives comes back through the followed info and board, and ShowContest and ShowGroups turn
 * it into labels and groups. Completed contests are shown one after another by ShowResults and
 * ShowNextResults, each in a window of its own. Subscriptions belong to a disposable group, so
 * they end with it.
 */
#include "Game/Client/Engine/UI/ViewModels/Competitions/HighscoreViewModel.h"

#include "Core/Base/Ascii.h"
#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/CompetitionRulesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/HighscoreDialogs.h"
#include "Game/Client/Engine/UI/ViewModels/Shop/ShopViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

MEMBERS(HighscoreViewModel);

using Core::Rx::Follow;

void HighscoreViewModel::OnInitialize() {
    const auto& group = CompositeDisposable();
    Follow([this] { return Model->ContestInfo(); },
           [this](const auto& contest) {
               if (contest) ShowContest(*contest);
           })
        .AddTo(group);
    // The board and the participants are watched together, because the groups are built from the
    // one and bound to the other.
    Follow([this] { return std::pair(Model->ContestBoard(), Participants()); },
           [this](const auto&) { ShowGroups(); })
        .AddTo(group);
    // The contest id is watched along with the page: a page shown while its id was still 0 is
    // shown anew when the id becomes, say, 12.
    Follow([this] { return std::pair(Model->CurrentPage(), ContestOf(Model->CurrentPage())); },
           [this](const auto&) { ShowPage(Model->CurrentPage()); })
        .AddTo(group);
    Follow([this] { return _contests->HasContestCompleted(); },
           [this](bool hasCompleted) {
               if (hasCompleted) ShowResults();
           })
        .AddTo(group);
    _contests->Info()
        .Subscribe([this](const auto& message) {
            Core::Client::Engine::UI::Extensions::InfoMessage(*_screens, message->ToString());
        })
        .AddTo(group);
    // While results wait, the page does, too.
    if (!_contests->HasContestCompleted()) Model->SetCurrentPage(HighScorePage::Actual);

    // Taken before following, so a streak that is already active at the start doesn't load the
    // page a second time.
    _wasStreakActive = Model->IsStreakActive();
    Follow([this] { return Model->IsStreakActive(); },
           [this](bool isActive) {
               // Goes on only for a streak that turns active while the actual contest is on view.
               // The flag set below ends the repeats.
               if (_wasStreakActive || !isActive || Model->CurrentPage() != HighScorePage::Actual) return;
               _wasStreakActive = true;
               ShowPage(HighScorePage::Actual); // the server knows a new score
           })
        .AddTo(group);
}

// ---- What is shown

int HighscoreViewModel::ContestOf(HighScorePage page) const {
    switch (page) {
    case HighScorePage::Previous: return _contests->PreviousContestId();
    case HighScorePage::Actual: return _contests->CurrentContestId();
    case HighScorePage::Next: return _contests->NextContestId();
    default: return 0;
    }
}

void HighscoreViewModel::ShowPage(HighScorePage page) {
    const int contestId = ContestOf(page);
    const bool isNone = page == HighScorePage::Undefined;
    // Set before the event is published, because the event takes its placement from CurrentType().
    SetCurrentType(isNone ? "" : Core::NameOf(page));
    if (!isNone) Publish(Analytics::GameViewEventHighScoresScreenOpen{.Placement = CurrentType()});
    // The next contest counts as empty even with a valid id. It is still loaded below, since
    // ShowContest needs its type and starting time.
    SetIsPageEmpty(contestId < 1 || page == HighScorePage::Next);
    if (contestId > 0) return Model->UpdateContestRx(contestId);
    // Without a contest the old one is cleared together with its labels, or they would stay from
    // the page before.
    Model->SetContest(nullptr);
    SetContestIconType("");
    SetContestDescriptionLabel("");
}

void HighscoreViewModel::ShowContest(const HighScores::HighScoresContestInfo& contest) {
    // Has to come before the description, whose key is made from ContestIconType(): a type named
    // Abc gives HIGHSCORE_ABC_CONTEST_DESCRIPTION.
    SetContestIconType(Core::NameOf(contest.ContestType));
    SetContestDescriptionLabel(
        Localize(fmt::format("HIGHSCORE_{}_CONTEST_DESCRIPTION", Core::ToUpper(ContestIconType()))));
    // A contest that is over has no time to count to, so the last value is left alone.
    if (Model->CurrentPage() == HighScorePage::Previous) return;
    // The actual contest counts to its end, the next one to its start.
    SetNextContestTime(Model->CurrentPage() == HighScorePage::Actual ? contest.EndsAt() : contest.StartsAt);
}

void HighscoreViewModel::ShowGroups() {
    const auto board = Model->ContestBoard();
    if (!board) return void(SetParticipantGroups({}));
    ParticipantGroupList groups = Core::New;
    const auto place = [](const auto& entry) { return entry->Place; };
    // An empty slot has no largest place to read, so it must be left out before max_element is
    // dereferenced. Places 1, 2 and 3 give the champions group a 3.
    if (!board->Slot0.empty())
        groups.push_back(HighscoreChampions(place(*std::ranges::max_element(board->Slot0, {}, place))));
    // Both slots are treated alike: with places 57, 55 and 56 the group starts at 55 and gets the
    // slot's own top place. Pointers keep the lists from being copied.
    for (const auto& [slot, topPlace] :
         {std::pair(&board->Slot1, board->Slot1TopPlace), std::pair(&board->Slot2, board->Slot2TopPlace)})
        if (!slot->empty())
            groups.push_back(HighscoreParticipants(
                *_localizer, place(*std::ranges::min_element(*slot, {}, place)), topPlace));
    // Bound before the list is handed over, so the view gets groups that already have their
    // participants.
    for (const auto& one : groups) one->Bind(Participants());
    SetParticipantGroups(std::move(groups));
}

void HighscoreViewModel::ShowResults() {
    _contests->GetContestCompleted()
        .Subscribe(
            [this](const HighScores::UserContestShort& contest) {
                const auto results = Open<HighscoreResultsViewModel>();
                // Without a window there is nothing to wait for, and the page stays as it is.
                if (!results) return;
                results->SetUserContestShort(contest);
                // Runs when the results window is disposed of, not now. The id is copied, because
                // the contest passed in is only a reference. Further results are looked for only
                // if this contest has become Finished; otherwise the same one could open again and
                // again.
                results->CompositeDisposable()->Add(Guard([this, id = contest.ContestId] {
                    Model->SetCurrentPage(HighScorePage::Previous);
                    if (_contests->GetContest(id)->State() ==
                        HighScores::UserHighScoresContestState::Finished)
                        Run(ShowNextResults());
                }));
            },
            [this](const std::exception_ptr&) { _screens->ToMainView(); })
        .AddTo(Model->CompositeDisposable());
}

/// Of one that ended before. He looks at what the last one has brought first.
Core::Coroutines::Coroutine HighscoreViewModel::ShowNextResults() {
    while (_screens->ShowsWindow()) co_yield 0;
    // Asked anew after the wait, since the answer may have changed while windows were open.
    // ShowResults then starts the same round for the next contest.
    if (_contests->HasContestCompleted()) ShowResults();
}

std::string HighscoreViewModel::StreakLabel() const {
    // The header depends on whether the streak is active, but both texts get the same number.
    return Core::Format(Localize(Model->IsStreakActive() ? "HIGHSCORE_ACTIVE_STREAK_HEADER"
                                                         : "HIGHSCORE_SAVE_YOUR_STREAK_LABEL"),
                        Model->Streak());
}

// ---- What the player presses

void HighscoreViewModel::Turn(int step) {
    const auto page = static_cast<HighScorePage>(static_cast<int>(Model->CurrentPage()) + step);
    // Steps past either end are dropped before anything is published, so Next plus 1 changes
    // nothing.
    if (page < HighScorePage::Previous || page > HighScorePage::Next) return;
    Publish(Analytics::GameViewEventHighScoresPageSelect{.ActionName = Core::NameOf(page)});
    Model->SetCurrentPage(page);
}

void HighscoreViewModel::RulesButtonClickHandler() {
    if (const auto rules = Open<CompetitionRulesViewModel>())
        rules->SetRulesType(Client::UI::Models::Competitions::CompetitionRulesType::Highscore);
}

void HighscoreViewModel::BuyRestorersButtonClickHandler() {
    if (const auto shop = Open<Shop::ShopViewModel>())
        shop->SetCategory(Client::UI::Models::Shop::ClientStoreGroupType::Bonuses);
}

void HighscoreViewModel::RestoreStreakButtonClickHandler() {
    // With a restorer at hand the contest is restored at once; without one the player gets the
    // window that offers it.
    if (Model->RestorerAmount() > 0)
        _contests->RestoreContestState();
    else
        Open<HighscoreSaveStreakViewModel>();
}

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
