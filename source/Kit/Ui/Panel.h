#pragma once

#include "Kit/Scene/SceneObject.h"

namespace Kit {

/// What is bound on its object and below follows its source, down to the next panel. Its own members can be
/// bound too: they follow the source of the panel above.
class Panel : public Component {
    CLASS(Panel, Component)
    FIELD(For, Core::Ptr<const Core::ClassInfo>); // a list takes the template that is for the item's class
    COMPUTED(Source, const Core::Ref<Core::Rx::ReactiveObject>&) { return _source; }
    /// None leaves everything as it is.
    void SetSource(Core::Ref<Core::Rx::ReactiveObject> source);

protected:
    void OnDestroy() override { SetSource(nullptr); }

private:
    void Connect(const SceneObject& object);

    Core::Ref<Core::Rx::ReactiveObject> _source;
    std::vector<Core::Ref<Core::IDisposable>> _connections;
};

} // namespace Kit
