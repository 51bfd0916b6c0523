#pragma once

#include "Core/Extensions/IService.h"

namespace Game::Client::Fight {

/// Prepares what every fight needs to know of its entity classes.
class MetatypeCacheService final : public Core::IService {
public:
    /// Once the application starts, so that a class that doesn't fit the protocol is found before a match.
    void Initialize();

    int DisposeOrder() const override { return 0; }
    void Reset() override {}
    void Dispose() override {}
};

} // namespace Game::Client::Fight
