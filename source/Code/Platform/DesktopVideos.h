#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Kit/Scene/Component.h"
#include "Kit/Services/RewardedVideos.h"

namespace Code::Platform {

class VideoPageModel : public Core::Client::UI::ModelBase {
    CLASS(VideoPageModel, ModelBase)
    PROPERTY(Progress, float) = 0; // from 0 to 1, when the player has earned his reward
};

/// Stands for a video. Whoever wants to leave earlier presses the back button, and gets nothing.
class VideoPageViewModel : public Core::Client::UI::ViewModelBase<VideoPageModel> {
    CLASS(VideoPageViewModel, Core::Client::UI::ViewModelBase<VideoPageModel>,
          Core::Client::UI::Screen<"screens/video">)
    COMPUTED(Progress, float) { return Model->Progress(); }
    COMPUTED(IsOver, bool) { return Model->Progress() >= 1; }
    METHOD(CloseClickHandler) { Model->SafeDispose(); }

protected:
    void OnInitialize() override;

private:
    Core::Dep<Game::Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

/// Nobody advertises on a desktop: a page with a bar that runs stands for each video.
class DesktopVideos final : public Kit::Component, public Kit::RewardedVideos {
    CLASS(DesktopVideos, Kit::Component)
public:
    void Inject(Core::Dep<Core::Client::UI::IUIManager> uiManager) { _uiManager = uiManager; }

    void Start(const Setup& setup) override;
    void Load() override { StartRoutine(LoadOne()); }
    void Show(const std::string&, const std::map<std::string, std::string>&) override {
        StartRoutine(ShowOne());
    }
    void Pause(bool) override {}
    void OpenTestSuite() override {}
    void CheckIntegration() override {}

private:
    Kit::Routine LoadOne();
    Kit::Routine ShowOne();

    Core::Ref<Core::Client::UI::IUIManager> _uiManager;
};

} // namespace Code::Platform
