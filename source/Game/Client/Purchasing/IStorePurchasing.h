#pragma once

#include "Core/Base/IDisposable.h"
#include "Core/Rx/Observable.h"
#include "Core/Rx/ReactiveObject.h"

namespace Game::Client::Purchasing {

ENUM(StoreProductState, int, None, Pending, Ready, Error);

/// What the platform's store knows of a product.
class StoreProductDefinition : public Core::Rx::ReactiveObject {
    CLASS(StoreProductDefinition, Core::Rx::ReactiveObject)
    PROPERTY(State, StoreProductState) = StoreProductState::None;
    PROPERTY(Price, double) = 0;
    PROPERTY(CurrencyCode, std::string);
};

/// Purchases with real money.
class IStorePurchasing : public Core::IDisposable {
public:
    virtual void Initialize() = 0;
    /// Empty when the store doesn't know it.
    virtual Core::Ref<StoreProductDefinition> GetProduct(const std::string& productId) = 0;
    /// One item: whether the player has bought it.
    virtual Core::Rx::Observable<bool> Purchase(const std::string& productId) = 0;
};

} // namespace Game::Client::Purchasing
