/*
 * Lists the steps of a full start, from the core services to joining the default room. Each row
 * pairs a name with a step function, and the row's constructor wraps that function so that its
 * services are drawn from the request when it starts. The order of the rows is the order of the
 * run.
 */
#include "Game/Client/Engine/App/InitSteps.h"

#include "Game/Client/Engine/App/Steps/ContentSteps.h"
#include "Game/Client/Engine/App/Steps/PlayerSteps.h"
#include "Game/Client/Engine/App/Steps/PreparationSteps.h"

namespace Game::Client::Engine::App {

// The order carries dependencies that the compiler doesn't check. A step finds an earlier result
// by its type alone, and InitStep::Result throws Init_ResultProviderNoResult when there is none,
// so a row must stay below the one whose result it reads. The list is built anew on each call, and
// the caller owns it.
std::vector<InitStepRow> AllInitSteps() {
    // Rows without a third argument run at each start, as Runs::EachTime is the default. Three are
    // marked Runs::Once and are left out of later starts after a success.
    return {
        {"InitStepCoreServices", &InitStepCoreServices},
        {"InitStepInternalLocaleModify", &InitStepInternalLocaleModify},
        {"InitStepLocalizerStatic", &InitStepLocalizerStatic},
        {"InitStepClientAnalyticSystem", &InitStepClientAnalyticSystem, Runs::Once},
        {"InitStepGameNotifications", &InitStepGameNotifications},
        {"InitStepUpdateGameLaunchInfo", &InitStepUpdateGameLaunchInfo, Runs::Once},
        {"InitStepSelectInputScheme", &InitStepSelectInputScheme},
        {"InitStepGetServers", &InitStepGetServers},
        {"InitStepSelectServer", &InitStepSelectServer},
        {"InitStepCheckLocalDirs", &InitStepCheckLocalDirs},
        {"InitStepEngineGamingService", &InitStepEngineGamingService},
        {"InitStepWarmupEntityDtoConverter", &InitStepWarmupEntityDtoConverter, Runs::Once},
        {"InitStepCreateContentRuntimeConfig", &InitStepCreateContentRuntimeConfig},
        {"InitStepDefinitions", &InitStepDefinitions},
        {"InitStepResourceSystem", &InitStepResourceSystem},
        {"InitStepEmbeddedResources", &InitStepEmbeddedResources},
        {"InitStepLocaleModify", &InitStepLocaleModify},
        {"InitStepLocalizerDynamic", &InitStepLocalizerDynamic},
        {"InitStepSaveContentDir", &InitStepSaveContentDir},
        {"InitStepScriptableConfig", &InitStepScriptableConfig},
        {"InitStepSoundSystem", &InitStepSoundSystem},
        {"InitStepConnectToServer", &InitStepConnectToServer},
        {"InitStepVerifyClientIdentity", &InitStepVerifyClientIdentity},
        {"InitStepAuth", &InitStepAuth},
        {"InitStepInitialState", &InitStepInitialState},
        {"InitStepGetUserProfile", &InitStepGetUserProfile},
        {"InitStepAdvertising", &InitStepAdvertising},
        {"InitStepStartPingState", &InitStepStartPingState},
        {"InitStepBattlePassPreloaderContent", &InitStepBattlePassPreloaderContent},
        {"InitStepWarmupCommonResources", &InitStepWarmupCommonResources},
        {"InitStepAppFrameRate", &InitStepAppFrameRate},
        {"InitStepMetaTutorialState", &InitStepMetaTutorialState},
        {"InitStepNotifications", &InitStepNotifications},
        {"InitStepQuests", &InitStepQuests},
        {"InitStepRefreshGameModeSlots", &InitStepRefreshGameModeSlots},
        {"InitStepSocial", &InitStepSocial},
        {"InitStepVipPass", &InitStepVipPass},
        {"InitStepPurchaseRestore", &InitStepPurchaseRestore},
        {"InitStepJoinDefaultRoom", &InitStepJoinDefaultRoom},
    };
}

} // namespace Game::Client::Engine::App
