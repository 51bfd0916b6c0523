/*
 * Drives two contest windows. The results window publishes its event with a sound once the place
 * is known, and claims rewards by finishing the contest, showing what that returns and closing.
 * The streak window follows the restorers in the profile: as soon as there is one, it restores the
 * contest and closes. It closes as well when the streak is no longer broken.
 */
#include "Game/Client/Engine/UI/ViewModels/Competitions/HighscoreDialogs.h"

#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

using Rewards::RewardSeriesViewModel;
FIELDS(GameViewEventHighScoresResultScreenAppear, Place);
MEMBERS(HighscoreResultsViewModel);
MEMBERS(HighscoreSaveStreakViewModel);

using UserProfile::ResourceType;

// ---- The results

void HighscoreResultsViewModel::OnInitialize() {
    const auto tell = [](int place) {
        if (place == 0) return; // nobody has told it yet
        // Place 100 still sounds Up, 101 to 500 Simple, and 501 Down.
        const char* sound = place <= 100 ? "Up" : place <= 500 ? "Simple" : "Down";
        Publish(GameViewEventHighScoresResultScreenAppear{.Place = place, .Cue = {.Postfix = sound}});
    };
    Core::Rx::Follow([this] { return Model->Place(); }, tell).AddTo(CompositeDisposable());
}

void HighscoreResultsViewModel::ClaimRewardsButtonClickHandler() {
    // The first press sets the flag and nothing takes it back, because success closes the window
    // and failure leaves for the main view. Further presses do nothing.
    if (std::exchange(_isClaiming, true)) return;
    Model->FinishContest()
        .Subscribe(
            [this](const HighScores::RewardList& rewards) {
                // If the reward window can't be opened, this one closes all the same, as the
                // contest is finished by then.
                if (const auto shown = Open<RewardSeriesViewModel>()) shown->SetRewards(rewards);
                CloseButtonClickHandler();
            },
            [this](const std::exception_ptr&) { _screens->ToMainView(); })
        .AddTo(Model->CompositeDisposable());
}

// ---- A broken streak

void HighscoreSaveStreakViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
    const auto use = [this](int restorers) {
        // Zero restorers keep the window open, and a later change of the amount is looked at again
        // without another press.
        if (restorers < 1) return;
        Model->RestoreContestState();
        CloseClickHandler();
    };
    const auto closeUnless = [this](bool isBroken) {
        if (!isBroken) CloseClickHandler(); // his contest has ended meanwhile
    };
    Core::Rx::Follow([this] { return Counter().IsStreakBroken; }, closeUnless).AddTo(CompositeDisposable());
    Core::Rx::Follow([this] { return _profile->GetResourceValue(ResourceType::HighScoresRestorer); }, use)
        .AddTo(CompositeDisposable());
}

void HighscoreSaveStreakViewModel::CloseClickHandler() {
    // The model is told before it is disposed of, on each way out: by hand, after restoring, or
    // when the streak isn't broken.
    Model->SetCounterShodBeShowed();
    Model->SafeDispose();
}

HighScores::ContestCounters HighscoreSaveStreakViewModel::Counter() const {
    const auto& counter = Model->ContestCounter();
    return counter ? *counter : HighScores::ContestCounters();
}

std::string HighscoreSaveStreakViewModel::PlaceLabel() const {
    // ContestPlace chooses the number together with its header, so both must come from the same
    // object.
    const ContestPlace place(Counter());
    return Core::Format(Localize(place.Header), place.Number);
}

int HighscoreSaveStreakViewModel::CurrencyAmountLabel() const {
    return _profile->GetResourceValue(ResourceType::ZidaDurudud);
}

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
