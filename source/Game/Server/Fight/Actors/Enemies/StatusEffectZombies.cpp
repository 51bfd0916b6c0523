/*
 * Carries out the death of enemies that leave a status effect behind. The subclass gives type,
 * durations and radii in DeathStatus, and the shared OnDie puts them to use: first on players,
 * with a kill-assist record for the killer, then on enemies if the status asks for it. After that
 * the other enemies are sent after the affected players, and Enemy::OnDie comes last.
 */
#include "Game/Server/Fight/Actors/Enemies/StatusEffectZombies.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/CommonSettings.h"
#include "Game/Server/Fight/Actors/Enemies/EnemyAggressionController.h"

namespace Game::Server::Fight::Actors::Enemies {

using KillAssistTrack::StatusEffectKillAssistance;
using StatusEffectsSystem::ShieldFromAllNegativeEffects;
using StatusEffectsSystem::StatusEffectType;

MEMBERS(StatusEffectZombie);
MEMBERS(IcecreamEnemy);
MEMBERS(CopEnemy);

namespace {

const Definitions::Models::CommonSettings::EnemyEffectSettings& EffectSettings() {
    return *Definitions::BaseDataFacade::Instance().CommonSettings()->EnemyEffect;
}

} // namespace

void StatusEffectZombie::OnDie() {
    const auto status = DeathStatus();
    const auto isNear = [&](const auto& actor) {
        return Base::Vector2::Distance(actor.Position(), Position()) < status.Radius;
    };
    // Holds only players who really got the effect, so a shielded one draws nobody.
    std::vector<Link<IAggrTarget>> affected;
    for (const auto player : GetAll<Player>(*this)) {
        if (!player->IsEnabled() || !isNear(*player) ||
            player->StatusEffectHolder().IsActiveOneOf(ShieldFromAllNegativeEffects))
            continue;
        Apply(status, *player);
        affected.push_back(player);
    }
    if (status.ApplyOnEnemy)
        for (const auto enemy : GetAll<Enemy>(*this))
            if (!enemy->CannotAct() && isNear(*enemy))
                enemy->StatusEffectHolder().ApplyStatusEffect(KilledByNetId(), status.Type,
                                                              status.DurationMs);
    EnemyAggressionController()->ReaggrTo(affected, status.ReaggrRadius);
    LeaveDeathTrap(status.DurationMs);
    Enemy::OnDie();
}

void StatusEffectZombie::Apply(const Status& status, Player& player) {
    const int durationMs =
        StatusEffectsSystem::StatusEffectMath::CalculateDurationMs(status.Type, status.DurationMs, player);
    player.StatusEffectHolder().ApplyStatusEffect(KilledByNetId(), status.Type, durationMs);
    // A record of nobody would only hide those of others.
    if (KilledByNetId() == Nobody || FightMatrix()->IsTeammates(KilledByNetId(), player.PlayerNetId()))
        return;
    auto& help = Create<StatusEffectKillAssistance>(*this, [&](StatusEffectKillAssistance& made) {
        made.KillAssistNetId = KilledByNetId();
        made.SetStatusEffectType(status.Type);
    });
    // The record outlives the effect: 3000 ms of effect and 1000 ms after it make 4000. It uses
    // the player's own duration, not the plain one.
    KillAssistTrackSystem()->AddKillAssistTrack(player.PlayerNetId(), help,
                                                durationMs + status.AssistancePostDurationMs);
}

StatusEffectZombie::Status IcecreamEnemy::DeathStatus() const {
    return {.Type = StatusEffectType::Freeze,
            .DurationMs = EffectSettings().FreezeDurationMs,
            .AssistancePostDurationMs = EffectSettings().FreezeKillAssistancePostDurationMs,
            .Radius = EffectSettings().FreezeRadius,
            .ReaggrRadius = EffectSettings().FreezeRadius * 2,
            .ApplyOnEnemy = true};
}

StatusEffectZombie::Status CopEnemy::DeathStatus() const {
    return {.Type = StatusEffectType::Bait,
            .DurationMs = EffectSettings().BaitDurationMs,
            .AssistancePostDurationMs = 0,
            .Radius = EffectSettings().BaitRadius,
            .ReaggrRadius = 12,
            .ApplyOnEnemy = false};
}

} // namespace Game::Server::Fight::Actors::Enemies
