/*
 * Declares the views of collectors that move and of the places they head for. The pulled and the
 * pushed one take their skeletons, sounds and farewell from the shared template and add movement
 * in OnUpdate, after calling the template's version. Both also answer as ICollectorView, so other
 * code can ask for their place without knowing the kind. The pulled one keeps state between
 * updates, and OnReturningToGame has to renew it, as the same view serves one model after another.
 */
#pragma once

#include "Game/Client/Engine/Fight/Animations/Hysteresis.h"
#include "Game/Client/Engine/Fight/MatchView/Helpers/ViewForwardMoveHelper.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/CollectorViews.h"

/// Collectors that don't stay where they are, and the places to which they go.
namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects {

/// Of a lama.
class LamaInformerWidget final : public Kit::Component {
    CLASS(LamaInformerWidget, Kit::Component)
    FIELD(LamaGoIconRoot, Kit::Handle<Kit::SceneObject>);
    // Either root may be empty; SetPace tests each before it switches it.
    FIELD(LamaStopIconRoot, Kit::Handle<Kit::SceneObject>);

public:
    /// Faster than by itself, slower, or neither.
    void SetPace(int pace);
};

/// Walks with who leads it. An arrow shows his team the way.
class PulledCollectorView final : public MurblePlaceView<PulledCollector>, public ICollectorView {
    CLASS(PulledCollectorView, MurblePlaceView<PulledCollector>, ICollectorView)
public:
    static constexpr float DecisionDelay = 0.4f; // seconds between two changes of what it does

    void Inject(Core::Dep<Services::PlayerTeamInfoService> players) { _players = players; }
    // Two names and not one, as the ground part may have its own graphics.
    static std::pair<std::string, std::string> KeyOf(const PulledCollector& collector);
    void SetKey(std::pair<std::string, std::string> names) { _names = std::move(names); }
    void Rules(ListenerContext& context) override;
    void OnReturningToGame() override;
    void OnReturningToPool() override;

    int ModelNodeId() const override { return Model() ? Model()->Node.Id : -1; }
    Kit::Handle<Kit::Transform> Place() const override { return Transform(); }
    // No capacity is asked for here, unlike with a collector that stands still: while it lives, it
    // counts as active.
    bool IsActiveForCurrentPlayer() const override { return Model() && !Model()->IsDead(); }

protected:
    void OnModelDestroyed(PulledCollector& model) override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void UpdateSpeed();
    void Decide();
    void Walk(const char* animation, const char* sound, int pace);
    void PointToGoal();

    Core::Ref<Services::PlayerTeamInfoService> _players;
    std::pair<std::string, std::string> _names; // of itself, and of what shows its reach
    Kit::Handle<LamaInformerWidget> _pace;
    Kit::Handle<Kit::SceneObject> _compass; // turns; the arrow lies on it
    Kit::Handle<Kit::Transform> _arrow;
    // Made anew on each return to the game and dropped on the return to the pool; OnUpdate moves
    // nothing without it.
    std::optional<Helpers::ViewForwardMoveHelper> _mover;
    Animations::FlipDirectionWithHysteresis _flip;
    // The model's last known position, and the normalized step that led to it. The direction is
    // zero until the model has moved.
    Kit::Vector2 _lastPosition, _direction;
    // From the info's list, by the model's MovementSpeed. Multiplied by the direction it is the
    // velocity for _mover.
    float _speed = 0;
    // Seconds of scaled time since the last Decide, compared with DecisionDelay.
    float _sinceDecision = 0;
    // The animation whose sound is playing. Empty after the model is destroyed, so that the next
    // Walk starts a sound.
    std::string _walking;
    GameViewEvents::SoundLoop _walkSound;
};

// Marks where a team has to bring its lama. The informer differs for the player's own team and the
// others, which is why it needs the team service.
class PulledCollectorGoalZoneView final : public ModelView<PulledCollectorGoalZone> {
    CLASS(PulledCollectorGoalZoneView, ModelView<PulledCollectorGoalZone>)
public:
    void Inject(Core::Dep<Services::PlayerTeamInfoService> players) { _players = players; }
    void Rules(ListenerContext& context) override;

private:
    Core::Ref<Services::PlayerTeamInfoService> _players;
};

/// Rolls along its way while it is loaded.
class PushedCollectorView final : public MurblePlaceView<PushedCollector>, public ICollectorView {
    CLASS(PushedCollectorView, MurblePlaceView<PushedCollector>, ICollectorView)
public:
    static std::string KeyOf(const PushedCollector& collector) {
        return collector.Info()->GraphicsName.String();
    }
    void SetKey(std::string graphicsName) { _graphicsName = std::move(graphicsName); }
    void Rules(ListenerContext& context) override;

    int ModelNodeId() const override { return Model() ? Model()->Node.Id : -1; }
    Kit::Handle<Kit::Transform> Place() const override { return Transform(); }
    bool IsActiveForCurrentPlayer() const override { return Model() && !Model()->IsDead(); }

protected:
    void OnUpdate() override;

private:
    std::string _graphicsName;
};

// Stands outside the shared template, as it has a single skeleton and neither an informer nor a
// ground part. It builds that skeleton itself and so needs the manager.
class PushedCollectorCheckpointView final : public ModelView<PushedCollectorCheckpoint> {
    CLASS(PushedCollectorCheckpointView, ModelView<PushedCollectorCheckpoint>)
public:
    void Inject(Core::Dep<Skeleton::ISkeletonManager> skeletons) { _skeletons = skeletons; }
    void Rules(ListenerContext& context) override;

protected:
    void OnModelDestroyed(PushedCollectorCheckpoint& passed) override;

private:
    Core::Ref<Skeleton::ISkeletonManager> _skeletons;
    SkeletonPart _skeleton;
};

} // namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects
