/*
 * Fills an asset's members from a JSON object by reflection. ReadMembers parses the file and looks
 * up each key as a member of the asset's class; ReadValue then converts the value by the member's
 * type. Where that type is a reference, the JSON holds a name, and the caller's finder turns it
 * into the asset.
 */
#include "Kit/Assets/Asset.h"

#include "Core/Records/Json.h"

#include <nlohmann/json.hpp>

namespace Kit {

MEMBERS(Asset);

namespace {

/// Points a member to the asset that the text names.
void PointTo(const Core::TypeInfo& type, void* reference, const Core::Json& json, AssetFinder find) {
    // Null leaves the reference as it was.
    if (json.is_null()) return;
    const auto* wanted = Core::ClassInfo::FindSpelled(type.Reference->Target);
    if (!wanted) Core::Fail(Core::ErrorKind::InvalidData, "a {0} is no asset", type.Name());
    const auto asset = find(Core::FromJson<std::string>(json), *wanted);
    // The finder's pointer already leads to the part that is of the wanted class, while its
    // ownership covers the whole asset.
    type.Reference->Point(reference, asset, asset.get());
}

void ReadMember(Asset& asset, const std::string& name, const Core::Json& json, AssetFinder find) {
    const auto* member = asset.Class().Find(name);
    void* place = member ? member->Address(Core::Whole(asset)) : nullptr;
    // Events have an address too, but are refused like unknown names.
    if (!place || member->Member().Kind == Core::MemberKind::Event)
        Core::Fail(Core::ErrorKind::InvalidData, "there is no such member");
    ReadValue(*member->Member().Type, place, json, find);
}

} // namespace

void ReadValue(const Core::TypeInfo& type, void* value, const Core::Json& json, AssetFinder find) {
    Core::FromJson(
        type, value, json,
        [&](const auto& type, void* reference, const auto& name) { PointTo(type, reference, name, find); },
        Core::JsonKeys::AnyCase);
}

Core::Json ParseJson(std::span<const std::byte> file) {
    const auto text = reinterpret_cast<const char*>(file.data());
    // Whoever reads it calls itself for each level.
    const auto check = [](int depth, auto, auto&) {
        if (depth > 200) Core::Fail(Core::ErrorKind::InvalidData, "more than 200 levels");
        return true;
    };
    // The last two arguments make bad syntax raise an exception and let comments pass.
    return Core::Json::parse(text, text + file.size(), check, true, true);
}

void ReadMembers(Asset& asset, std::span<const std::byte> file, AssetFinder find) {
    const auto json = ParseJson(file);
    if (!json.is_object()) Core::Fail(Core::ErrorKind::InvalidData, "an object is wanted");
    for (const auto& [name, value] : json.items()) {
        try {
            ReadMember(asset, name, value, find);
        } catch (const std::exception& error) {
            // Puts the class and the member before the message, as in "Sprite.Border: ...".
            Core::Fail(Core::ErrorKind::InvalidData, "{0}.{1}: {2}", asset.Class().ShortName(), name,
                       error.what());
        }
    }
}

} // namespace Kit
