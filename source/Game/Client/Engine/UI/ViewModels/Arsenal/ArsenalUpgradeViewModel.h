#pragma once

#include "Core/Client/Engine/GameEventSystem/GameViewEvent.h"
#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/UI/Models/Arsenal/ArsenalUpgradeModel.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

using Client::UI::Models::Arsenal::ArsenalUpgradeModel;
using Contexts::RxArsenalCharacter, Contexts::UpdateInventoryStatus;

/// What he wants can't be had yet.
GAME_VIEW_EVENTS(GameViewEventRefused);

/// The button that makes a character stronger. It rests until both the server's answer and his new level are
/// there, in whatever order.
class ArsenalUpgradeViewModel final : public Core::Client::UI::ViewModelBase<ArsenalUpgradeModel> {
    CLASS(ArsenalUpgradeViewModel, Core::Client::UI::ViewModelBase<ArsenalUpgradeModel>)
    PROPERTY(IsUpgrading, bool) = false;
    /// Not for those whom the player doesn't own, nor at the highest level.
    COMPUTED(IsOffered, bool) {
        return Character() && !Character()->IsLocked() && !Character()->IsLevelMaximum();
    }
    COMPUTED(IsUpgradeAvailable, bool) {
        return IsOffered() && !IsUpgrading() && Model->HasCards() && Model->HasVudovaz();
    }
    COMPUTED(Price, int) { return Character() ? Character()->RequireVudovaz() : 0; }
    COMPUTED(HasVudovaz, bool) { return Model->HasVudovaz(); }
    METHOD(UpgradeClickHandler);

private:
    Core::Coroutines::Coroutine Celebrate(Core::Ref<RxArsenalCharacter> character, int before);
    void Refuse(UpdateInventoryStatus status);
    const Core::Ref<RxArsenalCharacter>& Character() const { return Model->RxArsenalCharacter(); }
};

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
