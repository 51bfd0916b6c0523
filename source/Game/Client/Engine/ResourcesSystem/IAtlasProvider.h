/*
 * Collects the resource ids of atlases as constants, so that code can name an atlas without
 * repeating the string, and builds the sprite path for an enemy's strength. The constants need no
 * instance. The compiler can't tell whether an id exists, so a renamed atlas has to be changed
 * here by hand.
 */
#pragma once

#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"

namespace Game::Client::Engine::ResourcesSystem {

/// The resource ids of the atlases with what screens show.
struct IAtlasProvider {
    // The ids join their parts with underscores, while the sprite path below and the patterns for
    // packs use slashes; the two forms are not interchangeable as strings.
    static constexpr const char* NewCommonAtlas = "atlases_newcommon";
    static constexpr const char* CommonMetaAtlas = "atlases_commonmeta";
    static constexpr const char* CommonPvPAtlas = "atlases_commonpvp";
    static constexpr const char* SeasonUniqueAtlas = "atlases_seasonunique";
    static constexpr const char* ArsenalScreenAtlas = "atlases_arsenalscreen";
    static constexpr const char* MatchesScreenAtlas = "atlases_matchesscreen";
    static constexpr const char* RewardSeriesScreenAtlas = "atlases_rewardseriesscreen";
    // Ids with "specifics" keep that part in the middle, though the constant's name doesn't show
    // it.
    static constexpr const char* AvatarsAtlas = "atlases_specifics_avatars";
    static constexpr const char* MinimapAvatarsAtlas = "atlases_specifics_minimapavatars";
    static constexpr const char* SkinsAtlas = "atlases_specifics_skins";
    static constexpr const char* PedestalsAtlas = "atlases_specifics_pedestals";
    static constexpr const char* GravesAtlas = "atlases_specifics_graves";
    static constexpr const char* PerksAtlas = "atlases_specifics_perks";
    static constexpr const char* CharactersAtlas = "atlases_specifics_characters";
    static constexpr const char* OffersAtlas = "atlases_offers";
    static constexpr const char* RewardsAtlas = "atlases_specifics_rewards";
    static constexpr const char* QuestsAtlas = "atlases_specifics_quests";
    // Here "atlas" is part of the id itself, unlike in most of the others.
    static constexpr const char* TreasureScreenAtlas = "atlases_treasurescreenatlas";
    static constexpr const char* ChampionshipScreensAtlas = "atlases_championshipscreen";
    static constexpr const char* LeaguesAtlas = "atlases_specifics_leagues";
    static constexpr const char* TrophyRoadAtlas = "atlases_trophyroadscreen";
    static constexpr const char* GameModesScreen = "atlases_gamemodesscreen";
    static constexpr const char* ShopOfferScreenAtlas = "atlases_shopofferscreen";
    static constexpr const char* UserAvatarAndFlagAtlas = "atlases_specifics_useravatarandflag";
    static constexpr const char* OwningContextAtlas = "atlases_specifics_owningcontext";
    static constexpr const char* BackgroundsAtlas = "atlases_backgrounds";
    static constexpr const char* SettingsScreenAtlas = "atlases_settingsscreen";
    static constexpr const char* BattlePassScreenAtlas = "atlases_battlepassscreen";
    static constexpr const char* CustomizeScreenAtlas = "atlases_customizescreen";
    static constexpr const char* MasksAtlas = "atlases_masks";
    // The prefix "core_" matters: NameInFirstMatches returns such an id unchanged, whereas
    // "atlases_newcommon" becomes "tutorials_initialtutorial_atlases_newcommon".
    static constexpr const char* PreloaderAtlas = "core_common_atlases_murbleloader";
    static constexpr const char* VipPassScreenAtlas = "atlases_vippassscreen";
    static constexpr const char* ProfileScreenAtlas = "atlases_profilescreen";
    static constexpr const char* DailyRewardScreenAtlas = "atlases_dailyrewardscreen";
    static constexpr const char* TeamScreenAtlas = "atlases_teamscreen";
    static constexpr const char* PowerLevelUpdateScreenAtlas = "atlases_powerlevelupdatescreen";
    static constexpr const char* RateAndShareScreenAtlas = "atlases_rateandsharescreen";
    static constexpr const char* TitleScreenAtlas = "atlases_titlescreen";
};

/// The sprite for how strong the enemies are; what is neither medium nor danger is easy.
inline std::string CharacterDifficultySprite(int level) {
    // Only 2 and 3 are told apart; 0, 1, 4 or a negative level all give "easy", so there is a
    // sprite name for whatever number comes in.
    const char* postfix = level == 2 ? "medium" : level == 3 ? "danger" : "easy";
    // Level 3 gives "atlases/newcommon/Icons-icon_power_danger". The postfix must match the ending
    // of the sprite's name in that atlas.
    return fmt::format("atlases/newcommon/Icons-icon_power_{}", postfix);
}

} // namespace Game::Client::Engine::ResourcesSystem
