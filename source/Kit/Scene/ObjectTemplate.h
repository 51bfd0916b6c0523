#pragma once

#include "Core/Records/Json.h"
#include "Kit/Scene/SceneObject.h"

namespace Kit {

/// Finds an asset by its name and its class; raises when there is none. The result keeps it alive and points
/// to the part of it that is of the class.
using AssetFinder =
    Core::FunctionRef<std::shared_ptr<void>(std::string_view name, const Core::ClassInfo& wanted)>;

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
class ObjectTemplate {
public:
    /// An error names the file, the object and the member.
    static Core::Ref<ObjectTemplate> Read(std::string name, const Core::Json& json, AssetFinder find);
    static Core::Ref<ObjectTemplate> Parse(std::string name, std::string_view text, AssetFinder find);

    const std::string& Name() const { return _name; }
    /// Of a template with one tree.
    const SceneObject& Root() const;

private:
    friend class Scene;
    class Reader;

    std::string _name;
    std::vector<std::unique_ptr<SceneObject>> _roots;
};

} // namespace Kit
