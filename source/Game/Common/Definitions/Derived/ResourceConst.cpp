/*
 * Compile-time tables of the resources that characters, abilities, enemy views and matches need,
 * and the spans through which other code reads them. An owner with several resources has one row
 * for each, so a reader has to go through the whole table and not stop at the first match. The
 * arrays are local to this file and the spans take their length from them, so a new row needs no
 * other change here.
 */
#include "Game/Common/Definitions/Derived/ResourceConst.h"

namespace Game::Common::Definitions::Derived {

namespace {

// Type and PoolType keep the defaults of Resource: a General resource in the pool for particle
// effects. Effect("x", 2) thus asks for two pooled objects for each use.
constexpr ResourceConst::Resource Effect(std::string_view resourceId, int poolCount = 1) {
    return {.ResourceId = resourceId, .PoolCount = poolCount};
}
// The pool has to be named here, as the default of Resource would put a skeleton among the
// particle effects.
constexpr ResourceConst::Resource Skeleton(std::string_view resourceId) {
    return {resourceId, Enums::ResourcesType::Skeleton, GraphicPoolType::None};
}

// By character id. Ids repeat: 6012 has two rows, for the boost effect and for its part above the
// head.
constexpr ResourceConst::OwnedResource OfCharacters[] = {
    {6002, Effect("fxs_prefabs_battle_fxstatuseffectink")},
    {6002, Skeleton(ResourceConst::InkSkeletonResourceId)},
    {6004, Effect(ResourceConst::WallEffectResourceId)},
    {6005, Effect(ResourceConst::MagnetEffectResourceId)},
    {6006, Effect("fxs_prefabs_battle_fxstatuseffectnettrap")},
    {6006, Effect(ResourceConst::BubbleBurnEffectResourceId, 2)},
    {6007, Effect("fxs_prefabs_battle_fxstatuseffectweaknesses")},
    {6007, Effect("fxs_prefabs_battle_fxstatuseffectvigour")},
    {6009, Effect(ResourceConst::StealZoneEffectResourceId)},
    {6011, Effect(ResourceConst::StealCloudZoneEffectResourceId)},
    {6012, Effect(ResourceConst::BoostEffectResourceId)},
    {6012, Effect(ResourceConst::BoostEffectAboveHeadPartResourceId)},
    {6013, Effect("fxs_prefabs_battle_fxstatuseffectweaknesses")},
    {6013, Effect(ResourceConst::TeleportEffectResourceTemplate, 2)},
    {6013, Effect(ResourceConst::TeleportShieldEffectResourceTemplate, 2)},
    {6015, Effect("fxs_prefabs_battle_fxstatuseffectblur")},
    {6015, Skeleton(ResourceConst::BlurSkeletonResourceId)},
};
using enum Models::Inventory::AbilityLogic;
// Abilities that show the same effect each need their own row, as StealCloudPlayers and
// StealCloudAll do.
constexpr ResourceConst::AbilityResource OfAbilities[] = {
    {Bait, Effect("fxs_prefabs_battle_fxstatuseffectbait")},
    {Pooper, Effect("fxs_prefabs_battle_fxstatuseffectink")},
    {Dislike, Effect(ResourceConst::MagnetEffectResourceId)},
    {Chakra, Effect(ResourceConst::WallEffectResourceId)},
    {Nemo, Effect("fxs_prefabs_battle_fxstatuseffectnettrap")},
    {Sodapop, Effect("fxs_prefabs_battle_fxstatuseffectweaknesses")},
    {Sodapop, Effect("fxs_prefabs_battle_fxstatuseffectvigour")},
    {Tweech, Effect(ResourceConst::StealZoneEffectResourceId)},
    {Barista, Effect(ResourceConst::BoostEffectResourceId)},
    {Barista, Effect(ResourceConst::BoostEffectAboveHeadPartResourceId)},
    {StealCloudPlayers, Effect(ResourceConst::StealCloudZoneEffectResourceId)},
    {StealCloudAll, Effect(ResourceConst::StealCloudZoneEffectResourceId)},
    {Teleporter, Effect("fxs_prefabs_battle_fxstatuseffectweaknesses")},
    {Teleporter, Effect(ResourceConst::TeleportEffectResourceTemplate, 2)},
    {Teleporter, Effect(ResourceConst::TeleportShieldEffectResourceTemplate, 2)},
    {Teacher, Effect("fxs_prefabs_battle_fxstatuseffectblur")},
    {TeacherAlt, Effect("fxs_prefabs_battle_fxstatuseffectblur")},
};
// OwnerId is the id of an enemy view here, not of a character.
constexpr ResourceConst::OwnedResource OfEnemies[] = {
    {16, Effect("fxs_prefabs_battle_fxstatuseffectbait", 2)},
};
// The counts are for one use. Three uses of an effect with a count of 5 make 15 objects.
constexpr ResourceConst::Resource Filtered[] = {
    Effect("fxs_prefabs_battle_fxblueexplosion", 5),
    Effect("fxs_prefabs_battle_fxdronexp", 3),
    Effect("fxs_prefabs_battle_fxdelvotoydeath", 2),
};
// ResourcesModel adds these once for a match, after enemies and characters. If one of those has
// already added the same id, its type and pool stay.
constexpr ResourceConst::Resource Shared[] = {
    Skeleton("spines_effects_shield"),
    Skeleton("spines_graves_graveup"),
    Skeleton("spines_graves_gravedown"),
    Effect("fxs_prefabs_battle_fxorangeexplosionvar1", 5),
    Effect("fxs_prefabs_battle_fxorangeexplosionvar2", 5),
    Effect(ResourceConst::HealEffectResourceTemplate, 4),
};

} // namespace

// constinit makes the spans ready before any dynamic initialization, so static objects elsewhere
// can read them while they are being built.
constinit const std::span<const ResourceConst::OwnedResource> ResourceConst::CharacterResources =
    OfCharacters;
constinit const std::span<const ResourceConst::AbilityResource> ResourceConst::AbilityResources = OfAbilities;
constinit const std::span<const ResourceConst::OwnedResource> ResourceConst::EnemyResources = OfEnemies;
constinit const std::span<const ResourceConst::Resource> ResourceConst::CommonFilteredResources = Filtered;
constinit const std::span<const ResourceConst::Resource> ResourceConst::CommonSharedResources = Shared;

} // namespace Game::Common::Definitions::Derived
