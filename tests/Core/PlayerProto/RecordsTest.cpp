/*
 * Checks the bytes that records, families, lists, maps and sets turn into, and that those bytes
 * read back as equal values. The FIELDS lists fix which members travel and in what order. Written
 * gives a value's hex, and ReadBack decodes hex and insists that nothing is left over. The later
 * tests feed unknown classes, damaged input and deep nesting, and expect a null or an Error.
 */
#include "Core/Base/Hex.h"
#include "Core/PlayerProto/Reader.h"
#include "Core/PlayerProto/Writer.h"
#include "Core/Records/Associative.h"
#include "tests/Core/Protocol/Hex.h"

#include <gtest/gtest.h>

namespace Core::PlayerProto::Samples {

struct Place {
    RECORD(Place);
    float X = 0;
};

/// Travels as one integer.
struct Amount {
    int Id = 0;
    int Count = 1;
    // Id is made unsigned first, or the sign bits of a negative one would overwrite Count. {5, 3}
    // becomes 0x0000000300000005.
    uint64_t Encode() const { return static_cast<uint64_t>(Count) << 32 | static_cast<uint32_t>(Id); }
    static Amount Decode(uint64_t bits) { return {static_cast<int>(bits), static_cast<int>(bits >> 32)}; }
    friend bool operator==(const Amount&, const Amount&) = default;
};

struct Node {
    MEMBER_ENUM(Kind, int, Leaf = 300, Tree = 5);
    // 40 is the extension type before each member, 28 in the hex below. The class code after it is
    // an integer of its own, so Leaf's 300 takes three bytes, d1012c.
    FAMILY(Node, Kind, 40);
    int Id = 0;
};

struct Leaf : Node {
    VARIANT(Leaf, Node, Kind::Leaf);
    Place At;
};

struct Tree : Node {
    VARIANT(Tree, Node, Kind::Tree);
    // Starts empty, not nil: a fresh Tree writes 90 here, where the nil Places of a Chest writes
    // c0.
    List<Poly<Node>> Children = New;
};

struct Chest {
    RECORD(Chest);
    Text Title = "chest";
    Box<Amount> Prize;
    std::optional<int> Limit;
    List<Place> Places;
    SortedMap<int, Text> Names;
    Set<int> Keys;
    int Local = 7; // does not travel
};

/// Lays itself out.
struct Pair {
    int First = 0;
    int Second = 0;
    void Write(Writer& writer) const {
        writer.Write(First);
        writer.Write(Second);
    }
    // Must take the numbers in the order in which Write puts them, as nothing in the bytes names
    // them.
    void Read(Reader& reader) {
        First = reader.Read4ByteSignedInteger();
        Second = reader.Read4ByteSignedInteger();
    }
    friend bool operator==(const Pair&, const Pair&) = default;
};

FIELDS(Place, X);
FIELDS(Node, Id);
FIELDS(Leaf, At);
FIELDS(Tree, Children);
FIELDS(Chest, Title, Prize, Limit, Places, Names, Keys);

template <class T> std::string Written(const T& value) {
    return ToHexString(Format(value));
}

template <class T> T ReadBack(const std::string& hex) {
    const auto bytes = FromHex(hex);
    Reader reader(bytes);
    auto value = reader.Read<T>();
    EXPECT_EQ(reader.Stream().Remaining(), 0u);
    return value;
}

TEST(Records, TravelAsArraysOfTheirFields) {
    Chest chest;
    EXPECT_EQ(Written(chest), "96a56368657374c0c0c0c0c0");
    chest.Title = Text();
    chest.Prize = Amount{5, 3};
    chest.Limit = 0;
    chest.Places = {Place(), Place()};
    chest.Names[-1] = "a";
    chest.Names[300] = Text();
    chest.Keys = {1, 2};
    chest.Local = 8;
    // Six items: nil title, Prize as cf with 3 in the high half and 5 in the low, Limit 0, which
    // is set and so not nil, two places of one field, names in key order from -1 (ff) to 300
    // (d1012c), and the keys.
    const std::string bytes = "96c0cf000000030000000500"
                              "9291ca0000000091ca00000000"
                              "82ffa161d1012cc0"
                              "920102";
    EXPECT_EQ(Written(chest), bytes);
    const auto back = ReadBack<Chest>(bytes);
    // Equal although Local is 8 in one and 7 in the other: a member left out of FIELDS is not
    // compared either.
    EXPECT_EQ(back, chest);
    EXPECT_EQ(back.Local, 7);
    EXPECT_EQ(Written(Box<Chest>()), "c0");
    EXPECT_TRUE(ReadBack<Box<Chest>>("c0").IsNil());
    const List<Pair> pairs = {{1, 2}, {3, 4}};
    EXPECT_EQ(ReadBack<List<Pair>>(Written(pairs)), pairs);
}

TEST(Records, FindRoomAtAnyLength) {
    Chest chest;
    chest.Limit = 1 << 30;
    for (int length = 10'200; length < 10'250; ++length) { // round the end of the first buffer
        chest.Title = std::string(length, 'x');
        EXPECT_EQ(ReadBack<Chest>(Written(chest)), chest) << length;
    }
}

TEST(Records, OfAFamilyTravelAsBlocks) {
    Leaf leaf;
    leaf.Id = 1;
    Tree tree;
    tree.Children = {Poly<Node>(leaf), Poly<Node>(), Poly<Node>(Tree())};
    const auto bytes = Written(Poly<Node>(tree));
    // The outer block has 0x19 = 25 bytes: 4 for code 5, array head, Id and list head, 14 for the
    // leaf, 1 for the null, 6 for the empty tree. A body of four bytes gets the shorter head d6,
    // without a length.
    EXPECT_EQ(bytes, "c7192805920093"
                     "c70b28d1012c920191ca00000000"
                     "c0"
                     "d62805920090");
    EXPECT_EQ(ReadBack<Poly<Node>>(bytes), Poly<Node>(tree));
    Writer writer;
    writer.WriteVariant<Node>(tree);
    EXPECT_EQ(ToHexString(writer.Stream().GetBuffer()), bytes);

    tree.Children.resize(270);
    tree.Children.push_back(Tree());
    // Now 300 bytes (012c): 6 of head and Id, 14 for the leaf, 12 for two trees and 268 nils. One
    // length byte can't hold that, so c8 with two takes over.
    const auto large = Written(Poly<Node>(tree));
    EXPECT_EQ(large.substr(0, 6), "c8012c");
    EXPECT_EQ(ReadBack<Poly<Node>>(large), Poly<Node>(tree));
}

TEST(Records, WithoutAClassLeaveTheRestReadable) {
    // Class code 99 (63) in the middle belongs to no variant. The block's length, 5, lets the
    // reader step over it and still find the third node.
    const auto nodes = ReadBack<List<Poly<Node>>>("93"
                                                  "d62805920190"
                                                  "c705286393010203"
                                                  "d62805920290");
    ASSERT_EQ(nodes.size(), 3u);
    EXPECT_EQ(nodes[0]->Id, 1);
    EXPECT_FALSE(nodes[1]);
    EXPECT_EQ(nodes[2]->Id, 2);
}

TEST(Records, RefuseWhatDoesNotFit) {
    struct Case {
        const char* Bytes;
        void (*Read)(Reader&);
        const char* Message;
    };
    constexpr auto place = [](Reader& reader) { reader.Read<Place>(); };
    constexpr auto node = [](Reader& reader) { reader.Read<Poly<Node>>(); };
    constexpr auto list = [](Reader& reader) { reader.Read<List<int>>(); };
    constexpr auto map = [](Reader& reader) { reader.Read<SortedMap<Text, int>>(); };
    const Case cases[] = {
        {"92 00 00", place, "Expected 1 items, got 2 while reading entity 'Core.PlayerProto.Samples.Place'"},
        {"81 00 00", place, "Map serialization type is not supported"},
        {"c0", place, "Unexpected code 0xc0 at 1"},
        {"c7 03 1f 05 92 00", node,
         "Got unexpected extended type code 31 for 'Core.PlayerProto.Samples.Node'"},
        {"c7 09 28 07 90", node, "Unexpected end of stream at position 5"},
        {"c7 00 28 07 90", node, "Unexpected end of stream at position 5"},
        {"81 00 00", list, "Expected Array collection while reading entity 'Core.List<int>'"},
        {"dd 00 0f 42 40 00 00", list, "Unexpected end of stream at position 7"},
        {"dd ff ff ff ff 00 00", list, "Unexpected end of stream at position 7"},
        {"90", map,
         "Expected Map collection while reading entity 'Core.AssociativeMap<std.map<Core.Text, int>>'"},
        {"83 a1 61 00 a1", map, "Unexpected end of stream at position 5"},
        {"82 a1 61 00 a1 61 00", map,
         "A key of Core.AssociativeMap<std.map<Core.Text, int>> stands there twice"},
        {"81 c0 00", map, "A key of Core.AssociativeMap<std.map<Core.Text, int>> is absent"},
    };
    for (const auto& [text, read, message] : cases) {
        const auto bytes = FromHex(text);
        Reader reader(bytes);
        try {
            read(reader);
            ADD_FAILURE() << text << " was accepted";
        } catch (const Error& error) {
            EXPECT_EQ(error.Message(), message) << text;
        }
    }
    // A repeated map key is refused above, but a repeated set item is merged: 1, 2, 1 leaves two.
    EXPECT_EQ(ReadBack<Set<int>>("93010201").size(), 2u) << "a set takes an item twice";
}

TEST(Records, NestOnlySoDeep) {
    std::string bytes;
    // Each round of ten bytes opens a Tree whose only child is the next round, so 50,000 levels
    // are asked for. The reader must raise an Error before the stack runs out.
    for (int i = 0; i < 50'000; ++i) bytes += "c900ffffff2805920091";
    const auto deep = FromHex(bytes);
    EXPECT_THROW(Reader(deep).Read<Poly<Node>>(), Error);
}

} // namespace Core::PlayerProto::Samples
