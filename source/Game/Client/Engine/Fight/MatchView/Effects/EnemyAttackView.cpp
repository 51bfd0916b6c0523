/*
 * Shows an enemy's attack apart from his own body, either as a skeleton, with a second one for the
 * aim if there is one, or as particles. Create decides between them, and the later calls follow
 * that choice by asking for _particles or _aimBody. SetEnemy sets the scale and the cooldown for
 * the enemy at hand. Update has to run each frame, because it moves the parts and counts down to a
 * delayed burst.
 */
#include "Game/Client/Engine/Fight/MatchView/Effects/EnemyAttackView.h"

#include "Core/Base/Ascii.h"
#include "Core/Base/Guard.h"
#include "Game/Client/Engine/Fight/Services/GraphicManager.h"
#include "Game/Common/Definitions/Enums/EnemyAttackType.h"
#include "Game/Common/Definitions/Models/Enemies/EnemyViewDef.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

namespace {

constexpr size_t ActionTrack = 1;
constexpr float Margin = 0.3f; // of what is seen around what is hit

} // namespace

std::unique_ptr<EnemyAttackView> EnemyAttackView::Create(Skeleton::ISkeletonManager& skeletons,
                                                         ResourcesSystem::IResourcesLocator& resources,
                                                         const Kit::Handle<Kit::SceneObject>& parent,
                                                         const Definition& definition) {
    const auto name = Core::ToLower(definition.Name.String());
    const auto& effect = definition.EnemyVfxAttack;
    // A name made only of spaces counts as no effect.
    const bool hasEffect = !effect.IsNil() && effect.String().find_first_not_of(' ') != std::string::npos;
    if (!definition.HasAttackEffectSkeleton && !hasEffect) return nullptr;
    // The view keeps a reference to the definition, which has to outlive it. The constructor is
    // private, so std::make_unique can't be used.
    std::unique_ptr<EnemyAttackView> view(new EnemyAttackView(definition));
    view->_attack = Kit::SceneObject::Create("Attack", parent);
    if (definition.HasAttackEffectSkeleton) {
        view->_attackBody =
            SkeletonPart(skeletons, view->_attack, fmt::format("spines_enemies_{}_attack", name));
        // Beside an aim the attack lies on Main and leaves Traps to the aim; alone it takes Traps
        // itself.
        SetLayer(view->_attack, definition.HasAimEffectSkeleton ? SortingLayer::Main : SortingLayer::Traps,
                 0);
    } else {
        Core::Guarded(effect.String(), [&] {
            const auto made = Services::GraphicManager::CreateFxById(resources, effect.String())->Object();
            made->SetParent(view->_attack, Kit::Keeping::LocalPlace);
            // Inactive systems are searched too. The one found is stopped, so that it stays quiet
            // until Burst.
            view->_particles = made->GetBelow<Kit::ParticleSystem>(Kit::Inactive::Include);
            if (view->_particles) view->_particles->Stop();
        });
    }
    // An aim without an attack skeleton is not made, even if the definition has one.
    if (definition.HasAttackEffectSkeleton && definition.HasAimEffectSkeleton) {
        view->_aim = Kit::SceneObject::Create("Aim", parent);
        view->_aimBody = SkeletonPart(skeletons, view->_aim, fmt::format("spines_enemies_{}_aim", name));
        SetLayer(view->_aim, SortingLayer::Traps, 0);
    }
    return view;
}

EnemyAttackView::~EnemyAttackView() {
    // The parts hang under the parent's object, so they would stay in the scene if they weren't
    // destroyed here.
    for (const auto& part : {_attack, _aim})
        if (part) part->Destroy();
}

void EnemyAttackView::SetEnemy(const Enemy& enemy) {
    const auto& data = *enemy.SettingsData();
    _cooldown = static_cast<float>(data.GetAttackCooldown()) / 1000;
    float size = 1;
    // Scales the effect from its own radius to the enemy's reach; a radius of 0 keeps the scale at
    // 1 and avoids the division. With range 1.7, enemy radius 0.5 and effect radius 2, particles
    // of an AoE attack get (1.7 + 0.3) / 2 * 2 = 2, and all else gets (1.7 + 0.5 + 0.3) / 2 =
    // 1.25.
    if (_definition.AoeEffectRadius > 0) {
        const bool isAround =
            _particles && data.GetAttackType() == Common::Definitions::Enums::EnemyAttackType::AoE;
        size = isAround ? (data.GetRange() + Margin) / _definition.AoeEffectRadius * 2
                        : (data.GetRange() + data.GetRadius() + Margin) / _definition.AoeEffectRadius;
    }
    _attack->Transform().SetLocalScale({size, size, 1});
}

void EnemyAttackView::SetActive(bool isActive) {
    // A burst still waiting from before would otherwise go off after the view is shown again.
    _burstIn.reset();
    for (const auto& [part, body] : {std::pair(_attack, &_attackBody), std::pair(_aim, &_aimBody)}) {
        if (!part) continue;
        if (!isActive) (*body)->Reset();
        part->SetActive(isActive);
    }
}

void EnemyAttackView::Update(Kit::Vector2 place, float seconds) {
    for (const auto& part : {_attack, _aim})
        if (part) part->Transform().SetPosition(place);
    if (_burstIn && (*_burstIn -= seconds) <= 0) Burst();
}

void EnemyAttackView::PlayAim(Kit::Vector2 direction, float seconds) {
    if (!_aimBody) return;
    const auto turn = Kit::Quaternion::Turn(Kit::SignedAngle({1, 0}, direction));
    // Both exist here, since an aim is made only beside an attack skeleton. The attack is turned
    // now, so it later plays in the direction that was aimed at.
    for (const auto& part : {_attack, _aim}) part->Transform().SetRotation(turn);
    const auto entry = _aimBody->PlayOnce(_definition.Animations->Attack.String(), ActionTrack);
    // Fits the animation into the time for aiming: 1.2 seconds in 0.6 gives a speed of 2. With no
    // time given it keeps its own speed.
    if (entry && seconds > 0) entry->Speed = entry->Duration() / seconds;
}

void EnemyAttackView::PlayAttack() {
    // Particles wait for the delay, which Update counts down. A skeleton starts at once and plays
    // no longer than the cooldown.
    if (_particles)
        _burstIn = _definition.EnemyVfxAttackDelayMs / 1000;
    else
        _attackBody->PlayOnce(_definition.Animations->Attack.String(), ActionTrack,
                              {.MaxDuration = _cooldown, .ReturnToSetupPose = false});
}

// Has no delay. With particles it also drops a burst that is still waiting, because Burst clears
// the countdown.
void EnemyAttackView::PlayCounterAttack() {
    if (_particles)
        Burst();
    else
        _attackBody->PlayOnce(_definition.Animations->Damage.String(), ActionTrack,
                              {.ReturnToSetupPose = false});
}

void EnemyAttackView::Burst() {
    _burstIn.reset();
    if (!_particles) return;
    // Removes what is left of the last burst, so that the new one starts from nothing.
    _particles->Clear();
    _particles->Play();
}

} // namespace Game::Client::Engine::Fight::MatchView::Effects
