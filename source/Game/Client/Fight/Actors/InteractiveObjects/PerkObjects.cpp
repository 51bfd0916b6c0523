#include "Game/Client/Fight/Actors/InteractiveObjects/PerkObjects.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"

namespace Game::Client::Fight::Actors::InteractiveObjects {

MEMBERS(Magnet);
MEMBERS(StealZone);
MEMBERS(StealCloud);

namespace {

/// 0 until the perk is known.
float RadiusOf(int perkDefId) {
    if (!perkDefId) return 0;
    const auto& perk = Common::Definitions::BaseDataFacade::Instance().PerkDefs().At(perkDefId);
    return perk.AttributeBaseValues.At(Attributes::AttributeType::PerkRadius);
}

} // namespace

float StealZone::Radius() const {
    return RadiusOf(PerkDefId());
}

float StealCloud::Radius() const {
    return RadiusOf(PerkDefId());
}

} // namespace Game::Client::Fight::Actors::InteractiveObjects
