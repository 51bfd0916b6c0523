#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Reflection/Event.h"
#include "Game/Client/Fight/UI/MatchResults/FinishedMatch.h"

namespace Game::Client::Fight::UI::MatchResults {

ENUM(FirstEmptyWindowState, int, OutOfResources, AllGood);

/// Tells the player for the first time that his treasury is empty.
class TreasuryFirstEmptyModel : public Core::Client::UI::ModelBase {
    CLASS(TreasuryFirstEmptyModel, Core::Client::UI::ModelBase)
    PROPERTY(State, FirstEmptyWindowState) = FirstEmptyWindowState::OutOfResources;
    PROPERTY(OutOfBp, bool) = false;
    PROPERTY(OutOfVudovaz, bool) = false;

public:
    Core::Event<> OnClosed; // before the window goes

    void InitFromPlayerResult(const TreasuryEntry& treasury) {
        SetOutOfBp(treasury.Bp == 0);
        SetOutOfVudovaz(treasury.Vudovaz == 0);
    }
    void OnUserInformed() { SetState(FirstEmptyWindowState::AllGood); }
};

} // namespace Game::Client::Fight::UI::MatchResults
