/*
 * Turns marked objects of the screens into textual paths and finds objects again from such paths.
 * A marker adds itself when it is injected, the system picks one by id and has it write its path,
 * and FindByPath walks that path down from the root. The path holds sibling positions, so it is
 * right only until the objects are reordered and should be used soon after it was asked for.
 */
#include "Game/Client/Engine/MetaTutorial/UIPathNodeSystem.h"

#include "Core/Base/Ascii.h"
#include "Core/Extensions/StringExtensions.h"
#include "Core/Logging/LogManager.h"

namespace Game::Client::Engine::MetaTutorial {

MEMBERS(UIPathNodeWidget);

std::string UIPathNodeSystem::GetPath(UIPathNodeId id, int index) const {
    int before = 0;
    // The counter advances only for living markers with this id, because the conditions before it
    // stop the evaluation. For index 1 the first match raises it to 1 and the second is returned.
    for (const auto& marker : _markers)
        if (marker && marker->Id == id && before++ == index) return marker->EvaluatePath();
    const auto wanted = index > 0 ? fmt::format("{} - {}", id, index) : Core::NameOf(id);
    Core::LogManager::GetLogger<UIPathNodeSystem>()->Warn(
        "[MetaTutorialUIPathProvider]: path for ({0}) doesn't exist.", wanted);
    return {};
}

std::string UIPathNodeSystem::Find(UIPathNodeId id, int key) const {
    const auto found = std::ranges::find_if(_markers, [&](const auto& marker) {
        // A key of 0 on either side fits everything; otherwise both must be equal. The first
        // marker added that fits wins.
        return marker && marker->Id == id && (key == 0 || marker->Key() == 0 || marker->Key() == key) &&
               marker->Object()->IsActiveInScene();
    });
    return found != _markers.end() ? (*found)->EvaluatePath() : "";
}

void UIPathNodeWidget::Inject(Core::Dep<UIPathNodeSystem> nodes,
                              Core::Dep<UserProfile::MetaTutorialStateModel> state) {
    // This is decided once, at injection.
    if (!state->IsTutorialFinished()) nodes->Add(Kit::Handle<UIPathNodeWidget>(*this));
}

std::string UIPathNodeWidget::EvaluatePath() const {
    std::string path;
    // The topmost object has no parent and is left out, so the path starts at its children, just
    // where FindByPath begins.
    for (auto object = Object(); object->Parent(); object = object->Parent()) {
        const auto segment = fmt::format("{}[{}]", object->Name(), object->SiblingIndex());
        path = path.empty() ? segment : segment + '/' + path;
    }
    return path;
}

Kit::Handle<Kit::SceneObject> FindByPath(Kit::Handle<Kit::SceneObject> root, std::string_view path) {
    // Without this an empty path would lead to the root itself instead of to nothing.
    if (path.empty()) return {};
    while (root && !path.empty()) {
        const auto segment = path.substr(0, path.find('/'));
        // The last segment has no slash after it, so the length is capped at what remains.
        path.remove_prefix(std::min(segment.size() + 1, path.size()));
        const auto bracket = segment.find('[');
        if (bracket == segment.npos) {
            root = root->Find(segment);
            continue;
        }
        // For "Item[2]" the bracket is at 4 and the size is 7, so one character from position 5 is
        // read: "2".
        const auto index = Core::TryParseInt64(segment.substr(bracket + 1, segment.size() - bracket - 2));
        const bool isThere = index && *index >= 0 && *index < root->ChildCount();
        root = isThere ? root->Child(static_cast<int>(*index)) : Kit::Handle<Kit::SceneObject>();
        // The name must still agree with the position; if another object has moved there, the
        // search ends with none.
        if (root && !Core::SameIgnoringCase(root->Name(), segment.substr(0, bracket))) root = {};
    }
    return root;
}

} // namespace Game::Client::Engine::MetaTutorial
