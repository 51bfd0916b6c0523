/*
 * Turns the signals of the tutorial's scenario and its steps into changes on the screen. Rules
 * subscribes to them; what concerns the HUD and the sticks is kept in fields and applied at once
 * if they exist, and OnUpdate applies it again when it meets a new HUD or new sticks. Hints,
 * animations and reports go straight to their targets instead. The camera is the one thing that is
 * worked on in update after update, from the intro's signal until the player's view is enabled.
 */
#include "Game/Client/Engine/Fight/Tutorial/ScenarioView.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Engine/Fight/UI/Tutorial/TutorialViewModels.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/AnimationSteps.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/GuiSteps.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/PlainSteps.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/PlayerStatusSteps.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/StickSteps.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Tutorial/TutorialDef.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::Tutorial {

using namespace Client::Fight::Tutorial::ScenarioSteps;
using namespace Common::Fight;
using MatchView::GameCamera;
using MatchView::PlayerView;
using SignalParameters::PerksCooldownChangedParameters;
using SignalParameters::TutorialBoolBoolParameters;
using Manager = TutorialMatchScenarioManager;

MEMBERS(ScenarioView);

void ScenarioView::Rules(ListenerContext& context) {
    ModelView::Rules(context);
    // May give nothing, so the hints are tested before each use.
    _hints = _screens->ShowView<UI::Tutorial::TutorialHintViewModel>();
    // The HUD starts with this part alone, and the others wait for their signals. It only reaches
    // the HUD through ApplyToHud, once OnUpdate has found one.
    _parts = static_cast<int>(MainHudPartsEnum::NewAccountButtons);
    FollowControls(context);
    FollowSteps(context);
}

// These handlers may run before there is a HUD or sticks, as Show and ApplyToSticks store first
// and touch the target only if it exists.
void ScenarioView::FollowControls(ListenerContext& context) {
    using enum MainHudPartsEnum;
    context.For<Manager>().On([](const Manager& m) { return m.SetWeaponAvailable(); }).Called([this] {
        Show(AttackStick, true);
    });
    context.For<Manager>()
        .On([](const Manager& m) { return m.ShowMoveStick(); })
        .Called([this](bool isShown) { Show(MovementStick, isShown); });
    context.For<Manager>()
        .On([](const Manager& m) { return m.RageVisibilityChanged(); })
        .Called([this](bool isShown) { Show(RageMode, isShown); });
    context.For<Manager>()
        .On([](const Manager& m) { return m.PerksVisibilitySignal(); })
        .Called([this](const TutorialBoolBoolParameters& perks) {
            Show(Perk1, perks.Item1);
            Show(Perk2, perks.Item2);
        });
    context.For<Manager>().On([](const Manager& m) { return m.HideAllMainHudControls(); }).Called([this] {
        Show(All, false);
    });
    context.For<Manager>()
        .On([](const Manager& m) { return m.AttackStyleMainWeaponSignal(); })
        .Called([this](const TutorialBoolBoolParameters& styles) {
            // The signal says what is allowed, the sticks want to know what is forbidden. True and
            // false thus leave automatic shooting on and turn manual shooting off.
            _isAutoShootDisabled = !styles.Item1;
            _isManualShootDisabled = !styles.Item2;
            ApplyToSticks();
        });
    context.For<Manager>()
        .On([](const Manager& m) { return m.PerksCooldownChangedSignal(); })
        .Called([this](const PerksCooldownChangedParameters& cooldown) {
            if (Model()) Model()->SetPerksCooldown(cooldown.PerkCooldownMs, cooldown.ResetCooldown);
        });
}

