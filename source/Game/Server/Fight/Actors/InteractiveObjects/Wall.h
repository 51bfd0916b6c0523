/*
 * Declares a round wall that stands for a limited time and can be named as the reason for a death.
 * Its shape comes from WallRing, both for the physical bodies and for the test of whether a point
 * lies inside. Position, Radius and LifetimeMs have to be set before OnStart, which reads each of
 * them.
 */
#pragma once

#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/Actors/WallRing.h"
#include "Game/Common/Fight/FightTickTimer.h"
#include "Game/Common/Fight/Impacts/Impacts.h"
#include "Game/Common/Fight/PhysicSystem/IPhysicWorldAdapter.h"
#include "Game/Common/Fight/TickPhases.h"
#include "Game/Server/Fight/SharedNames.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

/// Shuts everybody in, or out, for a while.
class Wall final : public Actor,
                   public IWall,
                   public IManagedLifetime,
                   public ISteppable,
                   public Impacts::IKillAssistance {
    CLASS(Wall, Actor, IWall, IManagedLifetime, ISteppable, Impacts::IKillAssistance,
          Code<Protocol::EntityTypeCode::Wall, Side::Server>)
    PROPERTY(Radius, float) = 0;
    PROPERTY(TickTimer, Sub<FightTickTimer>) = {};
    PROPERTY(PhysicWorldAdapter, Core::Ptr<PhysicSystem::IPhysicWorldAdapter>) = {};

public:
    uint8_t CreatorProfileId = 255;
    int LifetimeMs = 0;

    bool ContainsPoint(Base::Vector2 point) const { return WallRing{Position(), Radius()}.Contains(point); }

    void OnStart() override;
    void OnFinish() override;
    void Step() override;

    // The argument is ignored: the credit goes to the creator, whoever the victim is.
    uint8_t GetKillAssistNetId(uint8_t) const override { return CreatorProfileId; }
    Link<Entity> KillAssistReason() const override { return const_cast<Wall&>(*this); }
    std::span<const Impacts::KillAssistTag> KillAssistTags() const override {
        // Static, so that the span handed out stays valid after the return.
        static constexpr Impacts::KillAssistTag tags[] = {Impacts::KillAssistTag::Wall};
        return tags;
    }

private:
    // Owned by the wall: one body per segment, made in OnStart and disposed of in OnFinish.
    std::vector<Core::Ref<PhysicSystem::IPhysicBody>> _physicBodies;
};

} // namespace Game::Server::Fight::Actors::InteractiveObjects
