/*
 * Gives the title screen the selected character's data from the profile, and starts a battle by
 * joining a matchmaking room. The computed values go through Character, so they follow the current
 * selection.
 */
#pragma once

#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Client/Contexts/ITitleScreenContext.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Contexts {

class TitleScreenContext final : public ContextBase, public ITitleScreenContext {
    CLASS(TitleScreenContext, ContextBase, ITitleScreenContext)
    COMPUTED(PlayerDescriptor, Client::PlayerDescriptor);
    // Gives 0 instead of the selected id when no character belongs to it, in step with level and
    // rank.
    COMPUTED(PlayerId, int) { return Character() ? _profile->SelectedItems().Character : 0; }
    COMPUTED(PlayerLevel, int) { return Character() ? Character()->Level : 0; }
    COMPUTED(PlayerRank, int) { return Character() ? Character()->Rank : 0; }
    COMPUTED(CurrentGraveId, int);
    COMPUTED(CurrentPedestalId, int);

public:
    void StartBattle() override { RoomController->RoomJoin(Rooms::RoomTypeCode::MatchMaking); }

private:
    // Null when the selected id isn't among the profile's characters, so each use has to check
    // before reading through it.
    Core::Ptr<const Common::Entities::Inventory::UserCharacterDto> Character() const {
        return _profile->Characters().Get(_profile->SelectedItems().Character);
    }

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
};

} // namespace Game::Client::Contexts
