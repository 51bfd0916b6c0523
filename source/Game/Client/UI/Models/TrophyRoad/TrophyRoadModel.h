#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Reflection/Event.h"
#include "Game/Client/Contexts/Rewards/TrophyRoadContext.h"
#include "Game/Client/Stuff/StuffExtractorService.h"

/// The road along which a player's trophies lead him: a city's houses, and what he gets in front of each.
namespace Game::Client::UI::Models::TrophyRoad {

using Common::Definitions::Derived::TrophyRoadBuildingDataModel;
using Common::Definitions::Derived::TrophyRoadCityDataModel;
using Common::Definitions::Derived::TrophyRoadGoalDataModel;
using Contexts::RewardList;
using Core::Client::UI::ModelBase;
using Core::Client::UI::ModelCollection;

class TrophyRoadModel;
class TrophyRoadRoundModel;

class TrophyRoadRewardModel : public ModelBase {
    CLASS(TrophyRoadRewardModel, ModelBase)
    PROPERTY(Reward, Core::Ref<Stuff::StuffData>);
    COMPUTED(IsPassed, bool);
    COMPUTED(IsReceived, bool);
    COMPUTED(IsNext, bool); // the one that he gets next

public:
    int RequireReputation() const { return Goal->UnlockReputation(); }

    Core::Ptr<const TrophyRoadModel> Road;
    Core::Ptr<const TrophyRoadRoundModel> Round;
    int Index = 0; // in its round
    Core::Ptr<const TrophyRoadGoalDataModel> Goal;
};

/// A house, which the player frees by what he reaches in front of it.
class TrophyRoadRoundModel : public ModelBase {
    CLASS(TrophyRoadRoundModel, ModelBase)
    PROPERTY(MainReward, Core::Ref<Stuff::StuffData>); // that of its last goal
    COMPUTED(IsStarted, bool);
    COMPUTED(IsFinished, bool);
    COMPUTED(IsCurrent, bool) { return IsStarted() && !IsFinished(); }
    COMPUTED(ReceivedRewardsCount, int);

public:
    int RoundOpenReputation() const { return Building->Goals.front().ReachReputation; }
    int RoundFinishReputation() const { return Building->Goals.back().UnlockReputation(); }
    /// The player wants to look at it.
    void OnSelected();

    Core::Ptr<TrophyRoadModel> Road;
    Core::Ptr<const TrophyRoadBuildingDataModel> Building;
    int Index = 0; // in its city
    ModelCollection<TrophyRoadRewardModel> Rewards{*this};

protected:
    void OnDispose() override { Rewards.Clear(); }
};

/// A city on the map, with how far the player is in it.
class TrophyRoadCityModel : public ModelBase {
    CLASS(TrophyRoadCityModel, ModelBase)
    COMPUTED(TotalRewards, int);
    COMPUTED(ReceivedRewards, int);
    COMPUTED(IsCompleted, bool) { return TotalRewards() > 0 && TotalRewards() == ReceivedRewards(); }
    /// The first house that has something to reach, or the last one; -1 in a city without any.
    COMPUTED(ActiveBuildingIndex, int);
    COMPUTED(CurrentRep, int);
    COMPUTED(IsReached, bool);

public:
    int ActiveBuildingStartRep() const;
    int ActiveBuildingFinishRep() const;

    Core::Ptr<const TrophyRoadCityDataModel> City;
    bool IsNextCityEmpty = false;
    Core::Event<int> OnCitySelected;

private:
    int Count(bool isTakenOnly) const;

    Core::Dep<Contexts::ITrophyRoadContext> _trophyRoad = Core::Service;
};

/// All cities. It closes when the player has chosen one.
class TrophyRoadGlobalMapModel : public ModelBase {
    CLASS(TrophyRoadGlobalMapModel, ModelBase)
    PROPERTY(SelectedCity, int) = -1;
    COMPUTED(OpenedCities, int);
    COMPUTED(TotalCities, int) { return static_cast<int>(Cities.Count()); }

public:
    ModelCollection<TrophyRoadCityModel> Cities{*this};

protected:
    void OnInitialize() override;
    void OnDispose() override { Cities.Clear(); }

private:
    Core::Dep<Contexts::ITrophyRoadContext> _trophyRoad = Core::Service;
};

class TrophyRoadModel : public ModelBase {
    CLASS(TrophyRoadModel, ModelBase)
    PROPERTY(ActiveCityId, int) = -1;
    /// A claim is under way, or the screen plays something.
    PROPERTY(IsInteractionBlocked, bool) = false;
    PROPERTY(OpenedRound, Core::Ref<TrophyRoadRoundModel>);
    /// How far the road shows the player while it counts up to him.
    PROPERTY(Counted, std::optional<int>);
    /// Both end with the city.
    COMPUTED(CurrentReputation, int) { return Shown(_trophyRoad->CurrentReputation()); }
    COMPUTED(CurrentMaxReputation, int) { return Shown(_trophyRoad->CurrentMaxReputation()); }

public:
    void SetOpenCity(int cityId) { SetActiveCityId(cityId); }
    /// Goes to the city that is chosen there.
    void OnGlobalMapPopup(TrophyRoadGlobalMapModel& map) {
        Core::Rx::When<&TrophyRoadGlobalMapModel::SelectedCity>(map)
            .Subscribe([this](int cityId) { SetActiveCityId(cityId); })
            .AddTo(CompositeDisposable());
    }
    void Select(const Core::Ref<TrophyRoadRoundModel>& round);
    bool IsReceived(int goalId) const;

    struct Gain {
        Core::Ref<TrophyRoadRewardModel> Last; // of those that were claimed
        RewardList Rewards;
    };
    ModelCollection<TrophyRoadRoundModel> Rounds{*this};
    Core::Event<Core::Ref<TrophyRoadRoundModel>> OnNewRoundOpened; // to be shown
    Core::Event<Gain> OnNewRewardsReceive;

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    using Goals = std::vector<Core::Ref<TrophyRoadRewardModel>>;

    int Shown(int reputation) const;
    void Build(int cityId);
    Goals Waiting() const;
    void Claim(const Goals& goals);
    void ProposeRound();

    Core::Dep<Contexts::ITrophyRoadContext> _trophyRoad = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
    std::set<int> _claimed; // asked for since the city was built: once each, whatever the answer
};

} // namespace Game::Client::UI::Models::TrophyRoad
