/*
 * Packs the definitions into the archive in a fixed order: read, check against the matches and the
 * bundles, set the hash, write. An error at any of these steps is printed and ends the program
 * with 1, so nothing is written unless both checks have passed.
 */
#include "Core/Io/Digest.h"
#include "Core/Logging/LogManager.h"
#include "Core/Logging/LoggerProvider.h"
#include "Core/PlayerProto/Writer.h"
#include "Core/ZipDb/ZipDbWriter.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionsDto.h"
#include "tools/PackDefinitions/CheckDefinitions.h"

#include <iostream>

/// pack-definitions <folder of the definitions> <file with the matches> <folder of the bundles> <archive to
/// write>
int main(int count, char** arguments) {
    using namespace Tools::PackDefinitions;
    // The program's own name counts too, hence 5 for four arguments.
    if (count != 5) {
        std::cerr << "usage: pack-definitions <definitions/> <matches.jsonc> <bundles/> <data.raw>\n";
        return 2;
    }
    Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(Core::LogLevel::Warn));
    try {
        auto definitions = ReadDefinitions(arguments[1]);
        const auto matches = ReadMatches(arguments[2]);
        CheckDefinitions(definitions, matches);
        CheckResources(definitions, matches, arguments[3]);
        // The digest is taken from the definitions as they were read, before the new Hash replaces
        // the old one, and must be set before the archive is written.
        definitions.Version->Hash = Core::ToBase64(Core::Md5(Core::PlayerProto::Format(definitions)));
        const std::filesystem::path archive = arguments[4];
        std::filesystem::create_directories(archive.parent_path());
        Core::WriteZipDb(archive, definitions, {"LocationDefs"});
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
