#pragma once

#include <string>
#include <string_view>

namespace Core {

/// The functions that the calling thread is in, innermost first: ["Shop::Buy  line 0", …]. The program
/// doesn't know its source files and lines.
std::string GetStackTrace();

/// "Shop::Buy" for "Demo::Shop::Buy(int)", "T_NULLmain" for "main".
std::string MethodText(std::string_view function);

} // namespace Core
