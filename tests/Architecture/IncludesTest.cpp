/*
 * Checks the include lines of the source tree against a list of modules and against a table of
 * libraries tied to certain folders. Modules reads the list, finds the module that owns a path and
 * follows uses from module to module. Breaches turns each forbidden include into a sentence. One
 * test feeds it small made-up files, the other walks the real folder and reports what it finds
 * there.
 */
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <sstream>

namespace {

using Names = std::set<std::string>;

/// Libraries that only these folders may include.
const std::pair<std::string, Names> Libraries[] = {
    {"SDL", {"Kit/Platform"}},     {"zip.h", {"Core/Io"}},    {"curl/", {"Core/Io"}},
    {"openssl/", {"Core/Io"}},     {"asio", {"Game/Client"}}, {"enet/", {"Game/Client"}},
    {"spdlog/", {"Core/Logging"}},
};

// The added slash keeps a folder from matching another whose name merely begins the same:
// "Core/IoTools/A.h" doesn't lie in "Core/Io".
bool LiesIn(const std::string& path, const std::string& folder) {
    return path.starts_with(folder + "/");
}

/// The modules of the project, each with all that it may include.
class Modules {
public:
    /// Lines "path: used modules".
    explicit Modules(std::istream& lines) {
        for (std::string line; std::getline(lines, line);) {
            std::istringstream words(line.substr(line.find(':') + 1));
            // Creates the entry even when nothing follows the colon, so a module without uses is
            // still known. A second line for the same module adds to its set.
            auto& uses = _uses[line.substr(0, line.find(':'))];
            for (std::string used; words >> used;) uses.insert(used);
        }
    }

    /// The module with the innermost folder around the file; empty when there is none.
    std::string Of(const std::string& file) const {
        // The folders that match are all beginnings of the same path, so the longest is the
        // innermost: "Core/Io/Zip/Zip.h" matches Core/Io and Core/Io/Zip and belongs to the
        // latter.
        std::string found;
        for (const auto& [module, uses] : _uses)
            if (LiesIn(file, module) && module.size() > found.size()) found = module;
        return found;
    }

    // Follows uses through other modules, so a module may include what its used modules use. A
    // module reaches itself without any entry, which lets files include their own neighbours. The
    // set of seen names ends the search even when modules use each other in a circle.
    bool Reaches(const std::string& from, const std::string& to) const {
        Names seen;
        std::vector<std::string> waiting{from};
        while (!waiting.empty()) {
            const auto module = waiting.back();
            waiting.pop_back();
            if (module == to) return true;
            if (!seen.insert(module).second || !_uses.contains(module)) continue;
            waiting.insert(waiting.end(), _uses.at(module).begin(), _uses.at(module).end());
        }
        return false;
    }

    /// Those that come back to themselves through what they use.
    Names InCircles() const {
        // Starts from the used modules and not from the module itself, since Reaches is true at
        // once when both names are equal.
        Names found;
        for (const auto& [module, uses] : _uses)
            for (const auto& used : uses)
                if (Reaches(used, module)) found.insert(module);
        return found;
    }

private:
    std::map<std::string, Names> _uses;
};

/// The includes of a file that go against the architecture.
std::vector<std::string> Breaches(const Modules& modules, const std::string& file, std::istream& text) {
    std::vector<std::string> breaches;
    for (std::string line; std::getline(text, line);) {
        if (!line.starts_with("#include ")) continue;
        // The directive with its space takes 9 characters and the opening quote or bracket one
        // more, so the name starts at 10. In "#include <zip.h>" the bracket closes at 15, which
        // leaves 5 characters.
        const auto header = line.substr(10, line.find_last_of("\">") - 10);
        // Empty for headers outside the listed modules, such as those of the standard library;
        // these are only held against the library table.
        const auto owner = modules.Of(header);
        const auto isFree = [&](const auto& library) {
            return !header.starts_with(library.first) ||
                   std::ranges::any_of(library.second,
                                       [&](const auto& folder) { return LiesIn(file, folder); });
        };
        if (!owner.empty() && !modules.Reaches(modules.Of(file), owner))
            breaches.push_back(file + " includes " + header + ", but its module doesn't use " + owner);
        if (!std::ranges::all_of(Libraries, isFree)) breaches.push_back(file + " must not include " + header);
    }
    return breaches;
}

TEST(Includes, BreachesAreFound) {
    std::istringstream lines("Core/Base: \nCore/Io: Core/Base\nCore/Io/Zip: Core/Io\nKit: Core/Base\n");
    const Modules modules(lines);
    // The first file breaks no rule: Zip reaches Core/Base through Core/Io, and zip.h is allowed
    // in folders below Core/Io too. The second shows that a use counts one way only.
    const std::pair<const char*, std::string> files[] = {
        {"Core/Io/Zip/Zip.cpp",
         "#include \"Core/Base/Error.h\"\n#include <zip.h>\n#include \"Core/Io/Zip/Zip.h\"\n"},
        {"Core/Io/Files.cpp", "#include \"Core/Io/Zip/Zip.h\"\n"},
        {"Kit/Label.h", "#include \"Core/Io/Files.h\"\n#include <SDL2/SDL.h>\n"},
    };
    std::vector<std::string> breaches;
    for (const auto& [file, content] : files) {
        std::istringstream text(content);
        const auto found = Breaches(modules, file, text);
        breaches.insert(breaches.end(), found.begin(), found.end());
    }
    EXPECT_EQ(breaches,
              (std::vector<std::string>{
                  "Core/Io/Files.cpp includes Core/Io/Zip/Zip.h, but its module doesn't use Core/Io/Zip",
                  "Kit/Label.h includes Core/Io/Files.h, but its module doesn't use Core/Io",
                  "Kit/Label.h must not include SDL2/SDL.h"}));
}

TEST(Includes, EveryModuleNamesWhatItUses) {
    std::ifstream lines(MODULES_FILE);
    const Modules modules(lines);
    EXPECT_EQ(modules.InCircles(), Names());
    int files = 0;
    // The path is relative, so the test must run in the folder that holds "source".
    for (const auto& entry : std::filesystem::recursive_directory_iterator("source")) {
        const auto extension = entry.path().extension();
        if (extension != ".h" && extension != ".cpp") continue;
        ++files;
        // Module names don't begin with "source", so it is taken off before they are compared.
        const auto file = entry.path().lexically_relative("source").string();
        EXPECT_NE(modules.Of(file), "") << file << " lies in no module";
        std::ifstream text(entry.path());
        // A failure is added for each breach without stopping, so one run lists them all.
        for (const auto& breach : Breaches(modules, file, text)) ADD_FAILURE() << breach;
    }
    // Without this, a folder with no sources in it would pass.
    EXPECT_GT(files, 0);
}

} // namespace
