/*
 * Declares the check of consent to the privacy policy. Consent holds if the player agreed in the
 * dialog or if the profile's version equals the server's; Verify records the former and Forget
 * withdraws it.
 */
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
    bool IsAccepted() const override {
        // The answer from the dialog is enough by itself, even while the profile still holds
        // another version.
        return _isUserAgreed || _serverState->PrivacyPolicyVersion() == _profile->PrivacyPolicyVersion();
    }
    Core::Coroutines::Coroutine Verify() override;
    void CancelVerification() override;
    /// The next account has to agree for itself.
    void Forget() { _isUserAgreed = false; }

private:
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<GameServer::GameServerState> _serverState = Core::Service;
    Core::Dep<Core::Client::UI::IUIManager> _uiManager = Core::Service;
    Core::Ref<Client::UI::Models::Dialogs::PrivacyPolicyModel> _question; // while it is asked
    bool _isUserAgreed = false;
};

} // namespace Game::Client::Engine::App
