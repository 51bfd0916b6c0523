/*
 * Declares the view of an enemy and the key by which views are reused. KeyOf turns an enemy into
 * an EnemyKind, which is compared and hashed by its settings alone. A view gets its kind through
 * SetKey, builds its body for that kind in Rules and then serves enemies of the same kind in turn.
 */
#pragma once

#include "Game/Client/Engine/Fight/Animations/Hysteresis.h"
#include "Game/Client/Engine/Fight/Effects/PaintingEffect.h"
#include "Game/Client/Engine/Fight/GUI/Widgets/InformerWidget.h"
#include "Game/Client/Engine/Fight/MatchView/Effects/EnemyAttackView.h"
#include "Game/Client/Engine/Fight/MatchView/Effects/RavuvevaEffectViewProvider.h"
#include "Game/Client/Engine/Fight/MatchView/FightView.h"
#include "Game/Client/Engine/Fight/MatchView/Helpers/ViewForwardMoveHelper.h"
#include "Game/Client/Engine/Fight/MatchView/SkeletonPart.h"
#include "Game/Client/Engine/GameViewEvents/SoundLoop.h"
#include "Game/Client/Fight/Actors/Enemies/Enemies.h"

namespace Game::Client::Engine::Fight::MatchView {

/// Enemies that look alike. Only the settings count; the rest comes along, so that a view can be built.
struct EnemyKind {
    SpawnSystem::Enemies::EnemySettingsInfo Settings;
    Core::Ptr<const Common::Definitions::Models::Enemies::EnemyViewDef> Definition;
    // May be empty; the view then takes a name from the skeleton.
    std::vector<std::string> Skins;

    // Kinds with equal settings count as one even if their definitions or skins differ, so these
    // have to follow from the settings.
    friend bool operator==(const EnemyKind& a, const EnemyKind& b) { return a.Settings == b.Settings; }
};

class EnemyView final : public ModelView<Client::Fight::Actors::Enemies::Enemy> {
    CLASS(EnemyView, ModelView<Client::Fight::Actors::Enemies::Enemy>)
public:
    using Enemy = Client::Fight::Actors::Enemies::Enemy;

    void Inject(Core::Dep<Skeleton::ISkeletonManager> skeletons,
                Core::Dep<Effects::RavuvevaEffectViewProvider> effects);
    static bool CanShow(const Enemy& enemy);
    static EnemyKind KeyOf(const Enemy& enemy);
    // Has to come before Rules, which reads the definition while it builds the body.
    void SetKey(EnemyKind kind) { _kind = std::move(kind); }

    void Rules(ListenerContext& context) override;
    /// What is seen of it, for whoever shows it elsewhere, too.
    std::string BodyName() const;
    // Chosen once when the body is built, so it stays the same for each enemy that this view
    // shows.
    const std::string& Skin() const { return _skin; }

    void OnReturningToGame() override;
    void OnReturningToPool() override;

protected:
    void OnUpdate() override;
    void OnDestroy() override;

private:
    using StatusEffectType = Common::Definitions::Models::StatusEffects::StatusEffectType;
    // Valid only once SetKey has given a kind with a definition; the pointer isn't checked.
    const Common::Definitions::Models::Enemies::EnemyViewDef& Definition() const { return *_kind.Definition; }

    void CreateBody();
    void PickRandomSkin();
    void CreateInformer();
    void FollowState(ListenerContext& context);
    void FollowBlows(ListenerContext& context);
    void FollowLife(ListenerContext& context);
    void SwitchToWalkAnimation();
    void OnState(Common::Fight::Actors::EnemyState state);
    void AimThenAttack();
    void PlayAttack();
    void OnDamaged();
    void ToggleStatusEffect(StatusEffectType type, bool isOn,
                            const StatusEffectsSystem::IBaseStatusEffect* effect);
    void ShowStatusEffect(StatusEffectType type, std::string_view name, Kit::Vector2 place = {});
    void EndStatusEffects();

    Core::Ref<Skeleton::ISkeletonManager> _skeletons;
    Core::Ref<Effects::RavuvevaEffectViewProvider> _effects;
    EnemyKind _kind;
    SkeletonPart _skeleton;
    Kit::Handle<Fight::Effects::PaintingEffect> _paint;
    Kit::Handle<GUI::Widgets::InformerWidget> _informer;
    std::unique_ptr<Effects::EnemyAttackView> _attack; // none for most
    Kit::Handle<Kit::SceneObject> _deathPlace;
    SkeletonPart _death; // of an enemy whose death is more than his body shows
    // One type can have several effects at once: Boost shows one on the body and one above the
    // head.
    std::multimap<StatusEffectType, Kit::Handle<Effects::ParticlesPoolableEffectView>> _shownEffects;
    // Empty until the first living model arrives, and OnUpdate does nothing until then.
    std::optional<Helpers::ViewForwardMoveHelper> _mover;
    Animations::FlipDirectionWithHysteresis _flip;
    GameViewEvents::SoundLoop _voice;
    std::string _skin;
    std::string _walk;              // each keeps to one way of walking
    std::optional<float> _attackIn; // seconds, while it aims
    // Seconds until the next hurt animation may play. It runs on below zero, and only a positive
    // value blocks.
    float _hurtPause = 0;
};

} // namespace Game::Client::Engine::Fight::MatchView

template <> struct std::hash<Game::Client::Engine::Fight::MatchView::EnemyKind> {
    // Uses the settings alone, as the comparison does, so equal kinds get equal hashes. Group 2
    // with subgroup 5 gives 2 * 1009 + 5 = 2023.
    size_t operator()(const Game::Client::Engine::Fight::MatchView::EnemyKind& kind) const {
        return static_cast<size_t>(kind.Settings.EnemySettingsGroupId * 1009 +
                                   kind.Settings.EnemySettingsSubGroupId);
    }
};
