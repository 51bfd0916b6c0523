#pragma once

#include "Game/Common/Definitions/Models/Badges/BadgesDef.h"

namespace Game::Common::Definitions::Derived {

/// The levels of the badges on a player's profile, each by its counter there.
class BadgesModel {
public:
    explicit BadgesModel(const Models::Badges::BadgesDef& def);

    /// A league above this one earns the badge of the top leagues.
    int ProChampLeagueMin() const { return _def.ProChampLeagueMin; }
    int ChampionLeague() const { return _def.ChampionLeague; }
    int SuperLeagueMax() const { return _def.SuperLeagueMax; }
    int HighScoresPlaceMin() const { return _def.HighScoresPlaceMin; }

    int GetMurblePassLevel(int value) const { return GetLevel(_def.MurblePassLevels, value); }
    int GetVipPassLevel(int value) const { return GetLevel(_def.VipPassLevels, value); }
    int GetKillerLevel(int value) const { return GetLevel(_def.KillerLevels, value); }
    int GetProLevel(int value) const { return GetLevel(_def.ProLevels, value); }
    int GetChampionLevel(int value) const { return GetLevel(_def.ChampionLevels, value); }
    int GetSuperLeagueLevel(int value) const { return GetLevel(_def.SuperLeagueLevels, value); }
    int GetHighScoresLevel(int value) const { return GetLevel(_def.HighScoresLevels, value); }

private:
    static int GetLevel(const Core::List<int>& levels, int value);

    const Models::Badges::BadgesDef& _def;
};

} // namespace Game::Common::Definitions::Derived
