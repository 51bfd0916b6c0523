#pragma once

namespace Kit {

/// What happens to the program as a whole. Back ends report it.
enum class WindowEvent { GotFocus, LostFocus, Paused, Resumed, LowMemory, Quit };

} // namespace Kit
