/*
 * Keeps as many slots as the longest list so far has needed. Show adds missing ones, fills the
 * first with Stuff and empties and hides the rest, on waking and at each change. OnEnable starts
 * the entrance clips.
 */
#include "Game/Client/Engine/Stuff/StuffList.h"

#include "Kit/Motion/ClipPlayer.h"
#include "Kit/Scene/UiRect.h"

namespace Game::Client::Engine::Stuff {

MEMBERS(StuffList);

void StuffList::Show() {
    while (_slots.size() < Stuff().size()) {
        const auto object = Kit::SceneObject::Create("Slot", Object());
        object->Get<Kit::UiRect>()->SetSize(SlotSize);
        _slots.push_back(object->Add<StuffSlot>());
        _slots.back()->Contexts = Contexts;
    }
    for (size_t i = 0; i < _slots.size(); ++i) {
        _slots[i]->SetStuff(i < Stuff().size() ? Stuff()[i] : nullptr);
        _slots[i]->Object()->SetActive(i < Stuff().size());
    }
}

void StuffList::OnEnable() {
    constexpr float Pause = 0.06f;
    if (!Entrance) return;
    for (size_t i = 0; i < _slots.size(); ++i) {
        const auto player = _slots[i]->Object()->GetOrAdd<Kit::ClipPlayer>();
        player->Clip = Entrance;
        // Slots begin 0.06 seconds apart: the third waits 0.12.
        player->Delay = Pause * static_cast<float>(i);
        player->IsUnscaled = true;
        player->Play();
    }
}

} // namespace Game::Client::Engine::Stuff
