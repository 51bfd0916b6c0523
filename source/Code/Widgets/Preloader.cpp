#include "Code/Widgets/Preloader.h"

#include "Game/Client/Engine/UI/PreloaderControllers.h"

namespace Code::Widgets {

using namespace Game::Client::Engine::UI;

MEMBERS(Preloader);

void Preloader::OnWake() {
    PushPreloader(Core::Make<PreloaderDefaultController>(DefaultPreloader), nullptr, false);
    PushPreloader(Core::Make<PreloaderStaticController>(StaticPreloader), nullptr, false);
}

void Preloader::OnDestroy() {
    for (const auto& one : std::exchange(_loading, {})) one->Dispose();
    while (!_preloaders.empty()) RemoveTop();
}

void Preloader::PushPreloader(Core::Ref<IPreloaderController> preloader, std::function<void()> onReady,
                              bool updateViewOnError) {
    const auto takeOut = [this, wanted = preloader.Get()] {
        const auto found = std::ranges::find(_loading, wanted, &Core::Ref<IPreloaderController>::Get);
        auto taken = std::move(*found);
        _loading.erase(found);
        return taken;
    };
    const auto done = [=, this] {
        _preloaders.push_back(takeOut());
        UpdateView();
        if (onReady) onReady();
    };
    const auto fail = [=, this] {
        takeOut()->Dispose();
        if (updateViewOnError) UpdateView();
        if (onReady) onReady();
    };
    _loading.push_back(preloader);
    preloader->LoadAsync(Holder, done, fail);
}

void Preloader::UpdateView() {
    while (_preloaders.size() > 1 && !_preloaders.back()->Enable()) RemoveTop();
    const bool isSeen = Object()->IsActiveInScene();
    auto elements = PreloaderElementVisible::None;
    if (!_preloaders.empty()) {
        const auto top = _preloaders.back();
        elements = top->ElementVisible();
        for (const auto& one : _preloaders) one->Art()->SetActive(isSeen && one == top);
        top->OnEnable();
    }
    GameLogo->SetActive(isSeen && Core::HasFlags(elements, PreloaderElementVisible::LogoGame));
    ProgressHolder->SetActive(isSeen && Core::HasFlags(elements, PreloaderElementVisible::Progress));
}

void Preloader::RemoveTop() {
    const auto gone = std::move(_preloaders.back());
    _preloaders.pop_back();
    gone->Dispose();
}

void Preloader::Reset() {
    if (!Object()) return;
    while (_preloaders.size() > 1) RemoveTop();
    UpdateView();
}

// ---- Shown and hidden

void Preloader::Enable() {
    StopRoutines();
    _enabledAt = Kit::Time::Unscaled();
    Object()->SetActive(true);
    UpdateView();
    SetProgressView(false, "LOADING_GENERAL_TXT");
    _state->OnNext(true);
}

void Preloader::Disable() {
    if (!_preloaders.empty() && _preloaders.back()->IgnoreDisable()) return;
    StopRoutines();
    const double left = PreloaderMinTime - (Kit::Time::Unscaled() - _enabledAt);
    if (Object()->IsActiveInScene() && left > 0)
        StartRoutine(HideAfter(left));
    else
        Hide();
}

Kit::Routine Preloader::HideAfter(double seconds) {
    co_yield Kit::Wait::UnscaledSeconds(seconds); // the game's own clock may stand still
    Hide();
}

void Preloader::Hide() {
    _state->OnNext(false);
    Object()->SetActive(false);
}

// ---- Progress

void Preloader::SetProgress(float progress, bool force) {
    progress = Kit::Clamp01(progress);
    if (!force && progress <= _progress) return;
    _progress = progress;
    if (Filler) Filler->SetAnchorMax({progress, Filler->AnchorMax().Y});
    if (Text) Text->SetText(fmt::format("{:.0f} %", std::round(progress * 100)));
}

void Preloader::SetProgressView(bool isShown, const std::string& text) {
    if (!Progress) return;
    if (isShown) {
        SetProgress(0, true);
        if (HintText && !Hints.empty())
            HintText->SetText(_localizer->Localize(Hints[_nextHint++ % Hints.size()]));
        if (LoadingText) LoadingText->SetText(_localizer->Localize(text));
    }
    Progress->SetActive(isShown);
}

} // namespace Code::Widgets
