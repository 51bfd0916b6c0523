/*
 * Animates a player with two skeletons, front and back, only one of which is seen. `Update` reads
 * the inputs, picks a sector, shows the body for it and then plays movement, aim and overlays on
 * that body, so `ShowFront` has to come first. `SetState` takes over for death, sleep and
 * freezing, which play on the front body alone. Until the state is Default again, `Update` only
 * clears the marks for attack and damage.
 */
#include "Game/Client/Engine/Fight/Animations/PlayerAnimatorController.h"

#include "Kit/Base/Random.h"
#include "Kit/Scene/SceneObject.h"

namespace Game::Client::Engine::Fight::Animations {

using enum PlayerAnimationStateCode;
using Sector = PlayerDirectionSector;

namespace {

constexpr size_t BaseTrack = 0, OverlayTrack = 1, Tracks = 3;
constexpr float Mix = 0.25f; // seconds

struct SectorAnimations {
    std::string_view Idle, Forward, Backward, Attack, RageAttack;
};
// In the order of PlayerDirectionSector. Two of them show the back.
constexpr SectorAnimations Animations[] = {
    {"idle", "run", "run_reverse", "attack_top", "attack_rage_top"},
    {"idle", "run", "run_reverse", "attack_side", "attack_rage_side"},
    {"idle", "run", "run_reverse", "attack_side", "attack_rage_side"},
    {"idle", "run", "run_reverse_down", "attack_diagonal", "attack_rage_diagonal"},
    {"idle_down", "run_down", "run_reverse_down", "attack_down", "attack_rage_down"},
};
const SectorAnimations& Of(Sector sector) {
    return Animations[static_cast<size_t>(sector)];
}

} // namespace

PlayerAnimatorController::PlayerAnimatorController(
    Skeleton front, Skeleton back, Core::Ptr<const Common::Definitions::Models::PlayerDef> definition)
    : _definition(definition)
    , _front(MakeBody(std::move(front)))
    , _back(MakeBody(std::move(back))) {
    _back.Controller.SetFlip(true);
    // `ShowFront` acts only on a change, so what is hidden here must agree with the first value of
    // `_isFrontSeen`.
    _back.Controller.Skeleton()->Object()->SetActive(false);
}

PlayerAnimatorController::Body PlayerAnimatorController::MakeBody(Skeleton skeleton) {
    // Fetched first, because the next line moves the skeleton away.
    const auto paint = skeleton->Object()->GetOrAdd<Effects::PaintingEffect>();
    return {SkeletonAnimationController(std::move(skeleton)), paint, {}};
}

void PlayerAnimatorController::Update() {
    if (_state == Default) {
        const auto sector = _direction.Update(Direction, IsWeaponAimed);
        // Relies on the order of the enum: Up and UpSide come before Side and show the back.
        ShowFront(sector >= Sector::Side);
        PlayMovement(sector);
        AimGun();
        PlayOverlays(sector);
    }
    // Cleared in every state, so a hit taken while frozen isn't played after thawing.
    _attacks = _isDamaged = false;
}

void PlayerAnimatorController::ShowFront(bool isFront) {
    if (std::exchange(_isFrontSeen, isFront) == isFront) return;
    for (auto* body : {&_front, &_back}) {
        // `Seen()` already means the new side, since the exchange above has stored it.
        const bool isSeen = body == &Seen();
        body->Controller.Skeleton()->Object()->SetActive(isSeen);
        for (const auto& follower : body->Followers)
            if (follower) follower->SetEnabled(isSeen);
    }
    // What he did before he turned isn't finished on the other side.
    for (size_t track = OverlayTrack; track < Tracks; ++track) Seen().Controller.StopAnimationOnTrack(track);
}

void PlayerAnimatorController::PlayMovement(Sector sector) {
    const auto& names = Of(sector);
    if (MovementSpeed <= 0.01f) return Seen().Controller.SwitchTo(names.Idle);
    // The steps keep pace with the ground: with a reference of 4, a speed of 6 plays at 1.5, and
    // 20 is held at 3.
    const float speed = std::clamp(MovementSpeed / _definition->WalkReferenceSpeed, 0.3f, 3.0f);
    Seen().Controller.SwitchTo(IsMovingForward ? names.Forward : names.Backward, speed);
}

void PlayerAnimatorController::AimGun() {
    // The body only ever aims to its own right; its view turns it to the left.
    const bool aims = IsWeaponAimed && Length(Direction) > 1e-5f;
    // Aiming at (-0.6, 0.8) becomes (0.6, 0.8). Without aim, or with a direction too short to mean
    // anything, the gun points straight ahead.
    const auto direction = aims ? Kit::Vector2{std::abs(Direction.X), Direction.Y} : Kit::Vector2{1, 0};
    auto& body = Seen().Controller.Skeleton()->Body();
    body.SetBonePosition("IK_GUN", body.BonePosition("gun_bone") + direction);
}

void PlayerAnimatorController::PlayOverlays(Sector sector) {
    // An attack wins over damage in the same update, and that damage isn't shown later. The attack
    // is cut to the weapon's delay: 400 ms allow 0.4 seconds.
    if (_attacks)
        Seen().Controller.PlayOnce(IsRageWeapon ? Of(sector).RageAttack : Of(sector).Attack, OverlayTrack,
                                   {.MaxDuration = static_cast<float>(AttackDelayMs) / 1000});
    else if (_isDamaged)
        Seen().Controller.PlayOnceIfNotPlaying("damage", OverlayTrack);
}

void PlayerAnimatorController::SetState(PlayerAnimationStateCode state) {
    // Death can only be left for Default, so a freeze that arrives after it is dropped.
    if (_state == state || (_state == Death && state != Default)) return;
    const auto before = std::exchange(_state, state);
    // The old state must clear its paint and animation before the new one starts its own on the
    // same body.
    if (before) Leave(*before);
    Enter(state);
}

void PlayerAnimatorController::Enter(PlayerAnimationStateCode state) {
    if (state == Default) return;
    ShowFront(true);
    _front.Controller.ResumeAllAnimations();
    if (state == Death) {
        _front.Controller.ClearAllAnimations();
        const auto end = _lifetime.Guard([this] {
            // If something else has ended Death already, a late stop mustn't report the end again.
            // `_state` changes before `Leave` resets the bodies, so a stop caused by that reset is
            // ignored too.
            if (_state != Death) return;
            CurrentStateEnded.Invoke(Death);
            SetState(Default);
        });
        _front.Controller.PlayOnce("die", BaseTrack, {.ReturnToSetupPose = false, .OnStop = end});
    } else if (state == Sleep) {
        Suffer(Effects::SleepEffect, "freezing_4");
    } else {
        const auto& names = _definition->FrozenAnimationNames;
        const int count = static_cast<int>(names.size());
        const auto chosen = static_cast<size_t>(Kit::Random::Range(0, count));
        // With no names configured, `chosen` isn't used and the empty name leaves only the paint
        // effect.
        Suffer(Effects::FreezeEffect, count > 0 ? std::string_view(names[chosen]) : std::string_view());
    }
}

void PlayerAnimatorController::Suffer(const Effects::EffectInfo& effect, std::string_view animation) {
    for (size_t track = BaseTrack; track < Tracks; ++track)
        _front.Controller.StopAnimationOnTrack(track, Mix);
    _front.Paint->TurnOn(effect);
    if (!animation.empty())
        _front.Controller.PlayOnce(animation, BaseTrack, {.MixDuration = Mix, .ReturnToSetupPose = false});
}

void PlayerAnimatorController::Leave(PlayerAnimationStateCode state) {
    if (state == Frozen || state == Sleep) {
        _front.Paint->TurnOff(state == Frozen ? Effects::FreezeEffect : Effects::SleepEffect);
        // Only the base track needs stopping, as `Suffer` had emptied the others and played there.
        _front.Controller.StopAnimationOnTrack(BaseTrack, Mix);
    } else if (state == Death) {
        for (const auto* body : {&_front, &_back}) body->Controller.Reset();
    }
}

void PlayerAnimatorController::FollowTheBone(Kit::SceneObject& object, const std::string& bone) {
    // The object gets a follower for each body, but only that of the seen one is enabled;
    // otherwise both would move it. `ShowFront` swaps them.
    Follow(_front, object, bone, _isFrontSeen);
    Follow(_back, object, bone, !_isFrontSeen);
}

void PlayerAnimatorController::Follow(Body& body, Kit::SceneObject& object, const std::string& bone,
                                      bool isSeen) {
    const auto follower = object.Add<Kit::BoneFollower>();
    follower->Skeleton = body.Controller.Skeleton();
    follower->FollowsMirroring = false;
    follower->SetBone(bone);
    follower->SetEnabled(isSeen);
    body.Followers.push_back(follower);
}

void PlayerAnimatorController::UnFollowTheBone(Kit::SceneObject& object, const std::string& bone) {
    for (auto* body : {&_front, &_back})
        std::erase_if(body->Followers, [&](const auto& follower) {
            // Followers that are already gone are dropped in passing, whatever object they
            // belonged to.
            if (!follower) return true;
            if (follower->Object().Get() != &object || follower->Bone() != bone) return false;
            follower->Destroy();
            return true;
        });
}

} // namespace Game::Client::Engine::Fight::Animations
