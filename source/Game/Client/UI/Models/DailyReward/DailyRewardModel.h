#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Reflection/Event.h"
#include "Game/Client/Contexts/Rewards/DailyLoginRewardContext.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Client/UI/Models/AdButton/AdButtonModel.h"

/// Rewards for coming every day: a calendar in groups, and a chain of days without a gap.
namespace Game::Client::UI::Models::DailyReward {

using Contexts::DailyLoginRewardEntry;
using Contexts::RewardBundle;
using Core::Client::UI::ModelBase;
using Core::Client::UI::ModelCollection;

ENUM(DailyRewardStates, int, None, AvailableForFutureReceive, ReadyToReceive, Received);

/// Up to which day the player has taken his rewards, and up to which he has come.
struct LoginDays {
    int Claimed = 0;
    int Reached = 0;
    friend bool operator==(const LoginDays&, const LoginDays&) = default;
};
DailyRewardStates StateOf(int day, LoginDays days);
/// Of the round of the chain in which the player is.
LoginDays InChain(const DailyLoginRewardEntry& entry, int length);

class DailyRewardModel;

class DailyRewardItemModel : public ModelBase {
    CLASS(DailyRewardItemModel, ModelBase)
    PROPERTY(Day, int) = 0;
    PROPERTY(Reward, Core::Ref<Stuff::StuffData>);
    COMPUTED(State, DailyRewardStates);
    COMPUTED(IsNextReward, bool);                           // of tomorrow
    PROPERTY(AdButton, Core::Ref<AdButton::AdButtonModel>); // brings it once more; a day keeps it

public:
    void OfferVideo() {
        if (!AdButton()) SetAdButton(AdButton::AdButtonModel::Init(*this, AdButton::DailyLogin));
    }
    /// All that is ready comes at once.
    void Receive();

    Core::Ptr<DailyRewardModel> Screen;
    bool IsChained = false;
};

/// Some days, of which the last one brings the most.
class DailyRewardGroupModel : public ModelBase {
    CLASS(DailyRewardGroupModel, ModelBase)
    PROPERTY(MainReward, Core::Ref<DailyRewardItemModel>);
    COMPUTED(IsSelected, bool);
    COMPUTED(HaveContentToClaim, bool) { return Has(DailyRewardStates::ReadyToReceive); }
    COMPUTED(IsActive, bool) {
        return HaveContentToClaim() || Has(DailyRewardStates::AvailableForFutureReceive);
    }
    COMPUTED(IsCurrentGroup, bool); // it has the next day to take

public:
    int FinishDay() const { return MainReward()->Day(); }
    void Select();

    /// One day for each reward, from that day on.
    void Fill(DailyRewardModel& screen, int startDay, const std::vector<Core::Ref<Stuff::StuffData>>& rewards,
              bool isChained);

    Core::Ptr<DailyRewardModel> Screen;
    ModelCollection<DailyRewardItemModel> CommonGroupRewards{*this}; // all but the last

protected:
    void OnDispose() override { CommonGroupRewards.Clear(); }

private:
    bool Has(DailyRewardStates state) const;
};

class DailyRewardModel : public ModelBase {
    CLASS(DailyRewardModel, ModelBase)
    PROPERTY(ChainRewardGroup, Core::Ref<DailyRewardGroupModel>);
    PROPERTY(SelectedGroup, Core::Ref<DailyRewardGroupModel>);
    COMPUTED(IsSystemActive, bool); // the calendar isn't over
    COMPUTED(HaveContentToClaim, bool);
    PROPERTY(RewardsUpdateTime, Core::DateTime); // of the next day; the zero date until the server has told
    /// It closes by itself, unless a video is offered.
    COMPUTED(AutoClose, bool) { return _isAutoClose && !FindAdDay(); }

public:
    void SetAutoClose() { _isAutoClose = true; }
    void RequestForGetRewards();
    /// The way out asks once: who was refused can leave.
    bool IsToClaimFirst() const { return HaveContentToClaim() && !_wasRefused; }
    LoginDays DaysOf(bool isChained) const;

    ModelCollection<DailyRewardGroupModel> CommonRewardGroups{*this};
    Core::Event<RewardBundle> RewardBundleReceived;
    Core::Event<> ClaimFailed;

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    void Build();
    /// The last day that was taken, while the next one of its group is still to come.
    Core::Ref<DailyRewardItemModel> FindAdDay() const;
    void AwaitNextDay();

    Core::Dep<Contexts::IDailyLoginRewardContext> _rewards = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
    Core::Dep<TimerLogic::ExpiryWatch> _nextDay = Core::Service;
    bool _isAutoClose = false;
    bool _isClaiming = false;
    bool _wasRefused = false;
};

} // namespace Game::Client::UI::Models::DailyReward
