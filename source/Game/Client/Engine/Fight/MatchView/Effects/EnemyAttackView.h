#pragma once

#include "Game/Client/Engine/Fight/MatchView/SkeletonPart.h"
#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"
#include "Game/Client/Fight/Actors/Enemies/Enemies.h"
#include "Kit/Effects/ParticleSystem.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

/// What is seen of an enemy's attack beside himself: the area that it will hit, or particles.
class EnemyAttackView {
public:
    using Enemy = Client::Fight::Actors::Enemies::Enemy;
    using Definition = Common::Definitions::Models::Enemies::EnemyViewDef;

    /// None for an enemy who has nothing like it.
    static std::unique_ptr<EnemyAttackView> Create(Skeleton::ISkeletonManager& skeletons,
                                                   ResourcesSystem::IResourcesLocator& resources,
                                                   const Kit::Handle<Kit::SceneObject>& parent,
                                                   const Definition& definition);
    ~EnemyAttackView();

    void SetEnemy(const Enemy& enemy);
    void SetActive(bool isActive);
    /// Once in a frame.
    void Update(Kit::Vector2 place, float seconds);

    void PlayAim(Kit::Vector2 direction, float seconds);
    void PlayAttack();
    void PlayCounterAttack();

private:
    explicit EnemyAttackView(const Definition& definition) : _definition(definition) {}
    void Burst();

    const Definition& _definition;
    Kit::Handle<Kit::SceneObject> _attack, _aim; // the second only beside a skeleton
    SkeletonPart _attackBody, _aimBody;
    Kit::Handle<Kit::ParticleSystem> _particles;
    float _cooldown = 0;           // seconds
    std::optional<float> _burstIn; // seconds
};

} // namespace Game::Client::Engine::Fight::MatchView::Effects
