#pragma once

#include "Game/Client/Stuff/StuffContextType.h"
#include "Game/Client/Stuff/StuffData.h"
#include "Kit/Ui/Graphic.h"
#include "Kit/Ui/Panel.h"

namespace Game::Client::Engine::Stuff {

using Client::Stuff::ClientStuffType;
using Client::Stuff::StuffContextType;
using Client::Stuff::StuffData;

/// The root of a template for things. One that names a place is the frame of all things there, one that names
/// a type is its picture, which lies in the frame's "Icon" if it has one. One that names both stands for
/// itself. What they bind are members of StuffData, by the adapters of StuffPropertyConverters.
class StuffTemplate : public Kit::Panel {
    CLASS(StuffTemplate, Kit::Panel)
    FIELD(StuffType, ClientStuffType) = ClientStuffType::None;
    FIELD(ContextType, StuffContextType) = StuffContextType::None;
    /// Those that a frame is for; without any all others.
    FIELD(Types, Core::List<ClientStuffType>) = Core::New;
    /// What a slot may give another look; without any it is the first graphic.
    FIELD(EffectReceiversList, Core::List<Kit::Handle<Kit::Graphic>>) = Core::New;
};

} // namespace Game::Client::Engine::Stuff
