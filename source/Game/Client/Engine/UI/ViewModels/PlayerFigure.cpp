/*
 * Loads and swaps the skeleton, pedestal and animation of one displayed character. Show updates
 * animation and pedestal at every call but rebuilds the skeleton only for a changed look, while
 * Jump touches nothing but the animations. Skeleton and atlas arrive through callbacks, so either
 * can appear first.
 */
#include "Game/Client/Engine/UI/ViewModels/PlayerFigure.h"

#include "Game/Client/Engine/ResourcesSystem/IAtlasProvider.h"

namespace Game::Client::Engine::UI::ViewModels {

using Core::Client::Engine::SpriteAtlasAsset;
using ResourcesSystem::IAtlasProvider;

MEMBERS(PlayerFigure);

PlayerFigure::~PlayerFigure() {
    if (Pedestals()) _resources->Free(IAtlasProvider::PedestalsAtlas);
}

void PlayerFigure::Show(const PlayerDescriptor& look, int pedestalId, const std::string& animation) {
    SetPlayerAnimationNames({animation});
    SetPedestalName(look.SkinDef ? ItemSprite("Pedestal", pedestalId) : "");
    // The disposable stays set after the first request, so the atlas is asked for once and later
    // pedestals just change the name.
    if (!PedestalName().empty() && !_loadingPedestals) {
        _loadingPedestals = Core::Make<Core::Rx::CompositeDisposable>();
        _resources->Request<SpriteAtlasAsset>(IAtlasProvider::PedestalsAtlas, _loadingPedestals)
            ->OnSuccess([this](const auto& atlas) { SetPedestals(atlas); });
    }
    // Stores the new look and compares the old one with it in a single step. Animation and
    // pedestal are set above this return, so they change even when the look does not.
    if (std::exchange(_look, look) == look) return;
    _loading = Core::Make<Core::Rx::CompositeDisposable>();
    SetPlayerSkeletonBuilderResult(nullptr);
    if (!look.SkinDef) return;
    _skeletonManager
        ->Create<Kit::SkeletonGraphic>(Skeleton::PlayerSkeletonDescriptor::FromDescriptionUI(look), _loading)
        ->OnSuccess([this](const auto& skeleton) { SetPlayerSkeletonBuilderResult(skeleton); })
        .OnFail([this] { _log->Error("Unable to create skeleton"); });
}

void PlayerFigure::Jump() {
    SetPlayerAnimationNames({}); // also right after another one
    SetPlayerAnimationNames({"start_menu_jump", "start_menu_idle"});
}

std::string ItemSprite(std::string_view kind, int itemId) {
    // An id of 0 or less means no item and gives an empty name.
    return itemId > 0 ? fmt::format("{}_{}", kind, itemId % 1000) : "";
}

} // namespace Game::Client::Engine::UI::ViewModels
