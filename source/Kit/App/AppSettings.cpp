/*
 * Hands the loaded settings over to the tables of sorting layers, object layers, input axes and
 * color names.
 */
#include "Kit/App/AppSettings.h"

#include "Kit/Draw/SortingLayer.h"
#include "Kit/Input/Input.h"
#include "Kit/Scene/ObjectLayers.h"

namespace Kit {

MEMBERS(AppSettings);

void AppSettings::Apply() const {
    SortingLayer::SetNames({SortingLayers.begin(), SortingLayers.end()});
    Kit::ObjectLayers::SetNames({ObjectLayers.begin(), ObjectLayers.end()});
    Input::SetAxes(Axes);
    // Copied because the field's keys are Core::Text and the table's are std::string.
    std::map<std::string, Color, std::less<>> names;
    for (const auto& [name, color] : Colors) names.emplace(std::string(name), color);
    Color::SetNames(std::move(names));
}

} // namespace Kit
