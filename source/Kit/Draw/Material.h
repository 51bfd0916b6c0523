#pragma once

#include "Kit/Assets/Picture.h"
#include "Kit/Draw/Program.h"
#include "Kit/Draw/PropertySet.h"

namespace Kit {

/// How what is drawn meets what is there already.
ENUM(Blend, uint8_t, Normal, Premultiplied, Add, Multiply, Screen, Replace);

/// The look of what renderers draw: a program with its settings. Renderers share materials; a copy can be
/// changed for itself.
class Material : public Asset {
    CLASS(Material, Asset)
    FIELD(Program, Kit::Program);
    FIELD(Blend, Kit::Blend) = Kit::Blend::Normal;
    FIELD(Picture, Core::Ref<const Kit::Picture>); // for renderers that bring none
    FIELD(Properties, PropertySet);                // "_Color" is the material's own colour
};

/// The property that all supplied programs multiply the picture with.
PropertyId ColorProperty();

} // namespace Kit
