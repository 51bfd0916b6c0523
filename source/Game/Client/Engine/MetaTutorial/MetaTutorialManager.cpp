#include "Game/Client/Engine/MetaTutorial/MetaTutorialManager.h"

#include "Core/Client/Engine/UI/Views/MessageBox/MessageBoxViewModel.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/MetaTutorial/MetaTutorialViewModel.h"

namespace Game::Client::Engine::MetaTutorial {

using Core::Client::Engine::UI::Views::MessageBox::MessageBoxViewModel;
using Core::Coroutines::YieldData;

namespace {

constexpr float LookInterval = 0.16f; // seconds
constexpr float Patience = 5;         // seconds in which a next step has to come while nothing can be pressed

} // namespace

MetaTutorialManager::MetaTutorialManager(Core::Dep<UserProfile::UserProfileController> profile,
                                         Core::Dep<SeenEntities::SeenEntitiesManager> seen,
                                         Core::Dep<Rooms::IRoomController> rooms,
                                         Core::Dep<Core::Coroutines::ICoroutineManager> coroutines)
    : _progress(std::move(profile), std::move(seen), std::move(rooms))
    , _flows(std::move(coroutines)) {}

void MetaTutorialManager::Initialize() {
    if (_state->IsTutorialFinished()) return;
    Reset();
    _left = LessonsLeft(*_profile);
    _hub = _state->ProceedSignal().Subscribe([this](bool) { _mayProceed = true; });
    _flows.Run(Teach());
}

void MetaTutorialManager::Reset() {
    _flows.Kill();
    _hub = nullptr;
    if (const auto shown = std::exchange(_shown, nullptr)) shown->SafeDispose();
    _state->Initialize();
    SetIsTeaching(false);
    _left.clear();
}

Core::Rx::Observable<bool> MetaTutorialManager::SkipMetaTutorial() {
    for (const auto& lesson : _left)
        Publish(Analytics::GameViewEventMetaTutorialScenarioSaved{.Step = static_cast<int>(lesson->Id),
                                                                  .IsSkipped = true});
    return _profile->SkipMetaTutorial();
}

// ---- Which lesson comes next

Core::Coroutines::Coroutine MetaTutorialManager::Teach() {
    while (!_left.empty()) {
        const auto next =
            std::ranges::find_if(_left, [this](const auto& lesson) { return MayBegin(*lesson); });
        if (next == _left.end()) _state->SetIsWaitingProceedSignal(false);
        if (next == _left.end() || FindTarget((*next)->Steps[0]).empty())
            co_yield LookInterval;
        else
            co_yield YieldData::Join(Give(*next));
    }
}

bool MetaTutorialManager::MayBegin(const Lesson& lesson) const {
    const auto& learnt = _profile->SavedMetaTutorialScenarios();
    const bool isAfter = lesson.After == MetaTutorialSteps::None ||
                         std::ranges::find(learnt, static_cast<uint8_t>(lesson.After)) != learnt.end();
    return isAfter && !_profile->IsMetaTutorialSkipped() && _profile->HasFeatures(lesson.Features) &&
           (!lesson.Steps[0].When || lesson.Steps[0].When(_progress));
}

// ---- A lesson

Core::Coroutines::Coroutine MetaTutorialManager::Give(Core::Ptr<const Lesson> lesson) {
    SetIsTeaching(true);
    _mayProceed = true; // it has just been asked for
    for (size_t i = 0; i < lesson->Steps.size(); ++i) {
        const auto& step = lesson->Steps[i];
        auto target = FindTarget(step);
        for (float waited = 0; target.empty(); target = FindTarget(step)) {
            const bool isInterrupted = _elements->GetViewVisibility(Core::ClassOf<MessageBoxViewModel>());
            if (!_isInputEnabled && (isInterrupted || waited > Patience)) {
                _log->Warn("Lesson {0}: step {1} doesn't come", lesson->Id, i + 1);
                std::erase(_left, lesson); // until the next visit
                SetIsTeaching(false);
                co_return;
            }
            co_yield LookInterval;
            if (_blocker->BlockCount() == 0) waited += LookInterval;
        }
        _log->Info("MetaTutorial.Step Start => {0}, {1} [{2}/{3}]", static_cast<int>(lesson->Id), i + 1, i,
                   lesson->Steps.size());
        Show(step, target, [this, lesson, i] { Complete(*lesson, i); });
        while (!_isClicked) co_yield 0;
        Hide(step);
    }
    SetIsTeaching(false);
}

std::string MetaTutorialManager::FindOnScreen(const Step& step) const {
    const auto about = step.When ? step.When(_progress) : std::optional(0);
    if (!about || !_elements->GetViewVisibility(step.Screen())) return {};
    if (step.Target == UIPathNodeId::None) return "/"; // the screen alone
    const auto path = _nodes->Find(step.Target, *about);
    return _elements->CanBePressed(step.Click == UIPathNodeId::None ? path : _nodes->Find(step.Click)) ? path : "";
}

std::string MetaTutorialManager::FindTarget(const Step& step) {
    const auto path = FindOnScreen(step);
    if (step.AsksHub && !path.empty()) {
        if (!_mayProceed) _state->StartWaitingProceed(); // the hub may answer at once
        return std::exchange(_mayProceed, false) ? path : "";
    }
    _state->SetIsWaitingProceedSignal(false); // or it would give away its next turn
    return path;
}

void MetaTutorialManager::Show(const Step& step, const std::string& target, std::function<void()> onClicked) {
    _isClicked = step.Target == UIPathNodeId::None;
    if (_isClicked) return onClicked();
    if (step.HoldsList) HoldList(target);
    // Told in the click itself: the one on "Battle" leaves the room, and with it the lesson.
    _elements->WaitButtonClick(step.Click == UIPathNodeId::None ? target : _nodes->Find(step.Click),
                               [this, onClicked = std::move(onClicked)] {
                                   _isClicked = true;
                                   onClicked();
                               });
    _state->StartVisualMaskStep();
    SetInputEnabled(true);
    _shown = _screens->ShowView<UI::ViewModels::MetaTutorial::MetaTutorialViewModel>();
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
    _shown->SetTargetUIPath(target);
}

void MetaTutorialManager::Hide(const Step& step) {
    _heldList = {};
    if (const auto shown = std::exchange(_shown, nullptr)) shown->SafeDispose();
    if (!step.LeavesInput) SetInputEnabled(false);
    _state->OnVisualStepHandled();
}

void MetaTutorialManager::HoldList(const std::string& target) {
    const auto row = _elements->GetUIElementTransform(target);
    for (auto object = row->Object()->Parent(); object; object = object->Parent())
        if (const auto list = object->Get<Kit::ScrollView>()) {
            _heldList = HeldList(list);
            list->StopMovement();
            list->Show(*row);
            return;
        }
}

void MetaTutorialManager::Complete(const Lesson& lesson, size_t step) {
    const int id = static_cast<int>(lesson.Id);
    if (static_cast<int>(step) == lesson.FinalStep) {
        std::erase(_left, Core::Ptr<const Lesson>(&lesson));
        _profile->SaveMetaTutorialScenario(id);
        Publish(Analytics::GameViewEventMetaTutorialScenarioSaved{.Step = id});
    }
    Publish(Analytics::GameViewEventMetaTutorialScenarioStepCompleted{.Step = id,
                                                                      .Substep = static_cast<int>(step) + 1});
}

// ---- What the player can press

void MetaTutorialManager::SetIsTeaching(bool isTeaching) {
    if (std::exchange(_isTeaching, isTeaching) != isTeaching)
        isTeaching ? _nativeButtons->EnqueueDisable() : _nativeButtons->DequeueDisable();
    SetInputEnabled(!isTeaching);
}

void MetaTutorialManager::SetInputEnabled(bool isEnabled) {
    if (std::exchange(_isInputEnabled, isEnabled) != isEnabled)
        MetaTutorialInputController().SetInputEnabled(isEnabled);
}

} // namespace Game::Client::Engine::MetaTutorial
