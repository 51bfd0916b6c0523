#pragma once

#include <string>

namespace Kit {

/// A box of the system, for what happens while there is no screen of ours. Waits until it is closed.
void ShowProblem(const std::string& title, const std::string& text);

} // namespace Kit
