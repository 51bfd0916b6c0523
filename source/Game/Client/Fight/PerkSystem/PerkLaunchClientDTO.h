#pragma once

#include "Game/Common/Base/Vector2.h"
#include "Game/Common/Fight/ActiveNode/GameNodes.h"
#include "Game/Common/Fight/ActiveNode/Metatype.h"

namespace Game::Client::Fight::PerkSystem {

using namespace Common::Fight;

/// A perk on its way to the point that it was aimed at.
class PerkLaunchClientDTO final : public BaseRavuvevaGameNode {
    CLASS(PerkLaunchClientDTO, BaseRavuvevaGameNode, Code<Protocol::EntityTypeCode::PerkLaunch, Side::Client>)
    PROPERTY(ApplierEntityPlayerId, uint8_t) = 0;
    PROPERTY(Target, Common::Base::Vector2) = {};
    PROPERTY(DefPerkId, int) = 0;
    PROPERTY(InLaunching, bool) = false;
};

} // namespace Game::Client::Fight::PerkSystem
