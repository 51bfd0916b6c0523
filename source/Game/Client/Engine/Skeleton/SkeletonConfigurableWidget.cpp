/*
 * Requests a skeleton by resource id and shows it once it is built. Request() runs when the
 * manager is injected and when the id changes; the result is kept because the body lives only as
 * long as it does.
 */
#include "Game/Client/Engine/Skeleton/SkeletonConfigurableWidget.h"

#include "Core/Ioc/Container.h"
#include "Core/Logging/LogManager.h"

namespace Game::Client::Engine::Skeleton {

MEMBERS(SkeletonConfigurableWidget);

void SkeletonConfigurableWidget::Inject(Core::Dep<ISkeletonManager> skeletonManager) {
    _skeletonManager = skeletonManager;
    Request();
}

void SkeletonConfigurableWidget::OnChanged(const Core::Member& member) {
    if (&member == &AnimationResourceIdMember_())
        Request();
    else
        SkeletonWidget::OnChanged(member);
}

void SkeletonConfigurableWidget::Request() {
    // Id and manager may come in either order: the first finds the other lacking, and the second
    // starts the request.
    if (!_skeletonManager || AnimationResourceId().empty()) return;
    _request = Core::Make<Core::Rx::CompositeDisposable>();
    const auto wanted = StaticSkeletonDescriptor::FromResourceId(AnimationResourceId(), Scale());
    _skeletonManager->Create<Kit::SkeletonGraphic>(wanted, _request)
        ->OnSuccess([this](const auto& result) {
            // Set before _result is replaced, as that may destroy the body shown until now.
            SetSkeletonGraphic(result->Front);
            _result = result; // the one before goes
            if (StandIn) StandIn->SetEnabled(false);
        })
        .OnFail([] {
            Core::LogManager::GetLogger<SkeletonConfigurableWidget>()->Error("Unable to create skeleton");
        });
}

void SkeletonConfigurableWidget::OnDestroy() {
    _request = nullptr;
    _result = nullptr;
}

} // namespace Game::Client::Engine::Skeleton
