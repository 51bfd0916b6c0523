#pragma once

#include "Code/App.h"

#include "Core/Client/Engine/UI/ViewBase.h"
#include "Core/Io/Http.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/ClientSide/Ether/IConnectionAdapter.h"
#include "Game/Client/Messaging/IGameServerApi.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Protocol/ConnectionMessages.h"
#include "Kit/Base/Workers.h"
#include "Kit/Platform/SdlAudioOutput.h"
#include "Kit/Platform/SdlGlyphSource.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/App/Visitor.h"
#include "tests/Program/StageClock.h"
#include "tools/GameService/Service.h"

namespace Code {

using namespace Game::Client;
using Tools::GameService::Service;

/// The whole program, drawing in memory, and the game service in the same process. Both go by the same clock,
/// which is fast unless a test wants the time that a thumb needs.
class AppStage : public testing::Test, protected Kit::Visitor {
protected:
    explicit AppStage(int matchSeconds = 5, int lobbySeconds = 1, Tools::GameService::Settings settings = {},
                      double pace = 4, bool hasSound = true)
        : Clock(pace)
        , Local(std::make_unique<Service>(WithShortMatches(std::move(settings), matchSeconds, lobbySeconds)))
        , _hasSound(hasSound) {
        Core::Rx::RxExtensions::Initialize(Core::Make<Core::Rx::RxFacade>());
        ConnectTo(Local->Web().Address());
    }
    ~AppStage() override {
        if (HasFailure()) {
            SavePicture("program/failed.png");
            const auto lines = Log.Lines();
            for (const auto& line : std::span(lines).last(std::min<size_t>(lines.size(), 40)))
                std::cout << line << '\n';
        }
        Program.reset();
        Local.reset(); // its matches go on, and read the definitions
        Game::Common::Definitions::BaseDataFacade::Instance().UseDatabase(nullptr, false);
    }

