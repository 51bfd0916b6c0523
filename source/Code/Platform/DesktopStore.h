#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Ioc/Dep.h"
#include "Game/Client/Purchasing/IStorePurchasing.h"

namespace Code::Platform {

/// Sells whatever the definitions offer for money, and takes none: a question stands for the payment.
class DesktopStore final : public Game::Client::Purchasing::IStorePurchasing {
public:
    explicit DesktopStore(Core::Dep<Core::Client::UI::IUIManager> uiManager)
        : _uiManager(std::move(uiManager)) {}

    void Initialize() override {}
    Core::Ref<Game::Client::Purchasing::StoreProductDefinition>
    GetProduct(const std::string& productId) override;
    Core::Rx::Observable<bool> Purchase(const std::string& productId) override;
    void Dispose() override { _products.clear(); }

private:
    Core::Dep<Core::Client::UI::IUIManager> _uiManager;
    std::map<std::string, Core::Ref<Game::Client::Purchasing::StoreProductDefinition>> _products;
};

} // namespace Code::Platform
