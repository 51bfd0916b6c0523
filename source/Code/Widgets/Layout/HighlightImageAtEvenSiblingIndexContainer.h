#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/Image.h"

namespace Code::Widgets {

/// Gives every second row that is shown another sprite, beginning with the first.
class HighlightImageAtEvenSiblingIndexContainer : public Kit::Component {
    CLASS(HighlightImageAtEvenSiblingIndexContainer, Kit::Component)
    FIELD(DefaultSprite, Core::Ref<const Kit::Sprite>);
    FIELD(HighlightedSprite, Core::Ref<const Kit::Sprite>);

protected:
    void OnEnable() override { OnChildrenChanged(); }
    void OnChildrenChanged() override;
};

} // namespace Code::Widgets
