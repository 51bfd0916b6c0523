#pragma once

#include "Kit/Assets/Picture.h"
#include "Kit/Base/Vector4.h"

namespace Kit {

/// The name of a material property, as a number. Make it once: finding it costs a search.
class PropertyId {
public:
    explicit PropertyId(std::string_view name);

    friend bool operator==(PropertyId, PropertyId) = default;

private:
    uint32_t _index;
};

/// Values that a program asks for by name. Numbers, colours and vectors are stored alike, so that a reader
/// need not know how a value was written. Content writes it as { "_ScaleX": 0.25, "_Black": "#FF0000" }.
class PropertySet {
public:
    void Set(PropertyId id, float value) { Put(id, {value, 0, 0, 0}); }
    void Set(PropertyId id, Color value) { Put(id, {value.R, value.G, value.B, value.A}); }
    void Set(PropertyId id, Vector4 value) { Put(id, value); }
    void Set(PropertyId id, Core::Ref<const Picture> value) { Put(id, {}, std::move(value)); }
    void Clear() { _values.clear(); }

    /// Null when it isn't set.
    const Vector4* Find(PropertyId id) const;
    /// Empty when it isn't set.
    Core::Ref<const Picture> FindPicture(PropertyId id) const;

    static PropertySet ReadJson(const Core::Json& json);
    friend bool operator==(const PropertySet&, const PropertySet&) = default;

private:
    struct Entry {
        PropertyId Id;
        Vector4 Value;
        Core::Ref<const Picture> Picture;
        friend bool operator==(const Entry&, const Entry&) = default;
    };

    void Put(PropertyId id, Vector4 value, Core::Ref<const Picture> picture = {});

    std::vector<Entry> _values; // a handful
};

} // namespace Kit
