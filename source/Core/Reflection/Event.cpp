#include "Core/Reflection/Event.h"

#include "Core/Base/Guard.h"

namespace Core {

EventBase::EventBase() : _state(std::make_shared<State>()) {}

EventBase::Token EventBase::AddListener(Listener listener) {
    const auto id = ++_state->Last;
    _state->Entries.push_back(std::make_shared<Entry>(Entry{id, std::move(listener)}));
    return id;
}

void EventBase::Remove(Token token) {
    std::erase_if(_state->Entries, [token](const auto& entry) {
        if (entry->Id != token) return false;
        entry->Id = 0; // a call under way passes it over
        return true;
    });
}

void EventBase::Clear() {
    for (const auto& entry : _state->Entries) entry->Id = 0;
    _state->Entries.clear();
}

bool EventBase::HasListeners() const {
    return !_state->Entries.empty();
}

void EventBase::Raise(const void* argument) const {
    if (_state->Entries.empty()) return;
    const auto entries = _state->Entries;
    for (const auto& entry : entries)
        if (entry->Id != 0) Guarded("event listener", [&] { entry->Call(argument); });
}

} // namespace Core
