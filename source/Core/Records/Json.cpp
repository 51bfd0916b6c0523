#include "Core/Records/Json.h"

#include "Core/Base/Ascii.h"
#include "Core/Records/Family.h"
#include "Core/Records/Untyped.h"

#include <cmath>
#include <nlohmann/json.hpp>

namespace Core {

using Untyped::As;
using Untyped::At;

namespace {

constexpr std::string_view VariantKey = "Type";

/// A field or a member of an enumeration; null when there is none of that name.
template <class Items> auto Find(const Items& items, std::string_view name, JsonKeys keys) {
    const auto found = std::ranges::find_if(items, [&](const auto& item) {
        return keys == JsonKeys::Exact ? item.Name == name : SameIgnoringCase(item.Name, name);
    });
    return found != items.end() ? &*found : nullptr;
}

Json RecordToJson(const RecordInfo& info, const void* record) {
    Json json = Json::object();
    auto& fields = json.get_ref<Json::object_t&>();
    fields.reserve(info.Fields().size()); // growing copies all that is in it
    for (const auto& field : info.Fields())
        fields.emplace_back(std::string(field.Name), ToJson(*field.Type, At(record, field)));
    return json;
}

/// JSON keys are texts: "5" for 5, "Apple" for an enumeration.
std::string KeyText(const TypeInfo& type, const void* key) {
    const Json json = ToJson(type, key);
    return json.is_string() ? json.get<std::string>() : json.dump();
}

bool FitsFloat(const Json& json) {
    return json.is_number() && std::abs(json.get<double>()) <= std::numeric_limits<float>::max();
}

class Reader {
public:
    explicit Reader(JsonKeys keys, const ReferenceReader* references = nullptr)
        : _keys(keys)
        , _references(references) {}

    void Read(const TypeInfo& type, void* value, const Json& json) {
        if (type.ReadJson && !(type.Record && json.is_object()))
            return Raising([&] { type.ReadJson(value, json); });
        if (type.Reference && _references) return Raising([&] { (*_references)(type, value, json); });
        switch (type.Kind) {
        case TypeKind::Bool:
            *static_cast<bool*>(value) = Get<bool>(json, json.is_boolean(), "true or false");
            break;
        case TypeKind::Float:
            *static_cast<float*>(value) = Get<float>(json, FitsFloat(json), "a number");
            break;
        case TypeKind::Double:
            *static_cast<double*>(value) = Get<double>(json, json.is_number(), "a number");
            break;
        case TypeKind::String:
            *static_cast<std::string*>(value) = Get<std::string>(json, json.is_string(), "a text");
            break;
        case TypeKind::Text:
            if (json.is_null())
                *static_cast<Text*>(value) = Text();
            else
                *static_cast<Text*>(value) = Get<std::string>(json, json.is_string(), "a text");
            break;
        case TypeKind::Optional:
        case TypeKind::Box:
            if (json.is_null())
                type.Optional->Clear(value);
            else
                Read(*type.Optional->Item, type.Optional->Make(value), json);
            break;
        case TypeKind::Bytes:
        case TypeKind::List: ReadList(*type.List, value, json); break;
        case TypeKind::Set: ReadSet(*type.Set, value, json); break;
        case TypeKind::Map: ReadMap(*type.Map, value, json); break;
        case TypeKind::Poly: ReadPoly(*type.Poly, value, json); break;
        case TypeKind::Packed:
        case TypeKind::Record:
            if (type.Record)
                ReadRecord(type.Record(), value, json);
            else
                ReadPacked(*type.Packed, value, json);
            break;
        default: ReadScalar(type, value, json);
        }
    }

private:
    [[noreturn]] void Refuse(const std::string& reason) const {
        if (_path.empty()) Core::Fail(ErrorKind::InvalidData, reason);
        Core::Fail(ErrorKind::InvalidData, "{0}: {1}", _path, reason);
    }

    template <class T> T Get(const Json& json, bool fits, std::string_view wanted) const {
        if (!fits)
            Refuse(Format("{0} is wanted, not {1}", wanted,
                          json.is_structured() ? json.type_name() : json.dump()));
        return json.get<T>();
    }

    /// Reads something that lies below the present place.
    template <class F> void Below(const std::string& step, F read) {
        const auto length = _path.size();
        _path += step;
        read();
        _path.resize(length);
    }

