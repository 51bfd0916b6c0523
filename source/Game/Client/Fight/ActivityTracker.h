/*
 * Carries two signals of a fight, a changed score and a player's death, in one client entity. It
 * has no logic of its own; game modes can reach it through their IActivityTracker interface.
 */
#pragma once

#include "Game/Common/Fight/ActiveNode/Metatype.h"
#include "Game/Common/Fight/GameModes/IGameMode.h"

namespace Game::Client::Fight {

using namespace Common::Fight;

class ActivityTracker final : public Entity,
                              public ISingleton,
                              public Common::Fight::GameModes::IActivityTracker {
    CLASS(ActivityTracker, Entity, ISingleton, Common::Fight::GameModes::IActivityTracker,
          Code<Protocol::EntityTypeCode::ActivityTracker, Side::Client>)
    PROPERTY(ScoreChanged, Signal<SignalParameters::ActivityRewardParameters>) = {};
    PROPERTY(PlayerDead, Signal<SignalParameters::PlayerDeadParameters>) = {};
};

} // namespace Game::Client::Fight
