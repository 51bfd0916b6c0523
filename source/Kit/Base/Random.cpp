/*
 * Draws from one generator, made at first use and replaced by Seed.
 */
#include "Kit/Base/Random.h"

#include "Core/Base/Random.h"

#include <numbers>

namespace Kit {

namespace {

Core::Random& Generator() {
    static Core::Random generator;
    return generator;
}

} // namespace

void Random::Seed(int seed) {
    Generator() = Core::Random(seed);
}

float Random::Value() {
    // A double just below 1 can round to 1 as a float.
    return std::min(static_cast<float>(Generator().NextDouble()), std::nextafter(1.0f, 0.0f));
}

float Random::Range(float min, float max) {
    return Lerp(min, max, Value());
}

int Random::Range(int min, int max) {
    return Generator().Next(min, max);
}

Vector2 Random::InCircle() {
    const float angle = Value() * 2 * std::numbers::pi_v<float>;
    // The root spreads points evenly: 0.25 gives radius 0.5, which encloses a quarter of the area.
    return Vector2{std::cos(angle), std::sin(angle)} * std::sqrt(Value());
}

} // namespace Kit
