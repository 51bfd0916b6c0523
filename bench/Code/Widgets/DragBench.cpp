/*
 * Times a frame in which a finger moves on a joystick, the whole way from the touch to the bound
 * property. A small canvas is built from a template written here, and PilotData is the source of
 * its panel. The stick writes its axis there through the binding, which the end of the benchmark
 * checks.
 */
#include "Code/Widgets/Input/VirtualJoystickV2.h"
#include "Kit/Input/Input.h"
#include "Kit/Scene/ObjectTemplate.h"
#include "Kit/Ui/Canvas.h"
#include "Kit/Ui/Panel.h"
#include "Kit/Ui/UiInput.h"
#include "bench/Kit/FrameMeter.h"

namespace Code::Widgets {

class PilotData : public Core::Rx::ReactiveObject {
    CLASS(PilotData, Core::Rx::ReactiveObject)
    PROPERTY(Axis, Kit::Vector2);
};
MEMBERS(PilotData);

/// A finger that moves on a stick, up to the view model that hears of it.
void Drag(benchmark::State& state) {
    // Background and Grip find the children by their ids, so the names have to agree. Axis has to
    // be a property of PilotData.
    constexpr std::string_view Stick =
        R"({ "rect": { "size": [600, 600] }, "parts": [ { "type": "Panel" } ], "children": [
        { "rect": { "size": [600, 600] }, "parts": [ { "type": "Image" },
            { "type": "VirtualJoystickV2", "Background": "#middle", "Grip": "#grip", "bind": { "Axis": { "of": "Axis", "on": "AxisChanged" } } } ],
          "children": [ { "id": "middle", "rect": { "size": [200, 200] } }, { "id": "grip", "rect": { "size": [90, 90] } } ] } ] })";
    Kit::FrameMeter meter;
    const auto canvas = Kit::SceneObject::Create("Canvas");
    canvas->Add<Kit::Canvas>();
    canvas->Add<Kit::UiInput>();
    const auto pilot = Core::Make<PilotData>();
    Kit::ObjectTemplate::FromFile(std::as_bytes(std::span(Stick)), [](auto...) { return nullptr; })
        ->Root()
        .Copy({.Parent = canvas})
        ->Get<Kit::Panel>()
        ->SetSource(pilot);

    meter.Run(state, [&](int frame) {
        constexpr int First = 3; // what was never drawn can't be touched
        if (frame < First) return;
        // The finger goes from 700 to 799 and jumps back every hundred frames.
        Kit::Input::Touch(1, {700.0f + static_cast<float>(frame % 100), 360},
                          frame == First ? Kit::PointerPhase::Began : Kit::PointerPhase::Moved);
        Kit::Input::Advance();
    });
    // If the touches no longer arrived, the frames would only look fast, so the run is reported as
    // failed.
    if (pilot->Axis().X <= 0) state.SkipWithError("The view model heard nothing");
    // The input belongs to the whole program and this finger is never lifted; the next benchmark
    // shouldn't find it still down.
    Kit::Input::Reset();
}
BENCHMARK(Drag)->Unit(benchmark::kMicrosecond);

} // namespace Code::Widgets
