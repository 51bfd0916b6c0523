/*
 * Draws the collectors that move, and the places they go to. For the pulled one, listeners keep
 * its direction and speed, each update hands them to a helper that moves the view, and the ground
 * part and the arrow follow from the new place; its animation and sound are reconsidered less
 * often, after a delay. The pushed one just closes in on its model in every update. Both build
 * their parts through the shared template, and their own steps have to come after its steps, as
 * they change what it has set. Goal zones and checkpoints stand still and are set up once in their
 * rules.
 */
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/MovingCollectorViews.h"

#include "Core/Base/Ascii.h"
#include "Core/Base/Guard.h"
#include "Core/Collections/ExtensionsCollection.h"
#include "Game/Client/Engine/Fight/Effects/PaintingEffect.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Engine/Fight/Services/GraphicManager.h"
#include "Game/Client/Engine/ResourcesSystem/IAtlasProvider.h"
#include "Game/Client/Fight/GameEvents/MainHUD/GameEventMainHUDMessage.h"
#include "Kit/Base/Time.h"
#include "Kit/Scene/ObjectTemplate.h"

namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects {

using namespace GameViewEvents;
using Client::Fight::GameEvents::MainHUD::GameEventMainHUDMessage;
using Kit::Vector2;

MEMBERS(LamaInformerWidget);
MEMBERS(PulledCollectorView);
MEMBERS(PulledCollectorGoalZoneView);
MEMBERS(PushedCollectorView);
MEMBERS(PushedCollectorCheckpointView);

namespace {

constexpr float ZoneScale = 0.8f; // what shows an area is drawn a little larger than one unit
constexpr float ArrowDistance = 2.6f;
constexpr float Flatness = 0.77f; // of circles on the map, as one sees them

} // namespace

// At most one icon shows: 1 shows the first, -1 the second, and 0 hides both.
void LamaInformerWidget::SetPace(int pace) {
    if (LamaGoIconRoot) LamaGoIconRoot->SetActive(pace > 0);
    if (LamaStopIconRoot) LamaStopIconRoot->SetActive(pace < 0);
}

// The first name is for the upper skeleton, the second for the one on the ground. Without a blink
// name of its own, the ground takes the graphics name.
std::pair<std::string, std::string> PulledCollectorView::KeyOf(const PulledCollector& collector) {
    const auto& info = *collector.Info();
    return {info.GraphicsName.String(),
            (info.BlinkName.IsNil() ? info.GraphicsName : info.BlinkName).String()};
}

void PulledCollectorView::Rules(ListenerContext& context) {
    MurblePlaceView::Rules(context);
    Build("spines_collectors_" + Core::ToLower(_names.first) + "_idle",
          "spines_collectors_" + Core::ToLower(_names.second) + "_blink", SortingLayer::Collectors,
          "prefabs_informers_lamainformer", "Lama");
    // Build has put the object at order 0, so this must come after it.
    SetLayer(Object(), SortingLayer::Main, 2);
    _pace = Object()->GetBelow<LamaInformerWidget>(Kit::Inactive::Include);
    // Under Ground, so it moves and hides with it but isn't flipped with the upper part.
    _compass = Kit::SceneObject::Create("Compass", Ground);
    SetLayer(_compass, SortingLayer::Traps, 0);
    // Without the sprite _arrow stays empty, and PointToGoal does nothing.
    Core::Guarded("the lama's arrow", [&] {
        _arrow =
            Services::GraphicManager::AttachSprite(
                Resources(), _compass,
                {ResourcesSystem::IAtlasProvider::CommonPvPAtlas, "Lama-icon_arrow_base-1"}, {0.5f, 0.5f})
                ->Transform();
        _arrow->SetLocalScale({0.4f, 0.4f, 0.4f});
    });
    OnModel<&PulledCollector::MovementSpeed>(context).RunOldNew([this](int, int) { UpdateSpeed(); });
    OnModel(context, [](const PulledCollector& lama) {
        return std::optional(lama.Position());
    }).BindToValue([this](std::optional<Common::Base::Vector2> at) {
        // The exchange stores the new position and gives back the old one, so one expression does
        // both. A step from (2, 1) to (5, 5) is (3, 4) and gives the direction (0.6, 0.8).
        if (at) _direction = Normalized(ToEngine(*at) - std::exchange(_lastPosition, ToEngine(*at)));
    });
}

void PulledCollectorView::UpdateSpeed() {
    // MovementSpeed counts from 1 and the list from 0, so a value of 2 asks for index 1. Without a
    // model the last speed stays.
    if (Model()) _speed = Core::GetClampedOrDefault(Model()->Info()->Speed, Model()->MovementSpeed() - 1);
}

void PulledCollectorView::OnReturningToGame() {
    _direction = {};
    _sinceDecision = 0;
    _flip = {};
    UpdateSpeed();
    MurblePlaceView::OnReturningToGame();
    // The next direction is measured from here, not from where the view was in its last use.
    _lastPosition = ToEngine(Model()->Position());
    _mover.emplace(Transform(), static_cast<float>(Node.RavuVeva->LoopProvider.TickDuration.TotalSeconds()));
    _mover->SetStart(_lastPosition);
    // An activation distance of 5 gives a scale of 4.
    const float reach = Model()->Info()->ActivationDistance * ZoneScale;
    if (Lower) Lower.Object()->Transform().SetLocalScale({reach, reach, reach});
    // Hidden until Decide finds out whose lama it is.
    _compass->SetActive(false);
    // After the template's method, which has queued "active" or "passive" for the upper part; this
    // one loops "idle" instead.
    Upper->SwitchTo("idle");
    Walk("idle", "/Idle", 0);
    Publish(GameEventMainHUDMessage::CoopLama_Appear());
}

void PulledCollectorView::Walk(const char* animation, const char* sound, int pace) {
    if (_pace) _pace->SetPace(pace);
    Upper->SwitchTo(animation);
    // Decide calls this again and again with the same animation. The sound starts only when the
    // name differs from the last one, or the loop would begin anew each time.
    if (std::exchange(_walking, animation) != animation)
        _walkSound.Start<GameViewEventDynamicInteractiveObjectLoop>(
            {.Postfix = std::string("Lama") + sound, .Transform = Transform()});
}

// Turns the model's state into what one sees. Without a leader's pull it idles; otherwise a speed
// of 2 or more is the fast walk, 1 the usual one, and 0 stands waiting with the stop icon.
void PulledCollectorView::Decide() {
    const auto& lama = *Model();
    const int speed = lama.MovementSpeed();
    if (!lama.IsCollecting())
        Walk("idle", "/Idle", 0);
    else if (speed > 1)
        Walk("move2", "/Move2", 1);
    else
        speed < 1 ? Walk("idleActive", "/IdleActive", -1) : Walk("move1", "/Move1", 0);
    Lower->SwitchTo(lama.IsCollecting() ? "active" : "passive");
    _compass->SetActive(_players->IsCurrentPlayerTeam(lama.OwnerTeamId()));
    // Without a direction it keeps looking where it looked before.
    if (_direction != Vector2()) Upper->SetFlip(!_flip.UpdateIsRight(_direction, false));
}

// Points to the first goal zone of the player's own team and leaves the loop there. The compass is
// active only for the team that owns the lama, so the others skip the search.
void PulledCollectorView::PointToGoal() {
    if (!_arrow || !_compass->Active()) return;
    for (const auto zone : Domain().All<PulledCollectorGoalZone>()) {
        if (!_players->IsCurrentPlayerTeam(zone->Info()->TeamId)) continue;
        const auto way =
            Normalized(ToEngine(zone->Info()->Position) - _compass->Transform().Position().Flat());
        // The arrow goes round an ellipse, as circles on the map look flat. With the goal straight
        // to the side it is 2.6 away, and straight up or down 2.6 * 0.77, about 2.0.
        _arrow->SetLocalPosition({0, ArrowDistance * (1 - (1 - Flatness) * std::abs(way.Y))});
        // The arrow lies above the compass's centre, so turning the compass from (0, 1) to the way
        // carries the arrow round and turns it as well.
        return _compass->Transform().SetRotation(Kit::Quaternion::Turn(Kit::SignedAngle({0, 1}, way)));
    }
}

void PulledCollectorView::OnUpdate() {
    // First, as it counts down the farewell, which runs when there is no model and the next line
    // ends the update.
    MurblePlaceView::OnUpdate();
    if (!Model() || !Model()->Enabled() || !_mover) return;
    _mover->Update(
        {ToEngine(Model()->Position()), _direction * _speed, Model()->IsDead(), Model()->Incarnation});
    // After the mover, or the ground would lag one frame behind.
    Ground->Transform().SetPosition(Transform()->Position());
    PointToGoal();
    // With frames of 0.15 seconds the sum is 0.15, 0.30 and 0.45, so it decides in the third frame
    // and starts again from zero.
    if ((_sinceDecision += Kit::Time::ScaledDelta()) < DecisionDelay) return;
    _sinceDecision = 0;
    Decide();
}

// Takes the place of the template's farewell and doesn't call it: two animations follow each other
// here, and the ground goes at once.
void PulledCollectorView::OnModelDestroyed(PulledCollector& model) {
    _walkSound.Stop();
    // Forgotten, so that the first Walk of the next use starts its sound even if it is "idle"
    // again.
    _walking.clear();
    if (_pace) _pace->SetPace(0);
    if (model.ForceDestroy() || !Object()->Active()) return Return();
    Ground->SetActive(false);
    const auto place = Transform()->Position();
    // Runs when "happy" stops, so it keeps the place by value; the local variable is gone by then.
    const auto leave = [place] {
        Publish(GameViewEventInteractiveObjectSingle({.Postfix = "Lama/Disappear", .Position = place}));
    };
    const auto happy = Upper->PlayOnce("happy", 0, {.ReturnToSetupPose = false, .OnStop = leave});
    const auto leaving = Upper->QueueAnimation("disappear", 0);
    // Both durations are needed below, so if either animation is missing the view leaves
    // immediately.
    if (!happy || !leaving) return Return();
    Publish(GameViewEventInteractiveObjectSingle({.Postfix = "Lama/Happy", .Position = place}));
    // With 1.2 seconds for the first and 0.8 for the second, the view returns after 2.
    LeaveIn(happy->Duration() + leaving->Duration());
}

void PulledCollectorView::OnReturningToPool() {
    _walkSound.Stop();
    _mover.reset();
    MurblePlaceView::OnReturningToPool();
}

void PulledCollectorView::OnDestroy() {
    _walkSound.Stop();
    MurblePlaceView::OnDestroy();
}

void PulledCollectorGoalZoneView::Rules(ListenerContext& context) {
    ModelView::Rules(context);
    const auto& info = *Model()->Info();
    // A radius of 2.5 gives a scale of 2. The informer is copied under this object, so it takes on
    // that size.
    const float size = info.Radius * ZoneScale;
    Transform()->SetLocalPosition(ToEngine(info.Position));
    Transform()->SetLocalScale({size, size, size});
    SetLayer(Object(), SortingLayer::Traps, 0);
    const char* resource = _players->IsCurrentPlayerTeam(info.TeamId)
                               ? "prefabs_informers_lamabaseinformerplayers"
                               : "prefabs_informers_lamabaseinformerenemies";
    Core::Guarded(resource,
                  [&] { Resources().Get<Kit::ObjectTemplate>(resource)->Root().Copy({.Parent = Object()}); });
}

void PushedCollectorView::Rules(ListenerContext& context) {
    MurblePlaceView::Rules(context);
    // This informer shows a number, so the count goes to SetCount and not to a fill amount.
    BuildCollector(_graphicsName, "prefabs_informers_graveinformer", "Collector");
    OnModel<&PushedCollector::IsCollecting>(context).RunOldNew(
        [this](bool, bool isCollecting) { ShowActive<GameViewEventCollectorActive>(isCollecting); });
    OnModel(context, [](const PushedCollector& train) {
        return std::optional(train.CollectedCount());
    }).BindToValue([this](std::optional<int> count) {
        // Nothing to show without a model; the last count stays while the view leaves.
        if (!count) return;
        Upper->PlayOnceIfNotPlaying("get", 1);
        if (Widget) Widget->SetCount(*count);
    });
}

void PushedCollectorView::OnUpdate() {
    MurblePlaceView::OnUpdate();
    if (!Model() || Model()->IsDead()) return;
    // Each update goes half of the remaining way: a gap of 8 becomes 4, then 2, then 1. This
    // smooths the steps of the model. A dead train stays where it is while it disappears.
    Transform()->SetPosition(Kit::Lerp(Transform()->Position().Flat(), ToEngine(Model()->Position()), 0.5f));
    Ground->Transform().SetPosition(Transform()->Position());
}

void PushedCollectorCheckpointView::Rules(ListenerContext& context) {
    static constexpr Kit::Color FinalColor = {0, 0, 1, 1},
                                UsualColor = {0.98828125f, 0.26171875f, 0.78125f, 1};
    ModelView::Rules(context);
    // The last station has its own colour, both on the skeleton and on the small map.
    const bool isFinal = Model()->Info()->IsFinal;
    _skeleton = SkeletonPart(*_skeletons, Object(), "spines_collectors_tube_blink");
    _skeleton->SwitchTo("passive");
    SetLayer(Object(), SortingLayer::Collectors, 0);
    Transform()->SetLocalPosition(ToEngine(Model()->Position()));
    Transform()->SetLocalScale({0.75f, 0.75f, 1});
    Object()->Add<Fight::Effects::PaintingEffect>()->TurnOn(
        {0, isFinal ? FinalColor : Kit::Color::White, Kit::Color::Black});
    Services::GraphicManager::AddMinimapIcon(Resources(), Object(), "Stickers-circle_minimap_white", 7,
                                             isFinal ? FinalColor : UsualColor);
}

/// A station that the train has passed gives time, and the clock jumps.
void PushedCollectorCheckpointView::OnModelDestroyed(PushedCollectorCheckpoint& passed) {
    // A station that adds no time sends no message.
    if (const int seconds = passed.Info()->TimeAdd)
        Publish(GameEventMainHUDMessage::CoopTrain_MoreTime(seconds));
    ModelView::OnModelDestroyed(passed);
}

} // namespace Game::Client::Engine::Fight::MatchView::InteractiveObjects
