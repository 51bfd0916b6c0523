// Precompiled for every source; each file still includes what it uses.
#pragma once

#include <algorithm>
#include <array>
#include <atomic>
#include <chrono>
#include <cmath>
#include <condition_variable>
#include <coroutine>
#include <cstddef>
#include <cstdint>
#include <cstring>
#include <filesystem>
#include <functional>
#include <locale>
#include <map>
#include <memory>
#include <mutex>
#include <numeric>
#include <optional>
#include <ranges>
#include <set>
#include <span>
#include <sstream>
#include <stop_token>
#include <string>
#include <string_view>
#include <thread>
#include <type_traits>
#include <typeinfo>
#include <unordered_map>
#include <utility>
#include <variant>
#include <vector>

#include <fmt/format.h>

// Formats what a formatter of ours writes. Without this line each file that names such a type compiles it
// anew.
extern template void
fmt::detail::vformat_to<char>(buffer<char>&, fmt::basic_string_view<char>,
                              fmt::basic_format_args<FMT_BUFFER_CONTEXT(type_identity_t<char>)>, locale_ref);
