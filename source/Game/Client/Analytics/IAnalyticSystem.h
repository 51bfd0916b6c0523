/*
 * Describes an analytics service to the rest of the client. Callers control its life and name the
 * user through IAnalyticSystem, and reach through Properties the facts that outlast a single
 * event. Such a fact is stored under a SharedProperty as a whole number, a flag, a text or a list
 * of whole numbers.
 */
#pragma once

#include "Core/Base/Enum.h"

#include <string>
#include <variant>
#include <vector>

namespace Game::Client::Analytics {

/// What analytics knows of the player, whatever the event.
ENUM(SharedProperty, int, AppsflyerId, BattlesStarted, CurrentGameMode, CurrentLeagueId, CustomSessionId,
     DaysFromStart, GameCenterId, GameCenterName, GooglePlayId, GooglePlayName, IsMetaTutorialSkipped,
     OfferIds, RateProfile, ResourceBPoint, ResourceMurble, ResourceGoldMurble, ResourceTotalReputation,
     ResourceTotalReputationMax, TreasuryBattlePointPercent, TreasuryVudovazPercent, TreasuryLevel);

using SharedValue = std::variant<int, bool, std::string, std::vector<int>>;

class IAnalyticSharedProperties {
public:
    virtual ~IAnalyticSharedProperties() = default;
    // The value's type is not checked against the property: true is held as a bool, 1 as an int.
    virtual void Set(SharedProperty property, SharedValue value) = 0;
    virtual void Unset(SharedProperty property) = 0;
};

class IAnalyticSystem {
public:
    virtual ~IAnalyticSystem() = default;

    /// From here on it sends every published AnalyticsEvent.
    virtual void Initialize() = 0;
    virtual void Start() = 0;
    virtual void Stop() = 0;
    virtual void SetUserId(int64_t userId) = 0;
    virtual IAnalyticSharedProperties& Properties() = 0;
};

} // namespace Game::Client::Analytics
