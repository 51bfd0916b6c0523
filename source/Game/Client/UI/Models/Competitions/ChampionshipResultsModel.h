#pragma once

#include "Game/Client/Contexts/Contests/IChampionshipsContext.h"
#include "Game/Client/UI/Models/Competitions/ParticipantModel.h"

/// News of the player's championship, each told once.
namespace Game::Client::UI::Models::Competitions {

using Core::Client::UI::ModelBase;
using Core::Client::UI::ModelCollection;

/// It is over.
class ChampionshipResultsModel : public ModelBase {
    CLASS(ChampionshipResultsModel, ModelBase)
    PROPERTY(Data, Core::Ref<const Contexts::ChampionshipFinishedData>);
    COMPUTED(LeagueId, int) { return Data() ? Data()->LeagueId : 0; } // from 0 on
    COMPUTED(IsFastPassed, bool) { return Data() && Data()->IsFastPassed; }
    COMPUTED(IsLeagueFrozen, bool) { return League() && League()->IsFrozen; }
    COMPUTED(IsSuperLeague, bool) { return League() && League()->IsSuper; }
    COMPUTED(IsSuperLeagueFinal, bool) { return LeagueId() == 10; }
    COMPUTED(Place, int) { return Data() && Data()->User ? Data()->User->Place + 1 : 0; } // from 1 on
    COMPUTED(CompetitionStatus, UserChampResultStatus) {
        return Data() && Data()->User ? Data()->User->Status : UserChampResultStatus::None;
    }
    /// The league's own; a super league has none.
    COMPUTED(BigReward, Core::Ref<Stuff::StuffData>) {
        return IsSuperLeague() || DisplayedRewards().empty() ? nullptr : DisplayedRewards().front();
    }
    COMPUTED(IsLeagueRewardAlreadyReceived, bool);
    /// All others.
    COMPUTED(ExtraRewards, RewardItems);
    COMPUTED(IsExtraRewardsEmpty, bool) { return ExtraRewards().empty(); }

public:
    ModelCollection<ParticipantModel> Participants{*this};

    void InitializeFromData(const Core::Ref<const Contexts::ChampionshipFinishedData>& data);
    void MarkFinishedDataSeen() { _championships->MarkChampionshipFinishedDataSeen(); }

protected:
    void OnDispose() override { Participants.Clear(); }

private:
    Core::Ptr<const ClientChampLeagueInfo> League() const {
        return Data() ? Data()->ChampLeagueInfo.Get() : nullptr;
    }
    RewardItems DisplayedRewards() const;

    Core::Dep<Contexts::IChampionshipsContext> _championships = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
};

/// The player has risen. The table begins as it was before, and the screen moves him up in it.
class ChampionshipPlaceChangedModel : public ModelBase {
    CLASS(ChampionshipPlaceChangedModel, ModelBase)
    PROPERTY(Data, Core::Ref<const Contexts::ChampionshipPlaceChangedData>); // places from 0 on
    COMPUTED(LeagueId, int) { return Data() ? Data()->LeagueId : 0; }
    /// Where the player stands by now, from 0 on; -1 when he isn't there. Whoever sets it moves him past the
    /// one who stood there.
    COMPUTED(SelfIndex, int) { return _self ? _self->Place() - 1 : -1; }

public:
    ModelCollection<ParticipantModel> Participants{*this}; // in the new order

    void SetSelfIndex(int index);
    void InitializeFromData(const Core::Ref<const Contexts::ChampionshipPlaceChangedData>& data);

protected:
    void OnDispose() override;

private:
    Core::Dep<Contexts::IChampionshipsContext> _championships = Core::Service;
    Core::Ref<ParticipantModel> _self;
};

} // namespace Game::Client::UI::Models::Competitions
