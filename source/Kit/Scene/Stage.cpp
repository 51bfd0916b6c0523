#include "Kit/Scene/Stage.h"

#include "Kit/Base/Say.h"
#include "Kit/Scene/StageState.h"

namespace Kit {

namespace {

/// Layouts that answer each other for ever must not stop the frame; the rest waits for the next one.
constexpr int MostPasses = 10;

/// Takes the items that are there now; what the call adds waits.
template <class Items, class Call> void Drain(Items& items, Call call) {
    const size_t count = items.size();
    for (size_t i = 0; i < count; ++i)
        if (const auto item = items[i]) call(*item);
    items.erase(items.begin(), items.begin() + count);
}

} // namespace

Stage::State& Stage::Get() {
    static State state;
    return state;
}

void Stage::ForEach(const SceneObject& root, Order order, Core::FunctionRef<void(Component&)> call) {
    auto& walks = Get().Walks;
    const size_t begin = walks.size();
    root.EachBelow(Inactive::Include, [&](Component& component) {
        walks.push_back(&component);
        return true;
    });
    const size_t end = walks.size();
    for (size_t i = 0; i < end - begin; ++i)
        call(*walks[order == Order::ParentsFirst ? begin + i : end - 1 - i]);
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
    bool goesOn = false;
    Guarded(owner, [&] { goesOn = routine.MoveNext(); });
    return goesOn;
}

void Stage::RunRoutines(Wait::Moment moment) {
    auto& routines = Get().Routines;
    const size_t count = routines.size();
    for (size_t i = 0; i < count; ++i) {
        const auto [owner, body] = routines[i];
        if (!body || owner->IsMarked() || body.Current().When() != moment || !body.Current().IsOver())
            continue;
        if (!Step(body, *owner)) routines[i].Body = {};
    }
    std::erase_if(routines, [](const auto& routine) { return !routine.Body; });
}

void Stage::TellChanges() {
    auto& stage = Get();
    const auto tell = [](const SceneObject& object, ComponentCall call, void (Component::*callback)()) {
        for (size_t i = 0; i < object._components.size(); ++i) {
            auto& component = *object._components[i];
            if (component._isAwake && !component._isDestroyed && component.Has(call))
                Guarded(component, [&] { (component.*callback)(); });
        }
    };
    if (stage.IsTelling) return; // whoever asks for it again is being told
    stage.IsTelling = true;
    for (int pass = 0; pass < MostPasses; ++pass) {
        if (stage.ChildrenChanged.empty() && stage.RectsMoved.empty()) break;
        Drain(stage.ChildrenChanged, [&](SceneObject& object) {
            object._areChildrenNoted = false;
            tell(object, ComponentCall::ChildrenChanged, &Component::OnChildrenChanged);
        });
        Drain(stage.RectsMoved, [&](UiRect& rect) {
            const auto size = rect.Size();
            if (std::exchange(rect._toldSize, size) == size) return;
            tell(*rect.Object(), ComponentCall::RectChanged, &Component::OnRectChanged);
        });
    }
    stage.IsTelling = false;
}

void Stage::DestroyMarked() {
    auto& stage = Get();
    Drain(stage.MarkedComponents, [](Component& component) { component.DestroyNow(); });
    Drain(stage.MarkedObjects, [](SceneObject& object) { object.DestroyNow(); });
    const auto components = std::exchange(stage.GoneComponents, {});
    const auto objects = std::exchange(stage.GoneObjects, {});
    const auto scenes = std::exchange(stage.GoneScenes, {});
}

void Stage::Focus(bool hasFocus) {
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

void Stage::Clear() {
    while (!Get().Scenes.empty()) Get().Scenes.back()->Unload();
    DestroyMarked();
}

} // namespace Kit
