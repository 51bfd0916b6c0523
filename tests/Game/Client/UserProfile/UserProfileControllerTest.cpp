/*
 * Follows a profile from sign-in through later changes by the server. Tests initialize the
 * controller with Entry, alter the entry and Push it, then compare what subscribers heard or what
 * the controller and its marker calculator now answer. The rest of tired characters also depends
 * on the clock, and seen marks also depend on what is stored on the device. The league calculator
 * is tested on its own, without a profile.
 */
#include "Core/Rx/Follow.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/UserProfile/CharDifficultyLevelCalculator.h"
#include "tests/Game/Client/UserProfile/PlayerTest.h"

namespace Game::Client::UserProfile {

using Common::Protocol::ChangeProfileS2C;
using SeenEntities::SeenCategory;
using SeenEntities::SeenEntitiesManager;

TEST_F(PlayerTest, ChangesAreThereAsAWholeAndToldOnce) {
    // Both listeners write into one list, which fixes their order too. Follow reports at once,
    // hence "UNDEFINED 100" before any name is set. After the Push it sees the new name together
    // with the 350, and only then comes the resource change.
    std::vector<std::string> told;
    Profile->Initialize(Entry);
    Profile->ResourceChange().Subscribe([&](const ResourceChangeData& change) {
        told.push_back(Core::Format("{0}: {1} {2} → {3}", change.ChangeType, change.Type, change.OldValue,
                                    change.NewValue));
    });
    Core::Rx::Follow([&] { return Profile->GetResourceValue(ResourceType::Vudovaz); },
                     [&](int murbles) { told.push_back(Core::Format("{0} {1}", Profile->Name(), murbles)); });
    Entry.Name = "Murbler";
    Entry.Resources[ResourceType::Vudovaz] = 350;
    Push(UserProfileChangeType::Quest);
    // An unchanged profile, and below it a message without a profile, must add nothing to the
    // list.
    Push();
    Server->Receive(ChangeProfileS2C());
    EXPECT_EQ(told, (std::vector<std::string>{"UNDEFINED 100", "Murbler 350", "Quest: Vudovaz 100 → 350"}));
    EXPECT_EQ(Analytics->Shared.at(Analytics::SharedProperty::ResourceMurble), Analytics::SharedValue(350));
}

TEST_F(PlayerTest, ReputationIsNoNewsWhenThePlayerSignsIn) {
    using Analytics::GameViewEventTrophyRoadChangeReputationMax;
    Entry.Resources[ResourceType::TotalReputationMax] = 1100;
    // Going from nothing to 1100 at sign-in raises no event. The first real change, to 1160, names
    // 1100 as its previous value.
    Profile->Initialize(Entry);
    EXPECT_TRUE(Events->All.empty());
    Entry.Resources[ResourceType::TotalReputationMax] = 1160;
    Push(UserProfileChangeType::Battle);
    const auto* told = Events->Last<GameViewEventTrophyRoadChangeReputationMax>();
    ASSERT_TRUE(told);
    EXPECT_EQ(told->PreviousTotalReputationMax, 1100);
}

TEST_F(PlayerTest, AChangeRightBehindTheProfileCounts) {
    ChangeProfileS2C change;
    // A copy, so the new name is in the change alone and Entry still carries the old one for
    // Initialize.
    change.Profile = Entry;
    change.Profile->Name = "Newer";
    std::thread([&] { // that of the connection
        Dispatcher->Dispatch([&] { Profile->Initialize(Entry); });
        Server->Receive(change);
    })
        .join();
    // Both steps were handed over before join returned and take effect here. If the change
    // overtook Initialize or were dropped for lack of a profile, the old name would remain.
    Pass(0.05);
    EXPECT_EQ(Profile->Name(), "Newer");
}

TEST_F(PlayerTest, CharactersRest) {
    const Core::DateTime start = Core::DateTime::UnixEpoch + Core::TimeSpan::FromSeconds(1'000'000);
    // Ties the server's time to the local clock. RestTimer below is the same moment in seconds
    // since the epoch, so the first rest ends at start + RestTime.
    ServerState->SetTimeSync({start, Core::PreciseDateTime::Now()});
    const auto& def = Common::Definitions::BaseDataFacade::Instance().CharacterDefs().At(6001);
    Entry.Characters[6001]->Tiredness = 2;
    Entry.Characters[6001]->RestTimer = 1'000'000;
    Profile->Initialize(Entry);
    EXPECT_EQ(Profile->GetCharacterTiredness(6001),
              (CharacterTirednessData{6001, 2, def.Liveliness[0], start + def.RestTime}));
    // One rest time takes tiredness from 2 to 1, and the next rest ends at twice the time after
    // start, counted from the old end and not from the moment of the check.
    Clock.Advance(def.RestTime);
    Pass(1.1);
    EXPECT_EQ(Profile->GetCharacterTiredness(6001).Tiredness, 1);
    EXPECT_EQ(Profile->GetCharacterTiredness(6001).RestTime, start + def.RestTime * 2);
    // Five more rest times pass but only one point is left: tiredness stops at 0 and there is no
    // next time.
    Clock.Advance(def.RestTime * 5);
    Pass(1.1);
    EXPECT_EQ(Profile->GetCharacterTiredness(6001), (CharacterTirednessData{6001, 0, def.Liveliness[0], {}}));
}

TEST_F(PlayerTest, WhatComesLaterIsNewUntilItIsSeen) {
    using enum AttentionMarkerType;
    const auto& markers = Profile->AttentionMarkersCalculator();
    const auto seen = Services.Resolve<SeenEntitiesManager>();
    // Owned before the first sign-in, so it counts as seen.
    Entry.CustomizationItems[6102] = Common::Entities::Inventory::CustomizationItemEntry{.Level = 1};
    Profile->Initialize(Entry);
    EXPECT_EQ(markers.GetMarkerForAllCharacters(), None) << "a new installation marks nothing";

    std::vector<AttentionMarkerType> told;
    Core::Rx::Follow([&] { return markers.GetMarkerForAllCharacters(); },
                     [&](AttentionMarkerType marker) { told.push_back(marker); });
    Entry.Characters[6003] = Common::Entities::Inventory::UserCharacterDto{.Skin = 6111};
    Push();
    // The marker falls back to None without a Push, since the followed value depends on the seen
    // marks as well.
    seen->MarkAsSeen(SeenCategory::Character, 6003);
    Entry.CustomizationItems[6112] = Common::Entities::Inventory::CustomizationItemEntry{.Level = 1};
    Push();
    EXPECT_EQ(told, (std::vector{None, NewCharacter, None, NewCustomization}));
    // Item 6112 raises the marker for all characters but doesn't concern 6001.
    EXPECT_EQ(markers.GetMarkerForCharacterCustomizeOnly(6001), None);

    // The marks last; another player on this device begins anew.
    EXPECT_TRUE(Services.Create<SeenEntitiesManager>()->WasSeen(SeenCategory::Character, 6003));
    // Item 6112 was still unseen for player 77. For 78 whatever is owned at sign-in counts as
    // seen, so no marker remains.
    Entry.Id = 78;
    Profile->Initialize(Entry);
    EXPECT_EQ(markers.GetMarkerForAllCharacters(), None);
}

TEST_F(PlayerTest, ALevelIsMarkedWhenHeCanPayForIt) {
    using enum AttentionMarkerType;
    const auto& markers = Profile->AttentionMarkersCalculator();
    const auto& price =
        *Common::Definitions::BaseDataFacade::Instance().CharacterUpgradeRequirementsDefs()[1];
    Profile->Initialize(Entry);
    // One murble short, one card short, then exactly the price: both have to suffice, and the
    // exact amount is enough.
    const std::tuple<int, int, AttentionMarkerType> cases[] = {
        {price.CardsAmount, price.VudovazAmount - 1, None},
        {price.CardsAmount - 1, price.VudovazAmount, None},
        {price.CardsAmount, price.VudovazAmount, UpdateAvailable}};
    for (const auto& [cards, murbles, marker] : cases) {
        Entry.Characters[6001]->Cards = cards;
        Entry.Resources[ResourceType::Vudovaz] = murbles;
        Push();
        EXPECT_EQ(markers.GetMarkerForAllCharacters(), marker)
            << cards << " cards, " << murbles << " murbles";
    }
}

TEST_F(PlayerTest, LeaguesFollowFromLevelAndRank) {
    using enum CharacterDifficultyLevels;
    // Level 0 with rank 0 is accepted and gives half of league 1, while 9 and 9 stop at 100
    // percent.
    const CharDifficultyLevelCalculator calculator;
    EXPECT_EQ(calculator.GetCharLeagueAndDifficultyInfo(4, 2),
              (CharacterLeagueAndDifficultyInfo{3, 16, Easy}));
    EXPECT_EQ(calculator.GetCharLeagueAndDifficultyInfo(0, 0),
              (CharacterLeagueAndDifficultyInfo{1, 50, Easy}));
    EXPECT_EQ(calculator.GetCharLeagueAndDifficultyInfo(9, 9).LeagueProgressInPercents, 100);
    EXPECT_EQ(calculator.GetCharDifficultyByLeague(3, 3), Medium);
    EXPECT_EQ(calculator.GetCharDifficultyByLeague(1, 2), Danger);
    EXPECT_EQ(calculator.GetMaxLeagueLevel(), 4);
}

} // namespace Game::Client::UserProfile
