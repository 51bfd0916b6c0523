/*
 * Makes dotted names out of C++ spellings: TypeName demangles the name of a runtime type, and
 * DottedName puts a dot for each "::" and drops anonymous namespaces.
 */
#include "Core/Base/TypeName.h"

#include <cxxabi.h>
#include <memory>

namespace Core {

namespace Detail {

std::string DottedName(std::string_view spelled) {
    constexpr std::string_view nameless = "(anonymous namespace)::";
    std::string name;
    for (size_t i = 0; i < spelled.size(); ++i) {
        if (spelled.substr(i).starts_with(nameless)) {
            // One less than the length, as the loop adds the last step.
            i += nameless.size() - 1;
            continue;
        }
        if (spelled[i] != ':') {
            name += spelled[i];
            continue;
        }
        name += '.';
        ++i;
    }
    return name;
}

} // namespace Detail

std::string TypeName(const std::type_info& type) {
    int status = 0;
    // The demangler allocates with malloc, hence free. It gives null on failure, and the raw name
    // serves instead.
    const std::unique_ptr<char, decltype(&free)> spelled(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), &free);
    return Detail::DottedName(spelled ? spelled.get() : type.name());
}

} // namespace Core
