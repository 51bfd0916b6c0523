/*
 * Turns an enemy's settings key into an object that answers for its health, speed, damage and
 * looks. The key's source decides the kind: wave data computes from the location's settings and a
 * wave number, perk data asks the perk that called the enemy. The provider keeps a list of
 * returned objects for each kind and fills one again before handing it out. A caller gets an
 * object, reads it, and gives it back when the enemy no longer needs it.
 */
#include "Game/Common/Fight/SpawnSystem/Enemies/EnemySettingsData.h"

#include "Core/Base/Numbers.h"
#include "Game/Common/Definitions/Derived/EnemySettingsDerived.h"
#include "Game/Common/Definitions/Models/Enemies/EnemySettings.h"
#include "Game/Common/Definitions/Models/Enemies/EnemyViewDef.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Common::Fight::SpawnSystem::Enemies {

using Definitions::Enums::EnemyAttackType;
using Definitions::Models::Enemies::EnemyViewDef;
using EnemyDescription::EnemySettingsSources;

MEMBERS(EnemySettingsDataProviderEntity);

Base::Vector2 IEnemySettingsData::GetScale() const {
    return Base::Vector2(1, 1) * GetEnemyViewDef().Scale;
}

// The collider grows with the view: a collider radius of 0.5 at scale 2 gives 1.
float IEnemySettingsData::GetRadius() const {
    return GetEnemyViewDef().ColliderRadius * GetEnemyViewDef().Scale;
}

// The cooldown caps the animation, so one attack's animation ends before the next may begin: 800
// ms with a cooldown of 500 ms gives 500.
int IEnemySettingsData::GetAttackAnimationDurationMs() const {
    return std::min(GetEnemyViewDef().AttackAnimationDurationMs, GetAttackCooldown());
}

// The ratio applies to the capped duration, not to the one in the view definition, so the hit
// keeps its place in a shortened animation. A ratio of 0.5 with the 500 ms above gives 250.
int IEnemySettingsData::GetHitDelayMs() const {
    return Core::ToInt(GetEnemyViewDef().HitDelayRatio * static_cast<float>(GetAttackAnimationDurationMs()));
}

int IEnemySettingsData::SecondaryAttackAnimationDuration() const {
    return GetEnemyViewDef().SecondaryAttackAnimationDuration;
}

class EnemySettingsDataProviderEntity::WaveData final : public IEnemySettingsData {
public:
    // Must run before any getter, which all rely on the pointers set here. It overwrites all three
    // fields, so a reused object keeps nothing of its former enemy.
    void Init(const Definitions::Derived::EnemySettingsDerived& settings, const EnemySettingsInfo& info) {
        _wave = info.EnemyLevel;
        _settings = &settings.Raw();
        _subType = &settings.GetEnemySubType(info.EnemySettingsGroupId, info.EnemySettingsSubGroupId);
    }

    const EnemyViewDef& GetEnemyViewDef() const override { return _subType->EnemyViewDef(); }
    const Core::Text& GetName() const override { return _subType->Name; }
    const Core::List<Core::Text>& GetPossibleSkinNames() const override { return _subType->ViewSkinNames; }
    int GetMaxHealth() const override { return Core::ToInt(_subType->GetMaxHealth(*_settings, _wave)); }
    float GetMaxSpeed() const override { return _subType->GetMaxSpeed(*_settings, _wave); }
    int GetDamagePerHit() const override { return Core::ToInt(_subType->GetDamagePerHit(*_settings, _wave)); }
    EnemyAttackType GetAttackType() const override {
        return _subType->SplashAttack ? EnemyAttackType::AoE : EnemyAttackType::Sector;
    }
    float GetRange() const override { return _subType->GetRange(*_settings); }
    int GetAttackCooldown() const override { return _subType->GetAttackCooldown(*_settings); }
    int GetAttackDelay() const override { return _subType->GetAttackDelay(*_settings); }
    int GetAttackOnHitDelayMs() const override { return _subType->AttackOnHitDelayMs; }
    int GetLootTableDefId() const override { return _subType->LootTableDefId; }

private:
    int _wave = 0;
    Core::Ptr<const Definitions::Models::Enemies::EnemySettings> _settings;
    Core::Ptr<const Definitions::Models::Enemies::EnemySubType> _subType;
};

class EnemySettingsDataProviderEntity::PerkData final : public IEnemySettingsData {
public:
    // Only the link is kept. The getters ask the perk at each call, so the perk has to be there
    // for as long as the data is in use.
    void Init(Link<PerkSystem::BasePerk> perk) { _sourcePerk = perk; }

