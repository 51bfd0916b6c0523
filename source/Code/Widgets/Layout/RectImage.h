#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/Image.h"

namespace Code::Widgets {

/// Takes its size and its pivot from its sprite.
class RectImage : public Kit::Image {
    CLASS(RectImage, Kit::Image)
    PROPERTY(AutoSize, bool) = true;
    PROPERTY(AutoSizeMultiplier, float) = 1;

public:
    void MarkMeshDirty() override;

protected:
    void OnWake() override { Fit(); }

private:
    void Fit();
};

} // namespace Code::Widgets
