/*
 * Checks the fallbacks of two lookups: colors chosen by the type and rareness of a thing, and text
 * effects chosen by theme id. Both fill a small config by hand, so an expected value can only come
 * from an entry set here or from a default.
 */
#include "Game/Client/Engine/UI/ColorThemes.h"
#include "Game/Client/Engine/UI/TextEffects.h"
#include "tests/Core/Logging/RecordedLog.h"

#include <gtest/gtest.h>

namespace Game::Client::Engine::UI {

TEST(ColorThemes, AThingIsShownByItsRarenessUnlessItHasColorsOfItsOwn) {
    ColorThemesConfig themes;
    const auto name = [&](ColorThemeCode code, float red) {
        themes.ColorThemes[code].ShopPopupHeaderText.R = red;
    };
    // Only red differs between the two themes, so the number that comes back tells which theme was
    // chosen.
    name(ColorThemeCode::RareRareness, 0.5f);
    name(ColorThemeCode::CustomizeChest, 0.25f);
    const auto red = [&](ClientStuffType type, RarenessCode rareness) {
        return themes.GetTheme(type, rareness).ShopPopupHeaderText.R;
    };
    EXPECT_EQ(red(ClientStuffType::Chest, RarenessCode::Rare), 0.5f);
    EXPECT_EQ(red(ClientStuffType::ChestCustomize, RarenessCode::Rare), 0.25f);
    // No theme was set up for this rareness, so the header keeps the clear color instead of
    // failing.
    EXPECT_EQ(themes.GetTheme(ClientStuffType::Chest, RarenessCode::None).ShopPopupHeaderText,
              Kit::Color::Clear);
}

TEST(TextEffects, WhatIsMissingLooksLikeTheDefault) {
    Core::RecordedLog log;
    const auto config = Core::Make<TextEffectsConfig>();
    const auto material = Core::Make<const Kit::Material>();
    const auto texture = Kit::Picture::White();
    config->Configs = {
        {.TextEffectThemeId = TextEffectThemeId::Default, .Material = material},
        {.TextEffectThemeId = TextEffectThemeId::VipPass, .Material = material, .Texture = texture}};
    const TextEffectConfigs effects(config, Core::LogManager::GetLogger("Effects"));
    // An empty id quietly means the default; the unknown id below gets the same material but
    // leaves a line in the log.
    EXPECT_EQ(effects.GetTheme({})->Material, material);
    EXPECT_EQ(log.Lines().size(), 0u);
    EXPECT_EQ(effects.GetTheme(TextEffectThemeId(8202))->Material, material);
    EXPECT_TRUE(log.Contains("Invalid text theme id: 8202!"));
    // An effect with a texture needs a material of its own, since the config shares one between
    // both themes.
    const auto moving = effects.GetTheme(TextEffectThemeId::VipPass)->Material;
    EXPECT_EQ(moving->Properties.FindPicture(Kit::PropertyId("_FaceTex")), texture);
    EXPECT_FALSE(material->Properties.FindPicture(Kit::PropertyId("_FaceTex"))) << "others use it, too";
}

} // namespace Game::Client::Engine::UI
