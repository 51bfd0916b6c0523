/*
 * Guards the wire schema of the player messages with a digest. Starting from the message family,
 * it follows fields into nested records and families, writes one line for each record found, and
 * compares the MD5 of the text with a known value. Field names aren't part of the text; record
 * names, codes, and the types and order of fields are.
 */
#include "Core/Base/Hex.h"
#include "Core/Io/Digest.h"
#include "Game/Common/Protocol/PlayerMessage.h"

#include <gtest/gtest.h>

namespace Game::Common::Protocol {

using Core::TypeInfo, Core::TypeKind;

/// Everything about the messages that decides their bytes, as a text.
class Schema {
public:
    explicit Schema(const Core::Family& family) { Add(family); }

    std::string Text() const {
        std::string text;
        for (const auto& [name, description] : _records) text += name + ": " + description + "\n";
        return text;
    }

private:
    void Add(const Core::Family& family) {
        for (const auto* record : family.Variants())
            Add(*record, fmt::format("{} {}", family.Extension(), record->Code()));
    }

    void Add(const Core::RecordInfo& record, std::string description = "") {
        // The name is entered before the fields are followed. A record that contains itself,
        // directly or through others, then returns here instead of recursing forever.
        if (!_records.try_emplace(record.Name()).second) return;
        for (const auto& field : record.Fields()) description += " " + Describe(*field.Type);
        _records[record.Name()] = description;
    }

    std::string Describe(const TypeInfo& type) {
        switch (type.Kind) {
        case TypeKind::Int8:
        case TypeKind::Int16:
        case TypeKind::Int32:
        case TypeKind::Int64: return fmt::format("int{}", type.Size);
        case TypeKind::UInt8:
        case TypeKind::UInt32:
        case TypeKind::UInt64: return fmt::format("uint{}", type.Size);
        // A packed value counts as the integer that carries it, so the digest doesn't see its own
        // type.
        case TypeKind::Packed: return Describe(*type.Packed->Integer);
        case TypeKind::Optional:
        // Both are written alike, as the item or nothing, and so share a mark; lists and sets
        // share brackets in the same way.
        case TypeKind::Box: return Describe(*type.Optional->Item) + "?";
        case TypeKind::List: return "[" + Describe(*type.List->Item) + "]";
        case TypeKind::Set: return "[" + Describe(*type.Set->Item) + "]";
        case TypeKind::Map: return "{" + Describe(*type.Map->Key) + ":" + Describe(*type.Map->Item) + "}";
        // Describing a nested type also adds its own line, which is how the walk gets beyond the
        // first family.
        case TypeKind::Record: Add(type.Record()); return type.Record().Name();
        case TypeKind::Poly: Add(type.Poly->Family()); return type.Poly->Family().Name();
        default: return type.Name();
        }
    }

    // Sorted by name, so the text doesn't depend on the order in which records are reached.
    std::map<std::string, std::string> _records;
};

TEST(Messages, KeepTheSchemaThatServersKnow) {
    const auto text = Schema(PlayerMessage::FamilyOf_()).Text();
    EXPECT_EQ(Core::ToHexString(Core::Md5(std::as_bytes(std::span(text)))),
              "4faeb546682e6fef05bf86621f039932")
        << "Servers compare the SerializerHash of ClientIdentityVersion: give the build a new one, then note "
           "the "
           "new digest here.";
}

} // namespace Game::Common::Protocol
