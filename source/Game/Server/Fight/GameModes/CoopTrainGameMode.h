#pragma once

#include "Game/Server/Fight/GameModes/GameModeBase.h"
#include "Game/Server/Fight/GameModes/PlacedGameModeLogic.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {
class PushedCollector;
}

namespace Game::Server::Fight::GameModes {

/// One team brings a collector along its path. It ends at once when that has arrived, is gone, or time is up.
class CoopTrainGameMode final : public GameModeBase, public IListener {
    CLASS(CoopTrainGameMode, GameModeBase, IListener,
          Code<Protocol::EntityTypeCode::CoopTrainGameMode, Side::Server>)
public:
    CoopTrainGameMode();
    void Rules(ListenerContext& context) override;

protected:
    void CreateSpawners() override;
    void OnBegin() override;
    /// All are first, or all last.
    void CalculatePlaces(std::vector<Result>& results) const override;

private:
    void Arrive(const Actors::InteractiveObjects::PushedCollector& collector);
    void PassCheckpoint(Base::Vector2 position);
};

class CoopTrainGameModeLogic final : public PlacedGameModeLogic {
    CLASS(CoopTrainGameModeLogic, PlacedGameModeLogic,
          Code<Protocol::EntityTypeCode::CoopTrainGameModeLogic, Side::Server>)
public:
    void UpdateScore(PlayerTeam&) override {} // at the end of the way
};

} // namespace Game::Server::Fight::GameModes
