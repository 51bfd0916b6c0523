#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/PointerEvents.h"

namespace Code::Widgets {

/// Tells once when a finger has stayed on it for so long.
class LongPressEvent : public Kit::Component, public Kit::IPointerPress, public Kit::IPointerHover {
    CLASS(LongPressEvent, Kit::Component)
    FIELD(DurationThreshold, float) = 1; // seconds of game time
    EVENT(OnLongPress);

public:
    void OnPointerDown(const Kit::PointerEvent& event) override;
    void OnPointerUp(const Kit::PointerEvent& event) override { StopRoutines(); }
    void OnPointerExit(const Kit::PointerEvent& event) override { StopRoutines(); }

private:
    Kit::Routine Wait();
};

} // namespace Code::Widgets
