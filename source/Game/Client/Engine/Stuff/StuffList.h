#pragma once

#include "Game/Client/Engine/Stuff/StuffSlot.h"
#include "Kit/Motion/Clip.h"

namespace Game::Client::Engine::Stuff {

/// Shows several things, each in a slot below its object. A layout beside it puts them into a row:
///     { "type": "StuffList", "Contexts": ["SmallReward"], "SlotSize": [64, 72], "bind": { "Stuff": "Rewards"
///     } }
class StuffList : public Kit::Component {
    CLASS(StuffList, Kit::Component)
    PROPERTY(Stuff, Core::List<Core::Ref<StuffData>>);
    FIELD(Contexts, Core::List<StuffContextType>) = {StuffContextType::Common};
    FIELD(SlotSize, Kit::Vector2) = {124, 160};
    FIELD(Entrance, Core::Ref<const Kit::Clip>); // moves the slots when they appear, one after the other

protected:
    void OnWake() override { Show(); }
    void OnEnable() override;
    void OnChanged(const Core::Member& member) override { Show(); }

private:
    void Show();

    std::vector<Kit::Handle<StuffSlot>> _slots;
};

} // namespace Game::Client::Engine::Stuff
