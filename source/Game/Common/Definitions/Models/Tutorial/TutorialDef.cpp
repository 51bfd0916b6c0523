/*
 * Names the fields of the tutorial's settings for the record system, from hints and camera moves
 * to enemy waves and door colliders.
 */
#include "Game/Common/Definitions/Models/Tutorial/TutorialDef.h"

namespace Game::Common::Definitions::Models::Tutorial {

// Names each field of the struct, in the order in which the header declares them. A field added to
// the header belongs at the same place in this list, which keeps the two easy to compare.
FIELDS(TutorialDef, DelayBeforeFinish, UpperHintEmo, UpperHintDislikeSmile, UpperHintDislikeAngry,
       FirstHintKey, FirstHintDuration, CameraStartPosition, CameraStartTransitDelay, CameraTransitDuration,
       PlayerBacksAwayDuration, BacksAwayPosition, PlayerPositionTargetTolerance, HideVudovazHintVerticalLine,
       ShootingRoomCompleteVerticalLine, RageHintVerticalLine, RageOutVerticalLine,
       BigRageChargePickupTableId, PlayerTargetPosition, RageEnergySpawnPos, BotSpawnPosition, GraveUpSpeed,
       EnemyFirstWaveType, EnemyFirstWaveSubType, EnemyFirstWaveSpawnPoints, EnemySecondWaveType,
       EnemySecondWaveSubType, EnemySecondWaveSpawnPoints, IntroVudovazSpawnPointsFirst,
       IntroVudovazSpawnPointsSeconds, ToBusPathVudovazSpawnPoints, InArenaPoint, InArenaTolerance,
       InBussPoint, InBussPointTolerance, SecondDoorsSettings, FirstDoorCollider, SecondDoorCollider,
       RageDoorCollider, FinalDoorCollider, RoadToShootingTopCollider, RoadToShootingBottomCollider,
       RoadToRageBatteryTopCollider, RoadToRageBatteryBottomCollider, PlayerMovementSpeed);

} // namespace Game::Common::Definitions::Models::Tutorial
