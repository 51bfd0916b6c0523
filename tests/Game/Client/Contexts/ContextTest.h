/*
 * Lets a test enter a room that holds just the contexts it names, and see where the player would
 * be sent next. Enter builds a TestRoom, makes it the current room of RecordedRooms and then
 * initializes it. RecordedRooms is bound as the room controller, so contexts that ask to join
 * another room leave a record and the current room stays.
 */
#pragma once

#include "Game/Client/Contexts/ContextsManager.h"
#include "tests/Game/Client/ClientTest.h"

namespace Game::Client::Contexts {

/// Has the contexts that the test names.
class TestRoom : public Rooms::BaseRoom {
public:
    // The base is constructed before _contexts, so SupportedContexts can't be used until the
    // constructor is done. That is why Initialize is a separate call. The names are views and must
    // outlive the room, as literals do.
    TestRoom(Core::Container& services, std::vector<std::string_view> contexts, Rooms::RoomTypeCode type = {})
        : BaseRoom(services.Resolve<Messaging::IGameServerApi>(),
                   Core::Ref<IContextsManager>(
                       Core::Make<ContextsManager>(Core::LogManager::GetLogger("Contexts"), services)),
                   Core::LogManager::GetLogger("Room"), Described(type))
        , _contexts(std::move(contexts)) {}
    // Disposes while _contexts and the overrides still exist; from the destructor of the base,
    // virtual calls would no longer reach this class. A test may have disposed the room already,
    // so this can be the second call.
    ~TestRoom() override { Dispose(); }

protected:
    std::span<const std::string_view> SupportedContexts() const override { return _contexts; }

private:
    static Rooms::RoomDescriptorRef Described(Rooms::RoomTypeCode type) {
        const auto descriptor = Core::Make<Rooms::RoomExtendDescriptor::Meta>();
        descriptor->Descriptor = Common::Entities::Room::RoomDescriptor{.RoomType = type};
        return descriptor;
    }

    std::vector<std::string_view> _contexts;
};

/// Records where the player is sent.
struct RecordedRooms : Rooms::IRoomController {
    const Core::Ref<Rooms::BaseRoom>& Room() const override { return Current; }
    Rooms::RoomTypeCode PreviousRoomType() const override { return Rooms::RoomTypeCode::Null; }
    // Joined keeps the whole sequence, while the descriptor and the context are those of the
    // latest call.
    void RoomJoin(Rooms::RoomTypeCode code, const Core::Text& descriptor,
                  Rooms::JoinContext context) override {
        Joined.push_back(code);
        LastDescriptor = descriptor;
        LastContext = context;
    }
    void RoomEnter() override {}
    void RoomExit() override {}
    void Dispose() override {}

    Core::Ref<Rooms::BaseRoom> Current;
    std::vector<Rooms::RoomTypeCode> Joined;
    Core::Text LastDescriptor;
    Rooms::JoinContext LastContext;
};

class ContextTest : public ClientTest {
protected:
    ContextTest() { Services.Bind<Rooms::IRoomController>().ToObject(Rooms); }

    void Enter(std::vector<std::string_view> contexts, Rooms::RoomTypeCode type = {}) {
        // The room is made current before it starts, so a context that asks the controller for the
        // room during initialization finds this one.
        Rooms->Current = Core::Make<TestRoom>(Services, std::move(contexts), type);
        Rooms->Current->Initialize();
    }

    // The member doesn't hide the namespace of the same name: lookup before :: ignores variables.
    Core::Ref<RecordedRooms> Rooms = Core::Make<RecordedRooms>();
};

} // namespace Game::Client::Contexts
