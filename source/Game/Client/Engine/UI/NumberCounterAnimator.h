#pragma once

#include "Core/Coroutines/CoroutineOwner.h"

namespace Game::Client::Engine::UI {

/// Counts up to a number, as a text, in at most thirty steps a second.
class NumberCounterAnimator {
public:
    NumberCounterAnimator(Core::Ref<Core::Coroutines::ICoroutineManager> coroutines,
                          std::function<void(const std::string&)> show)
        : _flow(std::move(coroutines))
        , _show(std::move(show)) {}

    /// A count that is under way ends.
    void Start(int fromValue, int toValue, float duration);

private:
    Core::Coroutines::Coroutine Count(int from, int to, float duration);

    Core::Coroutines::CoroutineOwner _flow;
    std::function<void(const std::string&)> _show;
};

/// 4 is "IV"; above 10 and below 1 numbers stay as they are.
std::string ToRomanNumber(int number);

} // namespace Game::Client::Engine::UI
