#pragma once

#include "Core/Ioc/Container.h"
#include "Game/Client/Rooms/IRoomController.h"

namespace Game::Client::Contexts {

/// Whoever asks for this feature gets that of the room in which the player is. An error when the room has
/// none.
template <class T> void BindFromRoom(Core::Container& services) {
    services.Bind<T>().By([](const Core::Request& request) {
        const auto room = request.Container.Resolve<Rooms::IRoomController>()->Room();
        auto context = room ? room->template RequestContext<T>() : Core::Ref<T>();
        if (!context)
            Core::Fail(Core::ErrorKind::InvalidOperation, "{0}: the room has no {1}", request.Chain(),
                       Core::TypeName<T>());
        return context;
    });
}

/// Binds all features that the screens of hub and lobby ask for.
void BindRoomFeatures(Core::Container& services);

} // namespace Game::Client::Contexts
