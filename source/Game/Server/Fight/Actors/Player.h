#pragma once

#include "Game/Common/Fight/Actors/PlayerCommon.h"
#include "Game/Server/Fight/BattleProfile.h"

namespace Game::Server::Fight::Actors {

/// A participant's character, as the server decides over it. It comes dead, and waits until it is spawned.
class Player final : public PlayerCommon, public IManagedLifetime, public IListener {
    CLASS(Player, PlayerCommon, IManagedLifetime, IListener,
          Code<Protocol::EntityTypeCode::Player, Side::Server>)
    PROPERTY(Profile, Link<BattleProfile>) = {};

public:
    Definitions::Enums::ActorType ActorType() const override { return Definitions::Enums::ActorType::Player; }
    Link<BattleProfileCommon> ProfileCommon() const override { return Profile(); }
    Link<WeaponSystem::IRageModel> GetRageModel() const override { return Profile()->RageModel(); }
    Core::Ptr<const PredictionDependent::PlayerState> CurrentStateToView() const override;

    /// Puts him into play.
    void SpawnAt(Base::Vector2 position);
    void ApplyTeleport(Base::Vector2 newPosition);

    void OnStart() override;
    void OnFinish() override;
    void Rules(ListenerContext& context) override;

protected:
    void OnDie() override;

private:
    void ResetOnServer();
    void Disable();
};

/// The player with the net id; empty when there is none.
Link<Player> FindPlayer(const Entity& anybody, uint8_t netId);

} // namespace Game::Server::Fight::Actors
