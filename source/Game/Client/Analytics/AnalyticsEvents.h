/*
 * Declares the events of the client as plain structs that are filled in and published.
 * ANALYTICS_EVENT takes a name for analytics and a list of (Type, Name) pairs, and makes both the
 * data members and the rows that describe them from that one list, so the two can't drift apart. A
 * receiver can then read any such event by its EventName and its record table, without knowing the
 * struct. The two structs at the end use GAME_EVENT instead: they have no EventName, and their
 * rows stand in AnalyticsEvents.cpp.
 */
#pragma once

#include "Core/Base/ForEach.h"
#include "Core/Client/GameEventSystem/GameEventSystemExtensions.h"
#include "Core/Records/Text.h"
#include "Game/Client/App/AppException.h"

namespace Game::Client {

using Core::Client::GameEventSystem::GameEventQueue;
using Core::Client::GameEventSystem::Publish;
using Core::Client::GameEventSystem::Subscribe;

} // namespace Game::Client

/// What analytics hears of, under which name and with which parameters: ScreenId is "screen_id".
#define ANALYTICS_EVENT(Self, Name_, ...)                                                                    \
    struct Self {                                                                                            \
        RECORD_TABLE(Self);                                                                                  \
        static constexpr std::string_view EventName = Name_;                                                 \
        FOR_EACH(ANALYTICS_FIELD_, __VA_ARGS__)                                                              \
    };                                                                                                       \
    inline const ::Core::RecordInfo& Self::RecordOf_() {                                                     \
        using Self_ = Self;                                                                                  \
        static const ::Core::RecordInfo info(::Core::Detail::ShapeOf<Self_>(),                               \
                                             {FOR_EACH(ANALYTICS_ROW_, __VA_ARGS__)});                       \
        return info;                                                                                         \
    }                                                                                                        \
    GAME_EVENT_KNOWN_(Self)
// Field is a whole pair in parentheses, which keeps its comma from splitting the list. Set behind
// the second macro's name it becomes that macro's arguments: (int, ScreenId) turns into
// ANALYTICS_FIELD_2_ (int, ScreenId), and then into int ScreenId{};
#define ANALYTICS_FIELD_(Field) ANALYTICS_FIELD_2_ Field
// The braces start numbers at 0, flags at false and texts and lists empty, so a field the
// publisher leaves out has a definite value. A receiver can't tell such a 0 from one that was
// meant. A type with a bare comma in it, such as a map of two types, would break the pair.
#define ANALYTICS_FIELD_2_(Type, Name) Type Name{};
// Takes the same pairs but drops the type, as the row needs just the name. Renaming a field
// therefore renames its parameter too, while renaming the struct leaves EventName as it is.
#define ANALYTICS_ROW_(Field) ANALYTICS_ROW_2_ Field
#define ANALYTICS_ROW_2_(Type, Name) FIELD_ROW_(Name)

