/*
 * Sorts game modes into groups: tutorial, newbie, onboarding, battles for murbles and coop. The
 * mode alone decides, save for onboarding, which also looks at the configuration slot and so takes
 * a GameModeIdent. The combined tests call the simple ones, so a mode added to a simple group
 * reaches them too.
 */
#pragma once

#include "Game/Common/Definitions/Enums/GameModeIdent.h"

namespace Game::Common::Definitions::Enums {

constexpr bool IsTutorial(GameModeCode mode) {
    return mode == GameModeCode::Tutorial || mode == GameModeCode::TutorialBattle;
}
constexpr bool IsNewbieMode(GameModeCode mode) {
    return mode == GameModeCode::BattleNewbieCollectVudovaz || mode == GameModeCode::BattleNewbieKillAssist;
}
/// The matches that a new player goes through one after the other.
constexpr bool IsOnboardMode(GameModeIdent ident) {
    // BattleNewbieKillAssist in slot C1, for one, is no onboard match.
    if (IsNewbieMode(ident.Mode)) return ident.Slot == GameModeConfigSlot::Default;
    // Relies on C1 to C4 being consecutive: slot 3 passes, while Default (0) and C10 (10) do not.
    return ident.Mode == GameModeCode::BattleForVudovaz && ident.Slot >= GameModeConfigSlot::C1 &&
           ident.Slot <= GameModeConfigSlot::C4;
}
constexpr bool IsTutorialOrOnboardMode(GameModeIdent ident) {
    return IsTutorial(ident.Mode) || IsOnboardMode(ident);
}
constexpr bool IsTutorialOrNewbieMode(GameModeCode mode) {
    return IsTutorial(mode) || IsNewbieMode(mode);
}
// Unlike IsTutorialOrOnboardMode, this ignores the slot and leaves out BattleForVudovaz.
constexpr bool IsTutorialOrNewbieMode(GameModeIdent ident) {
    return IsTutorialOrNewbieMode(ident.Mode);
}

/// The player of such a match plays against others for murbles.
constexpr bool IsBattleForMurble(GameModeCode mode) {
    return mode == GameModeCode::BattleForVudovaz || mode == GameModeCode::FlagCapture ||
           mode == GameModeCode::BattleForVudovazHardcore;
}
// Plain Coop (100) gives false.
constexpr bool IsCoop(GameModeCode mode) {
    return mode == GameModeCode::CoopHotSpot || mode == GameModeCode::CoopLama ||
           mode == GameModeCode::CoopTrain;
}

} // namespace Game::Common::Definitions::Enums
