/*
 * Checks that the unique id of a device is kept in its folder, so a new SdlDevice on the same
 * folder repeats it and one on another folder has its own.
 */
#include "Kit/Platform/SdlDevice.h"
#include "tests/Core/Io/TempFolder.h"

#include <gtest/gtest.h>

namespace Kit {

TEST(SdlDevice, IsTheSameAtTheNextStart) {
    const Core::TempFolder folder;
    const Core::Files files(folder.Path);
    const auto first = SdlDevice(files).Facts();
    EXPECT_EQ(first.UniqueId.size(), 32u);
    EXPECT_EQ(SdlDevice(files).Facts().UniqueId, first.UniqueId);
    EXPECT_NE(SdlDevice(Core::Files(folder.Path / "other")).Facts().UniqueId, first.UniqueId);
    EXPECT_GT(first.SystemMemory, 100);
    EXPECT_EQ(first.Platform, "Linux");
    EXPECT_GT(SdlDevice(files).Memory().Allocated, 1 << 20);
}

} // namespace Kit
