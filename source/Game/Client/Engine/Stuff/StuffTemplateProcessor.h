#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/Engine/Stuff/IStuffTemplateProcessor.h"
#include "Game/Client/Engine/Stuff/StuffPropertyConverters.h"
#include "Kit/Scene/ObjectTemplate.h"

namespace Game::Client::Engine::Stuff {

/// Knows all templates below "items/" in the built-in content.
class StuffTemplateProcessor final : public IStuffTemplateProcessor {
public:
    StuffTemplateProcessor();

    bool IsTemplateExists(StuffContextType context, ClientStuffType type) const override {
        return static_cast<bool>(Find({type, context}));
    }
    Kit::Handle<StuffTemplate> Process(StuffContextType context, const Core::Ref<StuffData>& data,
                                       Kit::Handle<Kit::SceneObject> parent) override;

private:
    using Key = std::pair<ClientStuffType, StuffContextType>;
    static std::string TextOf(const Key& key);
    /// The frame, if it is no template of its own.
    Core::Ref<Kit::ObjectTemplate> Find(const Key& key) const;

    Core::Dep<StuffPropertyConverters> _converters = Core::Service; // the templates need them
    Core::Dep<Core::ILogger> _log = Core::Service;
    std::map<Key, Core::Ref<Kit::ObjectTemplate>> _templates;
};

} // namespace Game::Client::Engine::Stuff
