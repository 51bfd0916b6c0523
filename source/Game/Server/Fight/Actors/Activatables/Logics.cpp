/*
 * Carries out what an activatable object does in its states, such as dropping pickups, dealing
 * damage, blocking the way or ending the match. MakeLogic picks the class by the type of the
 * config record. The object enables a logic on entering the state, steps it each tick, calls
 * Activate when the activator fires and disables it on leaving; a logic overrides just the calls
 * it needs. LogicOf holds the references and the damage helpers that they share.
 */
#include "Game/Server/Fight/Actors/Activatables/Logics.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Actors/Activatables/Activators.h"
#include "Game/Server/Fight/Actors/Player.h"
#include "Game/Server/Fight/GameModes/GameModeBase.h"
#include "Game/Server/Fight/InteractiveObjects/PickupSpawnManager.h"

namespace Game::Server::Fight::Actors::Activatables {

using Definitions::Enums::ActorType;
using Definitions::Enums::IdentityTag;
using Impacts::DamageImpactData;
using Impacts::IUniversalImpactApi;

namespace {

template <class TConfig> class LogicOf : public Logic {
public:
    using Record = TConfig;

    LogicOf(ActivatableObject& owner, ActivatorBase& activator, const TConfig& config)
        : _owner(owner)
        , _activator(activator)
        , _config(config) {}

protected:
    /// Who has fired the object; empty when it was nobody, or he is gone.
    Link<Player> ActivatingPlayer() const { return FindPlayer(_owner, _owner.ActivatedByNetId); }

    // Exists only for configs with a DamageAmount, so that the other logics can share this base.
    DamageImpactData Damage(uint8_t sourceNetId) const
        requires requires(const TConfig& config) { config.DamageAmount; }
    {
        return {.SourceType = ActorType::Activatable,
                .SourceNetId = sourceNetId,
                .Damage = _config.DamageAmount,
                .KillAssistance = &_activator};
    }
    // Measures to the target's edge: at distance 5.5 with radius 1 and a DamageRadius of 5, 4.5 <
    // 5 is a hit; at distance 6 it is 5 and a miss. A nil Types admits every actor, an empty list
    // none.
    void DamageAround(uint8_t sourceNetId) const {
        const auto isReached = [&](const IUniversalImpactApi& target) {
            const auto& types = _config.Types;
            if (!types.IsNil() && std::ranges::find(types, target.ActorType()) == types.end()) return false;
            const float distance = (target.Position() - _owner.Position()).Magnitude();
            return distance - target.Radius() < _config.DamageRadius;
        };
        _owner.Node.RavuVeva->Domain.ForEachAlive<IUniversalImpactApi>([&](IUniversalImpactApi& target) {
            if (target.CanReceiveDamage() && isReached(target)) target.Impact(Damage(sourceNetId));
        });
    }

    ActivatableObject& _owner;
    ActivatorBase& _activator;
    const TConfig& _config;
};

class NextState final : public LogicOf<LogicConfigNextState> {
public:
    using LogicOf::LogicOf;
};

class PickupSpawn final : public LogicOf<LogicConfigPickupSpawn> {
public:
    using LogicOf::LogicOf;
    void Activate() override {
        _owner.PickupSpawnManager()->OpenPickupTableInPoint(
            _config.PickupTypeId, _owner.Rnd()->InsideRect(_config.SpawnArea), 0.2f);
    }
};

class LotteryBox final : public LogicOf<LogicConfigLotteryBox> {
public:
    using LogicOf::LogicOf;
    void Activate() override {
        const auto others = ClosedOthers();
        const bool isJackpot = DrawJackpot(others.size());
        // Only the width and height count here, around the object; PickupSpawn takes its area
        // where the config puts it.
        const auto area = Base::Rect::FromCenterSize(_owner.Position(),
                                                     {_config.SpawnArea.width, _config.SpawnArea.height});
        _owner.PickupSpawnManager()->OpenPickupTableInPoint(
            isJackpot ? _config.JackpotPickupTypeId : _config.ConsolationPrizePickupTypeId,
            _owner.Rnd()->InsideRect(area), _config.DropRadius);
        if (!isJackpot) return;
        // NextState doesn't call Activate, so the other boxes drop nothing on the way. Each call
        // adds one to the index: from 0 of three states, two calls reach the last.
        for (const auto other : others)
            while (!other->IsInLastState()) other->NextState();
    }

private:
    std::vector<Link<ActivatableObject>> ClosedOthers() const {
        std::vector<Link<ActivatableObject>> others;
        // Boxes in their last state count as opened. The current one is left out here and comes
        // back as the 1 in DrawJackpot.
        for (const auto object : GetAll<ActivatableObject>(_owner))
            if (object->ContainsTag(IdentityTag::LotteryBox) && object.Get() != &_owner &&
                !object->IsInLastState())
                others.push_back(object);
        return others;
    }
    /// The last weight is the jackpot's; as boxes run out, those behind their number don't count any more. So
    /// the last box always has it.
    bool DrawJackpot(size_t others) const {
        const auto& weights = _config.JackpotDropRndWeights;
        // With five weights and two other boxes, three weights are left, and drawing index 2 is
        // the jackpot. With no other box the count is 1 and no draw is needed; an empty list of
        // weights wins in the same way.
        const size_t count = std::min(weights.size(), others + 1);
        if (count < 2) return true;
        return _owner.Rnd()->GetWeighted({weights.data(), count}) == static_cast<int>(count) - 1;
    }
};

class DamageOneHit final : public LogicOf<LogicConfigDamageOneHit> {
public:
    using LogicOf::LogicOf;
    void Activate() override { DamageAround(_owner.ActivatedByNetId); }
};

class DamageOverTime final : public LogicOf<LogicConfigDamageOverTime> {
public:
    using LogicOf::LogicOf;
    void Enable() override { _elapsedMs = 0; }
    void Step() override {
        _elapsedMs += _owner.Node.RavuVeva->LoopProvider.TickDuration.Milliseconds();
        // Hits on the first tick past the delay, not at it: with a delay of 100 and ticks of 30
        // that is the fourth, at 120. The 20 over are dropped, so the real interval is 120.
        if (_elapsedMs <= _config.DamageDelayMs) return;
        _elapsedMs = 0;
        DamageAround(ActivatableObject::Nobody);
    }

private:
    int _elapsedMs = 0;
};

class CollectVudovaz final : public LogicOf<LogicConfigCollectVudovaz> {
public:
    using LogicOf::LogicOf;
    void Activate() override {
        // He may have fired an earlier state of the round and left since, so the link can be
        // empty.
        if (const auto player = ActivatingPlayer(); player && player->CanReceiveVudovaz())
            player->TransferVudovaz(_config.Amount);
    }
};

class Collider final : public LogicOf<LogicConfigCollider>, public PhysicSystem::IBodyOwner {
public:
    using LogicOf::LogicOf;
    // The body refers back to this logic as its owner, so it must not outlive it.
    ~Collider() override { Disable(); }
    void Enable() override {
        _body = _owner.PhysicWorldAdapter()->CreateRectanglePhysicBody(
            this, _config.Size, _owner.Position() + _config.CenterPosition, _config.Rotation,
            PhysicSystem::LogicalBodyTypes::ObstacleOnlyForBodies);
    }
    void Disable() override {
        // Exchanged for null first, so that Disable can be repeated: on leaving the state, at the
        // object's end and from the destructor.
        if (const auto body = std::exchange(_body, nullptr)) body->Dispose();
    }

private:
    Core::Ref<PhysicSystem::IPhysicBody> _body;
};

class DamageActivatedPlayer final : public LogicOf<LogicConfigDamageActivatedPlayer> {
public:
    using LogicOf::LogicOf;
    void Activate() override {
        if (const auto player = ActivatingPlayer()) player->Impact(Damage(ActivatableObject::Nobody));
    }
};

class EndMatch final : public LogicOf<LogicConfigEndMatch> {
public:
    using LogicOf::LogicOf;
    void Activate() override {
        if (const auto match = _owner.Node.RavuVeva->Domain.Get<GameModes::GameModeBase>()) match->End();
    }
};

template <class... Kinds>
std::unique_ptr<Logic> MakeOneOf(ActivatableObject& owner, ActivatorBase& activator,
                                 const LogicConfigBase& config) {
    std::unique_ptr<Logic> made;
    const auto tryMake = [&]<class T>(std::type_identity<T>) {
        if (const auto* record = dynamic_cast<const typename T::Record*>(&config))
            made = std::make_unique<T>(owner, activator, *record);
    };
    (tryMake(std::type_identity<Kinds>()), ...);
    if (!made) Core::FailOutOfRange("ClassType");
    return made;
}

} // namespace

// A new logic has to join this list; a record that fits none of its kinds fails as out of range.
std::unique_ptr<Logic> MakeLogic(ActivatableObject& owner, ActivatorBase& activator,
                                 const LogicConfigBase& config) {
    return MakeOneOf<NextState, PickupSpawn, LotteryBox, DamageOneHit, DamageOverTime, CollectVudovaz,
                     Collider, DamageActivatedPlayer, EndMatch>(owner, activator, config);
}

} // namespace Game::Server::Fight::Actors::Activatables
