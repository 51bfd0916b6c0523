/*
 * Gives tests of screens behind the hub a base that has the needed services bound and video
 * advertising switched off. The constructor fills the container, and Open then builds a model from
 * it and initializes it, so further bindings of a test must be made before Open. Errors turns the
 * log into text that a test can compare.
 */
#pragma once

#include "Game/Client/Advertising/AdvertisingManager.h"
#include "Game/Client/Contexts/BindFromRoom.h"
#include "Game/Client/Contexts/Contests/ChampService.h"
#include "Game/Client/GameModes/GameModeController.h"
#include "Game/Client/Helpers/PrivateUserProfileData.h"
#include "Game/Client/HighScores/HighScoreService.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Client/TimerLogic/ExpiryWatch.h"
#include "tests/Game/Client/Contexts/HubTest.h"

namespace Game::Client::UI::Models {

/// Players with the pass never see one of them.
struct NoVideos : Advertising::IAdvertisingProvider {
    // Nothing in this provider sends to Watched, so a listener hears of a video when a test sends
    // one itself.
    Core::Rx::Observable<Advertising::AdsWatchResult> VideoWatched() const override { return Watched; }
    bool Initialized() const override { return false; }
    bool IsRewardedVideoAvailable() const override { return false; }
    bool IsRewardedVideoLoaded() const override { return false; }
    const Advertising::VideoInfo& VideoDebugInfo() const override { return Info; }
    void Initialize(bool) override {}
    void SetRewardedVideoRevenueLimit(double) override {}
    void LoadRewardedVideo() override {}
    void PlayRewardedVideo(const std::string&, const std::string&,
                           const std::map<std::string, std::string>&) override {}
    void OnApplicationPause(bool) override {}
    void LaunchTestSuite() override {}
    void ValidateIntegration() override {}
    void Dispose() override {}

    Core::Ref<Core::Rx::ISubject<Advertising::AdsWatchResult>> Watched =
        Core::Rx::RxExtensions::CreateSubject<Advertising::AdsWatchResult>();
    // Returned by reference from VideoDebugInfo, so it has to live as long as the provider.
    Advertising::VideoInfo Info;
};

// The manager is the real one; the provider beneath it is what stands still.
inline void BindNoVideos(Core::Container& services) {
    services.Bind<Advertising::IAdvertisingProvider>().ToObject(Core::Make<NoVideos>());
    services.Bind<Advertising::IAdvertisingManager>().To<Advertising::AdvertisingManager>().Single();
}

/// Models of the screens behind the hub, for a player who stands in it.
class HubModelsTest : public Contexts::HubTest {
protected:
    HubModelsTest() {
        Contexts::BindRoomFeatures(Services);
        Services.Bind<Contexts::ChampService>().ToSelf().Single();
        Services.Bind<Stuff::StuffExtractorService>().ToSelf().Single();
        // Unlike its neighbours it is bound without Single(), so don't count on two models sharing
        // one watch.
        Services.Bind<TimerLogic::ExpiryWatch>().ToSelf();
        Services.Bind<GameModes::GameModeController>().ToSelf().Single();
        Services.Bind<Rooms::RoomIdentity>().ToSelf().Single();
        Services.Bind<Helpers::PrivateUserProfileData>().ToSelf().Single();
        Services.Bind<HighScores::IHighScoreService>().To<HighScores::HighScoreService>().Single();
        BindNoVideos(Services);
    }

    // Doesn't push Entry. A test that has changed it calls Push first, or later on purpose to see
    // an open model react.
    template <class T> Core::Ref<T> Open() {
        const auto model = Core::Client::UI::ModelBase::Create<T>(Services);
        model->Initialize();
        return model;
    }
    // Collects the error lines of the whole log so far, oldest first, with a line break after
    // each. Tests that expect one particular error therefore compare the end of the text,
    // including its line break.
    std::string Errors() const {
        std::string errors;
        for (const auto& line : Log.Lines())
            if (line.starts_with("Error")) errors += line + "\n";
        return errors;
    }
};

} // namespace Game::Client::UI::Models
