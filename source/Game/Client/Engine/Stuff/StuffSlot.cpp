#include "Game/Client/Engine/Stuff/StuffSlot.h"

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
    _shown = _templates->Process(found != Contexts.end() ? *found : Contexts.back(), Stuff(), Object());
    if (!_shown) return;
    for (const auto& graphic : _shown->EffectReceiversList)
        _receivers.emplace_back(graphic, graphic->Material);
    if (_receivers.empty())
        if (const auto first = _shown->Object()->GetBelow<Kit::Graphic>(Kit::Inactive::Include))
            _receivers.emplace_back(first, first->Material);
    Decorate();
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
