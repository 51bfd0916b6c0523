/*
 * Ties the match state and the own player's life to the camera, the input, the sounds and the
 * screens. Rules makes the camera and registers the listeners; a created player goes through Show,
 * which for the own one also makes the input and sets CurrentPlayer. Changes of the match state go
 * through SetMatchState. Both paths end in UpdateScreens, which decides from _state and
 * CurrentPlayer what is open or visible. Screens are held as references to their models, which may
 * be null, so they are handled through Open and Close.
 */
#include "Game/Client/Engine/Fight/MatchView/GameView.h"

#include "Game/Client/Engine/Fight/MatchView/EnemyView.h"
#include "Game/Client/Engine/Fight/MatchView/MatchMessages.h"
#include "Game/Client/Fight/ActivityTracker.h"
#include "Game/Client/Fight/Extensions/IconExtensions.h"
#include "Game/Client/Fight/GameEvents/MainHUD/GameEventMainHUDMessage.h"
#include "Game/Client/Fight/GameModes/GameModes.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::MatchView {

using namespace Common::Fight::Input;
using namespace GameViewEvents;
using namespace UI::MainHUD;
using Client::Fight::Actors::Player;
using Client::Fight::GameEvents::MainHUD::GameEventMainHUDMessage;
using Client::Fight::GameModes::GameModeBase;
using Client::Fight::UI::MainHUD::MainHUDModel;
using Common::Definitions::Enums::GameModeCode;
using Common::Entities::Room::RoomTypeCode;
using Services::BattleScoringSequenceId;

MEMBERS(GameView);

namespace {

template <class ViewModel>
void Open(Core::Client::UI::IUIManager& screens, Core::Ref<typename ViewModel::ModelType>& model) {
    // A screen that has closed itself leaves its reference standing here, so a reference alone
    // doesn't count as open. The model can still be null afterwards, which is why callers check it
    // before use.
    if (!model || !model->IsInitialized()) model = screens.ShowView<ViewModel>();
}
void Close(auto& model) {
    // The member is emptied before the model is disposed, so whatever the disposal sets off
    // already finds the screen closed. Null is passed over, which lets CloseScreens run again from
    // OnDestroy.
    if (const auto closed = std::exchange(model, nullptr)) closed->SafeDispose(); // some close themselves
}

} // namespace

void GameView::Rules(ListenerContext& context) {
    // The camera has to exist before the own player is shown, because Show takes it from the
    // domain and uses it without a check.
    Create<GameCamera>(*this);
    Create<MatchMessages>(*this);
    context.For<Player>().When(LifetimeEventType::Created).Do([this](Player& player) { Show(player); });
    context.For<GameModeBase>()
        .On([](const GameModeBase& mode) { return mode.State(); })
        .BindToValue([this](MatchState state) { SetMatchState(state); });
    // Player and life are watched as one flag, so his arrival, death and return refresh the
    // screens even while the match state stays the same.
    context.For(*this)
        .On([](const GameView& view) { return view.CurrentPlayer() && !view.CurrentPlayer()->IsDead(); })
        .RunOldNew([this](bool, bool) { UpdateScreens(); });

    using Client::Fight::ActivityTracker;
    context.For<ActivityTracker>()
        .On([](const ActivityTracker& tracker) { return tracker.PlayerDead(); })
        .Called([this](const auto& death) { OnPlayerDead(death); });
    context.For<ActivityTracker>()
        .On([](const ActivityTracker& tracker) { return tracker.ScoreChanged(); })
        .Called([this](const auto& reward) { OnScoreChanged(reward); });
}

void GameView::Show(Player& player) {
    const bool isCurrent = player.Profile()->IsCurrent();
    if (isCurrent) {
        const bool isTutorial = Room().RoomType == RoomTypeCode::Tutorial;
        Node.RavuVeva->Container.Create(
            isTutorial ? Core::ClassOf<InputManagerTutorialEntity>() : Core::ClassOf<InputManagerEntity>(),
            [&](Entity& made) { dynamic_cast<InputManagerEntity&>(made).SetPlayer(player); });
    }
    player.ConnectClientsWeapons();
    auto& view = Create<PlayerView>(*this, [&](PlayerView& made) { made.SetModel(player); });
    if (!isCurrent) return;
    Domain().Get<GameCamera>()->SetPlayerView(view);
    SetCurrentPlayer(player);
}

void GameView::SetMatchState(MatchState state) {
    _state = state;
    Kit::Time::SetScale(state == MatchState::IsPaused ? 0 : 1);
    if (state == MatchState::IsPaused) _scoring->StopAll();
    if (state == MatchState::Finishing) Close(_messages);
    // Runs once in a match: going from InProgress to IsPaused and back doesn't start it again. It
    // comes before UpdateScreens, so that messages opened here get their visibility in the same
    // call.
    if (state == MatchState::InProgress && !std::exchange(_isStarted, true)) OnMatchStarted();
    UpdateScreens();
}

