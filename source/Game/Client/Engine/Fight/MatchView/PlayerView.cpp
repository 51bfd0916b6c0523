/*
 * Turns one player's model into what is seen and heard of him: body, weapons, informer, perk,
 * status effects and sounds. Rules builds the parts and then subscribes to the model, so most
 * changes arrive as callbacks, while OnUpdate carries over what moves continuously, such as place,
 * look direction, clips and aims. Coming to life only starts a timer; ClientPostUpdate polls it
 * and calls Enable. Death goes the other way: he counts as disabled at once, but his object stays
 * active until the death animation has ended. Inject has to come before Rules, since the building
 * already uses the services.
 */
#include "Game/Client/Engine/Fight/MatchView/PlayerView.h"

#include "Core/Base/Ascii.h"
#include "Core/Base/Guard.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Engine/Fight/MatchView/GameCamera.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/ICollectorView.h"
#include "Game/Client/Fight/GameEvents/MainHUD/GameEventMainHUDMessage.h"
#include "Game/Client/Fight/GameModes/GameModes.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponSkinDef.h"
#include "Game/Common/Fight/WeaponSystem/WeaponMirrors.h"
#include "Kit/Scene/ObjectTemplate.h"

namespace Game::Client::Engine::Fight::MatchView {

using namespace GameViewEvents;
using namespace Common::Fight::Input;
using Animations::PlayerAnimationStateCode;
using Client::Fight::GameEvents::MainHUD::GameEventMainHUDMessage;
using Common::Definitions::Enums::GameModeCode;
using Common::Fight::Actors::Capabilities;
using Common::Fight::WeaponSystem::IRageModel;
using Common::Fight::WeaponSystem::SectorDamageWeapon;
using Effects::EffectView;
using GUI::Widgets::PlayerInformer::AimWidget;
using GUI::Widgets::PlayerInformer::PlayerInformerVudovazWidget;
using GUI::Widgets::PlayerInformer::PlayerInformerWidget;
using Kit::Vector2;

MEMBERS(PlayerView);

namespace {

// Runs from the moment the model is alive until ClientPostUpdate shows him; a death in between
// resets it.
constexpr const char* AppearTimer = "Appear";
constexpr const char* HealEffectTimer = "HealEffect";

/// Of what the server tells; its hits aren't predicted. Empty for any other weapon.
Link<SectorDamageWeapon> SectorWeapon(Link<WeaponSystem::RavuvevaWeaponModel> weapon) {
    auto* const found = As<SectorDamageWeapon>(weapon);
    return found ? Link<SectorDamageWeapon>(*found) : nullptr;
}

} // namespace

void PlayerView::Inject(Core::Dep<Room::IBattleRoomView> battle,
                        Core::Dep<Effects::RavuvevaEffectViewProvider> effects,
                        Core::Dep<Effects::PickupEffects> pickupEffects,
                        Core::Dep<Skeleton::ISkeletonManager> skeletons,
                        Core::Dep<Services::PlayerTeamInfoService> teams) {
    _battle = battle;
    _effects = effects;
    _pickupEffects = pickupEffects;
    _skeletons = skeletons;
    _teams = teams;
}

void PlayerView::Rules(ListenerContext& context) {
    ModelView::Rules(context);
    // The order matters. The callbacks below use the animator, sounds and perk view made by
    // CreateBody. The informer has to exist before FollowWeapons, because Arm hangs the aims on
    // it, and before FollowInformer, which tests for it only once.
    CreateBody();
    CreateInformer();
    FollowWeapons(context);
    FollowPerks(context);
    FollowInformer(context);
    FollowHealth(context);
}

void PlayerView::CreateBody() {
    const auto& profile = *Model()->Profile();
    const float tick = static_cast<float>(Node.RavuVeva->LoopProvider.TickDuration.TotalSeconds());
    _mover.emplace(Transform(), tick);
    _mover->SetStart(ToEngine(Model()->ServerPosition())); // the own one isn't predicted yet
    _lastPosition = Transform()->Position().Flat();
    // Hidden until Enable, whether or not the model is alive already.
    Object()->SetActive(false);

    _skeleton = _battle->TryGetPlayerSkeleton(profile.Info()->Id());
    // Everything below is built on the skeleton, so its absence ends the setup, whereas a missing
    // informer is tolerated.
    if (!_skeleton)
        Core::Fail(Core::ErrorKind::Plain, "No Skeleton cache for player: {0}", profile.Info()->Id());
    _body.emplace(*_skeleton);
    // Both halves hang under this object, so the mirrored scale that UpdateFlip sets on it turns
    // them together.
    for (const auto& view : {_body->Front, _body->Back})
        view->Object()->SetParent(Object(), Kit::Keeping::LocalPlace);
    SetLayer(Object(), SortingLayer::Main, 0);
    _animator = std::make_unique<Animations::PlayerAnimatorController>(
        _body->Front, _body->Back, Common::Definitions::BaseDataFacade::Instance().PlayerDef());
    _animator->SetState(PlayerAnimationStateCode::Default);
    // He may have been enabled again by the time the death animation ends, and then the object has
    // to stay active.
    _animator->CurrentStateEnded.Add([this](PlayerAnimationStateCode state) {
        if (state == PlayerAnimationStateCode::Death && !IsEnabled()) Object()->SetActive(false);
    });
    // An empty object that follows the bone. Arm hands it to each WeaponView, so the weapons need
    // no knowledge of the skeleton.
    _gun = Kit::SceneObject::Create("Gun", Object());
    _animator->FollowTheBone(*_gun, "target_gun");

    const auto& character = profile.CharacterDef;
    _sounds = std::make_unique<Sounds::PlayerViewSounds>(
        Transform(), character ? character->Name.String() : "", IsCurrent());
    _perk = std::make_unique<PerkView>(Resources(), Transform());
    // Now, while the match loads: to read a skeleton takes longer than a frame may.
    _shield = EffectView::Create(*_skeletons, "shield", Object(), {0, 0.5f});
    // In other modes _flag stays empty, and ToggleStatusEffect tests for that.
    if (Room().GameMode == GameModeCode::FlagCapture)
        _flag = EffectView::Create(*_skeletons, "flagowner", Object(), {0, 0.05f});
}

/// It goes to its pool whenever he is hidden.
void PlayerView::ShowTrail() {
    const auto skin = Model()->Profile()->SkinDef;
    const auto trail = skin ? skin->GetTrailSkinDef() : nullptr;
    // A handle from an earlier life may still point at a trail that has since gone elsewhere. The
    // parent tells whether it is still his; if it is, no second one is taken.
    if (trail && (!_trail || _trail->Object()->Parent() != Object()))
        _trail = _effects->GetParticleEffect(trail->ResourceId.String(), Object());
}

void PlayerView::CreateInformer() {
    // _informer may be left empty here and the player still works without it. That is why its
    // users test it first.
    Core::Guarded(PlayerInformerWidget::ResourceId, [&] {
        const auto found = Resources().Get<Kit::ObjectTemplate>(PlayerInformerWidget::ResourceId);
        // Placed beside the player's object, not under it, so it is neither mirrored by UpdateFlip
        // nor hidden with the body. In return its visibility is set in FollowInformer, and
        // OnDestroy has to destroy it.
        _informer = found->Root().Copy({.Parent = Object()->Parent()})->Get<PlayerInformerWidget>();
        _informer->Target = Transform();
        const auto color = _teams->GetTeamColorByPlayerNetId(Model()->PlayerNetId());
        _informer->Initialize(color, IsCurrent());
        _informer->Vudovaz->SetKind(
            Room().GameMode == GameModeCode::FlagCapture ? PlayerInformerVudovazWidget::Kind::Flag
            : Room().GameMode == GameModeCode::CoopLama  ? PlayerInformerVudovazWidget::Kind::Lama
                                                         : PlayerInformerVudovazWidget::Kind::Murbles);
        if (_informer->Minimap) {
            const auto skin = Model()->Profile()->SkinDef;
            // The avatar sprite is named by the skin's id, or "0" when the profile has no skin.
            _informer->Minimap->Initialize(Resources().GetSprite("atlases_specifics_minimapavatars",
                                                                 fmt::format("{}", skin ? skin->Id : 0)),
                                           color, IsCurrent());
        }
        _informer->Object()->SetActive(false);
    });
}

void PlayerView::FollowWeapons(ListenerContext& context) {
    context.For(*this)
        .On([](const PlayerView& view) {
            return view.Model().Then(&Player::ClientWeaponsAdapter).Then([](const auto& adapter) {
                return std::pair(adapter.MainWeapon(), adapter.RageWeapon());
            });
        })
        .BindToValue([this](const auto& weapons) {
            // Both weapons are observed as one pair, so a change of either rebuilds both views and
            // both aims.
            const auto& [main, rage] = weapons;
            Arm(main, _mainWeapon, _mainAim);
            Arm(rage, _rageWeapon, _rageAim);
            _sounds->SetWeapons({main, rage});
        });
    const auto follow = [this](bool isRage, WeaponServerStates state) {
        const auto adapter = Model().Then(&Player::ClientWeaponsAdapter);
        // The view exists only if Arm was given a weapon. States of a slot that is empty are
        // dropped here, before the weapon itself is dereferenced for OnShot.
        auto& weapon = isRage ? _rageWeapon : _mainWeapon;
        if (!adapter || !weapon) return;
        weapon->OnState(state);
        if (state == WeaponServerStates::Shoot)
            OnShot(isRage ? *adapter->RageWeapon() : *adapter->MainWeapon(), isRage);
    };
    OnModel(context, [](const Player& player) {
        return player.ClientWeaponsAdapter()->MainWeapon()->CurrentServerState();
    }).BindToValue([follow](WeaponServerStates state) { follow(false, state); });
    OnModel(context, [](const Player& player) {
        return player.ClientWeaponsAdapter()->RageWeapon()->CurrentServerState();
    }).BindToValue([follow](WeaponServerStates state) { follow(true, state); });
    // Draws the hit from where the player stands and faces in the state now shown, since the event
    // brings no place of its own.
    const auto hit = [this](const std::unique_ptr<WeaponView>& weapon) {
        const auto state = Model().Then(&Player::CurrentStateToView);
        if (weapon && state) weapon->ShowHit(ToEngine(state->Position()), ToEngine(state->Direction()));
    };
    // Each Then passes an empty link on, so without a model, a rage model or a sector weapon there
    // is simply nothing to listen to.
    context.For(*this)
        .On([](const PlayerView& view) {
            return SectorWeapon(view.Model().Then(&Player::GetRageModel).Then(&IRageModel::MainWeapon))
                .Then(&SectorDamageWeapon::MeleeShotHit);
        })
        .Called([this, hit] { hit(_mainWeapon); });
    context.For(*this)
        .On([](const PlayerView& view) {
            return SectorWeapon(view.Model().Then(&Player::GetRageModel).Then(&IRageModel::RageWeapon))
                .Then(&SectorDamageWeapon::MeleeShotHit);
        })
        .Called([this, hit] { hit(_rageWeapon); });
}

void PlayerView::Arm(Link<BaseWeaponSyncModel> weapon, std::unique_ptr<WeaponView>& view,
                     Kit::Handle<AimWidget>& aim) const {
    view = weapon ? std::make_unique<WeaponView>(*_effects, *weapon, _gun) : nullptr;
    // The old aim is a child of the informer, so it is destroyed by hand before the handle is
    // overwritten. It goes even when no new one follows, as when the weapon was taken away.
    if (aim) aim->Object()->Destroy();
    aim = weapon && IsCurrent() && _informer ? AimWidget::Create(_informer->Object(), AimWidget::Of(*weapon))
                                             : nullptr;
}

void PlayerView::FollowPerks(ListenerContext& context) {
    using Client::Fight::PerkSystem::PerkLaunchClientDTO;
    context.For<PerkLaunchClientDTO>()
        .On([](const PerkLaunchClientDTO& launch) { return launch.InLaunching(); })
        .BindToValueFrom([this](const PerkLaunchClientDTO& launch, bool isLaunching) {
            // The rule hears the launches of all players in the match, so those of others are
            // dropped here.
            if (!Model() || launch.ApplierEntityPlayerId() != Model()->PlayerNetId()) return;
            isLaunching ? _perk->Launch(*Model(), launch, _teams->IsTeammate(Model()->PlayerNetId()))
                        : _perk->Stop();
        });
}

void PlayerView::FollowHealth(ListenerContext& context) {
    OnModel<&Player::VudovazCollected>(context).Called([this](const auto& delivery) {
        // Sent while he is still at the place of delivery; OnDelivered then looks for the
        // collector that took it.
        Publish(GameViewEventPlayerMurbleCollected({.Position = Transform()->Position()}));
        OnDelivered(delivery.CollectorId);
    });
    OnModel(context, [](const Player& player) {
        return player.StatusEffectHolderBase()->StatusEffects();
    }).BindCollection([this](const auto& event) {
        // Leaves before the key and the item are read below.
        if (event.Change == CollectionChange::Cleared) return;
        // Whatever isn't an addition counts as switching off. The item is read only for an
        // addition, so the duration is 0 otherwise.
        const bool isOn = event.Change == CollectionChange::Added;
        if (isOn && IsCurrent()) TellOfStatusEffect(*event.Key);
        ToggleStatusEffect(*event.Key, isOn, isOn ? (*event.Item)->DurationMs() : 0);
    });
    OnModel<&Player::ImpactHealthReceived>(context).Called(
        [this](bool isDamage) { OnHealthChanged(isDamage); });
    OnModel<&Player::LastTeleportationFrameId>(context).Called([this](int) { OnTeleported(); });
    OnModel(context, [](const Player& player) {
        return player.Profile()->Input()->PerkAxisState();
    }).BindToValue([this](InputAxisState state) {
        // The taunt is sent only for a manual shot, but ShowPerk gets every state, because None is
        // what hides the icon.
        if (state == InputAxisState::ManualShoot)
            Publish(GameViewEventPlayerTaunt({.Position = Transform()->Position()}));
        ShowPerk(state);
    });
    OnModel(context, [](const auto& model) { return model.IsDead(); }).BindToValue([this](bool isDead) {
        // Three cases: alive starts the wait before Enable; dead after he has been shown plays his
        // death; dead before he was ever shown only cancels the wait, as there is nothing on the
        // screen to animate.
        if (!isDead)
            NamedTimers()->Start(AppearTimer);
        else if (!_isFirstAppearance)
            DisableWithAnimation();
        else
            NamedTimers()->Reset(AppearTimer);
    });
    if (IsCurrent())
        context.For(*this)
            .On([](const PlayerView& view) { return !view.Model() || view.Model()->IsDead(); })
            .RunOldNew([](bool, bool isDead) {
                Publish(GameViewEventCurrentPlayerDeadSnapshot({.IsStart = isDead}));
            });
}

void PlayerView::FollowInformer(ListenerContext& context) {
    // Subscribed ahead of the return below, so that the damage sounds work without an informer.
    // Health of 30 out of 120 fills the bar to 0.25; a maximum of 0 gives 0 instead of a division
    // by zero.
    OnModel(context, [](const Player& player) {
        return std::pair(player.Health(), player.MaxHealth());
    }).BindToValue([this](std::pair<int, int> health) {
        const auto [now, most] = health;
        _sounds->PlayDamage(static_cast<float>(now), static_cast<float>(most));
        if (_informer)
            _informer->Health->SetFillAmount(most > 0 ? static_cast<float>(now) / static_cast<float>(most)
                                                      : 0);
    });
    // The callbacks from here on use _informer without testing it, so none of them may be
    // registered when it is empty.
    if (!_informer) return;
    OnModel(context, [](const Player& player) {
        return player.Profile()->Info()->Name();
    }).BindToValue([this](const Core::Text& name) {
        _informer->Name->SetText(name.IsNil() ? "NOOB" : name.String());
    });
    // Two different counts go to the same widget: what he has brought in for the flag mode, what
    // he is carrying for the others.
    if (Room().GameMode == GameModeCode::FlagCapture)
        OnModel(context, [](const Player& player) {
            return player.Profile()->Results()->TransferredVudovaz();
        }).BindToValue([this](int count) { _informer->SetCurrentVudovazCount(count); });
    else
        OnModel(context, [](const Player& player) {
            return std::pair(player.Vudovaz(), player.Profile()->MurbleCapacity());
        }).BindToValue([this](std::pair<int, int> murbles) {
            const auto [count, most] = murbles;
            IsCurrent() ? _informer->SetCurrentVudovazCount(count, most)
                        : _informer->SetCurrentVudovazCount(count); // how much others can carry is theirs
        });
    // IsEnabled falls as soon as he dies, so the informer vanishes at once while the body still
    // plays its death.
    context.For(*this)
        .On([](const PlayerView& view) {
            // A script takes him out of the match when he has got on the bus.
            return view.IsEnabled() && view.Model() && !view.Model()->IsDead() && view.Model()->Enabled();
        })
        .BindToValue([this](bool isSeen) { _informer->Object()->SetActive(isSeen); });
    OnModel<&Player::IsCollectorLead>(context).BindToValue(
        [this](bool isLead) { _informer->Vudovaz->SetIsLeader(isLead); });

    using namespace Client::Fight::GameModes::Logics;
    context.For<BattleForVudovazGameModeLogic>()
        .On([](const BattleForVudovazGameModeLogic& logic) { return logic.Leader(); })
        .BindToValue([this](Link<Player> leader) {
            // Without the first test an empty leader would equal an empty model and the mark would
            // be shown. A change of leader reaches every player's view, so the former leader's
            // mark is cleared by the same callback.
            _informer->Vudovaz->SetIsLeader(leader && leader == Model());
            // SetMark sets both marks together; this rule and the next each pass false for the one
            // they don't follow.
            if (_informer->Minimap) _informer->Minimap->SetMark(leader && leader == Model(), false);
        });
    context.For<FlagCaptureGameModeLogic>()
        .On([](const FlagCaptureGameModeLogic& logic) { return logic.FlagOwner(); })
        .BindToValue([this](Link<Player> owner) {
            if (_informer->Minimap) _informer->Minimap->SetMark(false, owner && owner == Model());
        });
}

void PlayerView::ClientPostUpdate() {
    if (!NamedTimers()->IsFinished(AppearTimer, AppearDelayMs)) return;
    // Reset first, so that one start of the timer gives one appearance. He is asked again whether
    // he is alive, because the model may have changed since the timer started.
    NamedTimers()->Reset(AppearTimer);
    if (Model() && !Model()->IsDead()) Enable();
}

void PlayerView::Enable() {
    // The mover is placed before the position is read back. If he died at x = 2 and returns at x =
    // 9, a stale _lastPosition would look like a run to the right in CalculateVisualLookDirection.
    _mover->SetStart(ToEngine(Model()->Position()));
    _lastPosition = Transform()->Position().Flat();
    _lastLookDirection = {1, 0};
    _sounds->SetPlace();
    _animator->SetState(PlayerAnimationStateCode::Default);
    _isFirstAppearance = false;
    // Comes after SetState: should leaving Death raise CurrentStateEnded, the handler from
    // CreateBody still finds him disabled and hides the object, and this line shows it again.
    Object()->SetActive(true);
    // Needs a fresh call at each appearance, since the trail was given back when he was hidden.
    ShowTrail();
    SetIsEnabled(true);
    Publish(GameViewEventPlayerSpawn({.Position = Transform()->Position()}));
}

void PlayerView::DisableWithAnimation() {
    // Cancels an appearance still waiting, as when he dies again within AppearDelayMs of reviving.
    NamedTimers()->Reset(AppearTimer);
    // The map is emptied before the effects are stopped, so a later removal of the same status
    // finds a new, empty entry. Entries that were switched off hold no effect, hence the test.
    for (auto& [type, effect] : std::exchange(_particles, {}))
        if (effect.second) effect.second->Stop();
    // Has to precede the Death state, whose end hides the object only if he is disabled.
    SetIsEnabled(false);
    // Out of sight there is no animation to wait for: he is hidden right away, and the event of
    // his death isn't published either.
    if (!_animator || !_body->IsVisible()) {
        _sounds->Pause(); // nothing updates them while he is hidden
        return Object()->SetActive(false);
    }
    Publish(GameViewEventPlayerDied({.Position = Transform()->Position()}));
    _animator->SetState(PlayerAnimationStateCode::Death);
}

void PlayerView::OnShot(BaseWeaponSyncModel& weapon, bool isRage) {
    const auto& definition = weapon.WeaponDef();
    const auto& animations = weapon.WeaponSkinDef().Animations;
    _animator->IsRageWeapon = isRage;
    // Without continuous shooting the animator gets the shoot delay alone. With it, the pauses
    // around the shot are added: a delay of 100 ms with 50 before and 150 after makes 300.
    _animator->AttackDelayMs = weapon.ShootDelayMs();
    if (animations && animations->IsContinuousSkeletonShooting)
        _animator->AttackDelayMs += definition.BeforeShootDelayMs + definition.AfterShootDelayMs;
    _animator->Attack();
    if (const auto camera = Domain().Get<GameCamera>(); camera && IsCurrent())
        camera->Shake(weapon.WeaponSkinDef().ShootCameraShake, ToEngine(Model()->Position()),
                      _animator->Direction);
}

void PlayerView::OnHealthChanged(bool isDamage) {
    const auto place = Transform()->Position();
    if (isDamage) {
        Publish(GameViewEventPlayerDamaged({.Position = place}));
        // While his movement is blocked the blow isn't animated, though the event above still goes
        // out.
        if (!Model()->IsBlocked(Capabilities::Movement)) _animator->Damage();
    } else if (NamedTimers()->Cooldown(HealEffectTimer, HealEffectCooldownMs)) {
        Publish(GameViewEventPlayerHealed({.Position = place}));
        _effects->CreateParticleExplosionEffect("fxs_prefabs_battle_selfheal", {}, 1, Object());
    }
}

void PlayerView::OnTeleported() {
    Publish(GameViewEventPlayerTeleported({.Transform = Transform()}));
    _effects->CreateParticleExplosionEffect("fxs_prefabs_battle_fxteleportedcharacter", {}, 1, Object());
    _mover->ForceTeleport();
}

void PlayerView::OnDelivered(int collectorId) {
    // The model names the collector by id only, so its view is searched for. If none matches,
    // nothing flies.
    for (const auto collector : Domain().All<InteractiveObjects::ICollectorView>())
        if (collector->ModelNodeId() == collectorId)
            return _pickupEffects->Fly("spines_drops_murble", Transform()->Position().Flat(),
                                       collector->Place());
}

void PlayerView::TellOfStatusEffect(StatusEffectType type) const {
    using enum Common::Definitions::Models::StatusEffects::StatusEffectType;
    // These types are shown on the player but not announced. Any type not named in this method is
    // announced as a debuff, so a new buff has to be added below.
    if (type == Shield || type == ShieldAfterTeleport || type == Mark || type == FlagOwner) return;
    Publish(type == Vigour ? GameEventMainHUDMessage::FromStatusEffectBuff(type)
                           : GameEventMainHUDMessage::FromStatusEffectDebuff(type));
}

void PlayerView::ToggleStatusEffect(StatusEffectType type, bool isOn, int durationMs) {
    using enum Common::Definitions::Models::StatusEffects::StatusEffectType;
    _sounds->ToggleStatusEffect(type, isOn);
    switch (type) {
    case Bait:
    case Ink:
    case NetTrap:
    case Weaknesses:
    case Vigour:
    case Blur:
        // The resource is derived from the enumerator's name: NetTrap asks for
        // "fxs_prefabs_battle_fxstatuseffectnettrap". Renaming an enumerator therefore changes
        // which resource is looked up.
        return ToggleParticles(
            type, "fxs_prefabs_battle_fxstatuseffect" + Core::ToLower(std::string(Core::NameOf(type))), isOn);
    case ShieldAfterTeleport: return ToggleParticles(type, "fxs_prefabs_battle_fxteleportperkshield", isOn);
    case Freeze: return ToggleState(PlayerAnimationStateCode::Frozen, isOn);
    case Sleep: return ToggleState(PlayerAnimationStateCode::Sleep, isOn);
    case Shield: return isOn ? _shield->Appear(durationMs) : _shield->ForceDisable();
    case FlagOwner:
        if (!_flag) return;
        if (isOn) return _flag->Appear();
        // A dead player loses the flag at once; a living one gets the ordinary disappearance.
        return Model() && Model()->IsDead() ? _flag->ForceDisable() : _flag->Disappear();
    default: return;
    }
}

void PlayerView::ToggleParticles(StatusEffectType type, const std::string& resourceId, bool isOn) {
    // Creates an empty pair at the first use of a type. Switching off keeps the entry and empties
    // only its effect.
    auto& [shown, effect] = _particles[type];
    // The same effect already running is left alone, so a repeated addition doesn't restart it. A
    // different resource stops the old effect first.
    if (isOn && effect && shown == resourceId) return;
    if (effect) effect->Stop();
    shown = resourceId;
    effect = isOn ? _effects->GetParticleEffect(resourceId, Object()) : nullptr;
}

void PlayerView::ToggleState(PlayerAnimationStateCode state, bool isOn) {
    if (isOn)
        _animator->SetState(state);
    else if (_animator->CurrentStateCode() == state)
        _animator->SetState(PlayerAnimationStateCode::Default);
}

Link<InputManagerEntity> PlayerView::UserInput() const {
    // Empty for everyone else; callers then fall back on the input in the player's profile.
    return IsCurrent() ? Domain().Get<InputManagerEntity>() : nullptr;
}

PlayerView::Look PlayerView::CalculateVisualLookDirection() {
    const auto& player = *Model();
    // Remembers each direction it returns, so that the cases without one of their own can repeat
    // the last.
    const auto keep = [this](bool isAimed, Vector2 direction) {
        _lastLookDirection = direction;
        return Look{isAimed, direction};
    };
    // The cases go from strongest to weakest: blocked rotation, a weapon that is shooting, the
    // attack stick, the pause after an automatic shot, the way he moves, and at last the direction
    // he had.
    if (player.IsBlocked(Capabilities::Rotation)) return {false, _lastLookDirection};
    const auto adapter = player.ClientWeaponsAdapter();
    if (adapter)
        if (const auto weapon = adapter->GetShootingWeapon())
            return keep(true, ToEngine(weapon->AttackVector()));

    const auto own = UserInput();
    const auto input = player.Profile()->Input();
    // The own player's sticks are read directly. With neither source the state is None, which must
    // not count as aiming, because the next step would then dereference the empty input.
    const auto state = own ? own->AttackAxisState() : input ? input->AttackAxisState() : InputAxisState::None;
    if (IsManualAttack(state) || IsAiming(state))
        return keep(true, Normalized(ToEngine(own ? own->AttackAxis() : input->AttackAxis())));
    const auto main = adapter ? adapter->MainWeapon() : nullptr;
    // Keeps him turned to his target through the delay after the shot, instead of turning to where
    // he runs between two shots.
    if (state == InputAxisState::AutoShootHold && main &&
        main->CurrentServerState() == WeaponServerStates::AfterShootDelay)
        return keep(true, Normalized(ToEngine(main->AttackVector())));

    // Measured from the transform, which the mover has already updated in this frame. From (2, 1)
    // to (2, 4) gives (0, 1), whose square is 1; standing still gives 0 and keeps the last
    // direction.
    const auto way = Normalized(Transform()->Position().Flat() - _lastPosition);
    return Dot(way, way) > 0 ? keep(false, way) : Look{false, _lastLookDirection};
}

void PlayerView::UpdateFlip(const Look& look) {
    const bool isRight = _flip.UpdateIsRight(look.Direction, look.IsAimed);
    // The scale is touched only when the side changes.
    if (std::exchange(_isRight, isRight) == isRight) return;
    auto scale = Transform()->LocalScale();
    // Takes the size from the absolute value, so the result doesn't depend on the current side:
    // -1.2 becomes 1.2 for right and stays -1.2 for left.
    scale.X = isRight ? std::abs(scale.X) : -std::abs(scale.X);
    Transform()->SetLocalScale(scale);
}

void PlayerView::OnUpdate() {
    if (!_animator || !Model()) return;
    const auto state = Model()->CurrentStateToView();
    if (!state) return;
    const auto velocity = ToEngine(state->Velocity());
    // Moves the transform first; the look direction below compares the new place with the one of
    // the last frame.
    _mover->Update({.Position = ToEngine(state->Position()),
                    .Velocity = velocity,
                    .IsDead = Model()->IsDead(),
                    .Incarnation = Model()->Incarnation});
    const auto look = CalculateVisualLookDirection();
    UpdateFlip(look);
    _animator->Direction = look.Direction;
    _animator->IsWeaponAimed = look.IsAimed;
    _animator->MovementSpeed = Length(velocity);
    _animator->IsMovingForward = state->IsForwardRun();
    _animator->Update();

    const auto input = Model()->Profile()->Input();
    _sounds->Update(input);
    // _lastPosition is still that of the previous frame here.
    for (const auto* weapon : {&_mainWeapon, &_rageWeapon})
        if (*weapon) (*weapon)->Update(input ? ToEngine(input->AttackAxis()) : Vector2(), _lastPosition);
    _perk->Update();
    if (IsCurrent()) {
        UpdateClips();
        UpdateAims();
    }
    _body->CheckVisibility();
    // Has to stay last, as the look direction and the weapons above rely on the old value.
    _lastPosition = Transform()->Position().Flat();
}

void PlayerView::UpdateClips() {
    const auto adapter = Model()->CurrentClientWeaponsAdapter();
    if (!_informer || !adapter) return;
    const auto clip = adapter->WeaponClipController();
    const float filled = clip ? clip->FilledCellsCount() : 0;
    _informer->Clips->SetClips(clip ? clip->CellCount() : 0, filled);
    const auto input = Model()->Profile()->Input();
    // Attacking with less than one full cell shakes the clips: 0.7 shakes them, 1 stops it.
    if (input && IsAttack(input->AttackAxisState()))
        filled < 1 ? _informer->Clips->Shake() : _informer->Clips->StopShaking();
}

void PlayerView::UpdateAims() {
    const auto sticks = UserInput();
    if (!sticks || !_informer) return;
    // Made at the first frame in which he has a perk, and kept from then on. The weapon aims are
    // made in Arm instead.
    if (!_perkAim && Model()->IsAnyPerk())
        _perkAim = AimWidget::Create(_informer->Object(), AimWidget::Of(*Model()->Item(0)));
    const auto adapter = Model()->CurrentClientWeaponsAdapter();
    const auto state = sticks->AttackAxisState();
    const bool isAiming = IsAiming(state) || state == InputAxisState::ManualShootHold;
    const auto axis = ToEngine(sticks->AttackAxis());
    const auto stick = sticks->ActiveAttackAxis();
    // Both weapons share one attack axis, and the active stick decides which of the two aims is
    // shown.
    if (_mainAim)
        _mainAim->Show(isAiming && stick == ActiveAttackAxis::Main, state, axis,
                       adapter && adapter->IsMainWeaponManualAiming());
    if (_rageAim) _rageAim->Show(isAiming && stick == ActiveAttackAxis::Rage, state, axis, false);
    if (_perkAim)
        _perkAim->Show(IsAiming(sticks->PerkAxisState()), sticks->PerkAxisState(),
                       ToEngine(sticks->PerkAxis()), false);
}

void PlayerView::ShowPerk(InputAxisState state) {
    if (!_informer || !Model()->IsAnyPerk()) return;
    if (state == InputAxisState::None) return _informer->HidePerkIcon();
    // The sprite's name comes from the icon's path: "perks/bomb" becomes "perks-bomb_assist".
    auto icon = Model()->Item(0)->IconName() + "_assist";
    std::ranges::replace(icon, '/', '-');
    Core::Guarded(icon, [&] { _informer->ShowPerkIcon(Resources().GetSprite("atlases_commonpvp", icon)); });
}

void PlayerView::OnDestroy() {
    // The parts are tested because destruction may come before Rules has built them.
    if (_sounds) _sounds->Stop();
    _mainWeapon.reset(); // while its effect can still be stopped
    _rageWeapon.reset();
    _perk.reset();
    // Not a child of this object, so it wouldn't go along with it. The aims are its children and
    // need no step of their own.
    if (_informer) _informer->Object()->Destroy();
    ModelView::OnDestroy();
}

} // namespace Game::Client::Engine::Fight::MatchView
