/*
 * Turns a wire into a listener that finds its target and value anew each time the event comes.
 */
#include "Kit/Scene/Wire.h"

namespace Kit {

void Wire::Connect() const {
    auto& event = *static_cast<Core::EventBase*>(Event->Address(Core::Whole(*From)));
    // Holds a copy, so the Wire itself may go; the members it points to must stay.
    event.AddListener([wire = *this](const void* argument) {
        if (!wire.To) return;
        void* target = Core::Whole(*wire.To);
        const auto* type = wire.Event->Member().Type;
        const auto value = wire.With.Empty() && type ? Core::Value(*type, argument) : wire.With;
        const auto kind = wire.Action->Member().Kind;
        if (kind == Core::MemberKind::Method || kind == Core::MemberKind::Event)
            wire.Action->Call(target, value);
        else
            wire.Action->Set(target, value);
    });
}

} // namespace Kit
