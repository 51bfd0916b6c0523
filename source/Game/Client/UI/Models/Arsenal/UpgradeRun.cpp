#include "Game/Client/UI/Models/Arsenal/UpgradeRun.h"

namespace Game::Client::UI::Models::Arsenal {

UpgradeRun UpgradeRun::At(const CharacterDef& character, int level) {
    const auto& steps = character.UpgradesByLevels;
    const int count = static_cast<int>(steps.size());
    const auto opensSlot = [&](int step) {
        return steps[static_cast<size_t>(step)]->UnlockedSlot != InventoryItemType::None;
    };
    UpgradeRun run{.Begin = std::min(level, count), .End = std::min(level, count)};
    while (run.Begin > 0 && !opensSlot(run.Begin - 1)) --run.Begin;
    while (run.End < count && !opensSlot(run.End)) ++run.End;
    if (run.End < count) run.Slot = steps[static_cast<size_t>(run.End)]->UnlockedSlot;
    run.Done = std::min(level, count) - run.Begin;
    return run;
}

bool IsSlotUnlocked(const CharacterDef& character, int level, InventoryItemType slot) {
    const auto& steps = character.UpgradesByLevels;
    const auto taken = std::span(steps).first(std::min(static_cast<size_t>(level), steps.size()));
    return std::ranges::any_of(taken, [&](const auto& step) { return step->UnlockedSlot == slot; });
}

} // namespace Game::Client::UI::Models::Arsenal
