#pragma once

#include "Kit/Scene/Component.h"

namespace Kit {

/// The components that take part in one step of the frame, by order number and age.
class StepList {
public:
    explicit StepList(FrameStep step) : _step(step) {}

    void Add(Component& component);
    /// Some component takes part no more; it goes before the next run.
    void NoteLeaving() { _isChanged = true; }
    /// Calls those that were there when it began, each if it still takes part when its turn comes.
    void Run(void (*call)(Component& component));

    int Count() const { return static_cast<int>(_entries.size()); }

private:
    struct Entry {
        int Order;
        uint32_t Age;
        Component* Target;
        Life TargetLife;
    };
    void Tidy();

    FrameStep _step;
    bool _isChanged = false;
    std::vector<Entry> _entries;
};

} // namespace Kit
