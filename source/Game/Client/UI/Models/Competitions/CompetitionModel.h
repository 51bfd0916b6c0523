#pragma once

#include "Game/Client/Contexts/Rewards/TrophyRoadContext.h"
#include "Game/Client/UI/Models/Competitions/ChampionshipModel.h"
#include "Game/Client/UI/Models/Competitions/HighscoreModel.h"

namespace Game::Client::UI::Models::Competitions {

ENUM(CompetitionPage, int, None, Championship, Highscore);
ENUM(CompetitionRulesType, int, Championship, SuperLeague, Highscore);

/// The screen of competitions, with one of its pages.
class CompetitionModel : public ModelBase {
    CLASS(CompetitionModel, ModelBase)
    PROPERTY(CurrentPage, CompetitionPage) = CompetitionPage::None;
    PROPERTY(Championship, Core::Ref<ChampionshipModel>); // while it is shown
    PROPERTY(Highscore, Core::Ref<HighscoreModel>);
    COMPUTED(UserLeagueId, int) { return _championship ? _championship->UserLeagueId() : 0; }
    COMPUTED(IsChampionshipAvailable, bool) {
        return _profile->HasFeatures(Common::Definitions::Enums::FeatureCodes::Champs);
    }
    COMPUTED(IsHighscoreAvailable, bool);
    COMPUTED(IsHighscoreAttentionMarkerActive, bool) {
        return !_contests->IsStreakActive() || _contests->HasContestCompleted();
    }

public:
    /// To none when that one isn't open to the player.
    void ChangePage(CompetitionPage page);
    /// The rules of the page, if the player hasn't seen them yet.
    std::optional<CompetitionRulesType> TrySetHelpWasSeen(CompetitionPage page);
    void SetMustUpdate() { _championship->ShouldBeDataUpdated = true; }
    /// Where the player's next goal lies; 0 without a road.
    int GetTrophyRoadCityId() const;

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
    Core::Dep<HighScores::IHighScoreService> _contests = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Contexts::ITrophyRoadContext> _trophyRoad = Core::Service;
    Core::Ref<ChampionshipModel> _championship; // they keep what they know while the other is shown
    Core::Ref<HighscoreModel> _highscore;
};

class CompetitionRulesModel : public ModelBase {
    CLASS(CompetitionRulesModel, ModelBase)
    PROPERTY(RulesType, CompetitionRulesType) = CompetitionRulesType::Championship;
};

} // namespace Game::Client::UI::Models::Competitions
