/*
 * Holds the developers' switches as boolean properties of reactive objects, sorted into groups.
 * DevToolsCommandsFilter walks the properties of a group through its class description and makes a
 * menu switch of each, so a new property needs no further code to be offered. DevToolSettings owns
 * one object of each group. Only the advertising switches outlast a run.
 */
#pragma once

#include "Core/Io/ILocalPlayerPrefs.h"
#include "Core/Ioc/Dep.h"
#include "Core/Rx/ReactiveObject.h"

/// What developers see of the game's inside. Everything is off at each start.
namespace Game::Client::DebugTools {

// Base of the groups that consist of Show flags alone. It has no flags itself; those of the
// derived class are found through Class().
class DevToolFlags : public Core::Rx::ReactiveObject {
    CLASS(DevToolFlags, Core::Rx::ReactiveObject)
public:
    // One flag that is on is enough; a group without members gives false.
    bool HasAnyShowFlags() const;
};

/// Of screens, and of videos. What is stored counts from the next start on.
class DevToolMetaSettings final : public Core::Rx::ReactiveObject {
    CLASS(DevToolMetaSettings, Core::Rx::ReactiveObject)
    PROPERTY(ShowDebugInfo, bool) = false;
    PROPERTY(ShowQuestsId, bool) = false;
    // This and the next three start with the stored value, not with the false given here, and are
    // saved when they change.
    PROPERTY(AdvertisingManagerTestSuiteEnable, bool) = false;
    PROPERTY(AdvertisingManagerDebugLogEnable, bool) = false;
    PROPERTY(AdvertisingManagerWaterfallEnable, bool) = false;
    PROPERTY(AdvertisingManagerIsDebug, bool) = false;

public:
    explicit DevToolMetaSettings(Core::Ref<Core::ILocalPlayerPrefs> prefs);

protected:
    void OnPropertyChanged(const Core::Member& member) override;

private:
    // The store that OnPropertyChanged writes to.
    Core::Ref<Core::ILocalPlayerPrefs> _prefs;
};

// The filter offers this group in battle and meta rooms.
class DevToolDebugInfo final : public DevToolFlags {
    CLASS(DevToolDebugInfo, DevToolFlags)
    PROPERTY(ShowGameServerAPI, bool) = false;
    PROPERTY(ShowFPS, bool) = false;
    PROPERTY(ShowMemory, bool) = false;
    PROPERTY(ShowEnemyCount, bool) = false;
    PROPERTY(ShowBuildInfo, bool) = false;
    PROPERTY(ShowPing, bool) = false;
};

// Offered in battle and tutorial rooms, unlike the player and zombie groups, which are for battle
// only.
class DevToolCommonState final : public DevToolFlags {
    CLASS(DevToolCommonState, DevToolFlags)
    PROPERTY(ShowGrid, bool) = false;
    PROPERTY(ShowObstacles, bool) = false;
    PROPERTY(ShowPathfindingObstacles, bool) = false;
    PROPERTY(ShowTraps, bool) = false;
    PROPERTY(ShowEnemySpawns, bool) = false;
};

class DevToolPlayerState final : public DevToolFlags {
    CLASS(DevToolPlayerState, DevToolFlags)
    PROPERTY(ShowHealth, bool) = false;
    PROPERTY(ShowDamage, bool) = false;
    PROPERTY(ShowSpeed, bool) = false;
    PROPERTY(ShowHits, bool) = false;
    PROPERTY(ShowPerkCooldown, bool) = false;
    PROPERTY(ShowPerkRadius, bool) = false;
    PROPERTY(ShowPerkDistance, bool) = false;
    PROPERTY(ShowOtherPerkDuration, bool) = false;
};

class DevToolPlayerShapeState final : public DevToolFlags {
    CLASS(DevToolPlayerShapeState, DevToolFlags)
    PROPERTY(ShowClientPosition, bool) = false;
    PROPERTY(ShowServerPosition, bool) = false;
    PROPERTY(ShowRadius, bool) = false;
    PROPERTY(ShowMoveDirection, bool) = false;
    PROPERTY(ShowAttackRadius, bool) = false;
    PROPERTY(ShowAttackCone, bool) = false;
    PROPERTY(ShowAgrAreas, bool) = false;
    PROPERTY(ShowBodySize, bool) = false;
    // Independent of the flag of the same name in DevToolPlayerState: switching one leaves the
    // other as it is.
    PROPERTY(ShowPerkRadius, bool) = false;
};

// Appears in the menu under the same category as DevToolPlayerState.
class DevToolPlayerEquipmentState final : public DevToolFlags {
    CLASS(DevToolPlayerEquipmentState, DevToolFlags)
    PROPERTY(ShowPlayerId, bool) = false;
};

class DevToolZombieState final : public DevToolFlags {
    CLASS(DevToolZombieState, DevToolFlags)
    PROPERTY(ShowHealth, bool) = false;
    PROPERTY(ShowDamage, bool) = false;
    PROPERTY(ShowSpeed, bool) = false;
    PROPERTY(ShowHits, bool) = false;
};

class DevToolZombieShapeState final : public DevToolFlags {
    CLASS(DevToolZombieShapeState, DevToolFlags)
    PROPERTY(ShowRadius, bool) = false;
    PROPERTY(ShowBulletBody, bool) = false;
    PROPERTY(ShowMoveDirection, bool) = false;
    PROPERTY(ShowAttackRadius, bool) = false;
    PROPERTY(ShowAttackCone, bool) = false;
};

/// The switches of the developers' menu.
struct DevToolSettings {
    // Only the meta settings need the store; the other groups begin with their defaults.
    explicit DevToolSettings(Core::Dep<Core::ILocalPlayerPrefs> prefs) : MetaSettings(prefs) {}

    // The filter's tools keep references to these groups, so the settings must outlive every tool
    // made from them.
    DevToolMetaSettings MetaSettings;
    DevToolDebugInfo DebugInfo;
    DevToolCommonState CommonState;
    DevToolPlayerState PlayerState;
    DevToolPlayerShapeState PlayerShapeState;
    DevToolPlayerEquipmentState PlayerEquipmentState;
    DevToolZombieState ZombieState;
    DevToolZombieShapeState ZombieShapeState;
};

} // namespace Game::Client::DebugTools
