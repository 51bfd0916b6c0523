/*
 * Checks how a weapon clip loses cells, waits and refills, counted in updates of 50 ms. A shot
 * starts a pause, after which the cell fills bit by bit; the filling shown follows one update
 * later.
 */
#include "Game/Common/Fight/WeaponSystem/WeaponClipController.h"

#include <gtest/gtest.h>

namespace Game::Common::Fight::WeaponSystem {

/// Counts updates until the clip shows the wanted filling.
int TicksUntil(WeaponClipController& clip, float filled) {
    int ticks = 0;
    // Updates before it looks, so the result is at least 1; the limit of 100 ends the loop for a
    // filling that never comes.
    do clip.Update();
    while (++ticks < 100 && clip.FilledCellsCount() != filled);
    return ticks;
}

TEST(WeaponClipController, RefillsAfterThePause) {
    WeaponClipController clip(50, 3, 1000, 300);
    EXPECT_TRUE(clip.UseCell());
    EXPECT_EQ(TicksUntil(clip, 2.5f), 6 + 10 + 1) << "what is shown lags one tick";
    EXPECT_EQ(TicksUntil(clip, 3), 10);
    EXPECT_EQ(TicksUntil(clip, 2), 100) << "and stays full";

    EXPECT_TRUE(clip.UseCell());
    for (int i = 0; i < 6 + 10; ++i) clip.Update();
    // The count stands at 2.5 and drops to 1.5. The 300 ms pause takes 6 ticks and half a cell of
    // 1000 ms another 10, then one for the lag.
    EXPECT_TRUE(clip.UseCell());
    EXPECT_EQ(TicksUntil(clip, 2), 6 + 10 + 1) << "a shot pauses the refill but keeps what is counted";
}

TEST(WeaponClipController, RunsEmptyAndRefillsAtOnceOnReset) {
    WeaponClipController clip(50, 2, 10, 0);
    EXPECT_TRUE(clip.UseCell() && clip.UseCell());
    EXPECT_FALSE(clip.UseCell());
    clip.Reset();
    EXPECT_EQ(TicksUntil(clip, 2), 1);

    EXPECT_TRUE(clip.UseCell());
    EXPECT_EQ(TicksUntil(clip, 2), 2) << "less than a tick for a cell counts as one";
}

} // namespace Game::Common::Fight::WeaponSystem
