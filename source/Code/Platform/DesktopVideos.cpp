/*
 * Imitates rewarded videos with routines: loading is a wait of one second, and showing is a page
 * whose bar fills before the reward is given. Once the page is open, Opened comes first and Closed
 * last, with Rewarded between them only if the bar ran full.
 */
#include "Code/Platform/DesktopVideos.h"

#include "Game/Client/Engine/App/INativeButtonsHandler.h"

namespace Code::Platform {

MEMBERS(VideoPageModel);
MEMBERS(VideoPageViewModel);
MEMBERS(DesktopVideos);

void VideoPageViewModel::OnInitialize() {
    Game::Client::Engine::App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

void DesktopVideos::Start(const Setup& setup) {
    if (!setup.ApiKey.empty()) Started.Invoke();
}

Kit::Routine DesktopVideos::LoadOne() {
    co_yield Kit::Wait::UnscaledSeconds(1);
    Ready.Invoke({.Country = "XX", .Revenue = 1});
}

Kit::Routine DesktopVideos::ShowOne() {
    constexpr float Length = 5; // seconds
    const auto page = _uiManager->ShowView<VideoPageViewModel>();
    if (!page) {
        ShowFailed.Invoke({.Description = "there is no page"});
        co_return;
    }
    Opened.Invoke();
    while (page->IsInitialized() && page->Progress() < 1) {
        co_yield Kit::Wait::NextFrame();
        // A frame of 0.1 seconds adds 0.1 / 5 = 0.02.
        page->SetProgress(page->Progress() + Kit::Time::UnscaledDelta() / Length);
    }
    // The loop also ends when the player closes the page early, which earns nothing.
    if (page->IsInitialized()) Rewarded.Invoke();
    while (page->IsInitialized()) co_yield Kit::Wait::NextFrame();
    Closed.Invoke();
}

} // namespace Code::Platform
