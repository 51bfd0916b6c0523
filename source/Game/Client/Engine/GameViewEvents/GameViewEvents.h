#pragma once

#include "Core/Client/Engine/GameEventSystem/GameViewEvent.h"
#include "Game/Common/Definitions/Enums/ResourceType.h"
#include "Game/Common/Definitions/Models/Chests/ChestDef.h"
#include "Game/Common/Protocol/AccountMessages.h"

namespace Game::Client {

using Core::Client::GameEventSystem::Publish;
using Core::Client::GameEventSystem::Subscribe;

} // namespace Game::Client

/// What screens and the match tell, so that sounds, music and mixer snapshots follow what the player sees.
/// Content says which sound belongs to which event.
///
///     Publish<GameViewEventBattleStart>();
///     Publish(GameViewEventPlayerSpawn({.Position = place}));
///     Publish(GameViewEventGraveActive({.Position = place, .SourceId = _sound}));    // a loop begins
///     Publish(GameViewEventGraveActive({.SourceId = _sound, .IsStart = false}));     // and ends
namespace Game::Client::Engine::GameViewEvents {

// Screens and their widgets.
COMMON_GAME_VIEW_EVENTS(GameViewEventBackButtonClick, GameViewEventForwardButtonClick,
                        GameViewEventStandardButtonClick, GameViewEventBattleInfo, GameViewEventBattleStart,
                        GameViewEventBattlePassCongratulationPopupAppear,
                        GameViewEventBattlePassSeasonCompletedAppear, GameViewEventCharacterGetUpgrade,
                        GameviewEventCheckmark, GameViewEventComicIdleSound,
                        GameViewEventCompletedQuestProgress, GameViewEventQuestProgress,
                        GameViewEventCoopMatchmakingViewEnabled, GameViewEventCustomizeViewEnabled,
                        GameViewEventSettingsViewEnabled, GameViewEventTreasuryViewEnabled,
                        GameViewEventTreasuryFirstEmptyViewEnabled, GameViewEventTreasuryRefillButtonAppear,
                        GameViewEventVipPassViewAppear, GameViewEventVipPassRewardViewAppear,
                        GameViewEventMatchmakingCharacterLevel, GameViewEventMatchmakingEnemyLevelCount,
                        GameViewEventMatchmakingEnemyLevelShine, GameViewEventMatchmakingHeader,
                        GameViewEventEquipmentReceived, GameViewEventGetCharacter, GameViewEventGetTreasury,
                        GameViewEventIntroSound, GameViewEventMusicInMeta, GameViewEventPlaceChange,
                        GameViewEventPlaceChangeBegin, GameViewEventPlaceChangeEnd, GameViewEventTooltip,
                        GameViewEventFirstConnectionToServer);

// The match and its results.
COMMON_GAME_VIEW_EVENTS(GameViewEventCurrentPlayerTakeFlag, GameViewEventEnemyTakeFlag,
                        GameViewEventYouCloseToWin, GameViewEventEnemyCloseToWin, GameViewEventGetCrown,
                        GameViewEventLoseCrown, GameViewEventPlayerKillAssist, GameViewEventMatchResultGood,
                        GameViewEventMatchResultBad, GameViewEventMatchResultEnter,
                        GameViewEventMatchStartCountdownChanged, GameViewEventPerkCooldownDone);

// With a postfix that tells which sound of several it is.
COMMON_GAME_VIEW_EVENTS(GameViewEventBattleMusic, GameViewEventMatchmakingMusic,
                        GameViewEventMatchResultMusic, GameViewEventMatchResult, GameViewEventFinalTimerTick,
                        GameViewEventFlagSpeedStageChanged, GameViewEventOpenChests,
                        GameViewEventPromocodeSound, GameViewEventStickerShown, GameViewEventTrophyHouseSound,
                        GameViewEventSoundCustomizeSwap);

// At a place on the map; the second row has a postfix, too.
COMMON_GAME_VIEW_EVENTS(GameViewEventPlayerSpawn, GameViewEventPlayerDamaged, GameViewEventPlayerLowHP,
                        GameViewEventPlayerDied, GameViewEventPlayerMurbleCollected, GameViewEventPlayerTaunt,
                        GameViewEventPlayerHealed, GameViewEventPlayerNoAmmo);
COMMON_GAME_VIEW_EVENTS(GameViewEventPlayerPickup, GameViewEventPlayerStatusEffectEnd,
                        GameViewEventEnemyAppear, GameViewEventEnemyAttack, GameViewEventEnemyAttackDelay,
                        GameViewEventEnemyDeath, GameViewEventBulletHit, GameViewEventPerkAppear,
                        GameViewEventPerkDisappear, GameViewEventWeaponAttack,
                        GameViewEventInteractiveObjectSingle, GameViewEventActivatables);

// With an object of the map.
COMMON_GAME_VIEW_EVENTS(GameViewEventPlayerTeleported, GameViewEventDynamicInteractiveObjectSingle);

// Loops: at a place, then with an object, then without either.
COMMON_GAME_VIEW_EVENTS(GameViewEventCollectorActive, GameViewEventGraveActive,
                        GameViewEventInteractiveObjectLoop);
COMMON_GAME_VIEW_EVENTS(GameViewEventStealCloudActive, GameViewEventStealZoneActive, GameViewEventEnemyVoice,
                        GameViewEventPlayerFootsteps, GameViewEventPlayerStatusEffectLoop,
                        GameViewEventWeaponAttackLoop, GameViewEventDynamicInteractiveObjectLoop);
COMMON_GAME_VIEW_EVENTS(GameViewEventOpenChestLoop, GameViewEventTrophyHouseLoopSound);

// Snapshots of the mixer, on while IsStart says so.
COMMON_GAME_VIEW_EVENTS(GameViewEventChestSnapshot, GameViewEventCurrentPlayerDeadSnapshot,
                        GameViewEventTrophyEventMusicOff, GameViewEventTrophySnapshot,
                        GameViewEventComicPageSound);

COMMON_GAME_VIEW_EVENTS(GameViewEventScoringFlyPointsSpawnResource,
                        GameViewEventScoringFlyPointsCountResource);

// The tutorials.
COMMON_GAME_VIEW_EVENTS(GameViewEventInteractiveTutorialHintAppear,
                        GameViewEventInteractiveTutorialSkeletonAnimation,
                        GameViewEventInteractiveTutorialSkeletonAnimationLoop,
                        GameViewEventTutorialCompletedAppear, GameViewEventMiniTutorialStage);

/// All ticks above 15 s sound alike.
GameViewEventFinalTimerTick FinalTimerTick(int secondsLeft);
/// Stages 1 to 5.
GameViewEventFlagSpeedStageChanged FlagSpeedStageChanged(int speedState);
GameViewEventPromocodeSound PromocodeSound(Common::Protocol::ActivateBonusCodeStatus status);

/// The postfix of a chest's sounds; animations are "Appear", "Open", "Final", "Loot" and the loop "Idle".
std::string ChestSound(Common::Definitions::Models::Chests::ChestType type, std::string_view animation);

/// Sizes are "Small", "Medium" and "Big".
GameViewEventScoringFlyPointsSpawnResource
ScoringFlyPointsSpawnResource(std::string size, Common::Definitions::Enums::ResourceType resource);
GameViewEventScoringFlyPointsCountResource
ScoringFlyPointsCountResource(Common::Definitions::Enums::ResourceType resource);

/// The sounds of the animated scenes of the tutorial: one for an animation that has one, and a loop for as
/// long as its object is idle. An empty animation ends the loop.
void PublishSkeletonAnimation(Kit::Handle<Kit::Transform> transform, std::string_view object,
                              std::string_view animation);
void PublishSkeletonAnimationLoop(Kit::Handle<Kit::Transform> transform, std::string_view object,
                                  std::string_view animation, uint64_t sourceId, bool isKeyOff = false);

} // namespace Game::Client::Engine::GameViewEvents
