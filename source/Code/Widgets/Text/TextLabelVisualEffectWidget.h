#pragma once

#include "Game/Client/Engine/UI/TextEffects.h"
#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/Label.h"

namespace Code::Widgets {

/// Dresses its label in the colour and material of a theme. 0 leaves it as it is.
class TextLabelVisualEffectWidget : public Kit::Component {
    CLASS(TextLabelVisualEffectWidget, Kit::Component)
    PROPERTY(ThemeId, int) = 0;

public:
    using Needs = Kit::NeedsOf<Kit::Label>;
    void Inject(Core::Dep<Game::Client::Engine::UI::TextEffectConfigs> themes) { _themes = themes; }

protected:
    void OnWake() override { Show(); }
    void OnChanged(const Core::Member& member) override { Show(); }

private:
    void Show();

    Core::Ref<Game::Client::Engine::UI::TextEffectConfigs> _themes;
};

} // namespace Code::Widgets
