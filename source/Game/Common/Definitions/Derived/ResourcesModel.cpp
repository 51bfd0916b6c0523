/*
 * Gathers what a match has to load from its location, its players' characters, the shared table,
 * the pickups and the cut scenes of its mode. All of it goes through one
 * LocationResourceDescriptor, which merges repeated ids, so the order of the steps decides whose
 * type and pool a shared id gets. The enemies that perks summon are looked up once, in the
 * constructor.
 */
#include "Game/Common/Definitions/Derived/ResourcesModel.h"

#include "Core/Base/Ascii.h"
#include "Game/Common/Definitions/DefExtensions.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"
#include "Game/Common/Definitions/Derived/LocationResourceDescriptor.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionsDto.h"
#include "Game/Common/Definitions/Models/IDefinitionsDb.h"

namespace Game::Common::Definitions::Derived {

using Enums::ResourcesType;

namespace {

/// Scripts of cut scenes, by the ids that definitions give them.
constexpr int CollectorScene = 1;
// Both ends belong to the range: 5 and 9 are comics too.
constexpr int FirstComicsScene = 5, LastComicsScene = 9;

} // namespace

// Perks without enemy settings, or with 0 as their enemy view, summon nothing and get no entry.
ResourcesModel::ResourcesModel(Models::IDefinitionsDb& db, LocationModel& locationModel)
    : _db(db)
    , _locationModel(locationModel) {
    for (const auto& [id, perk] : db.Customization()->PerkDefs)
        if (perk->EnemySettings && perk->EnemySettings->PerkEnemyViewId != 0)
            _enemyViewDefsByPerks.Add(
                perk->Id, &db.BattleObject()->EnemyViewDefs.At(perk->EnemySettings->PerkEnemyViewId));
}

std::vector<ResourceDescriptor> ResourcesModel::GetLocationResources(
    int locationId, Enums::GameModeIdent gameModeIdent,
    std::span<const Core::Ptr<const Entities::Inventory::UserCharacterDto>> characters) const {
    LocationResourceDescriptor resources;
    for (const auto& enemyView : _locationModel.GetEnemySettings(locationId).EnemyViewDefs())
        resources.AddEnemyResources(*enemyView);
    // A character that two players bring is added twice, so that its pools can serve both.
    for (const auto& character : characters) resources.AddCharacterResources(*character);
    for (const auto& resource : ResourceConst::CommonSharedResources) resources.AddResource(resource);
    // Tutorial and newbie modes load no drops. Ids are in lower case, so an icon "Coin" becomes
    // "spines_drops_coin".
    if (!IsTutorialOrNewbieMode(gameModeIdent))
        for (const auto& [id, pickup] : _db.BattleObject()->PickupDefs)
            resources.AddResource("spines_drops_" + Core::ToLower(DefExtensions::GetIcon(*pickup)),
                                  ResourcesType::Skeleton);

    // Flags are set first because several scenes can match: with scenes 5 and 7 in one mode, the
    // comics are still added once.
    bool hasCollectorScene = false, hasComics = false;
    for (const auto& scene : _db.CutScenes()->CutScenes) {
        if (scene->GameModeIdent() != gameModeIdent) continue;
        hasCollectorScene |= scene->Id == CollectorScene;
        hasComics |= scene->Id >= FirstComicsScene && scene->Id <= LastComicsScene;
    }
    if (hasCollectorScene) resources.AddResource("spines_cutscenes_collector", ResourcesType::Skeleton);
    if (hasComics) {
        resources.AddResource("sounds_comics", ResourcesType::Sound);
        resources.AddResource("prefabs_screens_comicscreen", ResourcesType::General);
    }
    return resources.Resources();
}

} // namespace Game::Common::Definitions::Derived
