#pragma once

#include "Game/Client/Engine/Fight/MatchView/SkeletonPart.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

/// A skeleton that appears, goes on for a while and disappears: a shield, the flag.
class EffectView : public Kit::Component {
    CLASS(EffectView, Kit::Component)
public:
    static constexpr int DisappearDurationMs = 1800; // of a shield, at the end of its time

    template <class V = EffectView>
    static Kit::Handle<V> Create(Skeleton::ISkeletonManager& skeletons, std::string_view name,
                                 const Kit::Handle<Kit::SceneObject>& parent, Kit::Vector2 place) {
        const auto view = Kit::SceneObject::Create(std::string(name), parent)->template Add<V>();
        view->Build(skeletons, name, place);
        return view;
    }

    /// Until somebody ends it.
    void Appear();
    /// So that it is gone when its time is over. A time that is too short for that is an error.
    void Appear(int durationMs);
    void Disappear();
    void ForceDisable();
    /// Fits it over what another object shows.
    void PutOnObject(const Kit::SceneObject& other);

protected:
    void DisappearIn(int milliseconds) { _timeLeft = static_cast<float>(milliseconds) / 1000; }
    virtual void OnAppearComplete() { _skeleton->SwitchTo("idle"); }
    virtual void OnDisappearComplete() { ForceDisable(); }
    void OnUpdate() override;

private:
    void Build(Skeleton::ISkeletonManager& skeletons, std::string_view name, Kit::Vector2 place);
    /// Without that animation the next phase begins at once.
    void Play(std::string_view animation, void (EffectView::*next)());

    SkeletonPart _skeleton;
    std::optional<float> _timeLeft; // until it begins to go
    int _run = 0;                   // changes with each phase, so that an old animation ends nothing
};

} // namespace Game::Client::Engine::Fight::MatchView::Effects
