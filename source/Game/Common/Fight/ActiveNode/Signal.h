#pragma once

#include "Game/Common/Fight/ActiveNode/Link.h"

namespace Game::Common::Fight::inline ActiveNode {

/// A property without a value that can be called: the rules that watch it hear of it, then the other side of
/// the fight, if it knows the property. It works from the activation of its entity on.
class SignalBase {
public:
    /// Tells the rules of this side only.
    void CallHere(const void* arguments) const;

    Entity* Sender() const { return _sender; }
    const Core::Member* Property() const { return _property; }
    friend bool operator==(const SignalBase&, const SignalBase&) = default;

protected:
    void CallEverywhere(const void* arguments) const;

private:
    friend class Container;

    Entity* _sender = nullptr;
    const Core::Member* _property = nullptr;
};

template <class T = void> class Signal : public SignalBase {
public:
    using Arguments = T;

    void Call(const T& arguments) const { CallEverywhere(&arguments); }
};

template <> class Signal<void> : public SignalBase {
public:
    using Arguments = void;

    void Call() const { CallEverywhere(nullptr); }
};

} // namespace Game::Common::Fight::inline ActiveNode

template <class T> struct Core::Detail::PropertyOf<Game::Common::Fight::Signal<T>> {
    using Value = Game::Common::Fight::Signal<T>;
    using Stored = Value;
    static constexpr Game::Common::Fight::PropertyTraits Info = [] {
        Game::Common::Fight::PropertyTraits traits{.IsSignal = true};
        if constexpr (!std::is_void_v<T>) traits.Arguments = &TypeOf<T>;
        return traits;
    }();
    static constexpr const void* Traits = &Info;
};
