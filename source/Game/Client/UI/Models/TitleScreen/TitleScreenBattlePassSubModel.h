/*
 * Shows the player's tier, his points and the rewards waiting for him in the current season.
 * Everything is computed on reading from the battle pass context and two profiles, so the model
 * has nothing to set up or clean up.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Rewards/IBattlePassContext.h"
#include "Game/Client/Scoring/IVisualUserProfile.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Common/Helpers/SeasonPlace.h"

namespace Game::Client::UI::Models::TitleScreen {

using Common::Definitions::Enums::FeatureCodes;
using Common::Helpers::SeasonPlace;
using Core::Client::UI::ModelBase;
using UserProfile::UserProfileController;

/// How far the player is on the season's road.
class TitleScreenBattlePassSubModel : public ModelBase {
    CLASS(TitleScreenBattlePassSubModel, ModelBase)
    COMPUTED(IsFeatureBlocked, bool) { return !_profile->HasFeatures(FeatureCodes::MurblePass); }
    // This and the next two are parts of one Place() result, so they agree with each other.
    COMPUTED(BattlePassTierLevel, int) { return Place().Tier; }
    COMPUTED(BattlePassTierCurrentBattlePoints, int) { return Place().Points; }
    COMPUTED(BattlePassRequireBattlePoints, int) { return Place().Required; }
    COMPUTED(IsBattlePassDone, bool);
    COMPUTED(BattlePassNotificationCount, int); // rewards that wait
    // Turns false as soon as the context records the current season as shown.
    COMPUTED(IsBattlePassNewSeason, bool) {
        return _battlePass->CurrentSeasonId() != _battlePass->LastShownSeasonId();
    }
    /// Until the player has seen the new season, that is the one before.
    COMPUTED(ActiveUserSeasonId, int);
    COMPUTED(NotReceivedFinalRewardsCount, int);

private:
    SeasonPlace Place() const;

    Core::Dep<UserProfileController> _profile = Core::Service;
    // Place() takes the season's points from this profile, while features and final rewards come
    // from _profile.
    Core::Dep<Scoring::IVisualUserProfile> _shown = Core::Service;
    Core::Dep<Contexts::IBattlePassContext> _battlePass = Core::Service;
};

} // namespace Game::Client::UI::Models::TitleScreen
