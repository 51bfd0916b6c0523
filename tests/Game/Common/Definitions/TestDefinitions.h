/*
 * Puts definitions into the global BaseDataFacade for the length of a scope, and makes records
 * that have just an id.
 */
#pragma once

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/DefinitionsDbRawDtoAdapter.h"

namespace Game::Common::Definitions {

/// While it lives, the game has these definitions and no others.
class TestDefinitions {
public:
    explicit TestDefinitions(Models::Dto::DefinitionsDto definitions, bool isServer = false) {
        BaseDataFacade::Instance().UseDatabase(
            Core::Make<Models::DefinitionsDbRawDtoAdapter>(std::move(definitions)), isServer);
    }
    // Takes away whatever database is in place, so two of these must not overlap: the first to go
    // would leave the other without definitions.
    ~TestDefinitions() { BaseDataFacade::Instance().UseDatabase(nullptr, false); }
    TestDefinitions(const TestDefinitions&) = delete;
    TestDefinitions& operator=(const TestDefinitions&) = delete;
};

template <class Def> Def WithId(int id) {
    Def def;
    def.Id = id;
    return def;
}

} // namespace Game::Common::Definitions
