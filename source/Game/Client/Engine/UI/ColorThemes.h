#pragma once

#include "Core/Records/Associative.h"
#include "Game/Client/Stuff/ClientStuffType.h"
#include "Game/Common/Definitions/Enums/RarenessCode.h"
#include "Kit/Assets/DataAsset.h"
#include "Kit/Base/Color.h"

namespace Game::Client::Engine::UI {

using Client::Stuff::ClientStuffType;
using Common::Definitions::Enums::RarenessCode;

/// The colours of a frame around something to buy or to win, each named after what it tints.
struct ColorTheme {
    RECORD(ColorTheme);
    Kit::Color ShopCardBackgroundSprite = Kit::Color::Clear;
    Kit::Color ShopCardBackgroundSprite2 = Kit::Color::Clear;
    Kit::Color ShopPopupBackgroundSprite = Kit::Color::Clear;
    Kit::Color ShopPopupRightSprite = Kit::Color::Clear;
    Kit::Color ShopPopupFooterSprite = Kit::Color::Clear;
    Kit::Color ShopPopupHeaderText = Kit::Color::Clear;
    Kit::Color RewardGlowSprite = Kit::Color::Clear;
    Kit::Color RewardLightSprite = Kit::Color::Clear;
    Kit::Color RewardVignetteSprite = Kit::Color::Clear;
    Kit::Color RewardBoardTextSprite = Kit::Color::Clear;
    Kit::Color RewardBoardNameSprite = Kit::Color::Clear;
    Kit::Color TitleScreenOfferBackground = Kit::Color::Clear;
    Kit::Color TitleScreenOfferGradient = Kit::Color::Clear;
};

ENUM(ColorThemeCode, int, None, Vudovaz, ZidaDurudud, CustomizeChest, BattlePoints, RegularRareness = 10,
     RareRareness, VeryRareRareness, LegendaryRareness, UncommonRareness);

/// What doubles murbles stands in their light.
constexpr ClientStuffType LooksLike(ClientStuffType type) {
    return type == ClientStuffType::Resources_MurbleMultipliers ? ClientStuffType::Resources_Vudovaz : type;
}

/// "System/ColorThemesConfig". What has no theme is clear.
class ColorThemesConfig : public Kit::DataAsset {
    CLASS(ColorThemesConfig, Kit::DataAsset)
    FIELD(ColorThemes, Core::SortedMap<ColorThemeCode, ColorTheme>) = Core::New;

public:
    const ColorTheme& GetThemeForCode(ColorThemeCode code) const;
    const ColorTheme& GetThemeForRareness(RarenessCode rareness) const;
    /// Currencies and some chests have their own; other things are shown by their rareness.
    const ColorTheme& GetTheme(ClientStuffType type, RarenessCode rareness) const;
};

} // namespace Game::Client::Engine::UI
