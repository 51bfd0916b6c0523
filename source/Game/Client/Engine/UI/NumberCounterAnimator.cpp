/*
 * Counts a shown number up in a coroutine, in whole steps spread over the duration, and writes
 * small numbers as Roman numerals.
 */
#include "Game/Client/Engine/UI/NumberCounterAnimator.h"

#include "Core/Base/Error.h"

#include <cmath>

namespace Game::Client::Engine::UI {

void NumberCounterAnimator::Start(int fromValue, int toValue, float duration) {
    if (fromValue > toValue)
        Core::Fail(Core::ErrorKind::Argument, "fromValue cannot be greater than toValue");
    _flow.Kill();
    _flow.Run(Count(fromValue, toValue, duration));
}

Core::Coroutines::Coroutine NumberCounterAnimator::Count(int from, int to, float duration) {
    constexpr float MinUpdateInterval = 0.03f;
    _show(std::to_string(from));
    if (from == to) co_return;
    const auto way = static_cast<float>(to) - static_cast<float>(from);
    // Steps grow so that updates stay about 0.03 seconds apart or more: 0 to 100 in 2 seconds
    // gives 1.5, rounded up to 2, shown every 0.04 seconds. Without a duration, one step covers it
    // all.
    const float step = duration > 0 ? std::max(1.0f, std::ceil(MinUpdateInterval * way / duration)) : way;
    for (float passed = step; from < to; passed += step) {
        co_yield duration* step / way;
        // The last step may overshoot, so it lands on the target itself: 0 to 7 by 3 shows 3, 6,
        // 7.
        from = passed < way ? from + static_cast<int>(step) : to;
        _show(std::to_string(from));
    }
}

std::string ToRomanNumber(int number) {
    constexpr const char* Numerals[] = {"I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X"};
    return number >= 1 && number <= 10 ? Numerals[number - 1] : std::to_string(number);
}

} // namespace Game::Client::Engine::UI
