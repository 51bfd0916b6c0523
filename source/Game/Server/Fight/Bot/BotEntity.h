#pragma once

#include "Game/Common/Fight/Input/InputManagerEntity.h"
#include "Game/Common/Fight/NamedTimers.h"
#include "Game/Server/Fight/Actors/Activatables/Activators.h"
#include "Game/Server/Fight/Actors/Enemies/Enemy.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Pickup.h"
#include "Game/Server/Fight/Bot/BehaviourSequence.h"
#include "Game/Server/Fight/Bot/BotParameters.h"
#include "PathFinding/PathAgent.h"

namespace Game::Server::Fight::Bot {

using Actors::Activatables::ActivatableObject;
using Actors::Enemies::Enemy;
using Actors::InteractiveObjects::Pickup;
using Base::Vector2;

ENUM(BotTimer, int, NavigationPoint, ChangeShootTarget, Perk, ChaserPerk, Decision, ChangingPos, Sequence,
     RecalcTarget, FindGoalZone);

/// Plays in place of a user: it works the sticks of a participant. Where it walks it decides now and then,
/// the rest ten times a second.
class BotEntity final : public Entity, public IManagedLifetime, public ISteppable {
    CLASS(BotEntity, Entity, IManagedLifetime, ISteppable)
    PROPERTY(Player, Link<Actors::Player>) = {};
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};
    PROPERTY(GameModeLogic, Singleton<GameModes::BaseGameModeLogic>) = {};
    PROPERTY(Timers, Sub<LocalTimers<BotTimer>>) = {};
    PROPERTY(FightMatrix, Core::Ptr<FightSystem::FightMatrix>) = {};
    PROPERTY(PhysicWorldAdapter, Core::Ptr<PhysicSystem::IPhysicWorldAdapter>) = {};
    PROPERTY(PathWorld, Core::Ptr<PathFinding::PathWorld>) = {};
    PROPERTY(Rnd, Core::Ref<Base::Rnd>) = {};

public:
    /// Before it starts.
    void Initialize(Actors::Player& player, Input::InputManagerEntity& sticks,
                    const BotParameters& parameters);

    const BotParameters& Parameters() const { return _parameters; }
    PathFinding::PathAgent& PathAgent() const { return *_pathAgent; }
    Vector2 Position() const { return Player()->PositionToBot(); }
    float GetSqrDistance(Vector2 position) const { return (position - Position()).SqrMagnitude(); }
    int PerkUsages() const { return _perkUsages; }
    bool Probable(float probability) { return Rnd()->Value() < probability; }

    /// Where he walks from now on, and why.
    bool GoTo(Vector2 point, std::string_view reason);

    /// No time for a new decision. Otherwise he has looked around.
    bool KeepDecision();

    // Reasons to go somewhere. They decline by false.
    bool GoToCollector();
    bool ChangePosition(); // he is stuck
    bool MoveToHeal();
    bool MoveToFlag();
    bool MoveToFlagBox();
    bool MoveToGrave();
    bool MoveToMurble();
    bool GoToPriorityEnemy();
    bool MoveToRageEnergy();
    bool MoveForEnemies(); // the last resort

    void MoveToNextNavPoint();
    void UseRageWeapon();
    void PerkUseGeneral();
    void PerkUseAgainstLeader();
    void PerkUse(Vector2 targetPosition, const PerkSystem::BasePerk& perk);
    void Shoot();

    /// All of a kind that take part in the game.
    template <class T, class F> void ForEachActive(F visit) const {
        for (const auto each : Node.RavuVeva->Domain.All<T>()) {
            const auto& actor = AsActor(*each);
            if (actor.Enabled() && !actor.IsDead()) visit(*each, actor.Position());
        }
    }
    /// The first of several.
    template <class T, class Fits> Link<T> Nearest(Fits fits, float range = 1e9f) const {
        Link<T> nearest;
        float least = std::numeric_limits<float>::max();
        ForEachActive<T>([&](T& each, Vector2 position) {
            const float distance = GetSqrDistance(position);
            if (!(distance < least) || !fits(each)) return;
            nearest = each;
            least = distance;
        });
        return least <= range * range ? nearest : nullptr;
    }
    template <class T> Link<T> Nearest(float range = 1e9f) const {
        return Nearest<T>([](const T&) { return true; }, range);
    }

    void OnStart() override;
    void OnFinish() override;
    void Step() override;

private:
    struct Threats {
        Vector2 Away;
        int Count = 0;
    };
    struct Candidate {
        std::pair<float, size_t> Rank; // by distance; among equals the first
        Link<Actors::Actor> Target;
    };
    using Weapon = WeaponSystem::RavuvevaWeaponModel;

    template <class T> static const Actors::IActor& AsActor(const T& each) {
        if constexpr (std::is_convertible_v<const T&, const Actors::IActor&>)
            return each;
        else
            return dynamic_cast<const Actors::IActor&>(each);
    }

    void LookAround();
    template <class T> Threats WeighActors(float range, float length) const;
    int CountEnemies(float range) const;
    Vector2 ClosestEnemyPosition() const;
    Vector2 WayTo(Vector2 target) const;
    bool MoveToResource(Definitions::Enums::ArenaResourceType type, std::string_view reason, float range);
    Vector2 SomeCollector();
    void TraceMoveInfo();
    void TraceShooting(bool isShooting, std::string_view info);

    bool HasClearLineTo(Vector2 position) const;
    /// The nearest that the weapon hits from here: some shoot over obstacles.
    Link<Actors::Actor> ChooseTarget(const Weapon& weapon, float range, bool withObjects);
    /// While he may still shoot at it.
    Link<Actors::Actor> LastTarget(float range) const;
    void ShootAt(const Actors::Actor& target, const Weapon& weapon);
    bool IsHurt() const; // so that he looks for more
    void FireRage(const Weapon& weapon, Vector2 target);
    Vector2 AimAt(Vector2 point, Definitions::Enums::AimingType type, float distance);
    Vector2 Scatter(Vector2 aim);
    /// The farthest of a kind that a magnet reaches.
    template <class T> Link<T> FarthestForMagnet() const;

    const Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<BotEntity>();
    BotParameters _parameters;
    Link<Input::InputManagerEntity> _sticks;
    Core::Ref<PathFinding::PathAgent> _pathAgent;
    BehaviourSequence _sequence;
    std::vector<Candidate> _candidates; // its memory is used again and again

    Vector2 _nextNavigationPoint;
    std::optional<Vector2> _lastNavigationPoint; // that his way was planned to
    Vector2 _prevPosition;                       // at the last look at whether he is stuck
    Vector2 _moveVector;                         // away from what is around him
    int _enemiesSurround = 0;
    float _timeSinceLastShot = 0;
    float _shootingTime = 0;
    int _lastHitTarget = 0; // an entity's id
    int _perkUsages = 0;
    std::string_view _reason;
    std::string_view _tracedReason;
    bool _isShooting = false; // as it was traced
    Vector2 _tracedWalkAxis;
};

} // namespace Game::Server::Fight::Bot
