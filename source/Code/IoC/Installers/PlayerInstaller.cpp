/*
 * Binds everything about the player: analytics, account and sign-in, profile, quests, contests,
 * friends and teams, purchases and advertising. Configs come from the built-in content through
 * BindAsset, and the analytic services begin at the start instead of on demand. Services with
 * state of one player join the RestartedServices list when they are created, either with an order
 * of their own through BindResettable or in the fixed closing order of EndsLast. In that closing
 * order purchasing ends first, then the profile, and the quests later.
 */
#include "Code/IoC/Advertising/IronSourceAdvertisingProvider.h"
#include "Code/IoC/Analytics/AmplitudeAnalyticSystem.h"
#include "Code/IoC/Analytics/AppsFlyerController.h"
#include "Code/IoC/Analytics/PurchaseReports.h"
#include "Code/IoC/Authentication/AccountLinkProvider.h"
#include "Code/IoC/Authentication/AuthenticationProviderManager.h"
#include "Code/IoC/Installers/Binding.h"
#include "Code/IoC/Installers/Installers.h"
#include "Code/IoC/Social/SocialAchievement.h"
#include "Code/IoC/Social/SocialProviderManager.h"
#include "Game/Client/Account/UserAccountContext.h"
#include "Game/Client/Advertising/AdvertisingManager.h"
#include "Game/Client/Auth/AuthenticationManager.h"
#include "Game/Client/Contexts/Contests/ChampService.h"
#include "Game/Client/Contexts/Contests/ChampionshipContext.h"
#include "Game/Client/Contexts/PlayerPrefsInfoIO.h"
#include "Game/Client/Contexts/Shop/OfferOrderingSettingsAdapter.h"
#include "Game/Client/GameModes/GameModeController.h"
#include "Game/Client/HighScores/HighScoreService.h"
#include "Game/Client/Purchasing/PurchasingContext.h"
#include "Game/Client/Quests/QuestsManager.h"
#include "Game/Client/SeenEntities/SeenEntitiesManager.h"
#include "Game/Client/Social/SocialClientState.h"
#include "Game/Client/Social/SocialServiceFriends.h"
#include "Game/Client/Social/SocialTeamService.h"
#include "Game/Client/Social/TeamManager.h"
#include "Game/Client/UserProfile/CharDifficultyLevelCalculator.h"
#include "Game/Client/UserProfile/MetaTutorialStateModel.h"
#include "Game/Client/UserProfile/ReferralBonusStateModel.h"
#include "Game/Client/UserProfile/TriedCharacter.h"
#include "Game/Client/UserProfile/UserRuntimeProfile.h"
#include "Game/Client/UserProfile/VipPassInfo.h"

