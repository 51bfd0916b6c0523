#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Ioc/Dep.h"
#include "Game/Client/App/ClientIdentity.h"
#include "Game/Client/App/IShareFeedbackManager.h"
#include "Game/Client/Helpers/PrivateUserProfileData.h"
#include "Kit/Services/DeviceActions.h"

namespace Code::IoC::Device {

/// Where the players' letters and clicks go.
struct FeedbackConfig {
    std::string SupportAddress;
    std::string LinkOrigin; // "https://…", without a slash at its end
};

class ShareFeedbackManager : public Game::Client::App::IShareFeedbackManager {
public:
    ShareFeedbackManager(Core::Dep<Kit::DeviceActions> actions, Core::Dep<Kit::Device> device,
                         Core::Dep<Game::Client::App::ClientIdentity> clientIdentity,
                         Core::Dep<Game::Client::Helpers::PrivateUserProfileData> profileData,
                         Core::Maybe<Core::Client::UI::IUIManager> screens, FeedbackConfig config);

    void ShareFeedback(Game::Client::App::FeedbackLincCode code) override;

private:
    std::string AddressOf(Game::Client::App::FeedbackLincCode code) const;

    Core::Dep<Kit::DeviceActions> _actions;
    Core::Maybe<Core::Client::UI::IUIManager> _screens;
    const FeedbackConfig _config;
    const std::string _report; // what a letter about a fault begins with
};

} // namespace Code::IoC::Device
