#pragma once

#include "Core/Records/Type.h"

namespace Kit {

/// One of the layers that lie over each other on the map, by a name from the settings. The layer itself knows
/// "Default" only.
class SortingLayer {
public:
    constexpr SortingLayer() = default;
    /// An unknown name is an error.
    SortingLayer(std::string_view name);

    /// From the back to the front; "Default" is added at the back unless it is among them.
    static void SetNames(std::vector<std::string> names);

    const std::string& Name() const;
    int Index() const { return _index; }

    static std::optional<SortingLayer> Parse(std::string_view name) { return SortingLayer(name); }
    static SortingLayer ReadJson(const Core::Json& json);
    friend auto operator<=>(SortingLayer, SortingLayer) = default;

private:
    static std::vector<std::string>& Names();

    int _index = 0;
};

} // namespace Kit

template <> struct std::hash<Kit::SortingLayer> {
    size_t operator()(Kit::SortingLayer layer) const { return static_cast<size_t>(layer.Index()); }
};
