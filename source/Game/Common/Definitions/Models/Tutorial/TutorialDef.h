#pragma once

#include "Game/Common/Base/Vector2.h"

namespace Game::Common::Definitions::Models::Tutorial {

/// The two matches that teach the game. Places are points on the tutorial's map.
struct TutorialDef {
    RECORD(TutorialDef);

    float DelayBeforeFinish = 0; // seconds
    /// Skins of the character beside the hints.
    Core::Text UpperHintEmo;
    Core::Text UpperHintDislikeSmile;
    Core::Text UpperHintDislikeAngry;
    Core::Text FirstHintKey;
    float FirstHintDuration = 0;
    Base::Vector2 CameraStartPosition;
    float CameraStartTransitDelay = 0;
    float CameraTransitDuration = 0;
    float PlayerBacksAwayDuration = 0;
    Base::Vector2 BacksAwayPosition;
    float PlayerPositionTargetTolerance = 0;
    /// Crossing these from left to right leads on; each is an x.
    float HideVudovazHintVerticalLine = 0;
    float ShootingRoomCompleteVerticalLine = 0;
    float RageHintVerticalLine = 0;
    float RageOutVerticalLine = 0;
    int BigRageChargePickupTableId = 0;
    Base::Vector2 PlayerTargetPosition;
    Base::Vector2 RageEnergySpawnPos;
    Base::Vector2 BotSpawnPosition;
    float GraveUpSpeed = 0;
    int EnemyFirstWaveType = 0;
    int EnemyFirstWaveSubType = 0;
    Core::List<Base::Vector2> EnemyFirstWaveSpawnPoints; // one enemy at each
    int EnemySecondWaveType = 0;
    int EnemySecondWaveSubType = 0;
    Core::List<Base::Vector2> EnemySecondWaveSpawnPoints; // one enemy at each
    Core::List<Base::Vector2> IntroVudovazSpawnPointsFirst;
    Core::List<Base::Vector2> IntroVudovazSpawnPointsSeconds;
    Core::List<Base::Vector2> ToBusPathVudovazSpawnPoints;
    Base::Vector2 InArenaPoint;
    float InArenaTolerance = 0;
    Base::Vector2 InBussPoint;
    float InBussPointTolerance = 0;
    Core::List<Base::Vector2> SecondDoorsSettings; // where the visible doors stand
    /// Corners of what blocks the way.
    Core::List<Base::Vector2> FirstDoorCollider;
    Core::List<Base::Vector2> SecondDoorCollider;
    Core::List<Base::Vector2> RageDoorCollider;
    Core::List<Base::Vector2> FinalDoorCollider;
    Core::List<Base::Vector2> RoadToShootingTopCollider;
    Core::List<Base::Vector2> RoadToShootingBottomCollider;
    Core::List<Base::Vector2> RoadToRageBatteryTopCollider;
    Core::List<Base::Vector2> RoadToRageBatteryBottomCollider;
    float PlayerMovementSpeed = 2.5f;
};

} // namespace Game::Common::Definitions::Models::Tutorial
