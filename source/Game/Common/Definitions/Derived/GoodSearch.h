#pragma once

#include "Game/Common/Definitions/Models/Defs.h"
#include "Game/Common/Definitions/Models/StoreShop/GoodDef.h"

namespace Game::Common::Definitions::Derived {

/// The first good that gives this stuff in a fitting amount; empty when there is none.
template <class Fits>
Core::Ptr<const Models::StoreShop::GoodDef> FindGood(const Models::Defs<Models::StoreShop::GoodDef>& goods,
                                                     int stuffId, Fits fits) {
    for (const auto& [id, good] : goods)
        if (good->StuffId == stuffId && fits(good->Amount)) return good.Get();
    return nullptr;
}

} // namespace Game::Common::Definitions::Derived
