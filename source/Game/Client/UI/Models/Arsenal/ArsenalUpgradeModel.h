/*
 * Compares what the player has with what the character's next level costs, and sends the request
 * to upgrade. Cards are counted on the character, while Vudovaz come from the visual profile.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Player/ArsenalContext.h"
#include "Game/Client/Scoring/IVisualUserProfile.h"

namespace Game::Client::UI::Models::Arsenal {

using Common::Protocol::UpdateInventoryStatus;

/// The next level of a character, and whether the player can pay for it.
class ArsenalUpgradeModel : public Core::Client::UI::ModelBase {
    CLASS(ArsenalUpgradeModel, Core::Client::UI::ModelBase)
    PROPERTY(RxArsenalCharacter, Core::Ref<Contexts::RxArsenalCharacter>);
    COMPUTED(CurrentVudovaz, int) { return _shown->GetResourceValue(UserProfile::ResourceType::Vudovaz); }
    // False while no character is set. Having just enough will do: 50 cards of 50 required gives
    // true.
    COMPUTED(HasCards, bool) {
        return RxArsenalCharacter() && RxArsenalCharacter()->Cards() >= RxArsenalCharacter()->RequireCards();
    }
    COMPUTED(HasVudovaz, bool) {
        return RxArsenalCharacter() && CurrentVudovaz() >= RxArsenalCharacter()->RequireVudovaz();
    }

public:
    // Needs a character, and doesn't look at HasCards or HasVudovaz: that is up to the caller.
    Core::Rx::Observable<UpdateInventoryStatus> Upgrade() {
        return _arsenal->UpgradeCharacter(RxArsenalCharacter()->Id());
    }

private:
    Core::Dep<Scoring::IVisualUserProfile> _shown = Core::Service;
    Core::Dep<Contexts::IArsenalContext> _arsenal = Core::Service;
};

} // namespace Game::Client::UI::Models::Arsenal
