#pragma once

#include "Kit/Motion/Animator.h"

namespace Kit {

/// Lets content set a parameter of an animator: "bind": { "Value": "IsOpen" }, or "Set" for a trigger.
class AnimatorParameter : public Component {
    CLASS(AnimatorParameter, Component)
    FIELD(Name, std::string);
    FIELD(Target, Handle<Animator>) = {}; // none is the one on its own object
    COMPUTED(Value, float);
    METHOD(Set);
    METHOD(Reset);

public:
    void SetValue(float value);

private:
    Handle<Animator> Found() const { return Target ? Target : Object()->Get<Animator>(); }
};

} // namespace Kit
