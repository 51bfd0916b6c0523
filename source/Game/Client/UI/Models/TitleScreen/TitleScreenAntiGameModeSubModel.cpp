/*
 * Works out which mode is played next, who may choose it, and whether the set of modes has changed
 * since the player last looked. The last sum seen is kept in the local preferences.
 */
#include "Game/Client/UI/Models/TitleScreen/TitleScreenAntiGameModeSubModel.h"

#include "Game/Common/Definitions/Enums/GameModeExtension.h"

namespace Game::Client::UI::Models::TitleScreen {

MEMBERS(TitleScreenAntiGameModeSubModel);

constexpr const char* SeenModesKey = "AvailableGmHashSum";

void TitleScreenAntiGameModeSubModel::OnInitialize() {
    SetPreviousGmHashSum(_prefs->GetInt(SeenModesKey));
    Contexts::AskWhenRefilled(*_treasury, *_refill, CompositeDisposable());
}

GameModeCode TitleScreenAntiGameModeSubModel::CurrentGameMode() const {
    const auto& team = _teams->CurrentTeam();
    // In a team, the team's mode goes before the player's own choice.
    return team ? team->GameMode() : _gameModes->CurrentGameMode();
}

bool TitleScreenAntiGameModeSubModel::IsSelectGameModeAvailable() const {
    const auto& team = _teams->CurrentTeam();
    return !team || team->CurrentMemberIsLeader();
}

int TitleScreenAntiGameModeSubModel::CurrentGmHashSum() const {
    // The order of the modes doesn't matter: values 3 and 5 give 8 either way.
    int sum = 0;
    for (const auto mode : _gameModes->AvailableGameModes())
        if (!Common::Definitions::Enums::IsTutorialOrNewbieMode(mode)) // nobody chooses these
            sum += static_cast<int>(mode);
    return sum;
}

void TitleScreenAntiGameModeSubModel::ResetNewGameModeMarker() {
    // Property and preferences get the same sum, so the marker goes out now and stays out after a
    // restart.
    SetPreviousGmHashSum(CurrentGmHashSum());
    _prefs->SetInt(SeenModesKey, PreviousGmHashSum());
}

} // namespace Game::Client::UI::Models::TitleScreen
