#pragma once

#include <algorithm>

namespace Game::Server::Fight::Bot {

/// What makes one bot different from another. Distances are those of the arena, times are in milliseconds.
struct BotParameters {
    int VudovazAmountToPass = 30;    // that he carries before he looks for a collector
    int VudovazAmountToPullLama = 7; // before he walks to a distant one that follows him
    float SearchVudovazRange = 5;
    int BotDecisionsMsDelay = 500;
    int ChangingPosMsDelay = 1000;     // that he keeps a new place
    int NavigationPointMsDelay = 5000; // between two looks at whether he is stuck
    int ChangeShootTargetMsDelay = 1000;
    float WeaponScatterChance = 0.5f;
    float WeaponShotFrequency = 1.5f;
    float WeaponShotScatterMin = 30; // degrees
    float WeaponShotScatterMax = 60;
    float ShootingTimeMax = 1;
    float PerkUseRange = 2;
    int PerkCooldownMs = 400;
    float SearchCollectorRange = 5;
    float SearchGravesRange = 10;
    float PerkProbability = 0.5f;
    float EnemyRunRange = 3.2f;
    float HealthToCollect = 0.7f; // below this part of it he looks for more
    int EnemiesCountToUseRage = 3;
    float EnemiesRangeToUseRage = 3;
    bool ShootSkillsWithRage = true; // special enemies, however few
    float SearchPriorityEnemyRange = 10;
    float BattleForVudovazDiffToChase = 1;
    float BattleForVudovazChaserPerkProbability = 1;
    int BattleForVudovazChaserPerkCooldownMs = 0;

    float PerkUsageSqrRange() const { return PerkUseRange * PerkUseRange; }
    int DecisionDelay() const { return Delay(BotDecisionsMsDelay); }
    int ChangingPosDelay() const { return Delay(ChangingPosMsDelay); }
    int NavigationPointDelay() const { return Delay(NavigationPointMsDelay); }
    int ChangeShootTargetDelay() const { return Delay(ChangeShootTargetMsDelay); }
    /// However they are set, he neither thinks all the time nor never.
    static int Delay(int ms) { return std::clamp(ms, 300, 10000); }
};

} // namespace Game::Server::Fight::Bot
