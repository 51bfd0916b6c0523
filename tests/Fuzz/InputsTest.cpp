/*
 * Replays the stored input files of each fuzz target through that target, where a Core::Error
 * counts as a normal outcome and another exception or an abort fails the run.
 */
#include "Core/Base/Error.h"
#include "tests/Fuzz/Targets.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <iterator>

namespace Fuzz {

TEST(Fuzz, KeptInputsDoNoHarm) {
    for (const auto& target : Targets()) {
        int inputs = 0;
        for (const auto& entry :
             std::filesystem::directory_iterator("tests/Fuzz/Inputs/" + std::string(target.Name))) {
            std::ifstream file(entry.path(), std::ios::binary);
            const std::vector<char> bytes(std::istreambuf_iterator<char>(file), {});
            SCOPED_TRACE(entry.path());
            try {
                target.Run(std::as_bytes(std::span(bytes)));
            } catch (const Core::Error&) {
            }
            ++inputs;
        }
        // A folder that exists but holds no files would otherwise pass without running anything.
        EXPECT_GT(inputs, 0) << target.Name;
    }
}

} // namespace Fuzz