void ScenarioView::FollowSteps(ListenerContext& context) {
    context.For<HintScenarioStep>()
        .On([](const HintScenarioStep& step) { return step.UpdateHintModel(); })
        .Called([this](const HintShowContainer& hints) {
            if (_hints) _hints->SetHints(hints);
        });
    context.For<FingerTooltipScenarioStep>()
        .On([](const FingerTooltipScenarioStep& step) { return step.SetupFingerTooltip(); })
        .Called([this](FingersTooltips tooltip) {
            // Made with the first tooltip and kept for the later ones. If no screen came of it,
            // the next tooltip tries again.
            if (!_finger) _finger = _screens->ShowView<UI::Tutorial::TutorialFingerViewModel>();
            if (_finger) _finger->SetActiveTooltip(tooltip);
        });
    context.For<PlayerDisabledScenarioStep>()
        .On([](const PlayerDisabledScenarioStep& step) { return step.IsDead(); })
        .Called([this](int playerNetId) { Hide(playerNetId); });
    context.For<SkeletonAnimationStep>()
        .On([](const SkeletonAnimationStep& step) { return step.PlayAnimations(); })
        .Called([this](const SeveralSettingsContainer& animations) {
            // The first unknown name ends the row: the animations before it are already running,
            // those after it are not started.
            for (const auto& animation : animations.AnimationStepSettings)
                if (!Play(animation)) return;
        });
    context.For<SkeletonAnimationStep>()
        .On([](const SkeletonAnimationStep& step) { return step.HideAnimations(); })
        .Called([this](const SeveralAnimationToHide& animations) {
            for (const auto& name : animations.AnimationToHide) {
                const auto view = FindAnimation(name.String());
                if (!view) return;
                view->Object()->SetActive(false);
            }
        });
    // Only sets the flag; the camera itself is moved from the next OnUpdate on.
    context.For<TutorialIntroScenarioStep>()
        .On([](const TutorialIntroScenarioStep& step) { return step.StartSignal(); })
        .Called([this] { _isCameraHeld = true; });
    context.For<HidePlayerVudovazCountStep>()
        .On([](const HidePlayerVudovazCountStep& step) { return step.OnStepStateChanged(); })
        .Called([this](ScenarioStepState state) {
            // The step reports its other states too, and the counters have to stay until it is
            // finished. Only players whose informer exists at that moment are reached.
            if (state != ScenarioStepState::Finished) return;
            for (const auto player : Domain().All<PlayerView>())
                if (player->Informer()) player->Informer()->HideVudovaz(true);
        });
    context.For<AnalyticScenarioStep>()
        .On([](const AnalyticScenarioStep& step) { return step.AnalyticsSignal(); })
        .Called([this](GameViewEventTutorialSteps step) { Report(step); });
}

void ScenarioView::Show(MainHudPartsEnum part, bool isVisible) {
    const int bits = static_cast<int>(part);
    // Other parts keep their bits: with 0101 shown, adding 0010 gives 0111, and taking away 0100
    // then leaves 0011.
    _parts = isVisible ? _parts | bits : _parts & ~bits;
    ApplyToHud();
}

// Sends the whole mask and the input state together, so a HUD that has just appeared needs no
// earlier signals to be right.
void ScenarioView::ApplyToHud() {
    if (!_hud) return;
    _hud->SetMainHudPartsVisibility(_parts);
    _hud->SetIsEnableInput(_isInputEnabled);
}

void ScenarioView::ApplyToSticks() {
    if (!_sticks) return;
    _sticks->ResetMainWeaponState();
    _sticks->IsAutoShootDisabled = _isAutoShootDisabled;
    _sticks->IsManualShootDisabled = _isManualShootDisabled;
}

void ScenarioView::OnUpdate() {
    const auto view = Domain().Get<MatchView::GameView>();
    const auto hud = view ? view->Hud() : nullptr;
    // The exchange stores the present HUD and gives back the last one, so the state is sent again
    // only when it has changed. When the HUD has gone, ApplyToHud returns at once. The sticks
    // below work the same way.
    if (std::exchange(_hud, hud) != hud) ApplyToHud();
    const auto sticks = Domain().Get<Input::InputManagerTutorialEntity>();
    if (std::exchange(_sticks, sticks) != sticks) ApplyToSticks();
    if (_isCameraHeld) HoldCamera();
}

