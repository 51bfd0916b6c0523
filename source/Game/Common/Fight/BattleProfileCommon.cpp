/*
 * Turns the ids of a participant's profile into pointers to the shared definitions when he starts,
 * and computes his attributes from his character and level. The getters for health, speed and the
 * like read the attribute set that is made here, so they can be used only after OnStart.
 */
#include "Game/Common/Fight/BattleProfileCommon.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"

namespace Game::Common::Fight {

// The one instantiation that the header's `extern template` counts on; without it the program
// wouldn't link.
template const Core::ClassInfo& PerkList::ClassOf_();
MEMBERS(ProfileData);
MEMBERS(BattleProfileCommon);

namespace {

using enum Attributes::AttributeType;
// A participant's set has just these. A getter for a type that isn't listed would read 0, and one
// that goes through Inverse would divide by it.
constexpr Attributes::AttributeType PlayerAttributeTypes[] = {PlayerMaxHealth,
                                                              PlayerMovementSpeed,
                                                              PlayerVudovaSpeed,
                                                              PlayerMurbleCapacity,
                                                              PlayerOthersPerkDuration,
                                                              PlayerArmor,
                                                              PlayerRespawnShieldDurationMs};

} // namespace

void BattleProfileCommon::OnStart() {
    const auto& definitions = Definitions::BaseDataFacade::Instance();
    const auto& info = *Info();
    SkinDef = &definitions.InventoryModel().CharacterSkinDefs().At(info.SkinId());
    CharacterDef = &SkinDef->CharacterDef();
    MainWeaponDef = &definitions.WeaponDefs().At(info.MainWeaponDefId());
    RageWeaponDef = &definitions.WeaponDefs().At(info.RageWeaponDefId());
    MainPerkDef = &definitions.PerkDefs().At(info.PerkDefId());
    // Comes before CreateInventory, so that an override finds the definitions and attributes
    // ready.
    SetAttributeSet(Core::Make<Attributes::AttributeSet>(
        Attributes::AttributeSet::Of(*CharacterDef, info.Level(), PlayerAttributeTypes)));
    CreateInventory();
}

bool BattleProfileCommon::IsCurrent() const {
    return Node.RavuVeva->Domain.NetPlayerManager->NetPlayerIsCurrent(NetId());
}

} // namespace Game::Common::Fight
