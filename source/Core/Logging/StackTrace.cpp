#include "Core/Logging/StackTrace.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <fmt/format.h>
#include <memory>
#include <vector>

namespace Core {

namespace {

std::string FunctionAt(void* address) {
    Dl_info info{};
    if (dladdr(address, &info) == 0 || !info.dli_sname) return "?";
    int status = 0;
    const std::unique_ptr<char, decltype(&free)> name(
        abi::__cxa_demangle(info.dli_sname, nullptr, nullptr, &status), &free);
    return name ? name.get() : info.dli_sname;
}

} // namespace

std::string GetStackTrace() {
    void* addresses[64];
    const int count = backtrace(addresses, std::size(addresses));
    if (count == 0) return "GetFrames return NULL.";
    std::vector<std::string> frames;
    for (int i = 0; i < count; ++i)
        frames.push_back(fmt::format("\"{}  line 0\"", MethodText(FunctionAt(addresses[i]))));
    return fmt::format("[{}]", fmt::join(frames, ", "));
}

std::string MethodText(std::string_view function) {
    // Scopes end at colons outside of brackets; the name ends where its arguments or marks begin.
    size_t type = 0, name = 0, depth = 0, end = function.size();
    for (size_t i = 0; i < function.size(); ++i) {
        const char c = function[i];
        if ((c == '(' || c == '[') && depth == 0) {
            end = i;
            break;
        }
        if (c == '<') ++depth;
        if (c == '>' && depth > 0) --depth;
        if (c == ':' && depth == 0) {
            type = name;
            name = i + 2;
            ++i;
        }
    }
    const auto text = std::string(function.substr(type, end - type));
    return name == 0 ? "T_NULL" + text : text;
}

} // namespace Core
