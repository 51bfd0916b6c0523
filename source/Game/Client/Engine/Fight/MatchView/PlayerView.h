/*
 * Keeps together everything that represents one player on the screen, and the small state that
 * links one frame to the next. The parts are empty at construction and are filled when Rules runs,
 * so the accessors may return nothing before that. IsEnabled and the object's activity are
 * separate: the first follows life and death, the second also covers the death animation. The
 * remembered position and look direction feed the choice of where he faces, and so depend on the
 * order of steps within a frame.
 */
#pragma once

#include "Game/Client/Engine/Fight/Animations/PlayerAnimatorController.h"
#include "Game/Client/Engine/Fight/GUI/Widgets/PlayerInformer/AimWidget.h"
#include "Game/Client/Engine/Fight/GUI/Widgets/PlayerInformer/PlayerInformerWidget.h"
#include "Game/Client/Engine/Fight/MatchView/Effects/EffectView.h"
#include "Game/Client/Engine/Fight/MatchView/Effects/PickupEffectView.h"
#include "Game/Client/Engine/Fight/MatchView/FightView.h"
#include "Game/Client/Engine/Fight/MatchView/Helpers/ViewForwardMoveHelper.h"
#include "Game/Client/Engine/Fight/MatchView/PerkView.h"
#include "Game/Client/Engine/Fight/MatchView/PlayerWeapons.h"
#include "Game/Client/Engine/Fight/MatchView/Sounds/PlayerViewSounds.h"
#include "Game/Client/Engine/Fight/Room/IBattleRoomView.h"
#include "Game/Client/Engine/Fight/Services/PlayerTeamInfoService.h"
#include "Game/Client/Engine/Skeleton/PlayerSkeletonBody.h"
#include "Game/Common/Fight/Input/InputManagerEntity.h"
#include "Game/Common/Fight/NamedTimers.h"

namespace Game::Client::Engine::Fight::MatchView {

/// A player with his weapons, his informer and his sounds. He is shown a moment after he has come to life.
class PlayerView final : public ModelView<Client::Fight::Actors::Player>, public IClientPostUpdatable {
    CLASS(PlayerView, ModelView<Client::Fight::Actors::Player>, IClientPostUpdatable)
    PROPERTY(NamedTimers, Sub<Common::Fight::NamedTimers>) = {};
    // True from Enable to DisableWithAnimation. It is already false while the death animation
    // plays, although the object is still active then.
    PROPERTY(IsEnabled, bool) = false;

public:
    using Player = Client::Fight::Actors::Player;

    // Counted from when the model comes to life; a death within this time means he isn't shown at
    // all.
    static constexpr int AppearDelayMs = 200;
    // The least time between two shown heals; those in between are skipped with their event.
    static constexpr int HealEffectCooldownMs = 250;

    void Inject(Core::Dep<Room::IBattleRoomView> battle,
                Core::Dep<Effects::RavuvevaEffectViewProvider> effects,
                Core::Dep<Effects::PickupEffects> pickupEffects,
                Core::Dep<Skeleton::ISkeletonManager> skeletons,
                Core::Dep<Services::PlayerTeamInfoService> teams);
    void Rules(ListenerContext& context) override;
    void ClientPostUpdate() override;

    /// The player of this phone.
    bool IsCurrent() const { return Model() && Model()->Profile()->IsCurrent(); }
    /// Where he was last seen.
    Kit::Vector2 LastTransformPosition() const { return _lastPosition; }
    // May be empty, even after Rules.
    const Kit::Handle<GUI::Widgets::PlayerInformer::PlayerInformerWidget>& Informer() const {
        return _informer;
    }
    // The view keeps ownership. The pointer is null until the body is created and mustn't outlive
    // the view.
    Animations::PlayerAnimatorController* PlayerAnimatorController() const { return _animator.get(); }

protected:
    void OnUpdate() override;
    void OnDestroy() override;

private:
    using StatusEffectType = Common::Definitions::Models::StatusEffects::StatusEffectType;
    // IsAimed tells a direction that comes from a weapon or stick from one that merely follows his
    // movement or was kept. Both the flip and the animator use the difference.
    struct Look {
        bool IsAimed;
        Kit::Vector2 Direction;
    };

