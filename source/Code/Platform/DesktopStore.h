/*
 * Declares a store that settles a purchase with a dialog and needs no setting up. Products are
 * made on first request and shared from a map, and a coroutine owner runs the wait for the back
 * key.
 */
#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Client/UI/Models/MessageBox/MessageBoxModel.h"
#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Ioc/Dep.h"
#include "Game/Client/Purchasing/IStorePurchasing.h"

namespace Code::Platform {

/// Sells whatever the definitions offer for money, and takes none: a question stands for the payment.
class DesktopStore final : public Game::Client::Purchasing::IStorePurchasing {
public:
    DesktopStore(Core::Dep<Core::Client::UI::IUIManager> uiManager,
                 Core::Dep<Core::Coroutines::ICoroutineManager> coroutines)
        : _uiManager(std::move(uiManager))
        , _coroutines(coroutines) {}

    void Initialize() override {}
    Core::Ref<Game::Client::Purchasing::StoreProductDefinition>
    GetProduct(const std::string& productId) override;
    Core::Rx::Observable<bool> Purchase(const std::string& productId) override;
    void Dispose() override { _products.clear(); }

private:
    using Question = Core::Client::UI::Models::MessageBox::MessageBoxModel;

    // Takes the box by value: the coroutine outlives the call that starts it, and a reference
    // would dangle after the first yield.
    Core::Coroutines::Coroutine HearBackKey(Core::Ref<Question> question);

    Core::Dep<Core::Client::UI::IUIManager> _uiManager;
    // By product id, filled by GetProduct alone.
    std::map<std::string, Core::Ref<Game::Client::Purchasing::StoreProductDefinition>> _products;
    // Declared last and so destroyed first, before the members above it.
    Core::Coroutines::CoroutineOwner _coroutines;
};

} // namespace Code::Platform
