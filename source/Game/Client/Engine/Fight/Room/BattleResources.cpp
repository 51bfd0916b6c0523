/*
 * Lists the ids of the resources that a match needs, one list for each type. Of starts from the
 * fixed tables, keeps the entries whose bits include Kind, and adds what depends on the room:
 * scene, map animations, interactive objects, players' skins and collectors. Last come the entries
 * of Location with the same type. The lists are only put together here, and nothing removes an id
 * that comes twice.
 */
#include "Game/Client/Engine/Fight/Room/BattleResources.h"

#include "Core/Base/Ascii.h"
#include "Game/Client/Engine/Fight/Services/BattleScoringManager.h"
#include "Game/Client/Engine/Fight/Services/PlayerTeamInfoService.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"
#include "Game/Common/Definitions/Derived/ResourceConst.h"
#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Definitions/Models/Level/MapAnimationsDef.h"

namespace Game::Client::Engine::Fight::Room {

using Common::Definitions::BaseDataFacade;
using Common::Definitions::Derived::ResourceConst;
using Common::Definitions::Models::Level::LevelDef;
using Rooms::ResourcesType;
using Rooms::RoomResources;

namespace {

using enum BattleKind;

// An entry without kinds is meant for every match.
struct Listed {
    std::string_view Id;
    BattleKinds Kinds = AllKinds;
};

// The bits are 1 | 2 = 3, so HotSpot with its 8 doesn't match.
constexpr BattleKinds Versus = Normal | FlagCapture;
// Every bit but that of Newbie is set, so a kind that is added later is included without a change
// here.
constexpr BattleKinds ButNewbie = AllBut(Newbie);

// A single kind needs the cast, as an enum class doesn't turn into an int by itself; two joined by
// | already are one. Some ids are repeated here by hand, such as the ResourceId of
// GameEntityStatsTrackerView and that of its settings, and must be changed in both places.
constexpr Listed General[] = {
    {"prefabs_screens_debugsettingsscreen"},
    {"prefabs_screens_startingmatchscreen"},
    {"prefabs_screens_matchresultsscreen", Versus},
    {"prefabs_screens_coopmatchresultsscreen", HotSpot | Train},
    {"prefabs_screens_matchresultslamascreen", static_cast<int>(Lama)},
    {"prefabs_screens_quickmatchresultsscreen", static_cast<int>(Newbie)},
    {"prefabs_screens_matchresultsplayerinfoscreenrevised", ButNewbie},
    {"prefabs_screens_treasuryfirstemptyscreen", ButNewbie},
    {"prefabs_screens_treasuryemptyscreen", ButNewbie},
    {"prefabs_screens_mainhudmessagecontainer"},
    {"prefabs_screens_mainhud"},
    {"prefabs_screens_mainhudvignette"},
    {"prefabs_screens_hatredscreen"},
    {"prefabs_screens_rateusscreen", ButNewbie},
    {"prefabs_screens_requesthandlerscreen", ButNewbie},
    {"prefabs_screens_vippassofferbattlescreen", ButNewbie},
    {"prefabs_screens_referralsharescreen", ButNewbie},
    {"prefabs_screens_tutorialteamcodeinputscreen", static_cast<int>(Newbie)},
    {"prefabs_screens_comicscreen", static_cast<int>(Newbie)},
    {Services::BattleScoringConfig::ResourceId},
    {"prefabs_camera_gamecameraconfig"},
    {"prefabs_scenes_common_borderfog"},
    {"prefabs_informers_flaginformer", static_cast<int>(FlagCapture)},
    {"prefabs_informers_gameentitystat"},
    {"prefabs_informers_collectorinformer", Versus | Newbie},
    {"prefabs_informers_hotspotcollectorinformer", Newbie | HotSpot | Lama | Train},
    {"prefabs_informers_playerinformer"},
    {"prefabs_informers_enemyinformer"},
    {"prefabs_informers_graveinformer"},
    {"prefabs_informers_lamainformer", static_cast<int>(Lama)},
    {"prefabs_informers_lamabaseinformerplayers", static_cast<int>(Lama)},
    {"prefabs_informers_lamabaseinformerenemies", static_cast<int>(Lama)},
    {"fxs_prefabs_battle_perk"},
    {"fxs_prefabs_battle_perk_fin"},
    {"fxs_prefabs_battle_gravemurblereceiverpipelinerenderer"},
    {"core_system_battle_settings_gameentitystatviewprocessordefaultsettings"},
    {Services::PlayerTeamInfoServiceSettings::ResourceId},
    {"atlases_commonpvp"},
    {"atlases_newcommon", ButNewbie},
    // Rewards on the results' page. The hub leaves it in memory, but whoever comes back to his match after
    // his line was cut hasn't been there.
    {"atlases_commonmeta", ButNewbie},
    {"atlases_specifics_minimapavatars"},
    {"atlases_specifics_avatars"},
    {"atlases_specifics_quests", ButNewbie},
    {"atlases_specifics_skins", ButNewbie},
    {"atlases_specifics_useravatarandflag", ButNewbie},
    {"atlases_effects_wallperk", static_cast<int>(Newbie)},
};

// A Newbie match takes only the last entry, and every other kind takes all but that one.
constexpr Listed Sounds[] = {
    {"sounds_ingameevent", ButNewbie},       {"sounds_heroreaction", ButNewbie},
    {"sounds_zombies_beetle", ButNewbie},    {"sounds_match", ButNewbie},
    {"sounds_music_matchresult", ButNewbie}, {"sounds_matchresultplayerreaction", ButNewbie},
    {"sounds_ui_matchresult", ButNewbie},    {"sounds_interactivetutorial", static_cast<int>(Newbie)},
};

// No entry names HotSpot or Lama, so their skeletons come only from the room, the skins and
// Location.
constexpr Listed Skeletons[] = {
    {"spines_ui_fingertooltipmetatutorial", static_cast<int>(Normal)},
    {"spines_effects_flagowner", static_cast<int>(FlagCapture)},
    {"spines_collectors_tube_blink", static_cast<int>(Train)},
    {"spines_cutscenes_arrow", static_cast<int>(Newbie)},
    {"spines_cutscenes_zombies", static_cast<int>(Newbie)},
    {"spines_ui_fingertooltipperk", static_cast<int>(Newbie)},
    {"spines_characters_freezie_default", static_cast<int>(Newbie)},
    {"spines_drops_ammo_pack_1", static_cast<int>(Newbie)},
    {"spines_drops_ammo_pack_2", static_cast<int>(Newbie)},
    {"spines_drops_ammo_pack_3", static_cast<int>(Newbie)},
    {"spines_drops_fa_kit_1", static_cast<int>(Newbie)},
    {"spines_drops_fa_kit_2", static_cast<int>(Newbie)},
    {"spines_drops_murble", static_cast<int>(Newbie)},
    {"spines_drops_pistoldrop", static_cast<int>(Newbie)},
};

// Not ids yet: AddGeneral puts each name into the template for status effects.
constexpr std::string_view StatusEffects[] = {"bait", "blur", "ink", "nettrap", "vigour", "weaknesses"};

void AddListed(RoomResources& resources, std::span<const Listed> list, BattleKind kind) {
    // For Lama, which is 16, an entry with Versus gives 3 & 16 = 0 and is left out, while
    // ButNewbie has that bit and lets it in.
    for (const auto& [id, kinds] : list)
        if (Includes(kinds, kind)) resources.emplace_back(std::string(id));
}

// For ids from the definitions, where a view may have none. An empty one would otherwise be asked
// for as a resource.
void Add(RoomResources& resources, const Core::Text& id) {
    if (!id.IsNil() && !id.empty()) resources.emplace_back(id.String());
}

} // namespace

RoomResources BattleResources::Of(ResourcesType type) const {
    RoomResources resources;
    switch (type) {
    case ResourcesType::GeneralSingleton: return resources; // all of it goes with the match
    case ResourcesType::General: AddGeneral(resources); break;
    case ResourcesType::Skeleton: AddSkeletons(resources); break;
    case ResourcesType::Sound:
        AddListed(resources, Sounds, Kind);
        // Leaves before the scene's music and also before the loop over Location, so a Newbie
        // match gets no sounds from either.
        if (Kind == Newbie) return resources;
        resources.emplace_back(Locator.GetSceneMusicId(Room));
        break;
    }
    // Location mixes all types, so each call picks out its own. GeneralSingleton has returned by
    // now, and its entries are not reported.
    for (const auto& resource : Location)
        if (resource.ResourceType == type) resources.emplace_back(resource.ResourceId);
    return resources;
}

void BattleResources::AddGeneral(RoomResources& resources) const {
    AddListed(resources, General, Kind);
    resources.emplace_back(Locator.GetSceneHugeBackId(Room));
    // The map's picture is left out for Newbie, while the scene's background above is needed by
    // every kind.
    if (Kind != Newbie) resources.emplace_back(Locator.GetSceneMiniMapId(Room));
    // One object of a known type is enough to need the atlas; a level with none, or with only
    // Unknown ones, does without.
    if (std::ranges::any_of(Level.Objects,
                            [](const auto& object) { return object->Type != LevelDef::ObjectType::Unknown; }))
        resources.emplace_back(Locator.GetSceneObstaclesAtlasId(Room));
    // Only a developer's match loads all of these ahead, whatever the players carry.
    if (IsForDeveloper && Kind != Newbie)
        for (const auto effect : StatusEffects)
            resources.emplace_back(Core::Format(ResourceConst::StatusEffectResourceTemplate, effect));
    const auto& settings = BaseDataFacade::Instance().Location().GetInteractiveObjectSettings(Room.Id);
    for (const auto& object : settings.ActivatableObjects) {
        if (!object->View) continue;
        // Serves both the ordinary states and the death state, whose types may differ. Either may
        // be missing, hence the check inside.
        const auto addSubViews = [&](const auto& state) {
            if (state)
                for (const auto& view : state->SubViews) Add(resources, view->ResourceId);
        };
        for (const auto& state : object->View->States) addSubViews(state);
        addSubViews(object->View->DeathState);
    }
}

// Joins skeletons from five sources: the table, the map's animations, the skins, the interactive
// objects and the collectors. Of adds those of Location afterwards.
void BattleResources::AddSkeletons(RoomResources& resources) const {
    AddListed(resources, Skeletons, Kind);
    const auto& locations = BaseDataFacade::Instance().Location();
    // A room may have no animations of its own, and the rest is still added.
    if (const auto map = locations.TryGetMapAnimationsDef(Room.Id)) {
        // The name goes into the id as it is written, without the lower case that collectors get.
        // An animation named "fan" gives "spines_environment_fan".
        for (const auto& animation : map->EnvironmentAnimations)
            resources.emplace_back("spines_environment_" + animation->AnimationName.String());
        for (const auto& animation : map->InteractiveAnimations)
            resources.emplace_back("spines_interactive_" + animation->AnimationName.String());
        for (const auto& animation : map->UIAnimations) resources.emplace_back(animation->ResourceId());
    }
    for (const auto& skin : PlayerSkins) resources.emplace_back(skin);
    // Only the skeletons of the objects' views belong here. The sub-views of their states are
    // listed by AddGeneral.
    for (const auto& object : locations.GetInteractiveObjectSettings(Room.Id).ActivatableObjects)
        if (object->View)
            for (const auto& skeleton : object->View->Skeletons) Add(resources, skeleton->ResourceId);
    AddCollectors(resources);
}

// A room's settings may describe collectors for several kinds of match, and only those of the
// current Kind are listed.
void BattleResources::AddCollectors(RoomResources& resources) const {
    const auto& settings = BaseDataFacade::Instance().Location().GetInteractiveObjectSettings(Room.Id);
    // Each collector needs two skeletons. "Tube" without a blink name gives
    // "spines_collectors_tube_idle" and "spines_collectors_tube_blink"; with the blink name "Box"
    // the second becomes "spines_collectors_box_blink". One without a name adds nothing.
    const auto add = [&](const Core::Text& name, const Core::Text& blink) {
        if (name.IsNil()) return;
        resources.emplace_back("spines_collectors_" + Core::ToLower(name.String()) + "_idle");
        resources.emplace_back("spines_collectors_" + Core::ToLower((blink.IsNil() ? name : blink).String()) +
                               "_blink");
    };
    // For collectors that have no blink name of their own, so that the graphics name serves for
    // both skeletons.
    const auto addAll = [&](const auto& collectors) {
        for (const auto& collector : collectors) add(collector->GraphicsName, {});
    };
    switch (Kind) {
    case HotSpot: return addAll(settings.HotSpotCollectors);
    case Train: return addAll(settings.PushedCollectors);
    case Lama:
        // Only these collectors pass a separate blink name, so addAll doesn't fit them.
        for (const auto& collector : settings.PulledCollectors)
            add(collector->GraphicsName, collector->BlinkName);
        return;
    // Normal, FlagCapture and Newbie share the plain collectors.
    default: return addAll(settings.Collectors);
    }
}

} // namespace Game::Client::Engine::Fight::Room
