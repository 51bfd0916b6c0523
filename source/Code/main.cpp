/*
 * Starts the program in one of three ways: in a window, without a display until the hub has stood,
 * or to analyse resources. main first sets up logging and the handlers for errors, so that a
 * failing run can be recorded, then chooses the run and turns its outcome into the exit code. Each
 * run builds its own Code::App from back ends, a content folder and a data folder, and drives its
 * engine.
 */
#include "Code/App.h"
#include "Code/DataDirectory.h"
#include "Code/IoC/Logging/CrashLog.h"
#include "Code/IoC/Logging/SentryTarget.h"
#include "Core/Base/Guard.h"
#include "Core/Client/GameEventSystem/GameEventSystemExtensions.h"
#include "Core/Io/Files.h"
#include "Core/Io/Http.h"
#include "Core/Logging/LoggerProvider.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Engine/App/ResourcesAnalyzer.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Base/Time.h"
#include "Kit/Draw/Drawing.h"
#include "Kit/Input/Input.h"
#include "Kit/Platform/SdlAudioOutput.h"
#include "Kit/Platform/SdlGlyphSource.h"
#include "Kit/Platform/SdlInput.h"
#include "Kit/Platform/SdlPictureReader.h"
#include "Kit/Platform/SdlProblem.h"
#include "Kit/Platform/SdlScreen.h"

#include <iostream>

