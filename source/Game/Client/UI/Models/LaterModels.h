#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Purchasing/IPurchasingContext.h"
#include "Game/Client/UI/Models/Shop/GoodData.h"
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"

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

/// Hands out what the player has won, one thing after the other.
class RewardSeriesModel : public ModelBase {
    CLASS(RewardSeriesModel, ModelBase)
    PROPERTY(Rewards, Common::Definitions::Models::Stuff::RewardList);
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

/// A button that buys one good.
class PurchaseButtonSubModel : public ModelBase {
    CLASS(PurchaseButtonSubModel, ModelBase)
    PROPERTY(GoodId, int) = 0;
    COMPUTED(Price, int) { return GoodId() != 0 ? _purchasing->GetGoodById(GoodId()).CurrencyAmount : 0; }

public:
    explicit PurchaseButtonSubModel(Core::Dep<Purchasing::IPurchasingContext> purchasing)
        : _purchasing(std::move(purchasing)) {}

    void InitializeFromData(int goodId) { SetGoodId(goodId); }
    void PurchaseGood() { _purchasing->BuyGood(GoodId()); }

private:
    Core::Dep<Purchasing::IPurchasingContext> _purchasing;
};

} // namespace Game::Client::UI::Models
