/*
 * Chooses the shop button's marker and opens the shop at its offers.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenShopSubViewModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/CharacterCard.h"
#include "Game/Client/Engine/UI/ViewModels/Shop/ShopViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenShopSubViewModel);

using Client::UI::Models::Shop::ClientStoreGroupType;
using Core::Client::GameEventSystem::Publish;

std::string TitleScreenShopSubViewModel::AttentionMarkerSprite() const {
    using enum UserProfile::AttentionMarkerType;
    // The free reward comes first: with both kinds available its own icon is shown, not the common
    // one.
    if (Model->IsFreeRewardAvailable()) return "Icons-icon_marker_free";
    return Arsenal::MarkerSprite(Model->IsAdRewardAvailable() ? OtherNew : None);
}

void TitleScreenShopSubViewModel::ShopClickHandler() {
    // Published before opening, so it is sent even when no shop window results.
    Publish(Analytics::GameViewEventShopScreenOpen{.ScreenId = 1});
    if (const auto shop = Open<Shop::ShopViewModel>()) shop->SetCategory(ClientStoreGroupType::Offers);
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
