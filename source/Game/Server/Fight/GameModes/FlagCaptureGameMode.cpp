/*
 * Runs a match in which holding the flag earns a point at a set interval and burdens the holder
 * with attribute modifiers. Picking up a flag resource reaches RegisterFlagForPlayer through the
 * transfer handler, and the holder's PreDeath leads to ResetFlagOwner. In between, Check moves the
 * modifier level and the speed stage on, adds points to the holder's results and then tests the
 * scores. The mode and its logic keep separate timers: the mode times points and the match, the
 * logic times the modifier level.
 */
#include "Game/Server/Fight/GameModes/FlagCaptureGameMode.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Server/Fight/InteractiveObjects/PickupManager.h"

namespace Game::Server::Fight::GameModes {

using Actors::Player;
using StatusEffectsSystem::StatusEffectType;

MEMBERS(FlagCaptureGameMode);
MEMBERS(FlagCaptureGameModeLogic);

namespace {

// The reference cast throws std::bad_cast for any other logic class; the constructor below names
// the matching one. GameModeLogic has to be set already, so this can't be used before the base
// OnStart has run.
FlagCaptureGameModeLogic& LogicOf(const FlagCaptureGameMode& mode) {
    return dynamic_cast<FlagCaptureGameModeLogic&>(*mode.GameModeLogic());
}

} // namespace

FlagCaptureGameMode::FlagCaptureGameMode()
    : TimedGameMode(Core::ClassOf<FlagCaptureGameModeLogic>(), Ranking::TotalVudovaz) {}

void FlagCaptureGameMode::OnStart() {
    TimedGameMode::OnStart();
    Fight::GetSingleton<InteractiveObjects::PickupManager>(*this).RegisterTransferHandler(
        Definitions::Enums::ArenaResourceType::Flag,
        [&logic = LogicOf(*this)](Player& player, auto&, float) { logic.RegisterFlagForPlayer(player); });
}

void FlagCaptureGameMode::OnBegin() {
    TimedGameMode::OnBegin();
    NamedTickTimers()->Start(NamedTimerSlot::FlagScoreTimer);
    NamedTickTimers()->Start(NamedTimerSlot::MatchDurationTimer);
}

void FlagCaptureGameMode::Check() {
    auto& logic = LogicOf(*this);
    logic.LogicTick();
    // The stage is raised before the point is counted, so a new interval applies within the same
    // call.
    UpdateSpeedStage();
    CountFlagScore();
    CheckScores(logic.Def().VudovazToCollect);
}

/// The last mark never counts.
void FlagCaptureGameMode::UpdateSpeedStage() {
    auto& logic = LogicOf(*this);
    const auto& marks = logic.Def().FlagSpeedMarksTimingMs;
    // Marks run from the start of the match, as MatchDurationTimer is started in OnBegin and not
    // at a new stage. With marks of 30000, 60000 and 90000 and three intervals, stage 1 comes at
    // 30000 and stage 2 at 60000; next is then 3 and nothing more changes.
    const size_t next = logic.FlagSpeedStage() + 1u;
    if (next < marks.size() && next < logic.Def().OneMurbleTimingMs.size() &&
        NamedTickTimers()->IsFinished(NamedTimerSlot::MatchDurationTimer, marks[next - 1]))
        logic.SetFlagSpeedStage(static_cast<uint8_t>(next));
}

void FlagCaptureGameMode::CountFlagScore() {
    const auto& logic = LogicOf(*this);
    const auto& intervals = logic.Def().OneMurbleTimingMs;
    const size_t stage = logic.FlagSpeedStage();
    if (!logic.FlagOwner() || stage >= intervals.size() ||
        !NamedTickTimers()->IsFinished(NamedTimerSlot::FlagScoreTimer, intervals[stage]))
        return;
    auto& results = *logic.FlagOwner()->Profile()->Results();
    results.SetTransferredVudovaz(results.TransferredVudovaz() + 1);
    NamedTickTimers()->Start(NamedTimerSlot::FlagScoreTimer);
}

void FlagCaptureGameMode::Rules(ListenerContext& context) {
    TimedGameMode::Rules(context);
    context.For<Player>()
        .On([](const Player& player) { return player.PreDeath(); })
        .Called([this](Link<Player> player) {
            if (auto& logic = LogicOf(*this); logic.FlagOwner() == player) logic.ResetFlagOwner();
        });
}

void FlagCaptureGameModeLogic::RegisterFlagForPlayer(Player& player) {
    constexpr int AsLongAsTheMatch = 999'999;
    // The former owner has to be released first, while FlagOwner still names him; the calls after
    // SetFlagOwner work on the new one.
    ResetFlagOwner();
    SetFlagOwner(player);
    player.StatusEffectHolder().ApplyStatusEffect(player.PlayerNetId(), StatusEffectType::FlagOwner,
                                                  AsLongAsTheMatch);
    ChangeEnemySlots(1);
    SetOwnerDebuffLevel(0);
    NamedTickTimers()->Start(NamedTimerSlot::OwnerDebuffLevelTimer);
    ApplyDebuffs();
}

void FlagCaptureGameModeLogic::ResetFlagOwner() {
    const auto owner = FlagOwner();
    if (!owner) return;
    // CancelDebuffs and ChangeEnemySlots dereference FlagOwner, so it is cleared last.
    CancelDebuffs();
    owner->StatusEffectHolder().ApplyStatusEffect(owner->PlayerNetId(), StatusEffectType::FlagOwner, 100);
    ChangeEnemySlots(-1);
    SetFlagOwner(nullptr);
}

void FlagCaptureGameModeLogic::ChangeEnemySlots(int change) {
    constexpr int AdditionalMaxEnemiesForFlagOwner = 5;
    FlagOwner()->ExtraMaxAggressiveEnemies += change * AdditionalMaxEnemiesForFlagOwner;
    FlagOwner()->ExtraMaxPassiveEnemies += change * AdditionalMaxEnemiesForFlagOwner;
}

/// Each entry is the time at which the next level comes, counted from when he took the flag. The last never
/// counts.
void FlagCaptureGameModeLogic::LogicTick() {
    const auto& times = Def().BuffsLevelTimingMs;
    // The timer isn't restarted at a new level. With times of 5000, 12000 and 20000, level 1 comes
    // 5000 after the pickup and level 2 comes 12000 after it; next is then 3, past the last index.
    const size_t next = OwnerDebuffLevel() + 1u;
    if (!FlagOwner() || next >= times.size() ||
        !NamedTickTimers()->IsFinished(NamedTimerSlot::OwnerDebuffLevelTimer, times[next - 1]))
        return;
    CancelDebuffs();
    SetOwnerDebuffLevel(static_cast<uint8_t>(next));
    ApplyDebuffs();
}

// Expects _debuffs to be empty, which both callers see to by cancelling first. The list is kept so
// that CancelDebuffs can hand the same modifiers back to both attribute sets. An unknown id is
// logged and left out, and the others still apply.
void FlagCaptureGameModeLogic::ApplyDebuffs() {
    const auto& modifiers = Definitions::BaseDataFacade::Instance().AttributeModifiers();
    if (OwnerDebuffLevel() < Def().BuffsLevelTimingMs.size())
        for (const int id : Def().FlagOwnerBuffs) {
            if (const auto modifier = modifiers.Get(id))
                _debuffs.emplace_back(OwnerDebuffLevel(), *modifier);
            else
                Core::LogManager::GetLogger<FlagCaptureGameModeLogic>()->Error(
                    "Cannot find AttributeModifier {0}", id);
        }
    const auto& profile = *FlagOwner()->Profile();
    profile.RageModel()->MainWeapon()->AttributeSet().AddModifiers(_debuffs);
    profile.AttributeSet()->AddModifiers(_debuffs);
}

void FlagCaptureGameModeLogic::CancelDebuffs() {
    const auto& profile = *FlagOwner()->Profile();
    profile.RageModel()->MainWeapon()->AttributeSet().RemoveModifiers(_debuffs);
    profile.AttributeSet()->RemoveModifiers(_debuffs);
    _debuffs.clear();
}

MatchLogic::RewardDescription FlagCaptureGameModeLogic::GetRewardForKillAssist(const BattleProfile& killer,
                                                                               const BattleProfile& killed) {
    auto reward = VersusGameModeLogic::GetRewardForKillAssist(killer, killed);
    // The value stays as the base logic worked it out; just the type changes, and only if there is
    // a reward table.
    if (!Def().KillAssistMurbleRewards.empty())
        reward.RewardType = MatchLogic::RewardType::TransferredVudovaz;
    return reward;
}

int FlagCaptureGameModeLogic::GetLootTableIdOnPlayerDeath(const Player& deadPlayer) {
    constexpr int FlagLootTableId = 1023;
    // Answers 1023 only while the dead player is still the owner; once ResetFlagOwner has run, it
    // is -1.
    return FlagOwner().Get() == &deadPlayer ? FlagLootTableId : -1;
}

} // namespace Game::Server::Fight::GameModes
