#pragma once

#include "Core/Ioc/Dep.h"
#include "Game/Client/DebugTools/DevToolSettings.h"
#include "Game/Client/Engine/Stuff/IStuffTemplateProcessor.h"

namespace Game::Client::Engine::Stuff {

/// Shows a thing below its object, whatever it is, and nothing while there is none:
///     { "type": "StuffSlot", "Contexts": ["Currency", "Common"], "bind": { "Stuff": "Reward" } }
class StuffSlot : public Kit::Component {
    CLASS(StuffSlot, Kit::Component)
    PROPERTY(Stuff, Core::Ref<StuffData>);
    FIELD(Contexts, Core::List<StuffContextType>) = {StuffContextType::Common}; // the first with a template
    FIELD(IsOptional, bool) = false; // empty for things that have none
    /// How the parts that the thing's template names for that are drawn, where it isn't their own way.
    PROPERTY(Material, Core::Ref<const Kit::Material>);
    PROPERTY(Tint, Kit::Color) = Kit::Color::White;

public:
    void Inject(Core::Dep<IStuffTemplateProcessor> templates,
                Core::Maybe<Client::DebugTools::DevToolSettings> developers) {
        _templates = templates;
        _developers = developers;
    }

protected:
    void OnWake() override { Show(); }
    void OnChanged(const Core::Member& member) override;

private:
    void Show();
    void Decorate();
    /// For developers, who may want to see it.
    void ShowId();

    Core::Ref<IStuffTemplateProcessor> _templates;
    Core::Maybe<Client::DebugTools::DevToolSettings> _developers;
    Kit::Handle<StuffTemplate> _shown;
    /// What is decorated, each with the material that it has otherwise.
    std::vector<std::pair<Kit::Handle<Kit::Graphic>, Core::Ref<const Kit::Material>>> _receivers;
};

} // namespace Game::Client::Engine::Stuff
