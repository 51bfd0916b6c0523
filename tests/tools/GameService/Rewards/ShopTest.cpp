/*
 * Checks when goods of the shop can be had, how long plans last and which special offers stand in
 * a player's slots. The fixture works on a bare player, without a client or a service: a test
 * hands a moment to GreetInShop, BeginOffers, RenewOffers or CloseOffers and then reads the same
 * player's profile. Offers() turns the slots into one text, so that one comparison covers ids,
 * states and order. The order of calls matters, because what one call leaves in the profile or the
 * history is what the next one begins with.
 */
#include "tools/GameService/Rewards/Shop.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Helpers/LicenceData.h"
#include "tests/Core/Chron/TestClock.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tools/GameService/Rewards/Gifts.h"

namespace Tools::GameService {

using Game::Common::Definitions::Enums::ResourceType;
using Game::Common::Helpers::LicenceData, Game::Common::Definitions::Enums::LicenceFlags;
using namespace Game::Common::Entities::SpecialOffer;

class ShopTest : public testing::Test {
protected:
    static Core::TimeSpan Days(double days) { return Core::TimeSpan::FromHours(24 * days); }
    // Writes a slot as "60 Active, " with the separator after the last one too; without slots the
    // text is empty.
    std::string Offers() const {
        std::string text;
        for (const auto& slot : User.SpecialOffer->Slots)
            text += fmt::format("{} {}, ", slot->GoodId, slot->State);
        return text;
    }

