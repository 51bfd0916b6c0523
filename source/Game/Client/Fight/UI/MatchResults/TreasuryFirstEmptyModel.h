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

    /// Battle points mean nothing to somebody without the season's pass.
    void InitFromPlayerResult(const TreasuryEntry& treasury, bool hasMurblePass) {
        SetOutOfBp(treasury.Bp == 0 && hasMurblePass);
        SetOutOfVudovaz(treasury.Vudovaz == 0);
    }
    void OnUserInformed() { SetState(FirstEmptyWindowState::AllGood); }
};

} // namespace Game::Client::Fight::UI::MatchResults
