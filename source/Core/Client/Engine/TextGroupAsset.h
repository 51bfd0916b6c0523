#pragma once

#include "Core/Records/List.h"
#include "Kit/Assets/DataAsset.h"
#include "Kit/Assets/TextAsset.h"

namespace Core::Client::Engine {

/// Files that come together, such as the sound banks of one hero.
class TextGroupAsset : public Kit::DataAsset {
    CLASS(TextGroupAsset, Kit::DataAsset)
    FIELD(TextAssets, List<Ref<const Kit::TextAsset>>) = New;
};

} // namespace Core::Client::Engine
