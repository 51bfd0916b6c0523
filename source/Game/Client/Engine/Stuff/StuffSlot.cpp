/*
 * Puts a copy of a fitting template below the slot when Stuff changes, and repaints it when
 * another member does. Show replaces the copy and notes in _receivers its graphics with their own
 * materials; Decorate then gives them Material and Tint, so the look carries over to the next
 * thing. Contexts and IsOptional are read only in Show.
 */
#include "Game/Client/Engine/Stuff/StuffSlot.h"

#include "Kit/Assets/Assets.h"
#include "Kit/Scene/ObjectTemplate.h"
#include "Kit/Ui/Label.h"

namespace Game::Client::Engine::Stuff {

MEMBERS(StuffSlot);

void StuffSlot::OnChanged(const Core::Member& member) {
    if (!_templates) return; // it hasn't woken yet
    if (member.Name == StuffMember_().Name)
        Show();
    else
        Decorate();
}

void StuffSlot::Show() {
    if (const auto before = std::exchange(_shown, {})) {
        before->Object()->SetActive(false);
        before->Object()->Destroy();
    }
    _receivers.clear();
    if (!Stuff() || Contexts.empty()) return;

    const auto has = [&](StuffContextType context) {
        return _templates->IsTemplateExists(context, Stuff()->Type);
    };
    const auto found = std::ranges::find_if(Contexts, has);
    if (found == Contexts.end() && IsOptional) return;
    // If no context has a template, the last one is tried all the same, so that the processor logs
    // which is missing.
    _shown = _templates->Process(found != Contexts.end() ? *found : Contexts.back(), Stuff(), Object());
    if (!_shown) return;
    // The materials must be noted before Decorate replaces them, or clearing Material couldn't
    // bring them back.
    for (const auto& graphic : _shown->EffectReceiversList)
        _receivers.emplace_back(graphic, graphic->Material);
    if (_receivers.empty())
        if (const auto first = _shown->Object()->GetBelow<Kit::Graphic>(Kit::Inactive::Include))
            _receivers.emplace_back(first, first->Material);
    Decorate();
    if (!IsOptional && _developers && _developers->MetaSettings.ShowDebugInfo()) ShowId();
}

void StuffSlot::ShowId() {
    const auto id =
        Kit::Assets::Find<Kit::ObjectTemplate>("common/bold")->Root().Copy({.Parent = _shown->Object()});
    id->Get<Kit::Label>()->SetText(std::to_string(Stuff()->StuffId));
}

void StuffSlot::Decorate() {
    for (const auto& [graphic, own] : _receivers) {
        if (!graphic) continue;
        graphic->Material = Material() ? Material() : own;
        graphic->MarkMaterialDirty();
        graphic->SetTint(Tint());
    }
}

} // namespace Game::Client::Engine::Stuff
