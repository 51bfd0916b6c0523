#pragma once

#include "Core/Client/Engine/ResourceSystem/ResourceCatalogue.h"
#include "Core/Extensions/IService.h"
#include "Kit/Assets/Bundle.h"

namespace Core::Client::Engine::ResourceSystem {

/// Bundles that came with the program, so that they need no download.
class IEmbeddedResources : public IService {
public:
    using BundleRequest = Kit::AsyncOp<Ref<Kit::Bundle>>;

    /// True when packs can be used.
    virtual void Initialize(std::function<void(bool)> callback) = 0;
    /// Nothing when the bundle must be downloaded.
    virtual std::optional<BundleRequest> CreateBundleRequest(const PhysicalFile& file) = 0;
};

} // namespace Core::Client::Engine::ResourceSystem
