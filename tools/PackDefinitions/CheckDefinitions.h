#pragma once

#include "tools/PackDefinitions/ReadDefinitions.h"

namespace Tools::PackDefinitions {

/// Raises for an id that leads nowhere and for a value that makes no sense, with its place:
/// "Customization.jsonc: WeaponDefs[2001].CharacterId: there is no 6009 among CharacterDefs". The game has
/// these definitions meanwhile, and none afterwards.
void CheckDefinitions(const DefinitionsDto& definitions, const Core::List<MatchSetup>& matches);

/// Raises for what matches show by these definitions, whoever plays, and the folder of the bundles lacks.
void CheckResources(const DefinitionsDto& definitions, const Core::List<MatchSetup>& matches,
                    const std::filesystem::path& bundles);

} // namespace Tools::PackDefinitions
