/*
 * Describes a HUD banner as plain data, together with the factories that fill it for each
 * occasion. A banner has a priority, a type and a body, and may have a title or a player's name,
 * an avatar, badges and contents on its left and right. The optional parts are boxes, and a
 * factory leaves empty those it has no use for.
 */
#pragma once

#include "Core/Client/GameEventSystem/GameEventSystemExtensions.h"
#include "Core/Records/Box.h"
#include "Game/Client/PlayerDescriptor.h"
#include "Game/Common/Definitions/Models/StatusEffects/StatusEffectType.h"

namespace Game::Client::Fight::GameEvents::MainHUD {

using Common::Definitions::Models::StatusEffects::StatusEffectType;
using Common::Entities::Badges::UserBadgesEntry;

// The factories use PlayerLeader for what the player himself has got and EnemyLeader for the same
// done by another.
ENUM(MainHUDMessageEventType, int, Green, Red, Purple, EnemyLeader, PlayerLeader);
ENUM(MainHudMessageIconType, int, None, Trap, Murble, Lama, FlagPoints, Flag);

// A label, an icon or both: the body has only a label, the left side often only an icon.
struct MainHUDMessageEventContent {
    RECORD(MainHUDMessageEventContent);
    std::string Label; // a key of the locale, unless it comes from a player
    MainHudMessageIconType IconType = MainHudMessageIconType::None;
};

struct MainHUDMessageEventAvatarContent {
    RECORD(MainHUDMessageEventAvatarContent);
    int Id = 0; // of the character's skin; 0 without one

    // Takes only the skin's id, so the message does not hold on to the descriptor.
    static MainHUDMessageEventAvatarContent Of(const PlayerDescriptor& descriptor);
};

/// A short banner in the middle of the screen. Whoever sees something worth it publishes one.
struct GameEventMainHUDMessage {
    GAME_EVENT(GameEventMainHUDMessage);
    using Content = Core::Box<MainHUDMessageEventContent>;
    using Badges = Core::Box<UserBadgesEntry>;

    int Priority = 0; // the smallest number is shown first
    MainHUDMessageEventType MessageType = MainHUDMessageEventType::Green;
    // Set for news of the vudovaz and for a victory that is close.
    bool ShowTargetScore = false;
    // Filled for messages about the player himself; those about others fill Name and leave this
    // empty.
    Content Title;
    std::string Name; // of a player, in place of a title
    Content Body;
    // Present only in messages about a player.
    Core::Box<MainHUDMessageEventAvatarContent> Avatar;
    // Holds the icon of the occasion; the flag bonus adds its number here.
    Content Left;
    // Used only for the amount of an activity reward.
    Content Right;
    Badges UserBadges;

    static GameEventMainHUDMessage FromStatusEffectBuff(StatusEffectType statusEffect);
    // Differs from the buff only in type: Red where the buff is Green.
    static GameEventMainHUDMessage FromStatusEffectDebuff(StatusEffectType statusEffect);
    // The flag chooses the icon beside the amount and has no effect when the amount is 0.
    static GameEventMainHUDMessage FromActivityRewardParameter(int activityReward, bool isFlagReward);
    static GameEventMainHUDMessage CurrentPlayerGetVudovaz(const PlayerDescriptor& player, Badges badges);
    // Needs a name that is not empty, or the banner speaks of the player himself.
    static GameEventMainHUDMessage OtherPlayerGetVudovaz(std::string name, const PlayerDescriptor& player,
                                                         Badges badges);
    static GameEventMainHUDMessage LastChance();
    static GameEventMainHUDMessage VictoryIsClose();
    static GameEventMainHUDMessage CoopHotSpot_MyTeamScore();
    static GameEventMainHUDMessage CoopHotSpot_EnemyTeamScore();
    static GameEventMainHUDMessage CoopLama_MyTeamScore();
    static GameEventMainHUDMessage CoopLama_EnemyTeamScore();
    static GameEventMainHUDMessage CoopLama_Appear();
    // The seconds become part of the label when the message is made.
    static GameEventMainHUDMessage CoopTrain_MoreTime(int seconds);
    static GameEventMainHUDMessage FlagCapture_YouGrabbedTheFlag(const PlayerDescriptor& player,
                                                                 Badges badges);
    static GameEventMainHUDMessage
    FlagCapture_OtherGrabbedTheFlag(std::string name, const PlayerDescriptor& player, Badges badges);
    static GameEventMainHUDMessage FlagCapture_YouCloseToVictory(const PlayerDescriptor& player,
                                                                 Badges badges);
    static GameEventMainHUDMessage
    FlagCapture_OtherCloseToVictory(std::string name, const PlayerDescriptor& player, Badges badges);
    static GameEventMainHUDMessage FlagCapture_BonusValue(int bonus);
};

} // namespace Game::Client::Fight::GameEvents::MainHUD
