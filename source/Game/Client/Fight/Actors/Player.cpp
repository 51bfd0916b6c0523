#include "Game/Client/Fight/Actors/Player.h"

#include "Game/Common/Fight/ActiveNode/ListenerContext.h"

namespace Game::Client::Fight::Actors {

MEMBERS(Player);

Core::Ptr<const PredictionDependent::PlayerState> Player::CurrentStateToView() const {
    if (NetPlayerOwnerNetId() == ClientStaticState()->ControlledPlayerNetId()) return ClientState;
    return ServerState().Get();
}

Link<StatusEffectsSystem::StatusEffectHolder> Player::StatusEffectHolder() const {
    const auto holder = StatusEffectHolderBase();
    if (!holder) return nullptr;
    auto* found = As<StatusEffectsSystem::StatusEffectHolder>(holder);
    if (!found) Core::Fail(Core::ErrorKind::InvalidCast, "{0} is no holder of this side", holder->ToString());
    return *found;
}

void Player::Impact(const Impacts::ImpactData&) {
    Core::Fail(Core::ErrorKind::NotImplemented, "Should never be called.");
}

void Player::Rules(ListenerContext& context) {
    context.For(*this)
        .On([](const Player& player) { return player.LastTeleportationFrameId(); })
        .Called([this] { NoteTeleport(); });
}

} // namespace Game::Client::Fight::Actors
