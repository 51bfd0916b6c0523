/*
 * Declares the view model of the rating window: five buttons that differ in the number they hand
 * to Rate, and labels computed from the model's state. What Rate and ShareFeedback leave in the
 * fields is reported on disposal.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Analytics/IAnalyticSystem.h"
#include "Game/Client/UI/Models/RateUs/RateUsModel.h"

namespace Game::Client::Engine::UI::ViewModels::RateUs {

using namespace Client::UI::Models::RateUs;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;

/// Asks for one to five stars.
class RateUsViewModel : public ViewModelBase<RateUsModel> {
    CLASS(RateUsViewModel, ViewModelBase<RateUsModel>, Screen<"prefabs_screens_rateusscreen">)
    PROPERTY(CurrentStarsCount, int) = 0;
    COMPUTED(AlreadyRated, bool) { return Model->AlreadyRated(); }
    COMPUTED(HeaderText, std::string);
    COMPUTED(CurrentActiveState, RateUsWindowState) { return Model->CurrentState(); } // the page
    METHOD(RateOneStarButtonClickHandler) { Rate(1); }
    METHOD(RateTwoStarsButtonClickHandler) { Rate(2); }
    METHOD(RateThreeStarsButtonClickHandler) { Rate(3); }
    METHOD(RateFourStarsButtonClickHandler) { Rate(4); }
    METHOD(RateFiveStarsButtonClickHandler) { Rate(5); }
    METHOD(ShareFeedback);
    // Closing needs no word about the rating here, because OnDispose asks the model whether there
    // was one.
    METHOD(CloseWindowButtonClickHandler) { Model->SafeDispose(); }

protected:
    void OnDispose() override;

private:
    void Rate(int stars);
    Core::Coroutines::Coroutine WaitForStore();
    // Despite being const, it raises the stored tally at each call, so call it once for a rating.
    int CountRating() const;

    Core::Dep<Analytics::IAnalyticSystem> _analytics = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
    // Set before ShareFeedback disposes of the model, so that OnDispose can still put it into the
    // mark.
    bool _isShared = false;
};

} // namespace Game::Client::Engine::UI::ViewModels::RateUs
