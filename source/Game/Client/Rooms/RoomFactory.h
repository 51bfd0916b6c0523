#pragma once

#include "Core/Base/Guard.h"
#include "Core/Ioc/Container.h"
#include "Game/Client/App/AppException.h"
#include "Game/Client/Rooms/RoomController.h"

namespace Game::Client::Rooms {

class RoomFactory final : public IRoomFactory {
public:
    explicit RoomFactory(Core::Container& services) : _services(services) {}

    Core::Ref<BaseRoom> Create(const RoomDescriptorRef& descriptor, const JoinContext& context) override;
    void ReportMissing(RoomTypeCode code) override;

private:
    Core::Container& _services;
};

/// Makes a room or its view. When it can't be made, the player hears of it and gets back to the hub, and the
/// error goes on.
template <class F> auto MakeOrReport(Core::Container& services, F make) {
    try {
        return make();
    } catch (...) {
        using App::AppExceptionCode;
        // Not in anybody's constructor: the error handler itself needs the rooms.
        services.Resolve<App::IErrorHandler>()->Handle(
            App::AppException(AppExceptionCode::ForceToDefaultRoom_RoomInitializationFailed,
                              Core::Describe(std::current_exception()), 0, std::current_exception()));
        throw;
    }
}

} // namespace Game::Client::Rooms
