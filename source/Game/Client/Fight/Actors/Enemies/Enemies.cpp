/*
 * Fetches the settings of the client's enemies and readies the enemies for reuse. SettingsData
 * gets them from the provider on first need, by the descriptor, and keeps them; OnReturningToPool
 * hands them back and resets what the enemy was told.
 */
#include "Game/Client/Fight/Actors/Enemies/Enemies.h"

#include "Game/Common/Fight/ActiveNode/RavuVeva.h"

namespace Game::Client::Fight::Actors::Enemies {

using SpawnSystem::Enemies::EnemySettingsDataProviderEntity;

MEMBERS(Enemy);
MEMBERS(BeetleEnemy);
MEMBERS(BlackEnemy);
MEMBERS(CopEnemy);
MEMBERS(CreeperEnemy);
MEMBERS(DeliveryZombieEnemy);
MEMBERS(DelvoToyEnemy);
MEMBERS(FatEnemy);
MEMBERS(FatEnemyForTests);
MEMBERS(IcecreamEnemy);
MEMBERS(TovikZombie);
MEMBERS(InstantDeathBombEnemy);
MEMBERS(PompelEnemy);

float Enemy::Radius() const {
    const auto& settings = SettingsData();
    // Zero as long as the settings can't be had.
    return settings ? settings->GetRadius() : 0;
}

void Enemy::Impact(const Impacts::ImpactData&) {
    Core::Fail(Core::ErrorKind::NotImplemented, "Should never be called.");
}

const Core::Ref<IEnemySettingsData>& Enemy::SettingsData() const {
    // A default descriptor means that none has come. Nothing is kept then or without a provider,
    // so the next call tries again.
    if (!_settingsData && !(EnemyDescriptor() == SpawnSystem::Enemies::EnemySettingsInfo()))
        if (const auto provider = Node.RavuVeva->Domain.Get<EnemySettingsDataProviderEntity>())
            _settingsData = provider->GetEnemySettingsData(EnemyDescriptor());
    return _settingsData;
}

/// Leaves it as new. When it comes back the server may have told some of this before.
void Enemy::OnReturningToPool() {
    SetCurrentCapabilities(Capabilities::EnemyCapabilitySet);
    SetHasTarget(false);
    SetDyingFromThrow(false);
    SetKilledByNetId(NetPlayerManager::UndefinedNetPlayerId);
    SetEnemyDescriptor({});
    // Emptied even if the provider is gone, or the enemy would come back with its former settings,
    // as SettingsData only looks for new ones when the field is empty.
    const auto settings = std::exchange(_settingsData, nullptr);
    if (!settings) return;
    if (const auto provider = Node.RavuVeva->Domain.Get<EnemySettingsDataProviderEntity>())
        provider->ReturnEnemySettingsData(settings);
}

} // namespace Game::Client::Fight::Actors::Enemies
