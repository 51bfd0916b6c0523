/*
 * Fills the death screen from the profile of the killer, where a missing profile means a zombie,
 * and works out whether the own selected character is in danger.
 */
#include "Game/Client/Fight/UI/MainHUD/MainHUDHatredModel.h"

namespace Game::Client::Fight::UI::MainHUD {

MEMBERS(MainHUDHatredModel);

void MainHUDHatredModel::InitFromProfile(uint8_t killerPlayerId, const std::string& perkIconName,
                                         int scores) {
    SetKiller(_match->GetProfile(killerPlayerId));
    // Runs without a killer, too, as the model is kept and may still have the badges of the last
    // one.
    UserBadges()->UpdateUserBadgesInfo(Killer() ? Killer()->UserBadges() : nullptr, false);
    SetPerkIconName(perkIconName);
    SetAchievedMurblePoints(scores);
    SetMode(Killer() ? HatredMode::KilledByPlayer : HatredMode::KilledByZombie);
}

bool MainHUDHatredModel::IsDifficultDanger() const {
    const auto& characters = _profile->Characters();
    const auto own = characters.find(_profile->SelectedItems().Character);
    // A selected character that is not among the owned ones is no danger.
    return own != characters.end() &&
           _difficulty->GetCharDifficultyLevel(own->second->Level, own->second->Rank) ==
               UserProfile::CharacterDifficultyLevels::Danger;
}

} // namespace Game::Client::Fight::UI::MainHUD
