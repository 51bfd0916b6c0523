#pragma once

#include "Core/Base/Enum.h"
#include "Core/Client/ILocalizer.h"
#include "Core/Ioc/Dep.h"

#include <optional>

namespace Game::Client::UserProfile {

/// How hard a match is for a character.
ENUM(CharacterDifficultyLevels, int, None, Danger, Medium, Easy);

/// The level's name; empty for none.
std::string ToBindingString(CharacterDifficultyLevels level);

struct CharacterLeagueAndDifficultyInfo {
    int LeagueLevel = 0; // from 1 on
    int LeagueProgressInPercents = 0;
    CharacterDifficultyLevels DifficultyLevel = CharacterDifficultyLevels::None;

    friend bool operator==(const CharacterLeagueAndDifficultyInfo&,
                           const CharacterLeagueAndDifficultyInfo&) = default;
};

/// In which league a character plays, and how he does there. Levels and ranks are as they are stored, from 0
/// on.
class CharDifficultyLevelCalculator {
public:
    CharacterLeagueAndDifficultyInfo GetCharLeagueAndDifficultyInfo(int level, int rank) const;
    CharacterDifficultyLevels GetCharDifficultyLevel(int level, int rank) const;
    /// The same in a league that others have chosen.
    CharacterDifficultyLevels GetCharDifficultyByLeague(int level, int leagueLevel) const;
    int GetMaxLeagueLevel() const;

    /// Whether the player has yet to be told that his character plays in a higher league.
    bool RequiredNewLeagueLevelPopup = false;
};

/// How the character did when the current match was found.
class CharDifficultySnapshotContainer {
public:
    void SaveSnapshot(int level, int rank) {
        _snapshot = _calculator->GetCharLeagueAndDifficultyInfo(level, rank);
    }
    const std::optional<CharacterLeagueAndDifficultyInfo>& GetSnapshot() const { return _snapshot; }
    void Clear() { _snapshot.reset(); }

private:
    Core::Dep<CharDifficultyLevelCalculator> _calculator = Core::Service;
    std::optional<CharacterLeagueAndDifficultyInfo> _snapshot;
};

struct CharDifficultyLevelHelper {
    /// The progress in per cent, or that there is no higher league.
    static std::string GetDifficultyProgressBarLabel(Core::Client::ILocalizer& localizer, int league,
                                                     int percent, int maxLeague);
};

} // namespace Game::Client::UserProfile
