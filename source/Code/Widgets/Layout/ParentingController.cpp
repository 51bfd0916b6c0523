#include "Code/Widgets/Layout/ParentingController.h"

namespace Code::Widgets {

MEMBERS(ParentingController);

void ParentingController::OnChanged(const Core::Member& member) {
    auto shown = Shown();
    if (member.Name == TemplateMember_().Name) {
        Object()->DestroyChildren();
        shown = Template() ? Template()->Root().Copy({.Parent = Object()}) : nullptr;
    }
    if (!shown) return;
    shown->SetParent(Object());
    shown->Transform().SetLocalScale({1, 1, 1});
    if (const auto rectangle = shown->Get<Kit::UiRect>()) rectangle->FillParent();
}

} // namespace Code::Widgets
