/*
 * Turns the models behind the HUD's timer, goal marker, target line and new-player buttons into
 * texts, state names, angles and fills. The getters derive their results from the model. The timer
 * also follows changes and publishes events, and the marker runs a coroutine that rewrites its
 * properties in each pass. The button handlers go the other way: they publish an analytics event,
 * then hand the request to the model.
 */
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDSubViewModels.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Engine/Fight/UI/Tutorial/TutorialTeamCodeInputViewModel.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/UI/ViewModels/AccountLink/AskToChangeUser.h"
#include "Game/Client/UI/Extensions/FormatLocaleStringExtension.h"
#include "Kit/Base/Time.h"
#include "Kit/Draw/Drawing.h"

namespace Game::Client::Engine::Fight::UI::MainHUD {

MEMBERS(MainHUDTimerSubViewModel);
MEMBERS(MainHUDMarkersSubViewModel);
MEMBERS(MainHUDPlayerTargetSubViewModel);
MEMBERS(MainHUDCoopTeamScoreSubViewModel);
MEMBERS(MainHUDNewAccountButtonsSubViewModel);

std::string MainHUDTimerSubViewModel::State() const {
    // The final countdown is tested first, so the lead decides the look even if IsLastSeconds
    // holds as well.
    if (Model->IsFinalCountdown()) return Model->IsLeader() ? "Winning" : "Losing";
    return Model->IsLastSeconds() || Model->IsFinalTimer() ? "Attention" : "Normal";
}

void MainHUDTimerSubViewModel::OnInitialize() {
    Core::Rx::Follow([this] { return std::pair(Model->Time(), State()); },
                     [this](const auto& now) {
                         // The followed pair also changes when State alone does, so a tick needs a
                         // new time as well. The exchange stands left of && so that _time is
                         // stored on each call, even outside the last seconds.
                         const bool isTick =
                             std::exchange(_time, now.first) != now.first && Model->IsLastSeconds();
                         if (isTick) Publish(GameViewEvents::FinalTimerTick(now.first));
                         if (Model->IsFinalCountdown()) Pulse.Invoke();
                     })
        .AddTo(CompositeDisposable());
    Core::Rx::Follow([this] { return Model->FlagSpeedStage(); },
                     [](int stage) {
                         // Stage 0 is followed too, but publishes nothing.
                         if (stage > 0) Publish(GameViewEvents::FlagSpeedStageChanged(stage));
                     })
        .AddTo(CompositeDisposable());
}

Core::Coroutines::Coroutine MainHUDMarkersSubViewModel::Turn() {
    constexpr float InterpolationTime = 0.33f, HalfHeight = 3.3f; // seconds; units of the map
    for (;;) {
        // Stays zero without a goal, so the hidden marker glides back to the middle.
        Kit::Vector2 direction;
        if (const auto goal = Model->Find()) {
            const auto way = ToEngine(goal->Distance);
            const auto screen = Kit::Drawing::ScreenSize();
            direction = Normalized(way);
            SetMarketType(goal->Type);
            // Half the width follows from the shape of the screen: at 1920 by 1080 it is 3.3 *
            // 1920 / 1080, about 5.87. A goal 5 to the side and 2 up is in sight and hides the
            // marker; one 6 to the side shows it.
            SetIsVisible(std::abs(way.X) >= HalfHeight * screen.X / screen.Y ||
                         std::abs(way.Y) >= HalfHeight);
        } else {
            SetIsVisible(false);
        }
        const auto from = MarkerNormalizedPosition();
        // Covers a share of the remaining way: a delta of 0.033 s moves it by a tenth. The clamp
        // keeps a frame longer than InterpolationTime from overshooting.
        SetMarkerNormalizedPosition(from + (direction - from) *
                                               Kit::Clamp01(Kit::Time::ScaledDelta() / InterpolationTime));
        co_yield 0;
    }
}

Kit::Vector3 MainHUDMarkersSubViewModel::MarkerEulerAngles() const {
    const auto at = FromEngine(MarkerNormalizedPosition());
    if (at == Common::Base::Vector2()) return {};
    const float angle = at.AngleInDegrees() + 90;
    // Brings the result back to at most 180: an angle of 180 becomes 270 and then -90, while 45
    // becomes 135 and stays.
    return {0, 0, angle > 180 ? angle - 360 : angle};
}

std::string MainHUDPlayerTargetSubViewModel::NewPlayerTargetValue() const {
    const auto target = Model->PlayerTarget();
    return target.empty() ? "" : Client::UI::Extensions::LocalizeAndFormat(*_localizer, target);
}

std::string MainHUDPlayerTargetSubViewModel::TutorialPlayerTargetStates() const {
    switch (Model->GameMode()) {
    case GameModeCode::BattleNewbieCollectVudovaz: return "TutorialMurble-State";
    case GameModeCode::BattleNewbieKillAssist: return "TutorialKillAssist-State";
    default: return "TutorialDefault-State";
    }
}

float MainHUDPlayerTargetSubViewModel::TutorialProgressBarFill() const {
    const int required = Model->RequiredTargetValue();
    // The casts avoid an integer division: 3 of 4 gives 0.75. More than required stays at 1, and a
    // target of 0 gives an empty bar instead of a division by zero.
    return required > 0
               ? std::min(1.f, static_cast<float>(Model->CurrentTargetValue()) / static_cast<float>(required))
               : 0;
}

void MainHUDNewAccountButtonsSubViewModel::LoginButtonClickHandler() {
    Publish(Analytics::GameViewEventSkipTutorialButtonClick{.ActionName = "SkipTutorialByLogin"});
    Model->LinkAccount(Engine::UI::ViewModels::AccountLink::AskToChangeUser(_uiManager, _localizer));
}

void MainHUDNewAccountButtonsSubViewModel::EnterTeamCodeButtonClickHandler() {
    Publish(Analytics::GameViewEventSkipTutorialButtonClick{.ActionName = "SkipTutorialByJoinTeam"});
    // The callback captures the manager itself and not this view model. Its result tells the model
    // whether a view was opened.
    Model->ShowInputCode([uiManager = _uiManager] {
        return static_cast<bool>(uiManager->ShowView<Tutorial::TutorialTeamCodeInputViewModel>());
    });
}

} // namespace Game::Client::Engine::Fight::UI::MainHUD
