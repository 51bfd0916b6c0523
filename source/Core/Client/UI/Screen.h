#pragma once

#include <algorithm>
#include <cstddef>
#include <string_view>

namespace Core::Client::UI {

namespace Detail {

template <size_t N> struct Letters {
    constexpr Letters(const char (&text)[N]) { std::copy_n(text, N, Text); }
    char Text[N];
};

} // namespace Detail

/// The resource that shows a view model; it stands in the class line:
/// Screen<"prefabs_screens_settingsscreen">.
struct ScreenResource {
    std::string_view Id;
};

template <Detail::Letters Id> struct Screen {
    static constexpr ScreenResource Mark{Id.Text};
};

} // namespace Core::Client::UI
