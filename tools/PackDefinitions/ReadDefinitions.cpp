/*
 * Turns a folder of JSON files into one DefinitionsDto, and a single file into the list of
 * matches. Both readers go through ReadFile, which parses the text, fills a value by its type
 * description and puts the path in front of an error. ReadDefinitions lets the fields of the
 * record decide which sections to read, then adds the locations, and at the end refuses files that
 * no field has asked for.
 */
#include "tools/PackDefinitions/ReadDefinitions.h"

#include "Core/Records/Json.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionsDto.h"

#include <fstream>
#include <nlohmann/json.hpp>
#include <set>

namespace Tools::PackDefinitions {

FIELDS(MatchSetup, GameMode, LocationId, Config, DurationInSeconds, Teams);

namespace {

using Core::Json;

/// Refuses what the parser would pass over: of two equal keys only the last counts.
class RepeatedKeys {
public:
    bool operator()(int, Json::parse_event_t event, const Json& value) {
        if (event == Json::parse_event_t::object_start) _keys.emplace_back();
        if (event == Json::parse_event_t::object_end) _keys.pop_back();
        // Sets are stacked by depth, so {"a": {"a": 1}} passes, while {"a": 1, "a": 2} fails at
        // the second "a".
        if (event == Json::parse_event_t::key && !_keys.back().insert(value.get<std::string>()).second)
            Core::Fail(Core::ErrorKind::InvalidData, "{0}: the key stands there twice",
                       value.get<std::string>());
        return true;
    }

private:
    std::vector<std::set<std::string>> _keys; // of each object around
};

void ReadFile(const std::filesystem::path& path, const Core::TypeInfo& type, void* value) {
    std::ifstream file(path);
    if (!file) Core::Fail(Core::ErrorKind::FileNotFound, "{0}: can't be read", path.string());
    try {
        // The two flags make the parser throw on bad input and pass over comments, which .jsonc
        // files may hold.
        Core::FromJson(type, value, Json::parse(file, RepeatedKeys(), true, true));
    } catch (const std::exception& error) {
        Core::Fail(Core::ErrorKind::InvalidData, "{0}: {1}", path.string(), error.what());
    }
}

} // namespace

DefinitionsDto ReadDefinitions(const std::filesystem::path& folder) {
    DefinitionsDto definitions;
    std::set<std::filesystem::path> files;
    for (const auto& field : DefinitionsDto::RecordOf_().Fields()) {
        if (field.Name == "LocationDefs") continue;
        const auto file = folder / fmt::format("{}.jsonc", field.Name);
        // Offset counts bytes from the start of the record, so one loop can fill fields of
        // different types.
        ReadFile(file, *field.Type, reinterpret_cast<std::byte*>(&definitions) + field.Offset);
        files.insert(file);
    }
    for (const auto& entry : std::filesystem::directory_iterator(folder / "LocationDefs")) {
        Game::Common::Definitions::Models::Level::LocationDef location;
        ReadFile(entry.path(), Core::TypeOf<decltype(location)>, &location);
        // The name has to follow the Id: 7.jsonc must hold Id 7. Otherwise two files could claim
        // one id, and the later would replace the earlier in the map.
        if (entry.path().filename() != fmt::format("{}.jsonc", location.Id))
            Core::Fail(Core::ErrorKind::InvalidData, "{0}: Id: it is {1}", entry.path().string(),
                       location.Id);
        definitions.LocationDefs[location.Id] = std::move(location);
    }
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (entry.is_regular_file() && !files.contains(entry.path()))
            Core::Fail(Core::ErrorKind::InvalidData, "{0}: there is no such section", entry.path().string());
    return definitions;
}

Core::List<MatchSetup> ReadMatches(const std::filesystem::path& file) {
    Core::List<MatchSetup> matches;
    ReadFile(file, Core::TypeOf<decltype(matches)>, &matches);
    return matches;
}

} // namespace Tools::PackDefinitions
