#pragma once

#include "Core/Ioc/Container.h"
#include "Game/Client/DebugTools/IDevToolsCommandsFilter.h"

namespace Game::Client::Engine::DebugTools {

using Client::DebugTools::CommandGroup;
using Client::DebugTools::DevTool;
using Client::DebugTools::DevToolCategory;
using Common::Entities::Room::RoomTypeCode;

/// Tools that stand under one heading, in the rooms where they are of use.
struct DevToolRow {
    DevToolCategory Category;
    std::vector<RoomTypeCode> Rooms;
    std::vector<std::function<DevTool(Core::Container& services)>> Tools;
};

/// In the order in which the menu shows them.
const std::vector<DevToolRow>& AllDevTools();

/// Offers them by room and role.
class DevToolsCommandsFilter final : public Client::DebugTools::IDevToolsCommandsFilter {
public:
    explicit DevToolsCommandsFilter(Core::Container& services) : _services(services) {}

    std::vector<CommandGroup> GetCommandGroups(RoomTypeCode room,
                                               Common::Entities::Account::UserRoleCode role) const override;

private:
    Core::Container& _services;
};

} // namespace Game::Client::Engine::DebugTools
