#pragma once

#include "Game/Client/Account/IUserAccountContext.h"

namespace Game::Client::Auth {

/// Ties the player's game to an account of a platform, so that it can be continued on another device.
class IAccountLinkProvider : public Core::IService {
public:
    /// Asks whether to go on with the game that the account belongs to; that is empty when the server doesn't
    /// tell. `isConnected`: the present game has an account of this kind.
    using FnChangeUser = std::function<Core::Rx::Observable<bool>(
        const Core::Ref<const Common::Protocol::UserProfileStatsEntry>& other, bool isConnected)>;

    virtual bool Pending() const = 0;
    virtual void Link(Account::SocialProviderType providerType, FnChangeUser fnChangeUser) = 0;
};

} // namespace Game::Client::Auth
