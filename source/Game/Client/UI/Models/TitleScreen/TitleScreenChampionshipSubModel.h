/*
 * Answers for the hub's championship button out of the contexts, and has the data asked for anew.
 * OnInitialize, the expiry watch and the first focus all lead to TryForceUpdateChampionshipData,
 * which lets one request run at a time. MarkChampionshipSeen writes the mark that
 * IsNewChampionship reads.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Contests/IChampionshipsContext.h"
#include "Game/Client/HighScores/IHighScoreService.h"
#include "Game/Client/SeenEntities/SeenEntitiesManager.h"
#include "Game/Client/TimerLogic/ExpiryWatch.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UI::Models::TitleScreen {

using Common::Definitions::Enums::FeatureCodes;
using Core::Client::UI::ModelBase;
using UserProfile::ResourceType;
using UserProfile::UserProfileController;

/// The player's league, and whether there is news of it.
class TitleScreenChampionshipSubModel : public ModelBase {
    CLASS(TitleScreenChampionshipSubModel, ModelBase)
    COMPUTED(IsChampionshipAvailable, bool) { return _profile->HasFeatures(FeatureCodes::Champs); }
    COMPUTED(CurrentLeague, int) { return _championships->LeagueId(); }
    COMPUTED(IsRunning, bool) { return _championships->IsChampionshipActive(); }
    COMPUTED(ExpireTime, Core::DateTime) { return _championships->ExpireTime(); }
    COMPUTED(IsUnseen, bool);
    COMPUTED(IsNewChampionship, bool); // or there is news of a contest
    /// Only a rise in the player's league is news.
    COMPUTED(PlaceChangedData, Core::Ref<const Contexts::ChampionshipPlaceChangedData>);
    COMPUTED(ChampionshipFinishedData, Core::Ref<const Contexts::ChampionshipFinishedData>) {
        return _championships->ChampionshipFinishedData();
    }
    // A running streak holds the counter back, even when the service wants it shown.
    COMPUTED(IsContestCounterReadyShow, bool) {
        return _highScores->CounterShodBeShowed() && !_highScores->IsStreakActive();
    }
    // Any one of the three is enough; the two data values count when they aren't empty.
    COMPUTED(IsReadyToShowPopup, bool) {
        return ChampionshipFinishedData() || PlaceChangedData() || IsContestCounterReadyShow();
    }
    COMPUTED(BattleCount, int) { return _profile->GetResourceValue(ResourceType::BattleCount); }

public:
    void MarkChampionshipSeen();
    /// The first time that the hub has the focus the championship is asked for anew.
    void OnFocusedChanged(bool isFocused);

protected:
    void OnInitialize() override;
    // The callback given to _expiry holds a pointer to this model, so it mustn't outlast it.
    void OnDispose() override { _expiry->Stop(); }

private:
    void TryForceUpdateChampionshipData();

    Core::Dep<Contexts::IChampionshipsContext> _championships = Core::Service;
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
    Core::Dep<UserProfileController> _profile = Core::Service;
    Core::Dep<HighScores::IHighScoreService> _highScores = Core::Service;
    Core::Dep<TimerLogic::ExpiryWatch> _expiry = Core::Service;
    // True while a request is under way; a second one is dropped meanwhile.
    bool _isAsking = false;
    // Set by the first gain of focus and not cleared again.
    bool _hadFocus = false;
};

} // namespace Game::Client::UI::Models::TitleScreen
