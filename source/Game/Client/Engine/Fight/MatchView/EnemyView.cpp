/*
 * Shows one enemy with a body that is built once for its kind and then serves one model after
 * another. Rules builds the parts and subscribes to the model; OnReturningToGame prepares them for
 * a new or revived enemy, and OnReturningToPool clears what the last one left. In between, model
 * events start attacks, wounds, status effects and death, while OnUpdate moves the body, counts
 * down the timers and picks the walking or idle loop. The attack view and the death place lie
 * beside the body rather than below it, so they are moved, hidden and destroyed separately.
 */
#include "Game/Client/Engine/Fight/MatchView/EnemyView.h"

#include "Core/Base/Ascii.h"
#include "Core/Base/Guard.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Fight/StatusEffectsSystem/StatusEffects.h"
#include "Game/Common/Definitions/Models/Enemies/EnemyViewDef.h"
#include "Kit/Base/Random.h"
#include "Kit/Base/Time.h"
#include "Kit/Scene/ObjectTemplate.h"

namespace Game::Client::Engine::Fight::MatchView {

using namespace GameViewEvents;
using Common::Fight::Actors::EnemyState;
using Fight::Effects::EffectInfo;

MEMBERS(EnemyView);

namespace {

// Separate tracks let an attack, aim or wound play while the walking loop goes on. Appearing and
// dying have the third one, so stopping an action leaves them alone.
constexpr size_t MoveTrack = 0, ActionTrack = 1, LifeTrack = 2;
constexpr EffectInfo DamageEffect = {1, {1, 1, 1, 0.6f}, {1, 1, 1, 1}};
constexpr float HurtPause = 0.5f; // between two hurt animations

// The list must not be empty, since an element is read in any case. The result refers into the
// list and lives no longer than it does.
template <class List> const auto& AnyOf(const List& list) {
    return list[static_cast<size_t>(Kit::Random::Range(0, static_cast<int>(list.size())))];
}

} // namespace

void EnemyView::Inject(Core::Dep<Skeleton::ISkeletonManager> skeletons,
                       Core::Dep<Effects::RavuvevaEffectViewProvider> effects) {
    _skeletons = skeletons;
    _effects = effects;
}

// Ask this before KeyOf, which reads the settings without a check.
bool EnemyView::CanShow(const Enemy& enemy) {
    if (enemy.SettingsData()) return true;
    Core::LogManager::GetLogger<EnemyView>()->Error("{0} has no settings, and isn't shown", enemy.ToString());
    return false;
}

EnemyKind EnemyView::KeyOf(const Enemy& enemy) {
    const auto& data = *enemy.SettingsData();
    EnemyKind kind{enemy.EnemyDescriptor(), &data.GetEnemyViewDef(), {}};
    for (const auto& skin : data.GetPossibleSkinNames()) kind.Skins.push_back(skin.String());
    return kind;
}

// The order matters: the callbacks use the skeleton that CreateBody makes, and FollowLife looks
// only once, while subscribing, whether CreateInformer has made a health bar.
void EnemyView::Rules(ListenerContext& context) {
    ModelView::Rules(context);
    CreateBody();
    CreateInformer();
    FollowState(context);
    FollowBlows(context);
    FollowLife(context);
}

std::string EnemyView::BodyName() const {
    // An enemy named Spider gives spines_enemies_spider_body.
    return fmt::format("spines_enemies_{}_body", Core::ToLower(Definition().Name.String()));
}

void EnemyView::CreateBody() {
    _skeleton = SkeletonPart(*_skeletons, Object(), BodyName());
    SetLayer(Object(), SortingLayer::Main, 0);
    _paint = Object()->Add<Fight::Effects::PaintingEffect>();
    PickRandomSkin();
    _attack = Effects::EnemyAttackView::Create(*_skeletons, Resources(), Object()->Parent(), Definition());
    if (Definition().HasExtraDeathEffectSkeleton) {
        // A sibling of the body, so hiding or scaling the body doesn't touch it. OnUpdate keeps it
        // at the enemy's place.
        _deathPlace = Kit::SceneObject::Create("Death", Object()->Parent());
        _death =
            SkeletonPart(*_skeletons, _deathPlace,
                         fmt::format("spines_enemies_{}_death", Core::ToLower(Definition().Name.String())));
        SetLayer(_deathPlace, SortingLayer::Traps, 1);
    }
}

void EnemyView::FollowState(ListenerContext& context) {
    // The optional tells a view without a model from one whose enemy is in the first state of the
    // enum.
    OnModel(context, [](const Enemy& enemy) {
        return std::optional(enemy.State());
    }).BindToValue([this](std::optional<EnemyState> state) {
        if (state) OnState(*state);
    });
    context.For(*this)
        .On([](const EnemyView& view) {
            using Holder = Common::Fight::StatusEffectsSystem::StatusEffectHolderBase;
            return view.Model().Then(&Enemy::StatusEffectHolderBase).Then(&Holder::StatusEffects);
        })
        .BindCollection([this](const auto& event) {
            // Clearing concerns all effects at once, so it is handled before a key is read.
            if (event.Change == CollectionChange::Cleared) return EndStatusEffects();
            const bool isOn = event.Change == CollectionChange::Added;
            ToggleStatusEffect(*event.Key, isOn, isOn ? event.Item->Get() : nullptr);
        });
}

/// Those that it deals and those that it takes.
void EnemyView::FollowBlows(ListenerContext& context) {
    OnModel<&Enemy::AttackPerformed>(context).Called([this] { AimThenAttack(); });
    OnModel<&Enemy::CounterAttackPerformed>(context).Called([this] {
        // A dead enemy's view is hidden while its model is still linked, so events can arrive that
        // must show nothing.
        if (_attack && Object()->Active()) _attack->PlayCounterAttack();
    });
    OnModel<&Enemy::DamageReceived>(context).Called([this] { OnDamaged(); });
    OnModel(context, [](const auto& model) { return model.HasTarget(); }).BindToValue([this](bool hasTarget) {
        if (hasTarget) _skeleton->PlayOnce(Definition().Animations->Aggr.String(), ActionTrack);
    });
}

void EnemyView::FollowLife(ListenerContext& context) {
    OnModel(context, [](const auto& model) { return model.IsDead(); }).RunOldNew([this](bool, bool isDead) {
        if (!isDead) {
            // Without a model IsDead reads as false too, so a false value alone doesn't mean that
            // the enemy has revived.
            if (Model()) OnReturningToGame(); // he lives again
            return;
        }
        // It has no parent among the enemy's objects, so it plays on after the body is hidden.
        _effects->CreateParticleExplosionEffect(Definition().DeathVfxResourceId.String(),
                                                Transform()->Position().Flat(), 3);
        OnReturningToPool(); // hidden until its model goes
    });
    if (_informer)
        OnModel<&Enemy::Health>(context).BindToValue([this](int health) {
            const auto data = Model().Then(&Enemy::SettingsData);
            const int most = data ? data->GetMaxHealth() : 0;
            // With 50 of 200 health the share is 0.25 and the bar shows; with 199 it is 0.995 and
            // the bar stays hidden. A maximum of zero gives a share of 0 instead of a division by
            // zero.
            const float share = most > 0 ? static_cast<float>(health) / static_cast<float>(most) : 0;
            _informer->SetFillAmount(share);
            _informer->Object()->SetActive(share < 0.99f);
        });
}

void EnemyView::PickRandomSkin() {
    if (!_skeleton) return;
    auto& body = _skeleton->Skeleton()->Body();
    // Without skins in the settings one is taken from the skeleton: the last that isn't called
    // default, or default itself when there is no other. From default, red and blue it takes blue.
    // The name is kept in the kind, so the random choice below has one candidate.
    if (_kind.Skins.empty())
        for (const auto& skin : body.Data()->Skins())
            if (Core::ToLower(skin.Name) != "default" || _kind.Skins.empty()) _kind.Skins = {skin.Name};
    if (!_kind.Skins.empty()) body.SetSkin(_skin = AnyOf(_kind.Skins));
}

void EnemyView::CreateInformer() {
    const auto& bar = Definition().HealthBar;
    // The bar and the minimap mark are guarded separately, so a failure in one leaves the enemy
    // and the other in place. The bar starts hidden until the health binding shows it.
    if (bar)
        Core::Guarded("enemyinformer", [&] {
            const auto found = Resources().Get<Kit::ObjectTemplate>("prefabs_informers_enemyinformer");
            _informer = found->Root().Copy({.Parent = Object()})->Get<GUI::Widgets::InformerWidget>();
            _informer->Transform()->SetLocalPosition(ToEngine(bar->Offset));
            _informer->Transform()->SetLocalScale({bar->Scale.x, bar->Scale.y, 1});
            _informer->Object()->SetActive(false);
        });
    const auto& mark = Definition().MinimapWidget;
    if (mark.IsNil() || mark.empty()) return;
    Core::Guarded(mark.String(), [&] {
        Resources().Get<Kit::ObjectTemplate>(mark.String())->Root().Copy({.Parent = Object()});
    });
}

// Runs for a new model and again when a dead one revives. A model that arrives dead leaves the
// view hidden, and FollowLife calls this once it lives.
void EnemyView::OnReturningToGame() {
    if (Model()->IsDead()) return;
    const auto scale = Model()->SettingsData()->GetScale();
    Transform()->SetLocalScale({scale.x, scale.y, 1});
    // A fresh mover carries over no movement from the last enemy, and SetStart puts it at the
    // model's position at once. It is given the length of a fight tick in seconds.
    _mover.emplace(Transform(), static_cast<float>(Node.RavuVeva->LoopProvider.TickDuration.TotalSeconds()));
    _mover->SetStart(ToEngine(Model()->Position()));
    _walk.clear();
    if (_attack) {
        _attack->SetEnemy(*Model());
        _attack->SetActive(true);
    }
    if (_deathPlace) _deathPlace->SetActive(true);
    // This activates the object, so it comes before the first animation and sound.
    ModelView::OnReturningToGame();
    // Each enemy starts out facing left, whichever way the last one looked.
    _skeleton->SetFlip(!_flip.UpdateIsRight({-1, 0}, false));
    _skeleton->PlayOnce("appear", LifeTrack);
    Publish(GameViewEventEnemyAppear(
        {.Postfix = Definition().AppearSound.String(), .Position = Transform()->Position()}));
}

/// Nothing of the last enemy stays.
void EnemyView::OnReturningToPool() {
    _voice.Stop();
    // A pending attack would otherwise go off for the next enemy that this view serves.
    _attackIn.reset();
    _hurtPause = 0;
    EndStatusEffects();
    if (_attack) _attack->SetActive(false);
    if (_deathPlace) _deathPlace->SetActive(false);
    _skeleton->Reset();
    _death->Reset();
    ModelView::OnReturningToPool();
}

void EnemyView::OnState(EnemyState state) {
    const auto place = Transform()->Position();
    if (state == EnemyState::Walk) {
        SwitchToWalkAnimation();
        _voice.Start<GameViewEventEnemyVoice>(
            {.Postfix = Definition().WalkSound.String(), .Transform = Transform()});
    } else if (state == EnemyState::Dying) {
        // Dying ends the walking sound and a pending attack, and clears the action track so that
        // no aim or blow plays over the death.
        _voice.Stop();
        _attackIn.reset();
        _skeleton->StopAnimationOnTrack(ActionTrack);
        const auto& death = Definition().Animations->Death.String();
        // With a delay the body falls in its own animation and remains until IsDead turns true;
        // without one an explosion stands in for it. A delay of 1500 limits the separate death
        // skeleton to 1.5 seconds. Both skeletons keep their last pose instead of standing up
        // again.
        if (Definition().DeathDelay > 0) {
            _skeleton->ResumeAllAnimations(); // a frozen one falls, too
            _skeleton->PlayOnce(death, LifeTrack, {.ReturnToSetupPose = false});
            _death->PlayOnce(death, 0,
                             {.MaxDuration = static_cast<float>(Definition().DeathDelay) / 1000,
                              .ReturnToSetupPose = false});
        } else {
            const char* explosion = Kit::Random::Range(0, 2) == 0
                                        ? "fxs_prefabs_battle_fxorangeexplosionvar1"
                                        : "fxs_prefabs_battle_fxorangeexplosionvar2";
            _effects->CreateParticleExplosionEffect(explosion, place.Flat(), 1.8f);
        }
        Publish(GameViewEventEnemyDeath({.Postfix = Definition().DeathSound.String(), .Position = place}));
    }
}

void EnemyView::SwitchToWalkAnimation() {
    if (!Model()) return;
    const auto& names = *Definition().Animations;
    // It walks slowly while it has no target, and also while the animation for noticing one still
    // plays. If the skeleton has no slow walk, the usual one serves.
    const bool isSlow =
        !Model()->HasTarget() || _skeleton->IsAnimationPlaying(ActionTrack, names.Aggr.String());
    if (isSlow && _skeleton->HasAnimation(names.SlowWalk.String()))
        return _skeleton->SwitchTo(names.SlowWalk.String(), 1, MoveTrack);
    // Chosen at the first need and kept until OnReturningToGame clears it. Choosing anew here
    // would change the gait from frame to frame, as OnUpdate calls this while the enemy moves.
    if (_walk.empty() && !names.Walks.empty()) _walk = AnyOf(names.Walks).String();
    _skeleton->SwitchTo(_walk, 1, MoveTrack);
}

// The settings give the delay in milliseconds: 800 becomes 0.8 seconds of aiming, after which
// OnUpdate calls PlayAttack. Without a delay the blow follows at once.
void EnemyView::AimThenAttack() {
    const auto data = Model()->SettingsData();
    const float delay = data ? static_cast<float>(data->GetAttackDelay()) / 1000 : 0;
    if (delay <= 0) return PlayAttack();
    Publish(GameViewEventEnemyAttackDelay(
        {.Postfix = Definition().AttackSound.String(), .Position = Transform()->Position()}));
    // It crouches for as long as that takes.
    _skeleton->QueueAnimation(Definition().Animations->Aim.String(), ActionTrack, {.Duration = delay});
    // The aim is drawn just for enemies that have an aim point and an attack view; the crouch and
    // the delay apply to others as well.
    if (const auto* aiming = dynamic_cast<const Common::Fight::Actors::IEnemyWithAim*>(Model().Get());
        aiming && _attack)
        _attack->PlayAim(ToEngine(aiming->Aim()), delay);
    _attackIn = delay;
}

void EnemyView::PlayAttack() {
    // Ends the countdown, or OnUpdate would start the attack again in the next frame.
    _attackIn.reset();
    const auto data = Model()->SettingsData();
    if (!data) return;
    const float duration = static_cast<float>(data->GetAttackAnimationDurationMs()) / 1000;
    // The settings limit how long the animation may take, so the blow fits the enemy's timing.
    _skeleton->PlayOnce(Definition().Animations->Attack.String(), ActionTrack, {.MaxDuration = duration});
    if (_attack) _attack->PlayAttack();
    Publish(GameViewEventEnemyAttack(
        {.Postfix = Definition().AttackSound.String(), .Position = Transform()->Position()}));
}

// The blink answers each hit on a visible enemy, but the animation gives way to aiming, attacking,
// appearing, dying and blocked actions. Hits at 0, 0.2 and 0.6 seconds blink three times and play
// the animation at 0 and 0.6.
void EnemyView::OnDamaged() {
    if (!Object()->Active()) return;
    _paint->Blink(DamageEffect, 0, 0.06f);
    const auto& names = *Definition().Animations;
    const bool isBusy = _attackIn || _skeleton->IsAnimationPlaying(ActionTrack, names.Attack.String()) ||
                        Model()->State() == EnemyState::Dying || Model()->State() == EnemyState::Appearing;
    if (isBusy || _hurtPause > 0 || Model()->IsAllActionsBlocked()) return;
    _hurtPause = HurtPause;
    _skeleton->PlayOnce(names.Damage.String(), ActionTrack);
}

void EnemyView::ToggleStatusEffect(StatusEffectType type, bool isOn,
                                   const StatusEffectsSystem::IBaseStatusEffect* effect) {
    using Burning = Client::Fight::StatusEffectsSystem::StatusEffects::FlamethrowerBurningStatusEffect;
    using enum StatusEffectsSystem::BurningStatusEffectViewType;
    // What is shown for this type is stopped first, whether it goes on or off, so an effect that
    // is added again isn't shown twice.
    const auto [begin, end] = _shownEffects.equal_range(type);
    for (auto shown = begin; shown != end; ++shown)
        if (shown->second) shown->second->Stop();
    _shownEffects.erase(begin, end);
    if (type == StatusEffectType::Freeze) {
        isOn ? _paint->TurnOn(Fight::Effects::FreezeEffect) : _paint->TurnOff(Fight::Effects::FreezeEffect);
        // A frozen enemy holds its pose on all tracks. OnState resumes them when it dies in that
        // state.
        isOn ? _skeleton->PauseAllAnimations() : _skeleton->ResumeAllAnimations();
    } else if (type == StatusEffectType::Boost && isOn) {
        ShowStatusEffect(type, "fxs_prefabs_battle_fx_enemyboost");
        // A second effect under the same type, raised to the height that the definition gives.
        ShowStatusEffect(type, "fxs_prefabs_battle_fx_enemyboostabovehead",
                         {0, Definition().BodyHeightForVfx});
    } else if (const auto* burning = dynamic_cast<const Burning*>(effect);
               burning && burning->BurningType() == static_cast<uint8_t>(Bubble)) {
        ShowStatusEffect(type, "fxs_prefabs_battle_fx_bubblesburn");
    }
}

void EnemyView::ShowStatusEffect(StatusEffectType type, std::string_view name, Kit::Vector2 place) {
    // The handle can be empty when the effect can't be had, so those who stop effects check it
    // first.
    _shownEffects.emplace(type, _effects->GetParticleEffect(std::string(name), Object(), place));
}

void EnemyView::EndStatusEffects() {
    // The map is emptied before anything is stopped, so the loop runs over a copy of its own that
    // no call can change.
    for (const auto& [type, effect] : std::exchange(_shownEffects, {}))
        if (effect) effect->Stop();
    _skeleton->ResumeAllAnimations();
}

void EnemyView::OnUpdate() {
    const float seconds = Kit::Time::ScaledDelta();
    // Nothing moves or counts down while time stands still, or before OnReturningToGame has made
    // the mover.
    if (!Model() || !_mover || seconds <= 0) return;
    const auto velocity = ToEngine(Model()->SyncedKinematicsPv().ToVectors().Velocity);
    _mover->Update({ToEngine(Model()->Position()), velocity, Model()->IsDead(), Model()->Incarnation});
    const auto place = Transform()->Position();
    if (_attack) _attack->Update(place.Flat(), seconds);
    if (_deathPlace) _deathPlace->Transform().SetPosition(place);
    _hurtPause -= seconds;
    // The subtraction and the test are one step: with 0.01 seconds left and a frame of 0.016 the
    // attack starts in this frame.
    if (_attackIn && (*_attackIn -= seconds) <= 0) PlayAttack();
    // A dying enemy still follows its model, but neither walks nor idles over its death animation.
    if (!_skeleton || Model()->State() == EnemyState::Dying) return;
    // The threshold keeps tiny leftovers of speed from starting the walk or turning the body.
    if (Length(velocity) > 0.01f) {
        SwitchToWalkAnimation();
        _skeleton->SetFlip(!_flip.UpdateIsRight(velocity, Model()->HasTarget()));
    } else if (!Model()->HasTarget()) {
        _skeleton->SwitchTo(Definition().Animations->Idle.String(), 1, MoveTrack);
    } else if (const auto moving = _skeleton->GetCurrent(MoveTrack); moving && !moving->Name().empty()) {
        _skeleton->StopAnimationOnTrack(MoveTrack); // it watches him
    }
}

void EnemyView::OnDestroy() {
    _voice.Stop();
    // These two lie outside the enemy's object and wouldn't go with it.
    _attack.reset();
    if (_deathPlace) _deathPlace->Destroy();
    ModelView::OnDestroy();
}

} // namespace Game::Client::Engine::Fight::MatchView
