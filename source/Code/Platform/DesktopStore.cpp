/*
 * Stands in for a money store by asking the player instead of charging him. Purchase looks the
 * product up through GetProduct, opens a message box with its price and returns an observable that
 * the box answers later. YES publishes a revenue event marked as local and then answers true,
 * while NO and the close command answer false. If there is no product or no box, the observable
 * ends in an error instead. Meanwhile a coroutine lets Escape close the box.
 */
#include "Code/Platform/DesktopStore.h"

#include "Code/IoC/Authentication/NewGuid.h"
#include "Core/Client/Engine/UI/Extensions.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Kit/Input/Input.h"

namespace Code::Platform {

using Game::Client::Purchasing::StoreProductDefinition;

Core::Ref<StoreProductDefinition> DesktopStore::GetProduct(const std::string& productId) {
    // A product is built once, and later calls get the same object until Dispose empties the map.
    if (const auto known = _products.find(productId); known != _products.end()) return known->second;
    const auto& shop = Game::Common::Definitions::BaseDataFacade::Instance().Shop();
    // An unknown id leaves no entry behind, so the next call asks the shop again.
    if (!shop.TryGetStoreProduct(productId)) return nullptr;
    const auto product = Core::Make<StoreProductDefinition>();
    // The shop counts in hundredths: 499 becomes 4.99.
    product->SetPrice(shop.GetGoodByStoreProduct(productId).CurrencyAmount / 100.0);
    product->SetCurrencyCode("USD");
    product->SetState(Game::Client::Purchasing::StoreProductState::Ready);
    return _products[productId] = product;
}

Core::Rx::Observable<bool> DesktopStore::Purchase(const std::string& productId) {
    const auto answer = Core::Rx::RxExtensions::CreateSubject<bool>();
    const auto product = GetProduct(productId);
    const auto box = product ? Core::Client::Engine::UI::Extensions::SystemMessage(
                                   *_uiManager, fmt::format("Buy this for {:.2f} USD?", product->Price()),
                                   "This is no real store, and takes no money.")
                             : nullptr;
    // Null stands for two cases: an id the shop doesn't know, or a message box that couldn't be
    // had.
    if (!box) {
        answer->OnError(std::make_exception_ptr(
            Core::Error(Core::ErrorKind::InvalidOperation, "The store doesn't sell " + productId)));
        return Core::Rx::Observable<bool>(answer);
    }
    // Holds its own copy of the subject, since the buttons call it after Purchase has returned.
    const auto end = [answer](bool isBought) {
        answer->OnNext(isBought);
        answer->OnCompleted();
    };
    box->AddButton("NO", [end] { end(false); });
    box->AddButton(
        "YES",
        [end, productId, price = product->Price()] {
            // The price was copied when the box was made, so the event carries the one the
            // question was built with.
            Game::Client::Publish(
                Game::Client::Analytics::GameEventRevenue{.ProductId = productId,
                                                          .OrderId = IoC::Authentication::NewGuid(),
                                                          .Quantity = 1,
                                                          .Price = price,
                                                          .CurrencyCode = "USD",
                                                          .Receipt = "desktop",
                                                          .IsLocal = true});
            end(true);
        },
        true);
    box->AddCloseCommand([end] { end(false); });
    _coroutines.Run(HearBackKey(box));
    return Core::Rx::Observable<bool>(answer);
}

/// The game's own back key rests while the player is in a store.
Core::Coroutines::Coroutine DesktopStore::HearBackKey(Core::Ref<Question> question) {
    while (question->IsInitialized() && !Kit::Input::WentDown(Kit::Key::Escape)) co_yield 0;
    co_yield 0; // else the screen below would hear of the same press
    question->Close();
}

} // namespace Code::Platform
