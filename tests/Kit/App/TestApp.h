#pragma once

#include "Core/Base/Guard.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Platform/SdlAudioOutput.h"
#include "Kit/Platform/SdlGlyphSource.h"
#include "Kit/Scene/ObjectTemplate.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/App/Visitor.h"

#include <gtest/gtest.h>

namespace Kit {

/// The whole layer with built-in content, drawing in memory, and a finger. Whatever is reported as an error
/// fails the test.
class TestApp : public testing::Test, protected Visitor {
protected:
    explicit TestApp(std::string_view content = "app", int width = 1280, int height = 720)
        : Program(ContentFolder() / content, {.Screen = SdlScreen::Memory(width, height),
                                              .Sound = Core::Make<SdlAudioOutput>("dummy"),
                                              .Pictures = Core::Make<SdlPictureReader>(),
                                              .Fonts = &SdlGlyphSource::Open}) {
        Program.DrawOnlyOnRequest();
        _before = Core::SetErrorHandler([](std::string_view context, std::exception_ptr error) {
            ADD_FAILURE() << context << ": " << Core::Describe(error);
        });
    }
    ~TestApp() override {
        Input::Reset();
        Core::SetErrorHandler(std::move(_before));
    }

    /// The layers on which screens open, without the program's loading screen.
    static void AddCanvas() { Assets::Find<ObjectTemplate>("common/canvas")->Root().Copy(); }

    Core::RecordedLog Log;
    App Program;

private:
    App& Visited() override { return Program; }

    Core::ErrorHandler _before;
};

} // namespace Kit
