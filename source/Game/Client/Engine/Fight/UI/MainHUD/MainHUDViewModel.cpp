/*
 * Decides what the HUD as a whole shows: whether it is visible, which of its parts are, and which
 * players its lists hold in which order. Visibility is pushed from the model by a subscription,
 * while the part names and player lists are computed from the model's flags and players.
 */
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDViewModel.h"

namespace Game::Client::Engine::Fight::UI::MainHUD {

MEMBERS(MainHUDViewModel);

void MainHUDViewModel::OnInitialize() {
    Core::Rx::Follow([this] { return Model->IsVisible(); }, [this](bool isVisible) { SetIsShown(isVisible); })
        .AddTo(CompositeDisposable());
}

Core::List<std::string> MainHUDViewModel::Parts() const {
    Core::List<std::string> names = Core::New;
    for (const auto& part : Core::EnumOf<MainHudPartsEnum>().Members()) {
        const auto bits = static_cast<unsigned>(part.Value);
        // Takes members of exactly one bit, which leaves out zero and combinations: a member of
        // value 3 is skipped, while 1 and 2 are tested on their own.
        if (!std::has_single_bit(bits) || !(static_cast<unsigned>(Model->MainHudPartsVisibility()) & bits))
            continue;
        // Mouse and pad have no sticks for these.
        const bool isAbsent = (part.Name == "MovementStick" && !Model->MoveStick()) ||
                              (part.Name == "AttackStick" && !Model->MainAttackStick());
        if (!isAbsent) names.emplace_back(part.Name);
    }
    return names;
}

MainHUDViewModel::PlayerModels MainHUDViewModel::SortedPlayers() const {
    auto players = Model->Players.Items();
    // Equal scores fall back to the greater PlayerId, so the order is definite: (5, 2), (3, 9),
    // (5, 7) becomes (5, 7), (5, 2), (3, 9).
    std::ranges::sort(players, std::ranges::greater(),
                      [](const auto& player) { return std::pair(player->Score(), player->PlayerId()); });
    return players;
}

MainHUDViewModel::PlayerModels MainHUDViewModel::OfTeam(bool isOwn) const {
    PlayerModels players = Core::New;
    for (const auto& player : Model->Players.Items())
        if (player->IsMate() == isOwn) players.push_back(player);
    return players;
}

} // namespace Game::Client::Engine::Fight::UI::MainHUD
