#pragma once

#include "Kit/Scene/Component.h"

namespace Code {

/// Strolls to and fro, as the walker of the sample page does.
class Stroller : public Kit::Component {
    CLASS(Stroller, Kit::Component)
    FIELD(From, float) = 0;
    FIELD(To, float) = 0;
    FIELD(Speed, float) = 0.9f; // units in a second

protected:
    void OnUpdate() override;
};

} // namespace Code
