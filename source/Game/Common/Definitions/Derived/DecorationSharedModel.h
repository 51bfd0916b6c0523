/*
 * Serves avatars and name styles with one template: it gathers the ids of the default ones at
 * construction and answers lookups by id straight from the definitions. Those are held by
 * reference and must outlive the model.
 */
#pragma once

#include "Game/Common/Definitions/Models/Defs.h"
#include "Game/Common/Definitions/Models/Inventory/AvatarDef.h"
#include "Game/Common/Definitions/Models/Inventory/NameStyleDef.h"

namespace Game::Common::Definitions::Derived {

/// What decorates a player's name, and which of it everybody has.
template <class Def> class DecorationSharedModel {
public:
    explicit DecorationSharedModel(const Models::Defs<Def>& defs) : _defs(defs) {
        using Class = decltype(Def::Class);
        // Class is tested as a set of flags, so a definition with further flags beside Default
        // still counts.
        for (const auto& [id, def] : defs)
            if (Core::HasFlags(def->Class, Class::Default)) _defaultIds.push_back(def->Id);
    }

    const std::vector<int>& DefaultIds() const { return _defaultIds; }
    Core::Ptr<const Def> TryGetById(int id) const { return _defs.Get(id); }
    bool IsUnknown(int id) const { return !_defs.Contains(id); }

private:
    const Models::Defs<Def>& _defs;
    std::vector<int> _defaultIds;
};

using AvatarSharedModel = DecorationSharedModel<Models::Inventory::AvatarDef>;
using NameStyleSharedModel = DecorationSharedModel<Models::Inventory::NameStyleDef>;

} // namespace Game::Common::Definitions::Derived
