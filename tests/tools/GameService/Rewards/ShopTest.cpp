#include "tools/GameService/Rewards/Shop.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Helpers/LicenceData.h"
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
    std::string Offers() const {
        std::string text;
        for (const auto& slot : User.SpecialOffer->Slots)
            text += fmt::format("{} {}, ", slot->GoodId, slot->State);
        return text;
    }

    const Core::RecordedLog Log;
    Game::Common::Definitions::TestDefinitions World = Game::Common::Definitions::SampleWorld();
    GameService::Player Player;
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
    GreetInShop(User, Now + Days(0.9));
    EXPECT_FALSE(Sell(Player, Gift));
    GreetInShop(User, Now + Days(1.1));
    EXPECT_TRUE(Sell(Player, Gift));
}

TEST_F(ShopTest, PlansAddUp) {
    AddLicence(User, 1, Now);
    AddLicence(User, 2, Now + Days(10));
    EXPECT_EQ(LicenceData{User.Licences}.GetSubscriptionModifier(), 2);
    GreetInShop(User, Now + Days(119));
    EXPECT_TRUE(LicenceData{User.Licences}.HasLicence(LicenceFlags::RoleVipPass));
    GreetInShop(User, Now + Days(121));
    EXPECT_TRUE(User.Licences.empty());
}

TEST_F(ShopTest, AnOfferIsFollowedByOthers) {
    User.SpecialOffer = UserSpecialOfferEntry{
        .Slots = {UserSpecialOfferSlotEntry{
            .GroupId = 1, .GoodId = 60, .State = SpecialOfferState::Active, .ExpireTime = Now + Days(1)}}};
    BeginOffers(User, Now + Days(2));
    EXPECT_EQ(Offers(), "60 Active, ") << "its last chance";
    EXPECT_TRUE(Sell(Player, 60));
    EXPECT_EQ(Offers(), "61 PendingOffer, 62 PendingOffer, ");
    BeginOffers(User, Now + Days(0.5));
    EXPECT_EQ(Offers(), "61 Active, 62 Active, ");
    CloseOffers(User, {61}, Now);
    EXPECT_EQ(Offers(), "62 Active, ") << "nobody is asked again at once";
}

} // namespace Tools::GameService
