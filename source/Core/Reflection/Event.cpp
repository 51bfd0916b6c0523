/*
 * Keeps an event's listeners in a shared state and calls them in order of adding. Raise counts
 * itself in while it runs; until the count is back at 0, a removal only sets an entry's id to 0,
 * and Sweep takes the marked ones out afterwards. Remove, Clear and Raise hold the state
 * themselves, because a listener that runs or is destroyed may take the event with it.
 */
#include "Core/Reflection/Event.h"

#include "Core/Base/Guard.h"

#include <algorithm>

namespace Core {

EventBase::EventBase() = default;

EventBase::~EventBase() {
    if (!_state || _state->Calls > 0) return;             // the call lets go of them
    const auto gone = std::exchange(_state->Entries, {}); // who goes with its listener may remove it
}

EventBase::Token EventBase::AddListener(Listener listener) {
    if (!_state) _state = std::make_shared<State>(); // most events never have a listener
    const auto id = ++_state->Last;
    _state->Entries.push_back(std::make_shared<Entry>(Entry{id, std::move(listener)}));
    return id;
}

void EventBase::Remove(Token token) {
    const auto state = _state;
    if (!state) return;
    for (const auto& entry : state->Entries)
        if (entry->Id == token) entry->Id = 0;
    state->Sweep();
}

void EventBase::Clear() {
    const auto state = _state;
    if (!state) return;
    for (const auto& entry : state->Entries) entry->Id = 0;
    state->Sweep();
}

void EventBase::State::Sweep() {
    if (Calls > 0) return;
    const auto isKept = [](const auto& entry) { return entry->Id != 0; };
    const auto kept = std::stable_partition(Entries.begin(), Entries.end(), isKept);
    // Moved out first, so the listeners are destroyed after the erase and find the list in order
    // if they call back.
    const std::vector<std::shared_ptr<Entry>> gone(std::make_move_iterator(kept),
                                                   std::make_move_iterator(Entries.end()));
    Entries.erase(kept, Entries.end());
}

bool EventBase::HasListeners() const {
    return _state && std::ranges::any_of(_state->Entries, [](const auto& entry) { return entry->Id != 0; });
}

void EventBase::Raise(const void* argument) const {
    if (!_state || _state->Entries.empty()) return;
    const auto state = _state;
    ++state->Calls;
    // If the first of 2 listeners adds a third, the count stays 2.
    const size_t count = state->Entries.size();
    for (size_t i = 0; i < count; ++i) {
        // Own copy, since adding a listener may move the vector's storage.
        const auto entry = state->Entries[i];
        if (entry->Id != 0) Guarded("event listener", [&] { entry->Call(argument); });
    }
    --state->Calls;
    state->Sweep();
}

} // namespace Core
