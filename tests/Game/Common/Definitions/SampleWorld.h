#pragma once

#include "tests/Game/Common/Definitions/TestDefinitions.h"
#include "tools/PackDefinitions/ReadDefinitions.h"

namespace Game::Common::Definitions {

/// The definitions of content/, for tests that need a whole world. They hold as long as the result:
///     const auto world = SampleWorld();
inline TestDefinitions SampleWorld() {
    return TestDefinitions(Tools::PackDefinitions::ReadDefinitions("content/definitions"));
}

} // namespace Game::Common::Definitions
