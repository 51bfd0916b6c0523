/*
 * Links each battle booster to the goods that sell it and tells which boosters a game mode
 * accepts. The constructor goes from booster to resource type, from there to the stuff, and from
 * the stuff to one good with amount 1 and one with a larger amount. If either is missing,
 * construction fails, so a finished model has both for each booster type it walked through.
 */
#include "Game/Common/Definitions/Derived/BattleBoosterModel.h"

#include "Game/Common/Definitions/Derived/GoodSearch.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Enums/BattleBoosterExtensions.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionsDto.h"
#include "Game/Common/Definitions/Models/IDefinitionsDb.h"

namespace Game::Common::Definitions::Derived {

using Enums::BattleBoosterType, Enums::GameModeCode;

BattleBoosterModel::BattleBoosterModel(Models::IDefinitionsDb& db, const StuffModel& stuffModel)
    : _bonusValues(&db.Common()->BattleBoostersDef->BonusValues) {
    for (const auto booster : Enums::AllBoosterTypes) {
        const auto resource = static_cast<int>(ConvertToResourceType(booster));
        const auto& stuff =
            stuffModel.GetStuffDef(Enums::StuffTypeCode::Resources, Enums::SlotCode::Any, resource);
        // FindGood stops at the first match, so further packs of the same stuff do not get into
        // the shop set.
        const auto single = FindGood(db.GoodDefs(), stuff.Id, [](int amount) { return amount == 1; });
        const auto pack = FindGood(db.GoodDefs(), stuff.Id, [](int amount) { return amount > 1; });
        if (!single || !pack)
            Core::Fail(Core::ErrorKind::InvalidOperation, "There's no good for battle booster {0}", booster);
        _singleGoods[booster] = single->Id;
        _packGoods.insert(pack->Id);
    }
}

std::span<const BattleBoosterType>
BattleBoosterModel::GetValidBoostersForGameMode(GameModeCode gameModeCode) const {
    // Static because the returned span points into this array. The insurance must stay first,
    // since subspan(1) below leaves it out by position.
    static constexpr BattleBoosterType All[] = {
        BattleBoosterType::VudovazInsurance, BattleBoosterType::VudovazPercentLvl1,
        BattleBoosterType::VudovazPercentLvl2, BattleBoosterType::VudovazPercentLvl3};
    switch (gameModeCode) {
    case GameModeCode::BattleForVudovaz:
    case GameModeCode::BattleForVudovazHardcore: return All;
    case GameModeCode::CoopHotSpot:
    case GameModeCode::CoopLama:
    case GameModeCode::FlagCapture: return std::span(All).subspan(1); // nothing to insure
    // Modes not named above accept no boosters and get an empty span.
    default: return {};
    }
}

} // namespace Game::Common::Definitions::Derived
