/*
 * Watches the app's deep link and asks for the forced team invitation when a link named "team"
 * appears; Initialize works once, until Dispose clears the subscription.
 */
#include "Game/Client/Social/TeamManager.h"

#include "Core/Rx/Follow.h"

namespace Game::Client::Social {

MEMBERS(TeamManager);

void TeamManager::Initialize() {
    if (_subscriptions.Count() > 0) return _log->Error("TeamManager already was initialized");
    _subscriptions.Add(Core::Rx::Follow([this] { return _links->AppDeepLinkCode(); },
                                        [this](const std::optional<DeepLink>& link) {
                                            if (link && link->Name == "team") RiseForceTeamInvite();
                                        }));
}

void TeamManager::Dispose() {
    // Unsubscribing comes first, so that no link can raise the flag again after Reset.
    _subscriptions.Clear();
    Reset();
}

} // namespace Game::Client::Social
