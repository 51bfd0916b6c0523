#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Definitions::Models::Attributes {

/// Modifiers that work together.
struct AttributeBoosterDef {
    RECORD(AttributeBoosterDef);
    int Id = 0;
    Core::List<int> AttributeModifiers; // their ids
};

} // namespace Game::Common::Definitions::Models::Attributes
