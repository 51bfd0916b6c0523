/*
 * Declares the screens that end a match: for single players, for teams, for the llama mode and for
 * newcomers. In the shared base, OnInitialize makes the message, OnVisibilityChanged starts
 * EndMatch, and this changes MatchResultType when personal results are available. Outcome is at
 * the center: the state, the sounds and, for teams, the texts follow from it unless a subclass
 * overrides the method in between. The newcomer's screen stands apart from this base and has its
 * own model.
 */
#pragma once

#include "Game/Client/Engine/Fight/UI/MatchResults/EndMessage.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultsPlayerViewModels.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelCollection;

/// A newcomer who has brought something home hasn't lost.
ENUM(MatchOutcome, int, Victory, Defeat, Draw, Newbie);

/// The end of a match: a message, then who has won.
class BaseMatchResultsViewModel : public ViewModelBase<MatchResultsModel> {
    CLASS(BaseMatchResultsViewModel, ViewModelBase<MatchResultsModel>)
    PROPERTY(MatchResultType, std::string) = "MatchQuickResult"; // then "MatchResult"
    PROPERTY(Message, Core::Ref<EndMessage>);
    // Built from the name of the enum value: Draw gives "Draw-State". Renaming a value changes the
    // state that the screen is bound to.
    COMPUTED(QuickResultState, std::string) { return Core::Format("{0}-State", Outcome()); }
    COMPUTED(MatchEndSubLabel, std::string) { return EndLine(); }
    COMPUTED(IsShareAvailable, bool) { return Model->IsShareAvailable; }
    COMPUTED(ProceedButtonName, std::string) {
        // Goes by the same flag that decides in EndMatch whether the results follow or the screen
        // is left.
        return Localize(Model->IsPersonalResultsAvailable ? "PROCEED_BUTTON" : "BUTTON_EXIT_LABEL");
    }

    // How hard the match was for the user's character.
    COMPUTED(IsDifficultyGroupActive, bool) { return Model->LeagueAndDifficultyInfo.has_value(); }
    COMPUTED(PlayerCharLeagueLevel, std::string);
    COMPUTED(PlayerCharDifficultyLevel, std::string);
    COMPUTED(IsLowCharacterLevel, bool);

    METHOD(ProceedClickHandler);
    METHOD(ShareClickHandler);

protected:
    void OnInitialize() override;
    void OnVisibilityChanged(bool isShown) override;
    // Releases the message made in OnInitialize; Message() is null afterwards.
    void OnDispose() override { SetMessage(nullptr); }

    /// Who has no row hasn't won.
    virtual MatchOutcome Outcome() const;
    // Chooses the music after the message, while IsBadMatchResultSound chooses the sound at the
    // start. With these defaults a draw opens with the good sound and goes on with the "Lose"
    // music.
    virtual bool HearsWin() const { return Outcome() == MatchOutcome::Victory; }
    virtual bool IsBadMatchResultSound() const { return Outcome() == MatchOutcome::Defeat; }
    virtual std::string EndLine() const { return ""; }
    // Numbered from 1. Code that needs a real place checks for more than 0 first.
    int OwnPlace() const { return Model->Match.Own.Place; }

private:
    // Plays the message, so it may run only after OnInitialize has set one.
    Core::Coroutines::Coroutine EndMatch();

    Core::Dep<Tween::TweenManager> _tweens = Core::Service;
};

/// Everybody has played for himself.
class MatchResultsViewModel final : public BaseMatchResultsViewModel {
    CLASS(MatchResultsViewModel, BaseMatchResultsViewModel, Screen<"prefabs_screens_matchresultsscreen">)
public:
    using Players = std::vector<Core::Ref<MatchResultsPlayerModel>>;
    // Holds one player or none; it is a list because the collection below is filled from one.
    Players Winner() const;
    Players Others() const; // up to three

