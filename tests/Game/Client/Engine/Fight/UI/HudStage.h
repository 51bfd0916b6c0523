/*
 * Sets up a match with a mode and the services that screens ask for, so that a HUD model or screen
 * can be tested without a real server or device. The constructor binds the services and gives
 * Match the fight; a test then usually adds players, calls Begin for the mode, and makes a model
 * with Open and its screen with Show. Tests steer the surroundings through the fields, whose
 * objects are the very ones bound as services.
 */
#pragma once

#include "Core/Io/LocalPlayerPrefs.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Account/UserAccountContext.h"
#include "Game/Client/App/IPlatformInfo.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDViewModel.h"
#include "Game/Client/Fight/RxFacade/RxRavuvevaFacade.h"
#include "Game/Client/UI/HUDSubSystems/StickActionTracker.h"
#include "tests/Core/Client/TestDispatcher.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Game/Client/Analytics/RecordedAnalytics.h"
#include "tests/Game/Client/ClientSide/Ether/TestConnection.h"
#include "tests/Game/Client/Contexts/ContextTest.h"
#include "tests/Game/Client/Engine/Fight/PlayersStage.h"
#include "tests/Game/Client/Engine/UI/TestLinks.h"
#include "tests/Kit/Services/RecordedDevice.h"

namespace Game::Client::Engine::Fight::UI {

using namespace Client::Fight::GameModes;
using Client::Fight::RxFacade::IRxRavuvevaFacade;
using Client::Fight::RxFacade::RxRavuvevaFacade;
using Common::Definitions::Enums::GameModeCode;
using Core::TimeSpan;

// A good connection with a ping of 0, never critical, until a test sets IsBad. That flag changes
// neither the ping nor the duration.
struct TestPing final : Helpers::IPingHandler {
    void Initialize() override {}
    bool IsInitialized() const override { return true; }
    bool IsBadConnection() const override { return IsBad; }
    bool IsCriticalPing() const override { return false; }
    int PingValueMs() const override { return 0; }
    int BadConnectionDurationMs() const override { return 0; }
    void Dispose() override {}

    bool IsBad = false;
};

// One field answers for the current, default and saved scheme, so setting a scheme changes all
// three at once. The list of available schemes stays empty unless a test fills it.
struct TestPlatform final : Client::App::IPlatformInfo {
    Client::App::InputScheme InputScheme() const override { return Scheme; }
    Client::App::InputScheme DefaultInputScheme() const override { return Scheme; }
    const std::vector<Client::App::InputScheme>& AvailableInputSchemes() const override { return All; }
    void SetInputScheme(Client::App::InputScheme scheme, bool) override { Scheme = scheme; }
    Client::App::InputScheme GetSavedInputScheme() const override { return Scheme; }

    Client::App::InputScheme Scheme = Client::App::InputScheme::Touchscreen;
    std::vector<Client::App::InputScheme> All;
};

/// A text that isn't there is its key, with a place for a value behind it.
struct TestLocalizer final : Core::Client::ILocalizer {
    // For example, "COMIC_BTN_NEXT" without a text gives "COMIC_BTN_NEXT {0}". A test can thus see
    // which key was asked for, and a value formatted into the text still has a place to go.
    std::string Localize(std::string_view key) const override {
        const auto found = Texts.find(key);
        return found != Texts.end() ? found->second : std::string(key) + " {0}";
    }
    // The transparent comparison lets find take a string_view without building a string from it.
    std::map<std::string, std::string, std::less<>> Texts;
};

/// Players in a match that has a mode, and what screens want besides the fight.
class HudStage : public PlayersStage {
protected:
    explicit HudStage(bool hasScreen = false) : PlayersStage(hasScreen) {
        Core::Rx::RxExtensions::Initialize(Core::Make<Core::Rx::RxFacade>());
        // Match is bound here but gets its fight at the end of the constructor, so whatever is
        // created in between must not expect the fight in it yet.
        Services.Bind<IRxRavuvevaFacade>().ToObject(Match);
        Services.Bind<Helpers::IPingHandler>().ToObject(Ping);
        Services.Bind<Client::App::IPlatformInfo>().ToObject(Platform);
        Services.Bind<Core::ILocalPlayerPrefs>().ToObject(Prefs);
        Services.Bind<Core::Client::ILocalizer>().ToObject(Localizer);
        Services.Bind<Client::UI::HUDSubSystems::IStickActionTracker>()
            .To<Client::UI::HUDSubSystems::StickActionTracker>()
            .Single();
        BindOwnProfile();
        Entities().Create<Client::Fight::ActivityTracker>();
        Match->SetCore({Fight, &Fight->Core});
    }
    // The body runs before the fields and the base class are destroyed, so Match lets go while the
    // fight and the services are still there.
    ~HudStage() override { Match->Dispose(); }

