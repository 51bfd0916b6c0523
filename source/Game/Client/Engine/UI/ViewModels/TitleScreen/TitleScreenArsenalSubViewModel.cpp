/*
 * Chooses the arsenal button's highlight and marker from one attention kind of the model, and
 * opens the arsenal on a click.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenArsenalSubViewModel.h"

#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/CharacterCard.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenArsenalSubViewModel);

bool TitleScreenArsenalSubViewModel::IsButtonHighlighted() const {
    const auto kind = Model->AttentionMarkerType();
    // Only new characters and new battle equipment light up the button; other kinds show no more
    // than a marker.
    return kind == AttentionMarkerType::NewCharacter || kind == AttentionMarkerType::NewBattleEquipment;
}

std::string TitleScreenArsenalSubViewModel::AttentionMarkerSprite() const {
    const auto kind = Model->AttentionMarkerType();
    // These four kinds keep their own sprite. Each other kind falls back to the common OtherNew
    // one.
    const bool isOwn = kind == AttentionMarkerType::None || kind == AttentionMarkerType::UpdateAvailable ||
                       IsButtonHighlighted();
    return Arsenal::MarkerSprite(isOwn ? kind : AttentionMarkerType::OtherNew);
}

void TitleScreenArsenalSubViewModel::ArsenalClickHandler() {
    Open<Arsenal::ArsenalViewModel>();
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
