#pragma once

#include "Kit/Scene/Transform.h"

namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects {

/// Where murbles can be brought, however it looks.
class ICollectorView {
public:
    virtual ~ICollectorView() = default;
    virtual int ModelNodeId() const = 0; // -1 without a model
    virtual Kit::Handle<Kit::Transform> Place() const = 0;
    /// The player of this phone can still bring something.
    virtual bool IsActiveForCurrentPlayer() const = 0;
};

} // namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects
