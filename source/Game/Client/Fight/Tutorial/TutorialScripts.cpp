/*
 * Builds the scripts of the tutorial's two game modes as flat lists of rows, in order of play. A
 * row names a step type and usually holds a lambda that sets that step up. Small helpers make
 * single rows, and RageLesson and RunToTheBus make the sections that both modes share; Append
 * joins the pieces. Arguments passed to the helpers are read from the definitions while the list
 * is built, but lambdas that call Def() read them when they run. Several rows undo or prepare
 * others, so moving one means checking its partners.
 */
#include "Game/Client/Fight/Tutorial/ScenarioSteps/AnimationSteps.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/EventGoals.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/GuiSteps.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/PlainSteps.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/PlayerStatusSteps.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/PositionGoals.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/SpawnSteps.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/StickSteps.h"
#include "Game/Client/Fight/Tutorial/TutorialGameModes.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Tutorial/TutorialDef.h"

/// The two scenarios. Their places and enemies come from the definitions.
namespace Game::Client::Fight::Tutorial {

using namespace ScenarioSteps;
using Common::Definitions::Models::Tutorial::TutorialDef;
using enum GameViewEventTutorialSteps;
using enum TutorialHints;
using ScenarioStateMachine::Row;
using ScenarioStateMachine::ScenarioRow;

namespace {

using Rows = std::vector<ScenarioRow>;
using Animations = std::vector<SkeletonAnimationStepSettings>;

// The definitions must be loaded before a script is built, as the result is dereferenced
// unchecked. It is returned by reference, so the point lists taken from it are views into the
// definitions.
const TutorialDef& Def() {
    return *Common::Definitions::BaseDataFacade::Instance().TutorialDef();
}

// The lambda copies the view and not the text, so the key has to outlive the row. String literals
// do.
ScenarioRow Say(std::string_view key, TutorialHints slot = UpperHint) {
    return Row<HintScenarioStep>([=](auto& hint) { hint.SetUpHint(key, slot); });
}
ScenarioRow Hush(TutorialHints slot = All) {
    return Row<HintScenarioStep>([=](auto& hint) { hint.SetUpToHide(slot); });
}
ScenarioRow Finger(FingersTooltips tooltip) {
    return Row<FingerTooltipScenarioStep>([=](auto& finger) { finger.ShowTooltip(tooltip); });
}
ScenarioRow Report(GameViewEventTutorialSteps event) {
    return Row<AnalyticScenarioStep>([=](auto& analytics) { analytics.RunAnalyticsEvent(event); });
}
ScenarioRow Wait(float seconds) {
    return Row<DelayScenarioStep>([=](auto& delay) { delay.SetupTargetDelay(seconds); });
}
ScenarioRow Play(Animations animations) {
    return Row<SkeletonAnimationStep>([=](auto& step) { step.SetupAnimations(animations); });
}

/// Within a hedge that stands there.
ScenarioRow Border(Points corners) {
    // The empty first argument means no new bushes, just the collider; Wall passes both.
    return Row<DoorSpawnStep>([=](auto& door) { door.SetData({}, corners); });
}
/// Across the way: a hedge grows there.
ScenarioRow Wall(Points corners) {
    constexpr float Bush = 0.8f, Half = 0.55f; // how far they stand from each other, and half of one's width
    return Row<DoorSpawnStep>([=](auto& door) {
        // The corners may come in any order, as just their extents count, but there must be at
        // least one: minmax of an empty range is undefined.
        const auto [low, high] = std::ranges::minmax(corners, {}, &Vector2::y);
        // Half way between the leftmost and the rightmost corner, so the hedge is one column,
        // however wide the collider is.
        const float x =
            (std::ranges::min(corners, {}, &Vector2::x).x + std::ranges::max(corners, {}, &Vector2::x).x) / 2;
        std::vector<Vector2> bushes;
        // Goes down from the top. With low.y = 0 and high.y = 4 the bushes get y = 2.9, 2.1, 1.3,
        // 0.5 and -0.3; the next, -1.1, is below the limit of -0.55. At 1.1 wide and 0.8 apart
        // they overlap by 0.3, which leaves no gaps. A collider no higher than 0.55 gets no bush
        // at all.
        for (float y = high.y - 2 * Half; y > low.y - Half; y -= Bush) bushes.push_back({x - Half, y});
        // The collider is made of the corners as given, so it doesn't depend on how many bushes
        // fitted.
        door.SetData(bushes, corners);
    });
}
// The scripts put this door back after a DoorRemoveStep wherever it is still wanted.
ScenarioRow SecondDoor() {
    return Row<DoorSpawnStep>(
        [](auto& door) { door.SetData(Def().SecondDoorsSettings, Def().SecondDoorCollider); });
}

ScenarioRow UntilAt(Vector2 point, float tolerance) {
    return Row<PlayerAtPositionScenarioGoal>(
        [=](auto& goal) { goal.SetPlayerTargetPosition(point, tolerance); });
}
ScenarioRow UntilRightOf(float x) {
    return Row<PlayerAtPositionScenarioGoal>([=](auto& goal) { goal.SetVerticalLineLeftToRight(x); });
}

// Sets the number and doesn't wait; UntilKilled does that in a later row. So the count can be set
// before the player gets his weapon, with hints and stick steps in between.
ScenarioRow CountKills(int count) {
    return Row<EnemyKilledScenarioGoal>([=](auto& goal) { goal.SetMaxKillsToCount(count); });
}
ScenarioRow UntilKilled(std::string_view retryKey = {}) {
    return Row<EnemyKilledScenarioGoal>([=](auto& goal) { goal.WaitGoalSucceeded(retryKey); });
}

ScenarioRow LetWalk() {
    return Row<MoveAvailabilityStep>([](auto& step) { step.SetData(true); });
}
// Stays in force until a LetWalk row. A goal that needs the player to go somewhere can't be
// reached before that.
ScenarioRow HoldStill() {
    return Row<MoveAvailabilityStep>([](auto& step) { step.SetData(false, {0.02f, -0.02f}, 5); });
}
ScenarioRow LetShoot(bool isAllowed) {
    return Row<WeaponAvailabilityStep>([=](auto& step) { step.SetData(isAllowed, isAllowed); });
}
ScenarioRow LetRage() {
    return Row<RageAvailabilityStep>([](auto& step) { step.SetData(true); });
}
// Used as a pair around the rage lesson: true before the player is asked to shoot, false once the
// goal is over.
ScenarioRow HoldRage(bool isUnlimited) {
    return Row<UnlimitedRageStep>([=](auto& step) { step.SetRageUnlimited(isUnlimited); });
}
ScenarioRow Give(InteractiveObjects::PickupType item, bool collectOnlyDrop = false) {
    return Row<PickupTutorialItemScenarioStep>([=](auto& step) { step.SetData(item, collectOnlyDrop); });
}

ScenarioRow SpawnMurbles(Points points) {
    return Row<SpawnVudovazStep>([=](auto& step) { step.SetVudovaSpawnPoints(points, true); });
}
// Both scripts spawn this wave near their start, long before RageLesson, which ends by killing
// whoever is still alive.
ScenarioRow SpawnSecondWave() {
    return Row<SpawnEnemiesStep>([](auto& step) {
        step.SetSpawnedEnemies(Def().EnemySecondWaveType, Def().EnemySecondWaveSubType,
                               Def().EnemySecondWaveSpawnPoints);
    });
}
// Has to come before RageLesson, whose first row waits for the player at this same position.
ScenarioRow SpawnRageEnergy() {
    return Row<SpawnTutorialItemsStep>(
        [](auto& step) { step.InitData(Def().BigRageChargePickupTableId, Def().RageEnergySpawnPos); });
}

Animations MurbleSignCloses() {
    return {{.IsLastAnimationIdle = true,
             .AnimationName = "murblesign",
             .TrackNamesList = {"2", "3"},
             .FirstTrackMixDuration = 0.1f}};
}
// Settings for one animation on a single track. The names are copied into strings, so the settings
// don't depend on the views passed in. A caller that needs more tracks adds them to
// TrackNamesList, as the outro does.
SkeletonAnimationStepSettings Track(std::string_view name, std::string_view track, bool isIdle,
                                    float mixDuration = 0.1f) {
    return {.IsForceStart = true,
            .IsLastAnimationIdle = isIdle,
            .AnimationName = std::string(name),
            .TrackNamesList = {std::string(track)},
            .FirstTrackMixDuration = mixDuration};
}

// The rows are moved out of a list that this function owns, so a caller who passes a named list
// keeps his own copy intact.
void Append(Rows& rows, Rows more) {
    rows.insert(rows.end(), std::make_move_iterator(more.begin()), std::make_move_iterator(more.end()));
}

/// From the energy that he finds to the end of all enemies.
Rows RageLesson() {
    // Expects SpawnRageEnergy and the second wave in earlier rows. It holds the player still and
    // doesn't release him: the caller must add LetWalk before the next goal that needs him to
    // move. It doesn't allow shooting either, so the caller adds LetShoot(true) where it is
    // wanted.
    return {
        UntilAt(Def().RageEnergySpawnPos, Def().PlayerPositionTargetTolerance),
        HoldStill(),
        Give(InteractiveObjects::PickupType::TutorialRageEnergy, true),
        Give(InteractiveObjects::PickupType::TutorialRageEnergy),
        Row<DoorRemoveStep>(),
        SecondDoor(),
        Wall(Def().RageDoorCollider),
        CountKills(1),
        HoldRage(true),
        Row<HintScenarioStep>([](auto& hint) {
            // Two slots are filled in one row, and the row after ActivateRageStepGoal hides just
            // these two. A hint added here needs its own line there.
            hint.SetUpHint("TUTORIAL_HINT_SWITCH_WEAPON", UpperHint);
            hint.SetUpHint("TUTORIAL_HINT_STICK_TAP_RAGE", RageStickHint);
        }),
        Finger(FingersTooltips::RageTooltip),
        Row<ActivateRageStepGoal>(),
        Finger(FingersTooltips::None),
        Row<HintScenarioStep>([](auto& hint) {
            hint.SetUpToHide(UpperHint);
            hint.SetUpToHide(RageStickHint);
        }),
        Report(ActivateRageShoot),
        Wait(0.3f),
        Row<EnemyKilledScenarioGoal>([](auto& goal) { // all fall afterwards, also when he can't hit them
            goal.WaitGoalSucceeded("TUTORIAL_HINT_TRY_RAGE_AGAIN");
            // The limit keeps the script from waiting for ever on a player who hits nobody.
            // KillAliveEnemiesStep then clears the field, so RageGroupKilled is reported in either
            // case and doesn't prove that he made the kill.
            goal.GiveUpAfter(5);
        }),
        HoldRage(false),
        Row<KillAliveEnemiesStep>(),
        Report(RageGroupKilled),
    };
}

/// The way along the murbles, until the bus has left.
Rows RunToTheBus(const Animations& idle, const Animations& leaves, bool isPlayerHidden) {
    // The idle animations play while the player is on his way, the leaving ones once he is in.
    // Shooting and input are taken from him only after the last UntilAt, because he has to walk
    // there himself. The caller must have let him walk before.
    Rows rows = {
        Row<HintScenarioStep>([](auto& hint) {
            hint.SetUpIsTutorialGoalReadyForComplete(true);
            hint.SetUpToHide(All);
        }),
        Row<DoorRemoveStep>(),
        SecondDoor(),
        Wall(Def().FinalDoorCollider),
        Wait(0.5f),
        SpawnMurbles(Def().ToBusPathVudovazSpawnPoints),
        Say("TUTORIAL_HINT_RUN_TO_FINISH"),
        Play(idle),
        UntilAt(Def().InBussPoint, Def().InBussPointTolerance),
        Report(BusSceneActionStarted),
        Row<HintScenarioStep>([](auto& hint) {
            // The goal was marked as ready in the first row of this section and stayed visible
            // during the run; here it goes, together with the hint to run.
            hint.SetUpToHide(UpperHint);
            hint.SetUpIsGoalVisible(false);
        }),
        Say("TUTORIAL_HINT_FINISH", HugeMiddleHint),
        Row<DoorRemoveStep>(),
        Wall(Def().RageDoorCollider),
        UntilAt(Def().PlayerTargetPosition, 1.2f), // anywhere under the bus
        Report(PlayerInBusFinal),
        Hush(),
        LetShoot(false),
        Row<PlayerInterruptInputScenarioStep>(),
    };
    // The last rows are added one by one because this one is optional and must stand between the
    // loss of input and the leaving animation.
    if (isPlayerHidden) rows.push_back(Row<PlayerDisabledScenarioStep>());
    rows.push_back(Play(leaves));
    // Keeps the script from ending as soon as the leaving animation has been started.
    rows.push_back(Wait(Def().DelayBeforeFinish));
    return rows;
}

} // namespace

// Teaches one thing after another: walking, murbles, shooting, then the rage weapon, and ends at
// the bus. Most lessons follow one pattern: allow the action, show hint and finger, wait for the
// goal, then clear both.
TutorialGameMode::Rows TutorialGameModeIntro::Script() const {
    // The intro uses up to three of these points, the outro all but the first. Both clamp with
    // min, since a span may not be cut beyond its size: with two points the intro takes two.
    const Points murbles = Def().IntroVudovazSpawnPointsSeconds;
    // The kills are asked for in two parts, one and then the rest: for three enemies
    // CountKills(1), later CountKills(2). The definitions need at least two points for the second
    // part to be more than zero.
    const auto firstWave = static_cast<int>(Def().EnemyFirstWaveSpawnPoints.size());
    Rows rows = {
        // What stands there before he can move.
        Row<HidePlayerVudovazCountStep>(),
        Row<TutorialIntroScenarioStep>(),
        Row<HintScenarioStep>([](auto& hint) {
            hint.SetUpUpperHintSide(true);
            hint.SetUpUpperHintSkin(Def().UpperHintEmo);
            // Stays through the walking lesson: Hush(MiddleHint) leaves the upper slot alone, and
            // no row hides that slot before the Hush() after MovementStickStep.
            hint.SetUpHint(Def().FirstHintKey, UpperHint);
        }),
        SpawnSecondWave(),
        SpawnMurbles(murbles.first(std::min<size_t>(murbles.size(), 3))),
        Row<SpawnEnemiesStep>([](auto& step) {
            // The same list that firstWave is counted from, so the kills asked for follow the
            // definitions when points are added.
            step.SetSpawnedEnemies(Def().EnemyFirstWaveType, Def().EnemyFirstWaveSubType,
                                   Def().EnemyFirstWaveSpawnPoints);
        }),
        SpawnMurbles(Def().IntroVudovazSpawnPointsFirst),
        Finger(FingersTooltips::None),
        Hush(MiddleHint),
        Report(IntroIsCompleted),

        // Walking.
        Say("TUTORIAL_HINT_STICK_MOVE", LeftStickHint),
        Finger(FingersTooltips::MoveTooltip),
        Row<MovementStickStep>(),
        Finger(FingersTooltips::None),
        Hush(),

        // Murbles.
        Row<HintScenarioStep>([](auto& hint) {
            // The outro sets its own 25, so a change here doesn't reach it.
            hint.SetUpGoalCount(25);
            hint.SetUpIsGoalVisible(true);
            hint.SetUpHint("TUTORIAL_HINT_VUDOVAZ", UpperHint);
        }),
        UntilRightOf(Def().HideVudovazHintVerticalLine),
        Row<DoorRemoveStep>(),
        Border(Def().RoadToShootingBottomCollider),
        Border(Def().RoadToShootingTopCollider),
        Report(BeforeArenaEnter),
        Row<HintScenarioStep>([](auto& hint) {
            hint.SetUpUpperHintSide(false);
            hint.SetUpHint("TUTORIAL_HINT_PRAISE", UpperHint);
        }),

        // Shooting.
        UntilAt(Def().InArenaPoint, Def().InArenaTolerance),
        Play(MurbleSignCloses()),
        Row<DoorRemoveStep>(),
        Wall(Def().FirstDoorCollider),
        SecondDoor(),
        HoldStill(),
        Hush(),
        CountKills(1),
        Give(InteractiveObjects::PickupType::TutorialPistol),
        LetShoot(true),
        Report(ShootingBegins),
        Row<HintScenarioStep>([](auto& hint) {
            // By now the player stands still, the count is set, and he has the pistol and may
            // shoot. Those rows come first so that he can do at once what the hint asks.
            hint.SetUpUpperHintSide(false);
            hint.SetUpHint("TUTORIAL_HINT_AUTO_ATTACK", UpperHint);
            // Hidden alone after the first attack; the upper hint stays until the whole first wave
            // is dead.
            hint.SetUpHint("TUTORIAL_HINT_STICK_TAP_ATTACK", RightStickHint);
        }),
        Finger(FingersTooltips::AutoAttackTooltip),
        Row<AutoMainWeaponAttackStickStep>(),
        Finger(FingersTooltips::None),
        Hush(RightStickHint),
        UntilKilled("TUTORIAL_HINT_SHOOT_AGAIN"),
        CountKills(firstWave - 1),
        LetRage(),
        UntilKilled(),
        Report(FirstEnemyKilled),

        // The way to the energy for the rage weapon.
        LetWalk(),
        Row<HintScenarioStep>([](auto& hint) {
            // The old hints are hidden before the new one is set, so that All doesn't take in the
            // new one too.
            hint.SetUpToHide(All);
            hint.SetUpHint("TUTORIAL_HINT_RAGE_CHARGE", UpperHint);
        }),
        Row<DoorRemoveStep>(),
        Wall(Def().FirstDoorCollider),
        Border(Def().RoadToRageBatteryTopCollider),
        Border(Def().RoadToRageBatteryBottomCollider),
        LetShoot(false),
        UntilRightOf(Def().ShootingRoomCompleteVerticalLine),
        Hush(),
        Give(InteractiveObjects::PickupType::TutorialRageEnergy, true),
        Say("TUTORIAL_HINT_MOVE_TO_RAGE_ROOM"),
        UntilRightOf(Def().RageHintVerticalLine),
        Say("TUTORIAL_HINT_NEED_IN_RAGE_WEAPON"),
        SpawnRageEnergy(),
    };
    // The energy was spawned by the row just before, where the lesson begins.
    Append(rows, RageLesson());
    // LetWalk ends the HoldStill of the lesson. Without it neither the line below nor the bus
    // could be reached.
    Append(rows, {
                     Say("TUTORIAL_HINT_VUDOVAZ"),
                     LetShoot(true),
                     LetWalk(),
                     UntilRightOf(Def().RageHintVerticalLine),
                 });
    // Two animations, bottom and top, change from idle to exit together. The last argument leaves
    // the player enabled.
    Append(rows, RunToTheBus({Track("exit_bottom", "idle", true), Track("exit_top", "idle", true)},
                             {Track("exit_bottom", "exit", false), Track("exit_top", "exit", false)}, false));
    return rows;
}

// Starts where the intro's lessons ended: pistol, rage and walking are granted at once, without
// practice. New here are the rival who can't be shot, the perk and the grave's reward, between the
// shared rage lesson and the shared run to the bus.
TutorialGameMode::Rows TutorialGameModeOutro::Script() const {
    const Points murbles = Def().IntroVudovazSpawnPointsSeconds;
    auto appears = Track("dislikescene", "appear", true);
    // Track takes a single name; the second makes the scene go on to idle after it has appeared.
    appears.TrackNamesList.push_back("idle");
    Rows rows = {
        // All that he has learned is there.
        Play(MurbleSignCloses()),
        Row<DoorRemoveStep>(),
        SecondDoor(),
        Border(Def().RoadToRageBatteryTopCollider),
        Border(Def().RoadToRageBatteryBottomCollider),
        SpawnSecondWave(),
        Row<HidePlayerVudovazCountStep>(),
        LetWalk(),
        Give(InteractiveObjects::PickupType::TutorialPistol),
        LetShoot(true),
        LetRage(),
        Finger(FingersTooltips::None),

        // Murbles, and energy for the rage weapon.
        Row<HintScenarioStep>([](auto& hint) {
            hint.SetUpUpperHintSkin(Def().UpperHintEmo);
            hint.SetUpGoalCount(25);
            hint.SetUpIsGoalVisible(true);
            hint.SetUpHint("TUTORIAL_HINT_VUDOVAZ", UpperHint);
        }),
        Report(IntroIsCompleted),
        SpawnMurbles(murbles.subspan(std::min<size_t>(murbles.size(), 1))),
        UntilRightOf(Def().RageHintVerticalLine),
        Say("TUTORIAL_HINT_NEED_IN_RAGE_WEAPON"),
        SpawnRageEnergy(),
        LetShoot(false),
    };
    // Shooting was switched off just before this, and the player is held from here on. Both last
    // into the rival's scene.
    Append(rows, RageLesson());
    // The player stands still for this whole scene; LetWalk comes only when the grave is there to
    // be collected. Shooting is allowed after the rival's speech, just before AttackUseGoal, which
    // needs it.
    Append(rows, {
                     // A rival speaks, and can't be shot.
                     Say("TUTORIAL_HINT_BOT_COLLECT"),
                     Play({appears}),
                     Play({appears}),
                     Wait(3.33f),
                     Row<HintScenarioStep>([](auto& hint) {
                         // Side and skin turn the upper hint into the rival's speech. Both have to
                         // be set back before the next ordinary hint, which the perk's first row
                         // does.
                         hint.SetUpUpperHintSide(true);
                         hint.SetUpUpperHintSkin(Def().UpperHintDislikeAngry);
                         hint.SetUpHint("TUTORIAL_HINT_BOT_SPEECH", UpperHint);
                     }),
                     Wait(2),
                     LetShoot(true),
                     Say("TUTORIAL_HINT_TRY_ENEMY_SHOOT", HugeMiddleHint),
                     Finger(FingersTooltips::AutoAttackTooltip),
                     Row<AttackUseGoal>(),
                     Finger(FingersTooltips::None),
                     Report(ShootInEnemy),
                     Hush(UpperHint),
                     Wait(0.5f),
                     Row<HintScenarioStep>([](auto& hint) {
                         // Hush(UpperHint) cleared just the upper slot, so the call to shoot has
                         // stayed in the middle until now.
                         hint.SetUpToHide(HugeMiddleHint);
                         hint.SetUpUpperHintSkin(Def().UpperHintDislikeSmile);
                         hint.SetUpHint("TUTORIAL_HINT_BOT_CANNOT_SHOOT_IN_CHILD", UpperHint);
                     }),
                     Wait(3),

                     // The perk.
                     Row<HintScenarioStep>([](auto& hint) {
                         hint.SetUpUpperHintSide(false);
                         hint.SetUpUpperHintSkin(Def().UpperHintEmo);
                         hint.SetUpHint("TUTORIAL_HINT_USE_PERK", UpperHint);
                         hint.SetUpHint("TUTORIAL_HINT_MOVE_PERK_STICK", MiddleHint);
                         hint.SetUpHint("TUTORIAL_HINT_PERK_STICK_TAP", TutorialHints::PerkHint);
                     }),
                     Finger(FingersTooltips::PerkTooltip),
                     Row<PerkStickUsageGoal>([](auto& goal) {
                         // A miss is shown in the slot of the hint to move the perk stick and
                         // takes its place.
                         goal.SetShowHintOnMissed("TUTORIAL_HINT_PERK_TRY_ONCE_MORE", MiddleHint);
                         // The perk's target is the rival's position, where the grave is spawned
                         // later.
                         goal.SetData(Def().BotSpawnPosition);
                     }),
                     Finger(FingersTooltips::None),
                     Report(PerkHasBeenUsedOnEnemy),
                     Hush(),

                     // What the rival leaves.
                     Play({Track("dislikescene", "cutscene", false, 0)}),
                     Wait(4),
                     Row<KillAssistRewardStep>([](auto& step) { step.ShowKillAssistReward(15); }),
                     Row<SpawnGraveStep>(
                         [](auto& step) { step.InitData(Def().BotSpawnPosition, 11, Def().GraveUpSpeed); }),
                     Wait(2.5f),
                     LetWalk(),
                     Hush(),
                     Say("TUTORIAL_HINT_COLLECT_GRAVE_REWARD"),
                     Row<GraveCollectGoal>(),
                     Report(GraveCollected),
                 });
    // Here the player is disabled before the bus leaves, unlike in the intro.
    Append(rows, RunToTheBus({Track("busscene", "3", true)}, {Track("busscene", "4", false)}, true));
    return rows;
}

} // namespace Game::Client::Fight::Tutorial
