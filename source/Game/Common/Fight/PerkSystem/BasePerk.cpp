/*
 * Resolves a perk's ids into definitions and builds the attribute set behind its numbers.
 * PerkDefId leads to the definition and from there to the summoned enemy's view, while
 * PerkSkinDefId leads to the looks. The attribute set is made at first use from definition and
 * level and then kept; definitions are looked up again at each call.
 */
#include "Game/Common/Fight/PerkSystem/BasePerk.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Enemies/EnemyViewDef.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Definitions/Models/Inventory/PerkSkinDef.h"

namespace Game::Common::Fight::PerkSystem {

using Definitions::BaseDataFacade;

MEMBERS(BasePerk);

namespace {

using enum Attributes::AttributeType;
// The attributes that the set is built with. Those read by the getters of BasePerk all stand here,
// so a new getter needs its type in this list too.
constexpr Attributes::AttributeType PerkAttributeTypes[] = {PerkBlurScale,
                                                            PerkDurationMs,
                                                            PerkKillAssistancePostDurationMs,
                                                            PerkCooldownMs,
                                                            PerkRadius,
                                                            PerkDistance,
                                                            PerkReaggrRadius,
                                                            PerkSpawnMaxHealth,
                                                            PerkSpawnDamagePerHit,
                                                            PerkSpawnDotDamageDelayMs,
                                                            PerkSpawnMaxSpeed,
                                                            PerkSpawnAttackRange,
                                                            PerkSpawnDelayMs,
                                                            PerkBoostId,
                                                            PerkTrapId};

} // namespace

const Definitions::Models::Inventory::PerkDef& BasePerk::PerkDef() const {
    return BaseDataFacade::Instance().PerkDefs().At(PerkDefId());
}

const Definitions::Models::Inventory::PerkSkinDef& BasePerk::PerkSkinDef() const {
    return BaseDataFacade::Instance().PerkSkinDefs().At(PerkSkinDefId());
}

// Goes from the perk's definition over its enemy settings to the view. Call it only for a perk
// whose definition has EnemySettings, as they are not checked here.
const Definitions::Models::Enemies::EnemyViewDef& BasePerk::PerkEnemyViewDef() const {
    return BaseDataFacade::Instance().EnemyViewDefs().At(PerkDef().EnemySettings->PerkEnemyViewId);
}

Attributes::AttributeSet& BasePerk::AttributeSet() const {
    // Built once and not renewed: if the first read happens at level 1 and PerkLevel then becomes
    // 3, the set is still the one for level 1. The reference leads to the perk's own set, so what
    // a caller changes in it holds for later reads.
    if (!_attributeSet)
        _attributeSet = Attributes::AttributeSet::Of(PerkDef(), PerkLevel(), PerkAttributeTypes);
    return *_attributeSet;
}

// Like the angle and the animation time below, this comes straight from the definition and doesn't
// depend on the perk's level.
Definitions::Enums::AimingType BasePerk::AimingType() const {
    return PerkDef().AimingType;
}

int BasePerk::AimingAngle() const {
    return PerkDef().PerkAimingAngle;
}

int BasePerk::AnimationDurationMs() const {
    return PerkDef().AnimationDurationMs;
}

const Core::Text& BasePerk::FlyingEffectColor() const {
    return PerkSkinDef().FlyingEffectColor;
}

// For a definition with Id 7 this gives Perks-icon_perk_7. The id is taken from the definition
// found, so an unknown PerkDefId fails before a name is made.
std::string BasePerk::IconName() const {
    return Core::Format("Perks-icon_perk_{0}", PerkDef().Id);
}

} // namespace Game::Common::Fight::PerkSystem