    /// Adds the place to what somebody else's reading raises.
    void Raising(FunctionRef<void()> read) const {
        try {
            read();
        } catch (const std::exception& error) {
            Refuse(error.what());
        }
    }

    void ReadScalar(const TypeInfo& type, void* value, const Json& json) {
        if (&type == &TypeOf<Json>) {
            *static_cast<Json*>(value) = json;
            return;
        }
        if (json.is_string()) {
            const auto text = json.get<std::string>();
            if (type.Enum) return ReadEnum(type, value, text);
            if (type.Parse && type.Parse(value, text)) return;
            Refuse(Format("\"{0}\" is no {1}", text, type.Name()));
        }
        if (type.Kind == TypeKind::Other) Refuse(type.Name() + " can't be read from JSON");
        const auto number = Get<int64_t>(json, json.is_number_integer(), "a whole number");
        // One above the range of int64_t comes out negative, as a UInt64 wants it and nobody else.
        const bool isLarge = number < 0 && json.is_number_unsigned();
        const bool fits = number >= 0 || isLarge == (type.Kind == TypeKind::UInt64);
        if (!fits || !WriteInteger(type, value, number)) Refuse(json.dump() + " doesn't fit");
    }

    /// "Vip", or several flags: "RoleAdSkip | RoleVipPass".
    void ReadEnum(const TypeInfo& type, void* value, std::string_view names) {
        int64_t number = 0;
        while (!names.empty()) {
            const auto end = std::min(names.find(" | "), names.size());
            const auto* member = Find(type.Enum().Members(), names.substr(0, end), _keys);
            if (!member)
                Refuse(Format("{0} has no member \"{1}\"", type.Enum().Name(), names.substr(0, end)));
            number |= member->Value;
            names.remove_prefix(std::min(end + 3, names.size()));
        }
        WriteInteger(type, value, number);
    }

    void ReadPacked(const PackedInfo& packed, void* value, const Json& json) {
        int64_t integer = 0;
        Read(*packed.Integer, &integer, json);
        packed.Decode(value, &integer);
    }

    void ReadRecord(const RecordInfo& info, void* record, const Json& json) {
        if (json.is_array() && json.size() == info.Fields().size())
            return ReadFieldsInOrder(info, record, json);
        if (!json.is_object()) Refuse(Format("an object for {0} is wanted", info.Name()));
        for (const auto& [key, member] : json.items()) {
            if (info.Family() && key == VariantKey) continue;
            const auto* field = Find(info.Fields(), key, _keys);
            if (field)
                Below(_path.empty() ? key : "." + key,
                      [&] { Read(*field->Type, At(record, *field), member); });
            else if (_keys != JsonKeys::Lenient)
                Refuse(Format("{0} has no field \"{1}\"", info.Name(), key));
        }
    }

    void ReadFieldsInOrder(const RecordInfo& info, void* record, const Json& json) {
        for (size_t i = 0; i < json.size(); ++i) {
            const auto& field = info.Fields()[i];
            Below(Format("[{0}]", i), [&] { Read(*field.Type, At(record, field), json[i]); });
        }
    }

    void ReadPoly(const PolyInfo& poly, void* value, const Json& json) {
        if (json.is_null()) {
            poly.Make(value, nullptr);
            return;
        }
        const auto& family = poly.Family();
        const auto variant = json.find(VariantKey);
        const auto name = variant != json.end() && variant->is_string() ? variant->get<std::string>() : "";
        const auto* record = family.Find(name);
        if (!record) Refuse(Format("{0} has no variant \"{1}\"", family.Name(), name));
        ReadRecord(*record, poly.Make(value, record), json);
    }

    void ReadList(const ListInfo& list, void* value, const Json& json) {
        list.Reset(value, json.is_null());
        if (json.is_null()) return;
        if (!json.is_array()) Refuse("a list is wanted");
        for (size_t i = 0; i < json.size(); ++i)
            Below(Format("[{0}]", i), [&] { Read(*list.Item, list.Append(value), json[i]); });
    }

