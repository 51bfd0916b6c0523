#pragma once

#include "Core/Records/Type.h"

#include <functional>

namespace Core {

/// Listeners in order of adding. Removal works at once, also during a call; what is added during a call hears
/// the next one. A listener that raises doesn't stop those behind it. The event's owner may go during a call.
class EventBase {
public:
    using Token = uint32_t;
    using Listener = std::function<void(const void* argument)>;

    EventBase();
    EventBase(const EventBase&) = delete;
    EventBase& operator=(const EventBase&) = delete;
    ~EventBase();

    /// Gets the argument's address; its type is the member's.
    Token AddListener(Listener listener);
    void Remove(Token token);
    void Clear();
    bool HasListeners() const;

    /// `argument` is the address of one of the event's type, or null where it has none.
    void Raise(const void* argument) const;

private:
    struct Entry {
        Token Id; // 0 when it was removed
        Listener Call;
    };
    struct State {
        std::vector<std::shared_ptr<Entry>> Entries;
        Token Last = 0;
        int Calls = 0; // under way; removed entries stay in their places meanwhile

        void Sweep();
    };
    std::shared_ptr<State> _state;
};

template <class T = void> class Event : public EventBase {
public:
    /// The listener takes the argument or nothing.
    template <class F> Token Add(F listener) {
        return AddListener([listener = std::move(listener)](const void* argument) mutable {
            if constexpr (std::is_invocable_v<F&, const T&>)
                listener(*static_cast<const T*>(argument));
            else
                listener();
        });
    }
    void Invoke(const T& argument) const { Raise(&argument); }
};

template <> class Event<void> : public EventBase {
public:
    template <class F> Token Add(F listener) {
        return AddListener([listener = std::move(listener)](const void*) mutable { listener(); });
    }
    void Invoke() const { Raise(nullptr); }
};

} // namespace Core
