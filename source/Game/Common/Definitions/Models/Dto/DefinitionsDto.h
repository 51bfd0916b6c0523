/*
 * Joins the definitions of the whole game into one record of sections. Large subjects such as
 * battle or customization have records of their own, while others sit here directly as a single
 * object, a collection or a list. IDefinitionsDb offers the same sections one by one, so a new
 * section needs an accessor there to be reached through it.
 */
#pragma once

#include "Game/Common/Definitions/Models/BattlePass/BattlePassDto.h"
#include "Game/Common/Definitions/Models/CutScenes/CutScenesDef.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionAttributeDto.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionBattleDto.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionBattleObjectDto.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionChestDto.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionCommonDto.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionCustomizationDto.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionQuestDto.h"
#include "Game/Common/Definitions/Models/Level/LocationDef.h"
#include "Game/Common/Definitions/Models/Level/MapAnimationsDef.h"
#include "Game/Common/Definitions/Models/SpecialOffer/SpecialOfferEntry.h"
#include "Game/Common/Definitions/Models/StoreShop/GoodDef.h"
#include "Game/Common/Definitions/Models/Stuff/StuffSetDef.h"
#include "Game/Common/Definitions/Models/TrophyRoad/TrophyRoadDef.h"
#include "Game/Common/Definitions/Models/Tutorial/TutorialDef.h"
#include "Game/Common/Definitions/Models/UserNameParts.h"
#include "Game/Common/Definitions/Models/VersionDto.h"

namespace Game::Common::Definitions::Models::Dto {

/// All definitions of the game. In the archive each field has an entry of its own, and so has each location.
struct DefinitionsDto {
    RECORD(DefinitionsDto);

    Core::Box<VersionDto> Version;
    Core::Box<DefinitionCommonDto> Common;
    Core::Box<DefinitionCustomizationDto> Customization;
    Core::Box<DefinitionBattleDto> Battle;
    Core::Box<DefinitionBattleObjectDto> BattleObject;
    Core::Box<DefinitionAttributeDto> Attribute;
    // IDefinitionsDb calls this section CutScenes(), without the suffix.
    Core::Box<CutScenes::CutScenesDef> CutScenesDef;
    // The whole collection; IDefinitionsDb::LocationDefs() gives out one location at a time by its
    // id instead.
    Defs<Level::LocationDef> LocationDefs;
    Defs<Level::MapAnimationsDef> MapAnimationSettings; // by world
    Core::Box<DefinitionChestDto> Chest;
    Core::Box<TrophyRoad::TrophyRoadDef> TrophyRoad;
    Core::Box<BattlePass::BattlePassDto> BattlePass;
    Core::Box<DefinitionQuestDto> Quest;
    Defs<Stuff::StuffSetDef> StuffSet;
    Defs<StoreShop::GoodDef> GoodDefs;
    // A plain list, not a Defs collection like its neighbours.
    Core::List<Core::Box<SpecialOffer::SpecialOfferEntry>> SpecialOffer;
    // Models:: is needed since the member has the name of its type.
    Core::Box<Models::UserNameParts> UserNameParts;
    Core::Box<Tutorial::TutorialDef> Tutorial;
};

} // namespace Game::Common::Definitions::Models::Dto
