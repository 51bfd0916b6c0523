/*
 * Keeps a component in step with its object and tells it of the changes. Settle compares what
 * should hold with what was last told, wakes the component once, and then switches it on or off,
 * entering it in the stage's lists of frame steps or noting that it leaves. Destroy only marks and
 * queues; DestroyNow switches off, tells and removes at once. Handlers run guarded, and flags
 * change before them, so that a handler may call back in.
 */
#include "Kit/Scene/Component.h"

#include "Kit/Base/Say.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Scene/StageState.h"

namespace Kit {

MEMBERS(Component);

Component::~Component() = default;

Handle<SceneObject> Component::Object() const {
    return _object ? Handle(*_object) : nullptr;
}

Handle<Kit::Transform> Component::Transform() const {
    return _object ? Handle(_object->Transform()) : nullptr;
}

Handle<UiRect> Component::Rectangle() const {
    return As<UiRect>(Transform());
}

void Component::SetEnabled(bool enabled) {
    _isEnabled = enabled;
    Settle();
}

bool Component::IsActive() const {
    return _isEnabled && !_isLeaving && _object && _object->_isActive;
}

std::string Component::Describe() const {
    const auto name = std::string(Class().ShortName());
    return _object ? fmt::format("{} ({})", _object->Path(), name) : name;
}

void Component::Settle() {
    if (!_object || _isDestroyed) return;
    // Routines depend on the object being active, not on the component being enabled.
    if (!_object->_isActive) StopRoutines();
    // A disabled component wakes too if its object is active. Services are injected first, so
    // OnWake can use them.
    if (_object->_isActive && !_isAwake) {
        _isAwake = true;
        Guarded(*this, [&] {
            if (const auto scene = _object->Scene(); scene && scene->Services())
                scene->Services()->Inject(*this);
        });
        Guarded(*this, [&] { OnWake(); });
    }
    // Asked after OnWake, which may have changed the answer.
    const bool isOn = IsActive();
    if (isOn == _isOn) return;
    _isOn = isOn;
    if (isOn) {
        EnterSteps();
        if (Has(ComponentCall::RectChanged))
            if (const auto rectangle = Rectangle()) Stage::Get().RectsMoved.Add(*rectangle);
        Guarded(*this, [&] { OnAppear(); });
        Guarded(*this, [&] { OnEnable(); });
    } else {
        LeaveSteps();
        Guarded(*this, [&] { OnVanish(); });
        Guarded(*this, [&] { OnDisable(); });
    }
}

void Component::EnterSteps() {
    auto& stage = Stage::Get();
    // With a Start to come, the other lists wait: Start sets the flag and enters again.
    if (!_isStarted && Has(ComponentCall::Start)) return stage.List(FrameStep::Start).Add(*this);
    _isStarted = true;
    if (Has(ComponentCall::Update)) stage.List(FrameStep::Update).Add(*this);
    if (Has(ComponentCall::LateUpdate)) stage.List(FrameStep::LateUpdate).Add(*this);
    if (Has(ComponentCall::Advance) && _isAdvancing) stage.List(_traits->AdvanceStep).Add(*this);
}

void Component::LeaveSteps() {
    // The shift binds before the mask: _steps of binary 101 means the steps 0 and 2.
    for (int step = 0; step < FrameSteps; ++step)
        if (_steps >> step & 1) Stage::Get().Steps[step].NoteLeaving();
}

// Decides whether a listed component is still due, as leaving is merely noted on the list.
bool Component::TakesPartIn(FrameStep step) const {
    if (!_isOn || IsMarked()) return false;
    if (step == FrameStep::Start) return !_isStarted;
    const bool isAdvance = step == _traits->AdvanceStep && Has(ComponentCall::Advance);
    return !isAdvance || _isAdvancing;
}

bool Component::IsMarked() const {
    return _isMarked || !_object || _object->_isDoomed;
}

void Component::Start() {
    _isStarted = true;
    EnterSteps();
    LeaveSteps();
    Guarded(*this, [&] { OnStart(); });
}

void Component::SetAdvancing(bool advancing) {
    if (_isAdvancing == advancing) return;
    _isAdvancing = advancing;
    // The flag is enough here: EnterSteps reads it later.
    if (!_isOn || !_isStarted) return;
    if (advancing)
        EnterSteps();
    else
        LeaveSteps();
}

Routine Component::StartRoutine(Routine routine) {
    if (!_object || !_object->_isActive || _isDestroyed)
        Core::Fail(Core::ErrorKind::InvalidOperation, "{0} can't start a routine: it isn't active",
                   Describe());
    _hasRoutines = true;
    auto& routines = Stage::Get().Routines;
    // An index, not a reference: the first step runs at once and may start further routines, which
    // can move the vector's contents.
    const size_t place = routines.size();
    routines.push_back({*this, routine});
    if (!Stage::Step(routine, *this)) routines[place].Body = {};
    return routine;
}

void Component::StopRoutine(const Routine& routine) {
    auto& routines = Stage::Get().Routines;
    for (size_t i = 0; i < routines.size(); ++i) // as in StopRoutines
        if (routines[i].Body == routine) const auto body = std::exchange(routines[i].Body, {});
}

void Component::StopRoutines() {
    if (!std::exchange(_hasRoutines, false)) return;
    auto& routines = Stage::Get().Routines;
    // The slot is emptied before the body is destroyed, and the slot itself stays, so places held
    // elsewhere remain right.
    for (size_t i = 0; i < routines.size(); ++i) // what a body holds may stop others when it goes
        if (routines[i].Owner == *this) const auto body = std::exchange(routines[i].Body, {});
}

void Component::Destroy() {
    if (!_object || std::exchange(_isMarked, true)) return;
    LeaveSteps();
    Stage::Get().MarkedComponents.Add(*this);
}

void Component::DestroyNow() {
    if (!_object || _isDestroyed) return;
    if (this == &_object->Transform())
        Core::Fail(Core::ErrorKind::InvalidOperation, "{0}: a transform goes with its object", Describe());
    // Settle must run before TellDestroyed, because it does nothing once _isDestroyed is set: so
    // OnVanish and OnDisable come before OnDestroy.
    _isLeaving = true;
    Settle();
    TellDestroyed();
    // Tested again, since the handlers may have detached it meanwhile.
    if (_object) _object->Remove(*this);
}

void Component::TellDestroyed() {
    if (std::exchange(_isDestroyed, true)) return;
    StopRoutines();
    Guarded(*this, [&] { OnDestroy(); });
}

} // namespace Kit
