#pragma once

#include "Core/Client/Engine/UI/ViewBase.h"
#include "Core/Client/UI/IUIManager.h"
#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/DebugTools/DevToolSettings.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/GameViewEvents/SoundLoop.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/TrophyRoad/TrophyRoadModel.h"
#include "Kit/Base/Curve.h"
#include "Kit/Ui/ScrollView.h"

namespace Game::Client::Engine::UI::ViewModels::TrophyRoad {

using Client::UI::Models::TrophyRoad::TrophyRoadCityModel;
using Client::UI::Models::TrophyRoad::TrophyRoadGlobalMapModel;
using Client::UI::Models::TrophyRoad::TrophyRoadModel;
using Client::UI::Models::TrophyRoad::TrophyRoadRewardModel;
using Client::UI::Models::TrophyRoad::TrophyRoadRoundModel;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;
using Core::Client::UI::ViewModelCollection;
using Core::Coroutines::Coroutine;

/// Lengths of the road, in units of the screen, and how it moves. The template says them.
struct TrophyRoadVisualSettings {
    RECORD(TrophyRoadVisualSettings);
    float LeftBorder = 0;
    float RightBorder = 0;
    float RoundSize = 0;
    float RewardSize = 0;
    float LastRewardBorder = 0;
    float ProgressBarLeftOffset = 0;
    float ProgressBarRightOffset = 0;
    Kit::Curve RewardCalcCurve;
    float UpdateAnimationSeconds = 0;
    float IntroScrollSeconds = 0;
    float RewardTakeScrollSeconds = 0;
    float IntroScrollSecondsDelayBefore = 0;
    float IntroScrollSecondsDelayAfter = 0;
};

/// Somebody who lives there.
class Resident : public Core::Rx::ReactiveObject {
    CLASS(Resident, Core::Rx::ReactiveObject)
    PROPERTY(Skin, std::string);
    PROPERTY(Animations, Core::List<std::string>);
};
using ResidentList = Core::List<Core::Ref<Resident>>;

/// So many, each of his own looks.
ResidentList Settle(int count, bool isFree);
/// The spell is broken, or comes back.
void SetFree(const ResidentList& residents, bool isFree);

class TrophyRoadRewardViewModel : public ViewModelBase<TrophyRoadRewardModel> {
    CLASS(TrophyRoadRewardViewModel, ViewModelBase<TrophyRoadRewardModel>)
    COMPUTED(Reward, Core::Ref<Client::Stuff::StuffData>) { return Model->Reward(); }
    COMPUTED(RewardStates, std::string) {
        return Model->IsReceived() ? "Received-State" : Model->IsPassed() ? "Available-State" : "";
    }
    COMPUTED(LabelValue, std::string); // the name of a thing; of more there is the number on it
    COMPUTED(RequireReputationValue, std::string) { return std::to_string(Model->RequireReputation()); }
    COMPUTED(IsNext, bool) { return Model->IsNext(); }
    COMPUTED(OnOpenDelay, float) { return static_cast<float>(Model->Index + 1) * 0.1f; } // seconds
    PROPERTY(Residents, ResidentList) = Core::New; // two to four, but for the house that he fights for
    COMPUTED(IsDebugInfoShowed, bool) { return _developers && _developers->MetaSettings.ShowDebugInfo(); }
    COMPUTED(DebugIds, std::string) {
        return fmt::format("TierId: {} StuffId: {}", Model->Goal->Id, Reward() ? Reward()->StuffId : 0);
    }
    METHOD(RewardButtonClickHandler);

protected:
    void OnInitialize() override;

private:
    Core::Dep<Core::Client::UI::IUIManager> _screens = Core::Service;
    Core::Maybe<DebugTools::DevToolSettings> _developers = Core::Service;
};

class TrophyRoadRoundViewModel : public ViewModelBase<TrophyRoadRoundModel> {
    CLASS(TrophyRoadRoundViewModel, ViewModelBase<TrophyRoadRoundModel>)
public:
    /// None while it is closed: a reward's picture costs something.
    std::vector<Core::Ref<TrophyRoadRewardModel>> ShownRewards() const;

