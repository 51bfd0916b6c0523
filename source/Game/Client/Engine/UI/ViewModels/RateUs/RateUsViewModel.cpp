/*
 * Sorts a star rating into bad, neutral or good feedback, and sends one analytics mark when the
 * view model is disposed. The star count and the shared flag live on the view model until
 * OnDispose, which reads both. A good rating also starts a coroutine that closes the window after
 * a short wait, while a tally of ratings stays in the local preferences.
 */
#include "Game/Client/Engine/UI/ViewModels/RateUs/RateUsViewModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::Engine::UI::ViewModels::RateUs {

MEMBERS(RateUsViewModel);

namespace {

const auto CooldownOfBadRating = Core::TimeSpan::FromHours(72);
const auto CooldownOfOthers = Core::TimeSpan::FromHours(48);
constexpr float StoreDelay = 2;

} // namespace

std::string RateUsViewModel::HeaderText() const {
    switch (Model->CurrentState()) {
    case RateUsWindowState::SendingImpressionReport: return Localize("RATE_US_HEADER_LABEL_NEGATIVE");
    case RateUsWindowState::ThankUser: return Localize("RATE_US_HEADER_LABEL_POSITIVE");
    default: return Localize("RATE_US_HEADER_LABEL_DEFAULT");
    }
}

void RateUsViewModel::Rate(int stars) {
    SetCurrentStarsCount(stars);
    if (stars < 3) return Model->HandleNegativeFeedback(CooldownOfBadRating);
    if (stars == 3) return Model->HandleNeutralFeedback(CooldownOfOthers, true);
    // Four and five stars end up here, as both branches above return.
    Run(WaitForStore());
    Model->HandlePositiveFeedback();
}

Core::Coroutines::Coroutine RateUsViewModel::WaitForStore() {
    Model->TryRunBlockedOperation();
    co_yield StoreDelay;
    Model->SafeDispose();
}

void RateUsViewModel::ShareFeedback() {
    _isShared = true;
    Model->ShareFeedback();
    Model->SafeDispose();
}

void RateUsViewModel::OnDispose() {
    Analytics::GameEventRatingMark mark{.Scenario = Core::NameOf(Model->RatingReason())};
    if (Model->AlreadyRated()) {
        _analytics->Properties().Set(Analytics::SharedProperty::RateProfile, CountRating());
        mark.Mark = CurrentStarsCount();
        mark.IsShared = _isShared;
    } else {
        // Leaving without a rating counts as neutral feedback, told apart from three real stars by
        // the false. The mark then keeps its default values for the stars and the sharing.
        Model->HandleNeutralFeedback(CooldownOfOthers, false);
    }
    Publish(std::move(mark));
}

/// A digit for each number of stars, one star first: how often it was given, up to nine times.
int RateUsViewModel::CountRating() const {
    constexpr const char* Key = "AnalyticValueOfUserRate";
    // The remainder keeps five digits, one for each number of stars.
    int ratings = _prefs->GetInt(Key) % 100'000, unit = 1;
    // Five stars count in units of 1, four in 10, one in 10000. A stored 12 thus becomes 22 after
    // four stars.
    for (int stars = CurrentStarsCount(); stars < 5; ++stars) unit *= 10;
    // A digit stops at nine, since one more would carry into the digit of the next lower rating.
    if (ratings / unit % 10 < 9) ratings += unit;
    _prefs->SetInt(Key, ratings);
    return ratings;
}

} // namespace Game::Client::Engine::UI::ViewModels::RateUs
