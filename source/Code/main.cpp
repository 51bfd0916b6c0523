#include "Code/DataDirectory.h"
#include "Code/SamplePage.h"
#include "Core/Base/Guard.h"
#include "Core/Io/Files.h"
#include "Core/Logging/LoggerProvider.h"
#include "Kit/App/App.h"
#include "Kit/Draw/Drawing.h"
#include "Kit/Input/Input.h"
#include "Kit/Platform/SdlAudioOutput.h"
#include "Kit/Platform/SdlGlyphSource.h"
#include "Kit/Platform/SdlInput.h"
#include "Kit/Platform/SdlPictureReader.h"
#include "Kit/Platform/SdlScreen.h"

#include <filesystem>

namespace {

using namespace Kit;

constexpr std::string_view Version = "0.1";
constexpr int Width = 1280, Height = 720;

/// The build puts it beside the program.
std::filesystem::path ContentDirectory() {
    return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content/sample";
}

/// Shows the sample page until its window is closed.
void RunInWindow() {
    App app(ContentDirectory(), {.Screen = SdlScreen::Window("Murble Arena", Width, Height),
                                 .Sound = Core::Make<SdlAudioOutput>(),
                                 .Pictures = Core::Make<SdlPictureReader>(),
                                 .Fonts = &SdlGlyphSource::Open});
    Input::SetSource(Core::Make<SdlInput>([&](WindowEvent event) { app.Take(event); }));
    Code::SamplePage::Open(app.Audio());
    app.Run();
}

/// Draws two seconds of it without a display and leaves the last picture.
void RunHeadless() {
    App app(ContentDirectory(), {.Screen = SdlScreen::Memory(Width, Height),
                                 .Sound = Core::Make<SdlAudioOutput>("dummy"),
                                 .Pictures = Core::Make<SdlPictureReader>(),
                                 .Fonts = &SdlGlyphSource::Open});
    Code::SamplePage::Open(app.Audio());
    for (int i = 0; i < 20; ++i) app.Frame(0.1f);
    Core::Files("build").Write("screen.png", SdlPictureReader().Write(*Drawing::Read(nullptr)));
}

} // namespace

int main() {
    Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(Core::LogLevel::Info));
    const auto log = Core::LogManager::GetLogger("Code.Main");
    Core::SetErrorHandler([log](std::string_view context, std::exception_ptr error) {
        log->Error(std::string(context), error);
    });
    log->Info("murble-arena {0}", Version);
    log->Info("data directory {0}", Code::DataDirectory().string());
    log->Info("no game service configured");

    const char* headless = std::getenv("HEADLESS");
    const bool needsNoDisplay = headless && *headless;
    const bool isWell = Core::Guarded("Sample page", needsNoDisplay ? &RunHeadless : &RunInWindow);
    return isWell ? 0 : 1;
}
