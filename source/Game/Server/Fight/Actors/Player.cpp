#include "Game/Server/Fight/Actors/Player.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/PlayerDef.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"

namespace Game::Server::Fight::Actors {

using PredictionDependent::PlayerMovementController;
using PredictionDependent::PlayerState;

MEMBERS(Player);

Link<Player> FindPlayer(const Entity& anybody, uint8_t netId) {
    for (const auto player : GetAll<Player>(anybody))
        if (player->PlayerNetId() == netId) return player;
    return nullptr;
}

Core::Ptr<const PlayerState> Player::CurrentStateToView() const {
    return ClientState && Profile()->IsCurrent() ? ClientState : ServerState().Get();
}

void Player::OnStart() {
    auto& profile = *Profile();
    SetServerState(Create<PlayerState>(*this));
    ServerPhysicBody = PhysicWorldAdapter()->CreateCirclePhysicBody(this, Radius, ServerState()->Position(),
                                                                    PhysicSystem::LogicalBodyTypes::Player);
    ServerMovementController = Core::Make<PlayerMovementController>(
        profile.Input(), nullptr, ServerState(), ServerPhysicBody, profile.MoveSpeed(), false, false);
    profile.RageModel()->ConnectPlayer(*this);
    ResetOnServer();
    Disable();
}

void Player::OnFinish() {
    ServerMovementController.Reset();
    if (const auto body = std::exchange(ServerPhysicBody, nullptr)) body->Dispose();
    if (const auto state = ServerState()) Destroy(*this, *state);
}

void Player::Rules(ListenerContext& context) {
    context.For(*this)
        .On([](const Player& player) { return player.ReSpawnTimer()->IsFinished(); })
        .BindToValue([this](bool isFinished) {
            if (isFinished) SetGameState(PlayerGameState::WaitingForSpawn);
        });
}

void Player::SpawnAt(Base::Vector2 position) {
    SetStartPosition(position);
    SetGameState(PlayerGameState::Normal);
    SetIsDead(false);
    ResetOnServer();
    ++Incarnation;
}

void Player::ResetOnServer() {
    SetHealth(MaxHealth());
    SetCurrentCapabilities(Capabilities::PlayerCapabilitySet);
    ServerState()->Reset();
    ServerPhysicBody->SetIsEnabled(true);
    ServerMovementController->ForceSetPosition(StartPosition());
    if (ServerWeaponAdapter) ServerWeaponAdapter->Reset();
}

void Player::ApplyTeleport(Base::Vector2 newPosition) {
    ServerMovementController->ForceSetPosition(newPosition);
    LastTeleportationFrameId().Call(Profile()->Input()->FrameIdx());
}

void Player::OnDie() {
    Disable();
    InLaunching = false;
    for (const auto perk : *Profile()->Perks()) perk->Reset();
    const auto delay = Definitions::BaseDataFacade::Instance().PlayerDef()->PlayerSpawnDelayMs;
    ReSpawnTimer()->Start(Core::TimeSpan(delay * Core::TimeSpan::TicksPerMillisecond));
}

void Player::Disable() {
    SetIsDead(true);
    ServerPhysicBody->SetIsEnabled(false);
    Profile()->Input()->Clear();
    Profile()->RageModel()->ServerMainWeapon().ServerCancelActions();
    Profile()->RageModel()->ServerRageWeapon().ServerCancelActions();
}

} // namespace Game::Server::Fight::Actors
