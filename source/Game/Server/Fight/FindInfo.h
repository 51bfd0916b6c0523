#pragma once

#include "Core/Base/Error.h"
#include "Core/Base/TypeName.h"

#include <algorithm>

namespace Game::Server::Fight {

/// The record of a level with that id. One that isn't there is an error.
template <class List> const auto& FindInfo(const List& infos, int id) {
    const auto found = std::ranges::find_if(infos, [&](const auto& info) { return info->Id == id; });
    if (found == infos.end())
        Core::Fail(Core::ErrorKind::KeyNotFound, "The location has no {0} {1}",
                   Core::ShortTypeName<std::remove_cvref_t<decltype(**infos.begin())>>(), id);
    return **found;
}

} // namespace Game::Server::Fight
