/*
 * Gives names to resource ids and declares the tables that tie extra resources to characters,
 * abilities and enemy views. Some ids are complete, others are patterns whose {0} has to be filled
 * in before they name a resource. The rows hold only views of their ids, and
 * LocationResourceDescriptor copies an id into a string when it adds the resource.
 */
#pragma once

#include "Game/Common/Definitions/Derived/ResourceDescriptor.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"

#include <span>

namespace Game::Common::Definitions::Derived {

/// Ids of resources that the code itself names, and what is loaded on top of what definitions name.
struct ResourceConst {
    // The ids below spell this prefix out, so a change here doesn't change them.
    static constexpr std::string_view FxsPrefabPrefixName = "fxs_prefabs_battle_";
    static constexpr std::string_view StealCloudZoneEffectResourceId = "fxs_prefabs_battle_fxstealcloud";
    static constexpr std::string_view StealZoneEffectResourceId = "fxs_prefabs_battle_fxstealzone";
    static constexpr std::string_view MagnetEffectResourceId = "fxs_prefabs_battle_fxmagnet";
    static constexpr std::string_view WallEffectResourceId = "fxs_prefabs_battle_fxpeacepuddle";
    static constexpr std::string_view BubbleBurnEffectResourceId = "fxs_prefabs_battle_fx_bubblesburn";
    static constexpr std::string_view BoostEffectResourceId = "fxs_prefabs_battle_fx_enemyboost";
    static constexpr std::string_view BoostEffectAboveHeadPartResourceId =
        "fxs_prefabs_battle_fx_enemyboostabovehead";
    // This and the two teleport templates have no {0}; the tables use them as complete ids.
    static constexpr std::string_view HealEffectResourceTemplate = "fxs_prefabs_battle_selfheal";
    static constexpr std::string_view TeleportEffectResourceTemplate =
        "fxs_prefabs_battle_fxteleportedcharacter";
    static constexpr std::string_view TeleportShieldEffectResourceTemplate =
        "fxs_prefabs_battle_fxteleportperkshield";
    static constexpr std::string_view PerkFlyingResourceId = "fxs_prefabs_battle_perk";
    static constexpr std::string_view PerkFinResourceId = "fxs_prefabs_battle_perk_fin";
    static constexpr std::string_view LineRendererResourceId =
        "fxs_prefabs_battle_gravemurblereceiverpipelinerenderer";
    static constexpr std::string_view InkSkeletonResourceId = "spines_effects_overlays_ink";
    static constexpr std::string_view BlurSkeletonResourceId = "spines_effects_overlays_blur";

    // {0} is a status effect, a character's id or an enemy's name.
    static constexpr std::string_view StatusEffectResourceTemplate = "fxs_prefabs_battle_fxstatuseffect{0}";
    // For the character 6002 this gives "sounds_characters_6002".
    static constexpr std::string_view CharacterSoundBankFormat = "sounds_characters_{0}";
    // The enemy's name stands in the middle of this and the next three, and the ending picks the
    // skeleton.
    static constexpr std::string_view EnemySkeletonResourceId = "spines_enemies_{0}_body";
    static constexpr std::string_view EnemyAttackSkeletonResourceId = "spines_enemies_{0}_attack";
    static constexpr std::string_view EnemyDeathSkeletonResourceId = "spines_enemies_{0}_death";
    static constexpr std::string_view EnemyAimSkeletonResourceId = "spines_enemies_{0}_aim";

    // The defaults describe a pooled particle effect. Keep the order of the fields, as rows for
    // skeletons are filled by position.
    struct Resource {
        // A view that owns nothing: the text has to outlive the row, as a string literal does.
        std::string_view ResourceId;
        Enums::ResourcesType Type = Enums::ResourcesType::General;
        GraphicPoolType PoolType = GraphicPoolType::ParticlesPoolableEffect;
        // For one use; ResourceDescriptor multiplies it by the number of uses, so 2 with three
        // uses gives 6.
        int PoolCount = 1;
    };
    // The table decides what OwnerId means: a character's id in CharacterResources, an enemy
    // view's in EnemyResources.
    struct OwnedResource {
        int OwnerId;
        Resource Resource;
    };
    /// Shown where a perk does that.
    struct AbilityResource {
        Models::Inventory::AbilityLogic Ability;
        Resource Resource;
    };
    // The spans are defined beside their arrays in the .cpp file, so their contents can't be used
    // in constant expressions elsewhere.
    static const std::span<const OwnedResource> CharacterResources;
    static const std::span<const AbilityResource> AbilityResources;
    static const std::span<const OwnedResource> EnemyResources; // by enemy view
    /// How these are pooled when an enemy's death shows them.
    static const std::span<const Resource> CommonFilteredResources;
    /// For every match.
    static const std::span<const Resource> CommonSharedResources;
};

} // namespace Game::Common::Definitions::Derived
