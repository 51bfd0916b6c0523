#pragma once

#include "Core/Reflection/Value.h"
#include "Kit/Scene/Component.h"

namespace Kit {

/// What content lets an event do: call a method of another part, or set one of its members.
struct Wire {
    Handle<Component> From;
    const Core::BoundMember* Event;
    Handle<Living> To;
    const Core::BoundMember* Action;
    Core::Value With; // empty: the event's own argument

    /// Listens to the event from now on.
    void Connect() const;
};

} // namespace Kit
