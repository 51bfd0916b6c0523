#pragma once

#include "Core/Base/Ascii.h"

namespace Game::Client::Engine::ResourcesSystem {

/// What a new player sees was downloaded first, and has names of its own.
inline std::string NameInFirstMatches(const std::string& resourceId) {
    static constexpr std::string_view Own = "tutorials_initialtutorial_";
    const auto lower = Core::ToLower(resourceId);
    return lower.starts_with("core_") || lower.starts_with(Own) ? resourceId : std::string(Own) + resourceId;
}

} // namespace Game::Client::Engine::ResourcesSystem
