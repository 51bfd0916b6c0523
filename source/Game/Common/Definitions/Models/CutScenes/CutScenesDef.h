#pragma once

#include "Core/Records/Family.h"
#include "Game/Common/Definitions/Enums/GameModeCode.h"
#include "Game/Common/Definitions/Enums/GameModeIdent.h"
#include "Game/Common/Definitions/Models/BattleEvent/BattleEventConfig.h"

namespace Game::Common::Definitions::Models::CutScenes {

/// What ends a cut scene in place of its duration.
ENUM(CutSceneStopCheckType, int, None, PlayerPerkLaunch, ComicsShowed);

/// Starts a scene when all its events have happened.
struct CutSceneTriggerDef {
    RECORD(CutSceneTriggerDef);
    Core::List<Core::Poly<BattleEvent::BattleEventConfigBase>> BattleEvents;
};

struct CutSceneDef {
    RECORD(CutSceneDef);

    int Id = 0; // of what is played; several scenes may share it and then wait for each other
    int DurationMs = 0;
    Core::List<Core::Box<CutSceneTriggerDef>> Triggers;
    Enums::GameModeCode GameModeCode = Enums::GameModeCode::Undefined;
    Enums::GameModeConfigSlot GameModeConfigSlot = Enums::GameModeConfigSlot::Default;
    CutSceneStopCheckType CustomStopCheck = CutSceneStopCheckType::None;
    Core::Text AbTestGroup;

    Enums::GameModeIdent GameModeIdent() const { return {GameModeCode, GameModeConfigSlot}; }
};

struct CutScenesDef {
    RECORD(CutScenesDef);

    Core::List<Core::Box<CutSceneDef>> CutScenes;
    int NonUniqueCutSceneDelayMs = 0; // between scenes of one id
    /// A scene goes on only while the application is in these states; absent ones don't matter.
    std::optional<bool> HasFocus;
    std::optional<bool> PauseStatus;
    std::optional<bool> IsPlaying;
};

} // namespace Game::Common::Definitions::Models::CutScenes
