#pragma once

#include "Kit/Scene/ObjectTemplate.h"
#include "Kit/Scene/SceneObject.h"
#include "Kit/Scene/UiRect.h"

namespace Code::Widgets {

/// Shows one object in its rectangle: one that somebody hands over, or a copy of a template.
class ParentingController : public Kit::Component {
    CLASS(ParentingController, Kit::Component)
    PROPERTY(Shown, Kit::Handle<Kit::SceneObject>);
    PROPERTY(Template, Core::Ref<const Kit::ObjectTemplate>);

protected:
    void OnChanged(const Core::Member& member) override;
};

} // namespace Code::Widgets
