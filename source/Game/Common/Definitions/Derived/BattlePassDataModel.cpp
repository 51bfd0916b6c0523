/*
 * Orders the battle pass seasons by start time and indexes the tiers of all seasons by tier id.
 * The sorted list is the base for the rest: the current season is the last one already started,
 * and a season ends where the next in the list begins. The clock is read on each call, so two
 * calls around a season change can give different answers.
 */
#include "Game/Common/Definitions/Derived/BattlePassDataModel.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Core/Logging/LogManager.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionsDto.h"
#include "Game/Common/Definitions/Models/IDefinitionsDb.h"

namespace Game::Common::Definitions::Derived {

BattlePassDataModel::BattlePassDataModel(Models::IDefinitionsDb& db)
    : _log(Core::LogManager::GetLogger<BattlePassDataModel>())
    , _battlePass(db.BattlePass()) {
    _battlePass->TierGoods.Required();
    for (const auto& [id, season] : _battlePass->Seasons.Required()) _seasons.push_back(season.Get());
    // The binary search in GetCurrentSeasonIndex and the neighbour lookup in EndOf both depend on
    // this order. Being stable, the sort keeps seasons with equal starts in their order from the
    // definitions.
    std::ranges::stable_sort(_seasons, {}, [](const auto& season) { return season->StartedAt; });
    for (const auto& season : _seasons) {
        for (const auto& tier : season->Tiers.Required()) {
            _tiers.Add(tier->Id, tier.Get());
            _seasonsByTierIds.Add(tier->Id, season);
        }
    }
}

int BattlePassDataModel::GetCurrentSeasonIndex() const {
    // Finds the first season that starts after now; the one before it is current. If season 0 has
    // started and season 1 has not, next is at 1 and the result is 0. If none has started, the
    // result is -1.
    const auto next = std::ranges::upper_bound(_seasons, Core::PreciseDateTime::Now(), {},
                                               [](const auto& season) { return season->StartedAt; });
    if (next == _seasons.begin()) _log->Error("Current Battle Pass season is not configured");
    return static_cast<int>(next - _seasons.begin()) - 1;
}

Core::Ptr<const BattlePassDataModel::SeasonDef> BattlePassDataModel::GetCurrentSeason() const {
    const int index = GetCurrentSeasonIndex();
    if (index < 0) return nullptr;
    // Searching by start time rather than using the index leads to the first of several seasons
    // that started together.
    return *std::ranges::find(_seasons, _seasons[index]->StartedAt,
                              [](const auto& season) { return season->StartedAt; });
}

Core::DateTime BattlePassDataModel::EndOf(const SeasonDef& season) const {
    // The last season, and one whose id is not in the list, get the maximum date as their end.
    const auto found = std::ranges::find(_seasons, season.Id, [](const auto& other) { return other->Id; });
    return found == _seasons.end() || found + 1 == _seasons.end() ? Core::DateTime::MaxValue
                                                                  : found[1]->StartedAt;
}

int BattlePassDataModel::GetGoodIdToBuyTier(int tiersBought) const {
    // Both ends of an interval count, and the first match wins. With intervals 0 to 4 and 5 to 9,
    // 4 tiers bought picks the first, 5 the second, and 10 fails.
    for (const auto& interval : _battlePass->TierGoods)
        if (interval->From <= tiersBought && tiersBought <= interval->To) return interval->GoodId;
    Core::Fail(Core::ErrorKind::InvalidOperation, "Cannot get good for buying Battle Pass tiers");
}

} // namespace Game::Common::Definitions::Derived