namespace Code::IoC::Installers {

using namespace Game::Client;

void InstallPlayer(Core::Container& services) {
    // Looks for "System/AmplitudeConfig". A missing asset fails with KeyNotFound when the config
    // is resolved, not while this function runs.
    BindAsset<Analytics::AmplitudeConfig>(services);
    // Analytics alone means Code::IoC::Analytics here: lookup reaches the enclosing Code::IoC
    // before the names that the using directive brings in. Interfaces of the game with the same
    // inner namespace, such as Social and Advertising, therefore need their full path.
    services.Bind<Game::Client::Analytics::IAnalyticSystem>()
        .To<Analytics::AmplitudeAnalyticSystem>()
        .AtStart();
    BindAsset<Analytics::AppsFlyerConfig>(services);
    services.Bind<Analytics::AppsFlyerController>().ToSelf().AtStart();
    BindAsset<Analytics::FacebookConfig>(services);
    services.Bind<Analytics::FacebookSDK>().ToSelf().AtStart();
    services.Bind<Analytics::FirebaseContext>().ToSelf().AtStart();
    BindResettable<Account::IUserAccountContext, Account::UserAccountContext>(services);
    BindResettable<Auth::IAccountLinkProvider, Authentication::AccountLinkProvider>(services);
    services.Bind<Auth::IAuthenticationProviderManager>()
        .To<Authentication::AuthenticationProviderManager>()
        .Single();
    services.Bind<Auth::AuthenticationManager>().ToSelf().Single();
    services.Bind<Auth::Social::ISocialProviderManager>().To<Social::SocialProviderManager>().Single();
    services.Bind<Game::Client::Social::ISocialAchievement>().To<Social::SocialAchievement>().Single();

    using namespace UserProfile;
    // Both calls are given: Reset when the player is forced out of his room, Dispose before a
    // restart. Profile stands for Last + 1, so the shop, at Last + 0, is disposed while the
    // profile is still whole.
    services.Bind<UserProfileController>().ToSelf().Single().OnCreated(Ends<UserProfileController>(
        EndsLast::Profile, services, [](auto& profile) { profile.Dispose(); },
        [](auto& profile) { profile.Reset(); }));
    services.Bind<UserRuntimeProfile>().ToSelf().Single();
    services.Bind<VipPassInfo>().ToSelf().Single();
    services.Bind<TriedCharacter>().ToSelf().Single();
    services.Bind<MetaTutorialStateModel>().ToSelf().Single();
    services.Bind<ReferralBonusStateModel>().ToSelf().Single();
    services.Bind<CharDifficultyLevelCalculator>().ToSelf().Single();
    services.Bind<CharDifficultySnapshotContainer>().ToSelf().Single();
    services.Bind<SeenEntities::SeenEntitiesManager>().ToSelf().Single();

    // Reset is passed as the dispose call, and no reset call is given. Quests thus outlast a
    // forced exit from a room and are cleared only by a restart, at Last + 5.
    services.Bind<Quests::IQuestManager>().To<Quests::QuestsManager>().Single().OnCreated(
        Ends<Quests::QuestsManager>(EndsLast::Quests, services, [](auto& quests) { quests.Reset(); }));
    services.Bind<GameModes::GameModeController>().ToSelf().Single();
    BindResettable<HighScores::IHighScoreService, HighScores::HighScoreService>(services);
    services.Bind<Contexts::ChampService>().ToSelf().Single();
    // The object is emptied in place and not replaced, so whoever holds a reference to the news
    // sees it empty after a restart. It shares its order with the profile; don't let one of the
    // two depend on the other having ended.
    services.Bind<Contexts::ChampionshipNews>().ToSelf().Single().OnCreated(
        Ends<Contexts::ChampionshipNews>(EndsLast::Profile, services, [](auto& news) { news = {}; }));
    // GameNotificationManager reads this and the daily login reward below when it plans its
    // reminders.
    services.Bind<Contexts::IChampionshipInfoIO>().To<Contexts::PlayerPrefsChampionshipInfoIO>().Single();
    services.Bind<Contexts::IDailyLoginRewardInfoIO>()
        .To<Contexts::PlayerPrefsDailyLoginRewardInfoIO>()
        .Single();
    services.Bind<Contexts::OfferOrderingSettingsAdapter>().ToSelf().Single();

    services.Bind<Game::Client::Social::SocialClientState>().ToSelf().Single();
    BindResettable<Game::Client::Social::ISocialServiceFriends, Game::Client::Social::SocialServiceFriends>(
        services);
    BindResettable<Game::Client::Social::ISocialTeamService, Game::Client::Social::SocialTeamService>(
        services);
    services.Bind<Game::Client::Social::TeamManager>().ToSelf().Single();

    // Purchasing is the first value of EndsLast, so the shop closes right after the resettable
    // services and before the profile. A forced exit from a room doesn't touch it.
    services.Bind<Purchasing::IPurchasingContext>().To<Purchasing::PurchasingContext>().Single().OnCreated(
        Ends<Purchasing::PurchasingContext>(EndsLast::Purchasing, services,
                                            [](auto& shop) { shop.Dispose(); }));
    BindAsset<IoC::Advertising::IronSourceApiConfig>(services);
    services.Bind<Game::Client::Advertising::IAdvertisingProvider>()
        .To<IoC::Advertising::IronSourceAdvertisingProvider>()
        .Single();
    services.Bind<Game::Client::Advertising::IAdvertisingManager>()
        .To<Game::Client::Advertising::AdvertisingManager>()
        .Single();
}

} // namespace Code::IoC::Installers
