#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Fight::Protocol {

/// The only name that an entity's class has on the wire.
ENUM(EntityTypeCode, int, BallisticRavuvevaWeapon = 1, ServerBallisticBullet, ServerStraightforwardBullet,
     BulletRavuvevaWeapon, FlameThrowerRavuvevaWeapon, HammerRavuvevaWeapon, SelfHealWeapon,
     SectorDamageRavuvevaWeapon, AutoAttackStickStep, HidePlayerVudovazCountStep, ManualAttackStickStep,
     MovementStickStep, AnalyticsScenarioStep, AttackUseGoal, GraveCollectGoal, VudovazCollectedScenarioGoal,
     VudovazPickedUpScenarioGoal, EnemyAgredScenarioGoal, EnemyKilledScenarioGoal, PerkStickUsageGoal,
     PlayerAtPositionScenarioGoal, ActivateRageStepGoal, ZombiesQuantityGoalStep, BaitStatusEffect,
     FlagOwnerStatusEffect, FlamethrowerBurningStatusEffect, BoostStatusEffect, StatusEffectKillAssistance,
     FreezeStatusEffect, SleepStatusEffect, InkStatusEffect, ShieldStatusEffect,
     ShieldAfterTeleportStatusEffect, StunStatusEffect, NetTrapStatusEffect, WeaknessesStatusEffect,
     VigourStatusEffect, BaitPerk, FreezePerk, TeleportPerk, BedwetterPerk, LollipopPerk, CrafterPerk,
     PonyPerk, BaristaPerk, InkPerk, MagnetPerk, StealZonePerk, WallPerk, NemoPerk, SodapopPerk,
     DevModeGameMode, TutorialGameModeIntro, TutorialGameModeOutro, DoorRemoveStep, KillAliveEnemiesStep,
     WeaponAvailabilityStep, RageAvailabilityStep, MoveAvailabilityStep, PlayerDisabledScenarioStep,
     PlayerInterruptInputScenarioStep, SpawnPlayerAtPositionStep, FingerTooltipScenarioStep, HintScenarioStep,
     KillAssistRewardStep, CollectorAtDistanceScenarioGoal, DoorSpawnStep, SpawnCollectorStep,
     SpawnVudovazStep, SpawnGraveStep, SpawnTutorialItemsStep, SpawnEnemiesStep, TutorialIntroScenarioStep,
     SkeletonAnimationStep, DelayScenarioStep, Collector, PlayerCollectorPipe, Grave, MurbleReceiverGravePipe,
     SenderToReceiverMurblePipe, EnemySettingsDataProvider, Enemy, FatEnemyForTests, FatEnemy, BlackEnemy,
     InstantDeathBombEnemy, CopEnemy, IcecreamEnemy, BeetleEnemy, CreeperEnemy, Obstacle, Pickup, Player,
     Trap, Wall, TutorialDoor, EnemyTrap, Input, Arena, BattleProfile, Timer, FightTickTimer, TimersService,
     PlayerState, ActivityTracker, Magnet, StealZone, StealCloud, PlayerScores, ProfileData, EnemySpawnZone,
     TutorialMatchScenarioManager, StatusEffectHolder, ServerStraightCumulativeBullet,
     ServerStraightFlyThrowBullet, DelayedEffectRavuvevaWeapon, PickupTutorialItemScenarioStep,
     UnlimitedRageStep, RageModelEntity, ServerDelayedEffectBullet, PerkLaunch, MarkStatusEffect,
     WallStatusEffect, BattleForVudovazGameMode, FlagCaptureGameMode, TovikZombie, SpecialZombieSpawnZone,
     BattleForVudovazGameModeLogic, FlagCaptureGameModeLogic, DefaultGameModeLogic, PlayerTeam,
     CoopHotSpotGameModeLogic, CoopHotSpotGameMode, HotSpotCollector, HotSpotCollectorTeamScore,
     GameEntityStatsTracker, PompelEnemy, DeliveryZombieEnemy, ActivatableObject,
     ActivatableObjectActivatorHealth, ActivatableObjectActivatorTime, ActivatableObjectActivatorCompound,
     ActivatableObjectActivatorPlayerInZone, ActivatableObjectActivatorPlayerTouch, PulledCollector,
     CoopLamaGameModeLogic, CoopLamaGameMode, PulledCollectorGoalZone, PushedCollector,
     PushedCollectorCheckpoint, CoopTrainGameModeLogic, CoopTrainGameMode,
     ActivatableObjectActivatorPlayerInRotatedSector, EnemyEventSpawnZone, NewbieCollectVudovazGameMode,
     NewbieCollectVudovazGameModeLogic, NewbieKillAssistsGameModeLogic, NewbieKillAssistsGameMode,
     CutSceneManager, SpawnEnemyTrapWeapon, DelvoPerk, DelvoAltPerk, DelvoToyEnemy, EnemyBaitTrap,
     SpawnEnemyBaitTrapWeapon, TeacherPerk, BlurStatusEffect);

} // namespace Game::Common::Fight::Protocol
