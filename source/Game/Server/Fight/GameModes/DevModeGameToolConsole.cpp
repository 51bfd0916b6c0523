/*
 * Carries out developer commands on a running match. RunCommand finds the caller's player, then
 * tries the table of status effects and after it the switch, where short commands are done in
 * place and longer ones in methods of their own. Many act on every living player, some only on the
 * caller. Two of them, the timer and the leader, work only in a DevModeGameMode and are refused
 * elsewhere.
 */
#include "Game/Server/Fight/GameModes/DevModeGameToolConsole.h"

#include "Game/Common/Definitions/Derived/EnemySettingsDerived.h"
#include "Game/Common/Definitions/Models/Enemies/EnemySettings.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Actors/Enemies/FatEnemyForTests.h"
#include "Game/Server/Fight/GameModes/DevModeGameMode.h"
#include "Game/Server/Fight/SpawnSystem/SpawnServerEnemySystemEntity.h"

namespace Game::Server::Fight::GameModes {

using Actors::Player;
using Actors::Enemies::Enemy;
using Actors::Enemies::FatEnemyForTests;
using StatusEffectsSystem::StatusEffectType;

namespace {

// One row per command that does nothing but apply an effect. A new one needs only a row here and
// no case in the switch.
struct EffectCommand {
    DevModeGameToolCommandCode Code;
    StatusEffectType Effect;
    int DurationMs;
};

/// Whatever their names say, they meet everybody.
constexpr EffectCommand EffectCommands[] = {
    {DevModeGameToolCommandCode::ApplyInkOnMe, StatusEffectType::Ink, 15000},
    {DevModeGameToolCommandCode::ApplySleepOnMe, StatusEffectType::Sleep, 10000},
    {DevModeGameToolCommandCode::ApplyFreezeOnMe, StatusEffectType::Freeze, 10000},
    {DevModeGameToolCommandCode::ApplyWallOnMe, StatusEffectType::Wall, 16000},
    {DevModeGameToolCommandCode::ApplyBaitOnMe, StatusEffectType::Bait, 6000},
    {DevModeGameToolCommandCode::ApplyNemoNetOnMe, StatusEffectType::NetTrap, 7000},
    {DevModeGameToolCommandCode::ApplySodaCurseOnMe, StatusEffectType::Weaknesses, 8000},
    {DevModeGameToolCommandCode::ApplySodaBlessOnMe, StatusEffectType::Vigour, 8000},
    {DevModeGameToolCommandCode::ApplyBlurOnMe, StatusEffectType::Blur, 15000},
};

// The player counts as the source of his own effect.
void Put(Player& player, StatusEffectType type, int durationMs) {
    player.StatusEffectHolder().ApplyStatusEffect(player.PlayerNetId(), type, durationMs);
}

// What he carries plus what he has already transferred.
int TotalVudovaz(const Player& player) {
    return player.Vudovaz() + player.Profile()->Results()->TransferredVudovaz();
}

} // namespace

// Commands from somebody without a player in this match are logged and dropped. Accepted ones are
// logged as warnings with the caller's net id.
void DevModeGameToolConsole::RunCommand(int64_t playerId, DevModeGameToolCommandCode commandCode) {
    using enum DevModeGameToolCommandCode;
    const auto& domain = _match.Node.RavuVeva->Domain;
    const auto netPlayer = domain.NetPlayerManager->GetNetPlayerById(playerId);
    // Two steps can fail: the id may have no net player, or that one no player in the match. Both
    // end up as null and in the same error.
    const auto found = netPlayer ? Actors::FindPlayer(_match, netPlayer->NetPlayerId) : nullptr;
    if (!found) return _log->Error("Dev mode command {0} comes from a stranger, {1}", commandCode, playerId);
    auto& caller = *found;
    _log->Warn("Dev mode command {0} was called by player id {1}", commandCode, caller.PlayerNetId());

    // Dead players are passed over, so they get neither effects nor gifts.
    const auto everybody = [&](auto action) { domain.ForEachAlive<Player>(action); };
    const auto testEnemies = [&](auto action) {
        // The action is a pointer to a member function, which lets the five test enemy commands
        // share this loop.
        domain.ForEachAlive<FatEnemyForTests>([&](FatEnemyForTests& enemy) { (enemy.*action)(); });
    };
    const auto effect = std::ranges::find(EffectCommands, commandCode, &EffectCommand::Code);
    // The table is searched before the switch, so a case there for a command that has a row would
    // not be reached.
    if (effect != std::end(EffectCommands))
        return everybody([&](Player& player) { Put(player, effect->Effect, effect->DurationMs); });
    switch (commandCode) {
    case SpawnDefZombie: return this->SpawnDefZombie(caller);
    // Meets enemies of all kinds, while the commands below reach only FatEnemyForTests.
    case KillAllEnemy: return domain.ForEachAlive<Enemy>([](Enemy& enemy) { enemy.Die(); });
    case GodEnemy: return testEnemies(&FatEnemyForTests::StartGodMod);
    case StartZombie: return testEnemies(&FatEnemyForTests::StartMove);
    case StopZombie: return testEnemies(&FatEnemyForTests::StopMove);
    case SpeedupEnemy: return testEnemies(&FatEnemyForTests::Speedup);
    case SlowdownEnemy: return testEnemies(&FatEnemyForTests::SlowDown);
    case GiveMeRage:
        return everybody([](Player& player) {
            auto& model = *player.Profile()->RageModel();
            // Fills the energy up to the player's own maximum.
            model.SetCurrentEnergyCount(model.MaxEnergyCount());
        });
    case UnlimitedRage:
        // Changes the maximum and leaves the current count as it is.
        return everybody([](Player& player) { player.Profile()->RageModel()->SetMaxEnergyCount(0); });
    case GiveVudovazToAll: return everybody([](Player& player) { player.SetVudovaz(player.Vudovaz() + 10); });
    case KillAllPlayers:
        // Twice the maximum: a player with 100 takes -200, which is more than full health can
        // hold. There is no author of the damage.
        return everybody([](Player& player) { player.ImpactHealth(-2 * player.MaxHealth(), nullptr); });
    case SetMatchTimerToMinute: return this->SetMatchTimerToMinute();
    case NextLeader: return this->NextLeader();
    // Any state but IsPaused leads to a pause, so a second call lifts it.
    case PauseToggle: _match.SetPause(_match.State() != MatchState::IsPaused); return;
    case FinishBattle: return _match.End();
    case WinFinishBattle: return this->WinFinishBattle(caller);
    // In milliseconds, so two minutes, and for the caller alone.
    case GodMode: return Put(caller, StatusEffectType::Shield, 120'000);
    default: _log->Error("Unknown dev mode command {0}", static_cast<int>(commandCode));
    }
}

/// Each time the next kind that the location has.
void DevModeGameToolConsole::SpawnDefZombie(const Player& player) {
    // The list is built anew from the settings on each call, type by type with its subtypes, and
    // its order decides what comes next.
    std::vector<std::pair<int, int>> order;
    for (const auto& type : _match.MatchStaticParameters()->GetEnemySettings().Raw().EnemyTypes)
        for (const auto& subType : type->SubTypes) order.emplace_back(type->Id, subType->Id);
    // Needed before the division below, which would otherwise be by zero.
    if (order.empty()) return;
    // The counter keeps growing and the remainder wraps it: with three kinds, calls give 0, 1, 2
    // and then 0 again.
    const auto [type, subType] = order[_enemySpawnIndex++ % order.size()];
    const SpawnSystem::EnemySettingsInfo enemy{
        .SettingsSource = SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources::Wave,
        .EnemySettingsGroupId = type,
        .EnemySettingsSubGroupId = subType,
        .EnemyLevel = 1};
    // One unit off on both axes, so the enemy doesn't appear right on top of the player.
    _match.Node.RavuVeva->Domain.Get<SpawnSystem::SpawnServerEnemySystemEntity>()->CreateEnemyBySpawnWave(
        enemy, player.Position() + Base::Vector2(1, 1));
}

void DevModeGameToolConsole::SetMatchTimerToMinute() {
    // In other modes the timer is part of the rules, so the command is refused with an error.
    if (!dynamic_cast<DevModeGameMode*>(&_match))
        return _log->Error("Only developer matches set their timer");
    _match.MatchTimer()->Start(Core::TimeSpan(Core::TimeSpan::TicksPerMinute));
}

void DevModeGameToolConsole::NextLeader() {
    auto* match = dynamic_cast<DevModeGameMode*>(&_match);
    if (!match) return _log->Error("Only developer matches change their leader");
    // Works as a switch: a leader that is set is removed, and with none set the player that the
    // domain returns is taken. It doesn't walk through all players.
    match->SetLeader(
        match->Leader() ? nullptr : Link<Actors::PlayerCommon>(match->Node.RavuVeva->Domain.Get<Player>()));
}

// Lifts the caller above everybody by both measures, team score and total, so he wins whichever of
// the two the mode ranks by.
void DevModeGameToolConsole::WinFinishBattle(Player& player) {
    int score = 0, total = 0;
    for (const auto each : GetAll<Player>(_match)) {
        score = std::max(score, each->Profile()->Team()->Score());
        // The best values include the caller's own. With team scores 3 and 5 and totals 40 and 70
        // they are 5 and 70, so 6 and 71 are written below.
        total = std::max(total, TotalVudovaz(*each));
    }
    player.Profile()->Team()->SetScore(score + 1);
    player.Profile()->Results()->SetTransferredVudovaz(total + 1);
    // Comes last, so that the match ends with the raised numbers in place.
    _match.End();
}

} // namespace Game::Server::Fight::GameModes
