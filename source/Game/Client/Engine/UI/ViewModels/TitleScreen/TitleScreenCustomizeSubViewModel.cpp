/*
 * Decides which attention kinds concern the customize button and opens the customize window at a
 * given section.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenCustomizeSubViewModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/CharacterCard.h"
#include "Game/Client/Engine/UI/ViewModels/Customize/CustomizeViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenCustomizeSubViewModel);

using Core::Client::GameEventSystem::Publish;

bool TitleScreenCustomizeSubViewModel::IsAttentionMarkerActive() const {
    using enum UserProfile::AttentionMarkerType;
    const auto kind = Model->AttentionMarkerType();
    // Other kinds are ignored here, and the sprite below is empty for them.
    return kind == NewCustomization || kind == CustomizationWithEnoughCards;
}

std::string TitleScreenCustomizeSubViewModel::AttentionMarkerSprite() const {
    return IsAttentionMarkerActive() ? Arsenal::MarkerSprite(Model->AttentionMarkerType()) : "";
}

void TitleScreenCustomizeSubViewModel::OpenCustomizeWindow(CustomizationSection section) {
    // Published before opening, so the event goes out even if no window comes of it.
    Publish(Analytics::GameViewEventCustomizeScreenOpen{.ScreenId = 1});
    // The section is set through the model, which fills in the new window; without a window there
    // is nothing to fill.
    if (const auto model = Open<Customize::CustomizeViewModel>()) Model->InitCustomizeModel(*model, section);
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
