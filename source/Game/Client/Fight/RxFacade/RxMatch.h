/*
 * Splits the match for screens into values and events. RxMatch holds the current state, seconds
 * and player ids, while RxActivityTracker passes deaths and rewards on as they come. A death
 * travels as RxDeathReason, which carries ids and icon names instead of links into the fight.
 */
#pragma once

#include "Game/Client/Fight/ActivityTracker.h"
#include "Game/Client/Fight/GameModes/GameModes.h"
#include "Game/Client/Fight/RxFacade/RxEntity.h"

/// How the match stands, and what happens in it.
namespace Game::Client::Fight::RxFacade {

using SignalParameters::ActivityRewardParameters;
using SignalParameters::ActivityType;
using SignalParameters::PlayerDeadParameters;
using SignalParameters::RewardType;

// State and time come from the game mode, which is the entity here; the players come from the
// domain.
class RxMatch final : public RxEntity<GameModes::GameModeBase>, public IClientPostUpdatable {
    CLASS(RxMatch, RxEntity<GameModes::GameModeBase>, IClientPostUpdatable)
    PROPERTY(State, MatchState) = MatchState::Waiting;
    PROPERTY(RemainedSeconds, int) = 0;                   // whole ones
    PROPERTY(PlayerIds, Core::List<uint8_t>) = Core::New; // of those who are in it now

public:
    using RxEntity::RxEntity;

    void Rules(ListenerContext& context) override;
    void ClientPostUpdate() override;

private:
    // Takes the player whose event is being handled, in the matching place; null for both lists
    // the domain as it is.
    void FindPlayers(const Actors::Player* created, const Actors::Player* destroyed);
};

struct RxDeathReason {
    uint8_t KillerId = NetPlayerManager::UndefinedNetPlayerId;
    uint8_t VictimId = NetPlayerManager::UndefinedNetPlayerId;
    Core::Text PerkIcon; // absent when no perk helped
    std::string DeathReasonIcon;
    SignalParameters::RewardType RewardType = SignalParameters::RewardType::Vudovaz;
    int RewardValue = 0;

    static RxDeathReason FromRavuveva(const PlayerDeadParameters& death);
};

class RxActivityTracker final : public RxEntity<ActivityTracker> {
    CLASS(RxActivityTracker, RxEntity<ActivityTracker>)
public:
    using RxEntity::RxEntity;

    // Made together with the facade, so screens can subscribe before Rules has run and keep the
    // same subject afterwards.
    const Core::Ref<Core::Rx::Subject<RxDeathReason>> OnPlayerDead =
        Core::Make<Core::Rx::Subject<RxDeathReason>>();
    const Core::Ref<Core::Rx::Subject<ActivityRewardParameters>> OnScoreChanged =
        Core::Make<Core::Rx::Subject<ActivityRewardParameters>>();

    void Rules(ListenerContext& context) override;
};

} // namespace Game::Client::Fight::RxFacade
