/*
 * Builds the banners of the fight's HUD, one factory for each occasion. The factories put a
 * message together from small helpers: Plain sets priority, type and body, WithIcon and WithTarget
 * add to it, and About says which player it concerns. The helpers take the message by value and
 * return it, so they can be nested and no state is shared between banners.
 */
#include "Game/Client/Fight/GameEvents/MainHUD/GameEventMainHUDMessage.h"

#include "Game/Client/UI/Extensions/FormatLocaleStringExtension.h"
#include "Game/Common/Definitions/DefExtensions.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"

namespace Game::Client::Fight::GameEvents::MainHUD {

using Self = GameEventMainHUDMessage;
using Text = MainHUDMessageEventContent;
using enum MainHUDMessageEventType;
using Icon = MainHudMessageIconType;

FIELDS(MainHUDMessageEventContent, Label, IconType);
FIELDS(MainHUDMessageEventAvatarContent, Id);
FIELDS(GameEventMainHUDMessage, Priority, MessageType, ShowTargetScore, Title, Name, Body, Avatar, Left,
       Right, UserBadges);

namespace {

// The smallest number is shown first.
constexpr int Event = 10, Ending = 100, Reward = 666, Effect = 999;

// Fields not named here keep their defaults, so the message starts without title, name, avatar and
// side contents.
Self Plain(int priority, MainHUDMessageEventType type, std::string body) {
    return {.Priority = priority, .MessageType = type, .Body = Text{.Label = std::move(body)}};
}

/// About a player; without a name about the one who looks.
Self About(std::string name, const PlayerDescriptor& player, Self::Badges badges, Self message) {
    // An empty name is the sign for the player himself: he gets the title YOU_LABEL, others their
    // name. So a caller who passes an empty name for somebody else would get a banner about "you".
    if (name.empty())
        message.Title = Text{.Label = "YOU_LABEL"};
    else
        message.Name = std::move(name);
    message.Avatar = MainHUDMessageEventAvatarContent::Of(player);
    message.UserBadges = std::move(badges);
    return message;
}

Self WithTarget(Self message) {
    message.ShowTargetScore = true;
    return message;
}

Self WithIcon(Icon icon, Self message) {
    // Replaces the whole left content, so a label for that side has to be set afterwards, as
    // FlagCapture_BonusValue does.
    message.Left = Text{.IconType = icon};
    return message;
}

Self OfEffect(MainHUDMessageEventType type, StatusEffectType statusEffect) {
    auto text = Common::Definitions::DefExtensions::GetDescription(statusEffect);
    // An effect without a description still gives a banner, with a fixed text in place of the
    // missing one.
    return Plain(Effect, type, text.empty() ? "EMPTY MESSAGE" : std::move(text));
}

// The body is the same for the player and for others; the type and what About adds tell them
// apart.
Self GotVudovaz(MainHUDMessageEventType type) {
    return WithTarget(Plain(Event, type, "MAIN_HUD_MESSAGE_SOMEBODY_GOT_LABEL"));
}

Self GrabbedTheFlag(MainHUDMessageEventType type) {
    return WithIcon(Icon::Flag, Plain(Event, type, "MAIN_HUD_MESSAGE_SOMEBODY_GRABBED_THE_FLAG"));
}

// Uses the priority of the match's ending, unlike GrabbedTheFlag, which is an ordinary event.
Self CloseToVictory(MainHUDMessageEventType type) {
    return WithIcon(Icon::Flag, Plain(Ending, type, "MAIN_HUD_MESSAGE_CLOSE_TO_VICTORY"));
}

} // namespace

MainHUDMessageEventAvatarContent MainHUDMessageEventAvatarContent::Of(const PlayerDescriptor& descriptor) {
    // A descriptor may lack a skin; the id is then 0 and the avatar is still set.
    return {.Id = descriptor.SkinDef ? descriptor.SkinDef->Id : 0};
}

Self Self::FromStatusEffectBuff(StatusEffectType statusEffect) {
    return OfEffect(Green, statusEffect);
}
Self Self::FromStatusEffectDebuff(StatusEffectType statusEffect) {
    return OfEffect(Red, statusEffect);
}

Self Self::FromActivityRewardParameter(int activityReward, bool isFlagReward) {
    auto message = WithIcon(Icon::Trap, Plain(Reward, Purple, "MAIN_HUD_MESSAGE_TRAPPED_LABEL"));
    // A reward of 0 leaves the right side empty. One of 5 shows "+5" beside the flag points icon
    // or the murble icon.
    if (activityReward != 0)
        message.Right = Text{.Label = fmt::format("+{}", activityReward),
                             .IconType = isFlagReward ? Icon::FlagPoints : Icon::Murble};
    return message;
}

Self Self::CurrentPlayerGetVudovaz(const PlayerDescriptor& player, Badges badges) {
    // The empty name makes About address the player himself.
    return About({}, player, std::move(badges), GotVudovaz(PlayerLeader));
}
Self Self::OtherPlayerGetVudovaz(std::string name, const PlayerDescriptor& player, Badges badges) {
    return About(std::move(name), player, std::move(badges), GotVudovaz(EnemyLeader));
}
Self Self::LastChance() {
    return Plain(Ending, Red, "MAIN_HUD_MESSAGE_LAST_CHANCE_LABEL");
}
Self Self::VictoryIsClose() {
    // Of the two messages about the ending built here without a player, only this one shows the
    // target score.
    return WithTarget(Plain(Ending, Green, "MAIN_HUD_MESSAGE_VICTORY_CLOSE_LABEL"));
}

Self Self::CoopHotSpot_MyTeamScore() {
    return Plain(Event, Green, "COOP_MAIN_HUD_MESSAGE_COOPHOTSPOT_MYTEAM_SCORE_LABEL");
}
Self Self::CoopHotSpot_EnemyTeamScore() {
    return Plain(Event, Red, "COOP_MAIN_HUD_MESSAGE_COOPHOTSPOT_ENEMYTEAM_SCORE_LABEL");
}
Self Self::CoopLama_MyTeamScore() {
    return Plain(Event, Green, "COOP_MAIN_HUD_MESSAGE_COOPLAMA_MYTEAM_SCORE_LABEL");
}
Self Self::CoopLama_EnemyTeamScore() {
    return Plain(Event, Red, "LAMA_MAIN_HUD_MESSAGE_COOPLAMA_ENEMYTEAM_SCORE_LABEL");
}
Self Self::CoopLama_Appear() {
    return WithIcon(Icon::Lama, Plain(Event, Purple, "COOP_MAIN_HUD_MESSAGE_COOPLAMA_LAMA_APPEAR"));
}

Self Self::CoopTrain_MoreTime(int seconds) {
    // The number has to be put into the text, so the label is formatted here, whereas its
    // neighbours pass a bare key.
    return Plain(Event, Green,
                 Client::UI::Extensions::ToLocalizedFormatString(
                     "COOP_MAIN_HUD_MESSAGE_COOPTRAIN_MORE_TIME_LABEL", seconds));
}

Self Self::FlagCapture_YouGrabbedTheFlag(const PlayerDescriptor& player, Badges badges) {
    return About({}, player, std::move(badges), GrabbedTheFlag(PlayerLeader));
}
Self Self::FlagCapture_OtherGrabbedTheFlag(std::string name, const PlayerDescriptor& player, Badges badges) {
    return About(std::move(name), player, std::move(badges), GrabbedTheFlag(EnemyLeader));
}
Self Self::FlagCapture_YouCloseToVictory(const PlayerDescriptor& player, Badges badges) {
    // Green for one's own near victory, Red for another's; the text is the same.
    return About({}, player, std::move(badges), CloseToVictory(Green));
}
Self Self::FlagCapture_OtherCloseToVictory(std::string name, const PlayerDescriptor& player, Badges badges) {
    return About(std::move(name), player, std::move(badges), CloseToVictory(Red));
}
Self Self::FlagCapture_BonusValue(int bonus) {
    auto message = WithIcon(Icon::FlagPoints, Plain(Reward, Purple, "MAIN_HUD_MESSAGE_NEW_BONUS"));
    // WithIcon has just filled Left, so it can be dereferenced. A bonus of 3 gives a smaller "x"
    // followed by 3.
    message.Left->Label = fmt::format("<size=70%>x</size>{}", bonus);
    return message;
}

} // namespace Game::Client::Fight::GameEvents::MainHUD
