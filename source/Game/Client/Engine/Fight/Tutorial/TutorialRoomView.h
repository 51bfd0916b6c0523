#pragma once

#include "Game/Client/Engine/Fight/Room/BattleRoomView.h"

/// The tutorial on the screen.
namespace Game::Client::Engine::Fight::Tutorial {

/// A match that runs in this program. It starts when the player can see it, and leads on to the next one.
class TutorialRoomView final : public Room::BattleRoomView {
    CLASS(TutorialRoomView, Room::BattleRoomView, Rooms::RoomViewFor<Rooms::RoomTypeCode::Tutorial>)
public:
    using BattleRoomView::BattleRoomView;

protected:
    std::vector<Participant> Participants() const override;
    std::vector<std::string> OwnScreens() const override;
    std::string ResourceIdConverter(const std::string& resourceId) const override;
    Core::Coroutines::Coroutine Launch() override;

private:
    Core::Coroutines::Coroutine ShowFilm();
};

} // namespace Game::Client::Engine::Fight::Tutorial
