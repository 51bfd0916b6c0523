#pragma once

#include "Core/Base/Guard.h"
#include "Core/Base/Lifetime.h"
#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Ioc/Container.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/CompositeDisposable.h"

#include <optional>

namespace Core::Client::UI {

/// What lasts from one initialisation of a model or view model to its end.
class Lifecycle {
public:
    /// Named after the class.
    ILogger& Log() const;
    /// What is added ends with it.
    const Ref<Rx::ICompositeDisposable>& CompositeDisposable() const { return _group; }
    /// Starts a flow that ends with it, also when the flow itself is what ends it.
    Ref<Coroutines::CoroutineProcess> Run(Coroutines::Coroutine flow);
    /// A call that others keep and make later, like a button of a message box. Once this has ended it does
    /// nothing.
    template <class F> auto Guard(F call) const { return _lifetime.value().Guard(std::move(call)); }

protected:
    ~Lifecycle() = default;
    virtual const std::string& ClassName() const = 0;
    void Begin();
    void End(FirstError& error);

    Ptr<Container> _services;

private:
    mutable Ref<ILogger> _log;
    Ref<Rx::ICompositeDisposable> _group;
    std::unique_ptr<Coroutines::CoroutineOwner> _flows;
    std::optional<Lifetime> _lifetime;
};

} // namespace Core::Client::UI
