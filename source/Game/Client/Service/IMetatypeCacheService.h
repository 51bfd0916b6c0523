#pragma once

#include "Core/Extensions/IService.h"

namespace Game::Client::Service {

/// Prepares what every fight needs to know of its entity classes.
class IMetatypeCacheService : public Core::IService {
public:
    /// Once the application starts, so that a class that doesn't fit the protocol is found before a match.
    virtual void Initialize() = 0;
};

} // namespace Game::Client::Service