void GameView::OnMatchStarted() {
    if (Room().GameMode != GameModeCode::Tutorial && Room().GameMode != GameModeCode::TutorialBattle) {
        Open<UI::StartingMatch::StartingMatchViewModel>(*_screens, _start);
        if (_start) _start->Start();
    }
    Publish(GameViewEventBattleMusic({.Postfix = fmt::format("{}", Resources().GetSoundLocationId(Room()))}));
    Open<MainHUDMessageContainerViewModel>(*_screens, _messages);
    // In the two tutorial modes no start screen was opened, so the greeting is null there.
    if (_messages) _messages->Greeting = _start;
}

/// The HUD is for who can play: not for the dead, and not while the match rests.
void GameView::UpdateScreens() {
    const bool isAlive = CurrentPlayer() && !CurrentPlayer()->IsDead();
    // When he dies in InProgress, isPlaying turns false: the vignette is closed, while the HUD is
    // only hidden and keeps its model for his return.
    const bool isPlaying = isAlive && _state == MatchState::InProgress;
    if (isAlive) Close(_killer);
    if (isPlaying) {
        OpenHud();
        Open<MainHUDVignetteViewModel>(*_screens, _vignette);
    } else {
        Close(_vignette);
    }
    if (_hud) _hud->SetIsVisible(isPlaying);
    // Whoever waits for his return hears of the flag all the same.
    if (_messages && Room().GameMode != GameModeCode::FlagCapture) _messages->SetIsVisible(isPlaying);
}

const Core::Ref<MainHUDModel>& GameView::OpenHud() {
    Open<MainHUDViewModel>(*_screens, _hud);
    return _hud;
}

void GameView::OnPlayerDead(const SignalParameters::PlayerDeadParameters& death) {
    if (!death.Victim || !death.Victim->IsCurrent()) return;
    Open<MainHUDHatredViewModel>(*_screens, _killer);
    if (!_killer) return;
    namespace Icons = Client::Fight::Extensions::IconExtensions;
    const auto icon = Icons::GetDeathReasonPerkIconName(death);
    _killer->SetIsByTrap(As<Common::Fight::Actors::ITrap>(death.Reason) ||
                         Icons::GetDeathReasonIconName(death) == Icons::ByTrap);
    const auto enemies = Domain().All<EnemyView>();
    // The reason of the death is matched by identity with the models of the enemy views. If no
    // view shows it, body and skin are set to empty texts.
    const auto enemy = std::ranges::find_if(enemies, [&](const auto& view) {
        return view->Model() && static_cast<Entity*>(view->Model().Get()) == death.Reason.Get();
    });
    _killer->SetEnemySkin(""); // the last one's body may not have the new one's
    _killer->SetEnemyBody(enemy != enemies.end() ? (*enemy)->BodyName() : "");
    _killer->SetEnemySkin(enemy != enemies.end() ? (*enemy)->Skin() : "");
    _killer->InitFromProfile(death.Killer ? death.Killer->NetId() : 255, icon.IsNil() ? "" : icon.String(),
                             death.RewardValue);
}

void GameView::OnScoreChanged(const SignalParameters::ActivityRewardParameters& reward) {
    // Only an assist of the own player passes, and none in a tutorial room.
    if (reward.ActivityType != SignalParameters::ActivityType::KillAssist ||
        Room().RoomType == RoomTypeCode::Tutorial || !CurrentPlayer() ||
        CurrentPlayer()->PlayerNetId() != reward.NetPlayerId)
        return;
    const bool isFlag = Room().GameMode == GameModeCode::FlagCapture;
    // The message goes out for a reward of 0 too; only the scoring sound below needs a positive
    // one.
    Publish(GameEventMainHUDMessage::FromActivityRewardParameter(reward.RewardValue, isFlag));
    if (reward.RewardValue > 0) // some modes pay nothing for it
        _scoring->Play(reward.RewardValue, isFlag ? BattleScoringSequenceId::KillAssistFlag
                                                  : BattleScoringSequenceId::KillAssistMurble);
    Publish<GameViewEventPlayerKillAssist>();
}

void GameView::CloseScreens() {
    Close(_hud);
    Close(_killer);
    Close(_messages);
    Close(_vignette);
    Close(_start);
}

void GameView::OnDestroy() {
    CloseScreens();
    FightView::OnDestroy();
}

} // namespace Game::Client::Engine::Fight::MatchView
