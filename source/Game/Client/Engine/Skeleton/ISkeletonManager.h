#pragma once

#include "Core/Client/Engine/ResourceSystem/Notifier.h"
#include "Core/Extensions/IService.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Game/Client/Engine/Skeleton/SkeletonBuilderResult.h"
#include "Game/Client/Engine/Skeleton/SkeletonDescriptor.h"
#include "Game/Client/Engine/Skeleton/SkeletonMaterialsConfig.h"

namespace Game::Client::Engine::Skeleton {

/// Builds skeletons from downloaded content. What it builds belongs to who asked for it; the data is parsed
/// once for all of one kind.
class ISkeletonManager : public Core::IService {
public:
    using Group = Core::Ref<Core::Rx::ICompositeDisposable>;
    template <class TBody>
    using Notifier = Core::Client::Engine::ResourceSystem::Notifier<Core::Ref<SkeletonBuilderResult<TBody>>>;

    /// The body is a SkeletonRenderer for the map, a SkeletonGraphic for a canvas. When the data is there it
    /// arrives within the call.
    template <class TBody>
    Core::Ref<Notifier<TBody>> Create(const SkeletonDescriptor& descriptor, const Group& group) {
        const auto notifier = Core::Make<Notifier<TBody>>();
        group->Add(notifier);
        Load(descriptor, notifier, [this, descriptor, notifier](const Core::Ref<const SkeletonPack>& pack) {
            if (const auto result = Build<TBody>(descriptor, pack))
                notifier->Success(result);
            else
                notifier->Fail();
        });
        return notifier;
    }
    /// Of a resource that is loaded; empty when it can't be built.
    template <class TBody>
    Core::Ref<SkeletonBuilderResult<TBody>> TryCreateNow(const SkeletonDescriptor& descriptor) {
        return Build<TBody>(descriptor, LoadNow(descriptor));
    }

    /// Loaded resources stay until they are unlocked, even if no skeleton needs them.
    virtual void LockResources(const std::vector<std::string>& resourceIds) = 0;
    virtual void UnlockResources(const std::vector<std::string>& resourceIds) = 0;

protected:
    /// The data of both views, and its share of the resource.
    class SkeletonPack;
    using Taker = std::function<void(const Core::Ref<const SkeletonPack>&)>;

    virtual void Load(const SkeletonDescriptor& descriptor,
                      Core::Ref<Core::Client::Engine::ResourceSystem::NotifierBase> notifier, Taker take) = 0;
    virtual Core::Ref<const SkeletonPack> LoadNow(const SkeletonDescriptor& descriptor) = 0;

    Core::Ref<const SkeletonMaterialsConfig> Materials; // may be empty

    /// Empty when it fails, which is logged.
    template <class TBody>
    Core::Ref<SkeletonBuilderResult<TBody>> Build(const SkeletonDescriptor& descriptor,
                                                  const Core::Ref<const SkeletonPack>& pack);
};

} // namespace Game::Client::Engine::Skeleton