    void CreateBody();
    void CreateInformer();
    void FollowWeapons(ListenerContext& context);
    /// With what he has now: its effects and, for the own player, where it reaches.
    void Arm(Link<BaseWeaponSyncModel> weapon, std::unique_ptr<WeaponView>& view,
             Kit::Handle<GUI::Widgets::PlayerInformer::AimWidget>& aim) const;
    void FollowPerks(ListenerContext& context);
    void FollowHealth(ListenerContext& context);
    void FollowInformer(ListenerContext& context);

    void Enable();
    void DisableWithAnimation();
    void OnShot(BaseWeaponSyncModel& weapon, bool isRage);
    void OnHealthChanged(bool isDamage);
    void OnTeleported();
    void OnDelivered(int collectorId);
    void ToggleStatusEffect(StatusEffectType type, bool isOn, int durationMs);
    void ToggleParticles(StatusEffectType type, const std::string& resourceId, bool isOn);
    void ToggleState(Animations::PlayerAnimationStateCode state, bool isOn);
    void TellOfStatusEffect(StatusEffectType type) const;

    Link<Common::Fight::Input::InputManagerEntity> UserInput() const;
    Look CalculateVisualLookDirection();
    void UpdateFlip(const Look& look);
    void UpdateClips();
    void UpdateAims();
    void ShowTrail();
    void ShowPerk(Common::Fight::Input::InputAxisState state);

    Core::Ref<Room::IBattleRoomView> _battle;
    Core::Ref<Effects::RavuvevaEffectViewProvider> _effects;
    Core::Ref<Effects::PickupEffects> _pickupEffects;
    Core::Ref<Skeleton::ISkeletonManager> _skeletons;
    Core::Ref<Services::PlayerTeamInfoService> _teams;

    // Members are destroyed in reverse order, so the animator goes before the body it drives, and
    // the body before the skeleton it was built from. Keep them in this sequence.
    Core::Ref<Skeleton::PlayerSkeletonBuilderResult> _skeleton;
    std::optional<Skeleton::PlayerSkeletonBody> _body;
    std::unique_ptr<Animations::PlayerAnimatorController> _animator;
    // Optional because it needs the transform and the length of a tick, which are there only when
    // the body is created.
    std::optional<Helpers::ViewForwardMoveHelper> _mover;
    std::unique_ptr<Sounds::PlayerViewSounds> _sounds;
    Kit::Handle<GUI::Widgets::PlayerInformer::PlayerInformerWidget> _informer;
    Kit::Handle<Kit::SceneObject> _gun; // rides on the gun's muzzle
    std::unique_ptr<WeaponView> _mainWeapon, _rageWeapon;
    std::unique_ptr<PerkView> _perk;
    Kit::Handle<GUI::Widgets::PlayerInformer::AimWidget> _mainAim, _rageAim, _perkAim; // of the own player
    Kit::Handle<Effects::ParticlesPoolableEffectView> _trail;
    // For each status, the resource last asked for and its effect. The effect is empty once the
    // status is off, while the entry remains.
    std::map<StatusEffectType, std::pair<std::string, Kit::Handle<Effects::ParticlesPoolableEffectView>>>
        _particles;
    // The shield is made for everyone, the flag only in the mode with flags.
    Kit::Handle<Effects::EffectView> _shield, _flag;

    Animations::FlipDirectionWithHysteresis _flip;
    // Agrees with the sign of the transform's X scale; UpdateFlip relies on this to write the
    // scale only on a change.
    bool _isRight = true;
    // Cleared by the first Enable. Until then a dead model just stays hidden, with no death shown.
    bool _isFirstAppearance = true;
    // Used when nothing else gives a direction; each appearance sets it back to the right.
    Kit::Vector2 _lastLookDirection = {1, 0};
    // The place at the end of the last frame. During OnUpdate it lags behind the transform, and
    // that difference is the way he moves.
    Kit::Vector2 _lastPosition;
};

} // namespace Game::Client::Engine::Fight::MatchView
