#pragma once

#include "Game/Common/Base/Polygon.h"
#include "Game/Common/Base/Vector2.h"

namespace Game::Common::Definitions::Models::Enemies {

/// How an enemy looks and sounds.
struct EnemyViewDef {
    RECORD(EnemyViewDef);

    struct EnemyAnimations {
        RECORD(EnemyAnimations);

        Core::Text Attack = "attack";
        Core::Text Damage = "damage";
        Core::Text Death = "death";
        Core::Text Idle = "idle";
        Core::Text SlowWalk = "slow_walk";
        Core::Text Aggr = "agro";
        Core::List<Core::Text> Walks; // each enemy keeps to one
        Core::Text Aim = "aim";
    };

    struct HealthBarDef {
        RECORD(HealthBarDef);
        Base::Vector2 Offset;
        Base::Vector2 Scale;
    };

    int Id = 0;
    Core::Text Name; // of its skeletons, and of what it does
    Core::Box<EnemyAnimations> Animations;
    float WalkReferenceSpeed = 1;
    float ColliderRadius = 0; // before scaling
    float Scale = 1;
    int DeathDelay = 0; // milliseconds until it is gone
    Core::Box<Base::Polygon> Polygon;
    float HitDelayRatio = 0; // the part of the attack animation before the hit
    int AttackAnimationDurationMs = 0;
    int DamageAnimationDurationMs = 0;
    float AoeEffectRadius = 0; // of the effect's picture
    Core::Text AttackSound = "ZombieAttack";
    Core::Text DeathSound = "ZombieDeath";
    Core::Text WalkSound = "ZombieVoices";
    Core::Text AppearSound;
    Core::List<Core::Text> SoundResourceId = {"sounds_zombies_simple"};
    int AppearAnimationDurationMs = 0;
    bool HasAttackEffectSkeleton = false;
    bool HasAimEffectSkeleton = false;
    bool HasExtraDeathEffectSkeleton = false;
    Core::Text EnemyVfxAttack;
    float EnemyVfxAttackDelayMs = 0;
    Core::Box<HealthBarDef> HealthBar;
    Core::List<Core::Text> Tags = Core::New;  // under which its death is counted
    int SecondaryAttackAnimationDuration = 0; // milliseconds
    float BodyHeightForVfx = 1.3f;
    Core::Text MinimapWidget;
    Core::Text DeathVfxResourceId;
    int DeathTrapId = 0; // left where it dies
};

} // namespace Game::Common::Definitions::Models::Enemies
