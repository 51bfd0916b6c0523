/*
 * Teaches msgpack-cxx to write and read our types, so that the library can be compared with our
 * own codec. THROUGH_MSGPACK turns a record into an array of its fields, and the specializations
 * below handle what the fields are made of: enums, times, texts, boxes, lists, sets and maps. Each
 * pack has a matching convert, and the two must agree on the form. Types that can be nil are
 * written as MessagePack's nil and come back as such.
 */
#pragma once

#include "Core/Base/ForEach.h"
#include "Core/Records/Associative.h"
#include "Core/Records/Family.h"

#define MSGPACK_NO_BOOST
#include <msgpack.hpp>

/// Lets msgpack-cxx write and read a record of ours: THROUGH_MSGPACK(Place, X, Y)
#define THROUGH_MSGPACK(Record, ...)                                                                         \
    template <> struct msgpack::adaptor::pack<Record> {                                                      \
        template <class Stream> auto& operator()(msgpack::packer<Stream>& out, const Record& value) const {  \
            out.pack_array(Record::RecordOf_().Fields().size());                                             \
            FOR_EACH(PACK_FIELD, __VA_ARGS__)                                                                \
            return out;                                                                                      \
        }                                                                                                    \
    };                                                                                                       \
    template <> struct msgpack::adaptor::convert<Record> {                                                   \
        const msgpack::object& operator()(const msgpack::object& in, Record& value) const {                  \
            const msgpack::object* item = in.via.array.ptr;                                                  \
            if (in.type != msgpack::type::ARRAY || in.via.array.size != Record::RecordOf_().Fields().size()) \
                throw msgpack::type_error();                                                                 \
            FOR_EACH(CONVERT_FIELD, __VA_ARGS__)                                                             \
            return in;                                                                                       \
        }                                                                                                    \
    }
// For use inside THROUGH_MSGPACK only, as it relies on the names out and value there. Being
// macros, these two may be defined after it, for they are expanded where it is used.
#define PACK_FIELD(Name) out.pack(value.Name);
// Moves on by one item per field, so the fields are read in the order in which they were written.
// The size was compared with the record's field count before the first step.
#define CONVERT_FIELD(Name) (item++)->convert(value.Name);

