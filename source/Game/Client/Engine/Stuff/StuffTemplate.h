#pragma once

#include "Game/Client/Stuff/StuffContextType.h"
#include "Game/Client/Stuff/StuffData.h"
#include "Kit/Ui/Graphic.h"
#include "Kit/Ui/Panel.h"

namespace Game::Client::Engine::Stuff {

using Client::Stuff::ClientStuffType;
using Client::Stuff::StuffContextType;
using Client::Stuff::StuffData;

/// The root of a template that shows things of one type in one kind of place. What it binds are members of
/// StuffData, by the adapters of StuffPropertyConverters.
class StuffTemplate : public Kit::Panel {
    CLASS(StuffTemplate, Kit::Panel)
    FIELD(StuffType, ClientStuffType) = ClientStuffType::None;
    FIELD(ContextType, StuffContextType) = StuffContextType::None;
    /// What a slot may give another look; without any it is the first graphic.
    FIELD(EffectReceiversList, Core::List<Kit::Handle<Kit::Graphic>>) = Core::New;
};

} // namespace Game::Client::Engine::Stuff
