#include "Game/Client/Social/DeepLink.h"
#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>

namespace Game::Client::Social {

TEST(DeepLink, TakesNothingButItsOwnForm) {
    EXPECT_EQ(DeepLink::Parse("murble://x/dl/team/AB12?from=q&to="),
              (DeepLink{"murble", "team", "AB12", {{"from", "q"}, {"to", ""}}}));
    EXPECT_EQ(DeepLink::Parse("https://some.host/dl/team/AB12/more#part").Value, "AB12");
    const std::pair<const char*, const char*> refused[] = {
        {"", "DeepLink"},
        {"murble://x/team/AB12", "Wrong DeepLink format"},
        {"murble://x?a=/dl/team/AB12", "Wrong DeepLink format"},
        {"nonsense", "Wrong DeepLink format"},
        {"murble://x/dl/team/", "Wrong DeepLink tags"},
    };
    for (const auto& [link, message] : refused)
        EXPECT_EQ(Core::MessageOf([&] { DeepLink::Parse(link); }), message) << link;
}

} // namespace Game::Client::Social
