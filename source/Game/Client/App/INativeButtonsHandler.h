#pragma once

#include "Core/Extensions/IService.h"
#include "Core/Rx/Observable.h"

namespace Game::Client::App {

/// A press of the device's back button. Whoever acts on it takes it.
struct ClickInfo {
    bool Handled = false;
};

class INativeButtonsHandler : public Core::IService {
public:
    /// Ends with `Dispose`.
    virtual Core::Rx::Observable<Core::Ref<ClickInfo>> OnNativeButtonClicked() const = 0;
    /// The presses that no screen in front has taken.
    virtual Core::Rx::Observable<Core::Ref<ClickInfo>> AfterScreens() const = 0;
    virtual void Initialize() = 0;
    /// The button does nothing until there was a `DequeueDisable` for each.
    virtual void EnqueueDisable() = 0;
    virtual void DequeueDisable() = 0;
};

} // namespace Game::Client::App
