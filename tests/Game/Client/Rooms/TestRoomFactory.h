#pragma once

#include "Core/Ioc/Container.h"
#include "Game/Client/Rooms/MatchMakingRoom.h"
#include "Game/Client/Rooms/MetaRoom.h"
#include "Game/Client/Rooms/RoomController.h"

namespace Game::Client::Rooms {

/// By the marks on the class lines.
struct TestRoomFactory : IRoomFactory {
    explicit TestRoomFactory(Core::Container& services) : _services(services) {
        services.Bind<MetaRoom>().ToSelf();
        services.Bind<MatchMakingRoom>().ToSelf();
    }
    Core::Ref<BaseRoom> Create(const RoomDescriptorRef& descriptor, const JoinContext& context) override {
        LastContext = context;
        for (const auto* room : {&MetaRoom::ClassOf_(), &MatchMakingRoom::ClassOf_()})
            if (*room->Mark<RoomTypeCode>() == descriptor->Descriptor->RoomType) {
                const Core::Value extra[] = {Core::Value(descriptor), Core::Value(context)};
                return _services.Create<BaseRoom>(*room, std::span<const Core::Value>(extra));
            }
        Core::Fail(Core::ErrorKind::KeyNotFound, "no room of that type");
    }

    void ReportMissing(RoomTypeCode) override { ++Missing; }

    JoinContext LastContext;
    int Missing = 0;

private:
    Core::Container& _services;
};

} // namespace Game::Client::Rooms
