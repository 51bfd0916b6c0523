#pragma once

#include "Core/Client/Engine/ResourceSystem/IEmbeddedResources.h"
#include "Core/Client/Engine/ResourceSystem/PacksManager.h"
#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Ioc/Dep.h"
#include "Kit/Assets/BundleCache.h"
#include "Kit/Assets/BundleManifest.h"
#include "Kit/Services/AssetPacks.h"

namespace Core::Client::Engine::ResourceSystem {

/// Unpacks the archives that came with the program, each when its first bundle is wanted. A bundle that has
/// changed since then is downloaded.
class EmbeddedResources final : public IEmbeddedResources {
public:
    /// `data` is the folder that the program may write to.
    EmbeddedResources(Dep<Kit::AssetPacks> packs, Dep<Kit::BundleCache> bundles, Dep<Files> data,
                      Dep<Coroutines::ICoroutineManager> coroutineManager, Dep<ILogger> log);

    void Initialize(std::function<void(bool)> callback) override;
    std::optional<BundleRequest> CreateBundleRequest(const PhysicalFile& file) override;

    int DisposeOrder() const override { return 0; }
    void Reset() override { _flows.Kill(); }
    void Dispose() override;

private:
    Coroutines::Coroutine ReadVersionPack(std::function<void(bool)> callback);
    bool Open(const std::filesystem::path& versionPack);
    Coroutines::Coroutine Load(PhysicalFile file, BundleRequest request);
    Kit::AsyncOp<bool> Install(const std::string& pack) const;
    Kit::AsyncOp<std::filesystem::path> Retrieve(const std::string& pack);
    std::filesystem::path PlaceOf(const PhysicalFile& file) const;

    Dep<Kit::AssetPacks> _packs;
    Dep<Kit::BundleCache> _bundles;
    Files _folder;
    Dep<ILogger> _log;
    Coroutines::CoroutineOwner _flows;
    std::map<std::string, Kit::AsyncOp<bool>> _installs; // go on when the loads that wait for them end
    Ref<const Kit::BundleManifest> _manifest;
    std::optional<PacksManager> _manager;
};

} // namespace Core::Client::Engine::ResourceSystem
