#pragma once

#include "Game/Common/Entities/Account/AccountEntry.h"
#include "Game/Common/Entities/Room/RoomDescriptor.h"

#include <functional>

namespace Game::Client::DebugTools {

ENUM(DevToolCategory, int, None, DebugInfo, Common, ServerApi, BattleCommon, MapAndLvl, GameMode, Player,
     PlayerShape, Zombie, StatusEffects, Meta, IOsIcon, Features, Ads, Offer);

/// What developers can do or switch while the game runs.
struct DevTool {
    std::string Name;
    std::function<void(int)> Use; // with the number that was typed, if it takes one
    std::function<bool()> IsOn;   // only of a switch. Whoever asks hears of changes.
    bool TakesNumber = false;
};

struct CommandGroup {
    DevToolCategory Category{};
    std::vector<DevTool> Tools;
};

/// Knows the tools.
class IDevToolsCommandsFilter {
public:
    virtual ~IDevToolsCommandsFilter() = default;
    /// Those for such a user in such a room.
    virtual std::vector<CommandGroup>
    GetCommandGroups(Common::Entities::Room::RoomTypeCode room,
                     Common::Entities::Account::UserRoleCode role) const = 0;
};

} // namespace Game::Client::DebugTools
