/*
 * Finds the renderer on the same object when it appears and writes the value to it then and at
 * later changes.
 */
#include "Kit/Draw/MaterialProperty.h"

#include "Kit/Scene/SceneObject.h"

namespace Kit {

MEMBERS(MaterialMember);
MEMBERS(MaterialProperty);
MEMBERS(MaterialColor);

void MaterialMember::OnAppear() {
    _renderer = Object()->Get<Renderer>();
    _id.emplace(Name);
    if (_renderer) WriteTo(*_renderer, *_id);
}

void MaterialMember::OnChanged(const Core::Member& member) {
    // Before OnAppear there is no renderer, and the value waits in its field.
    if (_renderer) WriteTo(*_renderer, *_id);
}

} // namespace Kit
