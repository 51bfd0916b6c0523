/*
 * Runs the life of a context: Initialize opens its group and calls OnInitialize, and Dispose calls
 * OnDispose and then End, after which it can start again.
 */
#include "Game/Client/Contexts/ContextBase.h"

#include "Core/Base/Guard.h"

namespace Game::Client::Contexts {

MEMBERS(ContextBase);

void ContextBase::Initialize() {
    if (_isInitialized) return Log->Error("Context {0} is already initialized!", Class().Name());
    // Set before OnInitialize, so that a context asked for again while it starts isn't started
    // twice.
    _isInitialized = true;
    _group = Core::Rx::RxExtensions::CreateCompositeDisposable();
    try {
        OnInitialize();
    } catch (...) {
        Log->Error("Unhandled error on context initialization", std::current_exception());
    }
}

void ContextBase::Dispose() {
    if (!_isInitialized) return;
    Core::FirstError error;
    // Tried separately, so that End runs even when OnDispose throws; the error is raised
    // afterwards.
    error.Try([this] { OnDispose(); });
    error.Try([this] { End(); });
    error.Raise();
}

void ContextBase::End() {
    _isInitialized = false;
    _requests.Clear();
    if (_group) _group->Dispose();
}

} // namespace Game::Client::Contexts
