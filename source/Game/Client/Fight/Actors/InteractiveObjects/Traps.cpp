#include "Game/Client/Fight/Actors/InteractiveObjects/Traps.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Level/TrapDef.h"

namespace Game::Client::Fight::Actors::InteractiveObjects {

using Common::Definitions::Models::Level::TrapDef;

MEMBERS(Trap);
MEMBERS(EnemyTrap);
MEMBERS(EnemyBaitTrap);

namespace {

Core::Ptr<const TrapDef> Find(int id) {
    return &Common::Definitions::BaseDataFacade::Instance().TrapDefs().At(id);
}

template <class T> Core::Ptr<const TrapDef> FindFor(const Core::Box<T>& descriptor) {
    return descriptor && descriptor->TrapId ? Find(descriptor->TrapId) : nullptr;
}

} // namespace

Core::Ptr<const TrapDef> Trap::TrapDef() const {
    return Find(TrapDefId());
}

Core::Ptr<const TrapDef> EnemyTrap::TrapDef() const {
    return FindFor(Descriptor());
}

Core::Ptr<const TrapDef> EnemyBaitTrap::TrapDef() const {
    return FindFor(Descriptor());
}

} // namespace Game::Client::Fight::Actors::InteractiveObjects
