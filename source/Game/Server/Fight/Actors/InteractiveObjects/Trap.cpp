/*
 * Turns a trap's definition into a scaled outline that reports players to Hurt, and removes the
 * trap when its lifetime has run out.
 */
#include "Game/Server/Fight/Actors/InteractiveObjects/Trap.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Level/TrapDef.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

MEMBERS(Trap);

Core::Ptr<const Definitions::Models::Level::TrapDef> Trap::TrapDef() const {
    return &Definitions::BaseDataFacade::Instance().TrapDefs().At(TrapDefId());
}

void Trap::OnStart() {
    const auto& def = *TrapDef();
    const auto box = def.Polygon->GetBoundingBox();
    // An outline 2 wide with a Size.x of 6 gives a scale of 3, so a point at x = 1 goes to x = 3.
    SetScale({def.Size.x / box.width, def.Size.y / box.height});
    std::vector<Base::Vector2> outline;
    for (const auto point : def.Polygon->Points)
        outline.emplace_back(point.x * Scale().x, point.y * Scale().y);
    _playerTrigger.emplace(*PhysicWorldAdapter(), Position(), outline,
                           [this](Player& player) { Hurt(player); });
    _playerTrigger->Start();
    if (LifetimeMs > 0) TickTimer()->Start(LifetimeMs);
}

void Trap::Step() {
    if (LifetimeMs > 0 && TickTimer()->IsFinished()) DestroySelf(*this);
}

void Trap::Hurt(Player& player) {
    const auto& def = *TrapDef();
    // Leaves before the delay is touched, so a trap without damage does nothing at all.
    if (def.DamagePerRound < 1) return;
    // The timer belongs to the trap and not to the player, so all who stand in it share one delay.
    if (NamedTickTimers()->Delay(NamedTimerSlot::TrapDelay, def.UseDelayMs))
        player.ImpactHealth(-def.DamagePerRound, this);
}

} // namespace Game::Server::Fight::Actors::InteractiveObjects
