#pragma once

#include "Kit/Scene/ObjectTemplate.h"
#include "Kit/Ui/Panel.h"

namespace Kit {

/// Shows each of its items by a copy of a template, below its object and in their order. Copies of items that
/// stay are kept, those of items that go serve others.
class ItemList : public Component {
    CLASS(ItemList, Component)
    FIELD(Template, Core::Ref<const ObjectTemplate>);
    /// In its place, for items of several classes.
    FIELD(Templates, Core::List<Core::Ref<const ObjectTemplate>>);
    FIELD(AtOnce, int) = 0; // so many come with each frame, for lists that are longer than what is in sight
public:
    using List = Core::List<Core::Ref<Core::Rx::ReactiveObject>>;

    COMPUTED(Items, const List&) { return _items; }
    void SetItems(List items);

protected:
    void OnUpdate() override;

private:
    void Show(size_t count); // the first ones
    const ObjectTemplate& TemplateFor(const Core::ClassInfo& item) const;
    Handle<Panel> NewCopy(const ObjectTemplate& of);

    List _items;
    std::vector<Handle<Panel>> _shown; // as many as items, or fewer while they still come
    std::vector<std::pair<const ObjectTemplate*, Handle<Panel>>> _idle;
};

} // namespace Kit
