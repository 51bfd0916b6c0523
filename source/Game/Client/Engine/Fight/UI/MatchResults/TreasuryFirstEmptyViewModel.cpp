/*
 * Names the resources that have run out and tells the model of the closing before it is disposed.
 */
#include "Game/Client/Engine/Fight/UI/MatchResults/TreasuryFirstEmptyViewModel.h"

#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

MEMBERS(TreasuryFirstEmptyViewModel);

std::string TreasuryFirstEmptyViewModel::OutOfResourcesMessage() const {
    std::string resources;
    // With both gone the two names are joined by the localized "AND", battle points first; with
    // one gone its name stands alone.
    if (Model->OutOfBp()) resources = Localize("TREASURY_FIRST_EMPTY_BATTLE_POINTS");
    if (Model->OutOfBp() && Model->OutOfVudovaz()) resources += " " + Localize("AND") + " ";
    if (Model->OutOfVudovaz()) resources += Localize("TREASURY_FIRST_EMPTY_VUDOVAZ");
    return Core::Format(Localize("TREASURY_FIRST_EMPTY_WARNING_MESSAGE"), resources);
}

void TreasuryFirstEmptyViewModel::CloseWindowClickHandler() {
    // The local reference keeps the model alive while the handlers of OnClosed run, so the last
    // step goes through it and not through Model.
    const Core::Ref<Core::Client::UI::ModelBase> model = GetModel(); // it may end meanwhile
    Model->OnClosed.Invoke();
    model->SafeDispose();
}

void TreasuryFirstEmptyViewModel::OnVisibilityChanged(bool isShown) {
    if (isShown) Publish<GameViewEvents::GameViewEventTreasuryFirstEmptyViewEnabled>();
}

} // namespace Game::Client::Engine::Fight::UI::MatchResults