    COMPUTED(HouseSprite, std::string) { return "House-" + TypeName(); }
    COMPUTED(LightsSprite, std::string) { return "Lights-" + TypeName(); }
    COMPUTED(TypeName, std::string) { return Core::NameOf(Model->Building->BuildingType); }
    COMPUTED(IsStarted, bool) { return Model->IsStarted(); }
    COMPUTED(IsFinished, bool) { return Model->IsFinished(); }
    COMPUTED(MainReward, Core::Ref<Client::Stuff::StuffData>) { return Model->MainReward(); }
    COMPUTED(RewardsAmountLabel, std::string);
    COMPUTED(RewardsCollectionLabel, std::string);
    COMPUTED(PointsValue, std::string) { return std::to_string(Model->RoundFinishReputation()); }
    /// From 0 for a closed one to 1 for one whose rewards stand beside it.
    PROPERTY(Unfolded, float) = 0;
    COMPUTED(HouseScale, Kit::Vector3) { return {1 + 0.3f * Unfolded(), 1 + 0.3f * Unfolded(), 1}; }
    COMPUTED(RewardsScale, Kit::Vector3) { return {Unfolded(), Unfolded(), 1}; }
    COMPUTED(MarksScale, Kit::Vector3) { return {Unfolded(), 1, 1}; }
    COMPUTED(IsClosed, bool) { return Unfolded() == 0; }
    PROPERTY(Position, Kit::Vector2); // on the road
    PROPERTY(IsInSight, bool) = true; // elsewhere nobody moves
    PROPERTY(Residents, ResidentList) = Core::New;
    PROPERTY(OpenRoundRewards, ViewModelCollection<TrophyRoadRewardViewModel, &Self_::ShownRewards>);
    METHOD(OnSelectButtonClicked) { Model->OnSelected(); }

public:
    bool Shows(const Core::Ref<TrophyRoadRoundModel>& round) const { return GetModel() == round; }
    /// How much of its way through the round a player with that reputation has behind him.
    float WayTo(int reputation, bool isLast, const TrophyRoadVisualSettings& sizes) const;
    float Width(const TrophyRoadVisualSettings& sizes) const;

protected:
    void OnInitialize() override;
};

class TrophyRoadViewModel final : public ViewModelBase<TrophyRoadModel>, public App::IBackButton {
    CLASS(TrophyRoadViewModel, ViewModelBase<TrophyRoadModel>, Screen<"prefabs_screens_trophyroadscreen">)
    COMPUTED(IsInteractionBlocked, bool) { return Model->IsInteractionBlocked(); }
    COMPUTED(CityName, std::string);
    COMPUTED(CurrentReputationValue, std::string) { return std::to_string(Model->CurrentReputation()); }
    COMPUTED(ReputationProgressBarCurrentFillAmount, float) {
        return BarPosition(Model->CurrentReputation());
    }
    COMPUTED(ReputationProgressBarMaxFillAmount, float) { return BarPosition(Model->CurrentMaxReputation()); }
    COMPUTED(FogDeltaSize, Kit::Vector2);
    COMPUTED(RoadDeltaSize, Kit::Vector2) { return {Length(), 0}; }
    PROPERTY(Rounds, ViewModelCollection<TrophyRoadRoundViewModel, &TrophyRoadModel::Rounds>);
    PROPERTY(VisualSettings, TrophyRoadVisualSettings);
    PROPERTY(ViewPortWidth, float) = 1280;
    PROPERTY(ScrollOffset, float) = 0; // how much of the road lies left of the screen
    COMPUTED(NormalizedScrollPosition, float);
    PROPERTY(WayBack, float) = 0; // so far the trophy is still behind, on its way to the next house
    PROPERTY(IsTutorialFingerActive, bool) = false; // at the way back: the next reward has to be won
    METHOD(OpenGlobalMap);
    METHOD(CloseWindow) { CloseClickHandler(); }

public:
    void CloseClickHandler() override;
    /// From the left end to where a player with that reputation stands.
    float CalculateLenghtValue(int reputation) const;

protected:
    void OnInitialize() override;
    void OnFocusedChanged(bool isFocused) override;
    void OnDispose() override {
        _counting.Stop();
        Listen("");
    }

private:
    using Round = Core::Ref<TrophyRoadRoundModel>;

    float Length() const;
    float Room() const { return std::max(Length() - ViewPortWidth(), 0.0f); } // to scroll in
    /// Where that place is in the middle of the screen.
    float ScrollTarget(int reputation) const;
    float BarPosition(int reputation) const;
    std::string SnapshotName() const;
    void Listen(const std::string& snapshot);
    Core::Ref<TrophyRoadRoundViewModel> ViewOf(const Round& round) const;

