#pragma once

#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Advertising/IAdvertisingProvider.h"
#include "Game/Client/App/IEngineGamingServiceFacade.h"
#include "Game/Client/Purchasing/IStorePurchasing.h"
#include "Kit/Services/AssetPacks.h"
#include "Kit/Services/EventService.h"

/// What a phone brings and a desktop lacks.
namespace Code::Platform {

/// All content is downloaded.
class NoAssetPacks final : public Kit::AssetPacks {
public:
    bool IsDownloaded(const std::string&) const override { return false; }
    void Retrieve(const std::string&, Retrieved done) override { done({}, "there are no packs"); }
};

class NoEventService final : public Kit::EventService {
public:
    void Start(const std::string&, const std::string&) override {}
    void Send(const std::string&, const Core::Json&) override {}
    void Report(const Kit::Revenue&) override {}
    void SetUserProperty(const std::string&, const Core::Json&) override {}
    void SetUserId(const std::string&) override {}
    void ForgetUser() override {}
};

/// Never has a video.
class NoVideos final : public Game::Client::Advertising::IAdvertisingProvider {
public:
    using Result = Game::Client::Advertising::AdsWatchResult;

    Core::Rx::Observable<Result> VideoWatched() const override { return Core::Rx::Observable<Result>(_results); }
    bool Initialized() const override { return true; }
    bool IsRewardedVideoAvailable() const override { return false; }
    bool IsRewardedVideoLoaded() const override { return false; }
    const Game::Client::Advertising::VideoInfo& VideoDebugInfo() const override { return _info; }
    void Initialize(bool) override {}
    void SetRewardedVideoRevenueLimit(double) override {}
    void LoadRewardedVideo() override {}
    void PlayRewardedVideo(const std::string&, const std::string&,
                           const std::map<std::string, std::string>&) override {
        _results->OnNext(Result::Error(Game::Client::Advertising::ClientAdvertisingCode::RewardedVideoNotLoaded, 0,
                                       "there are no videos"));
    }
    void OnApplicationPause(bool) override {}
    void LaunchTestSuite() override {}
    void ValidateIntegration() override {}
    void Dispose() override {}

private:
    Core::Ref<Core::Rx::ISubject<Result>> _results = Core::Rx::RxExtensions::CreateSubject<Result>();
    Game::Client::Advertising::VideoInfo _info;
};

/// Nothing that would have to be started.
class NoOnlineServices final : public Game::Client::App::IEngineGamingServiceFacade {
public:
    bool IsInitialized() const override { return true; }
};

/// Sells nothing for money.
class NoStore final : public Game::Client::Purchasing::IStorePurchasing {
public:
    void Initialize() override {}
    Core::Ref<Game::Client::Purchasing::StoreProductDefinition> GetProduct(const std::string&) override {
        return {};
    }
    Core::Rx::Observable<bool> Purchase(const std::string&) override {
        const auto answer = Core::Rx::RxExtensions::CreateSubject<bool>();
        answer->OnError(std::make_exception_ptr(Core::Error(Core::ErrorKind::NotSupported, "there is no store")));
        return Core::Rx::Observable<bool>(answer);
    }
    void Dispose() override {}
};

} // namespace Code::Platform
