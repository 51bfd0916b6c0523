#pragma once

#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultSubViewModels.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/RankPanel.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/TreasuryPanel.h"
#include "Game/Client/Engine/UI/ViewModels/PlayerFigure.h"
#include "Game/Client/Fight/UI/MatchResults/TreasuryEmptyModel.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

using Core::Client::UI::Screen;
using Engine::UI::ViewModels::PlayerFigure;

class MatchResultRevengePlayerViewModel final : public ViewModelBase<MatchResultRevengePlayerModel> {
    CLASS(MatchResultRevengePlayerViewModel, ViewModelBase<MatchResultRevengePlayerModel>)
    COMPUTED(PlayerSprite, std::string) {
        return Model->Player() && Model->Player()->SkinId > 0 ? std::to_string(Model->Player()->SkinId) : "";
    }
    COMPUTED(PlayerRevengeStates, std::string);
};

/// What the match has brought the user. The reward is counted before his eyes; a tap shows its end at once.
class MatchResultPlayerInfoViewModelRevised final : public ViewModelBase<MatchResultPlayerInfoModelRevised>,
                                                    public App::IBackButton {
    CLASS(MatchResultPlayerInfoViewModelRevised, ViewModelBase<MatchResultPlayerInfoModelRevised>,
          Screen<"prefabs_screens_matchresultsplayerinfoscreenrevised">)
    // The character
    PROPERTY(Figure, Core::Ref<PlayerFigure>);
    COMPUTED(Place, int) { return Own().Place; }
    COMPUTED(Name, std::string) { return Own().Name; }
    COMPUTED(Level, int) { return Own().Level; }
    COMPUTED(IsFirstPlace, bool) { return Own().Place == 1; }
    COMPUTED(HasPlace, bool); // of his own, not his team's
    COMPUTED(KillAssistsCount, int) { return Own().KillAssists; }
    COMPUTED(IsKillAssistGroupActive, bool) { return Own().KillAssists > 0; }

    PROPERTY(RankPanel, Core::Ref<MatchResults::RankPanel>);
    PROPERTY(TreasuryPanel, Core::Ref<MatchResults::TreasuryPanel>);
    PROPERTY(QuestsSubViewModel,
             SubViewModel<MatchResultQuestsSubViewModel, &MatchResultPlayerInfoModelRevised::QuestsSubModel>);
    PROPERTY(AdButtonSubViewModel, SubViewModel<MatchResults::AdButtonSubViewModel,
                                                &MatchResultPlayerInfoModelRevised::AdButtonSubModel>);
    PROPERTY(HighscoreStreakSubViewModel,
             SubViewModel<MatchResults::HighscoreStreakSubViewModel,
                          &MatchResultPlayerInfoModelRevised::HighscoreStreakSubModel>);
    // A panel without content takes no room.
    COMPUTED(IsQuestsPanelActive, bool) {
        return QuestsSubViewModel() && QuestsSubViewModel()->PagesTotal() > 0;
    }
    COMPUTED(IsStreakPanelActive, bool) {
        return HighscoreStreakSubViewModel() && HighscoreStreakSubViewModel()->IsVisible();
    }

    COMPUTED(PlayAgainButtonStates, std::string); // empty when he can't play on from here
    COMPUTED(IsPlayAgainBlocked, bool);
    COMPUTED(PlayAgainTimerProgressBarFillAmount, float) {
        return Model->PlayAgainTimerProgressBarFillAmount();
    }
    PROPERTY(RevengePlayers, ViewModelCollection<MatchResultRevengePlayerViewModel,
                                                 &MatchResultPlayerInfoModelRevised::RevengePlayers>);
    PROPERTY(IsPlaying, bool) = false; // the next tap goes to TapHandler
    /// At "Again", or at the way to the hub when something new waits there.
    COMPUTED(IsTutorialFingerActive, bool) { return Model->IsTutorialOrNewbieMode; }
    COMPUTED(IsTutorialFingerAtExit, bool) {
        return PlayAgainButtonStates().empty() || Model->HasNewFeature();
    }

    METHOD(TapHandler);
    METHOD(PlayAgainClickHandler) { Model->PlayAgain(); }
    METHOD(ExitClickHandler);

public:
    /// Not while the reward is counted.
    void CloseClickHandler() override;

protected:
    void OnInitialize() override;
    void OnVisibilityChanged(bool isShown) override;
    void OnFocusedChanged(bool isFocused) override {
        if (isFocused || IsShown()) Model->HoldPlayAgain(!isFocused); // not when the page goes
    }
    void OnDispose() override;

private:
    const PlayerMatchResult& Own() const { return Model->Match.Own; }
    /// One tween at a time: the one before ends at once.
    void Play(Core::Ref<Tween::Tween> tween);
    void Stop();
    /// Shows what a video has paid.
    void CountBattleBonus(const ResourceChanges& changes);
    void OnTreasuryEmptied();
    /// At once, or when a revenge with friends is decided.
    void TellOfEmptyTreasury();
    void ShowEmptyTreasury();
    void ShowFirstEmptyWindow();
    void ShowRefillWindow();
    /// False when the player isn't asked.
    bool AskForStars();

    Core::Dep<Tween::TweenManager> _tweens = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
    Core::Ref<Tween::Tween> _tween;
    Core::Ref<TreasuryEmptyModel> _refillWindow; // it hears what becomes of the video
    bool _isEmptyDue = false, _wasEmptyTold = false;
};

} // namespace Game::Client::Engine::Fight::UI::MatchResults
