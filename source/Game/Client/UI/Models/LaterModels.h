#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Analytics/AnalyticsPlaces.h"
#include "Game/Client/UI/Models/Customize/CustomizeModel.h"
#include "Game/Client/UI/Models/Shop/GoodData.h"
#include "Game/Client/UserProfile/UserProfileController.h"

/// Models of screens that the hub opens and that aren't there yet: what it tells them. Whoever makes a screen
/// gives its model a folder of its own.
namespace Game::Client::UI::Models {

using Core::Client::UI::ModelBase;
using Customize::CustomizationSection;
using Customize::CustomizeModel;

/// Asks for which character the cards shall be that can be anybody's.
class UniversalCardRewardHandlerModel : public ModelBase {
    CLASS(UniversalCardRewardHandlerModel, ModelBase)
public:
    /// Tells analytics from where the player has come, and whether the screen has opened by itself.
    void CatchModelOpened(Analytics::ScreenType source, bool isAuto) const;

private:
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
};

} // namespace Game::Client::UI::Models
