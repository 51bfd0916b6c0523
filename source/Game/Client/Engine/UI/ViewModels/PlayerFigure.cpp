#include "Game/Client/Engine/UI/ViewModels/PlayerFigure.h"

namespace Game::Client::Engine::UI::ViewModels {

MEMBERS(PlayerFigure);

void PlayerFigure::Show(const PlayerDescriptor& look, int pedestalId, const std::string& animation) {
    SetPlayerAnimationNames({animation});
    SetPedestalImageTexture(look.SkinDef ? ItemSprite("Pedestal", pedestalId) : "");
    if (std::exchange(_look, look) == look) return;
    _loading = Core::Make<Core::Rx::CompositeDisposable>();
    SetPlayerSkeletonBuilderResult(nullptr);
    if (!look.SkinDef) return;
    _skeletonManager
        ->Create<Kit::SkeletonGraphic>(Skeleton::PlayerSkeletonDescriptor::FromDescriptionUI(look), _loading)
        ->OnSuccess([this](const auto& skeleton) { SetPlayerSkeletonBuilderResult(skeleton); })
        .OnFail([this] { _log->Error("Unable to create skeleton"); });
}

std::string ItemSprite(std::string_view kind, int itemId) {
    return itemId > 0 ? fmt::format("{}_{}", kind, itemId % 1000) : "";
}

} // namespace Game::Client::Engine::UI::ViewModels
