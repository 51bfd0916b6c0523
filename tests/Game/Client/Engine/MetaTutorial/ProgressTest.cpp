/*
 * Checks what the meta tutorial can tell from a player's profile: who can be upgraded, which new
 * hero or item has not been used yet, and which season chest to point at. The fixture alters the
 * packed definitions so that the answers are known in advance. The tests then edit the shared
 * Entry, send it on with Push and ask Player again.
 */
#include "Game/Client/Engine/MetaTutorial/Progress.h"

#include "tests/Game/Client/Engine/UI/HubServices.h"

namespace Game::Client::Engine::MetaTutorial {

using Common::Entities::Inventory::CustomizationItemEntry;
using Common::Entities::Inventory::UserCharacterDto;
using UserProfile::ResourceType;

/// The second hero of the trophy road is 6008, and the second season's tiers 2 and 3 hold chests.
class ProgressTest : public UI::HubTest {
protected:
    // The definitions are changed first and then moved into _world, after which the local copy
    // must not be used. Player exists before this body runs, because member initialisers come
    // first, so it can't have read these definitions or the season in its constructor.
    ProgressTest() {
        auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
        definitions.Customization->CharacterDefs[6008]->WayOfReceiving =
            Common::Definitions::Enums::WayOfReceiving::TrophyRoad;
        auto& tiers = definitions.BattlePass->Seasons[1]->Tiers;
        tiers.resize(3);
        // Tier 2 costs 300 points and tier 3 only 200. With the costs out of order, a choice by
        // points differs from a choice by position.
        for (size_t i = 0; i < 3; ++i) {
            constexpr int Points[] = {0, 300, 200}, Murbles = 100001, Chest = 2100001;
            tiers[i]->BattlePoints = Points[i];
            tiers[i]->FreeReward =
                Common::Definitions::Models::Stuff::StuffRewardDescription{i > 0 ? Chest : Murbles, 1};
        }
        _world.emplace(std::move(definitions));
        ServerState->SetCurrentBattlePassSeasonId(1);
    }
    // Gives a reference into Entry, so a change made through it is part of the next Push.
    UserCharacterDto& Hero() { return *Entry.Characters[6001]; }

    const Core::Ref<Progress> Player = Services.Create<Progress>();

private:
    // Optional because the definitions are ready only inside the constructor body.
    std::optional<Common::Definitions::TestDefinitions> _world;
};

TEST_F(ProgressTest, SomebodyCanGrow) {
    struct Case {
        int Cards, Murbles, Level;
        std::optional<int> Who;
    };
    // At level 0 an upgrade takes 10 cards and 50 murbles, and one less of either leaves nobody to
    // upgrade. Level 10 is the top: no amount of cards helps there. A case without Who expects
    // nullopt.
    for (const auto& [cards, murbles, level, who] : {Case{10, 50, 0, 6001}, Case{9, 50, 0}, Case{10, 49, 0},
                                                     Case{1000, 5000, 9, 6001}, Case{1000, 5000, 10}}) {
        // The whole character is replaced, so nothing is left over from the case before.
        Hero() = UserCharacterDto{.Cards = cards, .Level = static_cast<uint8_t>(level)};
        Entry.Resources[ResourceType::Vudovaz] = murbles;
        Push();
        EXPECT_EQ(Player->CharacterToUpgrade(), who) << cards << " " << murbles << " " << level;
        EXPECT_EQ(Player->HasUpgraded(), level > 0);
    }
}

TEST_F(ProgressTest, TheLatestHeroOfTheRoadIsTried) {
    const auto now = Core::PreciseDateTime::Now();
    EXPECT_EQ(Player->NewCharacter(), std::nullopt);
    Entry.Characters[6010] = UserCharacterDto{.ReceivingTime = now}; // of the season
    Entry.Characters[6003] = UserCharacterDto{.ReceivingTime = now - Core::TimeSpan::FromDays(1)};
    Entry.Characters[6008] = UserCharacterDto{.ReceivingTime = now};
    Push();
    EXPECT_EQ(Player->NewCharacter(), 6008);
    EXPECT_FALSE(Player->PlaysCharacterOfRoad());
    // Playing 6008 ends its turn, and the older 6003 follows. The season's 6010 is still passed
    // over, though it is newer.
    Entry.InventorySlot->Character = 6008;
    Push();
    EXPECT_EQ(Player->NewCharacter(), 6003);
    EXPECT_TRUE(Player->PlaysCharacterOfRoad());
}

TEST_F(ProgressTest, ANewThingIsTriedWhenItsSlotIsOpen) {
    constexpr int Soaker = 2013, SlotOpens = 5, Puddle = 1001;
    // Pushes the latest edits before it asks, and turns "nothing" into 0. The direct calls to
    // ItemToTry below rely on the push made here.
    const auto thing = [&] {
        Push();
        const auto item = Player->ItemToTry();
        return item ? item->Id : 0;
    };
    Entry.CustomizationItems[Puddle] = CustomizationItemEntry{.Level = 1};
    Hero().Level = SlotOpens - 1;
    EXPECT_EQ(thing(), 0) << "a 0 in the profile means that he wears what he came with";
    EXPECT_FALSE(Player->WearsOtherItem());
    Entry.CustomizationItems[Soaker] = CustomizationItemEntry{.Cards = 3};
    Hero().Level = SlotOpens;
    EXPECT_EQ(thing(), 0) << "he has only cards of it";
    // Level 1 makes the item owned. One level short of the slot it is still not offered: 4 gives
    // 0, 5 gives the Soaker.
    Entry.CustomizationItems[Soaker]->Level = 1;
    Hero().Level = SlotOpens - 1;
    EXPECT_EQ(thing(), 0);
    Hero().Level = SlotOpens;
    EXPECT_EQ(thing(), Soaker);
    EXPECT_EQ(Player->ItemToTry()->Slot, InventoryItemType::MainWeapon);
    EXPECT_EQ(Player->ItemToTry()->CharacterId, 6001);
    Services.Resolve<SeenEntities::SeenEntitiesManager>()->MarkAsSeen(
        SeenEntities::SeenCategory::CustomizationItem, Soaker);
    EXPECT_EQ(thing(), Soaker) << "he has looked at it, no more";
    // Only wearing the item settles the matter, as the mark above has changed nothing.
    Hero().MainWeapon = Soaker;
    EXPECT_EQ(thing(), 0);
    EXPECT_TRUE(Player->WearsOtherItem());
}

TEST_F(ProgressTest, TheChestThatTakesFewestPointsComesFirst) {
    using Common::Entities::BattlePass::BattlePassTierEntry;
    Entry.BpTiers[101] = BattlePassTierEntry{.IsFreeRewardReceived = true};
    Push();
    EXPECT_EQ(Player->TierWithChest(), std::nullopt);
    EXPECT_FALSE(Player->HasTakenChest()) << "murbles lay there";
    // Entries 102 and 103 belong to the tiers with chests. Both can be taken now, and 103 wins
    // with 200 points against 300.
    Entry.BpTiers[102] = Entry.BpTiers[103] = BattlePassTierEntry{};
    Push();
    EXPECT_EQ(Player->TierWithChest(), 103);
    Entry.BpTiers[103]->IsFreeRewardReceived = true;
    Push();
    EXPECT_EQ(Player->TierWithChest(), 102);
    EXPECT_TRUE(Player->HasTakenChest());
}

} // namespace Game::Client::Engine::MetaTutorial
