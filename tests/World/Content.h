#pragma once

#include "tests/Game/Common/Definitions/TestDefinitions.h"

namespace World {

/// While it lives, there is one character with two weapons and a perk. He runs at 4, and backwards at 2.
class Content {
public:
    static constexpr int Character = 6001, Skin = 6101, MainWeapon = 2001, RageWeapon = 2002, WeaponSkin = 10,
                         Perk = 1001;

    Content() : Content([](auto&) {}) {}
    /// To change some of it.
    explicit Content(std::function<void(Game::Common::Definitions::Models::Dto::DefinitionsDto&)> change);

private:
    Game::Common::Definitions::TestDefinitions _definitions;
};

} // namespace World
