#include "Code/DataDirectory.h"
#include "Code/StylePage.h"
#include "Core/Base/Guard.h"
#include "Core/Client/Engine/UI/UIManager.h"
#include "Core/Io/Files.h"
#include "Core/Logging/LoggerProvider.h"
#include "Core/Rx/RxExtensions.h"
#include "Kit/App/App.h"
#include "Kit/Draw/Drawing.h"
#include "Kit/Input/Input.h"
#include "Kit/Platform/SdlAudioOutput.h"
#include "Kit/Platform/SdlGlyphSource.h"
#include "Kit/Platform/SdlInput.h"
#include "Kit/Platform/SdlPictureReader.h"
#include "Kit/Platform/SdlScreen.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Ui/Button.h"

#include <filesystem>

namespace {

using namespace Kit;

constexpr std::string_view Version = "0.1";
constexpr int Width = 1280, Height = 720;

/// The build puts it beside the program.
std::filesystem::path ContentDirectory() {
    return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content/app";
}

/// As long as there are no languages, a text is its own key.
struct OwnWords : Core::Client::ILocalizer {
    std::string Localize(std::string_view key) const override { return std::string(key); }
};

void Install(Core::Container& services) {
    using namespace Core::Client;
    services.Bind<Core::ILogger>().By(
        [](const Core::Request& request) { return Core::LogManager::GetLogger(request.Receiver); });
    services.Bind<ILocalizer>().To<OwnWords>().Single();
    services.Bind<UI::IUIManager>().To<Engine::UI::UIManager>().Single();
}

/// The program with its services, which outlive the scenes.
class Program {
public:
    explicit Program(BackEnds backEnds) : _app(ContentDirectory(), std::move(backEnds)) {
        _services.Add(&Install);
        _services.Run();
        Scene::SetProgramServices(&_services);
        Scene::Load("Main");
        const auto page =
            _services.Resolve<Core::Client::UI::IUIManager>()->ShowView<Code::StylePageViewModel>();
        if (!page) Core::Fail(Core::ErrorKind::InvalidOperation, "there is no page to show");
        page->Leave = [this] { _app.Quit(); };
    }
    App* operator->() { return &_app; }

private:
    Core::Container _services;
    App _app;
};

/// Until its window is closed.
void RunInWindow() {
    const auto screen = SdlScreen::Window("Murble Arena", Width, Height);
    Program program({.Screen = screen,
                     .Sound = Core::Make<SdlAudioOutput>(),
                     .Pictures = Core::Make<SdlPictureReader>(),
                     .Fonts = &SdlGlyphSource::Open});
    Input::SetSource(Core::Make<SdlInput>([&](WindowEvent event) { program->Take(event); }));
    program->Run();
}

/// Draws two seconds without a display, in which somebody wants to leave, and keeps the last picture.
void RunHeadless() {
    Program program({.Screen = SdlScreen::Memory(Width, Height),
                     .Sound = Core::Make<SdlAudioOutput>("dummy"),
                     .Pictures = Core::Make<SdlPictureReader>(),
                     .Fonts = &SdlGlyphSource::Open});
    for (int i = 0; i < 10; ++i) program->Frame(0.1f);
    Scene::FindTagged("Leave")->Get<Button>()->Click.Invoke();
    for (int i = 0; i < 10; ++i) program->Frame(0.1f);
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
    log->Info("no game service configured");

    const char* headless = std::getenv("HEADLESS");
    const bool needsNoDisplay = headless && *headless;
    const bool isWell = Core::Guarded("Murble Arena", needsNoDisplay ? &RunHeadless : &RunInWindow);
    return isWell ? 0 : 1;
}
