/*
 * Exposes the battle pass button's state: blocked, new season, done, tier level, points and
 * notifications. Most values pass straight from the model; the season's picture needs the resource
 * locator, and the button's state follows from whether that picture was found.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/ResourcesSystem/IAtlasProvider.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenBattlePassSubModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using namespace Client::UI::Models::TitleScreen;
using Core::Client::UI::ViewModelBase;

class TitleScreenBattlePassSubViewModel : public ViewModelBase<TitleScreenBattlePassSubModel> {
    CLASS(TitleScreenBattlePassSubViewModel, ViewModelBase<TitleScreenBattlePassSubModel>)
    COMPUTED(IsFeatureBlocked, bool) { return Model->IsFeatureBlocked(); }
    COMPUTED(IsBattlePassNotificationsVisible, bool) {
        // Final rewards not yet received light it too, even with a notification count of 0.
        return Model->BattlePassNotificationCount() > 0 || Model->NotReceivedFinalRewardsCount() > 0;
    }
    COMPUTED(BattlePassTierLevelValue, std::string) {
        // The bool counts as 1, so a finished pass shows one level less: 31 becomes 30, while an
        // unfinished 12 stays 12.
        return std::to_string(Model->BattlePassTierLevel() - Model->IsBattlePassDone());
    }
    COMPUTED(IsBattlePassDone, bool) { return Model->IsBattlePassDone(); }
    COMPUTED(BattlePassBattlePointsValue, std::string);
    COMPUTED(BattlePassProgressFillAmount, float);
    COMPUTED(IsBattlePassNewSeasonVisible, bool) { return Model->IsBattlePassNewSeason(); }
    COMPUTED(SeasonSprite, std::string); // none between seasons, and for one whose picture isn't there yet
    COMPUTED(ButtonStateBySeasonResources, std::string) {
        // Decided by the picture and not by the season number, so a season without a sprite gets
        // the same state as none.
        return SeasonSprite().empty() ? "UIHelper-State" : "ZuvMask-State";
    }
    METHOD(BattlePassClickHandler);

private:
    Core::Dep<ResourcesSystem::IResourcesLocator> _resources = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
