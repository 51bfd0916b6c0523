/*
 * Declares the window with a contest's results and the one that offers to save a broken streak,
 * along with the event that announces the results. The results window reads place and rewards from
 * its model and ends by claiming or by plain closing. The streak window reads its labels through
 * Counter() and its amounts of resources from the profile, whose changes also decide when it
 * restores the contest.
 */
#pragma once

#include "Core/Client/Engine/GameEventSystem/GameViewEvent.h"
#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/ContestPlace.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/ParticipantViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseButtonSubViewModel.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Competitions/HighscoreModel.h"

/// The windows of contests.
namespace Game::Client::Engine::UI::ViewModels::Competitions {

using Client::UI::Models::Competitions::HighscoreResultsModel;
using Client::UI::Models::Competitions::HighscoreSaveStreakModel;
using Core::Client::UI::Screen;
using ShopPurchasing::PurchaseButtonSubViewModel;

/// The player learns his place. How it sounds depends on that.
struct GameViewEventHighScoresResultScreenAppear {
    GAME_EVENT(GameViewEventHighScoresResultScreenAppear);
    static constexpr std::string_view EventName = "HighScoresResultScreenAppear";
    // 0 stands for a place that isn't known yet; no event is published with it.
    int Place = 0;
    Core::Client::Engine::GameEventSystem::SoundCue Cue;
};

/// Where the player has ended in a contest, and what that brings.
class HighscoreResultsViewModel : public ViewModelBase<HighscoreResultsModel> {
    CLASS(HighscoreResultsViewModel, ViewModelBase<HighscoreResultsModel>,
          Screen<"prefabs_screens_highscoreresultsscreen">)
    COMPUTED(PlayerPlaceLabel, std::string) {
        return Core::Format(Localize("HIGHSCORE_RESULTS_YOUR_PLACE_HEADER"), Model->Place());
    }
    COMPUTED(PlaceDescriptionLabel, std::string) {
        // Takes the limit of the group, where PlayerPlaceLabel takes the exact place.
        return Core::Format(Localize("HIGHSCORE_RESULTS_PLACE_DESCRIPTION"), Model->GroupMaxPlace());
    }
    COMPUTED(ContestIconType, std::string) { return Core::NameOf(Model->ContestType()); }
    COMPUTED(Rewards, RewardViewModel::List) { return RewardViewModel::Of(Model->Rewards()); }
    // False for an empty list, so the view can tell a contest that brought nothing.
    COMPUTED(IsRewardsAvailable, bool) { return !Model->Rewards().empty(); }
    // Finishes the contest first; the rewards it then shows are those the call returns, not the
    // ones listed in Rewards.
    METHOD(ClaimRewardsButtonClickHandler);
    // Closes without finishing the contest. The claim handler calls it as its last step.
    METHOD(CloseButtonClickHandler) { Model->SafeDispose(); }

protected:
    void OnInitialize() override;

private:
    // Leads back to the main view when claiming fails.
    Core::Dep<Core::Client::UI::IUIManager> _screens = Core::Service;
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::None};
    // Keeps a second press from finishing the same contest again.
    bool _isClaiming = false;
};

/// Offers the means to go on with a broken streak. Whoever has one sees it used at once.
class HighscoreSaveStreakViewModel : public ViewModelBase<HighscoreSaveStreakModel> {
    CLASS(HighscoreSaveStreakViewModel, ViewModelBase<HighscoreSaveStreakModel>,
          Screen<"prefabs_screens_highscoresavestreakscreen">)
    COMPUTED(ContestIconType, std::string) { return Core::NameOf(Counter().ContestType); }
    // Read through Counter() like the contest's other values, so there is something to return
    // before a counter has come.
    COMPUTED(CurrentScoreLabel, int) { return Counter().Counter; }
    COMPUTED(PlaceLabel, std::string);
    // Uses the key alone; unlike PlaceLabel, this text has no number put into it.
    COMPUTED(PlaceInfoLabel, std::string) { return Localize(ContestPlace(Counter()).Info); }
    COMPUTED(CounterToNeighbor, int) { return Counter().CounterToNeighbor; } // what he needs to pass him
    COMPUTED(PriceLabel, int) { return Counter().Place; }                    // in spite of its name
    COMPUTED(CurrencyAmountLabel, int);
    // No handler here waits for the purchase itself; OnInitialize follows the restorers in the
    // profile instead.
    PROPERTY(PurchaseButton,
             SubViewModel<PurchaseButtonSubViewModel, &HighscoreSaveStreakModel::PurchaseButton>);
    // Tells the model that the counter should be shown before closing, which a bare SafeDispose
    // would skip.
    METHOD(CloseClickHandler);

protected:
    void OnInitialize() override;

private:
    /// All zeros before the server has told.
    HighScores::ContestCounters Counter() const;

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::None};
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
