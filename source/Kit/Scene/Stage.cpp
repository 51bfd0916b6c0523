/*
 * Drives the scenes through a frame: Advance runs the steps in a fixed order, and EndFrame resumes
 * the routines that wait for it and then destroys what was marked. All of it works on one shared
 * state with lists per step, queues of changes and lists of what is gone. Callbacks may change the
 * scenes at nearly any point, so walks work on noted components and memory is freed only in
 * DestroyMarked.
 */
#include "Kit/Scene/Stage.h"

#include "Kit/Base/Say.h"
#include "Kit/Scene/StageState.h"

namespace Kit {

namespace {

/// Layouts that answer each other for ever must not stop the frame; the rest waits for the next one.
constexpr int MostPasses = 10;

} // namespace

Stage::State& Stage::Get() {
    static State state;
    return state;
}

void Stage::ForEach(const SceneObject& root, Walk walk, Core::FunctionRef<void(Component&)> call) {
    // All walks share one stack. A walk started inside a callback notes its components above end
    // and cuts them off again, so the section of the outer one stays whole. With begin 2 and end
    // 5, children first visits 4, 3, 2. Access is by index because an inner walk may make the
    // vector grow and move.
    auto& walks = Get().Walks;
    const size_t begin = walks.size();
    const auto note = [&](Component& component) {
        walks.push_back(&component);
        return true;
    };
    walk == Walk::Here ? root.EachHere(note) : root.EachBelow(Inactive::Include, note);
    const size_t end = walks.size();
    for (size_t i = 0; i < end - begin; ++i)
        call(*walks[walk == Walk::ChildrenFirst ? end - 1 - i : begin + i]);
    walks.resize(begin);
}

void Stage::Advance() {
    Run(FrameStep::Input);
    Run(FrameStep::Start);
    Run(FrameStep::Update);
    RunRoutines(Wait::Moment::Frame);
    Run(FrameStep::Animation);
    Run(FrameStep::Skeletons);
    Run(FrameStep::Followers);
    // Told before LateUpdate, so that it sees settled layouts, and again after it, so that its own
    // changes are answered in the same frame.
    TellChanges();
    Run(FrameStep::LateUpdate);
    TellChanges();
    Run(FrameStep::Particles);
}

void Stage::EndFrame() {
    RunRoutines(Wait::Moment::EndOfFrame);
    DestroyMarked();
}

void Stage::Run(FrameStep step) {
    auto& list = Get().List(step);
    switch (step) {
    case FrameStep::Start: return list.Run([](Component& component) { component.Start(); });
    case FrameStep::Update:
        return list.Run([](Component& component) { Guarded(component, [&] { component.OnUpdate(); }); });
    case FrameStep::LateUpdate:
        return list.Run([](Component& component) { Guarded(component, [&] { component.OnLateUpdate(); }); });
    default:
        return list.Run([](Component& component) { Guarded(component, [&] { component.OnAdvance(); }); });
    }
}

bool Stage::Step(const Routine& routine, const Component& owner) {
    // Stays false unless MoveNext returns true, so a routine that breaks off is dropped like one
    // that has finished.
    bool goesOn = false;
    Guarded(owner, [&] { goesOn = routine.MoveNext(); });
    return goesOn;
}

void Stage::RunRoutines(Wait::Moment moment) {
    auto& routines = Get().Routines;
    // Routines started during this pass lie beyond count and wait for the next one.
    const size_t count = routines.size();
    for (size_t i = 0; i < count; ++i) {
        // Copies, since a step may start another routine and move the vector. Finished ones are
        // only emptied here and erased after the loop, which keeps the indices steady.
        const auto [owner, body] = routines[i];
        if (!body || owner->IsMarked() || body.Current().When() != moment || !body.Current().IsOver())
            continue;
        if (!Step(body, *owner)) routines[i].Body = {};
    }
    std::erase_if(routines, [](const auto& routine) { return !routine.Body; });
}

void Stage::Tell(const SceneObject& object, ComponentCall call, void (Component::*callback)()) {
    ForEach(object, Walk::Here, [&](Component& component) {
        // Asked right before each call, since an earlier callback of the same walk may have
        // destroyed this component.
        if (component._isAwake && !component._isDestroyed && component.Has(call))
            Guarded(component, [&] { (component.*callback)(); });
    });
}

void Stage::TellChanges() {
    auto& stage = Get();
    for (int pass = 0; pass < MostPasses; ++pass) {
        if (stage.ChildrenChanged.IsEmpty() && stage.RectsMoved.IsEmpty()) return;
        stage.ChildrenChanged.Drain([&](SceneObject& object) {
            // Cleared before the callbacks, so that one which changes the children again can queue
            // the object for another round.
            object._areChildrenNoted = false;
            Tell(object, ComponentCall::ChildrenChanged, &Component::OnChildrenChanged);
        });
        stage.RectsMoved.Drain([&](UiRect& rect) {
            const auto size = rect.Size();
            const bool isNumber = size == size; // else it would never be the same again
            // Compares with the size last told: a width that went from 100 to 120 and back to 100
            // since then calls nothing.
            if (std::exchange(rect._toldSize, size) == size || !isNumber) return;
            Tell(*rect.Object(), ComponentCall::RectChanged, &Component::OnRectChanged);
        });
    }
}

void Stage::DestroyMarked() {
    auto& stage = Get();
    // Components go before objects, and what either leaves behind is freed in this same call.
    stage.MarkedComponents.Drain([](Component& component) { component.DestroyNow(); });
    stage.MarkedObjects.Drain([](SceneObject& object) { object.DestroyNow(); });
    // The lists are emptied before anything is freed, so a destructor that adds to them meets a
    // fresh one. Locals end in reverse order: scenes, then objects, then components.
    const auto components = std::exchange(stage.GoneComponents, {});
    const auto objects = std::exchange(stage.GoneObjects, {});
    const auto scenes = std::exchange(stage.GoneScenes, {});
}

void Stage::Focus(bool hasFocus) {
    // The handles are gathered first, so a callback may destroy components; those that have ended
    // are skipped.
    for (const auto& component : Scene::FindAll<Component>())
        if (component) Guarded(*component, [&] { component->OnFocus(hasFocus); });
}

void Stage::Pause(bool isPaused) {
    for (const auto& component : Scene::FindAll<Component>())
        if (component) Guarded(*component, [&] { component->OnPause(isPaused); });
}

void Stage::Quit() {
    for (const auto& component : Scene::FindAll<Component>())
        if (component) Guarded(*component, [&] { component->OnQuit(); });
}

// Unload takes its scene off the list at once, so the loop moves on, and it also catches scenes
// that callbacks create meanwhile.
void Stage::Clear() {
    while (!Get().Scenes.empty()) Get().Scenes.back()->Unload();
    DestroyMarked();
}

} // namespace Kit
