#include "Code/App.h"
#include "Code/DataDirectory.h"
#include "Code/StylePage.h"
#include "Core/Base/Guard.h"
#include "Core/Io/Files.h"
#include "Core/Logging/LoggerProvider.h"
#include "Core/Rx/RxExtensions.h"
#include "Kit/Draw/Drawing.h"
#include "Kit/Input/Input.h"
#include "Kit/Platform/SdlAudioOutput.h"
#include "Kit/Platform/SdlGlyphSource.h"
#include "Kit/Platform/SdlInput.h"
#include "Kit/Platform/SdlPictureReader.h"
#include "Kit/Platform/SdlScreen.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Ui/Button.h"

namespace {

using namespace Kit;

constexpr std::string_view Version = "0.1";
constexpr int Width = 1280, Height = 720;

/// As long as the game isn't launched, the program shows what its screens are made of.
void ShowStylePage(Code::App& program) {
    const auto page =
        program.Services().Resolve<Core::Client::UI::IUIManager>()->ShowView<Code::StylePageViewModel>();
    if (!page) Core::Fail(Core::ErrorKind::InvalidOperation, "there is no page to show");
    page->Leave = [&program] { program.Engine().Quit(); };
}

/// Until its window is closed.
void RunInWindow() {
    const auto screen = SdlScreen::Window("Murble Arena", Width, Height);
    Code::App program({.Screen = screen,
                       .Sound = Core::Make<SdlAudioOutput>(),
                       .Pictures = Core::Make<SdlPictureReader>(),
                       .Fonts = &SdlGlyphSource::Open},
                      Code::DataDirectory());
    Input::SetSource(Core::Make<SdlInput>([&](WindowEvent event) { program.Engine().Take(event); }));
    ShowStylePage(program);
    program.Engine().Run();
}

/// Draws two seconds without a display, in which somebody wants to leave, and keeps the last picture.
void RunHeadless() {
    Code::App program({.Screen = SdlScreen::Memory(Width, Height),
                       .Sound = Core::Make<SdlAudioOutput>("dummy"),
                       .Pictures = Core::Make<SdlPictureReader>(),
                       .Fonts = &SdlGlyphSource::Open},
                      Code::DataDirectory());
    ShowStylePage(program);
    for (int i = 0; i < 10; ++i) program.Engine().Frame(0.1f);
    Scene::FindTagged("Leave")->Get<Button>()->Click.Invoke();
    for (int i = 0; i < 10; ++i) program.Engine().Frame(0.1f);
    Core::Files("build").Write("screen.png", SdlPictureReader().Write(*Drawing::Read(nullptr)));
}

} // namespace

int main() {
    Core::Rx::RxExtensions::Initialize(Core::Make<Core::Rx::RxFacade>());
    Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(Core::LogLevel::Info));
    const auto log = Core::LogManager::GetLogger("Code.Main");
    Core::SetErrorHandler([log](std::string_view context, std::exception_ptr error) {
        log->Error(std::string(context), error);
    });
    log->Info("murble-arena {0}", Version);
    log->Info("data directory {0}", Code::DataDirectory().string());

    const char* headless = std::getenv("HEADLESS");
    const bool needsNoDisplay = headless && *headless;
    const bool isWell = Core::Guarded("Murble Arena", needsNoDisplay ? &RunHeadless : &RunInWindow);
    return isWell ? 0 : 1;
}
