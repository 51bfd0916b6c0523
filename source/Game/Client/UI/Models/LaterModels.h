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

ENUM(QuestCategory, int, Undefined, NonTasks, Tasks, Events);

class QuestsModel : public ModelBase {
    CLASS(QuestsModel, ModelBase)
    PROPERTY(Category, QuestCategory) = QuestCategory::Undefined;
};

ENUM(TeamAndFriendGroupTab, int, Friends, Requests, Teams);
ENUM(TeamAndFriendOpenPlace, int, ChangeTab, TeamScreen, TeamInvitationScreen, TitleScreen);

class TeamAndFriendModel : public ModelBase {
    CLASS(TeamAndFriendModel, ModelBase)
    PROPERTY(CurrentTab, TeamAndFriendGroupTab) = TeamAndFriendGroupTab::Friends;
    PROPERTY(Place, TeamAndFriendOpenPlace) = TeamAndFriendOpenPlace::ChangeTab;

public:
    void SetCurrentTab(TeamAndFriendGroupTab tab, TeamAndFriendOpenPlace place) {
        SetPlace(place);
        SetCurrentTab(tab);
    }
};

/// Asks for which character the cards shall be that can be anybody's.
class UniversalCardRewardHandlerModel : public ModelBase {
    CLASS(UniversalCardRewardHandlerModel, ModelBase)
};

/// Makes a picture of something that the player wants to show others.
class ShareModel : public ModelBase {
    CLASS(ShareModel, ModelBase)
    PROPERTY(ShareData, Core::Ref<ModelBase>); // what is on the picture

public:
    void SetShareDataModel(Core::Ref<ModelBase> data) { SetShareData(std::move(data)); }
};

/// The player's team, as it stands in the hub.
class TeamModel : public ModelBase {
    CLASS(TeamModel, ModelBase)
};

} // namespace Game::Client::UI::Models
