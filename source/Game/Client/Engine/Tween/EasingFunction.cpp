/*
 * Offers easing curves as functions of start, end and progress. Each shape describes the way in,
 * from about 0 to 1; In uses it directly, Out mirrors it and InOut joins both halves.
 * GetEasingFunction picks from the table by number. Progress should lie within 0 and 1, as only
 * the linear curve and Spring clamp it.
 */
#include "Game/Client/Engine/Tween/EasingFunction.h"

#include "Kit/Base/Arithmetic.h"

#include <array>
#include <numbers>

namespace Game::Client::Engine::Tween {

namespace {

constexpr float Pi = std::numbers::pi_v<float>;

template <int N> float Power(float v) {
    float power = v;
    for (int i = 1; i < N; ++i) power *= v;
    return power;
}

float Sine(float v) {
    return 1 - std::cos(v * Pi / 2);
}

/// Doesn't begin at 0, nor does its mirror image end at 1.
float Expo(float v) {
    return std::exp2(10 * (v - 1));
}

float Circ(float v) {
    return 1 - std::sqrt(1 - v * v);
}

float Bounce(float v) {
    struct Arc {
        float End, Middle, Height;
    };
    constexpr Arc Arcs[] = {{1, 0, 0}, {2, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}, {2.75f, 2.625f, 0.984375f}};
    // The arcs describe a ball that falls and bounces, so time runs backwards here. For v = 0.5
    // the second arc applies: its middle is at 0.545, the height is 0.766 and the result 0.234.
    const float falling = 1 - v;
    const Arc* arc = Arcs;
    while (arc != std::end(Arcs) - 1 && falling >= arc->End / 2.75f) ++arc;
    const float fromMiddle = falling - arc->Middle / 2.75f;
    return 1 - (7.5625f * fromMiddle * fromMiddle + arc->Height);
}

float BackBy(float overshoot, float v) {
    return v * v * ((overshoot + 1) * v - overshoot);
}
constexpr float Overshoot = 1.70158f;
float Back(float v) {
    return BackBy(Overshoot, v);
}
// InOut halves the shape, so the larger overshoot keeps the dip at about a tenth of the way, as
// with Back.
float BackOfTwo(float v) {
    return BackBy(Overshoot * 1.525f, v);
}

float Elastic(float v) {
    constexpr float Period = 0.3f;
    // Expo is still 1/1024 at 0, so the ends are given exactly.
    if (v == 0 || v == 1) return v;
    return -Expo(v) * std::sin((v - 1 - Period / 4) * 2 * Pi / Period);
}

float Spring(float v) {
    const float u = Kit::Clamp01(v);
    return (std::sin(u * Pi * (0.2f + 2.5f * u * u * u)) * std::pow(1 - u, 2.2f) + u) * (1 + 1.2f * (1 - u));
}

using Shape = float (*)(float);

template <Shape S> float In(float start, float end, float v) {
    return start + (end - start) * S(v);
}
template <Shape S> float Out(float start, float end, float v) {
    return start + (end - start) * (1 - S(1 - v));
}
// With Power<2>, 0.25 gives 0.125 and 0.75 gives 0.875; the halves meet at 0.5.
template <Shape S> float InOut(float start, float end, float v) {
    return start + (end - start) * (v < 0.5f ? S(2 * v) / 2 : 1 - S(2 - 2 * v) / 2);
}

// In the order of Ease.
constexpr EasingFunction::Function Curves[] = {
    In<Power<2>>, Out<Power<2>>, InOut<Power<2>>, In<Power<3>>,     Out<Power<3>>,    InOut<Power<3>>,
    In<Power<4>>, Out<Power<4>>, InOut<Power<4>>, In<Power<5>>,     Out<Power<5>>,    InOut<Power<5>>,
    In<Sine>,     Out<Sine>,     InOut<Sine>,     In<Expo>,         Out<Expo>,        InOut<Expo>,
    In<Circ>,     Out<Circ>,     InOut<Circ>,     In<Kit::Clamp01>, In<Spring>,       In<Bounce>,
    Out<Bounce>,  InOut<Bounce>, In<Back>,        Out<Back>,        InOut<BackOfTwo>, In<Elastic>,
    Out<Elastic>, InOut<Elastic>};
// Checks the number of curves, not their order.
static_assert(std::size(Curves) == static_cast<size_t>(EasingFunction::Ease::EaseInOutElastic) + 1);

} // namespace

EasingFunction::Function EasingFunction::GetEasingFunction(Ease ease) {
    // A value outside the table gives null, so callers must check before they call the result.
    const auto number = static_cast<size_t>(ease);
    return number < std::size(Curves) ? Curves[number] : nullptr;
}

} // namespace Game::Client::Engine::Tween
