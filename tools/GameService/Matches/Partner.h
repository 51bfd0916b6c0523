#pragma once

#include <string>
#include <vector>

namespace Tools::GameService {

/// So that they come to the functions below alone. Threads take this over from the one that starts them.
void BlockEndSignals();
/// Until somebody wants this process to end.
void AwaitEndSignal();

/// Starts the program with the service's address in MURBLE_SERVICE, and gives its exit code. It doesn't
/// outlive this process: whoever ends the one ends the other.
int RunPartner(std::vector<std::string> program, const std::string& serviceAddress);

} // namespace Tools::GameService
