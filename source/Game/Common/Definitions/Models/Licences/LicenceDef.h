/*
 * Describes a licence as a set of flags together with a time span, both under one id.
 */
#pragma once

#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Enums/LicenceFlags.h"

namespace Game::Common::Definitions::Models::Licences {

struct LicenceDef {
    RECORD(LicenceDef);
    int Id = 0;
    Core::List<Enums::LicenceFlags> Flags; // what it grants
    Core::TimeSpan Duration;
};

} // namespace Game::Common::Definitions::Models::Licences
