#pragma once

#include "Core/Base/Enum.h"
#include "Kit/Draw/SortingGroup.h"
#include "Kit/Scene/SceneObject.h"

namespace Game::Client::Engine::Fight::MatchView {

/// From the back to the front, by the names that the program's settings give the layers.
ENUM(SortingLayer, int, Default, Traps, Aim, Collectors, Main, Bullets, VfxAlphaBlend, VfxPremultiply, PvPUI,
     PvPText);

/// An object lies there with all below it.
inline Kit::Handle<Kit::SortingGroup> SetLayer(const Kit::Handle<Kit::SceneObject>& object,
                                               SortingLayer layer, int order) {
    auto group = object->Get<Kit::SortingGroup>();
    if (!group) group = object->Add<Kit::SortingGroup>();
    group->SortingOrder = order;
    group->SortingLayer = Kit::SortingLayer(Core::NameOf(layer));
    return group;
}

} // namespace Game::Client::Engine::Fight::MatchView
