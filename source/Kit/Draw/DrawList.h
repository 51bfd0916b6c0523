#pragma once

#include "Kit/Draw/DrawItem.h"

namespace Kit {

class Camera;

/// What is drawn from one place, from the back to the front.
struct DrawView {
    Core::Ptr<const Camera> Camera;  // none for what lies on the screen itself
    Matrix ToPixels;                 // from the world to the target, from its lower left corner
    Core::Ref<const Picture> Target; // none is the screen
    std::optional<Color> Background; // what the target is filled with before
    std::vector<DrawItem> Items;
};

} // namespace Kit
