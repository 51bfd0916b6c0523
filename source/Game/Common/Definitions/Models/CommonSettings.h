#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"
#include "Game/Common/Base/Vector2.h"
#include "Game/Common/Definitions/Models/StatusEffects/StatusEffectType.h"

namespace Game::Common::Definitions::Models {

/// What tunes every match.
struct CommonSettings {
    RECORD(CommonSettings);

    struct StatusEffectReaggrSettings {
        RECORD(StatusEffectReaggrSettings);
        int ExtraPassiveEnemies = 0;
        int ExtraAggressiveEnemies = 0;
    };

    /// How a bait trap draws enemies to itself.
    struct ReaggrSettings {
        RECORD(ReaggrSettings);

        float ReaggrRadius = 0;
        Base::Vector2 AggrBorder;
        int ExtraPassiveEnemies = 0;
        int ExtraAggressiveEnemies = 0;
    };

    /// How enemies choose, share and lose their targets. A passive enemy follows without attacking.
    struct AggrSettings {
        RECORD(AggrSettings);

        int MaxPassiveEnemies = 0;        // for each player
        int MaxAggressiveEnemies = 0;     // for each target
        float PlayerAggressionRadius = 0; // enemies attack only players closer than this
        int LosePassiveTargetSeconds = 0;
        int LoseAggressiveTargetSeconds = 0;
        /// Lets more follow a player who has carried off more than the others.
        float MaxPassiveEnemiesModifier = 0;
        int EnemyReaggrDelayMs = 0;
        /// How many more enemies may follow a player under such an effect.
        Core::SortedMap<StatusEffects::StatusEffectType, Core::Box<StatusEffectReaggrSettings>>
            StatusEffectsReaggrSettings = Core::New;
        /// The bait traps that weapons name by id.
        Core::Map<int, Core::Box<CommonSettings::ReaggrSettings>> ReaggrSettings = Core::New;
    };

    /// Of the enemies that explode when they die.
    struct ExplosionEffectSettings {
        RECORD(ExplosionEffectSettings);
        float Radius = 0;
        int Damage = 0;
    };

    struct HammerWeaponSettings {
        RECORD(HammerWeaponSettings);
        float DistanceToCenter = 0; // from the player, along the aim
        float Radius = 0;
        int StunDurationMs = 0;
    };

    /// What the freezing and the baiting enemies leave when they die.
    struct EnemyEffectSettings {
        RECORD(EnemyEffectSettings);

        float FreezeRadius = 0;
        int FreezeDurationMs = 0;
        int FreezeKillAssistancePostDurationMs = 0; // how long it still counts as help
        float BaitRadius = 0;
        int BaitDurationMs = 0;
    };

    struct EnemyBehaviourSettings {
        RECORD(EnemyBehaviourSettings);

        bool IsMigrationEnabled = false; // waves go on to the collectors
        float RadiusNearSpawn = 0;
        float RadiusNearCollector = 0;
        Base::Vector2 EnemySpawnBorderSize; // of the area around a player in which enemies appear
    };

    float SpritePixelsPerUnit = 0; // of the arena's sprites
    double SkeletonScale = 0;
    Core::Box<AggrSettings> Aggr;
    Core::Box<ExplosionEffectSettings> ExplosionEffect;
    Core::Box<HammerWeaponSettings> HammerWeapon;
    Core::Box<EnemyEffectSettings> EnemyEffect;
    Core::Box<EnemyBehaviourSettings> EnemyBehaviour;
};

} // namespace Game::Common::Definitions::Models
