/*
 * Runs the end of a match: a message plays when the screen is shown, then a coroutine pauses and
 * either moves on to the results or leaves. The base class drives these steps and asks virtual
 * methods for the outcome, the sounds and the text, which the versus and team classes answer in
 * their own way. The newcomer's screen has a simpler course of its own, which ends with the
 * disposal of its model. Sounds and music go out as published events.
 */
#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultsViewModels.h"

#include "Core/Base/Ascii.h"
#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultPlayerInfoViewModelRevised.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Share/ShareViewModel.h"
#include "Game/Client/Fight/UI/MatchResults/MatchResultShareSubModel.h"
#include "Game/Client/UI/Extensions/PriceTexts.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"
#include "Game/Common/Helpers/BattleWinLogic.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

MEMBERS(BaseMatchResultsViewModel);
MEMBERS(MatchResultsViewModel);
MEMBERS(CoopMatchResultsViewModel);
MEMBERS(LamaMatchResultsViewModel);
MEMBERS(QuickMatchResultViewModel);

using namespace GameViewEvents;
using Client::Fight::UI::MatchResults::MatchResultShareSubModel;
using Client::UI::Extensions::IconText;
using Common::Definitions::Enums::IsOnboardMode;
using Core::Coroutines::Coroutine;

void BaseMatchResultsViewModel::OnInitialize() {
    // The state and the line are computed here, once, through the virtual Outcome and EndLine. A
    // later change of the model doesn't rebuild the message.
    SetMessage(Core::Make<EndMessage>(_tweens, QuickResultState(), MatchEndSubLabel()));
    Publish(GameViewEventCurrentPlayerDeadSnapshot({.IsStart = false}));
}

void BaseMatchResultsViewModel::OnVisibilityChanged(bool isShown) {
    // Hiding comes through here too and must not start the sequence again.
    if (!isShown) return;
    Model->RequestMatchContext();
    if (IsBadMatchResultSound())
        Publish<GameViewEventMatchResultBad>();
    else
        Publish<GameViewEventMatchResultGood>();
    Run(EndMatch());
}

Coroutine BaseMatchResultsViewModel::EndMatch() {
    Message()->Play(1.5f);
    // The message gets the screen to itself first: the music and the switch to the results wait
    // until the coroutine resumes.
    co_yield 3.0f;
    Publish(GameViewEventMatchResultMusic({.Postfix = HearsWin() ? "Win" : "Lose"}));
    if (Model->IsPersonalResultsAvailable)
        SetMatchResultType("MatchResult");
    else
        Model->ExitFromMatchResult(); // the last line: this screen is gone now
}

void BaseMatchResultsViewModel::ProceedClickHandler() {
    // Open gives nothing if the screen can't be opened. The user then leaves the results, so that
    // the button still leads somewhere.
    if (!Open<MatchResultPlayerInfoViewModelRevised>()) Model->ExitFromMatchResult();
}

void BaseMatchResultsViewModel::ShareClickHandler() {
    // The submodel is created by the opened share screen, which then gets it as its data. Without
    // that screen neither step is taken.
    if (const auto share = Open<Engine::UI::ViewModels::Share::ShareViewModel>())
        share->SetShareDataModel(share->CreateSubModel<MatchResultShareSubModel>());
    Publish<Analytics::GameViewEventMatchResultShare>();
}

MatchOutcome BaseMatchResultsViewModel::Outcome() const {
    return OwnPlace() == 1 ? MatchOutcome::Victory : MatchOutcome::Defeat;
}

std::string BaseMatchResultsViewModel::PlayerCharLeagueLevel() const {
    const auto& info = Model->LeagueAndDifficultyInfo;
    // Without league info the text is empty, so the label can be read even while the difficulty
    // group is inactive.
    return info ? std::to_string(info->LeagueLevel) : "";
}

std::string BaseMatchResultsViewModel::PlayerCharDifficultyLevel() const {
    const auto& info = Model->LeagueAndDifficultyInfo;
    return info ? ToBindingString(info->DifficultyLevel) : "";
}

bool BaseMatchResultsViewModel::IsLowCharacterLevel() const {
    // Meant for a user with a known place who has lost or drawn. It takes "Danger" to count here,
    // whereas a participant's own row already counts everything but Easy.
    return Outcome() != MatchOutcome::Victory && Outcome() != MatchOutcome::Newbie && OwnPlace() > 0 &&
           PlayerCharDifficultyLevel() == "Danger";
}

// ---- Versus

MatchResultsViewModel::Players MatchResultsViewModel::Winner() const {
    const auto& players = Model->Players.Items();
    // Takes the first item as the winner without sorting, so the model has to put him in front.
    // With no players the range is empty, as min(0, 1) is 0.
    return {players.begin(), players.begin() + std::min<ptrdiff_t>(std::ssize(players), 1)};
}

