/*
 * Copies a theme's colour and material to the label; an id of 0, absent themes or an unknown theme
 * leave it untouched.
 */
#include "Code/Widgets/Text/TextLabelVisualEffectWidget.h"

namespace Code::Widgets {

MEMBERS(TextLabelVisualEffectWidget);

void TextLabelVisualEffectWidget::Show() {
    if (!_themes || ThemeId() == 0) return;
    const auto* theme =
        _themes->GetTheme(static_cast<Game::Client::Engine::UI::TextEffectThemeId>(ThemeId()));
    if (!theme) return;
    const auto label = Object()->Get<Kit::Label>();
    label->SetColor(theme->VertexColor);
    label->Material = theme->Material;
    // The material is a plain field, so the label is told separately.
    label->MarkMaterialDirty();
}

} // namespace Code::Widgets
