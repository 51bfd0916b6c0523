#pragma once

#include "Game/Common/Fight/InteractiveObjects/Descriptors/ObjectDescriptors.h"
#include "Game/Server/Fight/SharedNames.h"

namespace Game::Server::Fight::InteractiveObjects {

/// Makes the things on the map from what describes them.
class IInteractiveObjectFacade {
public:
    virtual ~IInteractiveObjectFacade() = default;
    /// Empty for one that is only made in advance.
    virtual Link<Entity> Create(const Descriptors::InteractiveObjectDescriptor& descriptor) = 0;
};

} // namespace Game::Server::Fight::InteractiveObjects
