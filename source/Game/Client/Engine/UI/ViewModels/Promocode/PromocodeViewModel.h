/*
 * Declares the state and handlers of the promo code screen. The view fills PromocodeInput and
 * calls the activate handler; the outcome comes back through StatusText, IsErrorStatusText and the
 * Answered event. IsInputBlocked is raised between a success and the opening of its rewards.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Promocode/PromocodeModel.h"

namespace Game::Client::Engine::UI::ViewModels::Promocode {

using Client::UI::Models::Promocode::PromocodeModel;
using Common::Protocol::ActivateBonusCodeStatus;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;

class PromocodeViewModel : public ViewModelBase<PromocodeModel> {
    CLASS(PromocodeViewModel, ViewModelBase<PromocodeModel>,
          Screen<"prefabs_screens_referralpromocodescreen">)
    PROPERTY(PromocodeInput, std::string);
    // Tests the length alone, so a code of spaces counts as not empty.
    COMPUTED(IsPromocodeInputNotEmpty, bool) { return !PromocodeInput().empty(); }
    PROPERTY(StatusText, std::string);
    PROPERTY(IsErrorStatusText, bool) = false;
    EVENT(Answered);                        // maybe with the same text again
    PROPERTY(IsInputBlocked, bool) = false; // for a moment after a good code, so that it can be read
    METHOD(ActivatePromoCodeClickHandler);
    // Empties the input but leaves the last status text standing.
    METHOD(ClearPromoCodeInputClickHandler) { SetPromocodeInput(""); }
    // A tap on close is dropped while the input is blocked, so the model isn't disposed of before
    // ShowRewards has come to the reward window.
    METHOD(CloseClickHandler) {
        if (!IsInputBlocked()) Model->SafeDispose();
    }

protected:
    void OnInitialize() override;

private:
    using Rewards = Common::Definitions::Models::Stuff::RewardList;

    void Tell(ActivateBonusCodeStatus status, const std::string& code, const Rewards& rewards);
    void Answer(bool isError, std::string_view text);
    Core::Coroutines::Coroutine ShowRewards(Rewards rewards);

    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::None};
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Promocode
