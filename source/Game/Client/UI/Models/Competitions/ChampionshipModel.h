#pragma once

#include "Game/Client/Contexts/Contests/ChampService.h"
#include "Game/Client/Contexts/Contests/IChampionshipsContext.h"
#include "Game/Client/TimerLogic/ExpiryWatch.h"
#include "Game/Client/UI/Models/AdButton/AdButtonModel.h"
#include "Game/Client/UI/Models/Competitions/ParticipantModel.h"

namespace Game::Client::UI::Models::Competitions {

using Common::Entities::Champ::ClientChampSeasonInfo;
using Core::Client::UI::ModelBase;
using Core::Client::UI::ModelCollection;

/// The league in which the player competes. All but the table is read from what the server has last told.
class ChampionshipModel : public ModelBase {
    CLASS(ChampionshipModel, ModelBase)
    PROPERTY(Info, Core::Ref<const Common::Protocol::GetChampInfoS2C>); // none before the first answer
    COMPUTED(SeasonInfo, Core::Box<ClientChampSeasonInfo>) {
        return Info() ? Info()->Def : Core::Box<ClientChampSeasonInfo>();
    }
    COMPUTED(UserLeagueId, int) { return Info() ? Info()->League : 0; } // from 0 on
    COMPUTED(IsChampionshipOver, bool) { return Info() && !Info()->IsRunning; }
    COMPUTED(IsSeasonOver, bool) { return Info() && !Info()->Def; }
    COMPUTED(ExpireTime, Core::DateTime) { return Info() ? Info()->TimeExpire : Core::DateTime(); }
    COMPUTED(IsLastLeague, bool);
    COMPUTED(IsSuperLeague, bool) { return League() && League()->IsSuper; }
    COMPUTED(LeagueWinnerCount, int) { return GroupSize(0); }
    COMPUTED(LeagueAwardeeCount, int) { return GroupSize(1); }
    COMPUTED(ScoreThreshold, int) { return League() ? League()->ScoreThreshold : 0; }
    COMPUTED(FastPass, std::optional<int>) { return League() ? League()->ScoreFastPass : std::nullopt; }
    COMPUTED(HasLeagueReward, bool) { return static_cast<bool>(LeagueReward()); }
    COMPUTED(LeagueReward, Core::Ref<Stuff::StuffData>);
    COMPUTED(IsRewardReceived, bool) { return League() && _champs->IsLeagueRewardReceived(*League()); }
    COMPUTED(FastPassRewards, RewardItems);
    COMPUTED(ChampionshipFinishedData, Core::Ref<const Contexts::ChampionshipFinishedData>) {
        return _championships->ChampionshipFinishedData();
    }
    PROPERTY(SelfPlace, int) = DefaultSelfPlace; // from 0 on
    PROPERTY(SelfScore, int) = 0;
    COMPUTED(IsChampionshipHaveParticipants, bool) { return Participants.Count() > 0; }
    PROPERTY(AdButton, Core::Ref<AdButton::AdButtonModel>);

public:
    static constexpr int DefaultSelfPlace = -1; // he isn't among them

    ModelCollection<ParticipantModel> Participants{*this};   // in the server's order
    ModelCollection<ParticipantModel> OverlaidHelper{*this}; // the player's row once more

    /// The page asks anew when it has the focus again.
    bool ShouldBeDataUpdated = false;
    void UpdateData();
    /// Negative once it is over.
    Core::TimeSpan GetChampionshipRemainingTime() const;

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    /// The player's; none between the seasons.
    Core::Ptr<const ClientChampLeagueInfo> League() const;
    int GroupSize(size_t group) const;
    void Take(const Core::Ref<const Common::Protocol::GetChampInfoS2C>& info);

    Core::Dep<Contexts::IChampionshipsContext> _championships = Core::Service;
    Core::Dep<Contexts::ChampService> _champs = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<GameServer::GameServerState> _serverState = Core::Service;
    Core::Dep<TimerLogic::ExpiryWatch> _expiry = Core::Service;
};

/// A group of a league by its size; 0 for one that it doesn't have.
int GroupSizeOf(const ClientChampLeagueInfo& league, size_t group);

} // namespace Game::Client::UI::Models::Competitions
