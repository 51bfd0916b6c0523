/*
 * Tells listeners of progress and then once of success or failure, unless it was disposed.
 */
#include "Core/Client/Engine/ResourceSystem/Notifier.h"

namespace Core::Client::Engine::ResourceSystem {

namespace {

constexpr std::string_view Listener = "Error on the lister's side";

} // namespace

void NotifierBase::ProgressChanged(float progress) {
    if (IsDone() || _isDisposed || progress == _progress) return;
    _progress = progress;
    // A copy, because a call may add a listener or dispose this notifier.
    for (const auto& call : std::vector(_onProgress)) Guarded(Listener, [&] { call(progress); });
}

void NotifierBase::Fail() {
    if (!IsDone() && !_isDisposed) End(State::Failed);
}

void NotifierBase::End(State state) {
    // Must come before the state changes, since a finished notifier ignores progress. Failure
    // reports 1 too.
    ProgressChanged(1);
    _state = state;
    _onProgress.clear();
    // A call may dispose this notifier; those after it are then skipped.
    for (const auto& [wanted, call] : std::exchange(_callbacks, {}))
        if (wanted == state && !_isDisposed) Guarded(Listener, call);
}

void NotifierBase::When(State state, Callback call) {
    if (_isDisposed) return;
    if (!IsDone())
        _callbacks.emplace_back(state, std::move(call));
    else if (state == _state)
        Guarded(Listener, call);
}

void NotifierBase::Dispose() {
    _isDisposed = true;
    _callbacks.clear();
    _onProgress.clear();
}

} // namespace Core::Client::Engine::ResourceSystem
