#pragma once

#include "Kit/Scene/Stage.h"
#include "Kit/Scene/UiRect.h"
#include "Kit/Scene/WaitingList.h"

namespace Kit {

struct Stage::State {
    std::vector<std::unique_ptr<Scene>> Scenes;
    Life Active; // of the scene that was chosen; it may be gone
    std::array<StepList, FrameSteps> Steps = {
        StepList(FrameStep::Input),      StepList(FrameStep::Start),     StepList(FrameStep::Update),
        StepList(FrameStep::Animation),  StepList(FrameStep::Skeletons), StepList(FrameStep::Followers),
        StepList(FrameStep::LateUpdate), StepList(FrameStep::Particles),
    };
    uint32_t Age = 0; // of the youngest component

    struct RunningRoutine {
        Handle<Component> Owner;
        Routine Body; // empty once it was stopped
    };
    std::vector<RunningRoutine> Routines;

    // What the layout step tells.
    WaitingList<SceneObject> ChildrenChanged;
    WaitingList<UiRect> RectsMoved;

    WaitingList<SceneObject> MarkedObjects;
    WaitingList<Component> MarkedComponents;
    // What has gone keeps its memory until the frame ends: one of its callbacks may be under way.
    std::vector<std::unique_ptr<Scene>> GoneScenes;
    std::vector<std::unique_ptr<SceneObject>> GoneObjects;
    std::vector<std::shared_ptr<Component>> GoneComponents;

    std::vector<Component*> Walks; // of all calls of ForEach that are under way, one behind the other

    StepList& List(FrameStep step) { return Steps[static_cast<size_t>(step)]; }
};

} // namespace Kit
