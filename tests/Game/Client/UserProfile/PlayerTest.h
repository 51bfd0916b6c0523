/*
 * Sets up a player profile for tests, with its services bound into a container and a server-side
 * copy in Entry. A test changes Entry, hands it to Initialize for the sign-in, and sends later
 * changes with Push, which delivers the whole entry as a message from the server.
 */
#pragma once

#include "Core/Io/LocalPlayerPrefs.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Game/Client/Analytics/RecordedAnalytics.h"
#include "tests/Game/Client/ClientTest.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"

namespace Game::Client::UserProfile {

/// The services around the profile, in a world with definitions.
struct PlayerServices {
    // The bindings have to precede Resolve, which builds the controller from them. The members
    // below are already made by then.
    explicit PlayerServices(Core::Container& services) {
        services.Bind<Core::ILocalPlayerPrefs>().ToObject(Prefs);
        services.Bind<Analytics::IAnalyticSystem>().ToObject(Analytics);
        services.Bind<GameServer::GameServerState>().ToObject(ServerState);
        services.Bind<SeenEntities::SeenEntitiesManager>().ToSelf().Single();
        services.Bind<UserProfileController>().ToSelf().Single();
        Profile = services.Resolve<UserProfileController>();
        Entry.Id = 77;
        Entry.InventorySlot->Character = 6001;
        Entry.Characters[6001] = Common::Entities::Inventory::UserCharacterDto{.Skin = 6101};
        Entry.Resources[ResourceType::Vudovaz] = 100;
    }

    Common::Definitions::TestDefinitions World = Common::Definitions::SampleWorld();
    // Declared before Prefs, whose initializer uses its path; members are made in this order and
    // destroyed in reverse.
    Core::TempFolder Folder;
    Core::Ref<Core::LocalPlayerPrefs> Prefs = Core::Make<Core::LocalPlayerPrefs>(Core::Files(Folder.Path));
    Core::Ref<Analytics::RecordedAnalytics> Analytics = Core::Make<Analytics::RecordedAnalytics>();
    Core::Ref<GameServer::GameServerState> ServerState = Core::Make<GameServer::GameServerState>();
    Core::Ref<UserProfileController> Profile;
    UserProfileEntry Entry; // as the server has it
};

// ClientTest comes first among the bases because PlayerServices needs its Services when
// constructed.
class PlayerTest : public ClientTest, protected PlayerServices {
protected:
    PlayerTest() : PlayerServices(Services) {}

    void Push(UserProfileChangeType type = UserProfileChangeType::Undefined) {
        Common::Protocol::ChangeProfileS2C message;
        message.Profile = Entry;
        message.ChangeType = type;
        Server->Receive(message);
    }
};

} // namespace Game::Client::UserProfile
