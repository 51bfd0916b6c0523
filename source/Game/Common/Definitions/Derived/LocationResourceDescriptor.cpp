/*
 * Collects the resources that a location needs, one descriptor per resource id, and counts how
 * often each is asked for. Enemies, characters, weapons and traps are broken down into skeletons,
 * sounds, effects and bullet pictures, which all end up in the same map. A character leads on to
 * its weapons, and its perk can bring in a trap or a whole enemy. Related definitions are read
 * through BaseDataFacade, so it must hold them before characters or enemies are added.
 */
#include "Game/Common/Definitions/Derived/LocationResourceDescriptor.h"

#include "Core/Base/Ascii.h"
#include "Core/Extensions/ExtensionsMath.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/ResourcesModel.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionsDto.h"
#include "Game/Common/Definitions/Models/IDefinitionsDb.h"
#include "Game/Common/Entities/Inventory/UserCharacterDto.h"

namespace Game::Common::Definitions::Derived {

using Enums::ResourcesType;
using Models::Attributes::AttributeType;
using Models::Inventory::WeaponDef;

namespace {

// Both plain and penetrating bullets fly straight and share a pool type. A delayed effect is drawn
// with particles and so uses the effects' pool, and other projectiles get none.
GraphicPoolType BulletPoolType(const WeaponDef& weapon) {
    switch (weapon.Projectile) {
    case WeaponDef::ProjectileType::Bullet:
    case WeaponDef::ProjectileType::PenetratingBullet: return GraphicPoolType::StraightforwardBullet;
    case WeaponDef::ProjectileType::BallisticProjectile: return GraphicPoolType::BallisticBullet;
    case WeaponDef::ProjectileType::DelayedEffect: return GraphicPoolType::ParticlesPoolableEffect;
    default: return GraphicPoolType::None;
    }
}

/// How many bullets of the weapon can fly at once.
int BulletPoolCount(const WeaponDef& weapon) {
    const auto& values = weapon.AttributeBaseValues;
    const auto distance = values.Get(AttributeType::WeaponShootDistance);
    const auto delayMs = values.Get(AttributeType::WeaponShootDelayMs);
    const auto clipCells = values.Get(AttributeType::WeaponClipCells);
    // Without a bullet or one of these three values there is nothing to estimate from, so a single
    // instance is assumed.
    if (!weapon.Bullet || !distance || !delayMs || !clipCells) return 1;
    const auto burstCount = values.Get(AttributeType::WeaponBurstCount);
    const float burst = burstCount ? *burstCount : 1;
    // Flight time divided by the time between shots, times the bullets per shot. Distance 20 at
    // velocity 10 takes 2 seconds; with a delay of 500 ms that is 4 shots in the air, and with
    // bursts of 3 it makes 12 bullets.
    const float flying = *distance / weapon.Bullet->Velocity / (*delayMs / 1000) * burst;
    // The upper limit is the clip, or the burst if that is larger, so one full burst always fits
    // under it. The 12 bullets from above with a clip of 6 are cut to 6, and the result is never
    // below 1.
    return Core::ToInt(Core::Clamp(flying, 1, std::max(burst, *clipCells)));
}

std::string SkeletonOf(std::string_view format, const Models::Enemies::EnemyViewDef& enemyView) {
    return Core::Format(format, enemyView.Name);
}

} // namespace

std::vector<ResourceDescriptor> LocationResourceDescriptor::Resources() const {
    std::vector<ResourceDescriptor> resources;
    // The descriptors are copied out, so resources added later do not show up in a list already
    // returned.
    for (const auto& [id, resource] : _resources) resources.push_back(resource);
    return resources;
}

void LocationResourceDescriptor::AddResource(const std::string& resourceId, ResourcesType type,
                                             GraphicPoolType poolType, int poolCount) {
    auto found = _resources.find(resourceId);
    // The first request for an id fixes its type, pool type and pool count. Later requests only
    // raise the usage count, even if they pass other values: three requests for one skeleton leave
    // one descriptor, counted three times.
    if (found == _resources.end()) {
        _resources.Add(resourceId, ResourceDescriptor(resourceId, type, poolType, poolCount));
        found = _resources.find(resourceId);
    }
    found->second.InCountUsage();
}

void LocationResourceDescriptor::AddEffect(const Core::Text& name, const Core::Text& postfix) {
    // The name is tested before the postfix is joined on, since a postfix alone would otherwise
    // become a resource id.
    if (!name.empty())
        AddResource(name.String() + postfix.String(), ResourcesType::General,
                    GraphicPoolType::ParticlesPoolableEffect);
}

void LocationResourceDescriptor::AddTrapResources(const Models::Level::TrapDef& trap) {
    // A trap is shown either by a skeleton or by an effect, not both. The whole id is put in lower
    // case, so a trap named "Fire" with a skeleton asks for spines_traps_fire.
    if (trap.SkeletonSettings)
        AddResource(Core::ToLower("spines_traps_" + trap.Name.String()), ResourcesType::Skeleton);
    else
        AddEffect(Core::ToLower(std::string(ResourceConst::FxsPrefabPrefixName) + trap.Name.String()));
}

void LocationResourceDescriptor::AddEnemyResources(const Models::Enemies::EnemyViewDef& enemyView) {
    // A death effect listed among the common resources is added from its entry there. One that is
    // not listed goes in as a general resource under its own id.
    if (const auto& deathEffect = enemyView.DeathVfxResourceId; !deathEffect.empty()) {
        const auto known = ResourceConst::CommonFilteredResources;
        const auto pooled =
            std::ranges::find(known, deathEffect.String(), &ResourceConst::Resource::ResourceId);
        if (pooled != known.end())
            AddResource(*pooled);
        else
            AddResource(deathEffect, ResourcesType::General);
    }
    // An enemy can have a trap tied to its death, whose resources are then needed along with its
    // own.
    if (const auto trap = BaseDataFacade::Instance().TrapDefs().Get(enemyView.DeathTrapId))
        AddTrapResources(*trap);
    // The loop runs through the whole table because several rows can belong to one enemy.
    for (const auto& [ownerId, resource] : ResourceConst::EnemyResources)
        if (ownerId == enemyView.Id) AddResource(resource);
    for (const auto& id : {enemyView.EnemyVfxAttack, enemyView.MinimapWidget})
        if (!id.empty()) AddResource(id, ResourcesType::General);
    for (const auto& bank : enemyView.SoundResourceId) AddResource(bank, ResourcesType::Sound);

    // Added for each enemy without a condition, while the attack, death and aim skeletons below
    // depend on flags in the view.
    AddResource(SkeletonOf(ResourceConst::EnemySkeletonResourceId, enemyView), ResourcesType::Skeleton);
    if (enemyView.HasAttackEffectSkeleton)
        AddResource(SkeletonOf(ResourceConst::EnemyAttackSkeletonResourceId, enemyView),
                    ResourcesType::Skeleton);
    if (enemyView.HasExtraDeathEffectSkeleton)
        AddResource(SkeletonOf(ResourceConst::EnemyDeathSkeletonResourceId, enemyView),
                    ResourcesType::Skeleton);
    if (enemyView.HasAimEffectSkeleton)
        AddResource(SkeletonOf(ResourceConst::EnemyAimSkeletonResourceId, enemyView),
                    ResourcesType::Skeleton);
}

void LocationResourceDescriptor::AddCharacterResources(
    const Entities::Inventory::UserCharacterDto& character) {
    auto& definitions = BaseDataFacade::Instance();
    const auto skin = definitions.InventoryModel().CharacterSkinDefs().Get(character.Skin);
    const auto mainWeapon = definitions.WeaponDefs().Get(character.MainWeapon);
    const auto rageWeapon = definitions.WeaponDefs().Get(character.RageWeapon);
    const auto perk = definitions.PerkDefs().Get(character.Perk);
    // Checked before the first resource is added, so a character with one unknown item contributes
    // nothing rather than a part of its set.
    if (!skin || !mainWeapon || !rageWeapon || !perk) return;

    if (const auto trail = definitions.TrailSkinDefs().Get(skin->TrailSkinDefId))
        AddEffect(trail->ResourceId);
    // Attributes hold plain numbers, so the trap id has to be converted to an integer before the
    // lookup.
    if (const auto trapId = perk->AttributeBaseValues.Get(AttributeType::PerkTrapId))
        AddTrapResources(definitions.TrapDefs().At(Core::ToInt(*trapId)));
    // Some perks are linked to an enemy view; its full set of resources is added just as for an
    // enemy of the location.
    if (const auto enemyView = definitions.Resources().EnemyViewDefsByPerks().Get(character.Perk))
        AddEnemyResources(*enemyView);
    AddResource(Core::Format(ResourceConst::CharacterSoundBankFormat, skin->CharacterId),
                ResourcesType::Sound);
    // The character's skin decides which skin each weapon wears, and effects and bullet pictures
    // follow from that.
    AddWeaponResources(*mainWeapon, skin->GetMainWeaponSkinDef(*mainWeapon));
    AddWeaponResources(*rageWeapon, skin->GetRageWeaponSkinDef(*rageWeapon));
    for (const auto& [ownerId, resource] : ResourceConst::CharacterResources)
        if (ownerId == skin->CharacterId) AddResource(resource);
    // Matched by the perk's ability logic and not by its id, so perks with the same logic share
    // these resources.
    for (const auto& [ability, resource] : ResourceConst::AbilityResources)
        if (ability == perk->AbilityLogic) AddResource(resource);
}

void LocationResourceDescriptor::AddWeaponResources(const WeaponDef& weapon,
                                                    const Models::Inventory::WeaponSkinDef& skin) {
    if (const auto trapId = weapon.AttributeBaseValues.Get(AttributeType::WeaponTrapId))
        AddTrapResources(BaseDataFacade::Instance().TrapDefs().At(Core::ToInt(*trapId)));
    if (Core::HasFlags(weapon.AttackTypesFlag, WeaponDef::AttackTypes::Slow)) // so enemies show it
        for (const auto effect :
             {ResourceConst::BoostEffectResourceId, ResourceConst::BoostEffectAboveHeadPartResourceId})
            AddEffect(std::string(effect));
    // Effect names come from the weapon's skin and postfixes from the weapon itself, so weapons
    // that share a skin can still ask for different effects.
    if (skin.Animations) {
        AddEffect(skin.Animations->ShootEffectName, weapon.ShootPostfixForClient);
        AddEffect(skin.Animations->ContinuousShootingEffectName, weapon.ContinuousShootingPostfixForClient);
    }
    // Only bullet resources follow, so anything that does not depend on a bullet has to be added
    // above this line.
    if (!skin.Bullet) return;
    // The pool type and size come from the weapon's own values, while the picture comes from the
    // skin's bullet. As with other resources, the first weapon to ask for a picture sets its pool
    // size.
    if (const auto& picture = skin.Bullet->GraphicsName; !picture.empty())
        AddResource(picture.String() + weapon.GraphicsPostfixForClient.String(), ResourcesType::General,
                    BulletPoolType(weapon), BulletPoolCount(weapon));
    AddEffect(skin.Bullet->DeathAnimation, weapon.DeathPostfixForClient);
}

} // namespace Game::Common::Definitions::Derived
