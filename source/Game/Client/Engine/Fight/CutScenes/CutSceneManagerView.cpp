/*
 * Plays the scene whose id the model holds, from tables of steps. A new id ends the running scene,
 * is reported, and has its steps sorted into tracks that run side by side. Each update then takes
 * a track's current step through Begin, Advance and Stop, and the next step of that track starts
 * in a later frame. Time is unscaled throughout, because the match may be halted meanwhile. A
 * comic differs from the other steps: it lasts until it is closed and the match runs again, for
 * which the server is asked.
 */
#include "Game/Client/Engine/Fight/CutScenes/CutSceneManagerView.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/ICollectorView.h"
#include "Game/Client/Engine/Fight/UI/Comics/ComicViewModel.h"
#include "Game/Client/Engine/Tween/EasingFunction.h"
#include "Game/Client/Fight/GameModes/GameModes.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/CutScenes/CutScenesDef.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Base/Time.h"
#include "Kit/Scene/ObjectTemplate.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Ui/Label.h"

namespace Game::Client::Engine::Fight::CutScenes {

using Client::Fight::UI::MainHUD::MainHudPartsEnum;
using Common::Definitions::Enums::ComicType;
using Kit::Vector2;

MEMBERS(CutSceneManagerView);

namespace {

constexpr float UntilNext = 600; // until the server goes on
/// One number for both sides of the upper corner, one for the lower.
constexpr Vector2 HintAnchors = {0.6f, 0.65f};

// The numbers after the target are delay and duration. Track 2 takes 0.5 + 1 + 4.4 = 5.9 seconds,
// so the hint of 6 seconds on track 1 covers it.
constexpr Step CollectorScene[] = {
    {1, Action::Hint, Target::None, 0, 6, "CUTSCENE_HINT_COLLECTOR"},
    {2, Action::Camera, Target::NearestCollector, 0.5f, 1},
    {2, Action::Skeleton, Target::NearestCollector, 0, 4.4f, "spines_cutscenes_collector", "idle"},
};
// The HUD step has no duration: it acts in one frame, and what it hid stays hidden after it, until
// an id of 0 or less restores the defaults. The camera reaches the enemy after 1.2 seconds, rests
// for 2 and takes 1 to come back.
constexpr Step PerkScene[] = {
    {1, Action::HudParts, Target::None, 0, 0, "", "", {}, static_cast<int>(MainHudPartsEnum::Perk1)},
    {1, Action::PerkBlink},
    {2, Action::Camera, Target::NearestEnemyPlayer, 0.2f, 1},
    {2, Action::Camera, Target::CurrentPlayer, 2, 1},
    {3, Action::HintOfControl, Target::None, 0, UntilNext, "CUTSCENE_HINT_PERK_LAUNCH"},
    {4, Action::Skeleton, Target::NearestEnemyPlayer, 0, UntilNext, "spines_cutscenes_arrow", "idle"},
};
constexpr Step KillAssistScene[] = {
    {1, Action::Hint, Target::None, 0, 5, "CUTSCENE_HINT_KILL_ASSIST"},
    {2, Action::Camera, Target::NearestEnemyPlayer, 0.5f, 1},
    {2, Action::Skeleton, Target::NearestEnemyPlayer, 0, 4.4f, "spines_cutscenes_zombies", "idle"},
};
// Four tracks, so all four steps begin in the same frame. Both skeletons stand at the player, the
// second moved by its offset.
constexpr Step FrozenScene[] = {
    {1, Action::Camera, Target::CurrentPlayer, 0.5f, 1},
    {2, Action::Hint, Target::None, 0, UntilNext, "CUTSCENE_HINT_FROZEN"},
    {3, Action::Skeleton, Target::CurrentPlayer, 0, UntilNext, "spines_cutscenes_arrow", "idle"},
    {4,
     Action::Skeleton,
     Target::CurrentPlayer,
     0,
     UntilNext,
     "spines_ui_fingertooltipperk",
     "TapAnimation",
     {5, 0.4f}},
};
// Arrays of one step, so that each comic is a scene of its own in the list below. The duration of
// 0 plays no part, as a comic's end is decided in AdvanceComic.
constexpr Step Comics[][1] = {
    {{1, Action::Comic, Target::None, 0, 0, "", "", {}, static_cast<int>(ComicType::Comic1)}},
    {{1, Action::Comic, Target::None, 0, 0, "", "", {}, static_cast<int>(ComicType::Comic2)}},
    {{1, Action::Comic, Target::None, 0, 0, "", "", {}, static_cast<int>(ComicType::Comic3)}},
    {{1, Action::Comic, Target::None, 0, 0, "", "", {}, static_cast<int>(ComicType::Comic4)}},
    {{1, Action::Comic, Target::None, 0, 0, "", "", {}, static_cast<int>(ComicType::Comic5)}},
};
/// By their ids from 1 on.
constexpr std::span<const Step> Scenes[] = {CollectorScene, PerkScene, KillAssistScene,
                                            FrozenScene,    Comics[0], Comics[1],
                                            Comics[2],      Comics[3], Comics[4]};

// Null without a game view, which the callers have to check.
Core::Ref<Client::Fight::UI::MainHUD::MainHUDModel> Hud(const ActiveNode::Domain& domain) {
    const auto view = domain.Get<GameView>();
    return view ? view->Hud() : nullptr;
}

void PlaceHint(Kit::UiRect& hint) {
    // Read before the anchors move and set again afterwards, so the hint keeps its size. The shift
    // by half of it comes last: a size of (200, 100) gives (-100, -50).
    const auto size = hint.Size();
    hint.SetAnchorMax({HintAnchors.X, HintAnchors.X});
    hint.SetAnchorMin({HintAnchors.Y, HintAnchors.Y});
    hint.SetSize(size);
    hint.SetAnchoredPosition(size * -0.5f);
}

} // namespace

void CutSceneManagerView::Rules(ListenerContext& context) {
    ModelView::Rules(context);
    OnModel<&Client::Fight::CutScene::CutSceneManager::CutSceneId>(context).BindToValue(
        [this](int id) { Change(id); });
}

// Prepares the tracks but begins no step; that is left to OnUpdate. Ids are reported before the
// table is consulted, so one beyond its end is still counted although it shows nothing. Id 9 is
// the last with a scene, at index 8.
void CutSceneManagerView::Change(int cutSceneId) {
    End();
    if (cutSceneId <= 0) {
        if (const auto hud = Hud(Domain())) hud->SetDefaultHudPartsVisibility();
        return;
    }
    Report(cutSceneId);
    if (cutSceneId > std::ssize(Scenes)) return;
    std::map<int, Track> tracks;
    // The map sorts the tracks by number and keeps the table's order within each. The pointers
    // stay valid because the tables are static constants.
    for (const auto& step : Scenes[cutSceneId - 1]) tracks[step.Track].Steps.push_back(&step);
    for (auto& [id, track] : tracks) _tracks.push_back(std::move(track));
}

void CutSceneManagerView::Report(int cutSceneId) {
    const auto mode = Domain().Get<Client::Fight::GameModes::GameModeBase>();
    // The order id is the running count of reported scenes, from 1 on. Without a match timer the
    // time is 0.
    Publish(Analytics::GameEventCutScene{
        .Step = cutSceneId,
        .OrderId = fmt::format("{}", ++_count),
        .RoomTypeId = static_cast<int>(Room().RoomType),
        .GamemodeId = static_cast<int>(Room().GameMode),
        .LocationId = Room().LocationId,
        .TimeMs = mode && mode->MatchTimer()
                      ? static_cast<int>(mode->MatchTimer()->Duration().TotalMilliseconds())
                      : 0});
}

// Cuts the scene short: running steps are stopped, waiting ones dropped.
void CutSceneManagerView::End() {
    for (auto& track : std::exchange(_tracks, {}))
        if (track.Now) Stop(*track.Now);
    // A pending answer will no longer arrive to reset the flag, so it is reset by hand. Otherwise
    // the next comic could never ask.
    _answers.Clear();
    _isAsking = false;
    _untilNextRequest = 0;
}

// Holds the scene while focus or pause differ from what the settings demand. A demand that is not
// set holds nothing, and neither do missing settings.
bool CutSceneManagerView::IsWaiting() const {
    const auto settings = Common::Definitions::BaseDataFacade::Instance().CutScenesDef();
    return settings && ((settings->HasFocus && *settings->HasFocus != _hasFocus) ||
                        (settings->PauseStatus && *settings->PauseStatus != _isPaused) ||
                        !settings->IsPlaying.value_or(true)); // a program always plays
}

void CutSceneManagerView::OnUpdate() {
    if (_tracks.empty() || IsWaiting()) return;
    const float seconds = Kit::Time::UnscaledDelta();
    for (auto& track : _tracks) {
        if (!track.Now) {
            track.Now = Running{track.Steps.front()};
            track.Steps.erase(track.Steps.begin());
            // A delay is time below zero: with 0.5 the step counts from -0.5 and is not advanced
            // until it reaches 0. Begin runs before the delay, so targets are looked up and
            // objects shown at its start.
            track.Now->Elapsed = -track.Now->What->Delay;
            if (!Begin(*track.Now)) {
                // The step is already off the list, so a failed one is skipped and the track tries
                // its next in the following frame.
                track.Now.reset();
                continue;
            }
        }
        if ((track.Now->Elapsed += seconds) < 0 || Advance(*track.Now, seconds)) continue;
        Stop(*track.Now);
        track.Now.reset();
    }
    // Done after the loop, which still refers to the tracks. Once the last is gone, updates return
    // at once.
    std::erase_if(_tracks, [](const Track& track) { return !track.Now && track.Steps.empty(); });
}

// The own player is found first, as the nearest is measured from him and enemies are told by his
// team. Without him there is no target at all. If he has no team, the -1 stands in for it, and
// living players of a team with another id count as enemies.
Kit::Handle<Kit::Transform> CutSceneManagerView::Find(Target target) const {
    Kit::Handle<Kit::Transform> own;
    int team = -1;
    for (const auto player : Domain().All<PlayerView>())
        if (player->IsCurrent()) {
            own = player->Transform();
            team = player->Model()->Profile()->Team() ? player->Model()->Profile()->Team()->Id() : -1;
        }
    if (!own || target == Target::CurrentPlayer) return own;
    Kit::Handle<Kit::Transform> nearest;
    float distance = std::numeric_limits<float>::max();
    const auto consider = [&](const Kit::Handle<Kit::Transform>& one) {
        const float its = Distance(one->Position().Flat(), own->Position().Flat());
        // The exchange stores the smaller distance and hands back the old one to compare with.
        // Distances of 5, 3 and 4 leave 3 and the second object; on a tie the earlier one stays.
        if (its < std::exchange(distance, std::min(distance, its))) nearest = one;
    };
    if (target == Target::NearestCollector)
        for (const auto collector : Domain().All<InteractiveObjects::ICollectorView>())
            if (collector->IsActiveForCurrentPlayer()) consider(collector->Place());
    if (target == Target::NearestEnemyPlayer)
        for (const auto player : Domain().All<PlayerView>())
            if (player->Model() && !player->Model()->IsDead() && player->Model()->Profile()->Team() &&
                player->Model()->Profile()->Team()->Id() != team)
                consider(player->Transform());
    return nearest;
}

/// A step whose target is missing is left out.
bool CutSceneManagerView::Begin(Running& step) {
    const auto& what = *step.What;
    const auto target = what.At == Target::None ? nullptr : Find(what.At);
    if (what.At != Target::None && !target) return false;
    switch (what.Does) {
    case Action::Hint:
    case Action::HintOfControl: {
        const auto layer = Kit::Scene::FindTagged("BattleCutSceneUIRoot");
        const auto found = Kit::Assets::Find<Kit::ObjectTemplate>("StaticResources/UI/CutSceneMessage");
        if (!layer || !found) return false;
        step.Shown = found->Root().Copy({.Parent = layer});
        PlaceHint(*step.Shown->Get<Kit::UiRect>());
        const auto label = step.Shown->GetBelow<Kit::Label>();
        const bool isOfControl = what.Does == Action::HintOfControl;
        if (label)
            label->SetText(_localizer->Localize(isOfControl ? App::KeyFor(_platform->InputScheme(), what.Text)
                                                            : what.Text));
        return static_cast<bool>(label);
    }
    case Action::Camera: {
        const auto camera = Domain().Get<GameCamera>();
        if (!camera) return false;
        // Both ends are fixed here, so the camera goes to where the target stood when the step
        // began, even if it moves later.
        step.From = camera->Position();
        step.To = target->Position().Flat();
        return true;
    }
    case Action::Skeleton:
        step.Shown = Kit::SceneObject::Create(what.Text, Object()->Parent());
        // Placed once and not attached to the target, so it does not follow. The text names both
        // the object and its skeleton.
        step.Shown->Transform().SetPosition(target->Position().Flat() + what.Offset);
        SetLayer(step.Shown, SortingLayer::PvPUI, 0);
        step.Body = SkeletonPart(*_skeletons, step.Shown, what.Text);
        step.Body->QueueAnimation(what.Animation, 1, {.Loops = true});
        return true;
    case Action::HudParts:
    // These steps need nothing prepared, but without a HUD they are skipped.
    case Action::PerkBlink: return static_cast<bool>(Hud(Domain()));
    case Action::Comic:
        step.Comic = _screens->ShowView<UI::Comics::ComicViewModel>();
        if (step.Comic) step.Comic->SetComicType(static_cast<ComicType>(what.Value));
        return true; // without a story the match has to go on all the same
    }
    return false;
}

// Acts for one frame and then compares the time, so even a step without duration acts once before
// it ends.
bool CutSceneManagerView::Advance(Running& step, float seconds) {
    const auto& what = *step.What;
    switch (what.Does) {
    case Action::Comic: return AdvanceComic(step, seconds);
    case Action::Camera: {
        // Clamped, so the frame that passes the duration lands on the goal. The square makes the
        // start slow: halfway through the time, a quarter of the way is done. Without a duration
        // the camera jumps.
        const float share = what.Duration > 0 ? Kit::Clamp01(step.Elapsed / what.Duration) : 1;
        if (const auto camera = Domain().Get<GameCamera>())
            camera->SetPosition(Kit::Lerp(step.From, step.To, share * share));
        break;
    }
    case Action::Skeleton:
        if (step.Body) step.Body->Skeleton()->Advance(seconds); // the match's own time stands still
        break;
    case Action::HudParts:
        if (const auto hud = Hud(Domain())) {
            hud->SetIsVisible(true);
            // All parts are hidden first and the wanted one is shown after; the other way round it
            // would be hidden too.
            hud->ChangeHUDPartsVisibility(MainHudPartsEnum::All, false);
            hud->ChangeHUDPartsVisibility(static_cast<MainHudPartsEnum>(what.Value), true);
        }
        break;
    case Action::PerkBlink:
        if (const auto hud = Hud(Domain()); hud && hud->PerkStick()) hud->PerkStick()->Blink.Invoke();
        break;
    case Action::Hint:
    case Action::HintOfControl: break;
    }
    return step.Elapsed <= what.Duration;
}

/// Once it is closed the match has to go on.
bool CutSceneManagerView::AdvanceComic(Running& step, float seconds) {
    // An open comic gets the unscaled time, since the scaled one may stand still.
    if (step.Comic && step.Comic->IsInitialized()) {
        step.Comic->UpdateUnscaledTime(seconds);
        return true;
    }
    // Reached when the comic is closed or could not be shown. The step is over if time runs again
    // or there is no match to ask; otherwise it stays and keeps asking.
    if (Kit::Time::Scale() > 0 || !_match) return false;
    AskToGoOn(seconds);
    return true;
}

void CutSceneManagerView::AskToGoOn(float seconds) {
    constexpr float Pause = 1;
    _untilNextRequest -= seconds;
    // The flag is raised only once the pause is over, because the second half is not evaluated
    // before that. It is set ahead of the request, so one request at most is under way.
    if (_untilNextRequest > 0 || std::exchange(_isAsking, true)) return;
    _answers.Add(_match->SetMatchState(false).Subscribe([this](bool hasChanged) {
        _isAsking = false;
        // The second counts from the answer, not from the request. A consent sets it as well,
        // which gives the match time to start before the server is asked again.
        _untilNextRequest = Pause;
        if (!hasChanged)
            Core::LogManager::GetLogger<CutSceneManagerView>()->Error(
                "Can't unpause game, server response was false");
    }));
}

// Serves steps that ran out and those cut short by End. A camera still in its delay jumps to the
// goal as well.
void CutSceneManagerView::Stop(Running& step) {
    // A way that is cut short ends where it leads.
    if (step.What->Does == Action::Camera)
        if (const auto camera = Domain().Get<GameCamera>()) camera->SetPosition(step.To);
    Hide(step);
}

// Removes what the step put on the screen and leaves the camera alone, which is why OnDestroy can
// use it without Stop.
void CutSceneManagerView::Hide(Running& step) {
    if (step.Shown) step.Shown->Destroy();
    if (step.Comic) step.Comic->SafeDispose();
}

// Uses Hide and not Stop, which would move the camera. The tracks are emptied before the base
// class takes its turn.
void CutSceneManagerView::OnDestroy() {
    // The screen stays when the match goes, as it does when the line is cut.
    for (auto& track : std::exchange(_tracks, {}))
        if (track.Now) Hide(*track.Now);
    ModelView::OnDestroy();
}

} // namespace Game::Client::Engine::Fight::CutScenes
