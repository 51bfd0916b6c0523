#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Kit/Assets/DataAsset.h"
#include "Kit/Base/Vector2.h"
#include "Kit/Draw/Material.h"

namespace Game::Client::Engine::UI {

ENUM(TextEffectThemeId, int, Default = 8200, VipPass, SuperLeague = 8203);

/// How a text stands out.
struct TextEffectTheme {
    Kit::Color VertexColor;
    Core::Ref<const Kit::Material> Material;
};

struct TextEffectConfig {
    RECORD(TextEffectConfig);
    Engine::UI::TextEffectThemeId TextEffectThemeId{};
    Kit::Color VertexColor;
    Core::Ref<const Kit::Material> Material;
    Core::Ref<const Kit::Picture> Texture; // runs over the letters, if there is one
    Kit::Vector2 Speed;
};

/// "System/TextEffectsConfig".
class TextEffectsConfig : public Kit::DataAsset {
    CLASS(TextEffectsConfig, Kit::DataAsset)
    FIELD(Configs, Core::List<TextEffectConfig>) = Core::New;
};

class TextEffectConfigs {
public:
    /// Two effects with one id are an error.
    TextEffectConfigs(Core::Dep<TextEffectsConfig> config, Core::Dep<Core::ILogger> log);

    /// The default for 0 and for what isn't there; null when content has none.
    const TextEffectTheme* GetTheme(TextEffectThemeId id) const;

private:
    const TextEffectTheme* Find(TextEffectThemeId id) const;

    Core::Dep<Core::ILogger> _log;
    std::map<TextEffectThemeId, TextEffectTheme> _themes;
};

} // namespace Game::Client::Engine::UI
