/*
 * Equips a participant with weapon and perk entities. The kind named in a definition is mapped to
 * an entity code, the code to the server's class, and the container of the match creates an entity
 * of that class with a callback that fills it in. Both weapons must exist before the rage model,
 * which is initialised with them; the perk comes last and may be absent.
 */
#include "Game/Server/Fight/BattleProfile.h"

#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight {

using namespace Definitions::Models::Inventory;
using Protocol::EntityTypeCode;

MEMBERS(BattleProfile);

namespace {

// Chooses the weapon entity for a projectile kind. The three bullet kinds and None leave the
// switch and share the bullet weapon, so there is a result for every kind.
EntityTypeCode WeaponOf(WeaponDef::ProjectileType projectile) {
    using enum WeaponDef::ProjectileType;
    switch (projectile) {
    case DamageInSector: return EntityTypeCode::SectorDamageRavuvevaWeapon;
    case Hammer: return EntityTypeCode::HammerRavuvevaWeapon;
    case Flamethrower: return EntityTypeCode::FlameThrowerRavuvevaWeapon;
    case BallisticProjectile: return EntityTypeCode::BallisticRavuvevaWeapon;
    case DelayedEffect: return EntityTypeCode::DelayedEffectRavuvevaWeapon;
    case SelfHeal: return EntityTypeCode::SelfHealWeapon;
    case SpawnEnemyTrap: return EntityTypeCode::SpawnEnemyTrapWeapon;
    case SpawnEnemyBaitTrap: return EntityTypeCode::SpawnEnemyBaitTrapWeapon;
    case None:
    case Bullet:
    case PenetratingBullet:
    case CumulativeBullet: break; // no default: the compiler names a kind that is missing here
    }
    return EntityTypeCode::BulletRavuvevaWeapon;
}

// Unlike a weapon, a perk has no fallback: an ability that isn't listed gives an empty result, and
// CreatePerk then adds nothing. Some abilities share an entity, as both StealCloud kinds do with
// PonyPerk, so the entity code alone doesn't tell which ability was meant.
std::optional<EntityTypeCode> PerkOf(AbilityLogic ability) {
    using enum AbilityLogic;
    switch (ability) {
    case Bait: return EntityTypeCode::BaitPerk;
    case Bedwetter: return EntityTypeCode::BedwetterPerk;
    case Lollipop: return EntityTypeCode::LollipopPerk;
    case Freezie: return EntityTypeCode::FreezePerk;
    case Pooper: return EntityTypeCode::InkPerk;
    case Dislike: return EntityTypeCode::MagnetPerk;
    case Chakra: return EntityTypeCode::WallPerk;
    case Nemo: return EntityTypeCode::NemoPerk;
    case Sodapop: return EntityTypeCode::SodapopPerk;
    case Tweech: return EntityTypeCode::StealZonePerk;
    case Crafter: return EntityTypeCode::CrafterPerk;
    case Barista: return EntityTypeCode::BaristaPerk;
    case StealCloudPlayers:
    case StealCloudAll: return EntityTypeCode::PonyPerk;
    case Teleporter: return EntityTypeCode::TeleportPerk;
    case Delvo: return EntityTypeCode::DelvoPerk;
    case DelvoAlt: return EntityTypeCode::DelvoAltPerk;
    case Teacher:
    case TeacherAlt: return EntityTypeCode::TeacherPerk;
    default: return std::nullopt;
    }
}

/// Makes this program's class for the entity.
template <class T, class F> T& CreateByCode(Entity& entity, EntityTypeCode code, F initialize) {
    // The class is known only at run time, while T is the base that the caller works with. The
    // casts are to references, so a code whose class doesn't derive from T throws std::bad_cast
    // instead of yielding null.
    const auto& type = Metatype::Of(code, Side::Server).Class();
    return dynamic_cast<T&>(entity.Node.RavuVeva->Container.Create(
        type, [&](Entity& made) { initialize(dynamic_cast<T&>(made)); }));
}

} // namespace

void BattleProfile::CreateInventory() {
    // Each skin is looked up by the weapon it belongs to, so the main and the rage definition must
    // not be mixed up.
    auto& main = CreateWeapon(*MainWeaponDef, SkinDef->GetMainWeaponSkinDef(*MainWeaponDef));
    auto& rage = CreateWeapon(*RageWeaponDef, SkinDef->GetRageWeaponSkinDef(*RageWeaponDef));
    SetRageModel(Create<RageSystem::RageModel>(*this, [&](auto& model) { model.Init(main, rage); }));
    CreatePerk();
}

WeaponSystem::BaseServerWeapon& BattleProfile::CreateWeapon(const WeaponDef& weaponDef,
                                                            const WeaponSkinDef& skinDef) {
    // Weapons and the perk take the same level, that of the participant.
    return CreateByCode<WeaponSystem::BaseServerWeapon>(
        *this, WeaponOf(weaponDef.Projectile),
        [&](auto& weapon) { weapon.InitWeapon(*this, weaponDef, skinDef, Info()->Level()); });
}

void BattleProfile::CreatePerk() {
    // Decided before anything is created, so that an ability without an entity leaves the perk
    // list untouched.
    const auto code = PerkOf(MainPerkDef->AbilityLogic);
    if (!code) return;
    Perks()->Add(CreateByCode<PerkSystem::BasePerk>(*this, *code, [&](auto& perk) {
        perk.SetPerkDefId(MainPerkDef->Id);
        perk.SetPerkLevel(Info()->Level());
        perk.SetPerkSkinDefId(SkinDef->MainPerkSkinDefId);
    }));
}

void BattleProfile::CooldownPerks() {
    for (int i = 0; i < Perks()->Count(); ++i) (*Perks())[i]->Reload();
}

} // namespace Game::Server::Fight
