#pragma once

#include "Core/Records/List.h"
#include "Game/Common/Definitions/Models/Defs.h"

namespace Game::Common::Definitions::Models {

/// All definitions of the game, section by section. What a section lacks is empty. Safe from every thread.
class IDefinitionsDb {
public:
    virtual ~IDefinitionsDb() = default;

    /// Closes the file behind it, if there is one. What was read stays; asking for the rest raises an error.
    virtual void Dispose() = 0;

    virtual Core::Ptr<const VersionDto> Version() = 0;
    virtual Core::Ptr<const Dto::DefinitionCommonDto> Common() = 0;
    virtual Core::Ptr<const Dto::DefinitionCustomizationDto> Customization() = 0;
    virtual Core::Ptr<const Dto::DefinitionBattleDto> Battle() = 0;
    virtual Core::Ptr<const Dto::DefinitionBattleObjectDto> BattleObject() = 0;
    virtual Core::Ptr<const Dto::DefinitionAttributeDto> Attribute() = 0;
    /// One location, since each is read by itself. An id without an entry raises an error.
    virtual Core::Ptr<const Level::LocationDef> LocationDefs(int locationId) = 0;
    virtual const Defs<Level::MapAnimationsDef>& MapAnimationSettings() = 0;
    virtual Core::Ptr<const Dto::DefinitionChestDto> Chest() = 0;
    virtual Core::Ptr<const TrophyRoad::TrophyRoadDef> TrophyRoad() = 0;
    virtual Core::Ptr<const BattlePass::BattlePassDto> BattlePass() = 0;
    virtual Core::Ptr<const Dto::DefinitionQuestDto> Quest() = 0;
    virtual const Defs<Stuff::StuffSetDef>& StuffSet() = 0;
    virtual const Defs<StoreShop::GoodDef>& GoodDefs() = 0;
    virtual const Core::List<Core::Box<SpecialOffer::SpecialOfferEntry>>& SpecialOffer() = 0;
    virtual Core::Ptr<const Models::UserNameParts> UserNameParts() = 0;
    virtual Core::Ptr<const Tutorial::TutorialDef> Tutorial() = 0;
    virtual Core::Ptr<const CutScenes::CutScenesDef> CutScenes() = 0;
};

} // namespace Game::Common::Definitions::Models
