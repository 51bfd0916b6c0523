/*
 * Appends pairs to an address; the '?' goes to the first pair written, even when earlier ones were
 * skipped.
 */
#include "Core/Extensions/MakeQueryUrl.h"

namespace Core {

std::string MakeQueryUrl(std::string url, const QueryParameters& parameters) {
    char separator = '?';
    for (const auto& [key, value] : parameters) {
        if (key.empty() || value.empty()) continue;
        url += std::exchange(separator, '&') + key + '=' + value;
    }
    return url;
}

} // namespace Core
