/*
 * Ends waits in a player's record that reach further ahead than they could if they had begun by
 * now. One local helper handles moments when something ends, the other moments when it began, and
 * the rest applies them field by field with the duration that belongs to each. A time within its
 * normal span stays as it is.
 */
#include "tools/GameService/Clock.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Treasury/TreasuryDef.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "tools/GameService/Social/Championship.h"
#include "tools/GameService/Social/Contest.h"

namespace Tools::GameService {

void EndWhatIsTooFarAhead(Player& player, Core::DateTime now) {
    const auto day = Core::TimeSpan::FromDays(1);
    // With a day, an end 30 hours ahead becomes now, while one 20 hours ahead may be genuine and
    // stays.
    const auto ends = [&](Core::DateTime& end, Core::TimeSpan duration) {
        if (end - now > duration) end = now;
    };
    // Going back by the whole duration, not just to now, lets the wait be over at once.
    const auto began = [&](Core::DateTime& begin, Core::TimeSpan duration) {
        if (begin > now) begin = now - duration;
    };
    auto& user = player.Profile;
    const auto& definitions = Game::Common::Definitions::BaseDataFacade::Instance();

    began(user.DailyLoginReward->LastLogin, day);
    began(user.AdRewards->UpdateTime, day);
    began(player.GiftDay, day);
    if (user.Treasury) began(user.Treasury->StartRefillingTime, definitions.TreasuryDef()->RefillTimeout);
    for (auto* gift : {&user.DailyReward, &user.VipDailyReward})
        if (*gift) ends((*gift)->ExpireTime, day);
    for (auto& [guest, activation] : user.ReferralBonus->OwnCodeActivations)
        began(activation->CreatedAt, Core::TimeSpan::FromDays(7)); // they count for their week
    ends(player.NextModeGift, day);
    ends(player.Championship.Ends, Leagues().Leagues[0]->Duration);
    ends(player.Contest.Ends, ContestDuration);
    if (user.SpecialOffer) {
        ends(user.SpecialOffer->PausedUntil, day);
        for (auto& slot : user.SpecialOffer->Slots) {
            const auto offer = definitions.Shop().SpecialOffers().Get(slot->GoodId);
            // A slot whose offer isn't defined is measured by a day, and no offer by less.
            ends(slot->ExpireTime, std::max(day, offer ? offer->Expire : day));
        }
    }
    // No duration here: an event from the future is set to now itself.
    for (auto& event : player.History.Events) began(event.At, {});
    for (auto& [goodId, shown] : player.History.Offers) began(shown, day);
    for (auto& [id, character] : user.Characters)
        if (Core::DateTime::UnixEpoch + Core::TimeSpan::FromSeconds(character->RestTimer) > now)
            character->Tiredness = character->RestTimer = 0;
}

} // namespace Tools::GameService
