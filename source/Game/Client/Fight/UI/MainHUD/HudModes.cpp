/*
 * Describes the HUD of each game mode in one constant table: visible parts as a bit mask, labels,
 * and functions for the final timer, the target and the goal text. HudMode::Of picks the row. The
 * functions keep no state and ask the match anew at each call, so their answers follow the game.
 */
#include "Game/Client/Fight/UI/MainHUD/HudModes.h"

#include "Game/Client/Fight/UI/MainHUD/Objectives.h"
#include "Game/Client/UI/Extensions/FormatLocaleStringExtension.h"

namespace Game::Client::Fight::UI::MainHUD {

using Client::UI::Extensions::ToLocalizedFormatString;
using enum GameModeCode;

namespace {

// Gives an int, as a combination is no longer one enumerator; the overload below lets the chain go
// on.
constexpr int operator|(MainHudPartsEnum a, MainHudPartsEnum b) {
    return static_cast<int>(a) | static_cast<int>(b);
}
constexpr int operator|(int parts, MainHudPartsEnum part) {
    return parts | static_cast<int>(part);
}
// Clears a bit and doesn't subtract: 6 - 2 gives 4, and 4 - 2 is still 4. Minus binds tighter than
// |, so Usual - Avatar | CoopTeamScore removes first and adds after.
constexpr int operator-(int parts, MainHudPartsEnum part) {
    return parts & ~static_cast<int>(part);
}

using enum MainHudPartsEnum;
constexpr int Usual = Minimap | Timer | Avatar | MovementStick | AttackStick | RageMode | Perk1;
constexpr int First = MovementStick | AttackStick | RageMode | NewAccountButtons;

// Stands in the table as well, so that row and LastSecondsOfFlag agree.
constexpr int LastOfFlag = 10; // seconds

bool LastSecondsOfFlag(IRxRavuvevaFacade& match) {
    return match.GetMatch()->RemainedSeconds() <= LastOfFlag;
}

bool FinalTimers(IRxRavuvevaFacade& match) {
    const auto battle = match.TryGetGameMode<RxFacade::RxBattleForVudovazGameMode>();
    return battle && battle->IsFinalTimerStarted();
}

// Without this mode or a leader the text gives the score to reach. Past that check mode can't be
// null, since a leader is looked up only through it. Whose leader it is matters once the final
// timer runs and the leader isn't new.
std::string AboutLeader(IRxRavuvevaFacade& match, bool isLeaderNew) {
    const auto mode = match.TryGetGameMode<RxFacade::RxBattleForVudovazGameMode>();
    const auto leader = mode ? match.GetProfile(mode->LeaderId()) : nullptr;
    if (!leader)
        return ToLocalizedFormatString("MAIN_HUD_PLAYER_TARGET_GET_VUDOVAZ_LABEL",
                                       match.GetGameMode()->TargetScore());
    if (isLeaderNew || !mode->IsFinalTimerStarted()) return "MAIN_HUD_PLAYER_TARGET_CHANGING_LEADER_LABEL";
    return leader->IsCurrent() ? "MAIN_HUD_PLAYER_TARGET_SAVE_VUDOVAZ_LABEL"
                               : "MAIN_HUD_PLAYER_TARGET_KILL_LEADER_LABEL";
}

std::string AboutFlag(IRxRavuvevaFacade& match, bool) {
    const auto mode = match.TryGetGameMode<RxFacade::RxFlagCaptureGameMode>();
    return mode && mode->HasFlagAppeared()
               ? ToLocalizedFormatString("MAIN_HUD_FLAG_HOLD_GOAL", mode->TargetScore())
               : "MAIN_HUD_FLAG_FIND_GOAL";
}

std::string HotSpotGoal(IRxRavuvevaFacade&, bool) {
    return "COOP_MAIN_HUD_PLAYER_TARGET_COOP_HOTSPOT_LABEL";
}

std::string LamaGoal(IRxRavuvevaFacade&, bool) {
    return "COOP_MAIN_HUD_PLAYER_TARGET_COOP_LAMA_LABEL";
}

std::string TrainGoal(IRxRavuvevaFacade&, bool) {
    return "COOP_MAIN_HUD_PLAYER_TARGET_COOP_TRAIN_LABEL";
}

// Never below zero: with a target of 10, a score of 7 gives 3 and a score of 12 gives 0.
std::string WhatIsMissing(std::string_view key, IRxRavuvevaFacade& match) {
    return ToLocalizedFormatString(
        key, std::max(0, match.GetGameMode()->TargetScore() - match.GetCurrentPlayer()->Score()));
}

std::string MissingMurbles(IRxRavuvevaFacade& match, bool) {
    return WhatIsMissing("MAIN_HUD_MATCH_PLAYER_TARGET_TUTORIAL_COLLECT_VUDOVAZ", match);
}

std::string MissingAssists(IRxRavuvevaFacade& match, bool) {
    return WhatIsMissing("MAIN_HUD_MATCH_PLAYER_TARGET_TUTORIAL_KILL_ASSIST", match);
}

// clang-format off
const HudMode Modes[] = {
    {BattleForVudovaz, Usual, {"Default-State", "MAIN_HUD_MATCH_GOAL_GET_VUDOVAZ_LABEL"},
     30, &FinalTimers, &ToLeaderOrCollector, &AboutLeader},
    {BattleForVudovazHardcore, Usual, {"Hardcore-State", "MAIN_HUD_MATCH_GOAL_GET_VUDOVAZ_LABEL"},
     30, &FinalTimers, &ToLeaderOrCollector, &AboutLeader},
    {FlagCapture, Usual, {"Flag-State", "MAIN_HUD_MATCH_GOAL_GET_FLAG_LABEL"},
     LastOfFlag, &LastSecondsOfFlag, &ToFlag, &AboutFlag},
    {CoopHotSpot, Usual - Avatar | CoopTeamScore, {"Coop-State", "COOP_MAIN_HUD_MATCH_GOAL_COOPHOTSPOT_LABEL"},
     30, nullptr, &ToOpenHotSpot, &HotSpotGoal},
    {CoopLama, Usual - Avatar | LamaTeamScore, {"Lama-State", "COOP_MAIN_HUD_MATCH_GOAL_COOPLAMA_LABEL"},
     30, nullptr, &ToLama, &LamaGoal},
    {CoopTrain, Usual, {"Train-State", "COOP_MAIN_HUD_MATCH_GOAL_COOPTRAIN_LABEL"},
     30, nullptr, &ToTrain, &TrainGoal},
    {BattleNewbieCollectVudovaz, First, {"Vudovaz-State", "MAIN_HUD_MATCH_GOAL_TUTORIAL_COLLECT_VUDOVAZ"},
     30, nullptr, nullptr, &MissingMurbles},
    {BattleNewbieKillAssist, First | Avatar | Perk1, {"KillAssist-State", "MAIN_HUD_MATCH_GOAL_TUTORIAL_KILL_ASSISTS"},
     30, nullptr, nullptr, &MissingAssists},
    {Tutorial, static_cast<int>(NewAccountButtons)},
    {TutorialBattle, static_cast<int>(NewAccountButtons)},
    {DevMode, Usual, {"Default-State", "Have fun!"}},
    {Undefined, Usual, {"Default-State", ""}}, // and all others
};
// clang-format on

} // namespace

// An unlisted mode gets the last row, so Undefined has to stay at the end of the table. The
// reference is to static data and stays valid. Function members of a row can be null, so test them
// before a call.
const HudMode& HudMode::Of(GameModeCode mode) {
    const auto* found = std::ranges::find(Modes, mode, &HudMode::Mode);
    return found != std::end(Modes) ? *found : std::end(Modes)[-1];
}

} // namespace Game::Client::Fight::UI::MainHUD
