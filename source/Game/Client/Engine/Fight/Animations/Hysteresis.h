#pragma once

#include "Core/Base/Enum.h"
#include "Kit/Base/Vector2.h"

namespace Game::Client::Engine::Fight::Animations {

ENUM(PlayerDirectionSector, int, Up, UpSide, Side, DownSide, Down);

/// The sector that somebody looks into; left and right count as one. While he doesn't aim, it changes only
/// when he has left it by more than 5 degrees.
class SwitchDirectionWithHysteresis {
public:
    PlayerDirectionSector Update(Kit::Vector2 direction, bool isAimed);

private:
    PlayerDirectionSector _sector = PlayerDirectionSector::Side;
};

/// Whether somebody faces right. While he doesn't aim, he turns right only when he points there by more than
/// 5 degrees.
class FlipDirectionWithHysteresis {
public:
    bool UpdateIsRight(Kit::Vector2 direction, bool isAimed);

private:
    bool _isRight = true;
};

} // namespace Game::Client::Engine::Fight::Animations
