#pragma once

#include "Core/Base/Guard.h"
#include "Kit/Base/Time.h"
#include "Kit/Scene/Stage.h"

#include <gtest/gtest.h>

namespace Kit {

/// Empty scenes for a test, and frames without a screen. An error that a callback raises fails the test
/// unless that takes it.
class TestStage : public testing::Test {
protected:
    TestStage() {
        Time::Reset();
        _before = Core::SetErrorHandler([this](std::string_view context, std::exception_ptr error) {
            _errors += fmt::format("{}: {}\n", context, Core::Describe(error));
        });
    }
    ~TestStage() override {
        Stage::Clear();
        Core::SetErrorHandler(std::move(_before));
        EXPECT_EQ(_errors, "");
    }

    static void Frame(float seconds = 0.1f) {
        Time::Advance(seconds);
        Stage::Advance();
        Stage::EndFrame();
    }
    std::string TakeErrors() { return std::exchange(_errors, ""); }

private:
    std::string _errors;
    Core::ErrorHandler _before;
};

} // namespace Kit
