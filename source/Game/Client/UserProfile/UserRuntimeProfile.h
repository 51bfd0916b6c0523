#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/Messaging/IGameServerApi.h"
#include "Game/Common/Entities/Profile/UserProfileEntry.h"

namespace Game::Client::UserProfile {

/// What the server knows of the player beside the profile, as it has last told.
class UserRuntimeProfile : public Core::Rx::ReactiveObject {
    CLASS(UserRuntimeProfile, Core::Rx::ReactiveObject)
    PROPERTY(UserCode, std::string); // by which friends invite him
    PROPERTY(ActiveSubscriptionGoodIds, Core::SortedSet<int>);

public:
    explicit UserRuntimeProfile(Core::Dep<Messaging::IGameServerApi> gameServerApi);
    ~UserRuntimeProfile() override { _subscriptions.Clear(); }

    void Initialize(const Common::Entities::Profile::RuntimeUserProfile& runtimeProfile);

private:
    Core::Rx::CompositeDisposable _subscriptions;
};

} // namespace Game::Client::UserProfile
