/*
 * Begins and ends what belongs to one initialisation; Begin makes a new group and lifetime, so the
 * same object can go through it again.
 */
#include "Core/Client/UI/Lifecycle.h"

#include "Core/Logging/LogManager.h"

namespace Core::Client::UI {

ILogger& Lifecycle::Log() const {
    if (!_log) _log = LogManager::GetLogger(ClassName());
    return *_log;
}

Ref<Coroutines::CoroutineProcess> Lifecycle::Run(Coroutines::Coroutine flow) {
    if (!_flows)
        _flows =
            std::make_unique<Coroutines::CoroutineOwner>(_services->Resolve<Coroutines::ICoroutineManager>());
    return _flows->Run(std::move(flow));
}

void Lifecycle::Begin() {
    _group = Make<Rx::CompositeDisposable>();
    _lifetime.emplace();
}

void Lifecycle::End(FirstError& error) {
    // Comes first, so that guarded calls already do nothing while the flows and the group end.
    _lifetime.reset();
    _flows = nullptr;
    error.Try([&] { _group->Dispose(); });
}

} // namespace Core::Client::UI
