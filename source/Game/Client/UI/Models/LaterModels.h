#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/UI/Models/Customize/CustomizeModel.h"
#include "Game/Client/UI/Models/Shop/GoodData.h"

/// Models of screens that the hub opens and that aren't there yet: what it tells them. Whoever makes a screen
/// gives its model a folder of its own.
namespace Game::Client::UI::Models {

using Core::Client::UI::ModelBase;
using Customize::CustomizationSection;
using Customize::CustomizeModel;

/// Makes a picture of something that the player wants to show others.
class ShareModel : public ModelBase {
    CLASS(ShareModel, ModelBase)
    PROPERTY(ShareData, Core::Ref<ModelBase>); // what is on the picture

public:
    void SetShareDataModel(Core::Ref<ModelBase> data) { SetShareData(std::move(data)); }
};

} // namespace Game::Client::UI::Models