    /// A program that plays on the service there.
    void ConnectTo(const std::string& service) {
        Program.reset();
        setenv("MURBLE_SERVICE", service.c_str(), true);
        Program.emplace(Kit::BackEnds{.Screen = Kit::SdlScreen::Memory(1280, 720),
                                      .Sound = _hasSound ? Core::Make<Kit::SdlAudioOutput>("dummy") : nullptr,
                                      .Pictures = Core::Make<Kit::SdlPictureReader>(),
                                      .Fonts = &Kit::SdlGlyphSource::Open},
                        ContentFolder() / "app", Folder.Path);
        Program->Engine().DrawOnlyOnRequest();
    }
    bool ReachesTheHub() {
        Program->Launch();
        const auto isThere = [&] { return Program->IsInHub() && (SeesPopups || Find(TitleScreen)); };
        return PlayUntil([&] { return isThere() || Program->ShowsMessage(); }) && isThere();
    }
    /// What opens by itself before the hub does is closed unread.
    void PassPopups() {
        const auto room = Program->Services().Resolve<Rooms::IRoomController>()->Room();
        if (room && room->Type() == Rooms::RoomTypeCode::Meta && !Find(TitleScreen)) CloseAll();
    }
    /// Pages and windows.
    static void CloseAll() {
        for (const auto* layer : {"Canvas/Stack", "Canvas/Pages"})
            if (const auto shown = Find(layer))
                for (const auto& view : shown->GetAllBelow<Core::Client::Engine::UI::View>())
                    if (view->Source())
                        Core::As<Core::Client::UI::ViewModel>(view->Source())->GetModel()->SafeDispose();
    }
    template <class F> bool PlayUntil(F condition, double seconds = 300) {
        bool isReached = false;
        const auto look = [&] {
            Clock.GoOn();
            HoldDefinitions();
            if (!SeesPrivacyPolicy && !Find(TitleScreen) && Program->AgreesToPrivacyPolicy()) return false;
            if (!SeesPopups) PassPopups();
            return isReached = condition();
        };
        const double step = Clock.Step().TotalSeconds();
        if (step == 0) Program->PlayUntil(look, seconds);
        // Frames that take no time may all be over before a busy machine has let the others work.
        const auto patience = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds / 5);
        const auto goesOn = [&](double passed) {
            return passed < seconds || std::chrono::steady_clock::now() < patience;
        };
        for (double passed = 0; step > 0 && goesOn(passed) && !look(); passed += step) {
            Program->Engine().Frame(static_cast<float>(step));
            WaitForOthers();
        }
        return isReached;
    }
    /// A program that starts anew reads them again, while the service still looks at the old ones.
    void HoldDefinitions() {
        auto generation = Game::Common::Definitions::BaseDataFacade::Instance().CurrentGeneration();
        if (_definitions.empty() || _definitions.back() != generation)
            _definitions.push_back(std::move(generation));
    }
    /// Files are read, and the service has answered: what it sent before comes before its pong.
    void WaitForOthers() {
        using Game::Common::Protocol::PingDtoA2A;
        constexpr int Own = -1; // the program counts its pings from 0
        const auto line = Program->Services().Resolve<ClientSide::Ether::IConnectionAdapter>();
        const auto server = Program->Services().Resolve<Messaging::IGameServerApi>();
        std::atomic<bool> isAnswered = false;
        const auto pongs = server->SubscribeUnsafe<PingDtoA2A>(
            [&](const auto& pong) { isAnswered = isAnswered || pong->RequestId == Own; });
        if (line->IsConnected()) {
            PingDtoA2A ping;
            ping.RequestId = Own;
            server->Send(ping);
        }
        do std::this_thread::sleep_for(std::chrono::milliseconds(1));
        while (!Kit::Workers::AreIdle() || (!isAnswered && line->IsConnected()));
        pongs->Dispose();
    }
    /// No other room is waited for, and no message.
    bool ShowsRoom(Rooms::RoomTypeCode type) {
        if (Program->ShowsMessage())
            Core::Fail(Core::ErrorKind::InvalidOperation, "There is a message in the way");
        const auto room = Program->Services().Resolve<Rooms::IRoomController>()->Room();
        if (type == Rooms::RoomTypeCode::Meta && !SeesPopups && !Find(TitleScreen)) return false;
        return room && room->Type() == type &&
               !Program->Services().Resolve<UI::IGamePreloader>()->IsVisible();
    }
    /// Waits until it is to be seen, and for as long as it leads nowhere yet.
    bool TapUntilGone(const std::string& button) {
        const auto isThere = [&] {
            const auto object = Find(button);
            return object && object->IsActiveInScene();
        };
        if (!PlayUntil(isThere)) return false;
        return PlayUntil([&] {
            if (isThere()) Tap(button);
            return !isThere();
        });
    }
    static bool IsSeen(const std::string& path) {
        const auto object = Find(path);
        return object && object->IsActiveInScene();
    }
    /// False when it isn't to be seen.
    bool TapIfSeen(const std::string& button) {
        const bool isSeen = IsSeen(button);
        if (isSeen) Tap(button);
        return isSeen;
    }
    /// The first of them that is to be seen.
    bool TapFirst(std::span<const char* const> buttons) {
        return std::ranges::any_of(buttons, [&](const char* button) { return TapIfSeen(button); });
    }
    /// While a request is under way a veil takes all taps.
    void WaitForVeil(double seconds = 300) {
        const auto isUp = [&] {
            const auto veil = Find("Canvas/Busy/RequestHandler/Block");
            return veil && veil->IsActiveInScene() && !Program->ShowsMessage();
        };
        if (isUp()) PlayUntil([&] { return !isUp(); }, seconds);
    }
    /// Each finds what others have had to do before it: a busy machine makes no difference.
    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            WaitForOthers();
            Visitor::Frames(1);
        }
        WaitForVeil(5);
    }
    void Tap(std::string_view path, int child = -1) {
        WaitForVeil();
        Visitor::Tap(path, child);
    }
    void TapOn(const Kit::SceneObject& object) {
        const auto place = PlaceOf(object);
        Touch(place, Kit::PointerPhase::Began);
        Touch(place, Kit::PointerPhase::Ended);
    }
    /// He leaves the room in which he is, and comes to the hub.
    bool EntersTheHub() {
        Program->Services().Resolve<Rooms::IRoomController>()->RoomJoin(Rooms::RoomTypeCode::Meta);
        return PlayUntil([&] { return !ShowsRoom(Rooms::RoomTypeCode::Meta); }) &&
               PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Meta); });
    }
    void AnswerMessage() {
        Frames(5); // he reads it
        Tap("Canvas/Messages/MessageBox/Window/Buttons", 0);
        Frames(1);
    }
    /// For a service that comes back where this one was.
    Tools::GameService::Settings SettingsForReturn() const {
        auto settings = Local->Settings;
        const auto address = Local->Web().Address();
        settings.HttpPort = std::stoi(address.substr(address.rfind(':') + 1));
        return settings;
    }
    /// It is there again after the other one has gone. The player says so to the message about that.
    bool FindsAgain(const Tools::GameService::Settings& service) {
        Local = std::make_unique<Service>(service);
        AnswerMessage();
        return PlayUntil([&] { return Program->IsInHub() && Find(TitleScreen); });
    }
    std::string Get(const std::string& path) {
        Core::HttpClient client;
        const auto call = client.Send({.Address = Local->Web().Address() + path});
        while (!call->IsDone()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return std::string(call->Answer()->Text());
    }
    std::vector<std::string> Errors() const { return Log.Lines(Core::LogLevel::Error); }
    /// All that the program and the service have found worth a warning, each once.
    std::set<std::string> Complaints() const {
        const auto lines = Log.Lines();
        return {lines.begin(), lines.end()};
    }

    ptrdiff_t StepsBegun() const {
        return std::ranges::count_if(Log.Lines(Core::LogLevel::Info), [](const auto& line) {
            return line.find("Start init step") != line.npos;
        });
    }

    static Tools::GameService::Settings WithShortMatches(Tools::GameService::Settings settings, int seconds,
                                                         int lobbySeconds) {
        settings.Content = ContentFolder();
        if (settings.Matches.empty())
            settings.Matches = Tools::PackDefinitions::ReadMatches("content/matches.jsonc");
        for (auto& match : settings.Matches) match.DurationInSeconds = seconds;
        settings.Lobby = {.DelayInSeconds = lobbySeconds,
                          .BotInterval = std::chrono::milliseconds(300) * lobbySeconds,
                          .Patience = std::chrono::seconds(10)};
        return settings;
    }

    static constexpr const char* TitleScreen = "Canvas/Hub/TitleScreen";
    /// What may open in front of the reward for a match, and closes it.
    static constexpr const char* AfterMatch[] = {
        "Canvas/Stack/PowerLevelUpdate/Close", "Canvas/Stack/TreasuryFirstEmptyScreen/Window/GotIt",
        "Canvas/Stack/TreasuryFirstEmptyScreen/Window/GoOn", "Canvas/Stack/TreasuryEmptyScreen/Window/Close",
        "Canvas/Stack/PlaceChanged/Close"};
    bool SeesPopups = false; // the test looks at them
    bool SeesPrivacyPolicy = false;

    StageClock Clock;
    const Core::RecordedLog Log{Core::LogLevel::Info};
    const Core::TempFolder Folder;
    std::unique_ptr<Service> Local;
    std::optional<App> Program;

private:
    const bool _hasSound;
    std::vector<Core::Ref<const Game::Common::Definitions::BaseDataFacade::Generation>> _definitions;

    Kit::App& Visited() override {
        Clock.GoOn();
        return Program->Engine();
    }
};

} // namespace Code
