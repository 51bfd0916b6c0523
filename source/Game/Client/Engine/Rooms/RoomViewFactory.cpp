/*
 * Finds the view class for a room by the marks on the registered classes and has the container
 * build it.
 */
#include "Game/Client/Engine/Rooms/RoomViewFactory.h"

#include "Game/Client/Engine/Rooms/RoomView.h"
#include "Game/Client/Rooms/RoomFactory.h"

namespace Game::Client::Engine::Rooms {

const Core::ClassInfo& RoomViewFactory::ClassFor(RoomTypeCode type, GameModeCode mode) {
    const Core::ClassInfo* forAllModes = nullptr;
    for (const auto* info : Core::ClassInfo::All()) {
        const auto* shown = info->Mark<ShownRooms>();
        if (!shown || shown->Type != type) continue;
        // A class that names the mode wins at once, wherever it stands in the list: matchmaking in
        // BattleNewbieKillAssist gets the tutorial's view even if the general one was met before.
        if (std::ranges::find(shown->Modes, mode) != shown->Modes.end()) return *info;
        if (shown->Modes.empty()) forAllModes = info;
    }
    if (!forAllModes)
        Core::Fail(Core::ErrorKind::KeyNotFound, "There is no view for rooms of type {0}", type);
    return *forAllModes;
}

Core::Ref<IRoomView> RoomViewFactory::Create(const Core::Ref<BaseRoom>& room) {
    return MakeOrReport(_services, [&]() -> Core::Ref<IRoomView> {
        // Passed beside the services, for the constructor's last parameter.
        const Core::Value extra[] = {Core::Value(room)};
        return _services.Create<RoomView>(ClassFor(room->Type(), room->GameMode()),
                                          std::span<const Core::Value>(extra));
    });
}

} // namespace Game::Client::Engine::Rooms
