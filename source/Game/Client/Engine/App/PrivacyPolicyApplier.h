#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Ioc/Dep.h"
#include "Game/Client/Engine/App/IPrivacyPolicyApplier.h"
#include "Game/Client/GameServer/GameServerState.h"
#include "Game/Client/UI/Models/Dialogs/Dialogs.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Engine::App {

class PrivacyPolicyApplier final : public IPrivacyPolicyApplier {
public:
    PrivacyPolicyApplier(Core::Dep<UserProfile::UserProfileController> profile,
                         Core::Dep<GameServer::GameServerState> serverState,
                         Core::Dep<Core::Client::UI::IUIManager> uiManager)
        : _profile(std::move(profile))
        , _serverState(std::move(serverState))
        , _uiManager(std::move(uiManager)) {}

    bool IsAccepted() const override {
        return _isUserAgreed || _serverState->PrivacyPolicyVersion() == _profile->PrivacyPolicyVersion();
    }
    Core::Coroutines::Coroutine Verify() override;
    void CancelVerification() override;
    /// The next account has to agree for itself.
    void Forget() { _isUserAgreed = false; }

private:
    Core::Dep<UserProfile::UserProfileController> _profile;
    Core::Dep<GameServer::GameServerState> _serverState;
    Core::Dep<Core::Client::UI::IUIManager> _uiManager;
    Core::Ref<Client::UI::Models::Dialogs::PrivacyPolicyModel> _question; // while it is asked
    bool _isUserAgreed = false;
};

} // namespace Game::Client::Engine::App
