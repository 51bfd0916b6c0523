/*
 * Ties the customize button to the character selected in the profile: the marker and the data of
 * the customize screen are both asked for whoever is selected at the time of the call.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/UI/Models/Customize/CustomizeModel.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UI::Models::TitleScreen {

using Core::Client::UI::ModelBase;
using Customize::CustomizationSection, Customize::CustomizeModel;
using UserProfile::UserProfileController;

/// The looks of the selected character.
class TitleScreenCustomizeSubModel : public ModelBase {
    CLASS(TitleScreenCustomizeSubModel, ModelBase)
    COMPUTED(AttentionMarkerType, UserProfile::AttentionMarkerType) {
        return _profile->AttentionMarkersCalculator().GetMarkerForCharacterCustomizeOnly(
            _profile->SelectedItems().Character);
    }

public:
    // The model is the caller's; it is filled here for one section and not kept.
    void InitCustomizeModel(CustomizeModel& model, CustomizationSection section) const {
        model.InitWithData(_profile->SelectedItems().Character, section);
    }

private:
    Core::Dep<UserProfileController> _profile = Core::Service;
};

} // namespace Game::Client::UI::Models::TitleScreen
