/*
 * Keeps one panel for each item shown and matches panels to items anew whenever the list changes
 * or grows. SetItems and OnUpdate only decide how many items to show; Show does the matching,
 * first by the same source, then from the idle panels of the same template, and last by a new
 * copy.
 */
#include "Kit/Ui/ItemList.h"

namespace Kit {

MEMBERS(ItemList);

namespace {

/// Some items decide themselves whether they are seen.
bool BindsActive(const SceneObject& object) {
    return std::ranges::any_of(object.Bindings(), [&](const Binding& binding) {
        return binding.Part.Get() == &object && binding.Member->Name() == "Active";
    });
}

} // namespace

void ItemList::SetItems(List items) {
    _items = std::move(items);
    // What is already shown never shrinks to AtOnce. With 25 items, AtOnce 10 and nothing shown
    // yet, 10 come now, 20 with the next update and then all 25.
    Show(AtOnce > 0 ? std::max(_shown.size(), static_cast<size_t>(AtOnce)) : _items.size());
}

void ItemList::OnUpdate() {
    if (_shown.size() < _items.size()) Show(_shown.size() + static_cast<size_t>(AtOnce));
}

void ItemList::Show(size_t count) {
    const List items(_items.begin(), _items.begin() + static_cast<ptrdiff_t>(std::min(count, _items.size())));
    auto before = std::exchange(_shown, {});
    const auto take = [&](const auto& item) -> Handle<Panel> {
        const auto found =
            std::ranges::find_if(before, [&](const auto& panel) { return panel && panel->Source() == item; });
        // The handle is moved out, so an item that is in the list twice gets a second panel, and
        // only panels without an item remain in before.
        return found != before.end() ? std::exchange(*found, {}) : nullptr;
    };
    for (const auto& item : items) _shown.push_back(take(item));
    for (const auto& panel : before) {
        if (!panel) continue;
        panel->Object()->SetActive(false);
        // The template is found by the source's class, so this has to come before the source is
        // cleared.
        _idle.emplace_back(&TemplateFor(panel->Source()->Class()), panel);
        panel->SetSource(nullptr);
    }
    for (size_t i = 0; i < items.size(); ++i) {
        auto& panel = _shown[i];
        if (!panel) {
            panel = NewCopy(TemplateFor(items[i]->Class()));
            panel->SetSource(items[i]);
        }
        panel->Object()->SetSiblingIndex(static_cast<int>(i));
        if (!BindsActive(*panel->Object())) panel->Object()->SetActive(true);
    }
}

const ObjectTemplate& ItemList::TemplateFor(const Core::ClassInfo& item) const {
    if (Template) return *Template;
    // The first match counts, so a template for a derived class has to stand before one for its
    // base.
    for (const auto& candidate : Templates) {
        const auto panel = candidate->Root().Get<Panel>();
        if (panel && panel->For && item.IsA(*panel->For)) return *candidate;
    }
    Core::Fail(Core::ErrorKind::KeyNotFound, "Could not find any template matching type {0}", item.Name());
}

Handle<Panel> ItemList::NewCopy(const ObjectTemplate& of) {
    const auto found = std::ranges::find(_idle, &of, &decltype(_idle)::value_type::first);
    if (found != _idle.end()) {
        const auto panel = found->second;
        _idle.erase(found);
        return panel;
    }
    return of.Root().Copy({.Parent = Object(), .IsInactive = true})->GetOrAdd<Panel>();
}

} // namespace Kit
