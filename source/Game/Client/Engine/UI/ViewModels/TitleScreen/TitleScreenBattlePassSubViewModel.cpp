/*
 * Formats the battle pass progress for the title screen, finds the season's picture and opens the
 * battle pass on a click.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenBattlePassSubViewModel.h"

#include "Core/Client/Engine/SpriteAtlasAsset.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenBattlePassSubViewModel);

std::string TitleScreenBattlePassSubViewModel::BattlePassBattlePointsValue() const {
    const int required = Model->BattlePassRequireBattlePoints();
    // The points are capped at what the tier requires, so 120 of 100 reads 100/100.
    return fmt::format("{}/{}", std::min(Model->BattlePassTierCurrentBattlePoints(), required), required);
}

float TitleScreenBattlePassSubViewModel::BattlePassProgressFillAmount() const {
    const int required = Model->BattlePassRequireBattlePoints();
    // A tier that requires nothing counts as full, which also keeps the division below from a zero
    // divisor.
    if (required <= 0) return 1;
    // Cast before dividing, or 30 of 120 would give 0 and not 0.25.
    return static_cast<float>(Model->BattlePassTierCurrentBattlePoints()) / static_cast<float>(required);
}

std::string TitleScreenBattlePassSubViewModel::SeasonSprite() const {
    const auto season = std::to_string(Model->ActiveUserSeasonId());
    const auto atlas = _resources->Get<Core::Client::Engine::SpriteAtlasAsset>(
        ResourcesSystem::IAtlasProvider::SeasonUniqueAtlas);
    // The sprite is named by the season's number alone. A name that the atlas lacks becomes empty
    // text, which the header takes as a sign to change the button's state.
    return atlas->IsSpriteExist(season) ? season : "";
}

void TitleScreenBattlePassSubViewModel::BattlePassClickHandler() {
    Open<BattlePass::BattlePassViewModel>();
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
