/*
 * Takes over the server's gift count and compares it with what the next prize asks for.
 */
#include "Game/Client/UserProfile/FriendGiftRx.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/FriendGifts/FriendGiftsDef.h"

namespace Game::Client::UserProfile {

MEMBERS(FriendGiftRx);

void FriendGiftRx::Update(const Common::Entities::Social::FriendGiftsEntry& entry) {
    SetGiftsReceived(entry.GiftsReceived);
    const auto defs = Common::Definitions::BaseDataFacade::Instance().FriendGiftsDef();
    // NextPrize is an index, and one past the end means that no prize is left. The early return
    // keeps the last prize and its count as they were.
    if (!defs || entry.NextPrize < 0 || entry.NextPrize >= std::ssize(defs->Prizes)) {
        SetIsPrizeReadyToReceive(false);
        return;
    }
    const auto& prize = *defs->Prizes[entry.NextPrize];
    SetGiftsForNextPrize(prize.GiftsCount);
    SetPrizeForGifts(prize.Reward);
    SetIsPrizeReadyToReceive(entry.GiftsReceived >= prize.GiftsCount);
}

} // namespace Game::Client::UserProfile
