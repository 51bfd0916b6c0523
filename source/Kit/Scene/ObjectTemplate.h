#pragma once

#include "Kit/Assets/Asset.h"
#include "Kit/Scene/SceneObject.h"

namespace Kit {

/// Objects as content describes them, ready to be copied: one tree, or the list of trees of a whole scene.
///
///     { "name": "Row", "tag": "Row", "layer": "UI", "active": true, "id": "row",
///       "rect": { "min": [0, 1], "max": [1, 1], "pivot": [0.5, 1], "at": [0, 0], "size": [0, 100] },
///       "turn": 90, "scale": [1, 1],
///       "parts": [ { "type": "Button", "id": "button", "Sprite": "common/row", "Bar": "#bar",
///                    "Click": [ { "to": "#bar", "call": "Flash", "with": 2 } ] } ],
///       "children": [ { "use": "common/badge", "active": false } ] }
///
/// Outside the screens "at" stands in place of "rect". A part's other keys are members of its class. "#bar"
/// is what has that id in the same file; other texts name assets. "use" begins with a copy of another
/// template.
class ObjectTemplate : public Asset {
    CLASS(ObjectTemplate, Asset)
public:
    /// An error names the object and the member.
    static Core::Ref<ObjectTemplate> FromFile(std::span<const std::byte> file, AssetFinder find);

    /// Of a template with one tree.
    const SceneObject& Root() const;

private:
    friend class Scene;
    class Reader;

    std::vector<std::unique_ptr<SceneObject>> _roots;
};

} // namespace Kit