namespace msgpack {
// The library declares pack and convert in this versioned namespace, and partial specializations
// have to belong to the same one.
MSGPACK_API_VERSION_NAMESPACE(v1) {
    namespace adaptor {

    // An enum travels as its underlying integer, so renaming a member changes nothing, but
    // renumbering it does.
    template <class T>
        requires std::is_enum_v<T>
    struct pack<T> {
        template <class Stream> auto& operator()(msgpack::packer<Stream>& out, T value) const {
            return out.pack(static_cast<std::underlying_type_t<T>>(value));
        }
    };
    template <class T>
        requires std::is_enum_v<T>
    struct convert<T> {
        const msgpack::object& operator()(const msgpack::object& in, T& value) const {
            // A number too large for the underlying type throws, but one that fits is taken even
            // if no member has that value.
            value = static_cast<T>(in.as<std::underlying_type_t<T>>());
            return in;
        }
    };

    // Both kinds of time travel as a bare tick count, so the reader must know from the field which
    // of them it is.
    template <class T>
        requires std::is_same_v<T, Core::DateTime> || std::is_same_v<T, Core::TimeSpan>
    struct pack<T> {
        template <class Stream> auto& operator()(msgpack::packer<Stream>& out, T value) const {
            return out.pack(value.Ticks());
        }
    };
    template <class T>
        requires std::is_same_v<T, Core::DateTime> || std::is_same_v<T, Core::TimeSpan>
    struct convert<T> {
        const msgpack::object& operator()(const msgpack::object& in, T& value) const {
            value = T(in.as<int64_t>());
            return in;
        }
    };

    template <> struct pack<Core::Text> {
        template <class Stream>
        auto& operator()(msgpack::packer<Stream>& out, const Core::Text& value) const {
            // A nil text and one of zero length stay apart: the first is written as nil, the
            // second as a string.
            return value.IsNil() ? out.pack_nil() : out.pack(value.String());
        }
    };
    template <> struct convert<Core::Text> {
        const msgpack::object& operator()(const msgpack::object& in, Core::Text& value) const {
            value = in.is_nil() ? Core::Text() : Core::Text(in.as<std::string>());
            return in;
        }
    };

    // The content is written as it is, with no wrapper, so a full box looks just like a plain
    // value.
    template <class T> struct pack<Core::Box<T>> {
        template <class Stream>
        auto& operator()(msgpack::packer<Stream>& out, const Core::Box<T>& value) const {
            return value ? out.pack(*value) : out.pack_nil();
        }
    };
    template <class T> struct convert<Core::Box<T>> {
        const msgpack::object& operator()(const msgpack::object& in, Core::Box<T>& value) const {
            // A new box is put in place before its content is read, so nothing of an earlier value
            // can remain.
            if (in.is_nil())
                value = nullptr;
            else
                in.convert(*(value = Core::Box<T>(Core::New)));
            return in;
        }
    };

    template <class T> struct pack<Core::List<T>> {
        template <class Stream>
        auto& operator()(msgpack::packer<Stream>& out, const Core::List<T>& value) const {
            // Nil and empty differ on the wire: a nil list is the byte C0, an empty one the byte
            // 90, an array of no items.
            if (value.IsNil()) return out.pack_nil();
            out.pack_array(value.size());
            for (const auto& item : value) out.pack(item);
            return out;
        }
    };
    template <class T> struct convert<Core::List<T>> {
        const msgpack::object& operator()(const msgpack::object& in, Core::List<T>& value) const {
            // Starts from a new list, nil or empty as the input says, so earlier items are gone
            // before any are read.
            value = in.is_nil() ? Core::List<T>() : Core::List<T>(Core::New);
            if (in.is_nil()) return in;
            // The parts of via share their memory, so the type has to be checked before the array
            // is touched.
            if (in.type != msgpack::type::ARRAY) throw msgpack::type_error();
            // Makes room first, so that each item can be read straight into its place.
            value.resize(in.via.array.size);
            for (uint32_t i = 0; i < in.via.array.size; ++i) in.via.array.ptr[i].convert(value[i]);
            return in;
        }
    };

    // MessagePack has no sets, so the keys go out as an array, in the order in which the container
    // gives them.
    template <class Storage> struct pack<Core::Associative<Storage>> {
        template <class Stream>
        auto& operator()(msgpack::packer<Stream>& out, const Core::Associative<Storage>& value) const {
            if (value.IsNil()) return out.pack_nil();
            out.pack_array(value.size());
            for (const auto& item : value) out.pack(item);
            return out;
        }
    };
    template <class Storage> struct convert<Core::Associative<Storage>> {
        const msgpack::object& operator()(const msgpack::object& in,
                                          Core::Associative<Storage>& value) const {
            value = in.is_nil() ? Core::Associative<Storage>() : Core::Associative<Storage>(Core::New);
            if (in.is_nil()) return in;
            if (in.type != msgpack::type::ARRAY) throw msgpack::type_error();
            // Each key is read whole and then inserted, unlike list items, since its place depends
            // on its value.
            for (uint32_t i = 0; i < in.via.array.size; ++i)
                value.Insert(in.via.array.ptr[i].as<typename Storage::key_type>());
            return in;
        }
    };

    template <class Storage> struct pack<Core::AssociativeMap<Storage>> {
        template <class Stream>
        auto& operator()(msgpack::packer<Stream>& out, const Core::AssociativeMap<Storage>& value) const {
            if (value.IsNil()) return out.pack_nil();
            // The header counts pairs, not objects: a map of two entries is announced as 2, and
            // four objects follow.
            out.pack_map(value.size());
            for (const auto& [key, item] : value) out.pack(key).pack(item);
            return out;
        }
    };
    template <class Storage> struct convert<Core::AssociativeMap<Storage>> {
        using Map = Core::AssociativeMap<Storage>;
        const msgpack::object& operator()(const msgpack::object& in, Map& value) const {
            value = in.is_nil() ? Map() : Map(Core::New);
            if (in.is_nil()) return in;
            if (in.type != msgpack::type::MAP) throw msgpack::type_error();
            for (uint32_t i = 0; i < in.via.map.size; ++i) {
                const auto& entry = in.via.map.ptr[i];
                // Looking up the key makes the entry, and the value is then read into it. If a key
                // comes twice, the second value is read into the same entry.
                entry.val.convert(value[entry.key.as<typename Storage::key_type>()]);
            }
            return in;
        }
    };

    } // namespace adaptor
}
} // namespace msgpack
