/*
 * Indexes the templates under "items" by type and context, and makes copies that show data. The
 * constructor fills the map, Find chooses a template or the frame of the context, and Process
 * copies it, puts the picture for the type into a frame's "Icon" and hands both the data.
 */
#include "Game/Client/Engine/Stuff/StuffTemplateProcessor.h"

#include "Kit/Assets/Assets.h"

namespace Game::Client::Engine::Stuff {

MEMBERS(StuffTemplate);

StuffTemplateProcessor::StuffTemplateProcessor() {
    for (const auto& found : Kit::Assets::FindAll<Kit::ObjectTemplate>("items")) {
        const auto root = found->Root().Get<StuffTemplate>();
        if (!root) continue; // what the others use
        // A frame with Types is entered once for each of them, and its StuffType isn't used as a
        // key. Of two templates with the same key the first stays.
        auto types = root->Types;
        if (types.empty()) types.push_back(root->StuffType);
        for (const auto type : types)
            if (const Key key(type, root->ContextType); !_templates.emplace(key, found).second)
                _log->Error("Template with key \"{0}\" already exists. {1}", TextOf(key), found->Name());
    }
}

Kit::Handle<StuffTemplate> StuffTemplateProcessor::Process(StuffContextType context,
                                                           const Core::Ref<StuffData>& data,
                                                           Kit::Handle<Kit::SceneObject> parent) {
    const Key key(data->Type, context);
    const auto found = Find(key);
    if (!found) {
        _log->Error("Unable to find template for: {0}", TextOf(key));
        return {};
    }
    // Stays inactive until the data is set, so that it doesn't appear unfilled.
    const auto copy = found->Root().Copy({.Parent = parent, .IsInactive = true});
    const auto shown = copy->Get<StuffTemplate>();
    if (const auto place = copy->Find("Icon"); place && shown->StuffType == ClientStuffType::None) {
        // The frame's own graphic gives way to the picture, which must exist under the type with
        // context None.
        place->Get<Kit::Graphic>()->SetEnabled(false);
        _templates.at({data->Type, StuffContextType::None})
            ->Root()
            .Copy({.Parent = place})
            ->Get<StuffTemplate>()
            ->SetSource(data);
    }
    shown->SetSource(data);
    copy->SetActive(true);
    return shown;
}

Core::Ref<Kit::ObjectTemplate> StuffTemplateProcessor::Find(const Key& key) const {
    if (const auto own = _templates.find(key); own != _templates.end()) return own->second;
    const auto frame = _templates.find({ClientStuffType::None, key.second});
    return frame != _templates.end() ? frame->second : nullptr;
}

std::string StuffTemplateProcessor::TextOf(const Key& key) {
    return Core::Format("Type: {0}, Context: {1}", key.first, key.second);
}

} // namespace Game::Client::Engine::Stuff
