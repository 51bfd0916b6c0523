#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Account/IUserAccountContext.h"
#include "Game/Client/App/ClientIdentity.h"
#include "Game/Client/Auth/IAccountLinkProvider.h"

namespace Game::Client::UI::Models::AccountLink {

/// Ties the game to the platform's account; the side menu and the settings offer it.
class AccountLinkModel : public Core::Client::UI::ModelBase {
    CLASS(AccountLinkModel, Core::Client::UI::ModelBase)
    PROPERTY(IsPlatformAccountLinked, bool) = false;
    COMPUTED(IsPlatformAccountLinkPending, bool) { return _links->Pending(); }

public:
    /// Where the player can change accounts, a linked one is only let go: the next call links again.
    void LinkAccount(Auth::IAccountLinkProvider::FnChangeUser fnChangeUser);

protected:
    /// What overrides it calls it.
    void OnInitialize() override;

    const Core::Dep<Account::IUserAccountContext> Accounts = Core::Service;
    const Core::Dep<App::ClientIdentity> Identity = Core::Service;

private:
    Core::Dep<Auth::IAccountLinkProvider> _links = Core::Service;
};

} // namespace Game::Client::UI::Models::AccountLink
