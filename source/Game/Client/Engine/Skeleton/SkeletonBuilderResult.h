#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Skeleton/SkeletonGraphic.h"
#include "Kit/Skeleton/SkeletonRenderer.h"

namespace Game::Client::Engine::Skeleton {

/// The bodies of a skeleton. They end with it, and what nobody else needs of their data goes, too.
template <class TBody> class SkeletonBuilderResult {
    CLASS(SkeletonBuilderResult)
    FIELD(Front, Kit::Handle<TBody>); // none when only the other view was asked for
    FIELD(Back, Kit::Handle<TBody>);

public:
    explicit SkeletonBuilderResult(std::shared_ptr<const void> data) : _data(std::move(data)) {}
    SkeletonBuilderResult(const SkeletonBuilderResult&) = delete;
    SkeletonBuilderResult& operator=(const SkeletonBuilderResult&) = delete;
    virtual ~SkeletonBuilderResult() {
        for (const auto& body : {Front, Back})
            if (body) body->Object()->Destroy();
    }

private:
    std::shared_ptr<const void> _data;
};

template <class TBody>
TEMPLATE_MEMBERS(SkeletonBuilderResult<TBody>)

/// On the map.
using PlayerSkeletonBuilderResult = SkeletonBuilderResult<Kit::SkeletonRenderer>;
using StaticSkeletonBuilderResult = PlayerSkeletonBuilderResult;
/// On a canvas.
using PlayerSkeletonUIBuilderResult = SkeletonBuilderResult<Kit::SkeletonGraphic>;
using StaticSkeletonUIBuilderResult = PlayerSkeletonUIBuilderResult;

} // namespace Game::Client::Engine::Skeleton
