#pragma once

#include "Core/Ioc/Dep.h"
#include "Game/Client/Fight/RxFacade/IRxRavuvevaFacade.h"
#include "Game/Client/UI/HUDSubSystems/StickStates.h"

namespace Game::Client::Fight::UI::MainHUD {

using Client::UI::HUDSubSystems::StickActionState;
using Client::UI::HUDSubSystems::StickZoneState;
using Common::Base::Vector2;
using RxFacade::InputAxisState;
using RxFacade::IRxRavuvevaFacade;

enum class Attack { Main, Rage, Perk };

/// The own player's weapons and perk, in the hands of whoever plays him: by thumb, keys or pad.
class PlayerAttacks {
public:
    /// He has it, it is ready, nothing keeps him from it, and he doesn't use another just now.
    bool CanUse(Attack attack) const;
    bool IsReady(Attack attack) const;
    /// Held in a direction, to be let go.
    bool IsAimed(Attack attack) const;
    /// The farthest place that it can be thrown to; none for what goes straight on.
    std::optional<float> Reach(Attack attack) const;

    /// What the gesture does with it. Each sends its direction along, since every shot forgets it. What is
    /// thrown goes as far as the axis is long.
    void Send(Attack attack, Vector2 axis, StickActionState gesture, StickZoneState zone) const;
    /// A shot without a direction is aimed by itself.
    void Send(Attack attack, Vector2 axis, InputAxisState state) const;
    void Aim(Attack attack, Vector2 axis) const;

private:
    Common::Definitions::Enums::AimingType AimingType(Attack attack) const;

    Core::Dep<IRxRavuvevaFacade> _match = Core::Service;
};

} // namespace Game::Client::Fight::UI::MainHUD
