/*
 * Holds disposables in a vector and disposes them outside the lock, so that a member may call back
 * into the group while it goes. Dispose marks the group, then empties it through Clear, which
 * hands the members to DisposeAll. The mutex guards the vector and the setting of the mark; an
 * item that comes after the mark is disposed by Add itself.
 */
#include "Core/Rx/CompositeDisposable.h"

#include "Core/Base/Guard.h"

#include <algorithm>

namespace Core::Rx {

namespace {

void Require(const Ref<IDisposable>& item) {
    if (!item) FailArgumentNull("item");
}

} // namespace

void DisposeAll(const std::vector<Ref<IDisposable>>& items) {
    FirstError error;
    for (const auto& item : items) error.Try([&] { item->Dispose(); });
    error.Raise();
}

bool AnonymousDisposable::IsDisposed() const {
    const std::lock_guard lock(_mutex);
    return !_dispose;
}

void AnonymousDisposable::Dispose() {
    std::function<void()> dispose;
    {
        const std::lock_guard lock(_mutex);
        // Taking the function out under the lock gives it to one caller, however many threads
        // dispose at once. IsDisposed is true from here on, even while the action still runs.
        dispose = std::exchange(_dispose, nullptr);
    }
    if (dispose) dispose();
}

void ICompositeDisposable::Add(std::function<void()> action) {
    if (!action) FailArgumentNull("action");
    Add(Ref<IDisposable>(Make<AnonymousDisposable>(std::move(action))));
}

CompositeDisposable::~CompositeDisposable() {
    Guarded("disposal of a group", [this] { Dispose(); });
}

int CompositeDisposable::Count() const {
    const std::lock_guard lock(_mutex);
    return static_cast<int>(_items.size());
}

void CompositeDisposable::Add(Ref<IDisposable> item) {
    Require(item);
    {
        // The test and the insertion share one lock, which Dispose takes to set the mark: an item
        // is either in the vector before Clear swaps it out, or finds the mark.
        const std::lock_guard lock(_mutex);
        if (!_isDisposed) {
            _items.push_back(std::move(item));
            return;
        }
    }
    item->Dispose();
}

bool CompositeDisposable::Remove(const Ref<IDisposable>& item) {
    Require(item);
    const auto kept = item; // the argument may be the member itself
    {
        const std::lock_guard lock(_mutex);
        const auto found = std::ranges::find(_items, kept);
        if (found == _items.end()) return false;
        // An item added twice loses one entry here, though it is disposed.
        _items.erase(found);
    }
    kept->Dispose();
    return true;
}

bool CompositeDisposable::Contains(const Ref<IDisposable>& item) const {
    Require(item);
    const std::lock_guard lock(_mutex);
    return std::ranges::find(_items, item) != _items.end();
}

std::vector<Ref<IDisposable>> CompositeDisposable::Items() const {
    const std::lock_guard lock(_mutex);
    return _items;
}

void CompositeDisposable::Clear() {
    std::vector<Ref<IDisposable>> items;
    {
        const std::lock_guard lock(_mutex);
        items.swap(_items);
    }
    DisposeAll(items);
}

void CompositeDisposable::Dispose() {
    {
        const std::lock_guard lock(_mutex);
        _isDisposed = true;
    }
    Clear();
}

} // namespace Core::Rx
