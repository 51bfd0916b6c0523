/*
 * Prepares the device side of the start and settles on a server. Each step does its work and then
 * reports to its InitStep: the plain ones call Done before they return, while the server request,
 * the input scheme question and the server list leave a callback behind and report when it runs.
 * What stays open meanwhile, a subscription or a dialog, goes into the step's Group.
 * InitStepGetServers has to run before InitStepSelectServer, which picks from the hosts that
 * discovery then holds.
 */
#include "Game/Client/Engine/App/Steps/PreparationSteps.h"

#include "Core/Records/Json.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Dialogs/DialogViewModels.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Assets/TextAsset.h"

#include <nlohmann/json.hpp>

namespace Game::Client::Engine::App {

using Client::App::InputScheme;
using Client::App::Localizer;
using ServerDiscovery::IServerDiscoveryService;
using ServerDiscovery::RefreshServersConfigResult;

void InitStepCoreServices(InitStep& step, Dep<Core::Client::GameEventSystem::IGameEventBus> events,
                          Dep<Client::App::INativeButtonsHandler> nativeButtons) {
    // Done comes last, so whatever follows this step finds both the event bus and the native
    // buttons initialised.
    events->Initialize();
    nativeButtons->Initialize();
    step.Done();
}

void InitStepInternalLocaleModify(InitStep& step, Dep<Client::UI::ILocaleModifier> fonts) {
    step.Guard(AppExceptionCode::Resources_InternalFontLocaleModify, [&] { fonts->ModifyInternalFonts(); });
    step.Done();
}

void InitStepLocalizerStatic(InitStep& step, Dep<Localizer> localizer) {
    step.Guard(AppExceptionCode::Locale_LoadStaticFailed, [&] {
        const auto find = [](const std::string& language) {
            return Kit::Assets::Find<Kit::TextAsset>("locale/" + language);
        };
        // For the language "fr" the asset is "locale/fr"; only if there is none is the default
        // language tried.
        auto file = find(localizer->CurrentLanguage());
        if (!file) file = find(Localizer::DefaultLanguage);
        // Fail must not return here, because file is dereferenced right after. Being inside the
        // guard, a missing file and unreadable JSON end under the same code.
        if (!file)
            Core::Fail(Core::ErrorKind::KeyNotFound, "No default locale: {0}", Localizer::DefaultLanguage);
        localizer->LoadStaticLocale(Core::FromJson<Localizer::Texts>(Core::Json::parse(file->Text())));
    });
    step.Done();
}

void InitStepClientAnalyticSystem(InitStep& step, Dep<Analytics::IAnalyticSystem> analytics) {
    analytics->Initialize();
    step.Done();
}

void InitStepGameNotifications(InitStep& step, Dep<Client::App::IGameNotificationManager> notifications) {
    notifications->CancelAllNotification();
    if (notifications->IsLaunchedByNotification()) Publish<Analytics::GameViewEventLaunchedByNotification>();
    step.Done();
}

void InitStepUpdateGameLaunchInfo(InitStep& step, Dep<Core::ILocalPlayerPrefs> prefs) {
    constexpr const char* Key = "GameStartCount";
    // A negative stored value counts as 0: from -4 the step stores 1 and publishes the first
    // start, from 7 it stores 8 and publishes nothing.
    const int count = std::max(prefs->GetInt(Key), 0);
    prefs->SetInt(Key, count + 1);
    if (count == 0) Publish<Analytics::GameViewEventFirstGameStart>();
    step.Done();
}

void InitStepSelectInputScheme(InitStep& step, Dep<Client::App::IPlatformInfo> platform,
                               Dep<Core::Client::UI::IUIManager> uiManager) {
    // Holds platform by value but step by reference, because the dialog's callback runs it after
    // this function has returned; the step has to outlive the question.
    const auto use = [&step, platform](InputScheme scheme, bool store) {
        platform->SetInputScheme(scheme, store);
        step.Done();
    };
    const auto& schemes = platform->AvailableInputSchemes();
    // This test also protects front() below. A scheme taken without asking isn't stored, so it
    // can't pass for the player's choice later.
    if (schemes.empty()) return use(platform->DefaultInputScheme(), false);
    if (schemes.size() == 1) return use(schemes.front(), false);
    const auto saved = platform->GetSavedInputScheme();
    // A saved scheme counts only while it is still on offer; otherwise the player is asked again.
    if (std::ranges::find(schemes, saved) != schemes.end()) return use(saved, false);

    const auto question = uiManager->ShowView<UI::ViewModels::Dialogs::SelectInputSchemeViewModel>();
    if (!question) return use(platform->DefaultInputScheme(), false);
    step.Group()->Add([question] { question->SafeDispose(); });
    question->SetCallback(step.Callback([use](InputScheme scheme) { use(scheme, true); }));
}

namespace {

// Sends requests one after another, each retry from the callback of the one that failed. With
// attempts at 3, two failures are swallowed and the third passes its code, message and exception
// to the step.
void RequestServers(InitStep& step, const Core::Ref<IServerDiscoveryService>& discovery, int attempts) {
    const auto take = [&step, discovery, attempts](const RefreshServersConfigResult& result) {
        if (result.Code == AppExceptionCode::None) return step.Done();
        if (attempts > 1) return RequestServers(step, discovery, attempts - 1);
        step.Fail(result.Code, result.Message, result.Exception);
    };
    discovery->RefreshServersConfig().Subscribe(step.Callback(take)).AddTo(step.Group());
}

/// The servers that discovery knows, for the player to choose from.
class ServerChoice final : public Client::UI::IElementSelectorListener {
public:
    ServerChoice(Core::Ref<IServerDiscoveryService> discovery, std::function<void(int)> select,
                 Core::Ref<Core::Rx::ICompositeDisposable> group)
        : _discovery(std::move(discovery))
        , _select(std::move(select))
        , _group(std::move(group)) {
        TakeNames();
    }

