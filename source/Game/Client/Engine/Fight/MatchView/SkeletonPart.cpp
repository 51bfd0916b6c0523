/*
 * Builds a skeleton at once from its resource id, hangs it below the parent and gives it to an
 * animation controller. If any step of the build yields nothing, the part keeps the empty
 * controller it began with.
 */
#include "Game/Client/Engine/Fight/MatchView/SkeletonPart.h"

#include "Core/Base/Guard.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/CommonSettings.h"

namespace Game::Client::Engine::Fight::MatchView {

namespace {

float SkeletonScale() {
    const auto settings = Common::Definitions::BaseDataFacade::Instance().CommonSettings();
    return settings ? static_cast<float>(settings->SkeletonScale) : 0.001f;
}

} // namespace

SkeletonPart::SkeletonPart(Skeleton::ISkeletonManager& skeletons, const Kit::Handle<Kit::SceneObject>& parent,
                           const std::string& resourceId)
    : SkeletonPart() {
    Core::Guarded(resourceId, [&] {
        _result = skeletons.TryCreateNow<Kit::SkeletonRenderer>(
            Skeleton::StaticSkeletonDescriptor::FromResourceId(resourceId, SkeletonScale()));
    });
    // The delegated constructor has already set a controller without a skeleton, so returning here
    // leaves a usable part that tests as false.
    if (!_result || !_result->Front) return;
    _result->Front->Object()->SetParent(parent, Kit::Keeping::LocalPlace);
    _controller = Animations::SkeletonAnimationController(_result->Front);
}

} // namespace Game::Client::Engine::Fight::MatchView
