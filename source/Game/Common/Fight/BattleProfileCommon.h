#pragma once

#include "Game/Common/Fight/ActiveNode/MList.h"
#include "Game/Common/Fight/Input/InputDTO.h"
#include "Game/Common/Fight/PerkSystem/BasePerk.h"
#include "Game/Common/Fight/ProfileData.h"
#include "Game/Common/Fight/ProfileState.h"

namespace Game::Common::Fight {

using PerkList = MList<Link<PerkSystem::BasePerk>>;
// Described in one place: hundreds of sources see it.
extern template const Core::ClassInfo& PerkList::ClassOf_();

/// A participant of a match, user or bot. His definitions are looked up once, when he starts.
class BattleProfileCommon : public Entity, public IManagedLifetime {
    CLASS(BattleProfileCommon, Entity, IManagedLifetime)
    PROPERTY(Info, Link<ProfileData>) = {};
    PROPERTY(NetId, uint8_t) = 0;
    PROPERTY(Perks, Sub<PerkList>) = {};
    PROPERTY(Input, Link<Input::InputDTO>) = {};
    PROPERTY(State, ProfileState) = ProfileState::NotInGame;
    PROPERTY(AttributeSet, Core::Ref<Attributes::AttributeSet>) = {};

public:
    using Attribute = Attributes::AttributeType;

    Core::Ptr<const Definitions::Models::Inventory::CharacterDef> CharacterDef;
    Core::Ptr<const Definitions::Models::Inventory::CharacterSkinDef> SkinDef;
    Core::Ptr<const Definitions::Models::Inventory::WeaponDef> MainWeaponDef;
    Core::Ptr<const Definitions::Models::Inventory::WeaponDef> RageWeaponDef;
    Core::Ptr<const Definitions::Models::Inventory::PerkDef> MainPerkDef;
    bool IsEmbeddedBot = false; // plays in the place of a user

    /// `Info` must be complete.
    void OnStart() override;
    void OnFinish() override {}

    int MaxHeath() const { return AttributeSet()->GetCurrentIntValue(Attribute::PlayerMaxHealth); }
    /// How much he can carry.
    int MurbleCapacity() const { return AttributeSet()->GetCurrentIntValue(Attribute::PlayerMurbleCapacity); }
    float MoveSpeed() const { return AttributeSet()->GetCurrentValue(Attribute::PlayerMovementSpeed); }
    float VudovaSpeed() const { return Inverse(Attribute::PlayerVudovaSpeed); }
    float Armor() const { return Inverse(Attribute::PlayerArmor); }
    float OthersPerkDuration() const { return Inverse(Attribute::PlayerOthersPerkDuration); }
    /// The one who plays on this side.
    bool IsCurrent() const;

protected:
    /// The server's adds weapons and perk.
    virtual void CreateInventory() {}

private:
    float Inverse(Attribute type) const { return 1 / AttributeSet()->GetCurrentValue(type); }
};

} // namespace Game::Common::Fight
