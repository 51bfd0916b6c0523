/*
 * Passes any callable as two pointers: its address without the type, and a captureless lambda that
 * knows the type and casts the address back before it calls.
 */
#pragma once

#include <memory>
#include <type_traits>
#include <utility>

namespace Core {

template <class Signature> class FunctionRef;

/// Calls something that outlives the call; copies and allocates nothing.
template <class Result, class... Args> class FunctionRef<Result(Args...)> {
public:
    // Leaves out FunctionRef itself, so that copying one copies both pointers instead of pointing
    // to the other FunctionRef.
    template <class F>
        requires(!std::is_same_v<std::remove_cvref_t<F>, FunctionRef> &&
                 std::is_invocable_r_v<Result, F&, Args...>)
    FunctionRef(F&& function)
        : _target(const_cast<void*>(static_cast<const void*>(std::addressof(function))))
        , _call([](void* target, Args... args) -> Result {
            return static_cast<Result>(
                (*static_cast<std::remove_reference_t<F>*>(target))(std::forward<Args>(args)...));
        }) {}

    Result operator()(Args... args) const { return _call(_target, std::forward<Args>(args)...); }

private:
    // Not owned: a temporary lambda ends with the full expression that made it.
    void* _target;
    Result (*_call)(void*, Args...);
};

} // namespace Core
