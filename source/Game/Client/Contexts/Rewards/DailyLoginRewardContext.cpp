/*
 * Claims the daily login reward, reports the gain to analytics and keeps a stored record of the
 * next big reward. The claim's answer isn't returned but goes out through the _rewards subject,
 * which stays in use until a claim fails. Separately, OnInitialize passes values of NextBigReward
 * on to the info store.
 */
#include "Game/Client/Contexts/Rewards/DailyLoginRewardContext.h"

#include "Core/Rx/Follow.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Helpers/Prizes.h"
#include "Game/Common/Protocol/ProgressionMessages.h"

namespace Game::Client::Contexts {

MEMBERS(DailyLoginRewardContext);

using namespace Common::Protocol;

DailyLoginRewardContext::DailyLoginRewardContext()
    : _rewards(Core::Rx::RxExtensions::CreateSubject<RewardBundle>()) {}

void DailyLoginRewardContext::OnInitialize() {
    // An empty info is written too, which replaces an outdated record when there is no big reward
    // to wait for. The subscription ends with the context's disposables.
    Core::Rx::Follow([this] { return NextBigReward(); },
                     [this](const DailyLoginRewardInfo& info) { _infoIO->WriteDailyLoginRewardInfo(info); })
        .AddTo(CompositeDisposable());
}

Core::Ptr<const Common::Definitions::Models::DailyReward::DailyLoginRewardDef>
DailyLoginRewardContext::DailyLoginRewardDef() const {
    return Common::Definitions::BaseDataFacade::Instance().DailyLoginRewardDef();
}

DailyLoginRewardInfo DailyLoginRewardContext::NextBigReward() const {
    const auto def = DailyLoginRewardDef();
    const auto entry = DailyLoginRewardEntry();
    if (!IsFeatureAvailable() || !def || !entry) return {};
    // LastRewardTotal counts days from 1 and the list counts from 0, so the same number is the
    // index of the first day not yet rewarded. A negative one starts at 0.
    for (int day = std::max(entry->LastRewardTotal, 0); day < std::ssize(def->Main); ++day) {
        const auto& reward = *def->Main[day];
        // A day is passed over if PrizeFor gives this player some other item than the one defined.
        // For the days left, index 6 is day 7: after 4 login days that makes 3. A day already
        // reached but not claimed would come out negative and is held at 0.
        if (reward.IsEndOfBlock && reward.Reward &&
            Common::Helpers::PrizeFor(*_profile->Profile(), *reward.Reward).StuffId == reward.Reward->StuffId)
            return {true, reward.Reward->StuffId, std::max(0, day + 1 - entry->TotalLoginDays)};
    }
    return {};
}

void DailyLoginRewardContext::RequestForGetRewards() {
    const auto entry = DailyLoginRewardEntry(); // the answer changes it
    Ask(ClaimDailyLoginRewardC2S(),
        [](const auto& reply) {
            // A refused claim takes the same way as a failed request, to the error handler below.
            if (reply->Status != StatusCode::Ok)
                Core::Fail(Core::ErrorKind::Plain, "Fail to get daily login reward");
            return RewardBundle{reply->Rewards};
        })
        .Subscribe(
            [this, entry](const RewardBundle& bundle) {
                _rewards->OnNext(bundle);
                // Compares the entry from before the claim. The total and the chain are judged
                // apart, so one claim can publish both events, one or none. With 5 total days and
                // 4 rewarded, but 2 chained days and 2 rewarded, only the first goes out.
                if (entry && entry->TotalLoginDays != entry->LastRewardTotal)
                    Publish(Analytics::GameEventDailyRewardStandartGain{.Level = entry->TotalLoginDays,
                                                                        .Step = 1});
                if (entry && entry->ConsecutiveLoginDays != entry->LastRewardConsecutive)
                    Publish(Analytics::GameEventDailyRewardChainGain{.Level = entry->ConsecutiveLoginDays});
            },
            [this](const std::exception_ptr& error) {
                // The stream ends with it; whoever asks again gets a new one.
                std::exchange(_rewards, Core::Rx::RxExtensions::CreateSubject<RewardBundle>())
                    ->OnError(error);
            });
}

Core::Rx::Observable<UpdateByTimerData> DailyLoginRewardContext::UpdateRewardByTimer() {
    CheckRewardTimerC2S request;
    request.RewardTimerType = RewardTimerType::DailyLoginReward;
    // Only the timer data is drawn from the reply; no reward passes through _rewards here.
    return AskBeside(request, [](const auto& reply) { return NextTimer(*reply); });
}

} // namespace Game::Client::Contexts
