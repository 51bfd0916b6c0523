/*
 * Reads an event's records from JSON and works out the factors that follow its parameters. A
 * factor names parameters as texts, but is evaluated with values by position, in the order that
 * `IndexOfParameter` counts.
 */
#include "Kit/Audio/SoundEvent.h"

#include "Core/Records/Json.h"

#include <nlohmann/json.hpp>

namespace Kit {

FIELDS(SoundLayer, Wave, From, Loop, Volume, Pitch);
FIELDS(SoundParameter, Start, Seek);
FIELDS(SoundEvent, Path, Id, Bus, Map, Sustain, Fade, Parameters, Layers, Levels);

SoundFactor SoundFactor::ReadJson(const Core::Json& json) {
    if (!json.is_object()) return {Core::FromJson<float>(json), {}};
    SoundFactor factor;
    for (const auto& [parameter, curve] : Core::FromJson<Core::Map<Core::Text, Curve>>(json))
        factor.Parts.push_back({parameter, curve});
    return factor;
}

// Every `Index` must be set and lie within the values given; `ReadJson` leaves it 0. Without parts
// the result is `Constant`.
float SoundFactor::At(std::span<const float> parameters) const {
    float value = Constant;
    for (const auto& part : Parts) value *= part.Curve.Evaluate(parameters[part.Index]);
    return value;
}

std::optional<size_t> SoundEvent::IndexOfParameter(std::string_view name) const {
    size_t index = 0;
    for (const auto& [parameter, _] : Parameters) {
        if (parameter == name) return index;
        ++index;
    }
    return std::nullopt;
}

} // namespace Kit