    const Core::RecordedLog Log;
    Game::Common::Definitions::TestDefinitions World = Game::Common::Definitions::SampleWorld();
    GameService::Player Player;
    // It refers into Player, so Player has to be declared before it.
    UserProfileEntry& User = Player.Profile;
    const Core::DateTime Now = Core::PreciseDateTime::Now();
};

TEST_F(ShopTest, AGiftIsTakenOnceADay) {
    constexpr int Gift = 50, VipGift = 51, Month = 80;
    const int before = User.Resources[ResourceType::Vudovaz];
    EXPECT_TRUE(Sell(Player, Gift));
    EXPECT_FALSE(Sell(Player, Gift));
    EXPECT_EQ(User.Resources[ResourceType::Vudovaz], before + 25);
    EXPECT_FALSE(Sell(Player, VipGift));
    EXPECT_TRUE(Sell(Player, Month));
    EXPECT_TRUE(Sell(Player, VipGift));
    // 0.99 of a day is 23:45 on the same date, so the gift stays taken. The evenings below are
    // 21:36 and 19:12, only 21.6 hours apart: a new date counts, not 24 hours.
    GreetInShop(Player, Now.Date() + Days(0.99));
    EXPECT_FALSE(Sell(Player, Gift));
    for (const double evening : {1.9, 2.8}) { // he comes earlier
        GreetInShop(Player, Now.Date() + Days(evening));
        EXPECT_TRUE(Sell(Player, Gift)) << evening;
    }
}

TEST_F(ShopTest, PlansAddUp) {
    AddLicence(User, 1, Now);
    // The second plan is put behind the first. Plan 1 alone ends between day 29 and day 31, and
    // both together end between 119 and 121; a plan of 90 days counted from day 10 would be over
    // near day 100.
    AddLicence(User, 2, Now + Days(10));
    EXPECT_EQ(LicenceData{User.Licences}.GetSubscriptionModifier(), 2);
    constexpr int Plain = 8200, Gold = 8201, First = 8000, King = 8005;
    EXPECT_EQ(User.NameStyleId, Gold);
    User.AvatarId = King;
    GreetInShop(Player, Now + Days(119));
    EXPECT_TRUE(LicenceData{User.Licences}.HasLicence(LicenceFlags::RoleVipPass));
    GreetInShop(Player, Now + Days(121));
    EXPECT_TRUE(User.Licences.empty());
    EXPECT_EQ(User.NameStyleId, Plain);
    EXPECT_EQ(User.AvatarId, First);
    // Going back before the end brings licence and name style back, so an ended plan must not be
    // forgotten when it is taken away.
    GreetInShop(Player, Now + Days(119));
    EXPECT_EQ(LicenceData{User.Licences}.GetSubscriptionModifier(), 2) << "the clock was ahead";
    EXPECT_EQ(User.NameStyleId, Gold);
    GreetInShop(Player, Now + Days(121));
    EXPECT_TRUE(User.Licences.empty());
    constexpr int Violet = 8203; // that he has bought
    // A style that isn't the pass's own must survive a new plan, whereas Plain became Gold above.
    User.NameStyleId = Violet;
    AddLicence(User, 1, Now);
    EXPECT_EQ(User.NameStyleId, Violet);
}

TEST_F(ShopTest, AnOfferIsFollowedByOthers) {
    User.SpecialOffer = UserSpecialOfferEntry{
        .Slots = {UserSpecialOfferSlotEntry{
            .GroupId = 1, .GoodId = 60, .State = SpecialOfferState::Active, .ExpireTime = Now + Days(1)}}};
    BeginOffers(Player, Now + Days(2));
    EXPECT_EQ(Offers(), "60 Active, ") << "its last chance";
    EXPECT_TRUE(Sell(Player, 60));
    EXPECT_EQ(Offers(), "61 PendingOffer, 62 PendingOffer, ");
    BeginOffers(Player, Now + Days(0.5));
    EXPECT_EQ(Offers(), "61 Active, 62 Active, ");
    CloseOffers(Player, {61}, Now + Days(0.5));
    EXPECT_EQ(Offers(), "62 Active, ") << "nobody is asked again at once";
    // About three days after he closed it, 61 may return, and it goes to the end of the list.
    RenewOffers(Player, Now + Days(3.6));
    EXPECT_EQ(Offers(), "62 Active, 61 PendingOffer, ");
}

TEST_F(ShopTest, NobodyIsOfferedASetOfWhichHeHasGotHalf) {
    constexpr int Set = 65, Grave = 1005002;
    User.SpecialOffer = UserSpecialOfferEntry{
        .Slots = {UserSpecialOfferSlotEntry{
            .GroupId = 2, .GoodId = Set, .State = SpecialOfferState::Active, .ExpireTime = Now + Days(1)}}};
    // Nothing renews the offers here: the gift itself has to take away the set that contains it.
    Give(Player, Grave);
    EXPECT_EQ(Offers().find("65"), std::string::npos) << Offers();
}

/// It may have waited for him while he was away.
TEST_F(ShopTest, APassIsOfferedAsLongAsItsSeasonOutlastsTheOffer) {
    struct Evening {
        int Season, Day; // of January 2027, on whose 11th the second season ends
        bool IsOffered;
    };
    for (const auto& [season, day, isOffered] : {Evening{2, 5, true}, {2, 10, false}, {3, 11, false}}) {
        User.SpecialOffer = UserSpecialOfferEntry{
            .Slots = {UserSpecialOfferSlotEntry{.GroupId = 4, .GoodId = 74, .ExpireTime = Now}}};
        User.LastBpSeasonId = season;
        const Core::DateTime evening(2027, 1, day, 20, 0, 0, Core::DateTimeKind::Utc);
        // The program's clock is set to the same evening as the argument. On the 5th at 20:00 the
        // 11th is still more than five days off, on the 10th only four hours.
        const Core::TestClock clock(evening);
        GreetInShop(Player, evening);
        EXPECT_EQ(Offers().find("74 Active") != std::string::npos, isOffered) << day << ": " << Offers();
    }
}

TEST_F(ShopTest, WhatHappensToHimBringsOffers) {
    constexpr int Defeats = 66, Vip = 67, Upgrades = 68;
    using enum OfferConditions::EventKind;
    User.SpecialOffer = Core::New;
    const auto play = [&](OfferConditions::EventKind end) {
        Remember(Player.History, {.Kind = end, .At = Now, .Id = 6001});
        RenewOffers(Player, Now);
        return Offers();
    };
    const auto has = [&](int good) { return Offers().find(std::to_string(good)) != std::string::npos; };
    // Four defeats, but the victory between them breaks the row, so only two count. The next one
    // is the third in a row.
    for (const auto end : {Lost, Lost, Won, Lost, Lost}) play(end);
    EXPECT_FALSE(has(Defeats)) << Offers();
    play(Lost);
    EXPECT_TRUE(has(Defeats)) << Offers();
    play(Won);
    EXPECT_TRUE(has(Defeats)) << "it stays as long as it says";
    const auto heroes = User.Characters;
    for (const auto& [id, def] : Game::Common::Definitions::BaseDataFacade::Instance().CharacterDefs())
        User.Characters[id] = Game::Common::Entities::Inventory::UserCharacterDto{.Level = 10};
    RenewOffers(Player, Now);
    EXPECT_FALSE(has(Defeats)) << "nobody needs its cards";
    User.Characters = heroes;

    AddLicence(User, 1, Now);
    GreetInShop(Player, Now + Days(29));
    EXPECT_FALSE(has(Vip));
    GreetInShop(Player, Now + Days(31));
    EXPECT_TRUE(has(Vip)) << Offers();
    Remember(Player.History, {.Kind = Upgraded, .At = Now + Days(31), .Id = 6001, .Value = 3});
    // No RenewOffers comes between: closing one offer is enough to let in what the upgrade has
    // brought.
    CloseOffers(Player, {Defeats}, Now + Days(31));
    EXPECT_TRUE(has(Upgrades)) << Offers();
}

} // namespace Tools::GameService
