#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Quests/IQuestManager.h"
#include "Game/Client/Stuff/StuffExtractorService.h"

namespace Game::Client::UI::Models::Rewards {

using Common::Definitions::Enums::RarenessCode;
using Common::Definitions::Models::Stuff::RewardList;
using Stuff::StuffData;

struct RewardSeriesOptions {
    bool ShowCollectAllBtn = false;    // also for a few rewards
    bool HideAllRewardsWindow = false; // no list of them all at the end
    bool HandleUniversalCards = true;  // asks afterwards what shall become of them
};

/// What stands in the window.
ENUM(RewardPage, int, None, ChestSkeleton, SingleReward, ListOfRewards, MurblePass, BattlePoints, VipPass,
     VipQuestRewards);

struct RewardStep {
    RewardPage Page = RewardPage::None;
    Core::Ref<StuffData> Reward;
    int Left = 0;   // how many follow, of what has come together
    int InLine = 0; // how many that are

    friend bool operator==(const RewardStep&, const RewardStep&) = default;
};

/// One after the other: before a chest what has come without one, behind it what was in it, the best last.
std::vector<RewardStep> StepsOf(std::vector<Core::Ref<StuffData>> rewards);

/// Hands out what the player has got, one thing after the other.
class RewardSeriesModel : public Core::Client::UI::ModelBase {
    CLASS(RewardSeriesModel, Core::Client::UI::ModelBase)
    PROPERTY(Current, RewardStep);
    PROPERTY(SumAllRewards, Core::List<Core::Ref<StuffData>>) = Core::New; // for the list at the end
    PROPERTY(QuestRewards, Core::List<Core::Ref<StuffData>>) = Core::New;  // for the second page of a pass
    PROPERTY(IsCollectAllAvailable, bool) = false;
    PROPERTY(IsRequireHandleUniversalCards, bool) = false;

public:
    /// Shows the first one. Without any the window closes.
    void SetRewards(const RewardList& rewards, RewardSeriesOptions options = {});
    /// False when the last one has been shown.
    bool NextReward();
    /// Goes on to the list of them all. False when there is none.
    bool ShowAllRewards();

private:
    /// Each thing once; chests have been opened.
    Core::List<Core::Ref<StuffData>> Sum(const Client::Quests::QuestRewards& rewards) const;
    /// What the player had earned before he had the pass comes on a page of its own.
    void AddQuestRewards(RewardPage page, const std::optional<Client::Quests::QuestRewards>& earned);
    void TellAnalytics(const std::vector<Core::Ref<StuffData>>& rewards) const;

    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
    Core::Dep<Client::Quests::IQuestManager> _quests = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    std::vector<RewardStep> _steps; // to come, the next one last
};

} // namespace Game::Client::UI::Models::Rewards
