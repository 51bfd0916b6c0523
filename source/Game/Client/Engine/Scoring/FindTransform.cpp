/*
 * Splits a descriptor at its semicolon, looks up the first part as a tag and the rest, if there is
 * one, as a path below that object.
 */
#include "Game/Client/Engine/Scoring/FindTransform.h"

#include <algorithm>

namespace Game::Client::Engine::Scoring {

Kit::Handle<Kit::Transform> FindTransform(std::string_view descriptor) {
    if (descriptor.empty() || std::ranges::count(descriptor, ';') > 1) return {};
    const auto split = descriptor.find(';');
    // Without a semicolon split is npos, so substr takes the whole text as the tag.
    auto object = Kit::Scene::FindTagged(descriptor.substr(0, split));
    if (object && split != descriptor.npos) object = object->Find(std::string(descriptor.substr(split + 1)));
    return object ? Kit::Handle<Kit::Transform>(object->Transform()) : Kit::Handle<Kit::Transform>();
}

} // namespace Game::Client::Engine::Scoring
