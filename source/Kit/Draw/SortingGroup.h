#pragma once

#include "Kit/Draw/Sorted.h"

namespace Kit {

class Camera;

/// What is drawn here and below stands among other things as one: its content is sorted for itself, by layer,
/// order and place in the tree.
class SortingGroup : public Sorted {
    CLASS(SortingGroup, Sorted)
public:
    /// Whether its content comes in the order of the tree alone.
    virtual bool IsTreeOrdered() const { return false; }
    /// Whether it lies on the screen itself, over all cameras. World and screen are the same for it then.
    virtual bool IsOnScreen() const { return false; }
    /// The one camera that draws its content; none is every camera that sees the layers.
    virtual const Camera* SeenBy() const { return nullptr; }
    /// A camera draws by itself, maybe onto a target of another size.
    virtual void FitTo(const Camera& camera) {}

protected:
    void OnAppear() override;
    void OnVanish() override;
};

} // namespace Kit
