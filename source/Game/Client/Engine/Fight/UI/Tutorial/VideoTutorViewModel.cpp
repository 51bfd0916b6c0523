/*
 * Loads the intro video when its screen is shown and reports how it went. The view model requests
 * the clip and puts it into CurrentVideo; the view follows that property and prepares the player.
 * Skipping, finishing, a playback error and a failed load all lead to End, which reports a state
 * and disposes the model.
 */
#include "Game/Client/Engine/Fight/UI/Tutorial/VideoTutorViewModel.h"

#include "Core/Rx/Follow.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"

namespace Game::Client::Engine::Fight::UI::Tutorial {

MEMBERS(VideoTutorViewModel);
MEMBERS(VideoTutorView);

using Core::Client::GameEventSystem::Publish;

namespace {

constexpr const char* Video = "uncompressed_videos_tutorialvideo";

void Tell(const char* state) {
    Publish(Analytics::GameEventIntroVideoState{.State = state});
}

} // namespace

void VideoTutorViewModel::OnInitialize() {
    const auto react = [this](bool isShown) {
        if (isShown)
            Load();
        else if (_request)
            Publish<GameViewEvents::GameViewEventMusicInMeta>();
    };
    Core::Rx::Follow([this] { return IsShown(); }, react).AddTo(CompositeDisposable());
}

void VideoTutorViewModel::Load() {
    // Showing the screen again keeps a clip that has arrived. One still on its way is dropped and
    // requested anew, with a fresh disposable for the new request.
    if (CurrentVideo()) return;
    if (_request) _request->Dispose();
    _request = Core::Make<Core::Rx::CompositeDisposable>();
    const auto request = _resources->Request<Kit::VideoClip>(Video, _request);
    request->OnFail([this] {
        _log->Error("Video {0} not load.", Video);
        End("ErrorLoading");
    });
    request->OnSuccess([this](const auto& video) { SetCurrentVideo(video); });
}

void VideoTutorViewModel::OnDispose() {
    if (_request) _request->Dispose();
    // The clip is freed only if it arrived; a pending request is covered by the disposal above.
    if (CurrentVideo()) _resources->Free(Video);
}

void VideoTutorViewModel::OnFirstFrame() {
    // The preloader stays until a frame can be seen, so loading and preparing happen behind it.
    Model->SetIsHidePreloader(true);
    Tell("Start");
    Publish<GameViewEvents::GameViewEventIntroSound>();
}

void VideoTutorViewModel::OnError(std::string message) {
    _log->Error("VideoTutorView.VideoPlayerOnerrorReceived: {0}", message);
    End("Error");
}

void VideoTutorViewModel::End(const char* state) {
    if (!Model->IsInitialized()) return; // somebody skips it as it ends
    Tell(state);
    Model->Dispose();
}

void VideoTutorView::OnInitialize() {
    _following = Core::Rx::Follow([this] { return ViewModel().CurrentVideo(); },
                                  [this](const Core::Ref<Kit::VideoClip>& video) {
                                      if (!video) return;
                                      Player->SetClip(video);
                                      Player->Prepare();
                                  });
}

} // namespace Game::Client::Engine::Fight::UI::Tutorial
