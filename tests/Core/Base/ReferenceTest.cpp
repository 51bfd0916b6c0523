/*
 * Checks that empty references raise an error on use, and that a reference to part of an object
 * keeps the object alive.
 */
#include "Core/Base/Reference.h"
#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>

namespace Core {

TEST(Reference, EmptyOnesRaiseWhenUsed) {
    EXPECT_EQ(KindOf([] { return Ref<std::string>()->size(); }), ErrorKind::NullReference);
    EXPECT_EQ(KindOf([] { return Ptr<std::string>()->size(); }), ErrorKind::NullReference);
}

TEST(Reference, PartKeepsItsOwner) {
    auto pair = Make<std::pair<int, std::string>>(1, "kept");
    // The part shares ownership of the whole pair, so the string outlives pair.Reset().
    const Ref<std::string> part(pair, &pair->second);
    pair.Reset();
    EXPECT_EQ(*part, "kept");
}

} // namespace Core
