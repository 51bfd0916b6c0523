/*
 * Packs the texts of each language into one zip. Each file of the folder is parsed as a flat map
 * from key to text, written out again in the PlayerProto format and added as an entry of its own.
 */
#include "Core/Io/Files.h"
#include "Core/Io/Zip.h"
#include "Core/PlayerProto/Writer.h"
#include "Core/Records/Associative.h"
#include "Core/Records/Json.h"

#include <nlohmann/json.hpp>

#include <iostream>

/// pack-locale <folder with the texts of each language> <archive to write>
int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "usage: pack-locale <locale/> <data.zip>\n";
        return 2;
    }
    try {
        const Core::Files folder(arguments[1]);
        const std::filesystem::path archive = arguments[2];
        std::filesystem::create_directories(archive.parent_path());
        Core::ZipWriter zip(archive);
        for (const auto& file : std::filesystem::directory_iterator(arguments[1])) {
            const auto json = Core::Json::parse(*folder.ReadText(file.path().filename()));
            const auto texts = Core::FromJson<Core::Map<std::string, std::string>>(json);
            // The stem drops the extension: en.json becomes the entry en.msg.
            zip.Add(file.path().stem().string() + ".msg", Core::PlayerProto::Format(texts));
        }
        // Reached once all files are in; an error before it leads to the catch and to exit code 1.
        zip.Finish();
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
