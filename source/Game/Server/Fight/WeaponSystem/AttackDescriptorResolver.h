#pragma once

#include "Core/Logging/LogManager.h"
#include "Game/Common/Fight/ActiveNode/Domain.h"
#include "Game/Server/Fight/WeaponSystem/Hits.h"

namespace Game::Server::Fight::WeaponSystem {

class AttackDescriptorResolver final : public IAttackDescriptorResolver {
public:
    AttackDescriptorResolver(InteractiveObjects::IInteractiveObjectFacade& objects, const Domain& domain)
        : _objects(objects)
        , _domain(domain) {}

    void Resolve(const IAttackDescriptor& attack, Base::Vector2 bulletPosition,
                 std::span<const Core::Ptr<PhysicSystem::IBodyOwner>> suggestedTargets) override;

private:
    void HitAround(Base::Vector2 place, const AoeAttackDescriptor& attack);

    InteractiveObjects::IInteractiveObjectFacade& _objects;
    const Domain& _domain;
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<AttackDescriptorResolver>();
};

} // namespace Game::Server::Fight::WeaponSystem
