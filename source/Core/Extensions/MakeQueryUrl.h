#pragma once

#include <string>
#include <utility>
#include <vector>

namespace Core {

using QueryParameters = std::vector<std::pair<std::string, std::string>>;

/// "address?key=value&…" without the pairs that lack a key or a value. Nothing is escaped.
std::string MakeQueryUrl(std::string url, const QueryParameters& parameters);

} // namespace Core
