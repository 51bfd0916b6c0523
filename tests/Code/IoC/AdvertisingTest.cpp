/*
 * Tests the provider of rewarded videos against a fake that records the calls it gets and lets a
 * test raise the signals of a real one. The fixture sets a revenue limit of 0.5, starts the
 * provider and empties the record, so a test begins with a running provider and no calls. Outcomes
 * arrive through a subscription and are kept as a status and a video id in one line.
 */
#include "Code/IoC/Advertising/IronSourceAdvertisingProvider.h"
#include "Core/Io/LocalPlayerPrefs.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Game/Client/ClientTest.h"
#include "tests/Kit/Services/CallRecorder.h"

namespace Code::IoC::Advertising {

using Game::Client::Advertising::AdsWatchResult;
using enum Game::Client::AsyncOperationBlocker::AsyncOperationBlockerCode;

struct TestVideos : Kit::RewardedVideos {
    void Start(const Setup& setup) override {
        Calls.Add("Start", setup.ApiKey, setup.UserId, setup.IsTestSuite);
    }
    void Load() override { Calls.Add("Load"); }
    void Show(const std::string& placement, const std::map<std::string, std::string>& arguments) override {
        Calls.Add("Show", placement, arguments.size());
    }
    void Pause(bool) override {}
    void OpenTestSuite() override {}
    void CheckIntegration() override {}

    Kit::CallRecorder Calls;
};

class AdvertisingTest : public Game::Client::ClientTest {
protected:
    AdvertisingTest() {
        Services.Bind<IronSourceApiConfig>().ToObject(Config);
        Services.Bind<Kit::RewardedVideos>().ToObject(Videos);
        Services.Bind<Game::Client::Helpers::PrivateUserProfileData>().ToObject(User);
        Services.Bind<Core::ILocalPlayerPrefs>().ToObject(Prefs);
        Provider = Services.Create<IronSourceAdvertisingProvider>();
        Provider->VideoWatched().Subscribe([this](const AdsWatchResult& result) {
            Results.push_back(Core::NameOf(result.Status) + " " + result.VideoId);
        });
        Provider->SetRewardedVideoRevenueLimit(0.5);
        Provider->Initialize(false);
        Videos->Started.Invoke();
        Videos->Calls.Lines.clear();
    }

    // Takes the whole record, so each call counts only the loads since the one before and drops
    // other calls too.
    size_t Loads() {
        const auto calls = std::exchange(Videos->Calls.Lines, {});
        return static_cast<size_t>(std::ranges::count(calls, "Load()"));
    }
    std::vector<std::string> TakeResults() { return std::exchange(Results, {}); }
    using Lines = std::vector<std::string>;

    const Core::TempFolder Folder;
    Core::Ref<Core::LocalPlayerPrefs> Prefs = Core::Make<Core::LocalPlayerPrefs>(Core::Files(Folder.Path));
    Core::Ref<IronSourceApiConfig> Config = Core::Make<IronSourceApiConfig>();
    Core::Ref<Game::Client::Helpers::PrivateUserProfileData> User =
        Core::Make<Game::Client::Helpers::PrivateUserProfileData>();
    Core::Ref<TestVideos> Videos = Core::Make<TestVideos>();
    Core::Ref<IronSourceAdvertisingProvider> Provider;
    Lines Results;
};

TEST_F(AdvertisingTest, AVideoThatBringsTooLittleMeansAMinuteWithoutLoading) {
    Provider->LoadRewardedVideo();
    EXPECT_EQ(Loads(), 1u);
    // 0.4 is below the limit of 0.5, so this video is refused. Further down exactly 0.5 is
    // accepted: the limit itself is enough.
    Videos->Ready.Invoke({.Country = "XX", .Revenue = 0.4});
    EXPECT_FALSE(Provider->IsRewardedVideoAvailable());
    Provider->LoadRewardedVideo();
    // After 59 seconds a request is still ignored; 2 more make 61, and loading works again.
    Pass(59);
    Provider->LoadRewardedVideo();
    EXPECT_EQ(Loads(), 0u);
    Pass(2);
    Provider->LoadRewardedVideo();
    EXPECT_EQ(Loads(), 1u);
    Videos->Ready.Invoke({.Country = "XX", .Revenue = 0.5});
    EXPECT_TRUE(Provider->IsRewardedVideoLoaded() && Provider->IsRewardedVideoAvailable());
}

TEST_F(AdvertisingTest, LoadingThatFailsIsTriedFourTimes) {
    Provider->LoadRewardedVideo();
    // The request loads once and the first three failures load once more each, which makes 4; the
    // other three failures cause nothing.
    for (int i = 0; i < 6; ++i) Videos->LoadFailed.Invoke({.Description = "none"});
    EXPECT_EQ(Loads(), 4u);
}

TEST_F(AdvertisingTest, TheRewardCountsWhetherItComesBeforeTheEndOrAfter) {
    // Plays a video up to its opening. The blocker is held from the request until the video is
    // seen, so its count goes from 1 back to 0.
    const auto play = [&](const std::string& id) {
        Videos->Ready.Invoke({.Revenue = 1});
        Provider->PlayRewardedVideo("hub", id, {{"box", "1"}});
        EXPECT_EQ(Blocker->GetBlockCount(AdvertisingManagerShowRewardedVideo), 1);
        Videos->Opened.Invoke();
        EXPECT_EQ(Blocker->GetBlockCount(AdvertisingManagerShowRewardedVideo), 0);
    };
    Provider->PlayRewardedVideo("hub", "v0", {});
    EXPECT_EQ(TakeResults(), Lines{"RewardedVideoNotLoaded "});
    play("v1");
    // Asked while "v1" is showing: it gets no result and must not take over the reward of "v1".
    Provider->PlayRewardedVideo("hub", "v2", {});
    Videos->Rewarded.Invoke();
    Videos->Closed.Invoke();
    Videos->Closed.Invoke();
    EXPECT_EQ(TakeResults(), Lines{"Success v1"});
    play("v3");
    Videos->Closed.Invoke();
    // The id outlives the closing, so a late reward still counts for "v3", after a result that
    // already said closed.
    Videos->Rewarded.Invoke();
    EXPECT_EQ(TakeResults(), (Lines{"VideoAdClosed ", "Success v3"}));
}

} // namespace Code::IoC::Advertising
