/*
 * Checks that Lazy runs its factory at the first read and keeps the outcome.
 */
#include "Core/Threading/Lazy.h"

#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>

namespace Core {

TEST(Lazy, BuildsOnceEvenIfThatFails) {
    int built = 0;
    Lazy<int> good([&] { return std::make_unique<int>(++built); });
    EXPECT_EQ(built, 0);
    EXPECT_EQ(&good.Value(), &good.Value());
    EXPECT_EQ(built, 1);

    int tried = 0;
    Lazy<int> bad([&]() -> std::unique_ptr<int> { Fail(ErrorKind::InvalidData, "try {0}", ++tried); });
    // The failure is kept too: a second run would say "try 2".
    for (int i = 0; i < 2; ++i) EXPECT_EQ(MessageOf([&] { bad.Value(); }), "try 1");
}

} // namespace Core
