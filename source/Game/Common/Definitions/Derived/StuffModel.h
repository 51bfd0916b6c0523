#pragma once

#include "Core/Records/Associative.h"
#include "Game/Common/Definitions/Enums/StuffTypeCode.h"

namespace Game::Common::Definitions::Models {
class IDefinitionsDb;
}

namespace Game::Common::Definitions::Derived {

/// One thing that can be given, sold or unlocked.
struct StuffDef {
    int Id = 0;
    std::string Definition; // for people: "Inventory:Cards:Weapon_Tube"
    Enums::StuffTypeCode TypeId = Enums::StuffTypeCode::Any;
    Enums::SlotCode SlotId = Enums::SlotCode::Any;
    int EntityId = 0; // within its type
};

/// Everything that has a stuff id.
class StuffModel {
public:
    explicit StuffModel(Models::IDefinitionsDb& db);

    /// By stuff id, kind after kind: who takes the first match relies on the order.
    const Core::Map<int, StuffDef>& StuffDefs() const { return _stuffDefs; }
    const StuffDef& GetStuffDef(Enums::StuffTypeCode typeId, Enums::SlotCode slotId, int entityId) const;
    const StuffDef& GetStuffDef(int stuffId) const;
    /// Raises when that can't be given.
    void ValidateStuffId(int stuffId, int amount) const;

private:
    Core::Map<int, StuffDef> _stuffDefs;
};

} // namespace Game::Common::Definitions::Derived
