#pragma once

#include "Core/Logging/LogManager.h"
#include "Game/Common/Definitions/Enums/EnemyAttackType.h"
#include "Game/Common/Fight/MatchStaticParameters.h"
#include "Game/Common/Fight/PerkSystem/BasePerk.h"
#include "Game/Common/Fight/SpawnSystem/Enemies/EnemyDescription/EnemySettingsInfo.h"

namespace Game::Common::Fight::SpawnSystem::Enemies {

using EnemyDescription::EnemySettingsInfo;

/// The numbers of an enemy. Times are in milliseconds.
class IEnemySettingsData {
public:
    virtual ~IEnemySettingsData() = default;
    virtual const Definitions::Models::Enemies::EnemyViewDef& GetEnemyViewDef() const = 0;
    virtual const Core::Text& GetName() const = 0;
    virtual const Core::List<Core::Text>& GetPossibleSkinNames() const = 0;
    virtual int GetMaxHealth() const = 0;
    virtual float GetMaxSpeed() const = 0;
    virtual int GetDamagePerHit() const = 0;
    virtual Definitions::Enums::EnemyAttackType GetAttackType() const = 0;
    virtual float GetRange() const = 0;
    virtual int GetAttackCooldown() const = 0;
    virtual int GetAttackDelay() const = 0;
    virtual int GetAttackOnHitDelayMs() const = 0;
    virtual int GetLootTableDefId() const = 0;

    Base::Vector2 GetScale() const;
    float GetRadius() const;
    /// Never longer than the cooldown.
    int GetAttackAnimationDurationMs() const;
    int GetHitDelayMs() const;
    int SecondaryAttackAnimationDuration() const;
};

/// Finds the numbers behind the small key that an enemy carries: of the location's waves, or of the perk that
/// called it.
class EnemySettingsDataProviderEntity final : public Entity, public ISingleton {
    CLASS(EnemySettingsDataProviderEntity, Entity, ISingleton,
          Code<Protocol::EntityTypeCode::EnemySettingsDataProvider>)
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};

public:
    /// Empty, with a line in the log, when the key leads to nothing.
    Core::Ref<IEnemySettingsData> GetEnemySettingsData(const EnemySettingsInfo& enemyDescriptor);
    /// To be used again for another enemy.
    void ReturnEnemySettingsData(Core::Ref<IEnemySettingsData> settingsData);

private:
    class WaveData;
    class PerkData;

    Link<PerkSystem::BasePerk> FindPerk(const EnemySettingsInfo& info) const;

    std::vector<Core::Ref<WaveData>> _waveSettings;
    std::vector<Core::Ref<PerkData>> _perkSettings;
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<EnemySettingsDataProviderEntity>();
};

} // namespace Game::Common::Fight::SpawnSystem::Enemies
