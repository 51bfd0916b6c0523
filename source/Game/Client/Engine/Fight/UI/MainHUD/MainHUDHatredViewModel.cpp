/*
 * Follows the model's killer and enemy body and turns them into a posed figure and a skeleton for
 * the screen.
 */
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDHatredViewModel.h"

namespace Game::Client::Engine::Fight::UI::MainHUD {

MEMBERS(MainHUDHatredViewModel);

void MainHUDHatredViewModel::OnInitialize() {
    SetFigure(_services->Create<Engine::UI::ViewModels::PlayerFigure>());
    Core::Rx::Follow([this] { return Model->Killer(); },
                     [this](const auto& killer) {
                         // Without a killer the figure gets an empty descriptor and pedestal 0,
                         // which replaces the one shown before.
                         Figure()->Show(killer ? killer->PlayerDescriptor() : PlayerDescriptor(),
                                        killer ? killer->PedestalId() : 0, "hate");
                     })
        .AddTo(CompositeDisposable());
    Core::Rx::Follow([this] { return Model->EnemyBody(); },
                     [this](const std::string& body) {
                         // An empty body clears the skeleton, and the header's computed flags then
                         // fall back to the icon.
                         SetEnemySkeleton(body.empty() ? nullptr
                                                       : _skeletons->TryCreateNow<Kit::SkeletonGraphic>(
                                                             {.ResourceId = body, .FitInRect = true}));
                     })
        .AddTo(CompositeDisposable());
}

// "x_assist" becomes "x_enabled"; a name without "_assist" passes unchanged, the empty one
// included.
std::string MainHUDHatredViewModel::PerkIcon() const {
    auto name = Model->PerkIconName();
    constexpr std::string_view small = "_assist", large = "_enabled";
    if (const auto at = name.find(small); at != std::string::npos) name.replace(at, small.size(), large);
    return name;
}

} // namespace Game::Client::Engine::Fight::UI::MainHUD
