#pragma once

#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Engine/Fight/GUI/Widgets/InformerWidget.h"
#include "Game/Client/Engine/Fight/MatchView/FightView.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/ICollectorView.h"
#include "Game/Client/Engine/Fight/MatchView/SkeletonPart.h"
#include "Game/Client/Engine/Fight/Services/PlayerTeamInfoService.h"
#include "Game/Client/Engine/GameViewEvents/SoundLoop.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Collectors.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Grave.h"
#include "Game/Common/Fight/InteractiveObjects/HotSpotCollectorTeamScore.h"

namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects {

using namespace Client::Fight::Actors::InteractiveObjects;
using Common::Fight::InteractiveObjects::HotSpotCollectorTeamScore;

/// What collectors and graves share: two skeletons, the second on the ground, a widget, and a way to leave.
template <class T> class MurblePlaceView : public ModelView<T> {
    CLASS(MurblePlaceView, ModelView<T>)
public:
    void Inject(Core::Dep<Skeleton::ISkeletonManager> skeletons) { _skeletons = skeletons; }
    void OnReturningToGame() override;
    void OnReturningToPool() override;

protected:
    /// Ids of both skeletons and the widget, and the first part of its sounds.
    void Build(const std::string& upper, const std::string& lower, SortingLayer lowerLayer,
               const char* widget, std::string sound);
    /// With the skeletons of that name, and on the small map.
    void BuildCollector(const std::string& graphicsName, const char* widget, std::string sound);
    /// Where its model is: that may be active before the view stands there.
    template <class Event> void HearActive(bool isActive) {
        isActive ? _activeSound.Start<Event>({.Position = ToEngine(this->Model()->Position())})
                 : _activeSound.Stop();
    }
    template <class Event> void ShowActive(bool isActive) {
        HearActive<Event>(isActive);
        if (!this->Model()) return; // it leaves
        for (const auto* part : {&Upper, &Lower}) (*part)->SwitchTo(isActive ? "active" : "passive");
    }
    /// Both parts appear, then go on with that.
    void PlayAppearance(const std::string& upper, const std::string& lower);
    void OnModelDestroyed(T& model) override;
    /// After that time; meanwhile nobody else gets the view.
    void LeaveIn(float seconds) { _leavesIn = seconds; }
    void OnUpdate() override;
    void OnDestroy() override;

    SkeletonPart Upper, Lower;
    Kit::Handle<Kit::SceneObject> Ground; // what the lower one lies on: it isn't turned with the upper one
    Kit::Handle<GUI::Widgets::InformerWidget> Widget;

private:
    Core::Ref<Skeleton::ISkeletonManager> _skeletons;
    std::string _sound;
    GameViewEvents::SoundLoop _activeSound, _appearSound;
    std::optional<float> _leavesIn; // seconds
};

class CollectorView final : public MurblePlaceView<Collector>, public ICollectorView {
    CLASS(CollectorView, MurblePlaceView<Collector>, ICollectorView)
public:
    static bool CanShow(const Collector& collector) { return static_cast<bool>(collector.CollectorInfo()); }
    static std::string KeyOf(const Collector& collector);
    void SetKey(std::string graphicsName) { _graphicsName = std::move(graphicsName); }
    void Rules(ListenerContext& context) override;

    int ModelNodeId() const override { return Model() ? Model()->Node.Id : -1; }
    Kit::Handle<Kit::Transform> Place() const override { return Transform(); }
    bool IsActiveForCurrentPlayer() const override {
        return Model() && !Model()->IsDead() && Model()->RemainingCapacity() > 0;
    }

private:
    std::string _graphicsName;
};

/// Both teams fill it, each for itself.
class HotSpotCollectorView final : public MurblePlaceView<HotSpotCollector>, public ICollectorView {
    CLASS(HotSpotCollectorView, MurblePlaceView<HotSpotCollector>, ICollectorView)
public:
    void Inject(Core::Dep<Services::PlayerTeamInfoService> players) { _players = players; }
    static std::string KeyOf(const HotSpotCollector& collector);
    void SetKey(std::string graphicsName) { _graphicsName = std::move(graphicsName); }
    void Rules(ListenerContext& context) override;
    void OnReturningToGame() override;

    int ModelNodeId() const override { return Model() ? Model()->Node.Id : -1; }
    Kit::Handle<Kit::Transform> Place() const override { return Transform(); }
    bool IsActiveForCurrentPlayer() const override { return Model() && !Model()->IsDead() && !_isDone[0]; }

private:
    enum class State { Idle, MyTeamDone, EnemyTeamDone, AllTeamsDone, Collecting };
    struct StateAnimations {
        const char *Upper, *Lower;
    };
    static StateAnimations AnimationsOf(State state);
    static bool IsDone(State state); // by the own team

    void OnScore(const HotSpotCollectorTeamScore& score);
    State GetState() const;
    void ShowState();

    Core::Ref<Services::PlayerTeamInfoService> _players;
    std::string _graphicsName;
    Kit::Handle<GUI::Widgets::HotSpotCollectorInformerWidget> _teams;
    bool _isDone[2] = {}; // by the own team, and by the other
    State _shown = State::Idle;
    bool _isBlocked = false; // once the own team is done, for good
};

class GraveView final : public MurblePlaceView<Grave> {
    CLASS(GraveView, MurblePlaceView<Grave>)
public:
    static int KeyOf(const Grave& grave) { return grave.GraveDefId(); }
    void SetKey(int graveDefId) { _definition = graveDefId; }
    void Rules(ListenerContext& context) override;

private:
    int _definition = 0;
};

} // namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects
