/*
 * Gives the title screen a single attention marker for the arsenal, taken over all characters. The
 * profile's calculator works it out, and this model keeps no state of its own.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UI::Models::TitleScreen {

using Core::Client::UI::ModelBase;
using UserProfile::UserProfileController;

class TitleScreenArsenalSubModel : public ModelBase {
    CLASS(TitleScreenArsenalSubModel, ModelBase)
    COMPUTED(AttentionMarkerType, UserProfile::AttentionMarkerType) {
        return _profile->AttentionMarkersCalculator().GetMarkerForAllCharacters();
    }

private:
    Core::Dep<UserProfileController> _profile = Core::Service;
};

} // namespace Game::Client::UI::Models::TitleScreen
