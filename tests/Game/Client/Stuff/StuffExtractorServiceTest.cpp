#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "tests/Game/Client/UserProfile/PlayerTest.h"

namespace Game::Client::Stuff {

using namespace Common::Definitions;
using Enums::SlotCode;
using Enums::StuffTypeCode;
using enum ClientStuffType;

class StuffExtractorServiceTest : public UserProfile::PlayerTest {
protected:
    Core::Ref<StuffData> Get(StuffTypeCode type, SlotCode slot, int id, int amount = 1) {
        return Stuffs->GetData(BaseDataFacade::Instance().StuffModel().GetStuffDef(type, slot, id).Id,
                               amount);
    }
    Core::Ref<StuffExtractorService> Stuffs = Services.Create<StuffExtractorService>();
};

TEST_F(StuffExtractorServiceTest, AllThatCanBeGivenCanBeShown) {
    for (const auto& [id, def] : BaseDataFacade::Instance().StuffDefs()) {
        if (def.TypeId == StuffTypeCode::RandomSelectionSet || def.TypeId == StuffTypeCode::BattlePassTier ||
            def.TypeId == StuffTypeCode::ChangeName)
            continue; // nobody gets these as such
        const auto data = Stuffs->GetData(id, 1);
        ASSERT_TRUE(data) << def.Definition;
        EXPECT_NE(data->Type, None) << def.Definition;
        EXPECT_NE(data->LabelLocalizationKey, "") << def.Definition;
    }
}

TEST_F(StuffExtractorServiceTest, TellsWhatTemplatesAsk) {
    Entry.CustomizationItems[6112] = Common::Entities::Inventory::CustomizationItemEntry{.Cards = 7};
    Profile->Initialize(Entry);
    const auto murbles =
        Get(StuffTypeCode::Resources, SlotCode::Any, static_cast<int>(Enums::ResourceType::Vudovaz), 40);
    EXPECT_EQ(murbles->Type, Resources_Vudovaz);
    EXPECT_EQ(murbles->Amount, 40);
    EXPECT_EQ(murbles->CurrentAmount, 100);
    const auto cards = Get(StuffTypeCode::Inventory, SlotCode::InventoryCard, 6112);
    EXPECT_EQ(cards->Type, InventorySkinCards);
    EXPECT_EQ(cards->CharacterId, 6003);
    EXPECT_EQ(cards->Rareness, Enums::RarenessCode::VeryRare);
    EXPECT_EQ(cards->CurrentAmount, 7);
    EXPECT_EQ(Get(StuffTypeCode::Inventory, SlotCode::InventorySelf, 6112)->CurrentAmount, 0) << "not yet";

    EXPECT_FALSE(Stuffs->GetData(Core::Ptr<const StuffRewardDescription>()));
    EXPECT_FALSE(Stuffs->GetData(7, 1));
    EXPECT_TRUE(Log.Contains("Stuff with id \"7\" was not found!"));
}

} // namespace Game::Client::Stuff
