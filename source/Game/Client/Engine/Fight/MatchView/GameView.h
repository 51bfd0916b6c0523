#pragma once

#include "Game/Client/Engine/Fight/MatchView/GameCamera.h"
#include "Game/Client/Engine/Fight/Services/BattleScoringManager.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDHatredViewModel.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDMessageViewModels.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDViewModel.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDVignetteViewModel.h"
#include "Game/Client/Engine/Fight/UI/StartingMatch/StartingMatchViewModel.h"
#include "Game/Common/Fight/SignalParameters/PlayerParameters.h"
#include "Game/Common/Fight/SignalParameters/SignalParameters.h"

namespace Game::Client::Engine::Fight::MatchView {

/// Gives the players of a match their views, the own one his sticks and the camera that follows him, and has
/// the screens of the match open while they are wanted.
class GameView final : public FightView, public ISingleton {
    CLASS(GameView, FightView, ISingleton)
    PROPERTY(CurrentPlayer, Link<Client::Fight::Actors::Player>) = {}; // the one of this phone

public:
    void Inject(Core::Dep<Core::Client::UI::IUIManager> screens,
                Core::Dep<Services::BattleScoringManager> scoring) {
        _screens = screens;
        _scoring = scoring;
    }
    void Rules(ListenerContext& context) override;

    /// None while it isn't open.
    const Core::Ref<Client::Fight::UI::MainHUD::MainHUDModel>& Hud() const { return _hud; }
    /// For whoever wants it before the match does. None when it can't be shown.
    const Core::Ref<Client::Fight::UI::MainHUD::MainHUDModel>& OpenHud();
    /// Nothing of the match lies above its results.
    void CloseScreens();

protected:
    void OnDestroy() override;

private:
    void Show(Client::Fight::Actors::Player& player);
    void SetMatchState(MatchState state);
    void OnMatchStarted();
    void UpdateScreens();
    void OnPlayerDead(const SignalParameters::PlayerDeadParameters& death);
    void OnScoreChanged(const SignalParameters::ActivityRewardParameters& reward);

    Core::Ref<Core::Client::UI::IUIManager> _screens;
    Core::Ref<Services::BattleScoringManager> _scoring;
    MatchState _state = MatchState::Waiting;
    bool _isStarted = false;

    Core::Ref<Client::Fight::UI::MainHUD::MainHUDModel> _hud;
    Core::Ref<Client::Fight::UI::MainHUD::MainHUDHatredModel> _killer;
    Core::Ref<Client::Fight::UI::MainHUD::MainHUDMessageContainerModel> _messages;
    Core::Ref<Client::Fight::UI::MainHUD::MainHUDVignetteModel> _vignette;
    Core::Ref<Client::Fight::UI::StartingMatch::StartingMatchModel> _start;
};

} // namespace Game::Client::Engine::Fight::MatchView
