#pragma once

#include "Core/Client/Engine/SpriteAtlasAsset.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"
#include "Game/Client/Engine/Skeleton/ISkeletonManager.h"

namespace Game::Client::Engine::UI::ViewModels {

using Skeleton::PlayerSkeletonUIBuilderResult;

/// A character on his pedestal. A template reaches it by a Panel, and shows both.
class PlayerFigure : public Core::Rx::ReactiveObject {
    CLASS(PlayerFigure, Core::Rx::ReactiveObject)
    PROPERTY(PlayerSkeletonBuilderResult, Core::Ref<PlayerSkeletonUIBuilderResult>); // none while it loads
    /// Of the atlas with the pedestals; empty while that loads, and where it has none of that name.
    COMPUTED(PedestalImageTexture, std::string) {
        return Pedestals() && Pedestals()->IsSpriteExist(PedestalName()) ? PedestalName() : "";
    }
    PROPERTY(PedestalName, std::string);
    PROPERTY(Pedestals, Core::Ref<Core::Client::Engine::SpriteAtlasAsset>); // once he has one to stand on
    PROPERTY(PlayerAnimationNames, Core::List<std::string>);

public:
    ~PlayerFigure() override;

    /// The one before goes at once, unless he looks the same. Nobody stands there without a look.
    void Show(const PlayerDescriptor& look, int pedestalId, const std::string& animation);
    /// Once, and stands again.
    void Jump();

private:
    Core::Dep<Skeleton::ISkeletonManager> _skeletonManager = Core::Service;
    Core::Dep<ResourcesSystem::IResourcesLocator> _resources = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    PlayerDescriptor _look;
    Core::Ref<Core::Rx::ICompositeDisposable> _loading, _loadingPedestals;
};

/// "Pedestal_3" for the pedestal 4003: the pictures of such items bear the numbers within their kind.
std::string ItemSprite(std::string_view kind, int itemId);

} // namespace Game::Client::Engine::UI::ViewModels
