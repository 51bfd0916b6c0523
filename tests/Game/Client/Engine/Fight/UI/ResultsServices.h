/*
 * Supplies what tests of the results need: a real advertising manager over a scripted video
 * provider, and a room whose match has ended with given results. ResultsServices binds its
 * services when constructed, so it has to be made before anything resolves them; End can then be
 * called to place the player in such a room.
 */
#pragma once

#include "Game/Client/Advertising/AdvertisingManager.h"
#include "Game/Client/Fight/Contexts/MatchContext.h"
#include "tests/Game/Client/Contexts/ContextTest.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"
#include "tests/Game/Client/Engine/UI/WindowServices.h"

namespace Game::Client::Engine::Fight::UI {

/// Each video ends at once, as the test says.
struct TestVideos : Advertising::IAdvertisingProvider {
    using Result = Advertising::AdsWatchResult;

    // Hands out the subject that PlayRewardedVideo feeds, so subscribers hear of each video
    // played.
    Core::Rx::Observable<Result> VideoWatched() const override {
        return Core::Rx::Observable<Result>(Watched);
    }
    bool Initialized() const override { return true; }
    bool IsRewardedVideoAvailable() const override { return true; }
    bool IsRewardedVideoLoaded() const override { return true; }
    const Advertising::VideoInfo& VideoDebugInfo() const override { return Info; }
    void Initialize(bool) override {}
    void SetRewardedVideoRevenueLimit(double) override {}
    void LoadRewardedVideo() override {}
    void PlayRewardedVideo(const std::string&, const std::string& videoId,
                           const std::map<std::string, std::string>&) override {
        // The id is stored before the result is published, so a subscriber can already read it.
        // OnNext runs inside this call, which means Ends must be set before the video is played.
        LastId = videoId;
        Watched->OnNext({.Status = Ends, .VideoId = videoId});
    }
    void OnApplicationPause(bool) override {}
    void LaunchTestSuite() override {}
    void ValidateIntegration() override {}
    void Dispose() override {}

    Advertising::ClientAdvertisingCode Ends = Advertising::ClientAdvertisingCode::Success;
    std::string LastId;
    Advertising::VideoInfo Info;
    Core::Ref<Core::Rx::ISubject<Result>> Watched = Core::Rx::RxExtensions::CreateSubject<Result>();
};

/// What the results ask for beside the services of the hub.
struct ResultsServices {
    explicit ResultsServices(Core::Container& services) : _services(services) {
        services.Bind<UserProfile::CharDifficultySnapshotContainer>().ToSelf().Single();
        services.Bind<Advertising::IAdvertisingProvider>().ToObject(Videos);
        services.Bind<Advertising::IAdvertisingManager>().To<Advertising::AdvertisingManager>().Single();
        // The manager is resolved only after its provider is bound. Being single, this initialized
        // instance is the one that later resolves return.
        services.Resolve<Advertising::IAdvertisingManager>()->Initialize(77, 1, false);
    }

    /// The player stands in a room whose match has just ended so.
    void End(Contexts::RecordedRooms& rooms, std::vector<Client::Fight::Contexts::PlayerMatchResult> results,
             const Common::Entities::MatchResult::PlayerMatchRewardDto& reward = {},
             const Common::Entities::Treasury::TreasuryEntry& treasury = {},
             Client::Fight::Contexts::GameModeIdent mode = {
                 Common::Definitions::Enums::GameModeCode::BattleForVudovaz}) {
        // Each call replaces the current room with a new one, so contexts of an earlier ending
        // aren't reused. The room must be initialized before its match context is requested.
        rooms.Current = Core::Make<Contexts::TestRoom>(
            _services, std::vector<std::string_view>{"MatchContext", "QuestsContext", "BonusGiftContext"});
        rooms.Current->Initialize();
        rooms.Current->RequestContext<Client::Fight::Contexts::MatchContext>()->EndMatch(
            std::move(results), reward, treasury, mode, 0);
    }

    // Created before the constructor's body runs, which binds it. The container shares the object,
    // so a test can change Ends or read LastId at any time.
    Core::Ref<TestVideos> Videos = Core::Make<TestVideos>();

private:
    // Not owned: the container must outlive this object, since End builds rooms from it.
    Core::Container& _services;
};

} // namespace Game::Client::Engine::Fight::UI
