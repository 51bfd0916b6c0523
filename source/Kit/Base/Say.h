#pragma once

#include "Core/Base/FunctionRef.h"
#include "Core/Logging/ILogger.h"
#include "Kit/Base/Life.h"

namespace Kit {

/// Writes to the layer's own log, for what a scene has to say to those who author it.
void Say(Core::LogLevel level, std::string_view text);
/// The same with the place of the object or component that it is about.
void Say(Core::LogLevel level, std::string_view text, const Living& about);

/// Runs a callback of an object or component. What it raises is reported with its place, and stops nobody
/// else.
bool Guarded(const Living& owner, Core::FunctionRef<void()> call);

} // namespace Kit
