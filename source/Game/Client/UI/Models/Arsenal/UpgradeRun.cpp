/*
 * Works out the stretch of levels between two slot openings in which a character stands, and at
 * which level a slot opens. Everything is read from UpgradesByLevels, where index i is the step to
 * level i + 1.
 */
#include "Game/Client/UI/Models/Arsenal/UpgradeRun.h"

namespace Game::Client::UI::Models::Arsenal {

UpgradeRun UpgradeRun::At(const CharacterDef& character, int level) {
    const auto& steps = character.UpgradesByLevels;
    const int count = static_cast<int>(steps.size());
    const auto slotOf = [&](int step) { return steps[static_cast<size_t>(step)]->UnlockedSlot; };
    const auto opensSlot = [&](int step) { return slotOf(step) != InventoryItemType::None; };

    // If slots open at levels 3 and 6 of 6, level 4 gives Begin 3, End 5 and Done 1.
    const int taken = std::min(level, count);
    UpgradeRun run{.Begin = taken, .End = taken};
    // At the top level the run would be empty when the last step opens a slot, so it starts one
    // step back: level 6 gives Begin 3, End 5 and Done 3.
    if (taken == count && count > 0 && opensSlot(count - 1)) run.Begin = run.End = count - 1;
    while (run.Begin > 0 && !opensSlot(run.Begin - 1)) --run.Begin;
    while (run.End < count && !opensSlot(run.End)) ++run.End;
    if (run.End < count) run.Slot = slotOf(run.End);
    run.Done = taken - run.Begin;
    return run;
}

std::optional<int> LevelThatOpens(const CharacterDef& character, InventoryItemType slot) {
    const auto& steps = character.UpgradesByLevels;
    const auto found = std::ranges::find(steps, slot, [](const auto& step) { return step->UnlockedSlot; });
    return found != steps.end() ? std::optional(static_cast<int>(found - steps.begin()) + 1) : std::nullopt;
}

// A slot that no step opens stays locked at every level.
bool IsSlotUnlocked(const CharacterDef& character, int level, InventoryItemType slot) {
    const auto opens = LevelThatOpens(character, slot);
    return opens && level >= *opens;
}

} // namespace Game::Client::UI::Models::Arsenal
