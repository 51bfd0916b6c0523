#pragma once

#include "Game/Client/Contexts/Player/DecorationContext.h"
#include "Game/Client/UI/Models/Competitions/ChampionshipModel.h"

namespace Game::Client::UI::Models::Competitions {

/// A league in the list of all.
class LeagueEntryModel : public ModelBase {
    CLASS(LeagueEntryModel, ModelBase)
    PROPERTY(LeagueId, int) = 0;             // from 0 on
    PROPERTY(IsCurrentLeague, bool) = false; // the player's
    PROPERTY(IsPassed, bool) = false;
    PROPERTY(IsLeagueFireproof, bool) = false;
    PROPERTY(IsRewardReceived, bool) = false;
    PROPERTY(IsSuperLeague, bool) = false;
    PROPERTY(IsSelected, bool) = false;
    PROPERTY(Duration, Core::TimeSpan);
    PROPERTY(LeagueReward, Core::Ref<Stuff::StuffData>);

public:
    std::function<void()> Select;
};

/// All leagues of a season, the highest first, and what one of them brings.
class ChampionshipLeaguesModel : public ModelBase {
    CLASS(ChampionshipLeaguesModel, ModelBase)
    PROPERTY(SeasonInfo, ClientChampSeasonInfo);
    PROPERTY(UserLeagueNumber, int) = 0; // the player's, from 1 on
    PROPERTY(LeagueId, int) = 0;         // the selected one, from 0 on, like all that follows
    COMPUTED(LeagueCount, int) { return static_cast<int>(SeasonInfo().Leagues.size()); }
    COMPUTED(IsLastLeague, bool) { return LeagueId() + 1 == LeagueCount(); }
    COMPUTED(IsLeagueFireproof, bool) { return IsFireproof(SeasonInfo(), LeagueId()); }
    COMPUTED(IsLeagueFrozen, bool) { return League() && League()->IsFrozen; } // nobody falls out of it
    COMPUTED(LeagueParticipantsCount, int);
    COMPUTED(LeagueWinnerCount, int) { return League() ? GroupSizeOf(*League(), 0) : 0; }
    COMPUTED(LeagueAwardeeCount, int) { return League() ? GroupSizeOf(*League(), 1) : 0; }
    COMPUTED(IsSuperLeague, bool) { return League() && League()->IsSuper; }
    COMPUTED(HasLeagueReward, bool) { return static_cast<bool>(LeagueReward()); }
    COMPUTED(LeagueReward, Core::Ref<Stuff::StuffData>);
    COMPUTED(IsRewardReceived, bool) { return League() && _champs->IsLeagueRewardReceived(*League()); }
    COMPUTED(ChampionRewards, RewardItems) { return RewardsOf(1); }
    COMPUTED(AwardeeRewards, RewardItems) { return RewardsOf(2); }
    COMPUTED(ParticipantsRewards, RewardItems) { return RewardsOf(3); }
    COMPUTED(OutsidersRewards, RewardItems) { return RewardsOf(4); }
    COMPUTED(IsChampionBadgeActive, bool) { return LeagueId() == _decoration->Badges().ChampionLeague(); }
    COMPUTED(IsTopLeagueBadgeActive, bool) {
        return _decoration->Badges().ProChampLeagueMin() < LeagueId() + 1;
    }
    COMPUTED(IsSuperLeagueBadgeActive, bool) { return LeagueId() == _decoration->Badges().SuperLeagueMax(); }

public:
    ModelCollection<LeagueEntryModel> LeagueEntries{*this};

    void InitializeFromData(int userLeagueId, const ClientChampSeasonInfo& season);
    /// The last one that is frozen: whoever has come so far stays above the others.
    static bool IsFireproof(const ClientChampSeasonInfo& season, int leagueId);

protected:
    void OnDispose() override { LeagueEntries.Clear(); }

private:
    Core::Ptr<const ClientChampLeagueInfo> League() const;
    /// Of a group, the winners first.
    RewardItems RewardsOf(int group) const;
    void SelectLeague(int leagueId);

    Core::Dep<Contexts::IDecorationContext> _decoration = Core::Service;
    Core::Dep<Contexts::ChampService> _champs = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
};

} // namespace Game::Client::UI::Models::Competitions
