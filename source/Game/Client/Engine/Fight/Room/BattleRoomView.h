#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/Fight/Room/BattleKind.h"
#include "Game/Client/Engine/Fight/Room/IBattleRoomView.h"
#include "Game/Client/Engine/Rooms/RoomView.h"
#include "Game/Client/Fight/Contexts/MatchContext.h"
#include "Game/Client/Fight/Rooms/BattleRoom.h"
#include "Game/Client/Fight/RxFacade/IRxRavuvevaFacade.h"
#include "Game/Client/Helpers/PrivateUserProfileData.h"
#include "Game/Client/Quests/IQuestManager.h"
#include "Game/Client/Rooms/IRoomController.h"
#include "Game/Common/Definitions/Derived/ResourceDescriptor.h"

namespace Game::Client::Engine::Fight::MatchView {
class GameView;
}

namespace Game::Client::Engine::Fight::Room {

class Binder;

/// A match on the screen: a scene of its own, with views for all that the server tells of.
class BattleRoomView : public Rooms::RoomView, public IBattleRoomView {
    CLASS(BattleRoomView, Rooms::RoomView, IBattleRoomView, Rooms::RoomViewFor<Rooms::RoomTypeCode::Battle>)
public:
    BattleRoomView(const Core::Dep<Rooms::RoomViewServices>& services,
                   Core::Dep<Client::Fight::RxFacade::IRxRavuvevaFacade> facade,
                   Core::Ref<Rooms::BaseRoom> room);

    /// When the camera has found its place.
    bool HidePreloaderOnRoomEntered() const override { return false; }

    const Common::Definitions::Models::Level::LevelDef& LevelDef() const override;
    Core::Ref<Skeleton::PlayerSkeletonBuilderResult> TryGetPlayerSkeleton(int64_t playerId) const override;

protected:
    struct Participant {
        int64_t Id;
        Core::Ptr<const Common::Entities::Inventory::UserCharacterDto> Character;
    };
    virtual std::vector<Participant> Participants() const;
    /// By their resource ids; beside those of all matches.
    virtual std::vector<std::string> OwnScreens() const { return {}; }

    Rooms::RoomResources ResourcesOf(Rooms::ResourcesType type) const override;
    std::string ResourceIdConverter(const std::string& resourceId) const override;
    void OnInitialize() override;
    Core::Coroutines::Coroutine Launch() override;
    void OnDispose() override;

    /// Scene, bodies and views of the match, whose entities may come from now on.
    void Build();
    Core::Coroutines::Coroutine WarmUp();
    /// Until the camera stands where the match begins.
    Core::Coroutines::Coroutine AwaitCamera();
    /// False when it fails: the player is told, and led back.
    bool Attempt(const std::function<void()>& step);
    Common::Fight::Link<MatchView::GameView> GameView() const;
    Client::Fight::Rooms::BaseBattleRoom& BattleRoom() const {
        return dynamic_cast<Client::Fight::Rooms::BaseBattleRoom&>(*Room);
    }
    Common::Fight::RavuVeva& Fight() const { return *_core; }

    const Core::Dep<Client::Rooms::IRoomController> RoomController = Core::Service;
    const Core::Dep<Core::Client::UI::IUIManager> Screens = Core::Service;

private:
    BattleKind Kind() const { return KindOf(RoomIdentity->GameMode); }
    void CreateScene();
    void BuildPlayers();
    Core::Coroutines::Coroutine ShowResults();
    /// False when there is nothing to see.
    bool OpenResults();

    /// Through which screens see the match.
    const Core::Dep<Client::Fight::RxFacade::IRxRavuvevaFacade> _facade;
    const Core::Dep<Helpers::PrivateUserProfileData> _user = Core::Service;
    const Core::Maybe<Quests::IQuestManager> _quests = Core::Service;
    Core::Ref<Common::Fight::RavuVeva> _core; // the room may go first
    std::unique_ptr<Core::Container> _services;
    std::vector<Common::Definitions::Derived::ResourceDescriptor> _locationResources;
    std::map<int64_t, Core::Ref<Skeleton::PlayerSkeletonBuilderResult>> _players;
    Common::Fight::Link<Binder> _binder;
    Kit::Handle<Kit::Scene> _scene, _sceneBefore;
    Kit::Handle<Kit::SceneObject> _cameraBefore;
    Core::Ref<Core::Client::UI::ModelBase> _requestHandler;
};

} // namespace Game::Client::Engine::Fight::Room
