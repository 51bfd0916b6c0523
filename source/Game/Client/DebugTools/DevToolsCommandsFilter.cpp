/*
 * Builds the developers' menu from a table that assigns each settings group a category and the
 * rooms where it is offered. GetCommandGroups picks the rows for the room, and SwitchOf turns each
 * property of their groups into a tool that reads and flips the live setting. Nothing is copied
 * from the settings, so the menu and the game see the same values.
 */
#include "Game/Client/DebugTools/DevToolsCommandsFilter.h"

namespace Game::Client::DebugTools {

using Common::Entities::Account::UserRoleCode;
using Common::Entities::Room::RoomTypeCode;
using Flags = Core::Rx::ReactiveObject;

namespace {

struct Row {
    DevToolCategory Category;
    std::initializer_list<RoomTypeCode> Rooms;
    Flags& (*Of)(DevToolSettings& settings);
};

// Makes a plain function of a member pointer, so that groups of different types fit into one
// table.
template <auto Member>
constexpr Flags& (*In)(DevToolSettings&) =
    [](DevToolSettings& settings) -> Flags& { return settings.*Member; };

// These lists need names and static lifetime: an initializer_list does not own its elements, and
// the rows go on pointing to them.
constexpr auto Battle = {RoomTypeCode::Battle}, Meta = {RoomTypeCode::Meta};
constexpr auto Matches = {RoomTypeCode::Battle, RoomTypeCode::Tutorial};
constexpr auto Both = {RoomTypeCode::Battle, RoomTypeCode::Meta};
// Rows of one category must be neighbours, as GetCommandGroups compares with the last group only.
// A Zombie row between the two Player rows would split Player in two.
const Row Rows[] = {
    {DevToolCategory::Common, Matches, In<&DevToolSettings::CommonState>},
    {DevToolCategory::DebugInfo, Both, In<&DevToolSettings::DebugInfo>},
    {DevToolCategory::Meta, Meta, In<&DevToolSettings::MetaSettings>},
    {DevToolCategory::Player, Battle, In<&DevToolSettings::PlayerEquipmentState>},
    {DevToolCategory::Player, Battle, In<&DevToolSettings::PlayerState>},
    {DevToolCategory::PlayerShape, Battle, In<&DevToolSettings::PlayerShapeState>},
    {DevToolCategory::Zombie, Battle, In<&DevToolSettings::ZombieShapeState>},
    {DevToolCategory::Zombie, Battle, In<&DevToolSettings::ZombieState>},
};

/// "Perk Radius" for ShowPerkRadius.
std::string LabelOf(std::string_view name) {
    if (name.starts_with("Show")) name.remove_prefix(4);
    std::string label;
    for (const char letter : name) {
        const bool isCapital = letter >= 'A' && letter <= 'Z';
        // Only a capital after a small letter gets a space: ShowGameServerAPI becomes "Game Server
        // API", and ShowFPS stays "FPS".
        if (isCapital && !label.empty() && label.back() >= 'a') label += ' ';
        label += letter;
    }
    return label;
}

DevTool SwitchOf(Flags& flags, const Core::BoundMember& flag) {
    const auto isOn = [&flags, &flag] {
        // The value is fetched through the member's description, so the read is noted by hand for
        // those who follow IsOn.
        flags.NoteRead_(flag.Member());
        return flag.Get(Core::Whole(flags)).Get<bool>();
    };
    // The closures refer to the group and the member's description, which must both outlive the
    // tool. Use ignores its number and flips the current value.
    return {.Name = LabelOf(flag.Name()),
            .Use = [&flags, &flag, isOn](int) { flag.Set(Core::Whole(flags), Core::Value(!isOn())); },
            .IsOn = isOn};
}

} // namespace

std::vector<CommandGroup> DevToolsCommandsFilter::GetCommandGroups(RoomTypeCode room,
                                                                   UserRoleCode role) const {
    std::vector<CommandGroup> groups;
    // Plain users get an empty menu in every room.
    if (role == UserRoleCode::User) return groups;
    for (const auto& row : Rows) {
        if (std::ranges::find(row.Rooms, room) == row.Rooms.end()) continue;
        if (groups.empty() || groups.back().Category != row.Category)
            groups.push_back({.Category = row.Category});
        auto& flags = row.Of(*_settings);
        for (const auto& member : flags.Class().Members())
            if (member.Member().Kind == Core::MemberKind::Property)
                groups.back().Tools.push_back(SwitchOf(flags, member));
    }
    return groups;
}

} // namespace Game::Client::DebugTools
