#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"

#include <limits>

namespace Game::Common::Definitions::Models::Attributes {

/// The attributes that the arsenal shows.
ENUM(AttributeTypeForUi, int, Undefined, Health, Stamina, Speed, Armor, BaseFireRate, BaseDamage,
     BaseDamageType, BaseReloadDuration, RageAccumulateRate, RageDamage, RageDamageType, RageReloadDuration,
     PerkDurationMs, PerkCooldownMs, PerkTarget, PerkDistance);

struct AttributeValueRange {
    RECORD(AttributeValueRange);
    float From = -std::numeric_limits<float>::infinity(); // not part of the range
    float To = std::numeric_limits<float>::infinity();    // part of it
    Core::Text Text;
};

/// Some values are shown as words.
struct AttributeValueTextRepresentationDef {
    RECORD(AttributeValueTextRepresentationDef);

    Core::SortedMap<AttributeTypeForUi, Core::List<Core::Box<AttributeValueRange>>> ValueRanges = Core::New;

    /// Empty where no range holds the value.
    std::string GetTextForValue(AttributeTypeForUi attributeType, float value) const;
};

} // namespace Game::Common::Definitions::Models::Attributes
