#pragma once

#include "Game/Client/Engine/Fight/MatchView/FightView.h"
#include "Game/Client/Engine/GameViewEvents/SoundLoop.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/PerkObjects.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Traps.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Wall.h"
#include "Game/Common/Definitions/Models/Level/TrapDef.h"
#include "Kit/Ui/Label.h"

/// Areas on the ground that are drawn by an effect: what perks put there, and traps without a skeleton.
namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects {

using namespace Client::Fight::Actors::InteractiveObjects;

/// What all of them share. Their effects are made one unit wide.
template <class T> class AreaView : public ModelView<T> {
    CLASS(AreaView, ModelView<T>)
protected:
    /// `sound` is the first part of its sounds.
    void Build(const std::string& effect, std::string sound);
    void SetWidth(float width);
    void Appear();
    void Disappear();
    /// Seen while the trap lives: it may die and come to life again elsewhere. `begin` says how it looks now.
    void FollowTrap(ListenerContext& context, std::function<void()> begin);
    void OnModelDestroyed(T& model) override;
    void OnDestroy() override;

    Kit::Handle<Kit::Transform> Effect; // none when the content lacks it
    bool IsCarried = false;             // its sounds go along

private:
    std::string _sound;
    GameViewEvents::SoundLoop _appearSound;
};

class MagnetView final : public AreaView<Magnet> {
    CLASS(MagnetView, AreaView<Magnet>)
public:
    void Rules(ListenerContext& context) override;
};

/// Takes murbles from those inside.
class StealCloudView final : public AreaView<StealCloud> {
    CLASS(StealCloudView, AreaView<StealCloud>)
public:
    void Rules(ListenerContext& context) override;

protected:
    void OnDestroy() override;

private:
    GameViewEvents::SoundLoop _stealSound;
};

/// The same, around its player wherever he goes.
class StealZoneActorView final : public AreaView<StealZone> {
    CLASS(StealZoneActorView, AreaView<StealZone>)
public:
    void Rules(ListenerContext& context) override;

protected:
    void OnUpdate() override;
    void OnDestroy() override;

private:
    GameViewEvents::SoundLoop _stealSound;
};

/// Goes a moment before its time is over.
class WallView final : public AreaView<Wall> {
    CLASS(WallView, AreaView<Wall>)
public:
    static constexpr int ShutdownMs = 300;

    void Rules(ListenerContext& context) override;

protected:
    void OnUpdate() override;
};

/// What a player's perk leaves.
class TrapView final : public AreaView<Trap> {
    CLASS(TrapView, AreaView<Trap>)
public:
    static bool CanShow(const Trap& trap) { return !trap.TrapDef()->SkeletonSettings; }
    void Rules(ListenerContext& context) override;
};

class EnemyTrapView final : public AreaView<EnemyTrap> {
    CLASS(EnemyTrapView, AreaView<EnemyTrap>)
public:
    static bool CanShow(const EnemyTrap& trap) { return !trap.TrapDef()->SkeletonSettings; }
    void Rules(ListenerContext& context) override;
};

/// Counts down to the moment when it goes off.
class EnemyBaitTrapView final : public AreaView<EnemyBaitTrap> {
    CLASS(EnemyBaitTrapView, AreaView<EnemyBaitTrap>)
public:
    static bool CanShow(const EnemyBaitTrap& trap) { return !trap.TrapDef()->SkeletonSettings; }
    void Rules(ListenerContext& context) override;

protected:
    void OnUpdate() override;

private:
    Kit::Handle<Kit::Label> _timer;
    float _timeLeft = 0; // seconds
};

} // namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects
