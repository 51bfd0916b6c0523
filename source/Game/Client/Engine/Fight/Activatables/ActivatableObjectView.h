#pragma once

#include "Game/Client/Engine/Fight/GUI/Widgets/InformerWidget.h"
#include "Game/Client/Engine/Fight/MatchView/FightView.h"
#include "Game/Client/Engine/Fight/MatchView/SkeletonPart.h"
#include "Game/Client/Fight/Actors/Activatables/Activator/Activators.h"

/// Things on the map that wait for something: crates, gates, lamps.
namespace Game::Client::Engine::Fight::Activatables {

using namespace MatchView;
using namespace Client::Fight::Actors::Activatables;
using Activator::ActivatorBase;
using Common::Definitions::Models::Level::Activatable::ActivatableObjectSubViewConfig;
using Common::Definitions::Models::Level::Activatable::ActivatableObjectViewConfig;

class ActivatableObjectView final : public ModelView<ActivatableObject> {
    CLASS(ActivatableObjectView, ModelView<ActivatableObject>)
public:
    void Inject(Core::Dep<Skeleton::ISkeletonManager> skeletons) { _skeletons = skeletons; }
    static bool CanShow(const ActivatableObject& object) { return object.Config() && object.Config()->View; }
    void Rules(ListenerContext& context) override;

    /// On all its skeletons: one after the other, and the last goes on unless they play once.
    void PlaySkeletonAnimations(std::span<const Core::Text> animations, bool playOnce) const;

private:
    const ActivatableObjectViewConfig& Config() const { return *Model()->Config()->View; }
    void CreateSkeletons();
    void UpdateState(Link<ActivatorBase> activator);
    void ShowSubViews(ActivatorBase& activator,
                      std::span<const Core::Box<ActivatableObjectSubViewConfig>> views);
    void ShowSubView(ActivatorBase& activator, const ActivatableObjectSubViewConfig& config);
    void EndSubViews();

    Core::Ref<Skeleton::ISkeletonManager> _skeletons;
    std::map<std::string, SkeletonPart> _parts;           // by resource id
    std::vector<Kit::Handle<Kit::SceneObject>> _subViews; // of the present state
};

/// How far one activator is: its health as a bar, its time as a text, where it looks as a beam. What it looks
/// like is a template.
class ActivatableObjectSubView final : public ModelView<ActivatorBase> {
    CLASS(ActivatableObjectSubView, ModelView<ActivatorBase>)
public:
    Kit::Handle<ActivatableObjectView> Owner; // these two are set by whoever makes it
    std::string ResourceId;

    void Rules(ListenerContext& context) override;

private:
    void FollowHealth(ListenerContext& context);
    void OnHealth(int health);
    void FollowSector(ListenerContext& context);
    /// Of all that it waits for; `progress` goes from 0 to 1.
    void ShowTimeLeft(int durationMs, float progress);

    Kit::Handle<GUI::Widgets::InformerWidget> _widget;
    int _health = 0;
    int _maxHealth = 0;
};

} // namespace Game::Client::Engine::Fight::Activatables
