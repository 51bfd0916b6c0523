#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Fight::SpawnSystem::Enemies::EnemyDescription {

ENUM(EnemySettingsSources, int, None, Wave, Perk);

/// Names the settings an enemy was spawned with. All zero for an enemy that is not in use.
struct EnemySettingsInfo {
    RECORD_TABLE(EnemySettingsInfo);

    EnemySettingsSources SettingsSource = EnemySettingsSources::None;
    int EnemySettingsGroupId = 0;    // enemy type, or the node id of the perk's owner
    int EnemySettingsSubGroupId = 0; // enemy sub-type, or the perk
    int EnemyLevel = 0;              // wave number, or the perk's level

    /// The level doesn't count: an enemy that is still in use keeps the level it came with.
    friend bool operator==(const EnemySettingsInfo& a, const EnemySettingsInfo& b) {
        return a.SettingsSource == b.SettingsSource && a.EnemySettingsGroupId == b.EnemySettingsGroupId &&
               a.EnemySettingsSubGroupId == b.EnemySettingsSubGroupId;
    }
};

} // namespace Game::Common::Fight::SpawnSystem::Enemies::EnemyDescription

template <>
struct fmt::formatter<Game::Common::Fight::SpawnSystem::Enemies::EnemyDescription::EnemySettingsInfo> {
    constexpr auto parse(format_parse_context& context) { return context.begin(); }
    auto format(const Game::Common::Fight::SpawnSystem::Enemies::EnemyDescription::EnemySettingsInfo& info,
                format_context& context) const {
        return fmt::format_to(context.out(), "Enemy({}, {}, {}, {})", info.SettingsSource,
                              info.EnemySettingsGroupId, info.EnemySettingsSubGroupId, info.EnemyLevel);
    }
};
