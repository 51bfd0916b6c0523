/*
 * Connects the window about the first emptying of a treasury with its model, whose state it
 * exposes by name.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/UI/ViewModels/Treasury/TreasuryStock.h"
#include "Game/Client/Fight/UI/MatchResults/TreasuryFirstEmptyModel.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

using Client::Fight::UI::MatchResults::TreasuryFirstEmptyModel;

class TreasuryFirstEmptyViewModel final : public Core::Client::UI::ViewModelBase<TreasuryFirstEmptyModel> {
    CLASS(TreasuryFirstEmptyViewModel, Core::Client::UI::ViewModelBase<TreasuryFirstEmptyModel>,
          Core::Client::UI::Screen<"prefabs_screens_treasuryfirstemptyscreen">)
    COMPUTED(CurrentWindowState, std::string) { return Core::NameOf(Model->State()); }
    COMPUTED(Header, std::string) {
        // Both flags are turned round, because the model tells what has run out and the helper
        // asks what is left.
        return Localize(
            Engine::UI::ViewModels::Treasury::EmptyTreasuryHeader(!Model->OutOfVudovaz(), !Model->OutOfBp()));
    }
    COMPUTED(OutOfResourcesMessage, std::string);
    // Only informs the model; unlike CloseWindowClickHandler it disposes nothing itself.
    METHOD(GotItClickHandler) { Model->OnUserInformed(); }
    METHOD(CloseWindowClickHandler);

protected:
    void OnVisibilityChanged(bool isShown) override;
};

} // namespace Game::Client::Engine::Fight::UI::MatchResults
