#pragma once

#include "Core/Reflection/Describe.h"
#include "Game/Common/Base/Vector2.h"

namespace Game::Common::Fight {

/// For a property that holds a vector in hundredths: both sides compute with what travels.
///
///     PROPERTY(WalkAxis, Hundredths) = {};
struct Hundredths;

} // namespace Game::Common::Fight

template <> struct Core::Detail::PropertyOf<Game::Common::Fight::Hundredths> {
    using Value = Game::Common::Base::Vector2;
    using Stored = Value;
    static constexpr const void* Traits = nullptr;
    static void Adjust(Value& value) { value = value.Round(2); }
};
