/*
 * Builds a table of text themes from the content's config once, at construction, and looks them up
 * by id with a fallback to the default. The table doesn't change afterwards, so the pointers
 * handed out hold as long as the TextEffectConfigs lives.
 */
#include "Game/Client/Engine/UI/TextEffects.h"

namespace Game::Client::Engine::UI {

FIELDS(TextEffectConfig, TextEffectThemeId, VertexColor, Material, Texture, Speed);
MEMBERS(TextEffectsConfig);

namespace {

/// Each moving texture has a material of its own.
Core::Ref<const Kit::Material> MaterialOf(const TextEffectConfig& config) {
    if (!config.Texture || !config.Material) return config.Material;
    // A copy, because the texture and speed set below would otherwise change the material for
    // everyone who shares it.
    const auto material = Core::Make<Kit::Material>(*config.Material);
    material->Properties.Set(Kit::PropertyId("_FaceTex"), config.Texture);
    material->Properties.Set(Kit::PropertyId("_FaceUVSpeedX"), config.Speed.X);
    material->Properties.Set(Kit::PropertyId("_FaceUVSpeedY"), config.Speed.Y);
    return material;
}

} // namespace

TextEffectConfigs::TextEffectConfigs(Core::Dep<TextEffectsConfig> config, Core::Dep<Core::ILogger> log)
    : _log(std::move(log)) {
    for (const auto& one : config->Configs)
        if (!_themes.emplace(one.TextEffectThemeId, TextEffectTheme{one.VertexColor, MaterialOf(one)}).second)
            Core::Fail(Core::ErrorKind::InvalidData,
                       "Found duplicate TextEffectThemeId in TextEffectsConfig: {0}", one.TextEffectThemeId);
    // Only logged: GetTheme then returns null for unknown ids.
    if (!Find(TextEffectThemeId::Default)) _log->Error("Default text effect theme not found");
}

const TextEffectTheme* TextEffectConfigs::Find(TextEffectThemeId id) const {
    const auto found = _themes.find(id);
    return found != _themes.end() ? &found->second : nullptr;
}

// An id of 0 falls back silently, other unknown ones with an error: if 8202 isn't in the config,
// it is logged and gets the theme of 8200.
const TextEffectTheme* TextEffectConfigs::GetTheme(TextEffectThemeId id) const {
    if (const auto* theme = Find(id)) return theme;
    if (static_cast<int>(id) != 0) _log->Error("Invalid text theme id: {0}!", static_cast<int>(id));
    return Find(TextEffectThemeId::Default);
}

} // namespace Game::Client::Engine::UI
