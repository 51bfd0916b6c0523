/*
 * Fills the league screen: the figure follows the player's look, and the labels are computed from
 * his league and skin.
 */
#include "Game/Client/Engine/UI/ViewModels/LeagueLevelUpdate/LeagueLevelUpdateViewModel.h"

#include "Core/Ioc/Container.h"
#include "Core/Rx/Follow.h"

namespace Game::Client::Engine::UI::ViewModels::LeagueLevelUpdate {

MEMBERS(LeagueLevelUpdateViewModel);

void LeagueLevelUpdateViewModel::OnInitialize() {
    // Comes before Follow, whose callback uses Figure().
    SetFigure(_services->Create<PlayerFigure>());
    // Runs again when the descriptor changes, so the figure gets its look and its list of
    // animations anew. The subscription ends with the view model's disposables.
    Core::Rx::Follow([this] { return Model->PlayerDescriptor(); },
                     [this](const PlayerDescriptor& look) {
                         Figure()->Show(look, 0, "");
                         Figure()->SetPlayerAnimationNames(
                             {"start_menu_jump", "start_menu_idle", "start_menu_idle_2", "start_menu_idle",
                              "start_menu_look", "start_menu_idle_2", "start_menu_shop", "start_menu_idle"});
                     })
        .AddTo(CompositeDisposable());
}

std::string LeagueLevelUpdateViewModel::CharLeagueLevel() const {
    const int league = Model->LeagueAndDifficultyInfo().LeagueLevel;
    // A league of 0 or less gives no label.
    return league > 0 ? std::to_string(league) : "";
}

std::string LeagueLevelUpdateViewModel::ZombieIconStates() const {
    const int league = Model->LeagueAndDifficultyInfo().LeagueLevel;
    // League 1 is Easy, 2 is Medium, and everything else is Danger: 3 and above, but also 0.
    const auto icon = league == 1 ? ZombieIcon::Easy : league == 2 ? ZombieIcon::Medium : ZombieIcon::Danger;
    return Core::Format("{0}-State", icon);
}

std::string LeagueLevelUpdateViewModel::NameLabel() const {
    const auto& skin = Model->PlayerDescriptor().SkinDef;
    // The name is found through the skin's character, so without a skin there is no text.
    if (!skin) return "";
    return Core::Format(Localize("POWER_LEVEL_UPDATE_DESCRIPTION"),
                        Localize(fmt::format("CHARACTER_{}_NAME", skin->CharacterId)));
}

} // namespace Game::Client::Engine::UI::ViewModels::LeagueLevelUpdate
