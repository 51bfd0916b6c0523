/*
 * Holds the one facade that the program's streams check for, and fails calls made before it is
 * set.
 */
#include "Core/Rx/RxExtensions.h"

namespace Core::Rx {

namespace {

Ref<IRxFacade>& Facade() {
    static Ref<IRxFacade> facade;
    return facade;
}

} // namespace

void CheckInitialized() {
    if (!Facade()) Fail(ErrorKind::InvalidOperation, "RxExtensions is not initialized.");
}

void RxExtensions::Initialize(Ref<IRxFacade> rx) {
    // A later call replaces the facade; an empty one makes the checks fail again.
    Facade() = std::move(rx);
}

bool RxExtensions::IsInitialized() {
    return static_cast<bool>(Facade());
}

void RxExtensions::Check() {
    CheckInitialized();
}

Ref<ICompositeDisposable> RxExtensions::CreateCompositeDisposable() {
    Check();
    return Facade()->CreateCompositeDisposable();
}

} // namespace Core::Rx
