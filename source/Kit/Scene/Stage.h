#pragma once

#include "Kit/Scene/Scene.h"
#include "Kit/Scene/StepList.h"

namespace Kit {

/// What drives the scenes through a frame. App calls it; components never need to.
class Stage {
public:
    static void Run(FrameStep step);
    /// OnChildrenChanged and OnRectChanged, until nothing changes any more.
    static void TellChanges();
    /// Objects and components that are marked for destruction go.
    static void DestroyMarked();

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

    enum class Order { ParentsFirst, ChildrenFirst };
    /// Calls something for the components that are here and below now, whatever that does to them.
    static void ForEach(const SceneObject& root, Order order, Core::FunctionRef<void(Component&)> call);
};

} // namespace Kit
