/*
 * Decides whether the player may be asked for a rating, and keeps his answers in the local prefs.
 * On start the model subscribes to the review manager's launch info, and either outcome goes to
 * Finish, which stores the never flag and disposes the model. The feedback handlers store a
 * cooldown and whether the last answer was negative, and MayAsk reads the cooldown and the never
 * flag later.
 */
#include "Game/Client/UI/Models/RateUs/RateUsModel.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Game/Client/Extensions/Invariant.h"

namespace Game::Client::UI::Models::RateUs {

MEMBERS(RateUsModel);

namespace {

constexpr auto Block = AsyncOperationBlocker::AsyncOperationBlockerCode::RateUsDelay;

constexpr const char* NextTimeKey = "RateUsShowAllowedNextTime"; // by the device's clock
constexpr const char* NeverKey = "NeverShowRateUs";
constexpr const char* WasNegativeKey = "WasLastRateNegative";

} // namespace

bool RateUsModel::MayAsk(const Core::ILocalPlayerPrefs& prefs) {
    // Text that can't be parsed as a date counts as no cooldown, so then only the never flag
    // matters.
    const auto next = Client::Extensions::Invariant::TryParseDateTime(prefs.GetString(NextTimeKey));
    return !prefs.GetBool(NeverKey) && !(next && Core::PreciseDateTime::Now().ToLocalTime() < *next);
}

void RateUsModel::OnInitialize() {
    SetAlreadyRated(false);
    SetCurrentState(RateUsWindowState::DefaultState);
    _reviews->RateNativeWindowLaunchInfo()
        .Subscribe([this](bool wasShown) { Finish(wasShown); },
                   [this](std::exception_ptr error) {
                       Log().Error("The store can't be asked for a review", error);
                       Finish(false);
                   })
        .AddTo(CompositeDisposable());
}

void RateUsModel::Finish(bool isNeverAgain) {
    _prefs->SetBool(NeverKey, isNeverAgain);
    SafeDispose();
}

void RateUsModel::HandleNegativeFeedback(Core::TimeSpan cooldown) {
    SetAlreadyRated(true);
    AskAgainAfter(cooldown);
    // Read before it is written below, or the first negative answer would pass for the second. A
    // neutral or positive answer between two negative ones clears the flag, and the count starts
    // anew.
    const bool isSecond = _prefs->GetBool(WasNegativeKey);
    _prefs->SetBool(isSecond ? NeverKey : WasNegativeKey, true);
    SetCurrentState(isSecond ? RateUsWindowState::ThankUser : RateUsWindowState::SendingImpressionReport);
}

void RateUsModel::HandleNeutralFeedback(Core::TimeSpan cooldown, bool changeState) {
    _prefs->SetBool(WasNegativeKey, false);
    AskAgainAfter(cooldown);
    // Without a change of state only the prefs are updated.
    if (!changeState) return;
    SetAlreadyRated(true);
    SetCurrentState(RateUsWindowState::ThankUser);
}

void RateUsModel::HandlePositiveFeedback() {
    SetAlreadyRated(true);
    _prefs->SetBool(WasNegativeKey, false);
    _reviews->LaunchReviewFlow();
}

void RateUsModel::AskAgainAfter(Core::TimeSpan cooldown) {
    // Local time, as MayAsk compares it with local time too.
    const auto now = Core::PreciseDateTime::Now().ToLocalTime();
    _prefs->SetString(NextTimeKey, Client::Extensions::ToStringInvariant(now + cooldown));
}

void RateUsModel::TryRunBlockedOperation() {
    // The exchange makes repeated calls count once, so this model adds at most one block and
    // OnDispose can release it unconditionally.
    if (!std::exchange(_isBlocking, true)) _blocker->IncrementBlockCount(Block);
}

void RateUsModel::TryStopBlockedOperation() {
    if (std::exchange(_isBlocking, false)) _blocker->DecrementBlockCount(Block);
}

} // namespace Game::Client::UI::Models::RateUs
