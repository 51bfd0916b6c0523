/*
 * Turns changes in the match into banners and the events that go with them. Rules sets up one
 * follower for the leader and the final timers, and another for the flag's owner and, in a flag
 * capture match, the players' scores. Announce reads the profile's info without a check, so a
 * player whose info has not arrived is held back: Known gives null for him, and his score counts
 * as -1. Two flags and a set keep the banners that are meant to come once from being repeated.
 */
#include "Game/Client/Engine/Fight/MatchView/MatchMessages.h"

#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Fight/GameEvents/MainHUD/GameEventMainHUDMessage.h"
#include "Game/Client/Fight/GameModes/GameModes.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"

namespace Game::Client::Engine::Fight::MatchView {

using namespace Client::Fight::GameModes::Logics;
using namespace GameViewEvents;
using Client::Fight::GameEvents::MainHUD::GameEventMainHUDMessage;

MEMBERS(MatchMessages);

namespace {

/// Once one knows who he is: a newcomer hears of the match before he hears of its players.
Link<Client::Fight::Actors::Player> Known(Link<Client::Fight::Actors::Player> player) {
    // The result changes from null to the player when his info arrives, so a listener on it gets a
    // new value then and the message is late but not lost.
    return player && player->Profile() && player->Profile()->Info() ? player : nullptr;
}

/// One banner about oneself, another about somebody else.
template <class Own, class Other>
void Announce(const Client::Fight::Actors::Player& player, Own own, Other other) {
    // The caller has to make sure that the profile and its info are there.
    const auto& info = *player.Profile()->Info();
    const auto descriptor = PlayerDescriptor::FromSkinId(info.SkinId());
    const auto name = info.Name().IsNil() ? "" : info.Name().String();
    Publish(player.Profile()->IsCurrent() ? own(descriptor, info.UserBadges())
                                          : other(name, descriptor, info.UserBadges()));
}

} // namespace

void MatchMessages::Rules(ListenerContext& context) {
    FollowLeader(context);
    FollowFlag(context);
}

void MatchMessages::FollowLeader(ListenerContext& context) {
    using Logic = BattleForVudovazGameModeLogic;
    // The defaulted comparison makes a change in any one of the three fields a new value.
    struct Lead {
        Link<Player> Leader;
        bool IsTimed = false, IsLast = false; // whether a final timer runs, and whether it is the last one
        bool operator==(const Lead&) const = default;
    };
    context.For<Logic>()
        .On([](const Logic& logic) {
            return Lead{Known(logic.Leader()), logic.IsFinalTimerStarted(), logic.IsLastFinalTimerStarted()};
        })
        .BindToValue([this](const Lead& lead) {
            const bool isOwn = lead.Leader && lead.Leader->Profile()->IsCurrent();
            // The exchange stores the new state and returns the old one, so an event goes out only
            // on a change. Losing the lead to nobody counts too: a null leader makes isOwn false.
            if (std::exchange(_isLeader, isOwn) != isOwn)
                isOwn ? Publish<GameViewEventGetCrown>() : Publish<GameViewEventLoseCrown>();
            if (!lead.Leader) return;
            // The flag is set only once the last timer runs, because the exchange is not reached
            // before that.
            if (lead.IsLast && !std::exchange(_hasToldOfEnd, true))
                Publish(isOwn ? GameEventMainHUDMessage::VictoryIsClose()
                              : GameEventMainHUDMessage::LastChance());
            // One banner for the first known leader under a running timer. Later leaders get none,
            // as the flag is not reset.
            if (lead.IsTimed && !std::exchange(_hasToldOfLeader, true))
                Announce(*lead.Leader, &GameEventMainHUDMessage::CurrentPlayerGetVudovaz,
                         &GameEventMainHUDMessage::OtherPlayerGetVudovaz);
        });
}

void MatchMessages::FollowFlag(ListenerContext& context) {
    context.For<FlagCaptureGameModeLogic>()
        .On([](const FlagCaptureGameModeLogic& logic) { return Known(logic.FlagOwner()); })
        .BindToValue([](Link<Player> owner) {
            if (!owner) return;
            Announce(*owner, &GameEventMainHUDMessage::FlagCapture_YouGrabbedTheFlag,
                     &GameEventMainHUDMessage::FlagCapture_OtherGrabbedTheFlag);
            owner->Profile()->IsCurrent() ? Publish<GameViewEventCurrentPlayerTakeFlag>()
                                          : Publish<GameViewEventEnemyTakeFlag>();
        });
    const auto config =
        MatchStaticParameters()->Config.As<Common::Definitions::Models::GameModes::FlagCaptureConfig>();
    if (!config) return;
    // Four fifths in whole numbers, rounded down: 10 gives 8, and 12 gives 48 / 5 = 9. Multiplying
    // first matters, since 4 / 5 alone would be 0.
    _closeToWin = config->VudovazToCollect * 4 / 5;
    context.For<Player>()
        .On([](const Player& player) {
            // While a player's info is absent, -1 stays below a threshold of 0 or more, so OnScore
            // passes him over.
            return player.Profile()->Info() ? player.Profile()->Results()->TransferredVudovaz() : -1;
        })
        .BindToValueFrom([this](const Player& player, int score) { OnScore(player, score); });
}

void MatchMessages::OnScore(const Player& player, int score) {
    // The insertion has to come last: it marks the player as told, which must not happen while his
    // score is too low. It reports false for somebody already in the set, so further points stay
    // silent.
    if (score < _closeToWin || !player.Profile() || !_closeToVictory.insert(player.PlayerNetId()).second)
        return;
    Announce(player, &GameEventMainHUDMessage::FlagCapture_YouCloseToVictory,
             &GameEventMainHUDMessage::FlagCapture_OtherCloseToVictory);
    player.Profile()->IsCurrent() ? Publish<GameViewEventYouCloseToWin>()
                                  : Publish<GameViewEventEnemyCloseToWin>();
}

} // namespace Game::Client::Engine::Fight::MatchView
