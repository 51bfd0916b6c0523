/*
 * Follows purchases from BuyGood to the reported result, for goods paid in a game currency and for
 * those bought through a store. The first kind is checked against the player's resources and then
 * sent to the server; the second waits for the store before the server is asked. Grant gives the
 * server's reply, and Told collects the results together with the refusals for lack of currency.
 */
#include "Game/Client/Purchasing/PurchasingContext.h"
#include "tests/Game/Client/Purchasing/TestStore.h"
#include "tests/Game/Client/UserProfile/PlayerTest.h"

namespace Game::Client::Purchasing {

using namespace Common::Protocol;

class PurchasingContextTest : public UserProfile::PlayerTest {
protected:
    PurchasingContextTest() {
        Services.Bind<IStorePurchasing>().ToObject(Store);
        Purchases = Services.Create<PurchasingContext>();
        Purchases->Initialize();
        Purchases->Rewards().Subscribe([this](const PurchaseResult& result) {
            Told.push_back(Core::Format("{0} {1}", result.Operation.GoodId, result.Operation.PurchaseState));
        });
        Purchases->NotEnoughCurrencyForPurchase().Subscribe(
            [this](const auto& good) { Told.push_back(Core::Format("too poor for {0}", good->Id)); });
        Entry.Resources[ResourceType::ZidaDurudud] = 12;
        Profile->Initialize(Entry);
    }
    void Grant(StatusCode result) {
        Common::Protocol::Service::ApiMsgPurchase::MakeInternalS2C reply;
        reply.Result = result;
        Server->Reply<ApiPurchaseC2S>(Wrap<ApiPurchaseS2C>(reply));
    }

    Core::Ref<TestStore> Store = Core::Make<TestStore>();
    Core::Ref<PurchasingContext> Purchases;
    std::vector<std::string> Told;
};

TEST_F(PurchasingContextTest, GoodsForTheGamesCurrencies) {
    Purchases->BuyGood(1); // for 10
    Grant(StatusCode::Ok);
    // Good 2 is refused at once, 80 against 12, and needs no Grant. The reply before took nothing
    // from the 12, so good 1 can be asked for again.
    Purchases->BuyGood(2); // for 80
    Purchases->BuyGood(1);
    Grant(StatusCode::NotAllowed);
    EXPECT_EQ(Told, (std::vector<std::string>{"1 Purchased", "too poor for 2", "1 NotPurchased"}));
    EXPECT_EQ(Purchases->FindBestCurrencyGoodDef(500, ResourceType::ZidaDurudud)->Id, 5);
    EXPECT_EQ(Purchases->FindBestCurrencyGoodDef(150, ResourceType::Vudovaz)->Id, 1);
}

TEST_F(PurchasingContextTest, TheStoreMayTakeItsTime) {
    Purchases->BuyGood(4);
    EXPECT_EQ(Store->Asked, "gold_small");
    // Longer than the 20 seconds a request to the server may take: waiting for the store has no
    // such limit, and the block stays all the while.
    Pass(60);
    EXPECT_EQ(Blocker->BlockCount(), 1);
    EXPECT_EQ(Server->Count<ApiPurchaseC2S>(), 0);
    Store->Answer->OnNext(true);
    Grant(StatusCode::Ok);
    EXPECT_EQ(Blocker->BlockCount(), 0);
    EXPECT_EQ(Told, std::vector<std::string>{"4 Purchased"});
}

} // namespace Game::Client::Purchasing
