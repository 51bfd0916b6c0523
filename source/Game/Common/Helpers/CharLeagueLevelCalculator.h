#pragma once

#include "Core/Base/Reference.h"

#include <utility>

namespace Game::Common::Definitions::Models::Inventory {
struct CharacterPowerDef;
}

namespace Game::Common::Helpers {

/// The league in which a character plays. It follows from level and rank, which count from 0 where they are
/// stored and from 1 where people see them.
struct CharLeagueLevelCalculator {
    /// Takes both as they are stored.
    static int GetCharLeagueLevel(int charLevel, int charRank);
    static std::pair<int, int> ToHumanValue(int charLevel, int charRank) {
        return {charLevel + 1, charRank + 1};
    }

    // These count from 1.
    static double PowerValue(int charLevel, int charRank);
    static int CharLeagueLevel(int charLevel, int charRank);

    /// What both follow from.
    static Core::Ptr<const Definitions::Models::Inventory::CharacterPowerDef> DifficultyDef();
};

} // namespace Game::Common::Helpers
