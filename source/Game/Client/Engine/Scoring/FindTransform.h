#pragma once

#include "Kit/Scene/Scene.h"

namespace Game::Client::Engine::Scoring {

/// The object with a tag, or a child below it: "Purses;Murbles/Icon". None when there is none.
Kit::Handle<Kit::Transform> FindTransform(std::string_view descriptor);

} // namespace Game::Client::Engine::Scoring
