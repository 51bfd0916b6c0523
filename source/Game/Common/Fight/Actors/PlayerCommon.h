#pragma once

#include "Game/Common/Base/Rect.h"
#include "Game/Common/Fight/Actors/Actor.h"
#include "Game/Common/Fight/Actors/PlayerGameState.h"
#include "Game/Common/Fight/BattleProfileCommon.h"
#include "Game/Common/Fight/PhysicSystem/IPhysicWorldAdapter.h"
#include "Game/Common/Fight/PredictionDependent/PlayerMovementController.h"
#include "Game/Common/Fight/SignalParameters/PlayerParameters.h"
#include "Game/Common/Fight/Timer.h"
#include "Game/Common/Fight/WeaponSystem/ClientWeaponAdapters.h"

namespace Game::Common::Fight::Actors {

/// Whom enemies run after.
class IAggrTarget {
public:
    virtual ~IAggrTarget() = default;
    virtual Base::Vector2 Position() const = 0;
    virtual bool IsDead() const = 0;
    virtual Base::Rect AggrBorder() const = 0;

    int ExtraMaxAggressiveEnemies = 0;
    int ExtraMaxPassiveEnemies = 0;
};

/// What the server's and the client's players have in common. The server moves a player once for each message
/// of his client; that client moves its own player in every tick, ahead of the server, with a body and a
/// state of its own.
class PlayerCommon : public TargetableActor,
                     public IPredictionDependent,
                     public IClientManagedLifetime,
                     public PerkSystem::IPerkOwner,
                     public IAggrTarget {
    CLASS(PlayerCommon, TargetableActor, IPredictionDependent, IClientManagedLifetime, PerkSystem::IPerkOwner,
          IAggrTarget)
    PROPERTY(ReSpawnTimer, Sub<Timer>) = {};
    PROPERTY(PhysicWorldAdapter, Core::Ptr<PhysicSystem::IPhysicWorldAdapter>) = {};
    PROPERTY(Health, int) = 0;
    PROPERTY(GameState, PlayerGameState) = PlayerGameState::WaitingForSpawn;
    PROPERTY(ImpactHealthReceived, Signal<bool>) = {};    // true for damage
    PROPERTY(LastTeleportationFrameId, Signal<int>) = {}; // the frame of his input
    PROPERTY(IsCollectorLead, bool) = false;
    PROPERTY(StartPosition, Base::Vector2) = {};
    PROPERTY(ServerState, Link<PredictionDependent::PlayerState>) = {};
    PROPERTY(Vudovaz, int) = 0; // that he carries
    PROPERTY(VudovazCollected, Signal<SignalParameters::VudovazCollectedParameters>) = {};
    PROPERTY(CurrentClientWeaponsAdapter, Link<WeaponSystem::ClientWeaponAdapterOwn>) = {};
    PROPERTY(ClientWeaponsAdapter, Link<WeaponSystem::BaseClientWeaponAdapter>) = {};

public:
    static constexpr float Radius = 0.3f;
    static constexpr float SqrRadius = 0.09f;
    static constexpr float PlayerTall = 1.3f;
    static constexpr float MinDirectionSqrMagnitude = 0.0002f;
    static constexpr int WeaknessDamageMultiply = 2;
    static constexpr Base::Vector2 Size = {0.6f, 0.6f};

    // The server's player makes these when it starts.
    Core::Ref<PhysicSystem::IPhysicBody> ServerPhysicBody;
    Core::Ref<PredictionDependent::PlayerMovementController> ServerMovementController;
    Core::Ptr<WeaponSystem::IServerWeaponAdapter> ServerWeaponAdapter;
    // Only for the player of this client, and for a bot that it hosts.
    Core::Ref<PhysicSystem::IPhysicBody> ClientPhysicBody;
    Core::Ref<PredictionDependent::PlayerMovementController> ClientMovementController;
    Core::Ptr<PredictionDependent::PlayerState> ClientState;

    virtual Link<BattleProfileCommon> ProfileCommon() const = 0;
    virtual Link<WeaponSystem::IRageModel> GetRageModel() const = 0;
    /// The state that he is drawn in.
    virtual Core::Ptr<const PredictionDependent::PlayerState> CurrentStateToView() const = 0;

    uint8_t PlayerNetId() const override;
    uint8_t NetPlayerOwnerNetId() const override { return PlayerNetId(); }
    Link<PerkSystem::BasePerk> Item(int index) const override;
    bool IsAnyPerk() const override;
    int Level() const override { return ProfileCommon()->Info()->Level(); }
    int MaxHealth() const;
    bool IsEnabled() const override { return !IsDead() && Enabled(); }
    bool IsDisabled() const { return !IsEnabled(); }
    bool CannotAct() const { return IsDisabled() || IsAllActionsBlocked(); }
    bool CanUse(Capabilities ability) const { return !IsDead() && !IsBlocked(ability); }
    float BodyRadius() const override { return Radius; }
    float StatusEffectDurationMultiplier() const override { return ProfileCommon()->OthersPerkDuration(); }
    int EntityId() const override { return TargetableActor::EntityId(); }
    bool IsDead() const override { return TargetableActor::IsDead(); }

    /// As predicted, where it is.
    Base::Vector2 Position() const override;
    Base::Vector2 PositionToBot() const { return PlayerCommon::Position(); }
    Base::Vector2 ServerPosition() const;
    Base::Rect ActiveBorder() const { return Base::Rect::FromCenterSize(ServerPosition(), {14, 7}); }
    Base::Rect AggrBorder() const override;
    Base::Rect EnemySpawnBorder() const;
    Base::Rect BodyRect() const { return Base::Rect::FromCenterSize(ServerPosition(), Size); }

    /// Of the prediction, or the server's.
    const Core::Ref<PredictionDependent::PlayerMovementController>&
    GetMovementController(bool isClient) const {
        return isClient ? ClientMovementController : ServerMovementController;
    }
    const Core::Ref<PhysicSystem::IPhysicBody>& GetPhysicBody(bool isClient) const {
        return isClient ? ClientPhysicBody : ServerPhysicBody;
    }

    void SharedUpdate(bool isClient) override;
    void PhysicPredictionUpdate(bool isClient) override;
    void OnStartClient() override;
    void OnFinishClient() override;
    /// For the game view, once it shows the player.
    void ConnectClientsWeapons();

protected:
    /// The server has moved him at once; counts for the next update.
    void NoteTeleport() { _wasTeleportedRecently = true; }
    NetPlayer& GetOwnerNetPlayer() const;

private:
    void UpdateWeapons(bool isClient);
    void ResetOnClient();

    bool _needsClientReset = true;
    bool _wasTeleportedRecently = false;
    Core::Ref<PredictionDependent::PlayerState> _predictedState;
};

} // namespace Game::Common::Fight::Actors
