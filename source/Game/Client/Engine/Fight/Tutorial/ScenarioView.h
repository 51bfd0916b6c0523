#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/Fight/MatchView/GameView.h"
#include "Game/Client/Engine/Fight/MatchView/MapAnimations.h"
#include "Game/Client/Fight/Tutorial/TutorialMatchScenarioManager.h"
#include "Game/Client/Fight/UI/Tutorial/TutorialModels.h"
#include "Game/Common/Fight/Input/InputManagerEntity.h"

namespace Game::Client::Engine::Fight::Tutorial {

using Client::Fight::Tutorial::TutorialMatchScenarioManager;
using Client::Fight::UI::MainHUD::MainHUDModel;
using Client::Fight::UI::MainHUD::MainHudPartsEnum;
using Common::Fight::Link;

/// Does on the screen what the steps of the scenario say: it gives the player his controls one by one, shows
/// hints, and moves what stands on the map. What comes before the HUD and the sticks are there counts once
/// they are.
class ScenarioView final : public MatchView::ModelView<TutorialMatchScenarioManager> {
    CLASS(ScenarioView, MatchView::ModelView<TutorialMatchScenarioManager>)
public:
    void Inject(Core::Dep<Core::Client::UI::IUIManager> screens,
                Core::Dep<MatchView::SkeletonAnimationObjectManager> animations) {
        _screens = screens;
        _animations = animations;
    }
    void Rules(Common::Fight::ListenerContext& context) override;

protected:
    void OnUpdate() override;
    void OnDestroy() override;

private:
    using Animation = Common::Fight::Tutorial::SkeletonAnimationStepSettings;

    void FollowControls(Common::Fight::ListenerContext& context);
    void FollowSteps(Common::Fight::ListenerContext& context);
    void Show(MainHudPartsEnum part, bool isVisible);
    void ApplyToHud();
    void ApplyToSticks();
    /// The camera waits there until the player is seen.
    void HoldCamera();
    void Hide(int playerNetId);
    /// The log tells of an unknown one.
    Kit::Handle<MatchView::SkeletonMapAnimationView> FindAnimation(const std::string& name) const;
    /// False for an unknown one.
    bool Play(const Animation& animation) const;
    void Report(Common::Fight::Tutorial::GameViewEventTutorialSteps step);

    Core::Ref<Core::Client::UI::IUIManager> _screens;
    Core::Ref<MatchView::SkeletonAnimationObjectManager> _animations;

    int _parts = 0; // of the HUD, that are shown
    bool _isInputEnabled = true;
    Core::Ref<MainHUDModel> _hud; // that knows of them
    bool _isAutoShootDisabled = false, _isManualShootDisabled = false;
    Link<Common::Fight::Input::InputManagerTutorialEntity> _sticks; // that know of them

    Core::Ref<Client::Fight::UI::Tutorial::TutorialHintModel> _hints;
    Core::Ref<Client::Fight::UI::Tutorial::TutorialFingerModel> _finger;
    bool _isCameraHeld = false;
    std::optional<double> _firstReport; // when
};

} // namespace Game::Client::Engine::Fight::Tutorial
