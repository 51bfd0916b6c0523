#pragma once

#include "Core/Ioc/Dep.h"
#include "Game/Client/Engine/Skeleton/ISkeletonManager.h"
#include "Game/Client/Engine/Skeleton/SkeletonWidget.h"
#include "Kit/Ui/Image.h"

namespace Game::Client::Engine::Skeleton {

/// Asks for its skeleton itself, by a resource id.
class SkeletonConfigurableWidget : public SkeletonWidget {
    CLASS(SkeletonConfigurableWidget, SkeletonWidget)
    PROPERTY(AnimationResourceId, std::string);
    FIELD(StandIn, Kit::Handle<Kit::Image>); // seen until the skeleton is there

public:
    void Inject(Core::Dep<ISkeletonManager> skeletonManager);

protected:
    void OnChanged(const Core::Member& member) override;
    void OnDestroy() override;

private:
    void Request();

    Core::Ref<ISkeletonManager> _skeletonManager;
    Core::Ref<Core::Rx::ICompositeDisposable> _request;
    Core::Ref<StaticSkeletonUIBuilderResult> _result;
};

} // namespace Game::Client::Engine::Skeleton
