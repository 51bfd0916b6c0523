/*
 * Turns a kill assist into a reward and sends out the score and death signals. KillAssisted finds
 * the assistant through the source, asks the game mode for the reward, signals it, credits it and
 * then lets the mode update the team's score. CreateDeathSignal only passes on what its caller has
 * worked out.
 */
#include "Game/Server/Fight/MatchLogic/ActivityTracker.h"

#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::MatchLogic {

MEMBERS(ActivityTracker);

RewardDescription ActivityTracker::KillAssisted(const Impacts::IKillAssistance& source,
                                                const Actors::Player& killed) {
    // The victim's id goes in because a source may choose by it; StatusEffectKillAssistance
    // ignores it and returns its stored id.
    const auto assistantId = source.GetKillAssistNetId(killed.PlayerNetId());
    const auto assistant = Actors::FindPlayer(*this, assistantId);
    if (!assistant)
        Core::Fail(Core::ErrorKind::InvalidOperation, "No player has the net id {0}", assistantId);
    auto& profile = *assistant->Profile();
    const auto reward = GameModeLogic()->GetRewardForKillAssist(profile, *killed.Profile());
    CreateScoreSignal(reward, SignalParameters::ActivityType::KillAssist, assistantId);
    switch (reward.RewardType) {
    case RewardType::TransferredVudovaz:
        // Transferred goods are kept in the profile's results, carried ones on the player. Both
        // cases add to what is there: 3 and a reward of 2 make 5.
        profile.Results()->SetTransferredVudovaz(profile.Results()->TransferredVudovaz() +
                                                 reward.RewardValue);
        break;
    case RewardType::Vudovaz: assistant->SetVudovaz(assistant->Vudovaz() + reward.RewardValue); break;
    default: Core::Fail(Core::ErrorKind::InvalidOperation, "Unknown reward type: {0}", reward.RewardType);
    }
    // Comes after the crediting, so that the new amounts are in place when the score is updated.
    GameModeLogic()->UpdateScore(*profile.Team());
    return reward;
}

void ActivityTracker::CreateScoreSignal(const RewardDescription& reward,
                                        SignalParameters::ActivityType activityType, uint8_t netPlayerId) {
    ScoreChanged().Call({.NetPlayerId = netPlayerId,
                         .ActivityType = activityType,
                         .RewardType = reward.RewardType,
                         .RewardValue = reward.RewardValue});
}

void ActivityTracker::CreateDeathSignal(Link<BattleProfile> killer, Link<Entity> reason,
                                        BattleProfile& victim, const RewardDescription& reward) {
    PlayerDead().Call({.Victim = victim,
                       .Killer = killer,
                       .Reason = reason,
                       .RewardType = reward.RewardType,
                       .RewardValue = reward.RewardValue});
}

} // namespace Game::Server::Fight::MatchLogic
