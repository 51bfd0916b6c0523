/*
 * Keeps the player's runtime data up to date from the same message that brings profile changes.
 * The constructor subscribes, and each message with a runtime part goes through Initialize, which
 * can also be called directly.
 */
#include "Game/Client/UserProfile/UserRuntimeProfile.h"

#include "Game/Common/Protocol/ProfileMessages.h"

namespace Game::Client::UserProfile {

MEMBERS(UserRuntimeProfile);

UserRuntimeProfile::UserRuntimeProfile(Core::Dep<Messaging::IGameServerApi> gameServerApi) {
    _subscriptions.Add(
        gameServerApi->Subscribe<Common::Protocol::ChangeProfileS2C>([this](const auto& message) {
            if (message->RuntimeProfile) Initialize(*message->RuntimeProfile);
        }));
}

void UserRuntimeProfile::Initialize(const Common::Entities::Profile::RuntimeUserProfile& runtimeProfile) {
    SetUserCode(runtimeProfile.UserCode);
    // An equal set isn't assigned again.
    if (runtimeProfile.ActiveSubscriptionGoodIds != ActiveSubscriptionGoodIds_)
        SetActiveSubscriptionGoodIds(runtimeProfile.ActiveSubscriptionGoodIds);
}

} // namespace Game::Client::UserProfile
