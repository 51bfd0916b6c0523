/*
 * Shows a view the own player's health share, death and damage, all taken from the current player
 * of the match facade. The model stores no state of its own beside that facade.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Fight/RxFacade/IRxRavuvevaFacade.h"

namespace Game::Client::Fight::UI::MainHUD {

/// How the own player suffers.
class MainHUDVignetteModel final : public Core::Client::UI::ModelBase {
    CLASS(MainHUDVignetteModel, Core::Client::UI::ModelBase)
    /// From 0 to 1.
    COMPUTED(PlayerHealthAmount, float) {
        const auto player = _match->GetCurrentPlayer();
        // The divisor is at least 1, so a maximum of 0 can't divide by zero. 50 of 200 gives 0.25.
        return player->Health() / std::max(1.f, player->MaxHealth());
    }
    COMPUTED(IsDead, bool) { return _match->GetCurrentPlayer()->IsDead(); }

public:
    Core::Rx::Observable<bool> OnPlayerTakeDamage() const {
        return Core::Rx::Observable<bool>(_match->GetCurrentPlayer()->OnDamageReceived);
    }

private:
    const Core::Dep<RxFacade::IRxRavuvevaFacade> _match = Core::Service;
};

} // namespace Game::Client::Fight::UI::MainHUD
