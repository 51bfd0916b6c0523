/*
 * Turns a place in the lobby from a placeholder into a player's and back, and sets up a booster
 * from what the player owns. A place must be initialized before either change, since that creates
 * the badges which both update.
 */
#include "Game/Client/UI/Models/Matchmaking/LobbyItems.h"

#include "Game/Common/Definitions/Enums/BattleBoosterExtensions.h"
#include "Game/Common/Definitions/InventoryItemIds.h"

namespace Game::Client::UI::Models::Matchmaking {

MEMBERS(MatchmakingPlayerModel);
MEMBERS(MatchmakingStickerModel);
MEMBERS(MatchmakingBattleBoosterModel);

void MatchmakingPlayerModel::Take(Core::Ref<const Contexts::MatchmakingPlayerData> player) {
    // The badges are read first, because the next line moves the player away.
    UserBadges()->UpdateUserBadgesInfo(player->Badges, false);
    SetPlayer(std::move(player));
}

void MatchmakingPlayerModel::PlaceholderState(int index) {
    // Take doesn't touch the match, booster and sticker flags, so they are reset here, or the next
    // player would inherit them.
    SetPlayer(nullptr);
    SetSortIndex(index);
    SetIsMatchStarting(false);
    SetHasInsuranceBooster(false);
    SetHasPercentBooster(false);
    SetBattleBoosterPercentValue(0);
    SetStickerShown(false);
    UserBadges()->UpdateUserBadgesInfo({}, false);
}

std::string MatchmakingPlayerModel::Name() const {
    // A free place with sort index 0 gets the number 1.
    return Player() ? Player()->Name : "{{MATCHMAKING_PLAYER}} " + std::to_string(SortIndex() + 1);
}

int MatchmakingPlayerModel::NameStyleId() const {
    return Player() ? Player()->NameStyleId : Common::Definitions::InventoryItemIds::NameStyle.Min;
}

int MatchmakingBattleBoosterModel::Multiplier() const {
    return Common::Definitions::Enums::ConvertToMultiplierValue(BattleBoosterType());
}

void MatchmakingBattleBoosterModel::InitializeFromData(
    Matchmaking::BattleBoosterType kind, int ownedCount, bool isActivated,
    const Common::Definitions::Models::StoreShop::GoodDef& good) {
    Initialize();
    GoodDef = &good;
    SetBattleBoosterType(kind);
    // An active booster of which none is owned starts as Idle. As a number isUsed is 0 or 1: with
    // 3 owned and one active, 2 are available.
    const bool isUsed = isActivated && ownedCount > 0;
    SetCurrentState(isUsed ? State::Activated : State::Idle);
    SetAvailableCount(ownedCount - isUsed);
}

} // namespace Game::Client::UI::Models::Matchmaking