    PROPERTY(PlayerResultWinner, ViewModelCollection<MatchResultsPlayerViewModel, &Self_::Winner>);
    PROPERTY(PlayerResultOthers, ViewModelCollection<MatchResultsPlayerViewModel, &Self_::Others>);
    COMPUTED(IsCurrentWinner, bool) { return OwnPlace() == 1; }
    COMPUTED(WinnerReputationLabel, std::string);

public:
    using BaseMatchResultsViewModel::BaseMatchResultsViewModel;

private:
    MatchOutcome Outcome() const override;
    bool HearsWin() const override;
    // Derived from HearsWin, so that the opening sound and the later music agree, also where the
    // mode counts more than the first place as won.
    bool IsBadMatchResultSound() const override { return !HearsWin(); }
    std::string EndLine() const override;
};

/// One team against the other.
class CoopMatchResultsViewModel : public BaseMatchResultsViewModel {
    CLASS(CoopMatchResultsViewModel, BaseMatchResultsViewModel,
          Screen<"prefabs_screens_coopmatchresultsscreen">)
public:
    using Players = std::vector<Core::Ref<MatchResultsPlayerModel>>;
    Players OwnTeam() const { return PlayersOf(true); }
    // Takes in everybody whose team id differs from the user's, so several other teams would share
    // this one list.
    Players OtherTeams() const { return PlayersOf(false); }

    PROPERTY(MyTeam, ViewModelCollection<CoopMatchResultsPlayerViewModel, &Self_::OwnTeam>);
    PROPERTY(EnemyTeam, ViewModelCollection<CoopMatchResultsPlayerViewModel, &Self_::OtherTeams>);
    COMPUTED(MyTeamScoreValue, int) { return ScoreOf(OwnTeam()); }
    COMPUTED(EnemyTeamScoreValue, int) { return ScoreOf(OtherTeams()); }
    // False when every listed player has the user's team id, and also when the list is empty.
    COMPUTED(HasOpponents, bool) { return !OtherTeams().empty(); }
    // A draw doesn't count, even with place 1, because Outcome looks at the draw before the place.
    COMPUTED(IsTeamWinner, bool) { return Outcome() == MatchOutcome::Victory; }
    COMPUTED(TeamStatusLabel, std::string) { return TextFor("LABEL"); }

public:
    using BaseMatchResultsViewModel::BaseMatchResultsViewModel;

private:
    /// Equal scores are a draw, whatever the places say.
    MatchOutcome Outcome() const override;
    // Uses the longer text of the same outcome that TeamStatusLabel names, so the two can't
    // contradict each other.
    std::string EndLine() const override { return TextFor("LONG_LABEL"); }
    Players PlayersOf(bool isOwnTeam) const;
    // The score is that of the last player in the model's order, not a sum over the team. An empty
    // team has 0, which also keeps back() from being called on an empty list.
    static int ScoreOf(const Players& team) { return team.empty() ? 0 : team.back()->Result.Score; }
    /// "COOP_DRAW_LABEL"
    std::string TextFor(std::string_view kind) const;
};

/// The same around the llama.
class LamaMatchResultsViewModel final : public CoopMatchResultsViewModel {
    // Differs from the team screen only in its prefab and in HeaderStates; outcome, teams and
    // texts are inherited.
    CLASS(LamaMatchResultsViewModel, CoopMatchResultsViewModel,
          Screen<"prefabs_screens_matchresultslamascreen">)
    COMPUTED(HeaderStates, std::string) { return QuickResultState(); }

public:
    using CoopMatchResultsViewModel::CoopMatchResultsViewModel;
};

/// All that a newcomer sees of the end of his match. It closes by itself.
class QuickMatchResultViewModel final : public ViewModelBase<QuickMatchResultModel> {
    CLASS(QuickMatchResultViewModel, ViewModelBase<QuickMatchResultModel>,
          Screen<"prefabs_screens_quickmatchresultsscreen">)
    PROPERTY(Message, Core::Ref<EndMessage>);

protected:
    void OnInitialize() override;
    // Starts the sequence on showing only; hiding does nothing.
    void OnVisibilityChanged(bool isShown) override;
    void OnDispose() override { SetMessage(nullptr); }

private:
    // Unlike the base screen's coroutine, it has no branch: after the message and the pause the
    // model is disposed of.
    Core::Coroutines::Coroutine EndMatch();

    Core::Dep<Tween::TweenManager> _tweens = Core::Service;
};

} // namespace Game::Client::Engine::Fight::UI::MatchResults
