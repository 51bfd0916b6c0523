/*
 * Teaches the menus one lesson at a time. Initialize gathers the lessons not yet learnt into _left
 * and starts Teach, which looks at regular intervals for a due lesson whose first target can be
 * pressed. Give then takes it through its steps: it waits for a target, shows it and goes on with
 * the click, which Complete reports and, at the final step, saves. FindDue only sorts out what
 * could begin; its result reaches Teach through _due. However a lesson ends, LetGo has to follow,
 * or touches and the back button would stay off.
 */
#include "Game/Client/Engine/MetaTutorial/MetaTutorialManager.h"

#include "Core/Base/Guard.h"
#include "Core/Coroutines/Catching.h"
#include "Core/Rx/Follow.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/MetaTutorial/MetaTutorialViewModel.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::MetaTutorial {

using Core::Coroutines::YieldData;

namespace {

// In seconds.
constexpr float LookInterval = 0.16f;
// Also the time for which a target already shown may lie covered before the lesson is given up.
constexpr float Patience = 5;     // in which a next step has to come while nothing can be pressed
// Measured in looks of 0.16 s, so the shade goes at the third look, after about 0.32 s.
constexpr float ShadeTime = 0.3f; // for which the shade waits for it
constexpr float Break = 20;       // for himself, before the next lesson

// Compares addresses, not ids: all these pointers lead into the lessons that the plan owns.
bool Contains(const std::vector<Core::Ptr<const Lesson>>& lessons, const Lesson& lesson) {
    return std::ranges::any_of(lessons, [&](const auto& other) { return &*other == &lesson; });
}

} // namespace

MetaTutorialManager::MetaTutorialManager(Core::Dep<UserProfile::UserProfileController> profile,
                                         Core::Dep<Rooms::IRoomController> rooms,
                                         Core::Dep<Core::Coroutines::ICoroutineManager> coroutines)
    : _progress(std::move(profile), std::move(rooms))
    , _flows(std::move(coroutines)) {}

void MetaTutorialManager::Initialize() {
    if (_state->IsTutorialFinished()) return;
    // Clears what an earlier call has left, so that two runs of Teach don't work side by side.
    Reset();
    const auto& learnt = _profile->SavedMetaTutorialScenarios();
    for (const auto& lesson : _plan->Lessons)
        if (std::ranges::find(learnt, static_cast<uint8_t>(lesson.Id)) == learnt.end())
            _left.push_back(&lesson);
    // Lessons of equal priority keep the order of the table. FindDue goes through _left in this
    // order, so the first that fits is the most urgent.
    std::ranges::stable_sort(_left, {}, [](const auto& lesson) { return lesson->Priority; });
    _following.Add(_state->ProceedSignal().Subscribe([this](bool) { _mayProceed = true; }));
    _following.Add(Core::Rx::Follow([this] { return FindDue(); }, [this](const Due& due) { _due = due; }));
    // Comes last, because Teach ends as soon as it finds _left empty.
    _flows.Run(Teach());
}

void MetaTutorialManager::Reset() {
    // Killing the flow doesn't run the rest of Give or Teach, so touches, back button and shade
    // have to be put right here.
    Core::Guarded("lessons", [this] { LetGo(); });
    _flows.Kill();
    _following.Clear();
    _state->Initialize();
    _left.clear();
    _mayProceed = false;
}

Core::Rx::Observable<bool> MetaTutorialManager::SkipMetaTutorial() {
    // Reports each lesson still open as skipped. _left stays as it is; FindDue finds nothing due
    // once the profile says that the tutorial is skipped.
    for (const auto& lesson : _left)
        Publish(Analytics::GameViewEventMetaTutorialScenarioSaved{.Step = static_cast<int>(lesson->Id),
                                                                  .IsSkipped = true});
    return _profile->SkipMetaTutorial();
}

void MetaTutorialManager::Forget(const Lesson& lesson) {
    // Drops the lesson for this run only. Unless it is also saved in the profile, the next
    // Initialize brings it back.
    std::erase_if(_left, [&](const auto& other) { return &*other == &lesson; });
}

// ---- Which lesson comes next

