#include "Game/Client/Advertising/AdvertisingManager.h"

#include "Core/Base/Random.h"
#include "Core/Rx/Follow.h"
#include "Core/Rx/RxExtensions.h"

namespace Game::Client::Advertising {

MEMBERS(AdvertisingManager);

using enum ClientAdvertisingCode;

namespace {

/// For players who are spared advertisements: each video counts as watched.
class AdSkipProvider final : public IAdvertisingProvider {
public:
    Core::Rx::Observable<AdsWatchResult> VideoWatched() const override {
        return Core::Rx::Observable<AdsWatchResult>(_videoWatched);
    }
    bool Initialized() const override { return true; }
    bool IsRewardedVideoAvailable() const override { return true; }
    bool IsRewardedVideoLoaded() const override { return true; }
    const VideoInfo& VideoDebugInfo() const override { return _info; }

    void Initialize(bool) override {}
    void SetRewardedVideoRevenueLimit(double) override {}
    void LoadRewardedVideo() override {}
    void PlayRewardedVideo(const std::string&, const std::string& videoId,
                           const std::map<std::string, std::string>&) override {
        // Answers before PlayRewardedVideo returns, so the caller has to finish its own
        // preparations first.
        _videoWatched->OnNext(AdsWatchResult::Success(videoId));
    }
    void OnApplicationPause(bool) override {}
    void LaunchTestSuite() override {}
    void ValidateIntegration() override {}
    void Dispose() override {}

private:
    Core::Ref<Core::Rx::ISubject<AdsWatchResult>> _videoWatched =
        Core::Rx::RxExtensions::CreateSubject<AdsWatchResult>();
    VideoInfo _info;
};

// Joins four random numbers in hexadecimal, each padded to at least eight digits: 31 becomes
// 0000001f. Without the padding, different numbers could run together into the same text.
std::string NewVideoId() {
    auto& random = Core::ConcurrentRandom::Instance();
    return fmt::format("{:08x}{:08x}{:08x}{:08x}", random.Next(), random.Next(), random.Next(),
                       random.Next());
}

} // namespace

AdvertisingManager::AdvertisingManager()
    : _withoutVideos(Core::Make<AdSkipProvider>())
    , _videoWatched(Core::Rx::RxExtensions::CreateSubject<AdsWatchResult>()) {
    // The real provider is current from the start, so CurrentProvider can be used before the
    // licence has been looked at.
    PutCurrentProvider(_provider);
}

void AdvertisingManager::Initialize(int64_t userId, int boxId, bool isManualInit) {
    // Held subscriptions mean that this has run already; a second pass would report each result
    // twice. Dispose empties them, after which Initialize works again.
    if (_subscriptions.Count() > 0) return;
    _boxId = std::to_string(boxId);
    _log->Info("[AdvertisingManager] Initialize: {0} {1}", userId, boxId);
    _provider->Initialize(isManualInit);
    // Both providers are heard all the time, so a video begun before the licence changed still
    // gets its result to End. The explicit Ref gives both list elements the same type, which the
    // loop needs.
    for (const auto& provider : {Core::Ref<IAdvertisingProvider>(_provider), _withoutVideos})
        _subscriptions.Add(provider->VideoWatched().Subscribe([this](const auto& result) { End(result); }));
    _subscriptions.Add(Core::Rx::Follow(
        [this] { return _profile->Licences().HasLicence(UserProfile::LicenceFlags::RoleAdSkip); },
        [this](bool isSpared) {
            SetCurrentProvider(isSpared ? _withoutVideos : Core::Ref<IAdvertisingProvider>(_provider));
        }));
}

void AdvertisingManager::Dispose() {
    // Cleared before the provider is disposed of, so that nothing it reports while closing reaches
    // End.
    _subscriptions.Clear();
    SetIsAdvertisingPlaying(false);
    _provider->Dispose();
}

void AdvertisingManager::SetRewardedVideoRevenueLimit(double limit) {
    _log->Info("[AdvertisingManager] SetRewardedVideoRevenueLimit: {0}", limit);
    _provider->SetRewardedVideoRevenueLimit(limit);
}

void AdvertisingManager::PrepareRewardedVideo() {
    if (CurrentProvider()->Initialized()) CurrentProvider()->LoadRewardedVideo();
}

void AdvertisingManager::ShowRewardedVideo(const std::string& placementName) {
    // One copy serves for the checks and the playing, so they concern the same provider even if
    // the current one changes meanwhile.
    const auto provider = CurrentProvider();
    if (!provider->Initialized())
        return End(AdsWatchResult::Error(ServiceNotInitialized, 0, "not Initialized"));
    if (!provider->IsRewardedVideoLoaded())
        return End(AdsWatchResult::Error(RewardedVideoNotLoaded, 0, "not IsRewardedVideoLoaded"));
    const auto videoId = NewVideoId();
    // Must come before the playing: AdSkipProvider calls End from within PlayRewardedVideo, and
    // setting the mark afterwards would leave it true for good.
    SetIsAdvertisingPlaying(true);
    provider->PlayRewardedVideo(placementName, videoId, {{"box", _boxId}, {"video_id", videoId}});
}

void AdvertisingManager::End(const AdsWatchResult& result) {
    // The mark falls first, so a listener that asks for the next video from its callback isn't
    // overruled by this one's end.
    SetIsAdvertisingPlaying(false);
    _videoWatched->OnNext(result);
}

} // namespace Game::Client::Advertising
