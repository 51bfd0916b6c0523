#pragma once

#include "Game/Client/Service/IMetatypeCacheService.h"

namespace Game::Client::Service {

class MetatypeCacheService final : public IMetatypeCacheService {
public:
    void Initialize() override;
    int DisposeOrder() const override { return 0; }
    void Reset() override {}
    void Dispose() override {}
};

} // namespace Game::Client::Service