    const EnemyViewDef& GetEnemyViewDef() const override { return _sourcePerk->PerkEnemyViewDef(); }
    const Core::Text& GetName() const override { return GetEnemyViewDef().Name; }
    const Core::List<Core::Text>& GetPossibleSkinNames() const override { return Settings().SkinNames; }
    int GetMaxHealth() const override { return _sourcePerk->SpawnedMaxHealth(); }
    float GetMaxSpeed() const override { return _sourcePerk->SpawnedMaxSpeed(); }
    int GetDamagePerHit() const override { return _sourcePerk->SpawnedDamagePerHit(); }
    EnemyAttackType GetAttackType() const override { return Settings().AttackType; }
    float GetRange() const override { return _sourcePerk->SpawnedAttackRange(); }
    int GetAttackCooldown() const override { return Settings().AttackCooldown; }
    int GetAttackDelay() const override { return Settings().AttackDelayMs; }
    int GetAttackOnHitDelayMs() const override { return Settings().AttackOnHitDelayMs; }
    int GetLootTableDefId() const override { return Settings().LootTableDefId; }

private:
    // Dereferences without a check, because FindPerk returns only perks whose definition has enemy
    // settings.
    const Definitions::Models::Inventory::PerkEnemySettings& Settings() const {
        return *_sourcePerk->PerkDef().EnemySettings;
    }

    Link<PerkSystem::BasePerk> _sourcePerk;
};

namespace {

/// The one that came back last, or a new one.
template <class T> Core::Ref<T> Take(std::vector<Core::Ref<T>>& free) {
    // A reused object still holds the values of its former enemy, so the caller has to call Init
    // before handing it out.
    if (free.empty()) return Core::Make<T>();
    auto taken = std::move(free.back());
    free.pop_back();
    return taken;
}

} // namespace

Core::Ref<IEnemySettingsData>
EnemySettingsDataProviderEntity::GetEnemySettingsData(const EnemySettingsInfo& enemyDescriptor) {
    if (enemyDescriptor.SettingsSource == EnemySettingsSources::Wave) {
        auto data = Take(_waveSettings);
        data->Init(MatchStaticParameters()->GetEnemySettings(), enemyDescriptor);
        return data;
    }
    if (enemyDescriptor.SettingsSource == EnemySettingsSources::Perk) {
        const auto perk = FindPerk(enemyDescriptor);
        // Checked before an object is taken, so a failed search leaves the free list as it was.
        if (!perk) return nullptr;
        auto data = Take(_perkSettings);
        data->Init(perk);
        return data;
    }
    // A key with the source None, which is the default, ends here as well.
    _log->Error("There are no known settings data to SettingsSource - {0}", enemyDescriptor.SettingsSource);
    return nullptr;
}

Link<PerkSystem::BasePerk> EnemySettingsDataProviderEntity::FindPerk(const EnemySettingsInfo& info) const {
    Link<PerkSystem::BasePerk> found;
    // The group id is compared with the player's entity id, and the sub-group id then picks the
    // perk among his items. The loop doesn't stop at a match, so a later one would replace it.
    for (const auto player : GetAll<Actors::PlayerCommon>(*this))
        if (player->EntityId() == info.EnemySettingsGroupId && player->IsAnyPerk())
            found = player->Item(info.EnemySettingsSubGroupId);
    // Covers both a missing player and a player without that perk.
    if (!found) {
        _log->Error("Player {0} has no perk {1}", info.EnemySettingsGroupId, info.EnemySettingsSubGroupId);
        return nullptr;
    }
    // A different level is only logged and the perk is still used, since perk data takes its
    // numbers from the perk and not from the key.
    if (info.EnemyLevel != found->PerkLevel())
        _log->Error("Incorrect perk lvl in source perk value against settings lvl");
    if (found->PerkDef().EnemySettings) return found;
    _log->Error("There are no settings for enemy in PerkDef for current perk");
    return nullptr;
}

// Both classes are final and unrelated, so at most one cast succeeds and the object lands in the
// list of its own kind. The caller must not read it afterwards: the next request may fill it for
// another enemy.
void EnemySettingsDataProviderEntity::ReturnEnemySettingsData(Core::Ref<IEnemySettingsData> settingsData) {
    if (auto wave = Core::As<WaveData>(settingsData)) _waveSettings.push_back(std::move(wave));
    if (auto perk = Core::As<PerkData>(settingsData)) _perkSettings.push_back(std::move(perk));
}

} // namespace Game::Common::Fight::SpawnSystem::Enemies
