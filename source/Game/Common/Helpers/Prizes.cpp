/*
 * Works out what a prize becomes for one player, by comparing it with what his profile holds.
 * PrizeFor cuts cards down to what the levels to come still ask for, and swaps things he can't use
 * for cards or murbles. IsOfUse tries a single piece on PrizeFor and looks whether the same id
 * comes back, but counts cards for any hero itself. Both build on MissingCards and take the
 * definitions from BaseDataFacade.
 */
#include "Game/Common/Helpers/Prizes.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"
#include "Game/Common/Definitions/Models/Treasury/TreasuryDef.h"
#include "Game/Common/Helpers/UserProfileExtensions.h"

namespace Game::Common::Helpers {

using Definitions::BaseDataFacade;
using Definitions::Enums::SlotCode, Definitions::Enums::StuffTypeCode;

int MissingCards(const Entities::Inventory::UserCharacterDto& character) {
    const auto& levels = BaseDataFacade::Instance().CharacterUpgradeRequirementsDefs();
    // Cards in hand count against the sum, so a surplus gives a negative result. With 50 cards,
    // and 20 and 40 asked by the two levels left, 10 are missing.
    int missing = -character.Cards;
    for (size_t level = character.Level + 1u; level < levels.size(); ++level)
        missing += levels[level]->CardsAmount;
    return missing;
}

StuffRewardDescription PrizeFor(const Entities::Profile::UserProfileEntry& user,
                                const StuffRewardDescription& prize) {
    constexpr int Murbles = 100001, ForAThing = 150, ForACard = 10, CardsForAHero = 10;
    const auto& definitions = BaseDataFacade::Instance();
    const auto stuff = definitions.StuffDefs().Get(prize.StuffId);
    if (!stuff) return prize;
    const auto missingFor = [&](int hero) {
        const auto owned = user.Characters.Get(hero);
        // A hero he doesn't own counts as a default character. The floor of 0 keeps a surplus for
        // one hero from hiding what another lacks in missingForAll.
        return std::max(MissingCards(owned ? *owned : Entities::Inventory::UserCharacterDto()), 0);
    };
    const auto missingForAll = [&] {
        int missing = -user.UniversalCards;
        for (const auto& [hero, def] : definitions.CharacterDefs()) missing += missingFor(hero);
        return missing;
    };
    const bool isHero = stuff->TypeId == StuffTypeCode::Character;
    const bool isHisCard = isHero && stuff->SlotId == SlotCode::InventoryCard;
    if (isHisCard || stuff->TypeId == StuffTypeCode::UniversalCard) {
        const int missing = isHisCard ? missingFor(stuff->EntityId) : missingForAll();
        // If 4 are missing, a prize of 10 cards comes back as 4; if none are, it becomes 100
        // murbles.
        return missing > 0 ? StuffRewardDescription{prize.StuffId, std::min(missing, prize.Amount)}
                           : StuffRewardDescription{Murbles, ForACard * prize.Amount};
    }
    const auto treasury = definitions.TreasuryDef();
    // Levels count from 0: of 5, the one with index 4 is the largest.
    const bool isLargest = stuff->TypeId == StuffTypeCode::Treasury && treasury && user.Treasury &&
                           user.Treasury->Level + 1 >= std::ssize(treasury->Levels);
    if (!isLargest && !UserProfileExtensions::IsHanded(user, *stuff)) return prize;
    if (!isHero) return {Murbles, ForAThing};
    const auto& cards =
        definitions.StuffModel().GetStuffDef(stuff->TypeId, SlotCode::InventoryCard, stuff->EntityId);
    const StuffRewardDescription instead{cards.Id, CardsForAHero};
    // Whole, also when he needs fewer: as a prize of cards they bring murbles for the rest.
    return IsOfUse(user, cards.Id) ? instead : PrizeFor(user, instead);
}

bool IsOfUse(const Entities::Profile::UserProfileEntry& user, int stuffId) {
    const auto stuff = BaseDataFacade::Instance().StuffDefs().Get(stuffId);
    if (!stuff || stuff->TypeId != StuffTypeCode::UniversalCard)
        return PrizeFor(user, {stuffId, 1}).StuffId == stuffId;
    int missing = -user.UniversalCards;
    // Only his own heroes count here, while missingForAll goes through all defined ones.
    for (const auto& [id, hero] : user.Characters) missing += std::max(MissingCards(*hero), 0);
    return missing > 0;
}

} // namespace Game::Common::Helpers
