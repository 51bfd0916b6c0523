/*
 * Checks that enums declared with ENUM and MEMBER_ENUM carry their names at run time: values
 * become names, combined flags become lists, and names become values again.
 */
#include "Core/Base/Enum.h"

#include <gtest/gtest.h>

namespace Core {

// Basket is 5 | 16 = 21, and Best repeats Pear's 6.
ENUM(Fruit, uint8_t, None, Apple = 5, Pear, Plum = 0x10, Quince = 1 << 5, Basket = Apple | Plum, Best = Pear);

class Crate {
public:
    MEMBER_ENUM(Size, int16_t, Small = -2, Middle, Large = 7);
};

TEST(Enum, NamesFollowValues) {
    EXPECT_EQ(NameOf(Fruit::None), "None");
    EXPECT_EQ(NameOf(Fruit::Plum), "Plum");
    EXPECT_EQ(NameOf(Fruit::Quince), "Quince");
    EXPECT_EQ(NameOf(Fruit::Basket), "Basket");
    EXPECT_EQ(NameOf(Fruit::Best), "Pear") << "of two names the first holds";
    EXPECT_EQ(NameOf(static_cast<Fruit>(200)), "200");
    EXPECT_EQ(NameOf(Crate::Size::Middle), "Middle");
    EXPECT_EQ(fmt::format("{0}", Crate::Size::Small), "Small");
}

TEST(Enum, FlagsAreNamedTogether) {
    EXPECT_EQ(FlagNames(Fruit::None), "None");
    EXPECT_EQ(FlagNames(static_cast<Fruit>(0x30)), "Plum, Quince");
    // 0x35 is 53 = 21 + 32. Basket covers Apple and Plum in one name, so these two are not listed.
    EXPECT_EQ(FlagNames(static_cast<Fruit>(0x35)), "Basket, Quince");
    EXPECT_EQ(FlagNames(static_cast<Fruit>(0x80)), "128") << "a bit has no name";
}

TEST(Enum, ValuesFollowNames) {
    EXPECT_EQ(ParseEnum<Fruit>("Basket"), Fruit::Basket);
    EXPECT_EQ(ParseEnum<Crate::Size>("Large"), Crate::Size::Large);
    // Parsing is case-sensitive, and an unknown name gives an empty optional.
    EXPECT_EQ(ParseEnum<Fruit>("apple"), std::nullopt);
    EXPECT_EQ(EnumOf<Crate::Size>().Name(), "Core.Crate.Size");
}

} // namespace Core