MetaTutorialManager::Due MetaTutorialManager::FindDue() const {
    Due due;
    const auto& learnt = _profile->SavedMetaTutorialScenarios();
    if (_profile->IsMetaTutorialSkipped() || HasCompany()) return due;
    for (const auto& lesson : _left) {
        // The earlier lesson must be saved, not just forgotten: if it was broken off, those that
        // build on it wait as well.
        const bool isAfter = lesson->After == MetaTutorialSteps::None ||
                             std::ranges::find(learnt, static_cast<uint8_t>(lesson->After)) != learnt.end();
        if (!isAfter || !_profile->HasFeatures(lesson->Features)) continue;
        const auto& begin = lesson->Steps[0].When;
        // Asked before the first step's test, so that what he can already do is ticked off and not
        // taught. This, too, waits for the lesson's After and features.
        if (lesson->IsKnown && lesson->IsKnown(_progress))
            due.Known.push_back(lesson);
        else if (!begin || begin(_progress))
            due.ToGive.push_back(lesson);
    }
    return due;
}

bool MetaTutorialManager::HasCompany() const {
    // An invitation counts only if he has squads; a team he is already in counts in any case.
    const bool isInvited =
        _teams->TeamInvite() && _profile->HasFeatures(Common::Definitions::Enums::FeatureCodes::Squads);
    return isInvited || _teams->CurrentTeam();
}

Core::Coroutines::Coroutine MetaTutorialManager::Teach() {
    for (; !_left.empty(); co_yield LookInterval) {
        // Taken out of _due first: each is handled once, and the loop keeps its own list if saving
        // brings a new _due.
        for (const auto& lesson : std::exchange(_due.Known, {})) {
            if (!Contains(_left, *lesson)) continue;
            Forget(*lesson);
            _profile->SaveMetaTutorialScenario(static_cast<int>(lesson->Id));
        }
        // A copy, since next points into it for as long as the lesson lasts, while _due may be
        // replaced.
        const auto due = _due.ToGive;
        // Looks without asking the hub for its turn. Only the one lesson chosen here goes on to
        // FindTarget, which does ask.
        const auto next = std::ranges::find_if(due, [this](const auto& lesson) {
            return Contains(_left, *lesson) && !FindOnScreen(lesson->Steps[0]).empty();
        });
        const bool isTime = next != due.end() && !FindTarget((*next)->Steps[0]).empty();
        // The search may have taken hold of a list to bring a target into sight; between lessons
        // it is his again.
        _heldList = {};
        if (next == due.end()) TakeTurnBack();
        if (!isTime) continue;
        // An error ends only this lesson. It is forgotten, or it would be begun again after the
        // break and might fail in the same way.
        co_yield YieldData::Join(
            Core::Coroutines::Catching(Give(*next), [this, lesson = *next](const std::exception_ptr& error) {
                _log->Error("A lesson can't go on", error);
                Forget(*lesson);
            }));
        LetGo();
        co_yield Break;
    }
}

// ---- A lesson

