#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"
#include "Kit/Audio/Wave.h"
#include "Kit/Base/Curve.h"
#include "Kit/Base/Hash128.h"
#include "Kit/Base/Range.h"

namespace Kit {

/// A factor that may follow parameters of its event: 0.8, or { "Speed": [[0, 1], [1, 1.5]] }.
struct SoundFactor {
    struct Part {
        std::string Parameter;
        Kit::Curve Curve;
        size_t Index = 0; // of the parameter in its event

        friend bool operator==(const Part&, const Part&) = default;
    };
    float Constant = 1;
    std::vector<Part> Parts;

    static SoundFactor ReadJson(const Core::Json& json);
    float At(std::span<const float> parameters) const;

    friend bool operator==(const SoundFactor&, const SoundFactor&) = default;
};

struct SoundLayer {
    RECORD(SoundLayer);
    Core::Text Wave;
    float From = 0; // seconds from the start of the event
    bool Loop = false;
    SoundFactor Volume;
    SoundFactor Pitch;

    Core::Ref<const Kit::Wave> Sound; // what the bank has under that name
};

struct SoundParameter {
    RECORD(SoundParameter);
    float Start = 0;
    float Seek = 0; // how far it moves in a second; 0: at once
};

/// What a bank tells of one event. It never changes after loading.
struct SoundEvent {
    RECORD(SoundEvent);
    Core::Text Path;
    Hash128 Id; // from the path when the bank gives none
    Core::Text Bus;
    std::optional<Range> Map;     // a sound of the map fades from the first distance to the second
    std::optional<float> Sustain; // the second at which it waits to be keyed off
    Range Fade;                   // seconds in, seconds out
    Core::Map<Core::Text, SoundParameter> Parameters;
    Core::List<SoundLayer> Layers;
    Core::Map<Core::Text, float> Levels; // decibels that it adds to buses while it runs

    std::optional<size_t> IndexOfParameter(std::string_view name) const;
};

} // namespace Kit
