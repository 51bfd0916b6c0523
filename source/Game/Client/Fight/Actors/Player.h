#pragma once

#include "Game/Client/Fight/Actors/VudovazEnds.h"
#include "Game/Client/Fight/BattleProfile.h"
#include "Game/Client/Fight/IoC/ClientStaticState.h"
#include "Game/Client/Fight/StatusEffectsSystem/StatusEffects.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Client::Fight::Actors {

/// A participant's player. The one that this client steers is shown as predicted, others as the server says.
class Player final : public Common::Fight::Actors::PlayerCommon,
                     public IVudovazReceiver,
                     public IVudovazSender,
                     public Impacts::IUniversalImpactApi,
                     public IListener {
    CLASS(Player, Common::Fight::Actors::PlayerCommon, IVudovazReceiver, IVudovazSender,
          Impacts::IUniversalImpactApi, IListener, Code<Protocol::EntityTypeCode::Player, Side::Client>)
    PROPERTY(Profile, Link<BattleProfile>) = {};
    PROPERTY(ClientStaticState, Core::Ptr<IoC::IClientStaticState>) = {};

public:
    Common::Definitions::Enums::ActorType ActorType() const override {
        return Common::Definitions::Enums::ActorType::Player;
    }
    Link<BattleProfileCommon> ProfileCommon() const override { return Profile(); }
    Link<WeaponSystem::IRageModel> GetRageModel() const override { return Profile()->RageModel(); }
    Core::Ptr<const PredictionDependent::PlayerState> CurrentStateToView() const override;
    /// Empty when there is none; one of another class is an error.
    Link<StatusEffectsSystem::StatusEffectHolder> StatusEffectHolder() const;

    Common::Base::Vector2 Position() const override { return PlayerCommon::Position(); }
    bool CanReceiveVudovaz() const override { return !IsDead(); }
    Common::Base::Vector2 ReceiverPosition() const override { return ServerPosition(); }
    bool CanSendVudovaz() const override { return !IsDead(); }
    Common::Base::Vector2 SenderPosition() const override { return ServerPosition(); }

    float Radius() const override { return PlayerCommon::Radius; }
    bool CanReceiveDamage() const override { return !IsDead(); }
    void Impact(const Impacts::ImpactData& data) override;

    void Rules(ListenerContext& context) override;
};

} // namespace Game::Client::Fight::Actors