MatchResultsViewModel::Players MatchResultsViewModel::Others() const {
    constexpr ptrdiff_t MostPlayers = 4;
    const auto& players = Model->Players.Items();
    const auto count = std::min(std::ssize(players), MostPlayers);
    // Of 6 players, count is 4 and items 1 to 3 are taken. The check matters for an empty list,
    // where begin() + 1 would already lie past the end.
    return count > 1 ? Players(players.begin() + 1, players.begin() + count) : Players();
}

MatchOutcome MatchResultsViewModel::Outcome() const {
    const auto& match = Model->Match;
    const bool isNewbie = IsOnboardMode(match.GameModeIdent) && match.Own.TransferredVudovaz > 0;
    // Newbie replaces only a defeat. A newcomer who comes first still gets Victory.
    return isNewbie && OwnPlace() != 1 ? MatchOutcome::Newbie : BaseMatchResultsViewModel::Outcome();
}

bool MatchResultsViewModel::HearsWin() const {
    // Which places count as won depends on the game mode, so this can be true while Outcome says
    // Defeat. A place of 0 is ruled out before the mode is asked.
    return Outcome() == MatchOutcome::Newbie ||
           (OwnPlace() > 0 &&
            Common::Helpers::BattleWinLogic::IsWinPlace(OwnPlace(), Model->Match.GameModeIdent.Mode));
}

std::string MatchResultsViewModel::EndLine() const {
    if (IsCurrentWinner()) return Localize("MAIN_HUD_MATCH_END_WIN_SUB_LABEL");
    if (Outcome() == MatchOutcome::Newbie)
        return Core::Format(Localize("NEWBIE_MATCH_END_COLLECTED"), Model->Match.Own.TransferredVudovaz);
    const auto& results = Model->Match.Results;
    // Looks for place 1 instead of relying on the order of the rows. If nobody has it, the line is
    // built with a blank name.
    const auto winner = std::ranges::find(results, 1, &PlayerMatchResult::Place);
    return Core::Format(Localize("MAIN_HUD_MATCH_END_LOST_SUB_LABEL"),
                        winner != results.end() ? winner->Name : "");
}

std::string MatchResultsViewModel::WinnerReputationLabel() const {
    const auto& results = Model->Match.Results;
    // Here the first row is taken as the winner's. Without results the change is 0, which leads to
    // the bare label.
    const int change = results.empty() ? 0 : results.front().ReputationDiff;
    const auto label = Localize("WINNER_IS_LABEL");
    // Only a gain is worth showing: 0 or -3 gives the bare label, while 12 adds "+12" and the
    // icon.
    if (change < 1) return label;
    return fmt::format("{} +{}{}", label, change, IconText("Reputation", "60"));
}

// ---- Teams

MatchOutcome CoopMatchResultsViewModel::Outcome() const {
    return Model->Match.IsDrawn() ? MatchOutcome::Draw : BaseMatchResultsViewModel::Outcome();
}

CoopMatchResultsViewModel::Players CoopMatchResultsViewModel::PlayersOf(bool isOwnTeam) const {
    Players players;
    // Comparing the result of the team check with the flag lets one loop serve both sides: true
    // keeps the own team, false keeps everybody else. The order of the model is kept, and ScoreOf
    // depends on it.
    for (const auto& player : Model->Players.Items())
        if ((player->Result.TeamId == Model->Match.Own.TeamId) == isOwnTeam) players.push_back(player);
    return players;
}

std::string CoopMatchResultsViewModel::TextFor(std::string_view kind) const {
    // Victory with "LONG_LABEL" becomes "COOP_VICTORY_LONG_LABEL". The names of MatchOutcome are
    // thus part of the localization keys, and a renamed value needs new keys.
    return Localize(fmt::format("COOP_{}_{}", Core::ToUpper(Core::NameOf(Outcome())), kind));
}

// ---- Newcomers

void QuickMatchResultViewModel::OnInitialize() {
    // The state is fixed because this screen has no Outcome, but it has the same form as
    // QuickResultState.
    SetMessage(Core::Make<EndMessage>(_tweens, "Newbie-State", Localize("NEWBIE_MATCH_END_SUB_LABEL")));
}

void QuickMatchResultViewModel::OnVisibilityChanged(bool isShown) {
    if (!isShown) return;
    Model->SendMatchResultEvent();
    Publish<GameViewEventMatchResultGood>();
    Run(EndMatch());
}

Coroutine QuickMatchResultViewModel::EndMatch() {
    Message()->Play(2.5f);
    co_yield 4.0f;
    // Stays the last step, since the screen ends with its model and nothing of it may be used
    // afterwards.
    Model->SafeDispose();
}

} // namespace Game::Client::Engine::Fight::UI::MatchResults
