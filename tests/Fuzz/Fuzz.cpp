/*
 * Feeds each input from the fuzzer to the target that TARGET selects, looked up once at the first
 * input.
 */
#include "Core/Base/Error.h"
#include "tests/Fuzz/Targets.h"

#include <algorithm>
#include <cstdlib>

/// What clang's fuzzer calls; the variable TARGET names the target.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    static const auto& target = []() -> const Fuzz::Target& {
        const char* name = std::getenv("TARGET");
        const auto targets = Fuzz::Targets();
        const auto found = std::ranges::find(targets, name ? name : "", &Fuzz::Target::Name);
        if (found == targets.end()) Core::Fail(Core::ErrorKind::Argument, "TARGET names no target");
        return *found;
    }();
    // Core::Error counts as an orderly refusal of the input; an exception of another type leaves
    // the function.
    try {
        target.Run(std::as_bytes(std::span(data, size)));
    } catch (const Core::Error&) {
    }
    return 0;
}
