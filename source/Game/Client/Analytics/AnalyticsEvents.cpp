#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::Analytics {

FIELDS(GameEventHandleMessageError, OperationName);
FIELDS(GameEventAppException, Code, TimeMs, Error);
FIELDS(GameEventAuthLoginSuccessful, AuthPlatform);
FIELDS(GameEventJoinedRoom, RoomTypeId, GamemodeId, LocationId);
FIELDS(GameEventEnteredRoom, RoomTypeId, GamemodeId, LocationId);
FIELDS(GameEventMatchIsStarting, PlayerCount, BotCount);
FIELDS(GameEventLobbyItemBuyClick, ItemId, MarkerType, CurrencyType, Price, PriceOld);
FIELDS(GameEventLobbyItemBuyClickError, ItemId, Error);
FIELDS(GameEventTutorialStarted, RoomTypeId, GamemodeId, LocationId);
FIELDS(GameEventTutorialFinished, RoomTypeId, GamemodeId, LocationId);

FIELDS(GameEventDailyRewardStandartGain, Level, Step);
FIELDS(GameEventDailyRewardChainGain, Level);
FIELDS(GameEventSocialTeamJoinError, Error);
FIELDS(GameViewEventSocialFriendHintError, Error);
FIELDS(GameViewEventSocialTeamJoinButtonClick, Placement);
FIELDS(GameViewEventHighScoresScreenOpen, Placement);
FIELDS(GameViewEventHighScoresPageSelect, ActionName);
FIELDS(GameViewEventHighScoresStreakRestored);
FIELDS(GameViewEventTrophyRoadChangeReputationMax, TotalReputationMax, PreviousTotalReputationMax);
FIELDS(GameEventRevenue, ProductId, OrderId, Quantity, Price, CurrencyCode, Receipt, ReceiptSignature,
       IsLocal);
FIELDS(GameViewEventRestartAfterAppException);
FIELDS(GameViewEventFirstGameStart);
FIELDS(GameViewEventLaunchedByNotification);
FIELDS(GameViewEventGoToStore);
FIELDS(GameEventAdVideoOverheat, Country, Price);
FIELDS(GameEventAdVideoFinished, Placement, ScreenId, ActionName, Country, Price, StuffId, Amount);
FIELDS(GameEventBattlePassBuy);
FIELDS(GameViewEventCustomizeScreenOpen, ScreenId);
FIELDS(GameViewEventShopScreenOpen, ScreenId);
FIELDS(GameEventAdVideoStarted, Placement, ScreenId, ActionName, Country, Price, StuffId, Amount);
FIELDS(GameEventAdVideoError, Placement, ScreenId, Code, Country, Price, StuffId, Amount);
FIELDS(GameViewEventCharacterWeakViewEnabled, CharacterId, Place, Level, Mark);
FIELDS(GameEventProfileNameIsChanged);
FIELDS(GameViewEventProfileNameStyleSelect, ItemId);
FIELDS(GameEventPromoCode, PromocodeId, Status, StuffIds);
FIELDS(GameEventRatingMark, Scenario, Mark, IsShared);
FIELDS(GameViewEventMatchResourcesAreLoaded);
FIELDS(GameViewEventMatchResourcesAreWarmedUp);
FIELDS(GameEventCutScene, Step, OrderId, RoomTypeId, GamemodeId, LocationId, TimeMs);
FIELDS(GameViewEventTutorialStepCompleted, RoomTypeId, GamemodeId, LocationId, Step, TimeMs);
FIELDS(GameViewEventMetaTutorialScenarioStepCompleted, Step, Substep);
FIELDS(GameViewEventMetaTutorialScenarioSaved, Step, IsSkipped);
FIELDS(GameViewEventBattleResultsPlayAgainButtonClick, ActionName);
FIELDS(GameViewEventMatchResultsViewEnabled, Place, KillAssist, ZombieKills, MurbleReward, BpointReward,
       MurbleBase, MurbleEnemy, MurbleAdBooster, MurbleFirstBattle, MurbleSyrupBooster, MurbleXxBooster,
       HasInsurance, MurbleWithoutInsurance, BpointBooster, ReputationReward, CharacterId, LocationId,
       LamaScore, GamemodeId, RoomTypeId, SquadId);
FIELDS(GameViewEventGameBattleAfk, CharacterId, OrderId, RoomTypeId, GamemodeId, LocationId);
FIELDS(GameViewEventMatchStartCountdownZero, LocationId, GamemodeId, SquadId);
FIELDS(GameViewEventSkipTutorialButtonClick, ActionName);
FIELDS(GameEventTreasurySpending, RewardFactor, BattleId, TreasuryMurbleSpent, TreasuryBpointSpent,
       TreasuryMurblePercent, TreasuryBpointPercent, BoostMurbleSpent, BoostBpointSpent, IsMurbleEmpty,
       IsBpointEmpty);
FIELDS(GameViewEventMatchResultShare);
FIELDS(GameViewEventSocialFriendSendRequestButtonClick, Placement);
FIELDS(GameEventIntroVideoState, State);
FIELDS(GameEventShopItemBuy, ItemId, MarkerType, CurrencyType, Price, PriceOld);
FIELDS(GameEventShopItemBuyError, ItemId, Error);
FIELDS(GameViewEventShopPurchasingOpen, ItemId, MarkerType);
FIELDS(GameViewEventOfferScreenEnabled, OfferMode, IsAutoOpen, TimeMs, ProductId);
FIELDS(GameViewEventNotEnoughCurrencyScreenAppear, GoodId);
FIELDS(GameViewEventNotEnoughCurrencyScreenAction, GoodId, ActionName);
FIELDS(GameEventChestOpened, ChestId);
FIELDS(GameEventCustomizationReceiveItem, Customization);
FIELDS(GameEventReceiveCharacter, CharacterId);
FIELDS(GameEventTreasuryUpgrade, Level, MurbleMax, BpointMax, MurbleRegen, BpointRegen);

} // namespace Game::Client::Analytics
