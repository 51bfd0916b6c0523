#pragma once

#include "Core/Client/GameEventSystem/GameEventSystemExtensions.h"
#include "Core/Records/Text.h"
#include "Game/Client/App/AppException.h"

namespace Game::Client {

using Core::Client::GameEventSystem::GameEventQueue;
using Core::Client::GameEventSystem::Publish;
using Core::Client::GameEventSystem::Subscribe;

} // namespace Game::Client

namespace Game::Client::Analytics {

/// What analytics hears of. It gets an event under its EventName, and each field as a parameter: ScreenId is
/// "screen_id".
struct AnalyticsEvent {};

/// A callback of the connection raised an error.
struct GameEventHandleMessageError : AnalyticsEvent {
    GAME_EVENT(GameEventHandleMessageError);
    static constexpr std::string_view EventName = "MessageHandleError";
    Core::Text OperationName;
};

/// The client went wrong; see ErrorOf.
struct GameEventAppException : AnalyticsEvent {
    GAME_EVENT(GameEventAppException);
    static constexpr std::string_view EventName = "GenericError";
    int Code = 0;
    int TimeMs = 0;
    Core::Text Error;
};

inline GameEventAppException ErrorOf(App::AppExceptionCode code, int timeMs = 0, Core::Text message = {}) {
    return {.Code = static_cast<int>(code), .TimeMs = timeMs, .Error = std::move(message)};
}

/// The game begins anew, after an error or another choice of the player.
struct GameViewEventRestartAfterAppException : AnalyticsEvent {
    GAME_EVENT(GameViewEventRestartAfterAppException);
    static constexpr std::string_view EventName = "RestartAfterAppException";
};

/// Never before was the game started here.
struct GameViewEventFirstGameStart : AnalyticsEvent {
    GAME_EVENT(GameViewEventFirstGameStart);
    static constexpr std::string_view EventName = "FirstLaunch";
};

/// The player has come back because of a reminder.
struct GameViewEventLaunchedByNotification : AnalyticsEvent {
    GAME_EVENT(GameViewEventLaunchedByNotification);
    static constexpr std::string_view EventName = "PushOpened";
};

/// The player wants the new version.
struct GameViewEventGoToStore : AnalyticsEvent {
    GAME_EVENT(GameViewEventGoToStore);
    static constexpr std::string_view EventName = "GoToStore";
};

struct GameEventAuthLoginSuccessful : AnalyticsEvent {
    GAME_EVENT(GameEventAuthLoginSuccessful);
    static constexpr std::string_view EventName = "AuthLoginSuccessful";
    Core::Text AuthPlatform; // the kind of account
};

struct GameEventJoinedRoom : AnalyticsEvent {
    GAME_EVENT(GameEventJoinedRoom);
    static constexpr std::string_view EventName = "RoomJoined";
    int RoomTypeId = 0;
    int GamemodeId = 0;
    int LocationId = 0;
};

struct GameEventEnteredRoom : AnalyticsEvent {
    GAME_EVENT(GameEventEnteredRoom);
    static constexpr std::string_view EventName = "RoomEntered";
    int RoomTypeId = 0;
    int GamemodeId = 0;
    int LocationId = 0;
};

/// The players of a match have been found.
struct GameEventMatchIsStarting : AnalyticsEvent {
    GAME_EVENT(GameEventMatchIsStarting);
    static constexpr std::string_view EventName = "MatchmakingSuccess";
    int PlayerCount = 0;
    int BotCount = 0;
};

/// A booster was switched on in the lobby, or couldn't be.
struct GameEventLobbyItemBuyClick : AnalyticsEvent {
    GAME_EVENT(GameEventLobbyItemBuyClick);
    static constexpr std::string_view EventName = "LobbyItemBuyClick";
    int ItemId = 0;
    int MarkerType = 0;
    int CurrencyType = 0;
    float Price = 0;
    float PriceOld = 0;
};
struct GameEventLobbyItemBuyClickError : AnalyticsEvent {
    GAME_EVENT(GameEventLobbyItemBuyClickError);
    static constexpr std::string_view EventName = "LobbyItemBuyClickError";
    int ItemId = 0;
    Core::Text Error;
};

struct GameEventTutorialStarted : AnalyticsEvent {
    GAME_EVENT(GameEventTutorialStarted);
    static constexpr std::string_view EventName = "InteractiveTutorialStarted";
    int RoomTypeId = 0;
    int GamemodeId = 0;
    int LocationId = 0;
};

struct GameEventTutorialFinished : AnalyticsEvent {
    GAME_EVENT(GameEventTutorialFinished);
    static constexpr std::string_view EventName = "InteractiveTutorialFinished";
    int RoomTypeId = 0;
    int GamemodeId = 0;
    int LocationId = 0;
};

struct GameEventDailyRewardStandartGain : AnalyticsEvent {
    GAME_EVENT(GameEventDailyRewardStandartGain);
    static constexpr std::string_view EventName = "DailyRewardStandartGain";
    int Level = 0; // the login days
    int Step = 0;
};

struct GameEventDailyRewardChainGain : AnalyticsEvent {
    GAME_EVENT(GameEventDailyRewardChainGain);
    static constexpr std::string_view EventName = "DailyRewardChainGain";
    int Level = 0; // the login days without a gap
};

struct GameEventSocialTeamJoinError : AnalyticsEvent {
    GAME_EVENT(GameEventSocialTeamJoinError);
    static constexpr std::string_view EventName = "SocialTeamJoinError";
    Core::Text Error;
};

struct GameViewEventSocialFriendHintError : AnalyticsEvent {
    GAME_EVENT(GameViewEventSocialFriendHintError);
    static constexpr std::string_view EventName = "SocialFriendHintError";
    Core::Text Error;
};

/// By a code, an invitation or another way: see SocialTeamJoinPlacement.
struct GameViewEventSocialTeamJoinButtonClick : AnalyticsEvent {
    GAME_EVENT(GameViewEventSocialTeamJoinButtonClick);
    static constexpr std::string_view EventName = "SocialTeamJoin";
    Core::Text Placement;
};

struct GameViewEventHighScoresScreenOpen : AnalyticsEvent {
    GAME_EVENT(GameViewEventHighScoresScreenOpen);
    static constexpr std::string_view EventName = "HighScoresScreenAppear";
    Core::Text Placement; // the page
};

struct GameViewEventHighScoresPageSelect : AnalyticsEvent {
    GAME_EVENT(GameViewEventHighScoresPageSelect);
    static constexpr std::string_view EventName = "HighScoresPageSelect";
    Core::Text ActionName; // the page
};

struct GameViewEventHighScoresStreakRestored : AnalyticsEvent {
    GAME_EVENT(GameViewEventHighScoresStreakRestored);
    static constexpr std::string_view EventName = "HighScoresStreakRestored";
};

/// The player has more reputation than ever. Only attribution hears of it.
struct GameViewEventTrophyRoadChangeReputationMax {
    GAME_EVENT(GameViewEventTrophyRoadChangeReputationMax);
    int TotalReputationMax = 0;
    int PreviousTotalReputationMax = 0;
};

/// Videos that would bring enough are there again.
struct GameEventAdVideoOverheat : AnalyticsEvent {
    GAME_EVENT(GameEventAdVideoOverheat);
    static constexpr std::string_view EventName = "AdVideoOverheat";
    Core::Text Country;
    float Price = 0;
};

/// The player has watched a rewarded video to its end.
struct GameEventAdVideoFinished : AnalyticsEvent {
    GAME_EVENT(GameEventAdVideoFinished);
    static constexpr std::string_view EventName = "AdVideoFinished";
    Core::Text Placement;
    int ScreenId = 0;
    Core::Text ActionName;
    Core::Text Country;
    float Price = 0;
    int StuffId = 0;
    int Amount = 0;
};

struct GameEventBattlePassBuy : AnalyticsEvent {
    GAME_EVENT(GameEventBattlePassBuy);
    static constexpr std::string_view EventName = "BattlePassBuy";
};

/// Something was bought. Analytics counts the money and sends no event for it.
struct GameEventRevenue {
    GAME_EVENT(GameEventRevenue);
    Core::Text ProductId;
    Core::Text OrderId;
    int Quantity = 0;
    double Price = 0;
    Core::Text CurrencyCode;
    Core::Text Receipt;
    Core::Text ReceiptSignature;
    bool IsLocal = false;
};

/// From which screen the player has gone to the looks of his character, and to the shop: 1 is the hub, 2 the
/// bar above it.
struct GameViewEventCustomizeScreenOpen : AnalyticsEvent {
    GAME_EVENT(GameViewEventCustomizeScreenOpen);
    static constexpr std::string_view EventName = "CustomizeScreenAppear";
    int ScreenId = 0;
};
struct GameViewEventShopScreenOpen : AnalyticsEvent {
    GAME_EVENT(GameViewEventShopScreenOpen);
    static constexpr std::string_view EventName = "ShopScreenAppear";
    int ScreenId = 0;
};

/// A video for a reward. The price is what it brings us.
struct GameEventAdVideoStarted : AnalyticsEvent {
    GAME_EVENT(GameEventAdVideoStarted);
    static constexpr std::string_view EventName = "AdVideoStarted";
    Core::Text Placement;
    int ScreenId = 0;
    Core::Text ActionName;
    Core::Text Country;
    float Price = 0;
    int StuffId = 0;
    int Amount = 0;
};
struct GameEventAdVideoError : AnalyticsEvent {
    GAME_EVENT(GameEventAdVideoError);
    static constexpr std::string_view EventName = "AdVideoError";
    Core::Text Placement;
    int ScreenId = 0;
    int Code = 0;
    Core::Text Country;
    float Price = 0;
    int StuffId = 0;
    int Amount = 0;
};

/// The player has looked at the league of a character.
struct GameViewEventCharacterWeakViewEnabled : AnalyticsEvent {
    GAME_EVENT(GameViewEventCharacterWeakViewEnabled);
    static constexpr std::string_view EventName = "CharacterWeakScreenAppear";
    int CharacterId = 0;
    int Place = 0; // the league
    int Level = 0;
    int Mark = 0; // his rank
};

struct GameEventProfileNameIsChanged : AnalyticsEvent {
    GAME_EVENT(GameEventProfileNameIsChanged);
    static constexpr std::string_view EventName = "CharacterNameSignupSuccess";
};
struct GameViewEventProfileNameStyleSelect : AnalyticsEvent {
    GAME_EVENT(GameViewEventProfileNameStyleSelect);
    static constexpr std::string_view EventName = "ProfileNameStyleSelect";
    int ItemId = 0;
};

/// The player has tried a gift code.
struct GameEventPromoCode : AnalyticsEvent {
    GAME_EVENT(GameEventPromoCode);
    static constexpr std::string_view EventName = "PromoCodeEnter";
    Core::Text PromocodeId;
    Core::Text Status;
    Core::List<int> StuffIds = Core::New; // what it has brought
};

/// The player was asked how he likes the game. Without an answer the mark is 0.
struct GameEventRatingMark : AnalyticsEvent {
    GAME_EVENT(GameEventRatingMark);
    static constexpr std::string_view EventName = "RatingMark";
    Core::Text Scenario;
    int Mark = 0;
    bool IsShared = false;
};

/// A match has all that it shows, and then has made what it will need.
struct GameViewEventMatchResourcesAreLoaded : AnalyticsEvent {
    GAME_EVENT(GameViewEventMatchResourcesAreLoaded);
    static constexpr std::string_view EventName = "ResourceLoadingSuccess";
};
struct GameViewEventMatchResourcesAreWarmedUp : AnalyticsEvent {
    GAME_EVENT(GameViewEventMatchResourcesAreWarmedUp);
    static constexpr std::string_view EventName = "ResourceWarmupSuccess";
};

struct GameEventCutScene : AnalyticsEvent {
    GAME_EVENT(GameEventCutScene);
    static constexpr std::string_view EventName = "CutScene";
    int Step = 0;
    Core::Text OrderId; // which one of the match it is
    int RoomTypeId = 0;
    int GamemodeId = 0;
    int LocationId = 0;
    int TimeMs = 0;
};

struct GameViewEventTutorialStepCompleted : AnalyticsEvent {
    GAME_EVENT(GameViewEventTutorialStepCompleted);
    static constexpr std::string_view EventName = "TutorialStepCompleted";
    int RoomTypeId = 0;
    int GamemodeId = 0;
    int LocationId = 0;
    int Step = 0;
    int TimeMs = 0;
};

/// Of the lessons in the menus.
struct GameViewEventMetaTutorialScenarioStepCompleted : AnalyticsEvent {
    GAME_EVENT(GameViewEventMetaTutorialScenarioStepCompleted);
    static constexpr std::string_view EventName = "MetaTutorialSubStepCompleted";
    int Step = 0; // the lesson
    int Substep = 0;
};

struct GameViewEventMetaTutorialScenarioSaved : AnalyticsEvent {
    GAME_EVENT(GameViewEventMetaTutorialScenarioSaved);
    static constexpr std::string_view EventName = "MetaTutorialActionCompleted";
    int Step = 0; // the lesson
    bool IsSkipped = false;
};

struct GameViewEventBattleResultsPlayAgainButtonClick : AnalyticsEvent {
    GAME_EVENT(GameViewEventBattleResultsPlayAgainButtonClick);
    static constexpr std::string_view EventName = "BattleResultsPlayAgainClick";
    Core::Text ActionName;
};

/// The player sees how his match has ended.
struct GameViewEventMatchResultsViewEnabled : AnalyticsEvent {
    GAME_EVENT(GameViewEventMatchResultsViewEnabled);
    static constexpr std::string_view EventName = "BattleResultsScreenAppear";
    int Place = 0;
    int KillAssist = 0;
    int ZombieKills = 0;
    int MurbleReward = 0;
    int BpointReward = 0;
    int MurbleBase = 0;
    int MurbleEnemy = 0;
    int MurbleAdBooster = 0;
    int MurbleFirstBattle = 0;
    int MurbleSyrupBooster = 0;
    int MurbleXxBooster = 0;
    bool HasInsurance = false;
    int MurbleWithoutInsurance = 0;
    int BpointBooster = 0;
    int ReputationReward = 0;
    int CharacterId = 0;
    int LocationId = 0;
    Core::Text LamaScore; // of the own team and of the other, in a mode of two teams
    int GamemodeId = 0;
    int RoomTypeId = 0;
    int64_t SquadId = 0;
};
/// What a match has cost the player's treasury and his stocks, and what the treasury still has.
struct GameEventTreasurySpending : AnalyticsEvent {
    GAME_EVENT(GameEventTreasurySpending);
    static constexpr std::string_view EventName = "TreasurySpending";
    int RewardFactor = 1;
    int BattleId = 0;
    int TreasuryMurbleSpent = 0;
    int TreasuryBpointSpent = 0;
    int TreasuryMurblePercent = 0;
    int TreasuryBpointPercent = 0;
    int BoostMurbleSpent = 0;
    int BoostBpointSpent = 0;
    bool IsMurbleEmpty = false; // he has got less than he has collected
    bool IsBpointEmpty = false;
};
struct GameViewEventMatchResultShare : AnalyticsEvent {
    GAME_EVENT(GameViewEventMatchResultShare);
    static constexpr std::string_view EventName = "MatchResultShare";
};

/// The player wants somebody for a friend, whom he has met there.
ENUM(FriendSendRequestPlacement, int, FriendCode, MatchResult, UserProfile, FriendHint);
struct GameViewEventSocialFriendSendRequestButtonClick : AnalyticsEvent {
    GAME_EVENT(GameViewEventSocialFriendSendRequestButtonClick);
    static constexpr std::string_view EventName = "SocialFriendSendRequest";
    Core::Text Placement;
};

/// Nobody has touched the controls of a running match for long; again for each such spell.
struct GameViewEventGameBattleAfk : AnalyticsEvent {
    GAME_EVENT(GameViewEventGameBattleAfk);
    static constexpr std::string_view EventName = "GameBattleAFK";
    int CharacterId = 0;
    Core::Text OrderId; // "1" for the first
    int RoomTypeId = 0;
    int GamemodeId = 0;
    int LocationId = 0;
};

struct GameViewEventMatchStartCountdownZero : AnalyticsEvent {
    GAME_EVENT(GameViewEventMatchStartCountdownZero);
    static constexpr std::string_view EventName = "BattleStarted";
    int LocationId = 0;
    int GamemodeId = 0;
    int64_t SquadId = 0;
};

/// A new player leaves the first matches, in one of several ways.
struct GameViewEventSkipTutorialButtonClick : AnalyticsEvent {
    GAME_EVENT(GameViewEventSkipTutorialButtonClick);
    static constexpr std::string_view EventName = "SkipTutorialClick";
    Core::Text ActionName;
};

/// What became of the film before the first match.
struct GameEventIntroVideoState : AnalyticsEvent {
    GAME_EVENT(GameEventIntroVideoState);
    static constexpr std::string_view EventName = "IntroVideoState";
    Core::Text State;
};

/// The player tries to buy something. Of a free gift the currency is 99.
struct GameEventShopItemBuy : AnalyticsEvent {
    GAME_EVENT(GameEventShopItemBuy);
    static constexpr std::string_view EventName = "ShopItemBuy";
    int ItemId = 0;
    int MarkerType = 0;
    int CurrencyType = 0;
    float Price = 0;
    float PriceOld = 0;
};
struct GameEventShopItemBuyError : AnalyticsEvent {
    GAME_EVENT(GameEventShopItemBuyError);
    static constexpr std::string_view EventName = "ShopItemBuyError";
    int ItemId = 0;
    Core::Text Error;
};

/// A good was looked at closely: one of the shop, or an offer, which may have opened by itself.
struct GameViewEventShopPurchasingOpen : AnalyticsEvent {
    GAME_EVENT(GameViewEventShopPurchasingOpen);
    static constexpr std::string_view EventName = "ShopItemPreview";
    int ItemId = 0;
    int MarkerType = 0;
};
struct GameViewEventOfferScreenEnabled : AnalyticsEvent {
    GAME_EVENT(GameViewEventOfferScreenEnabled);
    static constexpr std::string_view EventName = "PromoOfferScreenAppear";
    Core::Text OfferMode; // "standard" or "last_chance"
    bool IsAutoOpen = false;
    int TimeMs = 0; // that it still lasts
    Core::Text ProductId;
};

/// The player hasn't got enough; he is shown a pack of that currency.
struct GameViewEventNotEnoughCurrencyScreenAppear : AnalyticsEvent {
    GAME_EVENT(GameViewEventNotEnoughCurrencyScreenAppear);
    static constexpr std::string_view EventName = "RunOutPopUpShown";
    int GoodId = 0;
};
struct GameViewEventNotEnoughCurrencyScreenAction : AnalyticsEvent {
    GAME_EVENT(GameViewEventNotEnoughCurrencyScreenAction);
    static constexpr std::string_view EventName = "RunOutPopUpClick";
    int GoodId = 0;
    Core::Text ActionName;
};

/// What the player has got.
struct GameEventChestOpened : AnalyticsEvent {
    GAME_EVENT(GameEventChestOpened);
    static constexpr std::string_view EventName = "LootboxOpened";
    int ChestId = 0;
};
struct GameEventCustomizationReceiveItem : AnalyticsEvent {
    GAME_EVENT(GameEventCustomizationReceiveItem);
    static constexpr std::string_view EventName = "CustomizationReceive";
    int Customization = 0;
};
struct GameEventReceiveCharacter : AnalyticsEvent {
    GAME_EVENT(GameEventReceiveCharacter);
    static constexpr std::string_view EventName = "CharacterReceive";
    int CharacterId = 0;
};
struct GameEventTreasuryUpgrade : AnalyticsEvent {
    GAME_EVENT(GameEventTreasuryUpgrade);
    static constexpr std::string_view EventName = "TreasuryUpgrade";
    int Level = 0; // counted from 1
    int MurbleMax = 0;
    int BpointMax = 0;
    int MurbleRegen = 0;
    int BpointRegen = 0;
};

} // namespace Game::Client::Analytics
