#pragma once

#include "Core/Base/Lifetime.h"
#include "Core/Reflection/Event.h"
#include "Game/Client/Engine/Fight/Animations/Hysteresis.h"
#include "Game/Client/Engine/Fight/Animations/SkeletonAnimationController.h"
#include "Game/Client/Engine/Fight/Effects/PaintingEffect.h"
#include "Game/Common/Definitions/Models/PlayerDef.h"
#include "Kit/Skeleton/BoneFollower.h"

namespace Game::Client::Engine::Fight::Animations {

ENUM(PlayerAnimationStateCode, int, Default, Frozen, Death, Sleep);

/// Plays a player's two bodies, of which one is seen: the front, or from behind when he looks up. What his
/// view sets in each frame becomes walking, aiming, shooting and suffering.
class PlayerAnimatorController {
public:
    using Skeleton = Kit::Handle<Kit::SkeletonRenderer>;
    PlayerAnimatorController(Skeleton front, Skeleton back,
                             Core::Ptr<const Common::Definitions::Models::PlayerDef> definition);

    Kit::Vector2 Direction; // where he looks
    bool IsWeaponAimed = false;
    float MovementSpeed = 0; // units in a second
    bool IsMovingForward = false;
    bool IsRageWeapon = false;
    int AttackDelayMs = 0;

    /// Both count for the next update alone; an attack hides the damage.
    void Attack() { _attacks = true; }
    void Damage() { _isDamaged = true; }
    /// Once in a frame.
    void Update();

    std::optional<PlayerAnimationStateCode> CurrentStateCode() const { return _state; }
    /// Who dies stays so until he is back to `Default`.
    void SetState(PlayerAnimationStateCode state);
    /// Death is over by itself, and then he is back to `Default`.
    Core::Event<PlayerAnimationStateCode> CurrentStateEnded;

    /// The object rides on a bone of the body that is seen.
    void FollowTheBone(Kit::SceneObject& object, const std::string& bone);
    void UnFollowTheBone(Kit::SceneObject& object, const std::string& bone);

private:
    struct Body {
        SkeletonAnimationController Controller;
        Kit::Handle<Effects::PaintingEffect> Paint;
        std::vector<Kit::Handle<Kit::BoneFollower>> Followers;
    };
    static Body MakeBody(Skeleton skeleton);
    void Follow(Body& body, Kit::SceneObject& object, const std::string& bone, bool isSeen);

    Body& Seen() { return _isFrontSeen ? _front : _back; }
    void ShowFront(bool isFront);
    void PlayMovement(PlayerDirectionSector sector);
    void PlayOverlays(PlayerDirectionSector sector);
    void AimGun();

    void Enter(PlayerAnimationStateCode state);
    void Leave(PlayerAnimationStateCode state);
    void Suffer(const Effects::EffectInfo& effect, std::string_view animation);

    Core::Ptr<const Common::Definitions::Models::PlayerDef> _definition;
    Body _front, _back;
    bool _isFrontSeen = true;
    SwitchDirectionWithHysteresis _direction;
    std::optional<PlayerAnimationStateCode> _state;
    bool _attacks = false;
    bool _isDamaged = false;
    Core::Lifetime _lifetime;
};

} // namespace Game::Client::Engine::Fight::Animations
