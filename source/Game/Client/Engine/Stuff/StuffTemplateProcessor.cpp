#include "Game/Client/Engine/Stuff/StuffTemplateProcessor.h"

#include "Kit/Assets/Assets.h"

namespace Game::Client::Engine::Stuff {

MEMBERS(StuffTemplate);

StuffTemplateProcessor::StuffTemplateProcessor() {
    for (const auto& found : Kit::Assets::FindAll<Kit::ObjectTemplate>("items")) {
        const auto root = found->Root().Get<StuffTemplate>();
        if (!root) continue; // what the others use
        const Key key(root->StuffType, root->ContextType);
        if (!_templates.emplace(key, found).second)
            _log->Error("Template with key \"{0}\" already exists. {1}", TextOf(key), found->Name());
    }
}

Kit::Handle<StuffTemplate> StuffTemplateProcessor::Process(StuffContextType context,
                                                           const Core::Ref<StuffData>& data,
                                                           Kit::Handle<Kit::SceneObject> parent) {
    const Key key(data->Type, context);
    const auto found = _templates.find(key);
    if (found == _templates.end()) {
        _log->Error("Unable to find template for: {0}", TextOf(key));
        return {};
    }
    const auto copy = found->second->Root().Copy({.Parent = parent, .IsInactive = true});
    const auto shown = copy->Get<StuffTemplate>();
    shown->SetSource(data);
    copy->SetActive(true);
    return shown;
}

std::string StuffTemplateProcessor::TextOf(const Key& key) {
    return Core::Format("Type: {0}, Context: {1}", key.first, key.second);
}

} // namespace Game::Client::Engine::Stuff