namespace Game::Client::Analytics {

// Has Code where AdVideoStarted and AdVideoFinished have ActionName, so their values can't be
// copied over by position.
ANALYTICS_EVENT(GameEventAdVideoError, "AdVideoError", (Core::Text, Placement), (int, ScreenId), (int, Code),
                (Core::Text, Country), (float, Price), (int, StuffId), (int, Amount));
/// The player has watched a rewarded video to its end.
ANALYTICS_EVENT(GameEventAdVideoFinished, "AdVideoFinished", (Core::Text, Placement), (int, ScreenId),
                (Core::Text, ActionName), (Core::Text, Country), (float, Price), (int, StuffId),
                (int, Amount));
/// Videos that would bring enough are there again.
ANALYTICS_EVENT(GameEventAdVideoOverheat, "AdVideoOverheat", (Core::Text, Country), (float, Price));
/// A video for a reward. The price is what it brings us.
ANALYTICS_EVENT(GameEventAdVideoStarted, "AdVideoStarted", (Core::Text, Placement), (int, ScreenId),
                (Core::Text, ActionName), (Core::Text, Country), (float, Price), (int, StuffId),
                (int, Amount));
/// The client went wrong; see ErrorOf.
ANALYTICS_EVENT(GameEventAppException, "GenericError", (int, Code), (int, TimeMs), (Core::Text, Error));
ANALYTICS_EVENT(GameEventAuthLoginSuccessful, "AuthLoginSuccessful", (Core::Text, AuthPlatform));
// Without pairs both lists come out empty: the struct has no data and the event is its name alone.
ANALYTICS_EVENT(GameEventBattlePassBuy, "BattlePassBuy");
// The failure is told as text here, whereas AdVideoError sends a number in Code.
ANALYTICS_EVENT(GameEventBattlePassNewSeasonBuyError, "BattlePassNewSeasonBuyError", (int, ItemId),
                (Core::Text, Error));
// The struct speaks of a chest and the string of a lootbox. Analytics gets the string, so that is
// the one to look for in its data.
ANALYTICS_EVENT(GameEventChestOpened, "LootboxOpened", (int, ChestId));
ANALYTICS_EVENT(GameEventComicFinish, "ComicFinish", (int, RoomTypeId), (int, GamemodeId), (int, LocationId),
                (Core::Text, State));
// Has the same fields as GameEventComicPageStep, so the event name alone tells a skipped page from
// an ordinary step.
ANALYTICS_EVENT(GameEventComicPageSkip, "ComicPageSkip", (int, RoomTypeId), (int, GamemodeId),
                (int, LocationId), (Core::Text, State), (int, Step));
// Sent as "ComicPageState", although the struct says Step; State and Step are both among its
// parameters.
ANALYTICS_EVENT(GameEventComicPageStep, "ComicPageState", (int, RoomTypeId), (int, GamemodeId),
                (int, LocationId), (Core::Text, State), (int, Step));
ANALYTICS_EVENT(GameEventComicStart, "ComicStart", (int, RoomTypeId), (int, GamemodeId), (int, LocationId),
                (Core::Text, State));
// Customization is a single number, as in the preview and select events; where several are meant,
// the field is a list called CustomizationIds.
ANALYTICS_EVENT(GameEventCustomizationReceiveItem, "CustomizationReceive", (int, Customization));
// TimeMs is an int, which with 32 bits holds about 24 days of milliseconds (2,147,483,647 /
// 86,400,000), ample for a scene but not for a point in time.
ANALYTICS_EVENT(GameEventCutScene, "CutScene", (int, Step), (Core::Text, OrderId), (int, RoomTypeId),
                (int, GamemodeId), (int, LocationId), (int, TimeMs));
ANALYTICS_EVENT(GameEventDailyRewardChainGain, "DailyRewardChainGain", (int, Level));
// The spelling of the string is part of the event's name; altering it would make analytics receive
// a different event.
ANALYTICS_EVENT(GameEventDailyRewardStandartGain, "DailyRewardStandartGain", (int, Level), (int, Step));
ANALYTICS_EVENT(GameEventEnteredRoom, "RoomEntered", (int, RoomTypeId), (int, GamemodeId), (int, LocationId));
/// A callback of the connection raised an error.
ANALYTICS_EVENT(GameEventHandleMessageError, "MessageHandleError", (Core::Text, OperationName));
/// What became of the film before the first match.
ANALYTICS_EVENT(GameEventIntroVideoState, "IntroVideoState", (Core::Text, State));
// Carries the same three numbers as GameEventEnteredRoom. A subscriber tells them apart by type,
// analytics by "RoomJoined" and "RoomEntered".
ANALYTICS_EVENT(GameEventJoinedRoom, "RoomJoined", (int, RoomTypeId), (int, GamemodeId), (int, LocationId));
/// A booster was switched on in the lobby, or couldn't be.
ANALYTICS_EVENT(GameEventLobbyItemBuyClick, "LobbyItemBuyClick", (int, ItemId), (int, MarkerType),
                (int, CurrencyType), (float, Price), (float, PriceOld));
// Marker, currency and prices are sent with GameEventLobbyItemBuyClick and not repeated here;
// ItemId is what the two have in common.
ANALYTICS_EVENT(GameEventLobbyItemBuyClickError, "LobbyItemBuyClickError", (int, ItemId),
                (Core::Text, Error));
/// The players of a match have been found.
ANALYTICS_EVENT(GameEventMatchIsStarting, "MatchmakingSuccess", (int, PlayerCount), (int, BotCount));
// Has no fields, so the chosen name itself isn't sent.
ANALYTICS_EVENT(GameEventProfileNameIsChanged, "CharacterNameSignupSuccess");
/// The player has tried a gift code.
ANALYTICS_EVENT(GameEventPromoCode, "PromoCodeEnter", (Core::Text, PromocodeId), (Core::Text, Status),
                (Core::List<int>, StuffIds));
ANALYTICS_EVENT(GameEventPromoCodeRewardClaim, "PromoCodeShareRewardClaim");
// One event serves for the whole course of a purchase, and Stage says how far it has come.
// ProductId is a text and GoodId a number; they are separate keys and neither replaces the other.
ANALYTICS_EVENT(GameEventPurchaseOperation, "PurchaseOperation", (Core::Text, Stage), (Core::Text, ProductId),
                (Core::Text, OrderId), (int, GoodId), (Core::Text, State), (Core::Text, PurchaseType));
/// The player was asked how he likes the game. Without an answer the mark is 0.
ANALYTICS_EVENT(GameEventRatingMark, "RatingMark", (Core::Text, Scenario), (int, Mark), (bool, IsShared));
ANALYTICS_EVENT(GameEventReceiveCharacter, "CharacterReceive", (int, CharacterId));
// Close to GameEventRevenue below, but not interchangeable: the names differ (Currency and
// CurrencyCode, Amount and Quantity, ReceiptSig and ReceiptSignature), and Price is a float here
// and a double there. Passing that double on within braces needs a cast, since C++ forbids the
// narrowing.
ANALYTICS_EVENT(GameEventRevenueInternal, "Revenue", (Core::Text, ProductId), (Core::Text, PurchaseType),
                (Core::Text, Currency), (float, Price), (int, Amount), (Core::Text, OrderId),
                (Core::Text, Receipt), (Core::Text, ReceiptSig));
ANALYTICS_EVENT(GameEventShareButtonClick, "ShareButtonClick", (Core::Text, Placement));
// Price and PriceOld are both floats side by side, so swapping them compiles without complaint;
// naming the fields when filling the struct avoids that. A float also rounds: 4.99 is held as
// about 4.9899998.
ANALYTICS_EVENT(GameEventShopItemBuy, "ShopItemBuy", (int, ItemId), (int, MarkerType), (int, CurrencyType),
                (float, Price), (float, PriceOld));
ANALYTICS_EVENT(GameEventShopItemBuyError, "ShopItemBuyError", (int, ItemId), (Core::Text, Error));
ANALYTICS_EVENT(GameEventSocialTeamJoinError, "SocialTeamJoinError", (Core::Text, Error));
/// What a match has cost the player's treasury and his stocks, and what the treasury still has.
ANALYTICS_EVENT(GameEventTreasurySpending, "TreasurySpending", (int, RewardFactor), (int, BattleId),
                (int, TreasuryMurbleSpent), (int, TreasuryBpointSpent), (int, TreasuryMurblePercent),
                (int, TreasuryBpointPercent), (int, BoostMurbleSpent), (int, BoostBpointSpent),
                (bool, IsMurbleEmpty), (bool, IsBpointEmpty));
// Four ints in a row, first both maxima and then both regenerations, not grouped by currency.
// Values given by position have to follow that order.
ANALYTICS_EVENT(GameEventTreasuryUpgrade, "TreasuryUpgrade", (int, Level), (int, MurbleMax), (int, BpointMax),
                (int, MurbleRegen), (int, BpointRegen));
ANALYTICS_EVENT(GameEventTutorialFinished, "InteractiveTutorialFinished", (int, RoomTypeId),
                (int, GamemodeId), (int, LocationId));
// Shares its three numbers with GameEventTutorialFinished and GameViewEventTutorialStepCompleted,
// so start, steps and end can be compared by the same parameters.
ANALYTICS_EVENT(GameEventTutorialStarted, "InteractiveTutorialStarted", (int, RoomTypeId), (int, GamemodeId),
                (int, LocationId));
ANALYTICS_EVENT(GameViewEventAntiGameModeChanged, "AntiGameModeChanged", (int, GamemodeId));
// Sent under "RotationGameMode...", while the select view below goes as "AntiGameMode...". Both
// list several modes; GameViewEventAntiGameModeChanged names one.
ANALYTICS_EVENT(GameViewEventAntiModeNewScreenAppear, "RotationGameModeScreenAppear",
                (Core::List<int>, GamemodeIds));
ANALYTICS_EVENT(GameViewEventAntiModeSelectViewAppear, "AntiGameModeScreenAppear",
                (Core::List<int>, GamemodeIds));
ANALYTICS_EVENT(GameViewEventArsenalViewEnabled, "ArsenalScreenAppear");
// Neither this nor the start event carries a TimeMs, so how long the loading took isn't in the
// events themselves.
ANALYTICS_EVENT(GameViewEventBaseResourcesLoadingEnd, "InitialLoadingCompleted");
ANALYTICS_EVENT(GameViewEventBaseResourcesLoadingStart, "InitialLoadingStarted");
ANALYTICS_EVENT(GameViewEventBattleButtonClick, "TitleScreenStartBattleClick");
// Three similar strings mean different events: "BattlePassBuyOpened" for this popup,
// "BattlePassBought" for the offer and "BattlePassBuy" for GameEventBattlePassBuy.
ANALYTICS_EVENT(GameViewEventBattlePassNewSeasonPopupAppear, "BattlePassBuyOpened", (int, SeasonId),
                (int, DaysFromStart), (int, Level));
ANALYTICS_EVENT(GameViewEventBattlePassOfferBought, "BattlePassBought", (int, SeasonId), (int, DaysFromStart),
                (int, GoodId), (float, Price));
// SeasonStart is a text, whereas the other season events give DaysFromStart as a number.
ANALYTICS_EVENT(GameViewEventBattlePassSeasonStarted, "BattlePassSeasonStarted", (int, SeasonId),
                (Core::Text, SeasonStart));
// AlreadyBoughtThisSeason is an int and not a flag, so it can hold more than yes or no.
ANALYTICS_EVENT(GameViewEventBattlePassTierLevelBought, "BattlePassLevelBought", (int, SeasonId),
                (int, DaysFromStart), (float, Price), (int, AlreadyBoughtThisSeason), (int, Level));
ANALYTICS_EVENT(GameViewEventBattlePassTierRewardReceived, "BattlePassTrophyReceived", (int, SeasonId),
                (int, DaysFromStart), (int, BattlePassType), (int, Level));
ANALYTICS_EVENT(GameViewEventBattlePassViewEnabled, "BattlePassScreenAppear", (bool, IsBattlePassBought));
ANALYTICS_EVENT(GameViewEventBattleResultsPlayAgainButtonClick, "BattleResultsPlayAgainClick",
                (Core::Text, ActionName));
ANALYTICS_EVENT(GameViewEventChampionshipLeagueScreenAppear, "ChampionshipLeagueScreenAppear");
ANALYTICS_EVENT(GameViewEventChampionshipScreenAppear, "ChampionshipScreenAppear");
// ItemName is a number in spite of its name. CharacterId and InventoryTypeId together say which
// slot is meant, as in GameViewEventCharacterSlotUnlock.
ANALYTICS_EVENT(GameViewEventCharacterSlotAlteration, "CharacterSlotAlteration", (int, CharacterId),
                (int, InventoryTypeId), (int, ItemName));
ANALYTICS_EVENT(GameViewEventCharacterSlotUnlock, "CharacterSlotUnlock", (int, CharacterId),
                (int, InventoryTypeId));
/// The player has looked at the league of a character.
ANALYTICS_EVENT(GameViewEventCharacterWeakViewEnabled, "CharacterWeakScreenAppear", (int, CharacterId),
                (int, Place), (int, Level), (int, Mark));
ANALYTICS_EVENT(GameViewEventChestsScreenViewEnabled, "LootboxScreenAppear");
ANALYTICS_EVENT(GameViewEventComebackRewardScreenAppear, "WelcomeBackPopUpShown", (int, PopupNumber));
ANALYTICS_EVENT(GameViewEventCurrencyShopViewEnabled, "CurrencyShopScreenAppear");
/// From which screen the player has gone to the looks of his character, and to the shop: 1 is the hub, 2 the
/// bar above it.
ANALYTICS_EVENT(GameViewEventCustomizeScreenOpen, "CustomizeScreenAppear", (int, ScreenId));
ANALYTICS_EVENT(GameViewEventExitTutorialScreenEnabled, "TutorialTipsScreenAppear");
/// Never before was the game started here.
ANALYTICS_EVENT(GameViewEventFirstGameStart, "FirstLaunch");
/// Nobody has touched the controls of a running match for long; again for each such spell.
ANALYTICS_EVENT(GameViewEventGameBattleAfk, "GameBattleAFK", (int, CharacterId), (Core::Text, OrderId),
                (int, RoomTypeId), (int, GamemodeId), (int, LocationId));
ANALYTICS_EVENT(GameViewEventGameModeAvailabilityRewardGain, "GameModeAvailabilityRewardGain",
                (int, GamemodeId), (int, Amount));
ANALYTICS_EVENT(GameViewEventGameModeInfoClick, "GameModeInfoClick");
/// The player wants the new version.
ANALYTICS_EVENT(GameViewEventGoToStore, "GoToStore");
ANALYTICS_EVENT(GameViewEventHighScoresPageSelect, "HighScoresPageSelect", (Core::Text, ActionName));
ANALYTICS_EVENT(GameViewEventHighScoresScreenOpen, "HighScoresScreenAppear", (Core::Text, Placement));
ANALYTICS_EVENT(GameViewEventHighScoresStreakRestored, "HighScoresStreakRestored");
/// The player has come back because of a reminder.
ANALYTICS_EVENT(GameViewEventLaunchedByNotification, "PushOpened");
ANALYTICS_EVENT(GameViewEventMatchmakingExitButtonClick, "MatchmakingExitClick");
ANALYTICS_EVENT(GameViewEventMatchmakingViewEnabled, "MatchmakingScreenAppear");
/// A match has all that it shows, and then has made what it will need.
ANALYTICS_EVENT(GameViewEventMatchResourcesAreLoaded, "ResourceLoadingSuccess");
ANALYTICS_EVENT(GameViewEventMatchResourcesAreWarmedUp, "ResourceWarmupSuccess");
ANALYTICS_EVENT(GameViewEventMatchResultShare, "MatchResultShare");
/// The player sees how his match has ended.
ANALYTICS_EVENT(GameViewEventMatchResultsViewEnabled, "BattleResultsScreenAppear", (int, Place),
                (int, KillAssist), (int, ZombieKills), (int, MurbleReward), (int, BpointReward),
                (int, MurbleBase), (int, MurbleEnemy), (int, MurbleAdBooster), (int, MurbleFirstBattle),
                (int, MurbleSyrupBooster), (int, MurbleXxBooster), (bool, HasInsurance),
                (int, MurbleWithoutInsurance), (int, BpointBooster), (int, ReputationReward),
                (int, CharacterId), (int, LocationId), (Core::Text, LamaScore), (int, GamemodeId),
                (int, RoomTypeId), (int64_t, SquadId));
// SquadId has 64 bits, unlike the ids beside it, because a value above 2,147,483,647 wouldn't fit
// a 32-bit int. Keep that width wherever it is copied.
ANALYTICS_EVENT(GameViewEventMatchStartCountdownZero, "BattleStarted", (int, LocationId), (int, GamemodeId),
                (int64_t, SquadId));
ANALYTICS_EVENT(GameViewEventMetaTutorialScenarioSaved, "MetaTutorialActionCompleted", (int, Step),
                (bool, IsSkipped));
// Substep counts within Step, so the two have to be read together: substep 2 of step 3 isn't
// substep 2 of step 4. GameViewEventMetaTutorialScenarioSaved reports the step as a whole.
ANALYTICS_EVENT(GameViewEventMetaTutorialScenarioStepCompleted, "MetaTutorialSubStepCompleted", (int, Step),
                (int, Substep));
ANALYTICS_EVENT(GameViewEventNotEnoughCurrencyScreenAction, "RunOutPopUpClick", (int, GoodId),
                (Core::Text, ActionName));
// Shares GoodId with GameViewEventNotEnoughCurrencyScreenAction, which adds in ActionName what was
// done with the popup.
ANALYTICS_EVENT(GameViewEventNotEnoughCurrencyScreenAppear, "RunOutPopUpShown", (int, GoodId));
// Price is sent with the click and not with GameViewEventOfferScreenEnabled, which instead tells
// by IsAutoOpen whether the screen opened by itself. OfferMode and ProductId link the two.
ANALYTICS_EVENT(GameViewEventOfferScreeBuyButtonClick, "BuyPromoOfferBuyButtonClick", (Core::Text, OfferMode),
                (int, TimeMs), (Core::Text, ProductId), (float, Price));
ANALYTICS_EVENT(GameViewEventOfferScreenEnabled, "PromoOfferScreenAppear", (Core::Text, OfferMode),
                (bool, IsAutoOpen), (int, TimeMs), (Core::Text, ProductId));
ANALYTICS_EVENT(GameViewEventPreviewCustomizeItem, "CustomizationPreview", (int, Customization),
                (Core::Text, Tab), (Core::Text, Status));
ANALYTICS_EVENT(GameViewEventPrivacyPolicyViewEnabled, "PrivacyPolicyScreenAppear");
ANALYTICS_EVENT(GameViewEventProfileAvatarSelect, "ProfileAvatarSelect", (int, AvatarId));
ANALYTICS_EVENT(GameViewEventProfileNameStyleSelect, "ProfileNameStyleSelect", (int, ItemId));
// ProfileId has 64 bits, as the userId given to the advertising manager has.
ANALYTICS_EVENT(GameViewEventProfileScreenAppear, "ProfileScreenAppear", (int64_t, ProfileId));
ANALYTICS_EVENT(GameViewEventQuestCompleted, "QuestCompleted", (int, QuestId), (int, QuestTypeId),
                (int, StuffId));
// Separate from GameViewEventQuestCompleted, since finishing a quest and taking its reward are two
// moments. QuestTypeId goes with the first alone; QuestId joins them.
ANALYTICS_EVENT(GameViewEventQuestRewardReceived, "QuestRewardReceived", (int, QuestId), (int, StuffId));
ANALYTICS_EVENT(GameViewEventQuestSmartSelection, "QuestAutoAdjust", (int, QuestId),
                (float, QuestProgression));
ANALYTICS_EVENT(GameViewEventQuestsScreenAppear, "QuestScreenAppear", (Core::Text, Tab), (bool, IsAutoOpen));
ANALYTICS_EVENT(GameViewEventRegistrationViewEnabled, "CharacterNameScreenAppear");
/// The game begins anew, after an error or another choice of the player.
ANALYTICS_EVENT(GameViewEventRestartAfterAppException, "ReconnectButtonClick");
// One event covers the whole selection and lists its items, so a count of "CustomizationSelect"
// events leaves these items out.
ANALYTICS_EVENT(GameViewEventSelectAllCustomizeCollection, "CustomizationSelectAll", (int, CollectionId),
                (Core::Text, Tab), (Core::List<int>, CustomizationIds));
ANALYTICS_EVENT(GameViewEventSelectCharacter, "CharacterSelected", (int, CharacterId));
ANALYTICS_EVENT(GameViewEventSelectCustomizeItem, "CustomizationSelect", (int, Customization),
                (int, CollectionId), (Core::Text, Tab));
ANALYTICS_EVENT(GameViewEventShareFeedbackButtonClick, "FeedbackClick");
ANALYTICS_EVENT(GameViewEventShopItemGroupShown, "ShopItemGroupShow", (Core::Text, GroupType));
ANALYTICS_EVENT(GameViewEventShopPurchasingOpen, "ShopItemPreview", (int, ItemId), (int, MarkerType));
// ScreenId uses the numbers given at GameViewEventCustomizeScreenOpen. If it isn't set it goes as
// 0, which is neither the hub nor the bar.
ANALYTICS_EVENT(GameViewEventShopScreenOpen, "ShopScreenAppear", (int, ScreenId));
/// A new player leaves the first matches, in one of several ways.
ANALYTICS_EVENT(GameViewEventSkipTutorialButtonClick, "SkipTutorialClick", (Core::Text, ActionName));
ANALYTICS_EVENT(GameViewEventSocialFriendHintError, "SocialFriendHintError", (Core::Text, Error));
ANALYTICS_EVENT(GameViewEventSocialFriendHintUpdateButtonClick, "SocialFriendHintUpdate");
ANALYTICS_EVENT(GameViewEventSocialFriendSendRequestButtonClick, "SocialFriendSendRequest",
                (Core::Text, Placement));
ANALYTICS_EVENT(GameViewEventSocialFriendViewEnabled, "SocialFriendScreenAppear", (Core::Text, Placement));
ANALYTICS_EVENT(GameViewEventSocialTeamInvitationViewEnabled, "SocialInvitationScreenAppear");
/// By a code, an invitation or another way: see SocialTeamJoinPlacement.
ANALYTICS_EVENT(GameViewEventSocialTeamJoinButtonClick, "SocialTeamJoin", (Core::Text, Placement));
ANALYTICS_EVENT(GameViewEventSocialTeamViewEnabled, "SocialTeamScreenAppear");
ANALYTICS_EVENT(GameViewEventTitleScreenViewEnabled, "TitleScreenAppear");
// TrophyIndex and TrophyId are both ints and stand side by side, so mixing them up goes unnoticed
// by the compiler.
ANALYTICS_EVENT(GameViewEventTrophyRoadLevelRedeemed, "TrophyRoadLevelRedeemed", (int, TrophyIndex),
                (int, TrophyId), (int, StuffId), (int, Amount));
ANALYTICS_EVENT(GameViewEventTrophyRoadViewEnabled, "TrophyRoadScreenAppear");
ANALYTICS_EVENT(GameViewEventTryCharacter, "TryCharacter", (int, CharacterId),
                (Core::List<int>, CustomizationIds), (bool, IsShared));
ANALYTICS_EVENT(GameViewEventTutorialStepCompleted, "TutorialStepCompleted", (int, RoomTypeId),
                (int, GamemodeId), (int, LocationId), (int, Step), (int, TimeMs));
ANALYTICS_EVENT(GameViewEventUniversalCardConverted, "UniversalCardConverted", (int, Amount),
                (int, CharacterId));
ANALYTICS_EVENT(GameViewEventUniversalCardHandlerScreenAppear, "UniversalCardHandlerScreenAppear",
                (bool, IsAutoOpen), (int, ScreenId), (int, Amount));
// Unlike GameViewEventUniversalCardConverted it has no CharacterId, as there is no character to
// name.
ANALYTICS_EVENT(GameViewEventUniversalCardNoCharacterLeft, "UniversalCardNoCharacterLeft", (int, Amount));
// Success and failure share this event, while the shop has a separate error event. Whoever counts
// upgrades must look at IsSuccessful, which is false unless the publisher sets it.
ANALYTICS_EVENT(GameViewEventUpgradeCharacter, "CharacterUpgrade", (int, Level), (int, CharacterId),
                (int, MurbleCost), (bool, IsSuccessful));

// Builds the event from an exception code, so that callers needn't cast the enum themselves. With
// the code alone, TimeMs is 0 and Error is empty. The named fields must keep the order in which
// the event declares them, or C++ rejects the initialiser; reordering the event means reordering
// them here.
inline GameEventAppException ErrorOf(App::AppExceptionCode code, int timeMs = 0, Core::Text message = {}) {
    return {.Code = static_cast<int>(code), .TimeMs = timeMs, .Error = std::move(message)};
}

/// The player wants somebody for a friend, whom he has met there.
ENUM(FriendSendRequestPlacement, int, FriendCode, MatchResult, UserProfile, FriendHint);

/// The player has more reputation than ever. Only attribution hears of it.
struct GameViewEventTrophyRoadChangeReputationMax {
    // Without an EventName there is no string to send this under. A new field also has to be added
    // to FIELDS in AnalyticsEvents.cpp, which the macro above would have done by itself.
    GAME_EVENT(GameViewEventTrophyRoadChangeReputationMax);
    // Both values travel together, so a receiver can find the gain without remembering anything:
    // 510 after 480 is 30 more.
    int TotalReputationMax = 0;
    int PreviousTotalReputationMax = 0;
};

/// Something was bought. Analytics counts the money and sends no event for it.
struct GameEventRevenue {
    // Its members are listed a second time in FIELDS in AnalyticsEvents.cpp, and the two lists
    // have to be changed together.
    GAME_EVENT(GameEventRevenue);
    Core::Text ProductId;
    Core::Text OrderId;
    // Starts at 0 and not at 1, so the publisher has to set it even for a single item.
    int Quantity = 0;
    // A double, so it keeps more digits than the float prices of the events above.
    double Price = 0;
    Core::Text CurrencyCode;
    Core::Text Receipt;
    Core::Text ReceiptSignature;
    bool IsLocal = false;
};

} // namespace Game::Client::Analytics
