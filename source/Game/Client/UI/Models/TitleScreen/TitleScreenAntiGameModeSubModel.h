/*
 * Describes the mode choice on the title screen together with the treasury's amounts. The values
 * are computed from the profile, the team and the game mode controller; only the last seen sum of
 * modes is stored here. OnInitialize must load that sum before the marker for new modes means
 * anything.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/Contexts/Shop/TreasuryContext.h"
#include "Game/Client/GameModes/GameModeController.h"
#include "Game/Client/Social/ISocialTeamService.h"
#include "Game/Client/TimerLogic/ExpiryWatch.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UI::Models::TitleScreen {

using Common::Definitions::Enums::GameModeCode;
using Core::Client::UI::ModelBase;
using UserProfile::UserProfileController;

/// The mode of the next match, and what the treasury pays for it.
class TitleScreenAntiGameModeSubModel : public ModelBase {
    CLASS(TitleScreenAntiGameModeSubModel, ModelBase)
    COMPUTED(CurrentGameMode, GameModeCode);
    // Zero while the profile has no treasury.
    COMPUTED(Vudovaz, int) { return _profile->Treasury() ? _profile->Treasury()->Vudovaz : 0; }
    COMPUTED(Bp, int) { return _profile->Treasury() ? _profile->Treasury()->Bp : 0; }
    COMPUTED(IsSelectGameModeAvailable, bool);
    // True for any difference, so a mode that goes away raises the marker as well as one that
    // comes.
    COMPUTED(IsNewGameModeAvailable, bool) { return PreviousGmHashSum() != CurrentGmHashSum(); }
    COMPUTED(CurrentGmHashSum, int);      // of the modes that there are
    PROPERTY(PreviousGmHashSum, int) = 0; // of those when the player last looked

public:
    void ResetNewGameModeMarker();

protected:
    void OnInitialize() override;
    // Ends the watch that OnInitialize set going for the treasury's refill.
    void OnDispose() override { _refill->Stop(); }

private:
    Core::Dep<UserProfileController> _profile = Core::Service;
    Core::Dep<Social::ISocialTeamService> _teams = Core::Service;
    Core::Dep<GameModes::GameModeController> _gameModes = Core::Service;
    Core::Dep<Contexts::ITreasuryContext> _treasury = Core::Service;
    Core::Dep<TimerLogic::ExpiryWatch> _refill = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
};

} // namespace Game::Client::UI::Models::TitleScreen
