#pragma once

#include "Core/Records/Associative.h"
#include "Kit/Assets/DataAsset.h"
#include "Kit/Base/Color.h"
#include "Kit/Input/InputAxis.h"

namespace Kit {

/// What the layer has to know before it reads other content: "settings.AppSettings.json" at the top of the
/// built-in assets.
class AppSettings : public DataAsset {
    CLASS(AppSettings, DataAsset)
    FIELD(SortingLayers, Core::List<std::string>);              // from the back to the front
    FIELD(ObjectLayers, Core::List<std::string>) = {"Default"}; // in order of their numbers
    FIELD(Colors, Core::Map<Core::Text, Kit::Color>);
    FIELD(Axes, Core::List<InputAxis>) = InputAxis::Default();

public:
    /// From now on everybody goes by them.
    void Apply() const;
};

} // namespace Kit
