#pragma once

#include "Core/Client/Engine/ResourceSystem/Notifier.h"
#include "Core/Client/Engine/ResourceSystem/ResourceCatalogue.h"
#include "Core/Extensions/IService.h"
#include "Core/Reflection/Event.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Kit/Assets/Asset.h"

namespace Core::Client::Engine::ResourceSystem {

/// Where bundles come from, which decides how their addresses are written.
enum class ResourceSystemMode { None, Remote, ContentDeliveryNetwork };

/// What must be known before anything can be loaded.
struct ResourceSource {
    ResourceSystemMode Mode = ResourceSystemMode::None;
    std::string BaseUrl;    // of all content
    std::string ContentDir; // may be empty
    int ResourcesVersion = 0;
};

/// The download of a bundle, or the unpacking of an asset in it, begins or has ended.
struct LoadStep {
    int64_t FileId = 0;
    std::string ResourceId = {};        // of the asset
    std::optional<bool> IsSuccess = {}; // once it has ended
};

/// Downloads assets by their resource ids and keeps them as long as somebody needs them: each load that has
/// succeeded wants one `Unload`.
class IResourceManager : public IService {
public:
    using Group = Ref<Rx::ICompositeDisposable>;

    /// An inconsistent catalogue is an error.
    virtual void Initialize(const ResourceSource& source, std::vector<PhysicalFile> physicalFiles,
                            std::vector<LogicalFile> logicalFiles) = 0;
    virtual const ResourceCatalogue& Catalogue() const = 0;

    /// What is in memory arrives within the call.
    template <class T> Ref<Notifier<Ref<T>>> LoadAsync(const std::string& resourceId, const Group& group) {
        const auto notifier = Make<Notifier<Ref<T>>>();
        group->Add(notifier);
        Load(resourceId, ClassOf<T>(), notifier,
             [notifier](const Ref<Kit::Asset>& asset) { notifier->Success(As<T>(asset)); });
        return notifier;
    }
    /// All of them, or none: when one fails, the others are unloaded.
    virtual Ref<Notifier<std::vector<std::string>>> PreloadAsync(const std::vector<std::string>& resourceIds,
                                                                 const Group& group) = 0;

    virtual void Unload(const std::string& resourceId) = 0;
    void Unload(const std::vector<std::string>& resourceIds) {
        for (const auto& id : resourceIds) Unload(id);
    }

    /// For those who measure.
    Core::Event<LoadStep> Stepped;

    /// Also of what nobody needs any more, while it is still in memory.
    virtual bool IsCached(const std::string& resourceId) const = 0;
    /// Something that is there by now; anything else is an error.
    template <class T> Ref<T> PickFromCache(const std::string& resourceId) {
        return As<T>(Pick(resourceId, ClassOf<T>()));
    }

protected:
    virtual void Load(const std::string& resourceId, const ClassInfo& type, Ref<NotifierBase> notifier,
                      std::function<void(const Ref<Kit::Asset>&)> succeed) = 0;
    virtual Ref<Kit::Asset> Pick(const std::string& resourceId, const ClassInfo& type) = 0;
};

} // namespace Core::Client::Engine::ResourceSystem
