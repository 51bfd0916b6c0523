/*
 * A store for tests that notes the product asked for and leaves a purchase open until the test
 * sends a value through Answer.
 */
#pragma once

#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Purchasing/IStorePurchasing.h"

namespace Game::Client::Purchasing {

/// The player decides when the test says so.
struct TestStore : IStorePurchasing {
    void Initialize() override {}
    Core::Ref<StoreProductDefinition> GetProduct(const std::string& productId) override {
        // Products starts out empty, so a test that needs a product has to add it; an unknown id
        // gives null.
        const auto known = Products.find(productId);
        return known != Products.end() ? known->second : nullptr;
    }
    Core::Rx::Observable<bool> Purchase(const std::string& productId) override {
        Asked = productId;
        return Core::Rx::Observable<bool>(Answer);
    }
    void Dispose() override {}

    std::map<std::string, Core::Ref<StoreProductDefinition>> Products;
    std::string Asked;
    Core::Ref<Core::Rx::ISubject<bool>> Answer = Core::Rx::RxExtensions::CreateSubject<bool>();
};

} // namespace Game::Client::Purchasing
