#pragma once

#include "Core/Base/Reference.h"

#include <atomic>
#include <functional>
#include <vector>

namespace Core {

/// Objects that threads borrow and give back. It never waits: without an idle object it makes a new one, and
/// one that finds no room is dropped. Objects come back as their users left them.
template <class T> class ObjectPool {
public:
    /// An object on loan; it goes back at the end of the block.
    class [[nodiscard]] UseWrapper {
    public:
        explicit UseWrapper(ObjectPool& owner) : _owner(owner), _object(owner.Get()) {}
        ~UseWrapper() { _owner.Return(std::move(_object)); }
        UseWrapper(const UseWrapper&) = delete;
        UseWrapper& operator=(const UseWrapper&) = delete;

        T& operator*() const { return *_object; }
        T* operator->() const { return &*_object; }

    private:
        ObjectPool& _owner;
        Ref<T> _object;
    };

    /// Beside `size` objects one more stays idle, which is lent first.
    ObjectPool(std::function<Ref<T>()> factory, int size)
        : _factory(std::move(factory))
        , _slots(Checked(size) + 1) {
        if (!_factory) FailArgumentNull("factory");
    }

    UseWrapper Use() { return UseWrapper(*this); }

    Ref<T> Get() {
        Ref<T> object;
        for (auto& slot : _slots)
            if (slot.Change(State::Full, State::Empty, [&] { object = std::move(slot.Object); }))
                return object;
        return _factory();
    }

    void Return(Ref<T> object) {
        for (auto& slot : _slots)
            if (slot.Change(State::Empty, State::Full, [&] { slot.Object = std::move(object); })) return;
    }

private:
    enum class State { Empty, Busy, Full };

    struct Slot {
        std::atomic<State> Now = State::Empty;
        Ref<T> Object;

        /// False when the slot isn't in the wanted state; whoever changes it has it alone meanwhile.
        template <class Move> bool Change(State from, State to, Move move) {
            if (Now.load(std::memory_order_relaxed) != from) return false;
            if (!Now.compare_exchange_strong(from, State::Busy, std::memory_order_acquire)) return false;
            move();
            Now.store(to, std::memory_order_release);
            return true;
        }
    };

    static size_t Checked(int size) {
        if (size <= 0) FailOutOfRange("size");
        return size;
    }

    std::function<Ref<T>()> _factory;
    std::vector<Slot> _slots;
};

} // namespace Core
