/*
 * Connects bindings to one source at a time, and disposes of the old connections before it makes
 * new ones.
 */
#include "Kit/Ui/Panel.h"

namespace Kit {

MEMBERS(Panel);

void Panel::SetSource(Core::Ref<Core::Rx::ReactiveObject> source) {
    if (source == _source) return;
    for (const auto& connection : std::exchange(_connections, {})) connection->Dispose();
    _source = std::move(source);
    if (_source) Connect(*Object());
}

void Panel::Connect(const SceneObject& object) {
    const auto inner = object.Get<Panel>();
    const bool isInner = inner && inner.Get() != this;
    for (const auto& binding : object.Bindings()) {
        // On an inner panel's object only the bindings of that panel itself are taken; everywhere
        // else it is all but those of this panel.
        const bool isOfPanel = inner && binding.Part == Handle<Living>(*inner);
        if (isOfPanel != isInner) continue;
        if (auto connection = binding.Connect(_source)) _connections.push_back(std::move(connection));
    }
    if (isInner) return;
    for (int i = 0; i < object.ChildCount(); ++i) Connect(*object.Child(i));
}

} // namespace Kit