Core::Coroutines::Coroutine MetaTutorialManager::Give(LessonRef lesson) {
    SetIsBackEnabled(false);
    SetIsInputEnabled(false);
    // The FindTarget in Teach has used up the hub's leave, and the loop below asks for the same
    // first step again.
    _mayProceed = true; // it has just been asked for
    // Goes on by 1 after a click and by 0 if the target has vanished without one, so that the same
    // step is waited for and shown again.
    for (size_t i = 0; i < lesson->Steps.size(); i += _isClicked) {
        const auto& step = lesson->Steps[i];
        auto target = FindTarget(step);
        for (float waited = 0; target.empty(); target = FindTarget(step)) {
            // Gives up only while touches are off, since he could do nothing himself. After a step
            // with LeavesInput they are on, and the wait has no limit.
            if (!_isInputEnabled && (waited > Patience || _elements->IsMessageShown())) {
                _log->Warn("Lesson {0}: step {1} doesn't come", lesson->Id, i + 1);
                Forget(*lesson); // until the next visit
                co_return;
            }
            if (waited >= ShadeTime) RemoveShade();
            co_yield LookInterval;
            // Time during which something blocks the screens doesn't count against the step.
            if (_blocker->BlockCount() == 0) waited += LookInterval;
        }
        _log->Info("MetaTutorial.Step Start => {0}, {1} [{2}/{3}]", static_cast<int>(lesson->Id), i + 1, i,
                   lesson->Steps.size());
        Show(step, target, [this, lesson, i] { Complete(*lesson, i); });
        const auto shown = _elements->GetUIElementTransform(target);
        float covered = 0; // seconds
        while (!_isClicked && shown && shown->Object()->IsActiveInScene()) {
            // Only an unbroken stretch counts: one moment in which the target can be clicked sets
            // it back to 0, and a block just halts it.
            if (_blocker->BlockCount() == 0)
                covered = CanBeClicked(step, target) ? 0 : covered + Kit::Time::UnscaledDelta();
            if (covered > 0) HoldList(*shown); // which may have grown, and pushed it out of sight
            if (covered > Patience) {          // by a window that was just opening
                _log->Warn("Lesson {0}: something lies over step {1}", lesson->Id, i + 1);
                Forget(*lesson);
                co_return;
            }
            if (HasCompany()) {
                Forget(*lesson);
                co_return;
            }
            if (_elements->IsMessageShown()) { // it lies below the shade
                _log->Warn("Lesson {0}: a message has come in step {1}", lesson->Id, i + 1);
                Forget(*lesson);
                co_return;
            }
            co_yield 0;
        }
        Hide();
        // Must follow Hide, which switches the touches off. A target that vanished without a click
        // doesn't give them back.
        if (_isClicked && step.LeavesInput) LetGo();
    }
}

// Gives the path of the step's target if it could be clicked now, or an empty one. The number from
// When both allows the step and picks the target among its like.
std::string MetaTutorialManager::FindOnScreen(const Step& step) {
    const auto about = step.When ? step.When(_progress) : std::optional(0);
    if (!about || !_elements->GetViewVisibility(step.Screen())) return {};
    if (step.Target == UIPathNodeId::None) return "/"; // the screen alone
    const auto path = _nodes->Find(step.Target, *about);
    if (path.empty()) return {};
    // Scrolls first, because a target outside the visible part of its list would fail the test
    // below.
    HoldList(*_elements->GetUIElementTransform(path));
    return CanBeClicked(step, path) ? path : "";
}

bool MetaTutorialManager::CanBeClicked(const Step& step, const std::string& target) const {
    // Some steps point at one thing and wait for a click on another, as with the list of rewards
    // and its next button; the one to be clicked counts.
    return _elements->CanBePressed(step.Click == UIPathNodeId::None ? target : _nodes->Find(step.Click));
}

std::string MetaTutorialManager::FindTarget(const Step& step) {
    const auto path = FindOnScreen(step);
    if (path.empty()) _heldList = {};
    if (step.AsksHub && !path.empty()) {
        if (!_mayProceed) _state->StartWaitingProceed(); // the hub may answer at once
        // Read only after the question, as the answer can arrive within the call. Each leave is
        // used up once; without one the step counts as not there yet, and the next look tries
        // again.
        return std::exchange(_mayProceed, false) ? path : "";
    }
    TakeTurnBack();
    return path;
}

void MetaTutorialManager::TakeTurnBack() {
    _mayProceed = false;
    _state->SetIsWaitingProceedSignal(false); // or it would give away its next one, too
}

