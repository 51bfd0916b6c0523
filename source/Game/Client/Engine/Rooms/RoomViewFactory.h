#pragma once

#include "Core/Ioc/Container.h"
#include "Game/Client/Engine/Rooms/IRoomView.h"

namespace Game::Client::Engine::Rooms {

/// Finds the view by what stands on its class line.
class RoomViewFactory final : public IRoomViewFactory {
public:
    explicit RoomViewFactory(Core::Container& services) : _services(services) {}

    Core::Ref<IRoomView> Create(const Core::Ref<BaseRoom>& room) override;
    /// Of the view that names the mode, else of the one that names none.
    static const Core::ClassInfo& ClassFor(RoomTypeCode type, GameModeCode mode);

private:
    Core::Container& _services;
};

} // namespace Game::Client::Engine::Rooms
