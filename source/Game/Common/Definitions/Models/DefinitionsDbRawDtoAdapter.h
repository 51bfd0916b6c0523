/*
 * Serves definitions that were loaded beforehand through the same interface as the archive does.
 * The constructor takes over the whole DefinitionsDto, and each getter hands out a pointer or
 * reference to a part of it without reading or converting anything. What callers get belongs to
 * the adapter, so it has to outlive their use of the references.
 */
#pragma once

#include "Game/Common/Definitions/Models/Dto/DefinitionsDto.h"
#include "Game/Common/Definitions/Models/IDefinitionsDb.h"

namespace Game::Common::Definitions::Models {

/// Definitions that are in memory as a whole.
class DefinitionsDbRawDtoAdapter : public IDefinitionsDb {
public:
    // Taken by value and moved, so a caller that moves its definitions in avoids a deep copy,
    // while one that passes an lvalue keeps its own.
    explicit DefinitionsDbRawDtoAdapter(Dto::DefinitionsDto definitions) : _all(std::move(definitions)) {}

    // Releases nothing: the definitions stay until the adapter itself is destroyed.
    void Dispose() override {}

    Core::Ptr<const VersionDto> Version() override { return _all.Version.Get(); }
    Core::Ptr<const Dto::DefinitionCommonDto> Common() override { return _all.Common.Get(); }
    Core::Ptr<const Dto::DefinitionCustomizationDto> Customization() override {
        return _all.Customization.Get();
    }
    Core::Ptr<const Dto::DefinitionBattleDto> Battle() override { return _all.Battle.Get(); }
    Core::Ptr<const Dto::DefinitionBattleObjectDto> BattleObject() override {
        return _all.BattleObject.Get();
    }
    Core::Ptr<const Dto::DefinitionAttributeDto> Attribute() override { return _all.Attribute.Get(); }
    // Looks the location up with Get rather than At, the lookup that answers with nothing for an
    // unknown id.
    Core::Ptr<const Level::LocationDef> LocationDefs(int locationId) override {
        return _all.LocationDefs.Get(locationId);
    }
    const Defs<Level::MapAnimationsDef>& MapAnimationSettings() override { return _all.MapAnimationSettings; }
    Core::Ptr<const Dto::DefinitionChestDto> Chest() override { return _all.Chest.Get(); }
    Core::Ptr<const TrophyRoad::TrophyRoadDef> TrophyRoad() override { return _all.TrophyRoad.Get(); }
    Core::Ptr<const BattlePass::BattlePassDto> BattlePass() override { return _all.BattlePass.Get(); }
    Core::Ptr<const Dto::DefinitionQuestDto> Quest() override { return _all.Quest.Get(); }
    const Defs<Stuff::StuffSetDef>& StuffSet() override { return _all.StuffSet; }
    const Defs<StoreShop::GoodDef>& GoodDefs() override { return _all.GoodDefs; }
    const Core::List<Core::Box<SpecialOffer::SpecialOfferEntry>>& SpecialOffer() override {
        return _all.SpecialOffer;
    }
    Core::Ptr<const Models::UserNameParts> UserNameParts() override { return _all.UserNameParts.Get(); }
    Core::Ptr<const Tutorial::TutorialDef> Tutorial() override { return _all.Tutorial.Get(); }
    Core::Ptr<const CutScenes::CutScenesDef> CutScenes() override { return _all.CutScenesDef.Get(); }

private:
    // Being const, it can't be changed or replaced under the references handed out. It also can't
    // be moved from, so moving an adapter would copy the definitions, and adapters can't be
    // assigned.
    const Dto::DefinitionsDto _all;
};

} // namespace Game::Common::Definitions::Models
