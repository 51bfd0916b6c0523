/*
 * Starts a hub room through the room factory, with the services its contexts need on top of those
 * for a player. The profile is initialized by the base before the room exists, so the contexts
 * find a player when they start. Purchases go to a TestStore.
 */
#pragma once

#include "Game/Client/Contexts/Shop/OfferContext.h"
#include "Game/Client/Purchasing/PurchasingContext.h"
#include "Game/Client/Quests/QuestsManager.h"
#include "tests/Game/Client/Contexts/PlayerContextTest.h"
#include "tests/Game/Client/Purchasing/TestStore.h"
#include "tests/Game/Client/Rooms/TestRoomFactory.h"

namespace Game::Client::Contexts {

/// The hub with all that it has.
class HubTest : public PlayerContextTest {
protected:
    HubTest() {
        Services.Bind<OfferOrderingSettingsAdapter>().ToSelf();
        Services.Bind<IDailyLoginRewardInfoIO>().To<PlayerPrefsDailyLoginRewardInfoIO>().Single();
        Services.Bind<Quests::IQuestManager>().To<Quests::QuestsManager>().Single();
        Services.Bind<Purchasing::IStorePurchasing>().To<Purchasing::TestStore>().Single();
        Services.Bind<Purchasing::IPurchasingContext>().To<Purchasing::PurchasingContext>().Single();
        // Not a Single, so a request for a manager makes a new one, and contexts of different
        // rooms don't mix.
        Services.Bind<IContextsManager>().By([this](const Core::Request&) {
            return Core::Ref<IContextsManager>(
                Core::Make<ContextsManager>(Core::LogManager::GetLogger("Contexts"), Services));
        });
        const auto room = Core::Make<Rooms::RoomExtendDescriptor::Meta>();
        room->Descriptor = Common::Entities::Room::RoomDescriptor{.RoomType = Rooms::RoomTypeCode::Meta};
        // The bindings above have to be in place by now, as the contexts are resolved while the
        // room starts. The room is made current before Initialize, the same order as in
        // ContextTest::Enter.
        Rooms->Current = Rooms::TestRoomFactory(Services).Create(room, nullptr);
        Rooms->Current->Initialize();
    }
};

} // namespace Game::Client::Contexts
