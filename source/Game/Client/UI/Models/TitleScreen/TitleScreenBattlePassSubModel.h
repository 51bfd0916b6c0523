#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Rewards/IBattlePassContext.h"
#include "Game/Client/Scoring/IVisualUserProfile.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UI::Models::TitleScreen {

using Common::Definitions::Enums::FeatureCodes;
using Core::Client::UI::ModelBase;
using UserProfile::UserProfileController;

/// How far the player is on the season's road.
class TitleScreenBattlePassSubModel : public ModelBase {
    CLASS(TitleScreenBattlePassSubModel, ModelBase)
    COMPUTED(IsFeatureBlocked, bool) { return !_profile->HasFeatures(FeatureCodes::MurblePass); }
    COMPUTED(BattlePassTierLevel, int) { return Find().Level; }
    COMPUTED(BattlePassTierCurrentBattlePoints, int) { return Find().Points; }
    COMPUTED(BattlePassRequireBattlePoints, int) { return Find().Required; }
    COMPUTED(IsBattlePassDone, bool) { return Find().IsDone; }
    COMPUTED(BattlePassNotificationCount, int); // rewards that wait
    COMPUTED(IsBattlePassNewSeason, bool) {
        return _battlePass->CurrentSeasonId() != _battlePass->LastShownSeasonId();
    }
    /// Until the player has seen the new season, that is the one before.
    COMPUTED(ActiveUserSeasonId, int);
    COMPUTED(NotReceivedFinalRewardsCount, int);

private:
    struct Place {
        int Level = 0;    // tiers reached
        int Points = 0;   // since the last of them
        int Required = 0; // for the next one
        bool IsDone = false;
    };
    Place Find() const;

    Core::Dep<UserProfileController> _profile = Core::Service;
    Core::Dep<Scoring::IVisualUserProfile> _shown = Core::Service;
    Core::Dep<Contexts::IBattlePassContext> _battlePass = Core::Service;
};

} // namespace Game::Client::UI::Models::TitleScreen
