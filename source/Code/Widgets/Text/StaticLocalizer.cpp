/*
 * Collects labels whose text is a key in braces once on waking, and fills them with translations
 * each time the object is enabled. The keys are kept apart because SetText overwrites them in the
 * labels.
 */
#include "Code/Widgets/Text/StaticLocalizer.h"

#include "Kit/Scene/SceneObject.h"

namespace Code::Widgets {

MEMBERS(StaticLocalizer);

namespace {

bool IsBound(const Kit::Label& label) {
    return std::ranges::any_of(label.Object()->Bindings(), [&](const Kit::Binding& binding) {
        return binding.Part.Get() == &label && binding.Member->Name() == "Text";
    });
}

/// Empty when it is no key.
std::string_view KeyIn(std::string_view text) {
    constexpr std::string_view Frame = "{ }";
    // Frame serves as a set of characters here and below: "{ TAKE_BUTTON }" yields TAKE_BUTTON.
    // Texts of three characters or fewer are never keys.
    if (text.size() <= Frame.size() || !text.starts_with('{') || !text.ends_with('}')) return {};
    const auto first = text.find_first_not_of(Frame);
    if (first == text.npos) return {};
    return text.substr(first, text.find_last_not_of(Frame) + 1 - first);
}

} // namespace

void StaticLocalizer::OnWake() {
    for (const auto& label : Object()->GetAllBelow<Kit::Label>(Kit::Inactive::Include))
        if (const auto key = KeyIn(label->Text()); !key.empty() && !IsBound(*label))
            _keys.emplace_back(label, key);
}

void StaticLocalizer::OnEnable() {
    if (!_localizer) Core::Fail(Core::ErrorKind::InvalidOperation, "the scene has no services");
    // A label may have gone since waking, so its handle is tested.
    for (const auto& [label, key] : _keys)
        if (label) label->SetText(_localizer->Localize(key));
}

} // namespace Code::Widgets
