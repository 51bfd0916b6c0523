/*
 * Switches the competition screen between the championship and the highscores. Both page models
 * are made once in OnInitialize() and then reused: ChangePage() disposes the one that goes,
 * initializes the one that comes and publishes it through its property.
 */
#include "Game/Client/UI/Models/Competitions/CompetitionModel.h"

namespace Game::Client::UI::Models::Competitions {

MEMBERS(CompetitionModel);
MEMBERS(CompetitionRulesModel);

void CompetitionModel::OnInitialize() {
    _championship = Create<ChampionshipModel>();
    _highscore = Create<HighscoreModel>();
    // ChangePage() does nothing when the page stays the same, so the page is put back to None to
    // make the next call count.
    SetCurrentPage(CompetitionPage::None);
    ChangePage(CompetitionPage::Championship);
}

void CompetitionModel::OnDispose() {
    // The casts give the list a single element type, as the two models differ.
    for (const auto& page : {Core::Ref<ModelBase>(_championship), Core::Ref<ModelBase>(_highscore)})
        if (page) page->SafeDispose(); // none when the room lacks what it needs
}

bool CompetitionModel::IsHighscoreAvailable() const {
    return _profile->HasFeatures(Common::Definitions::Enums::FeatureCodes::HighScores) &&
           _contests->ClientState() != Services::ApiService::Mode::Disabled;
}

void CompetitionModel::ChangePage(CompetitionPage page) {
    if (!SetCurrentPage(page)) return;
    const bool isHighscore = page == CompetitionPage::Highscore && IsHighscoreAvailable();
    const bool isChampionship = page == CompetitionPage::Championship && IsChampionshipAvailable();
    if (!isHighscore && !isChampionship) {
        SetCurrentPage(CompetitionPage::None);
        return;
    }
    // Both properties are emptied before a model is disposed, so that the screen isn't left bound
    // to one that is closing.
    SetChampionship(nullptr);
    SetHighscore(nullptr);
    if (isHighscore) {
        _championship->SafeDispose();
        _highscore->Initialize();
        SetHighscore(_highscore);
    } else {
        _highscore->SafeDispose();
        _championship->Initialize();
        SetChampionship(_championship);
    }
}

std::optional<CompetitionRulesType> CompetitionModel::TrySetHelpWasSeen(CompetitionPage page) {
    const auto rules = page == CompetitionPage::Highscore ? CompetitionRulesType::Highscore
                       : _championship->IsSuperLeague()   ? CompetitionRulesType::SuperLeague
                                                          : CompetitionRulesType::Championship;
    // Asking also marks the rules as seen, so a second call gives none. The enum's number is the
    // key, so its order matters to marks already set.
    const bool isNew = _seen->TrySetSeen(SeenEntities::SeenCategory::Competition, static_cast<int>(rules));
    return isNew ? std::optional(rules) : std::nullopt;
}

int CompetitionModel::GetTrophyRoadCityId() const {
    const auto goals = Contexts::GoalsInOrder(*_trophyRoad);
    if (goals.empty()) return 0;
    // Needs the goals by rising reputation and finds the first one strictly above the player's.
    // With goals at 100, 200 and 300, a player at 200 gets the city of 300; from 300 on he keeps
    // the last.
    const auto next = std::ranges::upper_bound(goals, _trophyRoad->CurrentMaxReputation(), {},
                                               &Contexts::TrophyRoadRewardData::Reputation);
    return next != goals.end() ? next->CityId : goals.back().CityId;
}

} // namespace Game::Client::UI::Models::Competitions
