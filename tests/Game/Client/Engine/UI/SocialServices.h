/*
 * Binds what the friends and teams windows resolve beyond the hub's own services, then starts the
 * friends service and puts it in Enabled mode. The clipboard is a string in memory, so whatever a
 * window copies can be read back from Text.
 */
#pragma once

#include "Core/Ioc/Container.h"
#include "Game/Client/App/IEngineAppAdapter.h"
#include "Game/Client/Social/SocialServiceFriends.h"
#include "Game/Client/UserProfile/ReferralBonusStateModel.h"
#include "Game/Client/UserProfile/UserRuntimeProfile.h"

namespace Game::Client::Engine::UI {

struct TestClipboard : Client::App::IEngineAppAdapter {
    void DebugDeepLinkInject(const std::string&) override {}
    std::string SystemCopyBuffer() const override { return Text; }
    void SetSystemCopyBuffer(const std::string& text) override { Text = text; }
    std::string Text;
};

/// What the windows about friends and teams ask for beside the hub's services.
struct SocialServices {
    explicit SocialServices(Core::Container& services)
        : Friends(Core::As<Social::SocialServiceFriends>(services.Resolve<Social::ISocialServiceFriends>())) {
        services.Bind<Client::App::IEngineAppAdapter>().ToObject(Clipboard);
        services.Bind<UserProfile::UserRuntimeProfile>().ToSelf().Single();
        services.Bind<UserProfile::ReferralBonusStateModel>().ToSelf().Single();
        // Runs inside the constructor and after the three bindings, so whoever holds a
        // SocialServices has a started service before the first window is opened.
        Friends->Initialize();
        Friends->ChangeState(Services::ApiService::Mode::Enabled);
    }

    Core::Ref<TestClipboard> Clipboard = Core::Make<TestClipboard>();
    Core::Ref<Social::SocialServiceFriends> Friends;
};

} // namespace Game::Client::Engine::UI
