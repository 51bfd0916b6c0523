/*
 * Turns a value of a described type into log text by walking its TypeInfo. Append() handles nil,
 * the depth limit, names and text forms first, then picks a helper by kind; the helpers call
 * Append() again for their parts, and all extend the same string. Each record, list, set or map on
 * the way lowers the depth by one, which bounds the recursion.
 */
#include "Core/Records/Print.h"

#include "Core/Chron/ExtensionsDateTime.h"
#include "Core/Records/Family.h"
#include "Core/Records/Untyped.h"

namespace Core {

using Untyped::As;

namespace {

/// Deeper values show as "…".
constexpr int MaxDepth = 16;

void Append(std::string& text, const TypeInfo& type, const void* value, int depth);

// Writes the separator before every item but the first, so callers need not know which item is
// last; Next() must come before the item's text.
class Joiner {
public:
    explicit Joiner(std::string& text) : _text(text) {}
    void Next() {
        if (!_first) _text += ", ";
        _first = false;
    }

private:
    std::string& _text;
    bool _first = true;
};

void AppendRecord(std::string& text, const RecordInfo& info, const void* record, int depth) {
    text += info.ShortName();
    if (info.HoldsSecrets()) return;
    text += " { ";
    Joiner joiner(text);
    for (const auto* level = &info; level; level = level->Base()) {
        for (const auto& field : level->OwnFields()) {
            joiner.Next();
            text += field.Name;
            text += ": ";
            // A base field's offset counts from the start of the base, so the base has to lie at
            // the start of the record.
            Append(text, *field.Type, static_cast<const std::byte*>(record) + field.Offset, depth);
        }
    }
    text += " }";
}

void AppendList(std::string& text, const TypeInfo& type, const void* value, int depth) {
    text += '[';
    Joiner joiner(text);
    const auto* item = static_cast<const std::byte*>(type.List->Items(value));
    // Items lie side by side, so a step of the item's size reaches the next one.
    for (size_t i = 0; i < type.List->Count(value); ++i, item += type.List->Item->Size) {
        joiner.Next();
        Append(text, *type.List->Item, item, depth);
    }
    text += ']';
}

void AppendSet(std::string& text, const TypeInfo& type, const void* value, int depth) {
    text += '[';
    Joiner joiner(text);
    type.Set->Each(value, [&](const void* item) {
        joiner.Next();
        Append(text, *type.Set->Item, item, depth);
    });
    text += ']';
}

void AppendMap(std::string& text, const TypeInfo& type, const void* value, int depth) {
    text += "{ ";
    Joiner joiner(text);
    type.Map->Each(value, [&](const void* key, const void* item) {
        joiner.Next();
        Append(text, *type.Map->Key, key, depth);
        text += ": ";
        Append(text, *type.Map->Item, item, depth);
    });
    text += " }";
}

bool IsNil(const TypeInfo& type, const void* value) {
    switch (type.Kind) {
    case TypeKind::Text: return As<Text>(value).IsNil();
    case TypeKind::Bytes:
    case TypeKind::List: return type.List->IsNil(value);
    case TypeKind::Set: return type.Set->IsNil(value);
    case TypeKind::Map: return type.Map->IsNil(value);
    case TypeKind::Optional:
    case TypeKind::Box: return !type.Optional->Get(value);
    case TypeKind::Poly: return !type.Poly->Get(value);
    case TypeKind::Reference: return !type.Reference->Address(value);
    default: return false;
    }
}

void Append(std::string& text, const TypeInfo& type, const void* value, int depth) {
    const auto out = std::back_inserter(text);
    // Comes before the depth check, so nil still shows as such at the limit, and the kinds below
    // that call Get() can rely on a value.
    if (IsNil(type, value)) {
        text += "<null>";
        return;
    }
    if (depth == 0) {
        text += "…";
        return;
    }
    // An enumeration has the kind of its underlying integer and would otherwise print as a number.
    if (type.Enum) {
        text += NameOf(type.Enum(), ReadInteger(type, value));
        return;
    }
    if (type.Text && type.Kind != TypeKind::DateTime) {
        text += type.Text(value);
        return;
    }
    // Goes by the table and not by the kind, since a packed record has the kind Packed but still
    // shows its fields.
    if (type.Record) return AppendRecord(text, type.Record(), value, depth - 1);
    switch (type.Kind) {
    case TypeKind::Bool: text += As<bool>(value) ? "True" : "False"; break;
    case TypeKind::Float: fmt::format_to(out, "{}", As<float>(value)); break;
    case TypeKind::Double: fmt::format_to(out, "{}", As<double>(value)); break;
    // ReadInteger() gives an int64_t, so the largest uint64_t would come out as -1 in the default
    // case.
    case TypeKind::UInt64: fmt::format_to(out, "{}", As<uint64_t>(value)); break;
    case TypeKind::String: fmt::format_to(out, "\"{}\"", As<std::string>(value)); break;
    case TypeKind::Text: fmt::format_to(out, "\"{}\"", As<Text>(value)); break;
    case TypeKind::DateTime: text += ToIso8601Trimmed(As<DateTime>(value)); break;
    case TypeKind::Optional:
    case TypeKind::Box: Append(text, *type.Optional->Item, type.Optional->Get(value), depth); break;
    case TypeKind::Bytes:
    case TypeKind::List: AppendList(text, type, value, depth - 1); break;
    case TypeKind::Set: AppendSet(text, type, value, depth - 1); break;
    case TypeKind::Map: AppendMap(text, type, value, depth - 1); break;
    case TypeKind::Poly: {
        const void* record = type.Poly->Get(value);
        AppendRecord(text, type.Poly->Record(record), record, depth - 1);
        break;
    }
    // Only the target's type is named; following the reference could run in circles.
    case TypeKind::Reference: text += Detail::DottedName(type.Reference->Target); break;
    case TypeKind::Packed:
    case TypeKind::Wire:
    case TypeKind::Other: text += type.Name(); break;
    default: text += std::to_string(ReadInteger(type, value)); break;
    }
}

} // namespace

std::string Print(const TypeInfo& type, const void* value) {
    std::string text;
    Append(text, type, value, MaxDepth);
    return text;
}

std::string Print(const RecordInfo& info, const void* record) {
    std::string text;
    // Starts in the record itself, so its fields get depth 16, where the overload above leaves
    // them 15.
    AppendRecord(text, info, record, MaxDepth);
    return text;
}

} // namespace Core
