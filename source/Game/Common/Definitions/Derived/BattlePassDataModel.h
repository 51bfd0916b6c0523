#pragma once

#include "Core/Logging/ILogger.h"
#include "Game/Common/Definitions/Models/BattlePass/BattlePassDto.h"

namespace Game::Common::Definitions::Models {
class IDefinitionsDb;
}

namespace Game::Common::Definitions::Derived {

/// The seasons of the battle pass in the order in which they start.
class BattlePassDataModel {
public:
    using SeasonDef = Models::BattlePass::BattlePassSeasonDef;
    using Tier = Models::BattlePass::BattlePassTier;

    explicit BattlePassDataModel(Models::IDefinitionsDb& db);

    const Models::BattlePass::BattlePassDto& BattlePass() const { return *_battlePass; }
    const std::vector<Core::Ptr<const SeasonDef>>& Seasons() const { return _seasons; }
    /// Of all seasons.
    const Core::Map<int, Core::Ptr<const Tier>>& AllSeasonsTiers() const { return _tiers; }
    const Core::Map<int, Core::Ptr<const SeasonDef>>& SeasonsByTierIds() const { return _seasonsByTierIds; }

    /// The last that has started: -1 or empty, and an error in the log, when none has. Where several started
    /// at once, the index leads to the last of them, while the season is the first.
    int GetCurrentSeasonIndex() const;
    Core::Ptr<const SeasonDef> GetCurrentSeason() const;
    Core::DateTime EndOf(const SeasonDef& season) const;
    /// The good that sells the tier of that number.
    int GetGoodIdToBuyTier(int tiersBought) const;

private:
    Core::Ref<Core::ILogger> _log;
    Core::Ptr<const Models::BattlePass::BattlePassDto> _battlePass;
    std::vector<Core::Ptr<const SeasonDef>> _seasons;
    Core::Map<int, Core::Ptr<const Tier>> _tiers;
    Core::Map<int, Core::Ptr<const SeasonDef>> _seasonsByTierIds;
};

} // namespace Game::Common::Definitions::Derived
