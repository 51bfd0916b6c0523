#pragma once

#include "Core/Base/Enum.h"

/// Where the player was and what he did there, as analytics knows it: screens go by their number
/// ("screen_id"), places and actions by their name ("placement", "action_name").
namespace Game::Client::Analytics {

ENUM(ScreenType, int, None, TitleScreen, TopPanel, ArsenalCharacterInfo = 10, ArsenalCharacterUpgrade,
     BattlePass = 20, BattlePassOffer, MatchResultScreen = 30, ModeSelectionScreen = 40,
     TreasuryPopUpMatchResultScreen = 50, TreasuryPopUp, ItemShopScreen = 60, SubscriptionPlan,
     NotEnoughCurrency, QuestsScreen = 70, AdTvScreen = 80, ChampionshipScreen = 90, RegistrationScreen = 100,
     DailyLoginRewardScreen = 110);

ENUM(ActionName, int, Close, Buy, FreeButton, TopUp50Percent, Booster, QuestReroll, SkipMetaTutorial,
     SkipTutorialByLogin, SkipTutorialByJoinTeam);

/// What a video is watched for.
ENUM(Placement, int, Booster, Treasury, DailyQuestReroll, Store, TvShop, ChampBooster, ChangeName,
     DailyLoginReward, BattlePass, AdQuest, AdBreak);

} // namespace Game::Client::Analytics
