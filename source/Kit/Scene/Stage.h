#pragma once

#include "Kit/Scene/Scene.h"
#include "Kit/Scene/StepList.h"

namespace Kit {

/// What drives the scenes through a frame. App calls it; components never need to.
class Stage {
public:
    /// From the touches to the particles: all that happens before the frame is drawn.
    static void Advance();
    /// What waits for the end of the frame, then the end of what is marked for destruction.
    static void EndFrame();
    /// OnChildrenChanged and OnRectChanged, until nothing changes any more.
    static void TellChanges();

    static void Focus(bool hasFocus);
    static void Pause(bool isPaused);
    static void Quit();

    /// Unloads all scenes: the end of the program or of a test.
    static void Clear();

private:
    friend class Component;
    friend class Scene;
    friend class SceneObject;
    friend class Transform;

    struct State;
    static State& Get();
    /// Lets a routine go on to its next wait; false when it has ended.
    static bool Step(const Routine& routine, const Component& owner);

    static void Run(FrameStep step);
    static void RunRoutines(Wait::Moment moment);
    static void DestroyMarked();

    enum class Walk { Here, ParentsFirst, ChildrenFirst };
    /// Calls something for the components that are here, or also below, now; whatever that does to them.
    static void ForEach(const SceneObject& root, Walk walk, Core::FunctionRef<void(Component&)> call);
    static void Tell(const SceneObject& object, ComponentCall call, void (Component::*callback)());
};

} // namespace Kit
