#pragma once

#include "Game/Client/Engine/Fight/MatchView/SkeletonPart.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

/// A skeleton on a player that appears, goes on for a while and disappears: a shield, the flag.
class EffectView final : public Kit::Component {
    CLASS(EffectView, Kit::Component)
public:
    static constexpr int DisappearDurationMs = 1800; // of a shield, at the end of its time

    static Kit::Handle<EffectView> Create(Skeleton::ISkeletonManager& skeletons, std::string_view name,
                                          const Kit::Handle<Kit::SceneObject>& parent, Kit::Vector2 place);

    /// Until somebody ends it.
    void Appear();
    /// So that it is gone when its time is over. A time that is too short for that is an error.
    void Appear(int durationMs);
    void Disappear();
    void ForceDisable();

protected:
    void OnUpdate() override;

private:
    SkeletonPart _skeleton;
    std::optional<float> _timeLeft; // until it begins to go
    int _run = 0;                   // changes with each phase, so that an old animation ends nothing
};

} // namespace Game::Client::Engine::Fight::MatchView::Effects
