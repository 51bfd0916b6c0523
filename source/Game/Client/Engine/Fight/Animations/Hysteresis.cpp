/*
 * Turns a direction into one of five sectors and into left or right, and keeps the last answer
 * near a border so that small wobbles don't switch the picture to and fro.
 */
#include "Game/Client/Engine/Fight/Animations/Hysteresis.h"

#include <numbers>

namespace Game::Client::Engine::Fight::Animations {

namespace {

constexpr float HysteresisTolerance = 5; // degrees
// From above each sector to below the last, in the order of PlayerDirectionSector.
constexpr float Borders[] = {90, 70, 20, -20, -70, -90};

float Degrees(float y, float x) {
    return std::atan2(y, x) * 180 / std::numbers::pi_v<float>;
}

} // namespace

PlayerDirectionSector SwitchDirectionWithHysteresis::Update(Kit::Vector2 direction, bool isAimed) {
    const float angle = Degrees(direction.Y, std::abs(direction.X));
    const auto last = static_cast<size_t>(_sector);
    // Side normally ends at 20 degrees but is held up to 25: 23 stays Side, while aiming at 23
    // gives UpSide.
    const bool isNear =
        angle < Borders[last] + HysteresisTolerance && angle > Borders[last + 1] - HysteresisTolerance;
    if (!isAimed && isNear) return _sector;
    size_t sector = 0;
    while (sector + 2 < std::size(Borders) && angle <= Borders[sector + 1]) ++sector;
    return _sector = static_cast<PlayerDirectionSector>(sector);
}

bool FlipDirectionWithHysteresis::UpdateIsRight(Kit::Vector2 direction, bool isAimed) {
    if (std::abs(direction.X) < 0.001f) return _isRight;
    const bool points = direction.X > 0;
    if (isAimed || points == _isRight) return _isRight = points;
    // Pointing at 88 degrees keeps him facing left; at 92 he turns left at once.
    return _isRight = std::abs(Degrees(direction.Y, direction.X)) <= 90 - HysteresisTolerance;
}

} // namespace Game::Client::Engine::Fight::Animations
