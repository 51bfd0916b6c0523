#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Rewards/IBonusGiftContext.h"
#include "Game/Client/TimerLogic/ExpiryWatch.h"
#include "Game/Client/UserProfile/ReferralBonusStateModel.h"
#include "Game/Client/UserProfile/UserProfileController.h"

/// Gifts for friends who have come by the player's code.
namespace Game::Client::UI::Models::ReferralBonus {

using Common::Entities::ReferralBonuses::ReferralBonusEntry;
using Core::Client::UI::ModelBase;

ENUM(ReferralBonusRewardState, int, Locked, Available, Claimed);

struct ReferralStep {
    int64_t UserId = 0; // who came; 0 while nobody has
    ReferralBonusRewardState State = ReferralBonusRewardState::Locked;

    friend bool operator==(const ReferralStep&, const ReferralStep&) = default;
};

/// What was claimed this week or waits, by user, and locked steps up to the limit.
std::vector<ReferralStep> LadderOf(const ReferralBonusEntry& entry, int limit, Core::DateTime serverNow);
/// The Monday that comes.
Core::DateTime NextWeek(Core::DateTime serverNow);

class ReferralBonusRewardModel : public ModelBase {
    CLASS(ReferralBonusRewardModel, ModelBase)
    PROPERTY(State, ReferralBonusRewardState) = ReferralBonusRewardState::Locked;
    PROPERTY(RewardIndex, int) = 0; // its place on the ladder

public:
    int64_t UserId = 0;

    Core::Rx::Observable<Core::Ref<const Common::Protocol::ClaimReferralRewardS2C>> ClaimReward() {
        return _gifts->ClaimReferralReward(UserId);
    }

private:
    Core::Dep<Contexts::IBonusGiftContext> _gifts = Core::Service;
};

class ReferralBonusModel : public ModelBase {
    CLASS(ReferralBonusModel, ModelBase)
    PROPERTY(ClaimedRewards, int) = 0; // this week
    COMPUTED(TotalRewards, int) { return _state->MaxActivationPerWeek(); }
    PROPERTY(RewardsResetDate, Core::DateTime);
    COMPUTED(ReferralCode, std::string) { return _state->ReferralCode(); }

public:
    Core::Client::UI::ModelCollection<ReferralBonusRewardModel> Rewards{*this};

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    void RefreshRewards();

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<UserProfile::ReferralBonusStateModel> _state = Core::Service;
    Core::Dep<GameServer::GameServerState> _server = Core::Service;
    Core::Dep<TimerLogic::ExpiryWatch> _weekEnd = Core::Service;
};

} // namespace Game::Client::UI::Models::ReferralBonus
