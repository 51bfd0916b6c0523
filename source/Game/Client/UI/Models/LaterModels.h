#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/IChampionshipsContext.h"
#include "Game/Client/UI/Models/Shop/GoodData.h"

/// Models of screens that the hub opens and that aren't there yet: what it tells them. Whoever makes a screen
/// gives its model a folder of its own.
namespace Game::Client::UI::Models {

using Core::Client::UI::ModelBase;

ENUM(CustomizationSection, int, None, Collection, Grave, Pedestal, Skin);

class CustomizeModel : public ModelBase {
    CLASS(CustomizeModel, ModelBase)
    PROPERTY(CharacterId, int) = 0;
    PROPERTY(Section, CustomizationSection) = CustomizationSection::None;

public:
    void InitWithData(int characterId, CustomizationSection section) {
        SetCharacterId(characterId);
        SetSection(section);
    }
};

class ShopModel : public ModelBase {
    CLASS(ShopModel, ModelBase)
    PROPERTY(Category, Shop::ClientStoreGroupType) = Shop::ClientStoreGroupType::Undefined;
};

/// Asks before something is bought.
class ShopPurchasingModel : public ModelBase {
    CLASS(ShopPurchasingModel, ModelBase)
    PROPERTY(Good, std::optional<Shop::GoodData>);
    PROPERTY(IsAuto, bool) = false; // nobody has asked for it

public:
    void SetGood(Shop::GoodData good, bool isAuto) {
        SetIsAuto(isAuto);
        SetGood(std::optional(std::move(good)));
    }
};

class TrophyRoadModel : public ModelBase {
    CLASS(TrophyRoadModel, ModelBase)
    PROPERTY(OpenCity, int) = 0;
};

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

class ChampionshipResultsModel : public ModelBase {
    CLASS(ChampionshipResultsModel, ModelBase)
    PROPERTY(Data, Core::Ref<const Contexts::ChampionshipFinishedData>);
};

class ChampionshipPlaceChangedModel : public ModelBase {
    CLASS(ChampionshipPlaceChangedModel, ModelBase)
    PROPERTY(Data, Core::Ref<const Contexts::ChampionshipPlaceChangedData>);
};

} // namespace Game::Client::UI::Models
