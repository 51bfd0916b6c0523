#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/App/IShareFeedbackManager.h"
#include "Game/Client/App/IStoreReviewManager.h"
#include "Game/Client/AsyncOperationBlocker/IAsyncOperationBlocker.h"

namespace Game::Client::UI::Models::RateUs {

ENUM(RateUsWindowState, int, None, DefaultState, SendingImpressionReport, ThankUser = 4);
ENUM(RatingScenarios, int, None, GetEnoughVudovaz, GetEnoughKillAssists);

/// What becomes of the player's opinion, and when he is asked again.
class RateUsModel : public Core::Client::UI::ModelBase {
    CLASS(RateUsModel, Core::Client::UI::ModelBase)
    PROPERTY(AlreadyRated, bool) = false;
    PROPERTY(CurrentState, RateUsWindowState) = RateUsWindowState::DefaultState;
    PROPERTY(RatingReason, RatingScenarios) = RatingScenarios::None; // whoever opens the window tells it

public:
    /// Whether the player may be asked again.
    static bool MayAsk(const Core::ILocalPlayerPrefs& prefs);

    /// The second one in a row is the last question.
    void HandleNegativeFeedback(Core::TimeSpan cooldown);
    void HandleNeutralFeedback(Core::TimeSpan cooldown, bool changeState);
    /// Leads on to the platform's store.
    void HandlePositiveFeedback();
    void ShareFeedback() { _feedback->ShareFeedback(App::FeedbackLincCode::EmailBug); }

    /// Nothing can be pressed while the store's window is on its way.
    void TryRunBlockedOperation();
    void TryStopBlockedOperation();

protected:
    void OnInitialize() override;
    void OnDispose() override { TryStopBlockedOperation(); }

private:
    void AskAgainAfter(Core::TimeSpan cooldown);
    void Finish(bool isNeverAgain);

    Core::Dep<App::IStoreReviewManager> _reviews = Core::Service;
    Core::Dep<App::IShareFeedbackManager> _feedback = Core::Service;
    Core::Dep<AsyncOperationBlocker::IAsyncOperationBlocker> _blocker = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
    bool _isBlocking = false;
};

} // namespace Game::Client::UI::Models::RateUs