    /// The mode of the match, with its logic; `fill` gets both.
    template <class Mode, class Config = std::nullptr_t> Mode& Begin(GameModeCode code, Config config = {}) {
        using Logic = std::remove_reference_t<decltype(*std::declval<Mode>().GameModeLogic())>;
        // The room holds the code twice, and both must agree whichever one a reader takes.
        Room->GameMode = code;
        Room->GameModeIdent.Mode = code;
        // Without a config the parameter is a nullptr_t and this step drops out at compile time,
        // leaving the config that the match already has.
        if constexpr (!std::is_same_v<Config, std::nullptr_t>)
            Domain().Get<Common::Fight::MatchStaticParameters>()->Config = std::move(config);
        // The logic comes first because the mode is given it while being created, together with
        // the state InProgress.
        auto& logic = Entities().Create<Logic>();
        return Entities().Create<Mode>([&](Mode& made) {
            made.SetGameModeLogic(logic);
            made.SetState(Common::Fight::MatchState::InProgress);
        });
    }
    void SetScore(Player& player, int score) { player.Profile()->Team()->SetScore(score); }
    void SetTimeLeft(GameModeBase& mode, double seconds) {
        mode.MatchTimer()->Start(TimeSpan::FromSeconds(seconds));
        // One tick, so that what follows the timer tick by tick sees the new time before the test
        // looks.
        Tick();
    }

    // Create is followed at once by Initialize, so the caller gets a model that is ready for Show
    // or for direct use.
    template <class TModel> Core::Ref<TModel> Open() {
        const auto model = Core::Client::UI::ModelBase::Create<TModel>(Services);
        model->Initialize();
        return model;
    }
    // The screen is tied to the given model, not to a new one. A test that keeps the model can
    // change it and see the result on the screen. Show doesn't initialize the model; Open has done
    // that.
    template <class TViewModel> Core::Ref<TViewModel> Show(Core::Ref<typename TViewModel::ModelType> model) {
        const auto viewModel = Core::Client::UI::ViewModel::Create<TViewModel>(Services, model);
        viewModel->Initialize();
        return viewModel;
    }

    /// What screens ask of whoever plays.
    void BindOwnProfile() {
        // Events is the recorder itself, so a test can read back from it whatever screens send to
        // the bus.
        Services.Bind<Core::Client::GameEventSystem::IGameEventBus>().ToObject(Events);
        Services.Bind<Core::Client::IUIDispatcher>().ToObject(Core::Make<Core::Client::TestDispatcher>());
        Services.Bind<Client::App::IErrorHandler>().ToObject(Core::Make<RecordedErrors>());
        Services.Bind<ClientSide::Ether::IConnectionAdapter>().ToObject(
            Core::Make<ClientSide::Ether::TestConnection>());
        // Services bound with Single are made by the container and shared by those who ask, so a
        // screen and a test see the same state. Those bound with ToObject exist already.
        Services.Bind<GameStates::IGameStateMachine>().To<GameStates::GameStateMachine>().Single();
        Services.Bind<AsyncOperationBlocker::IAsyncOperationBlocker>()
            .To<AsyncOperationBlocker::AsyncOperationBlocker>()
            .Single();
        Services.Bind<Messaging::IGameServerApi>().To<Messaging::GameServerApi>().Single();
        Services.Bind<GameServer::GameServerState>().ToSelf().Single();
        Services.Bind<SeenEntities::SeenEntitiesManager>().ToSelf().Single();
        Services.Bind<Analytics::IAnalyticSystem>().ToObject(Analytics);
        Services.Bind<UserProfile::UserProfileController>().ToSelf().Single();
        Services.Bind<UserProfile::CharDifficultyLevelCalculator>().ToSelf().Single();
        Services.Bind<Auth::IAccountLinkProvider>().ToObject(Core::Make<Engine::UI::TestLinks>());
        Services.Bind<Account::IUserAccountContext>().To<Account::UserAccountContext>().Single();
        // The identity is built on a recorded device and a screen of 1280 by 720.
        Services.Bind<Client::App::ClientIdentity>().ToObject(Core::Make<Client::App::ClientIdentity>(
            Core::Ref<Kit::Device>(Core::Make<Kit::RecordedDevice>()), 1280, 720));
        Services.Bind<Client::Rooms::IRoomController>().ToObject(
            Core::Make<Client::Contexts::RecordedRooms>());
    }

    // These fields are built before the constructor's body runs, which is why it can bind them as
    // finished objects.
    Core::Ref<Analytics::RecordedAnalytics> Analytics = Core::Make<Analytics::RecordedAnalytics>();
    Core::Ref<RxRavuvevaFacade> Match = Core::Make<RxRavuvevaFacade>();
    Core::Ref<TestLocalizer> Localizer = Core::Make<TestLocalizer>();
    Core::Ref<TestPing> Ping = Core::Make<TestPing>();
    Core::Ref<TestPlatform> Platform = Core::Make<TestPlatform>();
    // Must stay above Prefs: fields are built in the order of their declaration, and Prefs takes
    // its path from here. Destruction goes the other way, so the folder outlives this field's hold
    // on the preferences.
    Core::TempFolder Folder;
    Core::Ref<Core::LocalPlayerPrefs> Prefs = Core::Make<Core::LocalPlayerPrefs>(Core::Files(Folder.Path));
};

} // namespace Game::Client::Engine::Fight::UI