    void ReadSet(const SetInfo& set, void* value, const Json& json) {
        set.Reset(value, json.is_null());
        if (json.is_null()) return;
        if (!json.is_array()) Refuse("a list is wanted");
        for (size_t i = 0; i < json.size(); ++i)
            Below(Format("[{0}]", i),
                  [&] { set.Add(value, [&](void* item) { Read(*set.Item, item, json[i]); }); });
    }

    void ReadMap(const MapInfo& map, void* value, const Json& json) {
        map.Reset(value, json.is_null());
        if (json.is_null()) return;
        if (!json.is_object()) Refuse("an object is wanted");
        for (const auto& [key, member] : json.items()) {
            Below(Format("[{0}]", key), [&] {
                const bool added = map.Add(value, [&](void* keyValue, void* item) {
                    ReadKey(*map.Key, keyValue, key);
                    Read(*map.Item, item, member);
                });
                if (!added) Refuse("the key stands there twice");
            });
        }
    }

    void ReadKey(const TypeInfo& type, void* value, const std::string& key) {
        const bool isNumber = type.Kind != TypeKind::Text && Json::accept(key);
        Read(type, value, isNumber ? Json::parse(key) : Json(key));
    }

    JsonKeys _keys;
    const ReferenceReader* _references;
    std::string _path;
};

} // namespace

Json ToJson(const TypeInfo& type, const void* value) {
    switch (type.Kind) {
    case TypeKind::Bool: return As<bool>(value);
    case TypeKind::Float: return As<float>(value);
    case TypeKind::Double: return As<double>(value);
    case TypeKind::String: return As<std::string>(value);
    case TypeKind::Text: return As<Text>(value).IsNil() ? Json() : Json(As<Text>(value).String());
    case TypeKind::Optional:
    case TypeKind::Box: {
        const void* item = type.Optional->Get(value);
        return item ? ToJson(*type.Optional->Item, item) : Json();
    }
    case TypeKind::Bytes:
    case TypeKind::List: {
        if (type.List->IsNil(value)) return {};
        Json json = Json::array();
        json.get_ref<Json::array_t&>().reserve(type.List->Count(value));
        const auto* item = static_cast<const std::byte*>(type.List->Items(value));
        for (size_t i = 0; i < type.List->Count(value); ++i, item += type.List->Item->Size)
            json.push_back(ToJson(*type.List->Item, item));
        return json;
    }
    case TypeKind::Set: {
        if (type.Set->IsNil(value)) return {};
        Json json = Json::array();
        type.Set->Each(value, [&](const void* item) { json.push_back(ToJson(*type.Set->Item, item)); });
        return json;
    }
    case TypeKind::Map: {
        if (type.Map->IsNil(value)) return {};
        Json json = Json::object();
        json.get_ref<Json::object_t&>().reserve(type.Map->Count(value));
        type.Map->Each(value, [&](const void* key, const void* item) {
            json[KeyText(*type.Map->Key, key)] = ToJson(*type.Map->Item, item);
        });
        return json;
    }
    case TypeKind::Poly: {
        const void* record = type.Poly->Get(value);
        if (!record) return {};
        const auto& info = type.Poly->Record(record);
        Json json = {{std::string(VariantKey), std::string(info.ShortName())}};
        json.update(RecordToJson(info, record));
        return json;
    }
    case TypeKind::Record: return RecordToJson(type.Record(), value);
    case TypeKind::Packed: {
        if (type.Record) return RecordToJson(type.Record(), value);
        int64_t integer = 0;
        type.Packed->Encode(value, &integer);
        return ToJson(*type.Packed->Integer, &integer);
    }
    default: break;
    }
    if (&type == &TypeOf<Json>) return As<Json>(value);
    if (type.Text) return type.Text(value);
    const auto number = ReadInteger(type, value);
    const auto* member = type.Enum ? type.Enum().Find(number) : nullptr;
    if (member) return std::string(member->Name);
    return type.Kind == TypeKind::UInt64 ? Json(static_cast<uint64_t>(number)) : Json(number);
}

void FromJson(const TypeInfo& type, void* value, const Json& json, JsonKeys keys) {
    Reader(keys).Read(type, value, json);
}

void FromJson(const TypeInfo& type, void* value, const Json& json, ReferenceReader references,
              JsonKeys keys) {
    Reader(keys, &references).Read(type, value, json);
}

} // namespace Core
