#pragma once

#include "Game/Common/Definitions/Enums/ResourceType.h"

namespace Game::Client::Scoring {

using Common::Definitions::Enums::ResourceType;

/// The player's resources as the counters on the screens show them: a gain that a screen will celebrate isn't
/// there before that.
class IVisualUserProfile {
public:
    virtual ~IVisualUserProfile() = default;

    /// Right after the profile has arrived.
    virtual void Initialize() = 0;
    /// Whoever computes with it follows its changes.
    virtual int GetResourceValue(ResourceType resource) const = 0;
    /// Counts to the profile's value. Times are seconds.
    virtual void UpdateResource(ResourceType resource, float delayBeforeUpdateCounter,
                                float updateCounterTime) = 0;
    virtual void UpdateResourceNow(ResourceType resource) = 0;
};

} // namespace Game::Client::Scoring