void MetaTutorialManager::Show(const Step& step, const std::string& target, std::function<void()> onClicked) {
    // A step without a target is done as soon as its screen is there: it is completed at once,
    // with nothing shown and no click awaited.
    _isClicked = step.Target == UIPathNodeId::None;
    if (_isClicked) return onClicked();
    // Told in the click itself: the one on "Battle" leaves the room, and with it the lesson.
    _click = _elements->WaitButtonClick(step.Click == UIPathNodeId::None ? target : _nodes->Find(step.Click),
                                        [this, onClicked = std::move(onClicked)] {
                                            _isClicked = true;
                                            onClicked();
                                        });
    _state->StartVisualMaskStep();
    // Needed again at each step, because LetGo after a step with LeavesInput has switched the back
    // button on.
    SetIsBackEnabled(false);
    SetIsInputEnabled(true);
    // The view is kept from step to step, so the shade can stay while the next target is awaited.
    if (!_shown || !_shown->IsInitialized())
        _shown = _screens->ShowView<UI::ViewModels::MetaTutorial::MetaTutorialViewModel>();
    // The click is already awaited by now, so the step can be completed even without its pictures.
    if (!_shown) return;
    _shown->SetHintDirectionType(step.Hint.Direction);
    _shown->SetHintAnchor(step.Hint.Anchor);
    _shown->SetHintText(step.Hint.Text);
    _shown->SetHintOffset(step.Hint.Offset);
    _shown->SetFingerDirectionType(step.Finger.Direction);
    _shown->SetFingerOffset(step.Finger.Offset);
    std::vector<MaskParameters> masks;
    for (const auto& mask : step.Masks)
        masks.push_back(
            {.MaskType = mask.Type,
             .MaskOffset = mask.Offset,
             .MaskMargin = mask.Margin,
             .TargetUIPath = mask.Around == UIPathNodeId::None ? target : _nodes->Find(mask.Around)});
    _shown->SetMaskParameters(masks);
    _shown->SetIsShadeShown(!masks.empty()); // none where the target is the whole screen
    _shown->SetTargetUIPath(target);
}

// Ends a step but not the lesson: the shade stays alone and touches are off until the next Show.
// The listener is disposed for the case that the target went away without a click.
void MetaTutorialManager::Hide() {
    _heldList = {};
    if (const auto click = std::exchange(_click, nullptr)) click->Dispose();
    SetIsInputEnabled(false);
    if (_shown && _shown->IsInitialized()) _shown->ShowShadeAlone();
    _state->OnVisualStepHandled();
}

void MetaTutorialManager::RemoveShade() {
    if (const auto shown = std::exchange(_shown, nullptr)) shown->SafeDispose();
}

void MetaTutorialManager::HoldList(const Kit::UiRect& target) {
    // Climbs from the target to the nearest list around it and stops there; a target in no list is
    // left where it is.
    for (auto object = target.Object()->Parent(); object; object = object->Parent())
        if (const auto list = object->Get<Kit::ScrollView>()) {
            // Called at each look, so the hold on the same list is kept and not made anew.
            if (!_heldList.Is(list)) _heldList = HeldList(list);
            list->StopMovement();
            return list->Show(target);
        }
}

void MetaTutorialManager::Complete(const Lesson& lesson, size_t step) {
    const int id = static_cast<int>(lesson.Id);
    // Both count from 0, while the reported Substep counts from 1: the click on step 3 of
    // UpgradeCharacter saves the lesson and reports 4. Later steps are still reported, though the
    // lesson has left _left.
    if (static_cast<int>(step) == lesson.FinalStep) {
        Forget(lesson);
        _profile->SaveMetaTutorialScenario(id);
        Publish(Analytics::GameViewEventMetaTutorialScenarioSaved{.Step = id});
    }
    Publish(Analytics::GameViewEventMetaTutorialScenarioStepCompleted{.Step = id,
                                                                      .Substep = static_cast<int>(step) + 1});
}

// ---- What the player can press

void MetaTutorialManager::LetGo() {
    // May be called at any time, also without a lesson: the two setters act only on a change, and
    // the click and the view are taken out before they are disposed.
    SetIsInputEnabled(true);
    SetIsBackEnabled(true);
    _heldList = {};
    if (const auto click = std::exchange(_click, nullptr)) click->Dispose();
    _state->OnVisualStepHandled();
    RemoveShade();
}

void MetaTutorialManager::SetIsBackEnabled(bool isEnabled) {
    // Acts only on a change, so that each EnqueueDisable is matched by one DequeueDisable however
    // often this is called.
    if (std::exchange(_isBackEnabled, isEnabled) != isEnabled)
        isEnabled ? _nativeButtons->DequeueDisable() : _nativeButtons->EnqueueDisable();
}

void MetaTutorialManager::SetIsInputEnabled(bool isEnabled) {
    // Likewise only on a change, which spares the search through the whole scene for its inputs.
    if (std::exchange(_isInputEnabled, isEnabled) != isEnabled)
        MetaTutorialInputController().SetInputEnabled(isEnabled);
}

} // namespace Game::Client::Engine::MetaTutorial