// Called in each update while the flag is set. Without a camera or a tutorial definition it leaves
// the flag alone and so tries again next time. Once the current player's view is enabled, it
// clears the flag and gives the camera to that view; until then it puts the camera back on the
// start position each time.
void ScenarioView::HoldCamera() {
    const auto camera = Domain().Get<GameCamera>();
    const auto tutorial = Common::Definitions::BaseDataFacade::Instance().TutorialDef();
    if (!camera || !tutorial) return;
    for (const auto player : Domain().All<PlayerView>())
        if (player->IsCurrent() && player->IsEnabled()) {
            _isCameraHeld = false;
            camera->SetPlayerView(player);
            return;
        }
    camera->SetPlayerView(nullptr);
    camera->SetPosition(ToEngine(tutorial->CameraStartPosition));
}

// A negative id changes nothing at all. With any other id the input goes off even if no view
// belongs to it, and nothing in this class turns it on again.
void ScenarioView::Hide(int playerNetId) {
    if (playerNetId < 0) return;
    for (const auto player : Domain().All<PlayerView>())
        if (player->Model() && player->Model()->NetPlayerOwnerNetId() == playerNetId) {
            player->Object()->Destroy();
            // One view at most is destroyed, and the loop doesn't go on over views after one of
            // them has been destroyed.
            break;
        }
    _isInputEnabled = false;
    ApplyToHud();
}

Kit::Handle<MatchView::SkeletonMapAnimationView> ScenarioView::FindAnimation(const std::string& name) const {
    const auto found = _animations->Interactive(name);
    if (!found)
        Core::LogManager::GetLogger<ScenarioView>()->Error(
            "There no interactive animation in animation level def for current map => {0}", name);
    return found;
}

// Shows the object and hands over its tracks in order. With an empty list the object is merely
// shown, which still counts as success.
bool ScenarioView::Play(const Animation& animation) const {
    const auto view = FindAnimation(animation.AnimationName.String());
    if (!view) return false;
    view->Object()->SetActive(true);
    const auto& tracks = animation.TrackNamesList;
    for (size_t i = 0; i < tracks.size(); ++i) {
        // Only the last track can loop, and only the first is mixed in. Of three tracks with an
        // idle at the end, the first gets the mix duration and the third loops; a single track can
        // have both.
        const bool loops = animation.IsLastAnimationIdle && i + 1 == tracks.size();
        const float mix = i == 0 ? animation.FirstTrackMixDuration : 0;
        // A forced start replaces what is playing, but only for the first track; the rest are
        // queued behind it, or a later track would cut off the one before.
        if (i == 0 && animation.IsForceStart)
            view->ForceSwitchAnimation(tracks[i].String(), mix, loops);
        else
            view->QueueAnimation(tracks[i].String(), loops, mix);
    }
    return true;
}

void ScenarioView::Report(GameViewEventTutorialSteps step) {
    if (step == GameViewEventTutorialSteps::None) return;
    const double now = Kit::Time::Unscaled();
    // The clock starts with the first step that is reported, not with the match. Unscaled time
    // keeps it independent of the game's time scale.
    if (!_firstReport) _firstReport = now;
    constexpr int PerSecond = 100; // though the event's name promises thousandths
    // The first report carries a time of 0, and one made 2.5 seconds after it carries 250.
    Publish(Analytics::GameViewEventTutorialStepCompleted{
        .RoomTypeId = static_cast<int>(Room().RoomType),
        .GamemodeId = static_cast<int>(Room().GameMode),
        .LocationId = Room().LocationId,
        .Step = static_cast<int>(step),
        .TimeMs = static_cast<int>((now - *_firstReport) * PerSecond)});
}

void ScenarioView::OnDestroy() {
    // Either may be missing: the finger if no tooltip ever came, the hints if their screen wasn't
    // given.
    if (_hints) _hints->SafeDispose();
    if (_finger) _finger->SafeDispose();
    ModelView::OnDestroy();
}

} // namespace Game::Client::Engine::Fight::Tutorial
