#pragma once

#include "Game/Common/Definitions/Enums/GameModeIdent.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigBase.h"

#include <filesystem>

namespace Game::Common::Definitions::Models::Dto {
struct DefinitionsDto; // dear to compile, and most want the matches alone
}

namespace Tools::PackDefinitions {

using Game::Common::Definitions::Models::Dto::DefinitionsDto;

/// What a game service tells the players of a match. The client has no definition of it.
struct MatchSetup {
    RECORD(MatchSetup);
    Game::Common::Definitions::Enums::GameModeIdent GameMode;
    int LocationId = 0;
    Core::Poly<Game::Common::Definitions::Models::GameModes::GameModeConfigBase>
        Config; // the tutorial has none
    int DurationInSeconds = 0;
    Core::List<int> Teams; // how many play in each; users take the first places, bots the others
};

/// Reads a folder with a JSON file for each section, and one for each location below LocationDefs/. Errors
/// name file and key.
DefinitionsDto ReadDefinitions(const std::filesystem::path& folder);
Core::List<MatchSetup> ReadMatches(const std::filesystem::path& file);

} // namespace Tools::PackDefinitions
