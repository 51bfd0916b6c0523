/*
 * Groups what the game defines about attributes: the attributes, their modifiers and boosters, and
 * one definition for their text form.
 */
#pragma once

#include "Core/Records/Associative.h"
#include "Game/Common/Definitions/Models/Attributes/AttributeBoosterDef.h"
#include "Game/Common/Definitions/Models/Attributes/AttributeDef.h"
#include "Game/Common/Definitions/Models/Attributes/AttributeValueTextRepresentationDef.h"
#include "Game/Common/Definitions/Models/Defs.h"

namespace Game::Common::Definitions::Models::Dto {

struct DefinitionAttributeDto {
    RECORD(DefinitionAttributeDto);

    // The key allows one definition per type. A name before :: skips data members, so Attributes::
    // below still means the namespace.
    Core::SortedMap<Attributes::AttributeType, Core::Box<Attributes::AttributeDef>> Attributes;
    Defs<Attributes::AttributeModifierDef> AttributeModifiers;
    Core::Box<Attributes::AttributeValueTextRepresentationDef> AttributeValueTextRepresentationDef;
    Defs<Attributes::AttributeBoosterDef> AttributeBoosterDefs;
};

} // namespace Game::Common::Definitions::Models::Dto
