/*
 * Declares the resolver that carries out an attack on suggested targets, around a place, or by
 * leaving a trap. It keeps no state from one attack to the next.
 */
#pragma once

#include "Core/Logging/LogManager.h"
#include "Game/Common/Fight/ActiveNode/Domain.h"
#include "Game/Server/Fight/WeaponSystem/Hits.h"

namespace Game::Server::Fight::WeaponSystem {

class AttackDescriptorResolver final : public IAttackDescriptorResolver {
public:
    AttackDescriptorResolver(Core::Ptr<InteractiveObjects::ITrapFactory> traps, const Domain& domain)
        : _traps(traps)
        , _domain(domain) {}

    void Resolve(const IAttackDescriptor& attack, Base::Vector2 bulletPosition,
                 std::span<const Core::Ptr<PhysicSystem::IBodyOwner>> suggestedTargets) override;

private:
    void HitAround(Base::Vector2 place, const AoeAttackDescriptor& attack);

    // Used unchecked by both trap attacks, so it must be there before one is resolved.
    Core::Ptr<InteractiveObjects::ITrapFactory> _traps;
    // Held by reference: the domain has to outlive the resolver.
    const Domain& _domain;
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<AttackDescriptorResolver>();
};

} // namespace Game::Server::Fight::WeaponSystem
