/*
 * Picks the colours for an item: its type or rareness becomes a theme code, and the code is looked
 * up in the configured map. All three getters end in GetThemeForCode, so a missing entry gives the
 * clear theme rather than an error.
 */
#include "Game/Client/Engine/UI/ColorThemes.h"

namespace Game::Client::Engine::UI {

FIELDS(ColorTheme, ShopCardBackgroundSprite, ShopCardBackgroundSprite2, ShopPopupBackgroundSprite,
       ShopPopupRightSprite, ShopPopupFooterSprite, ShopPopupHeaderText, RewardGlowSprite, RewardLightSprite,
       RewardVignetteSprite, RewardBoardTextSprite, RewardBoardNameSprite, TitleScreenOfferBackground,
       TitleScreenOfferGradient);
MEMBERS(ColorThemesConfig);

namespace {

ColorThemeCode CodeOf(RarenessCode rareness) {
    // Mapped one by one, since the codes can't be had by adding an offset in order: Regular is 10
    // and Rare 11, while Uncommon stands last with 14.
    switch (rareness) {
    case RarenessCode::Regular: return ColorThemeCode::RegularRareness;
    case RarenessCode::Uncommon: return ColorThemeCode::UncommonRareness;
    case RarenessCode::Rare: return ColorThemeCode::RareRareness;
    case RarenessCode::VeryRare: return ColorThemeCode::VeryRareRareness;
    case RarenessCode::Legendary: return ColorThemeCode::LegendaryRareness;
    default: return ColorThemeCode::None;
    }
}

} // namespace

const ColorTheme& ColorThemesConfig::GetThemeForCode(ColorThemeCode code) const {
    // Static because it is returned by reference and must outlive the call.
    static const ColorTheme clear;
    const auto found = ColorThemes.find(code);
    return found != ColorThemes.end() ? found->second : clear;
}

const ColorTheme& ColorThemesConfig::GetThemeForRareness(RarenessCode rareness) const {
    return GetThemeForCode(CodeOf(rareness));
}

const ColorTheme& ColorThemesConfig::GetTheme(ClientStuffType type, RarenessCode rareness) const {
    // The type goes before the rareness: Resources_BpMultipliers looks legendary even if it is
    // Regular. Resources_MurbleMultipliers has no case here and goes by rareness, unless the
    // caller passes it through LooksLike first.
    switch (type) {
    case ClientStuffType::Resources_Vudovaz: return GetThemeForCode(ColorThemeCode::Vudovaz);
    case ClientStuffType::Resources_ZidaDurudud: return GetThemeForCode(ColorThemeCode::ZidaDurudud);
    case ClientStuffType::Resources_BattlePoints: return GetThemeForCode(ColorThemeCode::BattlePoints);
    case ClientStuffType::Resources_BpMultipliers: return GetThemeForCode(ColorThemeCode::LegendaryRareness);
    case ClientStuffType::ChestCustomize: return GetThemeForCode(ColorThemeCode::CustomizeChest);
    default: return GetThemeForRareness(rareness);
    }
}

} // namespace Game::Client::Engine::UI
