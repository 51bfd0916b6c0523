/*
 * Draws the places where murbles are collected or picked up: one skeleton that stands, one on the
 * ground, an informer and sounds. The shared template builds these parts while a view sets up its
 * rules, and this must come before the view returns to the game, where Ground is moved without a
 * test. Listeners then turn changes of the model into animations, sound and numbers. When the
 * model is destroyed, the view plays its farewell, counts the time down in its updates and then
 * returns itself. Hot spots add a state made from the progress of both teams, and it chooses their
 * animations.
 */
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/CollectorViews.h"

#include "Core/Base/Ascii.h"
#include "Core/Base/Guard.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Engine/Fight/Services/GraphicManager.h"
#include "Game/Client/Fight/GameEvents/MainHUD/GameEventMainHUDMessage.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"
#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Kit/Base/Time.h"
#include "Kit/Scene/ObjectTemplate.h"

namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects {

using namespace GameViewEvents;

template <class T> TEMPLATE_MEMBERS(MurblePlaceView<T>) MEMBERS(CollectorView);
MEMBERS(HotSpotCollectorView);
MEMBERS(GraveView);

template <class T>
void MurblePlaceView<T>::Build(const std::string& upper, const std::string& lower, SortingLayer lowerLayer,
                               const char* widget, std::string sound) {
    _sound = std::move(sound);
    Upper = SkeletonPart(*_skeletons, this->Object(), upper);
    SetLayer(this->Object(), SortingLayer::Main, 0);
    // Ground is a sibling of the view's object, not a child, so it doesn't follow when the view is
    // moved, hidden or destroyed. The methods below do each of these for it by hand.
    Ground = Kit::SceneObject::Create("Ground", this->Object()->Parent());
    Lower = SkeletonPart(*_skeletons, Ground, lower);
    SetLayer(Ground, lowerLayer, -1);
    // Widget stays empty if this doesn't get to its end, so the listeners test it before they use
    // it.
    Core::Guarded(widget, [&] {
        const auto found = this->Resources().template Get<Kit::ObjectTemplate>(widget);
        Widget = found->Root().Copy({.Parent = this->Object()})->template Get<GUI::Widgets::InformerWidget>();
    });
}

template <class T>
void MurblePlaceView<T>::BuildCollector(const std::string& graphicsName, const char* widget,
                                        std::string sound) {
    // A graphics name "Big" gives "spines_collectors_big_idle" for the upper part and
    // "spines_collectors_big_blink" for the ground.
    const auto id = "spines_collectors_" + Core::ToLower(graphicsName);
    Build(id + "_idle", id + "_blink", SortingLayer::Collectors, widget, std::move(sound));
    Services::GraphicManager::AddMinimapIcon(this->Resources(), Ground, "collector", 14);
}

namespace {

/// Murbles flow at this moment.
template <class T> bool IsActive(const T& place) {
    // Chosen for each model type at compile time: a grave transfers, a collector collects. The
    // branch that isn't taken is dropped, so a model needs just one of the two methods.
    if constexpr (requires { place.IsTransferring(); })
        return place.IsTransferring();
    else
        return place.IsCollecting();
}

} // namespace

template <class T> void MurblePlaceView<T>::OnReturningToGame() {
    const auto place = ToEngine(this->Model()->Position());
    this->Transform()->SetPosition(place);
    Ground->Transform().SetPosition(place);
    Ground->SetActive(true);
    // A countdown left from the last use would send the view away again in the middle of its new
    // one.
    _leavesIn.reset();
    ModelView<T>::OnReturningToGame();
    _appearSound.Start<GameViewEventInteractiveObjectLoop>(
        {.Postfix = _sound + "/Appear", .Position = place});
    // The model may be at work already when the view appears, so the loop after "appear" is taken
    // from its present state and doesn't wait for a change.
    const char* idle = IsActive(*this->Model()) ? "active" : "passive";
    PlayAppearance(idle, idle);
}

template <class T>
void MurblePlaceView<T>::PlayAppearance(const std::string& upper, const std::string& lower) {
    // Pairs of pointers, so that the loop works on the parts themselves and copies neither them
    // nor the names. The loop is queued on track 0, the same as "appear", and so follows it.
    for (const auto& [part, next] : {std::pair(&Upper, &upper), std::pair(&Lower, &lower)}) {
        (*part)->PlayOnce("appear", 0, {.ReturnToSetupPose = false});
        (*part)->QueueAnimation(*next, 0, {.Loops = true});
    }
}

template <class T> void MurblePlaceView<T>::OnReturningToPool() {
    _activeSound.Stop();
    _appearSound.Stop();
    for (const auto* part : {&Upper, &Lower}) (*part)->Reset();
    // Hidden separately, or the ground part would stay on the map after the upper one has gone.
    if (Ground) Ground->SetActive(false);
    ModelView<T>::OnReturningToPool();
}

// The view outlives its model here: it stays until "disappear" has run, and OnUpdate returns it.
// From now on Model() can be empty, which is why the listeners and updates test it.
template <class T> void MurblePlaceView<T>::OnModelDestroyed(T& model) {
    _activeSound.Stop();
    _appearSound.Stop();
    Publish(GameViewEventInteractiveObjectSingle(
        {.Postfix = _sound + "/Disappear", .Position = this->Transform()->Position()}));
    bool isForced = false;
    // Models without ForceDestroy compile too, and for them the flag stays false.
    if constexpr (requires { model.ForceDestroy(); }) isForced = model.ForceDestroy();
    // A forced removal, or a view that is hidden anyway, leaves at once without the animation.
    if (isForced || !this->Object()->Active()) return this->Return();
    const auto leaving = Upper->PlayOnce("disappear", 0, {.ReturnToSetupPose = false});
    Lower->PlayOnce("disappear", 0, {.ReturnToSetupPose = false});
    // Without the upper animation there is no duration to wait for. The lower one is never waited
    // for.
    if (!leaving) return this->Return();
    _leavesIn = leaving->Duration();
}

template <class T> void MurblePlaceView<T>::OnUpdate() {
    // Time is subtracted only while a countdown runs, as the first test ends the condition
    // otherwise. With 0.5 seconds left and frames of 0.2, it goes to 0.3, 0.1 and -0.1, and the
    // view returns in the third frame.
    if (!_leavesIn || (*_leavesIn -= Kit::Time::ScaledDelta()) > 0) return;
    _leavesIn.reset();
    this->Return();
}

template <class T> void MurblePlaceView<T>::OnDestroy() {
    _activeSound.Stop();
    _appearSound.Stop();
    if (Ground) Ground->Destroy();
    ModelView<T>::OnDestroy();
}

// The members of the template are defined in this file, so each model type needs its line here, or
// views in other files won't link.
template class MurblePlaceView<Collector>;
template class MurblePlaceView<HotSpotCollector>;
template class MurblePlaceView<PulledCollector>;
template class MurblePlaceView<PushedCollector>;
template class MurblePlaceView<Grave>;

// Needs a collector for which CanShow is true, as the info is read without a test.
std::string CollectorView::KeyOf(const Collector& collector) {
    return collector.CollectorInfo()->GraphicsName.String();
}

void CollectorView::Rules(ListenerContext& context) {
    MurblePlaceView::Rules(context);
    BuildCollector(_graphicsName, "prefabs_informers_collectorinformer", "Collector");
    OnModel<&Collector::IsCollecting>(context).RunOldNew(
        [this](bool, bool isCollecting) { ShowActive<GameViewEventCollectorActive>(isCollecting); });
    // Only a growing count plays "get"; a fall from 5 to 0 shows nothing. It runs on track 1,
    // beside the loop on track 0, and murbles that come in quick succession don't restart it.
    OnModel<&Collector::CollectedCount>(context).RunOldNew([this](int before, int now) {
        if (now > before) Upper->PlayOnceIfNotPlaying("get", 1);
    });
    context.For(*this)
        .On([](const CollectorView& view) { return view.Model() ? view.Model()->Progress() : 1; })
        .BindToValue([this](float progress) {
            if (Widget) Widget->SetFillAmount(progress);
        });
}

// The model has just the id of its info, so the graphics name is looked up among the hot spots
// that the settings of this match's location list. An id that isn't there is an error, not an
// empty name.
std::string HotSpotCollectorView::KeyOf(const HotSpotCollector& collector) {
    const auto location = collector.Node.RavuVeva->Domain.Get<MatchStaticParameters>()->LocationId();
    const auto& settings =
        Common::Definitions::BaseDataFacade::Instance().Location().GetInteractiveObjectSettings(location);
    const auto info = std::ranges::find(settings.HotSpotCollectors, collector.CollectorInfoId(),
                                        [](const auto& one) { return one->Id; });
    if (info == settings.HotSpotCollectors.end())
        Core::Fail(Core::ErrorKind::KeyNotFound, "The location has no collector {0}",
                   collector.CollectorInfoId());
    return (*info)->GraphicsName.String();
}

void HotSpotCollectorView::Rules(ListenerContext& context) {
    MurblePlaceView::Rules(context);
    BuildCollector(_graphicsName, "prefabs_informers_hotspotcollectorinformer", "HotSpotCollector");
    // Must come after BuildCollector, which copies the informer under this object. Inactive ones
    // are searched too.
    _teams = Object()->GetBelow<GUI::Widgets::HotSpotCollectorInformerWidget>(Kit::Inactive::Include);
    // This hears the scores of all hot spots; OnScore drops those of other collectors.
    context.For<HotSpotCollectorTeamScore>()
        .On([](const HotSpotCollectorTeamScore& score) { return score.CurrentScore(); })
        .BindToValueFrom([this](const HotSpotCollectorTeamScore& score, int) { OnScore(score); });
    OnModel<&HotSpotCollector::IsCollecting>(context).RunOldNew([this](bool, bool isCollecting) {
        HearActive<GameViewEventCollectorActive>(isCollecting);
        // Without a model the view is leaving, and a new state would replace "disappear".
        if (Model()) ShowState();
    });
}

// The order matters: forget the last use, let the template place the view, read the scores that
// exist already, and only then work out the state. The second PlayAppearance replaces the plain
// one that the template has started.
void HotSpotCollectorView::OnReturningToGame() {
    _isDone[0] = _isDone[1] = _isBlocked = false;
    _shown = State::Idle;
    MurblePlaceView::OnReturningToGame();
    for (const auto score : Domain().All<HotSpotCollectorTeamScore>()) OnScore(*score);
    _shown = GetState();
    // Set directly, so that a team that was done before doesn't see "to_block" now.
    _isBlocked = IsDone(_shown);
    PlayAppearance(AnimationsOf(_shown).Upper, AnimationsOf(_shown).Lower);
}

void HotSpotCollectorView::OnScore(const HotSpotCollectorTeamScore& score) {
    using Client::Fight::GameEvents::MainHUD::GameEventMainHUDMessage;
    if (!Model() || score.CollectorId() != Model()->Node.Id) return;
    const bool isOwn = _players->IsCurrentPlayerTeam(score.TeamId());
    const int capacity = Model()->Capacity();
    // A score of 30 with a capacity of 120 gives 0.25. A capacity of zero counts as full and
    // avoids the division.
    const float share =
        capacity > 0 ? static_cast<float>(score.CurrentScore()) / static_cast<float>(capacity) : 1;
    if (_teams) _teams->SetProgress(score.IsDone() ? 1 : share, isOwn);
    // The own team has index 0 and the other 1, hence the negation. The exchange marks the team
    // and tells whether it was marked before, so its message goes out once until the view returns
    // to the game again. The skeletons wait for the next change of IsCollecting.
    if (!score.IsDone() || std::exchange(_isDone[!isOwn], true)) return;
    Publish(isOwn ? GameEventMainHUDMessage::CoopHotSpot_MyTeamScore()
                  : GameEventMainHUDMessage::CoopHotSpot_EnemyTeamScore());
}

HotSpotCollectorView::State HotSpotCollectorView::GetState() const {
    if (!Model()) return State::Idle;
    // Collecting goes before what the teams have done: a hot spot that one team has filled still
    // shows that it works for the other.
    if (Model()->IsCollecting()) return State::Collecting;
    if (_isDone[0]) return _isDone[1] ? State::AllTeamsDone : State::MyTeamDone;
    return _isDone[1] ? State::EnemyTeamDone : State::Idle;
}

bool HotSpotCollectorView::IsDone(State state) {
    return state == State::MyTeamDone || state == State::AllTeamsDone;
}

HotSpotCollectorView::StateAnimations HotSpotCollectorView::AnimationsOf(State state) {
    // Indexed by State, so the rows must keep the order of the enum: Collecting is 4 and takes the
    // last row.
    static constexpr StateAnimations all[] = {{"passive", "passive"},
                                              {"block", "passive_R"},
                                              {"passive", "passive_B"},
                                              {"block", "passive_BR"},
                                              {"get", "active"}};
    return all[static_cast<size_t>(state)];
}

void HotSpotCollectorView::ShowState() {
    const auto state = GetState();
    const auto animations = AnimationsOf(state);
    // Once blocked, the upper part is left alone, and only the ground goes on changing. If the own
    // team is done when collecting stops, "to_block" plays and "block" loops after it; when the
    // other team collects later, the ground turns "active" and the upper part stays blocked.
    if (!_isBlocked && state != _shown) {
        _isBlocked = IsDone(state);
        if (_isBlocked) {
            Upper->PlayOnce("to_block", 0, {.ReturnToSetupPose = false});
            Upper->QueueAnimation(animations.Upper, 0, {.Loops = true});
        } else {
            Upper->SwitchTo(animations.Upper);
        }
    }
    Lower->SwitchTo(animations.Lower);
    _shown = state;
}

void GraveView::Rules(ListenerContext& context) {
    constexpr int FirstDefinition = 5000;
    MurblePlaceView::Rules(context);
    Build("spines_graves_graveup", "spines_graves_gravedown", SortingLayer::Main,
          "prefabs_informers_graveinformer", "Grave");
    // Definition 5003 takes the skin "grave_3". Locations of the initial pack use "grave_1"
    // whatever the definition.
    const int skin =
        IResourcesLocator::IsInitialPackLocation(Room().LocationId) ? 1 : _definition - FirstDefinition;
    if (Upper) Upper->Skeleton()->Body().SetSkin(fmt::format("grave_{}", skin));
    OnModel<&Grave::IsTransferring>(context).RunOldNew(
        [this](bool, bool isTransferring) { ShowActive<GameViewEventGraveActive>(isTransferring); });
    OnModel(context, [](const Grave& grave) {
        return std::optional(grave.ResourceAmount());
    }).BindToValue([this](std::optional<int> amount) {
        if (!amount) return;
        if (Widget) Widget->SetCount(*amount);
        Upper->PlayOnceIfNotPlaying("get", 1);
    });
}

} // namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects
