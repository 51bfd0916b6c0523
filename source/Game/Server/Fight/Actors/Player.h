/*
 * Declares the server's player, who joins several roles: an actor that can be hit and healed, a
 * sender and receiver of vudovaz for the pipes, and a listener with rules of his own. Much of what
 * he answers is read from his Profile, which therefore has to be set before OnStart. The pipe
 * methods change only the carried amount, while TransferMurblePack also updates results and
 * counters.
 */
#pragma once

#include "Game/Common/Fight/Actors/PlayerCommon.h"
#include "Game/Common/Fight/StatsTracker/IGameEntityStatsTracker.h"
#include "Game/Server/Fight/BattleProfile.h"
#include "Game/Server/Fight/Counters/GameActivityCounter.h"
#include "Game/Server/Fight/FightSystem/FightMatrix.h"
#include "Game/Server/Fight/KillAssistTrack/KillAssistTrackSystem.h"
#include "Game/Server/Fight/MatchLogic/ActivityTracker.h"
#include "Game/Server/Fight/Pipes/VudovazEnds.h"
#include "Game/Server/Fight/StatusEffectsSystem/StatusEffectHolder.h"

namespace Game::Server::Fight::InteractiveObjects {
// Names are enough here, since the class holds only pointers to these types.
class InteractiveObjectFacade;
class PickupSpawnManager;
} // namespace Game::Server::Fight::InteractiveObjects
namespace Game::Server::Fight::PerkSystem {
class PerksSystem;
}

namespace Game::Server::Fight::Actors {

/// A participant's character, as the server decides over it. It comes dead, and waits until it is spawned.
class Player final : public PlayerCommon,
                     public IManagedLifetime,
                     public IListener,
                     public Impacts::IUniversalImpactApi,
                     public Pipes::IVudovazSender,
                     public Pipes::IVudovazReceiver {
    CLASS(Player, PlayerCommon, IManagedLifetime, IListener, Impacts::IUniversalImpactApi,
          Pipes::IVudovazSender, Pipes::IVudovazReceiver,
          Code<Protocol::EntityTypeCode::Player, Side::Server>)
    PROPERTY(Profile, Link<BattleProfile>) = {};
    PROPERTY(PreDeath, Signal<Link<Player>>) = {}; // before a death changes anything
    PROPERTY(GameModeLogic, Singleton<GameModes::BaseGameModeLogic>) = {};
    PROPERTY(ActivityTracker, Singleton<MatchLogic::ActivityTracker>) = {};
    PROPERTY(FightMatrix, Core::Ptr<FightSystem::FightMatrix>) = {};
    PROPERTY(GameActivityCounter, Core::Ptr<Counters::GameActivityCounter>) = {};
    PROPERTY(GameEntityStatsTracker, Core::Ptr<StatsTracker::IGameEntityStatsTracker>) = {};
    PROPERTY(KillAssistTrackSystem, Core::Ptr<KillAssistTrack::KillAssistTrackSystem>) = {};
    PROPERTY(InteractiveObjectFacade, Core::Ptr<Fight::InteractiveObjects::InteractiveObjectFacade>) = {};
    PROPERTY(PerksSystem, Core::Ptr<Fight::PerkSystem::PerksSystem>) = {};
    PROPERTY(PickupSpawnManager, Core::Ptr<Fight::InteractiveObjects::PickupSpawnManager>) = {};

public:
    Definitions::Enums::ActorType ActorType() const override { return Definitions::Enums::ActorType::Player; }
    Link<BattleProfileCommon> ProfileCommon() const override { return Profile(); }
    Link<WeaponSystem::IRageModel> GetRageModel() const override { return Profile()->RageModel(); }
    Core::Ptr<const PredictionDependent::PlayerState> CurrentStateToView() const override;

    /// Puts him into play.
    void SpawnAt(Base::Vector2 position);
    void ApplyTeleport(Base::Vector2 newPosition);
    /// Damage is negative. The source may be absent.
    void ImpactHealth(int value, Core::Ptr<const Impacts::IKillAssistance> source);
    /// Also for one who is dead already and leaves: his loot and his grave come once more.
    void Kill(Core::Ptr<const Impacts::IKillAssistance> killer);
    /// Delivers some of what he carries.
    void TransferMurblePack(Link<Entity> collector, int vudovazCount);

    // Valid only between OnStart, which creates the holder, and OnFinish, which destroys it.
    StatusEffectsSystem::StatusEffectHolder& StatusEffectHolder() const { return *_statusEffectHolder; }

    Base::Vector2 Position() const override { return ServerPosition(); }
    float Radius() const override { return PlayerCommon::Radius; }
    bool CanReceiveDamage() const override { return !IsDead(); }
    void Impact(const Impacts::ImpactData& data) override;

    bool CanSendVudovaz() const override { return IsEnabled() && Vudovaz() > 0; }
    int VudovazAmount() const override { return Vudovaz(); }
    // Nothing is clamped, so the caller must not ask for more than VudovazAmount.
    void SendVudovaz(int amount) override { SetVudovaz(Vudovaz() - amount); }

    bool CanReceiveVudovaz() const override { return !IsDead() && CapacityLeft() > 0; }
    bool CanReceiveFromActiveSenders() const override { return true; }
    float MurbleReceivingSpeed() const override { return Profile()->VudovaSpeed(); }
    float SqrRadiusForActiveSenders() const override { return SqrRadius; }
    // With a capacity of 10 and 7 carried, 3 are left. It can fall below zero if the capacity
    // shrinks, which CanReceiveVudovaz treats as full.
    int CapacityLeft() const override { return Profile()->MurbleCapacity() - Vudovaz(); }
    uint8_t OwnerNetId() const override { return PlayerNetId(); }
    // Adds without a check, so the caller has to keep within CapacityLeft.
    void TransferVudovaz(int amount) override { SetVudovaz(Vudovaz() + amount); }

    void OnStart() override;
    void OnFinish() override;
    void Rules(ListenerContext& context) override;

protected:
    // Takes the player out of play and starts the wait for the next spawn.
    void OnDie() override;

private:
    // Restores full health, the default capabilities and the start position. OnStart and SpawnAt
    // both rely on it, and it needs the state, body and controller to exist.
    void ResetOnServer();
    // The counterpart of ResetOnServer: dead, without a body, and with input, effects and weapon
    // actions cleared.
    void Disable();
    // Expects a negative change and returns one, after weakness and armor.
    int Weakened(int damage) const;
    /// Somebody else of another team, as far as anybody is known; else the killer himself.
    Core::Ptr<const Impacts::IKillAssistance> FindCredited(Core::Ptr<const Impacts::IKillAssistance> killer);
    // Rewards, counts and announces a death. Has to run before Die, since Kill skips it for the
    // dead.
    void TrackDeath(const Impacts::IKillAssistance& killer);
    // Replaces the player's former grave, and takes from him what the game mode lets him drop.
    void LeaveGrave();
    // False for the undefined id as well as for teammates, so harm without an owner never counts
    // as an opponent's.
    bool IsOpponent(uint8_t netId) const;
    void UsePerk(Input::InputAxisState stick);

    // The same holder as in StatusEffectHolderBase, kept under its full type so that no cast is
    // needed.
    Link<StatusEffectsSystem::StatusEffectHolder> _statusEffectHolder;
};

/// The player with the net id; empty when there is none.
Link<Player> FindPlayer(const Entity& anybody, uint8_t netId);

} // namespace Game::Server::Fight::Actors
