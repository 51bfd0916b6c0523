#include "Code/DataDirectory.h"
#include "Code/SampleScene.h"
#include "Core/Base/Guard.h"
#include "Core/Io/Files.h"
#include "Core/Logging/LoggerProvider.h"
#include "Kit/Base/MainThread.h"
#include "Kit/Base/Time.h"
#include "Kit/Draw/Drawing.h"
#include "Kit/Input/Input.h"
#include "Kit/Platform/SdlAudioOutput.h"
#include "Kit/Platform/SdlGlyphSource.h"
#include "Kit/Platform/SdlInput.h"
#include "Kit/Platform/SdlPictureReader.h"
#include "Kit/Platform/SdlScreen.h"
#include "Kit/Scene/Stage.h"
#include "Kit/Text/FontFace.h"

#include <filesystem>

namespace {

using namespace Kit;

constexpr std::string_view Version = "0.1";
constexpr int Width = 1280, Height = 720;

/// The build puts it beside the program.
std::filesystem::path ContentDirectory() {
    return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content/sample";
}

void Frame(float seconds) {
    Time::Advance(seconds);
    MainThread::RunPosted();
    Input::Advance();
    Stage::Advance();
    Drawing::DrawFrame();
    Stage::EndFrame();
}

/// Shows the sample scene until the window is closed.
void RunInWindow() {
    bool isOver = false;
    Drawing::SetScreen(SdlScreen::Window("Murble Arena", Width, Height));
    Input::SetSource(Core::Make<SdlInput>([&](WindowEvent event) { isOver = event == WindowEvent::Quit; }));
    Audio audio(Core::Make<SdlAudioOutput>());
    Code::MakeSampleScene(ContentDirectory(), audio);
    double last = Time::Real();
    while (!isOver) {
        const double now = Time::Real();
        Frame(static_cast<float>(now - std::exchange(last, now)));
    }
    Input::SetSource(nullptr);
    Stage::Clear();
}

/// Draws two seconds of it without a display and leaves the last picture.
void RunHeadless() {
    Drawing::SetScreen(SdlScreen::Memory(Width, Height));
    Audio audio(Core::Make<SdlAudioOutput>("dummy"));
    Code::MakeSampleScene(ContentDirectory(), audio);
    for (int i = 0; i < 120; ++i) Frame(1 / 60.0f);
    Core::Files("build").Write("screen.png", SdlPictureReader().Write(*Drawing::Read(nullptr)));
    Stage::Clear();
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

    const char* headless = std::getenv("HEADLESS");
    FontFace::SetOpener(&SdlGlyphSource::Open);
    const bool isWell =
        Core::Guarded("the sample scene", [&] { headless&&* headless ? RunHeadless() : RunInWindow(); });
    Drawing::SetScreen(nullptr);
    return isWell ? 0 : 1;
}
