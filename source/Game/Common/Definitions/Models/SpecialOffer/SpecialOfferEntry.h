/*
 * Describes an offer for a good: how it is grouped and ranked, when it expires and which
 * conditions the player's profile has to meet.
 */
#pragma once

#include "Core/Records/Family.h"
#include "Game/Common/Definitions/Enums/RarenessCode.h"
#include "Game/Common/Definitions/Models/Stuff/Conditions/UserProfileCondition.h"

namespace Game::Common::Definitions::Models::SpecialOffer {

// Names without a number count on from the one before: Doublers is 6, SlickChest 7, EpicChest 9
// and Stand 10. Inserting a name shifts those after it.
ENUM(ContentTypeCode, uint8_t, None, Character, Skin, Doublers = 6, SlickChest, EpicChest = 9, Stand,
     MurblePass, GetNewCharacter, Customize, CustomizeNewHeroCollection, CustomizeNewHeroWithChests,
     CharacterUpgrade, WinChamp, AnyCharacterUpgrade, LowLevel, FirstUpgrade, LvlTo15);

struct SpecialOfferEntry {
    RECORD(SpecialOfferEntry);

    int GoodId = 0;
    int GroupId = 0;
    Core::TimeSpan Expire;
    ContentTypeCode ContentType = ContentTypeCode::None;
    int BasePriority = 0;
    uint8_t OrderId = 0;
    Enums::RarenessCode Rareness = Enums::RarenessCode::None;
    /// The server tests them.
    Core::List<Core::Poly<Stuff::Conditions::UserProfileConditionBase>> Conditions;
};

} // namespace Game::Common::Definitions::Models::SpecialOffer
