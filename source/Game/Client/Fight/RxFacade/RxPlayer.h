/*
 * Declares the watchable values of a player, split by the object of the fight that they come from,
 * so that each facade follows one entity and can end by itself. RxPlayer and RxPerk also take part
 * in the post update, for values that are read anew there; the others change through Rules alone.
 * Until the activation the properties show the initial values given here.
 */
#pragma once

#include "Game/Client/Fight/Actors/Player.h"
#include "Game/Client/Fight/RxFacade/RxEntity.h"
#include "Game/Client/PlayerDescriptor.h"

/// A player of the match, and what he has.
namespace Game::Client::Fight::RxFacade {

using Common::Definitions::Models::Inventory::PerkDef;
using Common::Definitions::Models::Inventory::PerkSkinDef;
using Common::Definitions::Models::Inventory::WeaponDef;
using Common::Entities::Badges::UserBadgesEntry;
using Common::Fight::Actors::Capabilities;
using Common::Fight::StatusEffectsSystem::StatusEffectType;

class RxPlayer final : public RxEntity<Actors::Player>, public IClientPostUpdatable {
    CLASS(RxPlayer, RxEntity<Actors::Player>, IClientPostUpdatable)
    PROPERTY(Score, int) = 0; // of his team
    PROPERTY(IsDead, bool) = false;
    // Read in ClientPostUpdate like the respawn timer and the position, so these three keep their
    // initial values until the first update after the activation.
    PROPERTY(CannotAct, bool) = false;
    PROPERTY(IsCollectorLead, bool) = false;
    PROPERTY(CurrentCapabilities, Capabilities) = Capabilities::None;
    // Starts as true, which is also what Rules gives for a player without a profile or a rage
    // model.
    PROPERTY(IsRageReady, bool) = true;
    PROPERTY(Health, float) = 0;
    PROPERTY(MaxHealth, float) = 0;
    PROPERTY(RespawnTimerProgress, float) = 0;      // what is left, its seconds without the minutes
    PROPERTY(Position, Common::Base::Vector2) = {}; // in which he is drawn
    PROPERTY(StatusEffects, Core::List<StatusEffectType>) = Core::New;

public:
    using RxEntity::RxEntity;

    /// At each hit.
    const Core::Ref<Core::Rx::Subject<bool>> OnDamageReceived = Core::Make<Core::Rx::Subject<bool>>();

    void Rules(ListenerContext& context) override;
    void ClientPostUpdate() override;
};

class RxProfile final : public RxEntity<BattleProfile> {
    CLASS(RxProfile, RxEntity<BattleProfile>)
    PROPERTY(IsCurrent, bool) = false;
    // The same fallback that Rules gives for a profile without a name, so screens needn't handle
    // an empty one before the activation.
    PROPERTY(Name, std::string) = "NOOB";
    PROPERTY(PedestalId, int) = 4001;
    PROPERTY(GraveId, int) = 5001;
    PROPERTY(SkinId, int) = 0;
    PROPERTY(State, ProfileState) = ProfileState::NotInGame;
    PROPERTY(UserBadges, Core::Box<UserBadgesEntry>) = {};

public:
    using RxEntity::RxEntity;

    // Worked out from the current SkinId at each call and not watchable itself; whoever shows it
    // has to watch SkinId and ask again.
    Client::PlayerDescriptor PlayerDescriptor() const {
        return Client::PlayerDescriptor::FromSkinId(SkinId());
    }

    void Rules(ListenerContext& context) override;
};

class RxWeapon final : public RxEntity<WeaponSystem::BaseWeaponSyncModel> {
    CLASS(RxWeapon, RxEntity<WeaponSystem::BaseWeaponSyncModel>)
    PROPERTY(WeaponDef, Core::Ptr<const RxFacade::WeaponDef>) = {};

public:
    using RxEntity::RxEntity;

    // Asks the weapon at each call. Unlike the properties it can't be watched, and the last range
    // isn't kept once Dispose has emptied Entity.
    float Range() const { return Entity.Then(&WeaponSystem::BaseWeaponSyncModel::Range); }

    void Rules(ListenerContext& context) override;
};

class RxPerk final : public RxEntity<Common::Fight::PerkSystem::BasePerk>, public IClientPostUpdatable {
    CLASS(RxPerk, RxEntity<Common::Fight::PerkSystem::BasePerk>, IClientPostUpdatable)
    PROPERTY(CooldownProgress, float) = 0;
    // Set together with CooldownProgress in ClientPostUpdate; a perk without a cooldown timer
    // stays at false and 0.
    PROPERTY(IsCooldownInProgress, bool) = false;
    PROPERTY(Radius, float) = 0;
    PROPERTY(Distance, float) = 0;
    // Within the class PerkDef names the property, so the type of the same name has to be written
    // with RxFacade in front. The same goes for PerkSkinDef.
    PROPERTY(PerkDef, Core::Ptr<const RxFacade::PerkDef>) = {};
    PROPERTY(PerkSkinDef, Core::Ptr<const RxFacade::PerkSkinDef>) = {};

public:
    using RxEntity::RxEntity;

    void Rules(ListenerContext& context) override;
    void ClientPostUpdate() override;
};

class RxRage final : public RxEntity<RageSystem::RageModel> {
    CLASS(RxRage, RxEntity<RageSystem::RageModel>)
    PROPERTY(CurrentEnergyCount, int) = 0;
    // Starts at 1 and not at 0, so that a share worked out before the activation is 0 / 1 = 0 and
    // doesn't divide by zero.
    PROPERTY(MaxEnergyCount, int) = 1;
    // A match tells nothing of these yet.
    PROPERTY(IsRageActive, bool) = false;
    PROPERTY(CurrentDurationCountDown, int) = 0;
    PROPERTY(MaxDuration, int) = 0;

public:
    using RxEntity::RxEntity;

    void Rules(ListenerContext& context) override;
};

// Follows the team itself, so its score can be shown without going through one of its players.
class RxPlayerTeam final : public RxEntity<PlayerTeam> {
    CLASS(RxPlayerTeam, RxEntity<PlayerTeam>)
    PROPERTY(Score, int) = 0;

public:
    using RxEntity::RxEntity;

    void Rules(ListenerContext& context) override;
};

/// What he has brought home, and what he keeps of it.
class RxPlayerInsuranceScore final : public RxEntity<PlayerScores> {
    CLASS(RxPlayerInsuranceScore, RxEntity<PlayerScores>)
    PROPERTY(HasInsurance, bool) = false;
    PROPERTY(MaxVudovaz, int) = 0;
    PROPERTY(TransferredVudovaz, int) = 0;

public:
    using RxEntity::RxEntity;

    void Rules(ListenerContext& context) override;
};

} // namespace Game::Client::Fight::RxFacade
