#pragma once

#include "Game/Client/UI/Models/Matchmaking/LobbyModel.h"

namespace Game::Client::UI::Models::Matchmaking {

/// Everybody plays for himself.
class MatchmakingModel final : public LobbyModel {
    CLASS(MatchmakingModel, LobbyModel)
    COMPUTED(LeagueLevel, int) { return LeagueNumber(); }

public:
    using LobbyModel::LobbyModel;

    /// They keep their order here; the screen goes by their SortIndex.
    ModelCollection<MatchmakingPlayerModel> Players{*this};

protected:
    void OnInitialize() override;
    void OnDispose() override;
    Core::List<Place> Places() const override { return Players.Items(); }
    void Enter(const Player& player) override;
    void Leave(const Player& player) override;

private:
    void SortPlayers();
};

/// Two teams of two: the player's own, and the other.
class CoopMatchmakingModel final : public LobbyModel {
    CLASS(CoopMatchmakingModel, LobbyModel)
public:
    using LobbyModel::LobbyModel;

    ModelCollection<MatchmakingPlayerModel> Team{*this};
    ModelCollection<MatchmakingPlayerModel> EnemyTeam{*this};

protected:
    void OnInitialize() override;
    void OnDispose() override;
    Core::List<Place> Places() const override;
    void Enter(const Player& player) override;
    void Leave(const Player& player) override;

private:
    void AddPlayer(const Player& player);

    std::optional<uint8_t> _ownTeam; // none before the player himself has come
    std::vector<Player> _waiting;    // for that
};

} // namespace Game::Client::UI::Models::Matchmaking
