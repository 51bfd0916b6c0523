/*
 * An IEmbeddedResources without content: Initialize passes false to its callback before it
 * returns, and a bundle request yields an empty optional for whichever file.
 */
#pragma once

#include "Core/Client/Engine/ResourceSystem/IEmbeddedResources.h"

namespace Core::Client::Engine::ResourceSystem {

/// Nothing came with the program.
struct NoPacks : IEmbeddedResources {
    void Initialize(std::function<void(bool)> callback) override { callback(false); }
    std::optional<BundleRequest> CreateBundleRequest(const PhysicalFile&) override { return {}; }
    int DisposeOrder() const override { return 0; }
    void Reset() override {}
    void Dispose() override {}
};

} // namespace Core::Client::Engine::ResourceSystem
