#include "Kit/Motion/AnimatorParameter.h"

#include "Kit/Scene/SceneObject.h"

namespace Kit {

MEMBERS(AnimatorParameter);

float AnimatorParameter::Value() const {
    const auto animator = Found();
    return animator ? animator->Get(Name) : 0;
}

void AnimatorParameter::SetValue(float value) {
    if (const auto animator = Found()) animator->Set(Name, value);
}

void AnimatorParameter::Set() {
    if (const auto animator = Found()) animator->SetTrigger(Name);
}

void AnimatorParameter::Reset() {
    SetValue(0);
}

} // namespace Kit
