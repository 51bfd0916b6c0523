/*
 * Keeps a record of counters for each participant, by net id, and applies the rules on what
 * counts. Events go into the live records in _counters. When a bot takes over, SetReplacedByBot
 * copies the record into _fixatedCounters, and from then on the results are read from that copy
 * while the live one goes on.
 */
#include "Game/Server/Fight/Counters/GameActivityCounter.h"

#include "Game/Common/Definitions/Derived/EnemySettingsDerived.h"
#include "Game/Common/Definitions/Models/Enemies/EnemySettings.h"
#include "Game/Common/Definitions/Models/Enemies/EnemyViewDef.h"
#include "Game/Common/Fight/StatusEffectsSystem/StatusEffectHolderBase.h"
#include "Game/Server/Fight/KillAssistTrack/StatusEffectKillAssistance.h"

namespace Game::Server::Fight::Counters {

using Impacts::KillAssistTag;
using SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources;

namespace {

/// Enemies that strike a player down themselves, and the traps that they leave.
bool IsByStrongEnemy(const Entity& reason) {
    const auto* source = dynamic_cast<const Impacts::IKillAssistance*>(&reason);
    return source && std::ranges::any_of(source->KillAssistTags(), [](KillAssistTag tag) {
               return tag == KillAssistTag::BlackEnemy || tag == KillAssistTag::FatEnemy;
           });
}

bool IsByPerk(const Entity& reason) {
    // Either the effect itself may be given as the reason, or the object that stands for it in
    // kill assistance.
    return dynamic_cast<const StatusEffectsSystem::IBaseStatusEffect*>(&reason) ||
           dynamic_cast<const KillAssistTrack::StatusEffectKillAssistance*>(&reason);
}

} // namespace

PlayerCounters GameActivityCounter::GetResultCountersByNetId(uint8_t netId) const {
    // The copy comes first. Looking up by find adds no record for an unknown id, who gets empty
    // counters instead.
    if (const auto fixated = _fixatedCounters.find(netId); fixated != _fixatedCounters.end())
        return fixated->second;
    const auto active = _counters.find(netId);
    return active != _counters.end() ? active->second : PlayerCounters();
}

void GameActivityCounter::SetReplacedByBot(uint8_t netId, int frame) {
    // The frame is written before the copy is made, so the copy has it too. If the user had 5
    // kills and the bot adds 3, the live record says 8 and the results say 5. A second call
    // replaces the copy.
    Of(netId).ReplacedByBotFrame = frame;
    _fixatedCounters.insert_or_assign(netId, Of(netId));
}

void GameActivityCounter::CountZombieKilled(uint8_t netId, const EnemySettingsInfo& enemy) {
    if (enemy.SettingsSource != EnemySettingsSources::Wave) return;
    auto& counters = Of(netId);
    ++counters.ZombiesKilled;
    AddToTags(counters.ZombiesKilledByTags, enemy, 1);
}

void GameActivityCounter::CountDamageToZombie(uint8_t netId, const EnemySettingsInfo& enemy, int damage) {
    if (enemy.SettingsSource != EnemySettingsSources::Wave) return;
    auto& counters = Of(netId);
    counters.DamageToZombies += damage;
    AddToTags(counters.DamageToZombiesByTags, enemy, damage);
}

void GameActivityCounter::AddToTags(PlayerCounters::Tags& tags, const EnemySettingsInfo& enemy,
                                    int count) const {
    const auto& type =
        _match.GetEnemySettings().GetEnemySubType(enemy.EnemySettingsGroupId, enemy.EnemySettingsSubGroupId);
    // Each tag gets the full count: 30 damage to an enemy with two tags adds 30 to both, so the
    // sum over the tags may exceed the total.
    for (const auto& tag : type.EnemyViewDef().Tags) tags[tag] += count;
}

void GameActivityCounter::CountKillAssist(const Impacts::IKillAssistance& source, uint8_t victimNetId) {
    // The source itself tells who is credited for this victim.
    auto& counters = Of(source.GetKillAssistNetId(victimNetId));
    ++counters.KillAssists;
    for (const auto tag : source.KillAssistTags()) ++counters.KillAssistsByTags[tag];
}

void GameActivityCounter::CountDeath(uint8_t netId, Link<Entity> reason) {
    auto& counters = Of(netId);
    ++counters.Deaths;
    // A death without a known reason still counts as a death. The two causes below don't exclude
    // each other, so one death may raise both.
    if (!reason) return;
    if (IsByPerk(*reason)) ++counters.DeathsByPerk;
    if (IsByStrongEnemy(*reason)) ++counters.DeathsByZombieAssisted;
}

void GameActivityCounter::CountBecomeLeader(uint8_t netId) {
    auto& counters = Of(netId);
    ++counters.TimesBecomeLeader;
    // The exchange returns the old flag, so only the first call in the life of this counter marks
    // a first leader. Whoever regains the lead is counted again in TimesBecomeLeader.
    if (!std::exchange(_hasLeader, true)) counters.IsFirstLeader = true;
}

void GameActivityCounter::SetStartFrame(int frame) {
    // Zero stands for a frame not told yet, so a frame below 1 would be replaced by the next call.
    if (_startFrame < 1) _startFrame = frame;
}

void GameActivityCounter::SetLastFrame(int frame) {
    if (_lastFrame < 1) _lastFrame = frame;
}

} // namespace Game::Server::Fight::Counters
