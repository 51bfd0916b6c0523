#pragma once

#include "Game/Client/Engine/Fight/Room/IBattleRoomView.h"
#include "Game/Client/Engine/Rooms/RoomView.h"
#include "Game/Client/Fight/Contexts/MatchContext.h"
#include "Game/Client/Fight/Rooms/BattleRoom.h"
#include "Game/Client/Rooms/IRoomController.h"

namespace Game::Client::Engine::Fight::Room {

/// A match on the screen: a scene of its own, with views for all that the server tells of.
class BattleRoomView : public Rooms::RoomView, public IBattleRoomView {
    CLASS(BattleRoomView, Rooms::RoomView, IBattleRoomView, Rooms::RoomViewFor<Rooms::RoomTypeCode::Battle>)
public:
    BattleRoomView(const Core::Dep<Rooms::RoomViewServices>& services,
                   Core::Dep<Client::Rooms::IRoomController> rooms, Core::Ref<Rooms::BaseRoom> room);

    /// When the camera has found its place.
    bool HidePreloaderOnRoomEntered() const override { return false; }

    const Common::Definitions::Models::Level::LevelDef& LevelDef() const override;
    Core::Ref<Skeleton::PlayerSkeletonBuilderResult> TryGetPlayerSkeleton(int64_t playerId) const override;

protected:
    Rooms::RoomResources ResourcesOf(Rooms::ResourcesType type) const override;
    void OnInitialize() override;
    Core::Coroutines::Coroutine Launch() override;
    void OnDispose() override;

private:
    const Client::Fight::Rooms::BattleRoom& Battle() const;
    void BuildPlayers();
    void CreateScene();
    void CreateViews();
    /// Lowers the loading screen, and leads back once the match has ended.
    Core::Coroutines::Coroutine Follow();

    const Core::Dep<Client::Rooms::IRoomController> _rooms;
    Core::Ref<Common::Fight::RavuVeva> _core; // the room may go first
    std::unique_ptr<Core::Container> _services;
    std::map<int64_t, Core::Ref<Skeleton::PlayerSkeletonBuilderResult>> _players;
    Kit::Handle<Kit::Scene> _scene, _sceneBefore;
    Kit::Handle<Kit::SceneObject> _cameraBefore;
};

} // namespace Game::Client::Engine::Fight::Room
