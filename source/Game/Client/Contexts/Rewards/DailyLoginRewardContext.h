/*
 * Declares the daily login reward as an interface and its implementation. A claim returns nothing
 * itself, so a caller subscribes to Rewards first and then calls RequestForGetRewards. The entry
 * and the feature flag come straight from the profile, and the reminder record is handed to a
 * separate store.
 */
#pragma once

#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Client/Contexts/Rewards/IDailyLoginRewardInfoIO.h"
#include "Game/Client/Purchasing/IPurchasingContext.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Common/Definitions/Models/DailyReward/DailyLoginRewardDef.h"

namespace Game::Client::Contexts {

using Common::Entities::LoginReward::DailyLoginRewardEntry;
using Purchasing::RewardBundle;
using TimerLogic::UpdateByTimerData;

/// Rewards for coming every day. Whoever asks hears of changes.
class IDailyLoginRewardContext {
public:
    virtual ~IDailyLoginRewardContext() = default;

    virtual Core::Ptr<const Common::Definitions::Models::DailyReward::DailyLoginRewardDef>
    DailyLoginRewardDef() const = 0;
    // May be empty, as the implementation itself allows for when it looks for the next big reward.
    virtual Core::Box<Contexts::DailyLoginRewardEntry> DailyLoginRewardEntry() const = 0;
    virtual bool IsFeatureAvailable() const = 0;
    /// Takes today's; it comes by Rewards.
    virtual void RequestForGetRewards() = 0;
    // Carries the answers of successive claims until one fails; that error ends it.
    virtual Core::Rx::Observable<RewardBundle> Rewards() const = 0;
    virtual Core::Rx::Observable<UpdateByTimerData> UpdateRewardByTimer() = 0;
};

class DailyLoginRewardContext final : public ContextBase, public IDailyLoginRewardContext {
    CLASS(DailyLoginRewardContext, ContextBase, IDailyLoginRewardContext)
    COMPUTED(DailyLoginRewardEntry, Core::Box<Contexts::DailyLoginRewardEntry>) {
        return _profile->DailyLoginReward();
    }
    // Also decides about the reminder: without the feature the record becomes an empty one.
    COMPUTED(IsFeatureAvailable, bool) {
        return _profile->HasFeatures(Common::Definitions::Enums::FeatureCodes::DailyLoginReward);
    }

public:
    DailyLoginRewardContext();

    Core::Ptr<const Common::Definitions::Models::DailyReward::DailyLoginRewardDef>
    DailyLoginRewardDef() const override;
    void RequestForGetRewards() override;
    // Wraps the subject of this moment. After a failed claim the member is a new subject, so an
    // Observable fetched earlier brings nothing more.
    Core::Rx::Observable<RewardBundle> Rewards() const override {
        return Core::Rx::Observable<RewardBundle>(_rewards);
    }
    Core::Rx::Observable<UpdateByTimerData> UpdateRewardByTimer() override;

protected:
    // Starts keeping the stored reminder up to date.
    void OnInitialize() override;

private:
    /// For reminders: the next big reward that he hasn't got yet, and in how many days it comes.
    DailyLoginRewardInfo NextBigReward() const;

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    // Only written to by this class; the stored record is never read back here.
    Core::Dep<IDailyLoginRewardInfoIO> _infoIO = Core::Service;
    // Created in the constructor and swapped on failure before the error is sent, so it is never
    // null.
    Core::Ref<Core::Rx::ISubject<RewardBundle>> _rewards;
};

} // namespace Game::Client::Contexts
