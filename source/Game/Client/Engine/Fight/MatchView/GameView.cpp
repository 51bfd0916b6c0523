#include "Game/Client/Engine/Fight/MatchView/GameView.h"

#include "Game/Client/Fight/GameModes/GameModes.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::MatchView {

using namespace Common::Fight::Input;
using Client::Fight::Actors::Player;
using Client::Fight::GameModes::GameModeBase;

MEMBERS(GameView);

void GameView::Rules(ListenerContext& context) {
    Create<GameCamera>(*this);
    context.For<Player>().When(LifetimeEventType::Created).Do([this](Player& player) { Show(player); });
    context.For<GameModeBase>()
        .On([](const GameModeBase& mode) { return mode.State(); })
        .BindToValue([this](MatchState state) { SetMatchState(state); });
}

void GameView::Show(Player& player) {
    const bool isCurrent = player.Profile()->IsCurrent();
    if (isCurrent) {
        const bool isTutorial = Room().RoomType == Common::Entities::Room::RoomTypeCode::Tutorial;
        Node.RavuVeva->Container.Create(
            isTutorial ? Core::ClassOf<InputManagerTutorialEntity>() : Core::ClassOf<InputManagerEntity>(),
            [&](Entity& made) { dynamic_cast<InputManagerEntity&>(made).SetPlayer(player); });
    }
    player.ConnectClientsWeapons();
    auto& view = Create<PlayerView>(*this, [&](PlayerView& made) { made.SetModel(player); });
    if (isCurrent) Domain().Get<GameCamera>()->SetPlayerView(view);
}

void GameView::SetMatchState(MatchState state) {
    Kit::Time::SetScale(state == MatchState::IsPaused ? 0 : 1);
}

} // namespace Game::Client::Engine::Fight::MatchView