    const std::vector<std::string>& Elements() const override { return _names; }
    void SelectElement(int index) override { _select(index); }
    void Refresh() override {
        // The result isn't looked at: after a failed refresh the names are simply taken again from
        // the hosts discovery has.
        _discovery->RefreshServersConfig().Subscribe([this](const auto&) { TakeNames(); }).AddTo(_group);
    }

private:
    // Keeps the order of Hosts, so an index into the names is also the index that SelectServer
    // gets.
    void TakeNames() {
        _names.clear();
        for (const auto& host : _discovery->Hosts()) _names.push_back(host.GetServerName());
    }

    Core::Ref<IServerDiscoveryService> _discovery;
    std::function<void(int)> _select;
    Core::Ref<Core::Rx::ICompositeDisposable> _group;
    std::vector<std::string> _names;
};

} // namespace

void InitStepGetServers(InitStep& step, Dep<IServerDiscoveryService> discovery) {
    // Counts all requests, the first one included.
    constexpr int RepeatLimitMax = 3;
    RequestServers(step, discovery, RepeatLimitMax);
}

void InitStepSelectServer(InitStep& step, Dep<Core::Client::UI::IUIManager> uiManager,
                          Dep<Messaging::IGameServerApi> api, Dep<IServerDiscoveryService> discovery,
                          Dep<ClientSide::Ether::IConnectionAdapter> connection, Dep<Core::ILogger> log) {
    // Serves the automatic choices and the player's pick alike. SelectServer has to precede
    // CurrentHost, which is dereferenced. The event is published outside the guard, so it also
    // goes out when the selection then fails.
    const auto select = step.Callback([&step, api, discovery, connection](int index) {
        Publish<GameViewEvents::GameViewEventFirstConnectionToServer>();
        step.Guard(AppExceptionCode::Discovery_SelectServer, [&] {
            api->Init();
            discovery->SelectServer(index);
            connection->SetServerHost(*discovery->CurrentHost());
        });
        step.Done();
    });
    const auto& filter = discovery->AutoConnectServer();
    int found = -1;
    // An empty filter would be found in any name and pick the first host, hence the test. With
    // hosts "alpha-1", "beta-1", "beta-2" and the filter "beta", found becomes 1; without a match
    // it stays -1.
    if (!filter.empty()) {
        const auto& hosts = discovery->Hosts();
        const auto host = std::ranges::find_if(hosts, [&](const auto& candidate) {
            return candidate.Name.String().find(filter) != std::string::npos;
        });
        if (host != hosts.end()) found = static_cast<int>(host - hosts.begin());
        log->Warn("Auto Connect By Server Filter: {0} => {1}", filter, found);
    }
    // Discovery's own auto connect outranks the filter: it takes the first host even if the filter
    // found another.
    if (discovery->IsAutoConnect()) return select(0);
    if (found >= 0) return select(found);

    const auto list = uiManager->ShowView<UI::ViewModels::Dialogs::ElementSelectorViewModel>();
    // Unlike the input scheme there is no default to fall back on, so the step fails.
    if (!list) return step.Fail(AppExceptionCode::Discovery_SelectServer, "The servers can't be shown");
    step.Group()->Add([list] { list->SafeDispose(); });
    list->Set(Core::Make<ServerChoice>(discovery, select, step.Group()));
}

void InitStepEngineGamingService(InitStep& step, Dep<Client::App::IEngineGamingServiceFacade> service,
                                 Dep<Core::ILogger> log) {
    // An uninitialised service leaves only a warning; the start goes on without it.
    if (!service->IsInitialized()) log->Warn("GamingService is not Initialized");
    step.Done();
}

void InitStepWarmupEntityDtoConverter(InitStep& step, Dep<Service::IMetatypeCacheService> entities) {
    entities->Initialize();
    step.Done();
}

} // namespace Game::Client::Engine::App
