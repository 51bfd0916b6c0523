/*
 * Declares the filter that offers the developer settings as menu tools, depending on room and
 * role.
 */
#pragma once

#include "Game/Client/DebugTools/DevToolSettings.h"
#include "Game/Client/DebugTools/IDevToolsCommandsFilter.h"

namespace Game::Client::DebugTools {

/// Offers each switch of the settings under its name.
class DevToolsCommandsFilter final : public IDevToolsCommandsFilter {
public:
    explicit DevToolsCommandsFilter(Core::Dep<DevToolSettings> settings) : _settings(std::move(settings)) {}

    std::vector<CommandGroup> GetCommandGroups(Common::Entities::Room::RoomTypeCode room,
                                               Common::Entities::Account::UserRoleCode role) const override;

private:
    // Shared with the rest of the game: the tools handed out change these very settings, even
    // though GetCommandGroups is const.
    Core::Dep<DevToolSettings> _settings;
};

} // namespace Game::Client::DebugTools
