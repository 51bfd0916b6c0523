/*
 * Passes as long as the whole metatype check throws no exception.
 */
#include "Game/Common/Fight/ActiveNode/Metatype.h"

#include <gtest/gtest.h>

namespace Game::Server::Fight {

TEST(ServerEntities, FitTheProtocol) {
    EXPECT_NO_THROW(Common::Fight::Metatype::CheckAll());
}

} // namespace Game::Server::Fight