namespace {

using namespace Kit;

constexpr std::string_view Version = "0.1";
constexpr int Width = 1280, Height = 720;

/// The build puts it beside the program. Seen from here, since the project's folder may be renamed meanwhile.
std::filesystem::path ContentDirectory() {
    // On Linux this link leads to the running program. The result is relative to the working
    // directory, so it holds only while that stays the same.
    return std::filesystem::proximate(std::filesystem::read_symlink("/proc/self/exe").parent_path()) /
           "content/app";
}

// What the runs have in common; they differ in screen and sound.
Kit::BackEnds BackEndsWith(Core::Ref<Screen> screen, Core::Ref<AudioOutput> sound) {
    return {.Screen = std::move(screen),
            .Sound = std::move(sound),
            .Pictures = Core::Make<SdlPictureReader>(),
            .Fonts = &SdlGlyphSource::Open};
}

/// To where the configuration says, if anywhere.
void ReportErrors(Code::App& program, Core::LoggerProvider& logs) {
    using namespace Code::IoC::Logging;
    const auto config = Assets::Find<ErrorReportConfig>("System/ErrorReportConfig");
    // Without a configured address, no further log target is added.
    if (!config || config->Url.empty()) return;
    auto& services = program.Services();
    logs.Add(Core::Make<SentryTarget>(config, services.Resolve<Core::IHttpClient>(),
                                      services.Resolve<Device>()->Facts().UniqueId));
}

/// Until its window is closed.
void RunInWindow(Core::LoggerProvider& logs) {
    Code::App program(
        BackEndsWith(SdlScreen::Window("Murble Arena", Width, Height), Core::Make<SdlAudioOutput>()),
        ContentDirectory(), Code::DataDirectory());
    // The callback holds a reference to program, a local of this function.
    Input::SetSource(Core::Make<SdlInput>([&](WindowEvent event) { program.Engine().Take(event); }));
    // It needs the program's services, and comes before Launch so that errors during the launch
    // can be reported too.
    ReportErrors(program, logs);
    program.Launch();
    program.Engine().Run();
}

/// Without a display, until the hub has stood for a while. Leaves the last picture, whatever it shows.
void RunHeadless(Core::LoggerProvider& logs) {
    constexpr double Patience = 30, Look = 1; // seconds
    Code::App program(BackEndsWith(SdlScreen::Memory(Width, Height), Core::Make<SdlAudioOutput>("dummy")),
                      ContentDirectory(), Code::DataDirectory());
    ReportErrors(program, logs);
    // The one picture that is needed is drawn by DrawFrame below.
    program.Engine().DrawOnlyOnRequest();
    program.Launch();
    double arrival = 0;
    bool hasStood = false;
    program.PlayUntil(
        [&] {
            // While this returns true, neither hub nor message is looked at in that round.
            if (program.AgreesToPrivacyPolicy()) return false;
            // Outside the hub the arrival moves along with the clock, so only an unbroken stay
            // counts. Entering at 12 s, leaving and coming back at 13 s ends the wait at about 14
            // s.
            if (!program.IsInHub()) arrival = Time::Real();
            hasStood = Time::Real() - arrival >= Look;
            return hasStood || program.ShowsMessage();
        },
        Patience);
    // The picture is written before the checks below, so a failed run leaves one as well.
    Drawing::DrawFrame();
    Core::Files("build").Write("screen.png", SdlPictureReader().Write(*Drawing::Read(nullptr)));
    if (program.ShowsMessage())
        Core::Fail(Core::ErrorKind::InvalidOperation, "a message is in the way to the hub");
    if (!hasStood) Core::Fail(Core::ErrorKind::InvalidOperation, "the hub isn't there after {0} s", Patience);
}

/// Downloads all content into a folder of its own. What it finds lies there, too.
void AnalyzeResources(Core::LoggerProvider&) {
    constexpr double Patience = std::numeric_limits<double>::infinity(); // each download ends by itself
    const auto folder = Code::DataDirectory() / "analyzer";
    const auto report = folder / "resources.txt";
    // The wait below takes the report's existence as the sign that the work is done; one from an
    // earlier run would end it at once.
    std::filesystem::remove(report);
    Code::App program(BackEndsWith(SdlScreen::Memory(Width, Height), Core::Make<SdlAudioOutput>("dummy")),
                      ContentDirectory(), folder);
    program.Engine().DrawOnlyOnRequest();
    program.Engine().SetFrameRate(10'000); // whatever waits for a frame would seem to take as long
    auto& services = program.Services();
    // This run doesn't call Launch: it sets up the event bus itself and gives AppInit the
    // analyzer's own steps.
    Core::Client::GameEventSystem::GameEventSystemExtensions::Initialize(
        services.Resolve<Core::Client::GameEventSystem::IGameEventBus>());
    const auto run = services.Create<Game::Client::Engine::App::AppInit>(
        Game::Client::Engine::App::StepsOfResourcesAnalyzer());
    run->Run();
    program.PlayUntil([&] { return std::filesystem::exists(report) || program.ShowsMessage(); }, Patience);
    // A message ends the wait too, and then the report may be absent.
    if (!std::filesystem::exists(report)) Core::Fail(Core::ErrorKind::InvalidOperation, "there is no report");
    std::cout << report.string() << std::endl;
}

} // namespace

int main(int count, char** arguments) {
    Core::Rx::RxExtensions::Initialize(Core::Make<Core::Rx::RxFacade>());
    const auto logs = Core::Make<Core::LoggerProvider>(Core::LogLevel::Warn);
    logs->Add(Core::Make<Code::IoC::Logging::CrashLog>(Code::DataDirectory() / "crash.log"));
    Core::LogManager::Initialize(logs);
    const auto log = Core::LogManager::GetLogger("Code.Main");
    // The handler captures the logger by value, so it doesn't depend on this local variable.
    Core::SetErrorHandler([log](std::string_view context, std::exception_ptr error) {
        log->Error(std::string(context), error);
    });
    // A terminate handler must not return, hence the abort. There is no current exception when
    // std::terminate was called directly.
    std::set_terminate([] { // an error that another thread didn't catch
        if (const auto error = std::current_exception()) Core::ReportError("Murble Arena has to end", error);
        std::abort();
    });
    log->Info("murble-arena {0}", Version);
    log->Info("data directory {0}", Code::DataDirectory().string());

    const char* headless = std::getenv("HEADLESS");
    // A variable that is set but empty counts as not set.
    const bool needsNoDisplay = headless && *headless;
    const bool isAnalyzer = count > 1 && std::string_view(arguments[1]) == "--analyze-resources";
    // Without a window nobody hears of the events that SDL makes of signals.
    if (needsNoDisplay || isAnalyzer) setenv("SDL_NO_SIGNAL_HANDLERS", "1", true);
    // The analyzer's argument wins over HEADLESS. SDL's screen and sound are first made inside the
    // run, so the environment variable above has to be set by now.
    const auto run = isAnalyzer ? &AnalyzeResources : needsNoDisplay ? &RunHeadless : &RunInWindow;
    const bool isWell = Core::Guarded("Murble Arena", [&] {
        try {
            run(*logs);
        } catch (const std::exception& error) {
            // Only the run with a window shows the problem on screen. Rethrowing hands the error
            // on to Guarded, whose result decides the exit code.
            if (run == &RunInWindow) ShowProblem("Murble Arena has to end", error.what());
            throw;
        }
    });
    return isWell ? 0 : 1;
}
