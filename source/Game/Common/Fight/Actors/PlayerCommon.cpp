/*
 * Runs what the server's and the client's players share: lookups through the profile, the tick
 * with weapons and movement, and the start and end of prediction. OnStartClient decides what a
 * client works with: a bot that it hosts uses the server's body and state, its own player gets
 * separate ones, and other players get none. SharedUpdate needs the movement controller of the
 * side it is called for, and handles weapons before movement. Position prefers the client's state,
 * while the borders go by the server's.
 */
#include "Game/Common/Fight/Actors/PlayerCommon.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/CommonSettings.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/GameModes/IGameMode.h"

namespace Game::Common::Fight::Actors {

using Base::Rect;
using Base::Vector2;
using PredictionDependent::PlayerMovementController;
using PredictionDependent::PlayerState;

MEMBERS(PlayerCommon);

uint8_t PlayerCommon::PlayerNetId() const {
    const auto profile = ProfileCommon();
    return profile ? profile->NetId() : NetPlayerManager::UndefinedNetPlayerId;
}

// No profile, or an index past the last perk, gives an empty link.
Link<PerkSystem::BasePerk> PlayerCommon::Item(int index) const {
    const auto profile = ProfileCommon();
    return profile && index < profile->Perks()->Count() ? (*profile->Perks())[index] : nullptr;
}

bool PlayerCommon::IsAnyPerk() const {
    const auto profile = ProfileCommon();
    return profile && profile->Perks()->Count() > 0;
}

int PlayerCommon::MaxHealth() const {
    const auto profile = ProfileCommon();
    return profile ? profile->MaxHeath() : 0;
}

Vector2 PlayerCommon::Position() const {
    return ClientState ? ClientState->Position() : ServerPosition();
}

Vector2 PlayerCommon::ServerPosition() const {
    return ServerState() ? ServerState()->Position() : Vector2();
}

Rect PlayerCommon::AggrBorder() const {
    return Rect::FromCenterSize(ServerPosition() + Vector2(0, -0.5f), {12, 6.25f});
}

Rect PlayerCommon::EnemySpawnBorder() const {
    const auto& settings = *Definitions::BaseDataFacade::Instance().CommonSettings();
    return Rect::FromCenterSize(ServerPosition(), settings.EnemyBehaviour->EnemySpawnBorderSize);
}

NetPlayer& PlayerCommon::GetOwnerNetPlayer() const {
    return Node.RavuVeva->Domain.NetPlayerManager->GetNetPlayerByNetPlayerId(PlayerNetId());
}

void PlayerCommon::SharedUpdate(bool isClient) {
    // While a comic is shown his sticks may be held, and his messages still come.
    const auto match = Node.RavuVeva->Domain.Get<GameModes::IGameMode>();
    // Without a game mode nothing counts as paused.
    const bool isPaused = match && match->State() == MatchState::IsPaused;
    if (!isPaused) UpdateWeapons(isClient);

    // The input of a frame and the state predicted for it carry the same number.
    auto& owner = GetOwnerNetPlayer();
    int frame = 0;
    if (isClient) {
        ServerState()->FrameIdx = owner.LastSyncedFrameIdx;
        frame = Node.RavuVeva->Container.CurrentFrameId;
    } else {
        // The server takes the number from the input it is about to apply and stores it as the
        // last synced one, which the client's branch reads for the server's state.
        frame = owner.LastSyncedFrameIdx = ProfileCommon()->Input()->FrameIdx();
    }
    const bool canMove = !isPaused && CanUse(Capabilities::Movement);
    // The controller is updated even when he can't move, so that it still gets the frame number.
    // The exchange clears the teleport mark, which thus counts for one update only.
    GetMovementController(isClient)->Update(frame, canMove, std::exchange(_wasTeleportedRecently, false));

    if (!isClient) return;
    // The mark starts as true and is set again while he is dead, so the reset runs once, in the
    // first client tick that finds him alive.
    if (IsDead())
        _needsClientReset = true;
    else if (std::exchange(_needsClientReset, false))
        ResetOnClient();
}

void PlayerCommon::UpdateWeapons(bool isClient) {
    const bool isBot = ProfileCommon()->IsEmbeddedBot;
    if (isClient) {
        // A client handles weapons for its own player and for bots, not for the other players.
        if (!isBot && !ProfileCommon()->IsCurrent()) return;
        // Connected by the view, which may come later than the player.
        if (const auto adapter = CurrentClientWeaponsAdapter()) {
            adapter->UpdateClip();
            adapter->ClientCheckPlayerInputOnTick();
        }
    }
    // Runs on one side only: for a human in the server's update (false == false), for a bot in the
    // client's (true == true).
    if (isClient == isBot && ServerWeaponAdapter) ServerWeaponAdapter->ClientCheckPlayerInputOnTick();
}

void PlayerCommon::PhysicPredictionUpdate(bool isClient) {
    // A hosted bot has one body for both sides, so the server's call leaves it out; otherwise it
    // would be updated twice.
    if (isClient || !ProfileCommon()->IsEmbeddedBot) GetPhysicBody(isClient)->ForceSeparateBodyUpdate();
}

void PlayerCommon::ResetOnClient() {
    ClientState->Reset();
    ClientPhysicBody->SetIsEnabled(true);
    if (const auto adapter = CurrentClientWeaponsAdapter()) adapter->ResetClip();
    ClientMovementController->ForceSetPosition(StartPosition());
}

void PlayerCommon::OnStartClient() {
    const auto& profile = *ProfileCommon();
    if (profile.IsEmbeddedBot) {
        ClientPhysicBody = ServerPhysicBody;
        ClientState = ServerState().Get();
    } else if (profile.IsCurrent()) {
        _predictedState = Core::Make<PlayerState>();
        ClientState = _predictedState;
        ClientPhysicBody = PhysicWorldAdapter()->CreateCirclePhysicBody(
            this, Radius, ServerState()->Position(), PhysicSystem::LogicalBodyTypes::PlayerClient);
    } else {
        // Without a ClientState, Position falls back to the server's for the other players.
        return;
    }
    ClientMovementController =
        Core::Make<PlayerMovementController>(profile.Input(), ClientState, ServerState(), ClientPhysicBody,
                                             profile.MoveSpeed(), true, profile.IsEmbeddedBot);
}

void PlayerCommon::OnFinishClient() {
    // The controller was built with the body and the state, so it goes before them. The exchange
    // empties the member, and a second call finds no body to dispose of.
    ClientMovementController.Reset();
    if (const auto body = std::exchange(ClientPhysicBody, nullptr)) body->Dispose();
    ClientState = nullptr;
}

void PlayerCommon::ConnectClientsWeapons() {
    const auto initialize = [this](WeaponSystem::BaseClientWeaponAdapter& adapter) { adapter.Init(*this); };
    if (ProfileCommon()->IsCurrent() || ProfileCommon()->IsEmbeddedBot) {
        auto& own = Create<WeaponSystem::ClientWeaponAdapterOwn>(*this, initialize);
        // Both properties get the same adapter here. For other players the first one is emptied,
        // and the clip updates in UpdateWeapons and ResetOnClient are skipped.
        SetCurrentClientWeaponsAdapter(own);
        SetClientWeaponsAdapter(own);
    } else {
        SetCurrentClientWeaponsAdapter(nullptr);
        SetClientWeaponsAdapter(Create<WeaponSystem::ClientWeaponAdapterOther>(*this, initialize));
    }
}

} // namespace Game::Common::Fight::Actors