    /// Plays a flow while nothing can be pressed, however that ends.
    Coroutine Locked(Coroutine flow);
    Coroutine ShowRound(Round round);
    Coroutine Celebrate(TrophyRoadModel::Gain gain);
    Coroutine Intro();
    Coroutine Unfold(Round round);
    Coroutine Count(int from, int to, float seconds);
    Coroutine ShowTutorialFinger();
    /// Calls the step with the share of the way that is done, frame by frame.
    Coroutine Move(float seconds, std::function<void(float)> step);

    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
    Core::Dep<App::INativeButtonsHandler> _nativeButtons = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
    Core::Dep<Core::Coroutines::ICoroutineManager> _coroutines = Core::Service;
    GameViewEvents::SoundLoop _counting;
    bool _isTutorialFingerWasShown = false;
    std::string _activeSnapshot;
    int _placedCity = -1; // whose road has been brought to the player
};

/// A city's name as its texts and pictures have it.
std::string_view CityNameOf(int cityId);

class TrophyRoadCityViewModel : public ViewModelBase<TrophyRoadCityModel> {
    CLASS(TrophyRoadCityViewModel, ViewModelBase<TrophyRoadCityModel>)
    COMPUTED(Name, std::string);
    COMPUTED(PointsToUnlockValue, std::string);
    COMPUTED(CitySprite, std::string) {
        return Core::Format("City-art_trophyroad_city_{0}", CityNameOf(Model->City->Id));
    }
    COMPUTED(State, std::string);
    COMPUTED(Progress, std::string) {
        return fmt::format("{}/{}", Model->ReceivedRewards(), Model->TotalRewards());
    }
    COMPUTED(IsReached, bool) { return Model->IsReached(); }
    // The house that he has freed last and the next one, with what they ask for.
    COMPUTED(LeftIndex, std::string);
    COMPUTED(RightIndex, std::string);
    COMPUTED(LeftReputationValue, std::string) { return std::to_string(Model->ActiveBuildingStartRep()); }
    COMPUTED(RightReputationValue, std::string) { return std::to_string(Model->ActiveBuildingFinishRep()); }
    COMPUTED(IsRightIndexPassed, bool) { return Model->CurrentRep() >= Model->ActiveBuildingFinishRep(); }
    COMPUTED(CurrentReputationValue, std::string) { return std::to_string(Model->CurrentRep()); }
    COMPUTED(ReputationProgressBarCurrentFillAmount, float);
    METHOD(CityClickHandler);

private:
    Core::Dep<Core::Client::UI::IUIManager> _screens = Core::Service;
};

class TrophyRoadGlobalMapViewModel final : public ViewModelBase<TrophyRoadGlobalMapModel>,
                                           public App::IBackButton {
    CLASS(TrophyRoadGlobalMapViewModel, ViewModelBase<TrophyRoadGlobalMapModel>,
          Screen<"prefabs_screens_trophyroadglobalmapscreen">)
    COMPUTED(Progress, std::string) {
        return fmt::format("{}/{}", Model->OpenedCities(), Model->TotalCities());
    }
    PROPERTY(Cities, ViewModelCollection<TrophyRoadCityViewModel, &TrophyRoadGlobalMapModel::Cities>);
    METHOD(Close) { CloseClickHandler(); }

public:
    void CloseClickHandler() override { Model->SafeDispose(); }

protected:
    void OnInitialize() override { App::SubscribeNativeBackButton(*this, *_nativeButtons); }

private:
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::None};
    Core::Dep<App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

/// Says the road's measures, and carries its position to the scroll view and back.
class TrophyRoadView final : public Core::Client::Engine::UI::ViewBase<TrophyRoadViewModel> {
    CLASS(TrophyRoadView, Core::Client::Engine::UI::ViewBase<TrophyRoadViewModel>)
    FIELD(Settings, TrophyRoadVisualSettings);
    FIELD(Scroll, Kit::Handle<Kit::ScrollView>);
    FIELD(Far, Kit::Handle<Kit::UiRect>); // what is far away moves less

protected:
    void OnInitialize() override { ViewModel().SetVisualSettings(Settings); }
    void OnLateUpdate() override;

private:
    float _offset = 0;
};

} // namespace Game::Client::Engine::UI::ViewModels::TrophyRoad
