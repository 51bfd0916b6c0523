#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/UI/Models/Competitions/CompetitionModel.h"
#include "Game/Client/UI/Models/LaterModels.h"
#include "Game/Client/UI/Models/Treasury/TreasuryModel.h"

// Who opens these includes their headers; everybody else compiles faster without.
namespace Game::Client::Engine::UI::ViewModels::Rewards {
class RewardSeriesViewModel;
}
namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing {
class ShopPurchasingViewModel;
}
namespace Game::Client::UI::Models::ShopPurchasing {
class ShopPurchasingModel;
}

/// Screens that the hub opens and that have no content yet: opening one gives a line in the log. Whoever
/// makes a screen gives its view model a folder of its own.
namespace Game::Client::Engine::UI::ViewModels {

using namespace Client::UI::Models;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;
using Rewards::RewardSeriesViewModel;
using ShopPurchasing::ShopPurchasingViewModel;
using Client::UI::Models::ShopPurchasing::ShopPurchasingModel;

#define LATER_SCREEN(Name, Model, Id)                                                                        \
    class Name : public ViewModelBase<Model> {                                                               \
        CLASS(Name, ViewModelBase<Model>, Screen<Id>)                                                        \
    }

LATER_SCREEN(ReferralBonusViewModel, ModelBase, "prefabs_screens_referralbonusscreen");
LATER_SCREEN(TeamCreateViewModel, ModelBase, "prefabs_screens_teamcreatescreen");
LATER_SCREEN(CompetitionRulesViewModel, Client::UI::Models::Competitions::CompetitionRulesModel,
             "prefabs_screens_competitionrulesscreen");
LATER_SCREEN(ShareViewModel, ShareModel, "prefabs_screens_referralsharescreen");
LATER_SCREEN(TreasuryAdRewardViewModel, Client::UI::Models::Treasury::TreasuryModel,
             "prefabs_screens_treasuryadrewardscreen");
LATER_SCREEN(VipPassOfferViewModel, ModelBase, "prefabs_screens_vippassofferscreen");
LATER_SCREEN(VipPassOfferBattleViewModel, ModelBase, "prefabs_screens_vippassofferbattlescreen");

#undef LATER_SCREEN

} // namespace Game::Client::Engine::UI::ViewModels
