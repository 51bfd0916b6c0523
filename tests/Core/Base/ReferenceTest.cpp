#include "Core/Base/Reference.h"

#include <gtest/gtest.h>

namespace Core {

TEST(Reference, EmptyOnesRaiseWhenUsed) {
    const auto kindOf = [](auto use) {
        try {
            use();
        } catch (const Error& error) {
            return error.Kind();
        }
        return ErrorKind::Plain;
    };
    EXPECT_EQ(kindOf([] { return Ref<std::string>()->size(); }), ErrorKind::NullReference);
    EXPECT_EQ(kindOf([] { return Ptr<std::string>()->size(); }), ErrorKind::NullReference);
}

TEST(Reference, PartKeepsItsOwner) {
    auto pair = Make<std::pair<int, std::string>>(1, "kept");
    const Ref<std::string> part(pair, &pair->second);
    pair.Reset();
    EXPECT_EQ(*part, "kept");
}

} // namespace Core
