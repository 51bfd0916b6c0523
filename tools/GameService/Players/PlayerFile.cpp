#include "tools/GameService/Players/PlayerFile.h"

#include "Core/Base/Guard.h"
#include "Core/Io/Files.h"
#include "Core/Records/Json.h"

#include <nlohmann/json.hpp>

#include <fstream>
#include <sys/file.h>
#include <sys/stat.h>

namespace Tools::GameService {

namespace {

/// "player.json" becomes "player.copy.json".
std::filesystem::path Beside(std::filesystem::path place, std::string_view mark) {
    return place.replace_filename(
        fmt::format("{}.{}{}", place.stem().string(), mark, place.extension().string()));
}

/// The process that has locked it, as the system lists them: "1: FLOCK ADVISORY WRITE 4711 08:01:1234 0 EOF".
std::string HolderOf(int file) {
    struct stat info = {};
    fstat(file, &info);
    const auto end = fmt::format(":{}", info.st_ino);
    std::ifstream locks("/proc/locks");
    for (std::string line; std::getline(locks, line);) {
        std::istringstream words(line);
        std::string number, kind, way, access, process, place;
        words >> number >> kind >> way >> access >> process >> place;
        if (kind == "FLOCK" && place.ends_with(end)) return fmt::format("process {}", process);
    }
    return "another process";
}

/// Makes an empty file if there is none.
PlayerFile::Handle Lock(const std::filesystem::path& place) {
    PlayerFile::Handle file(std::fopen(place.c_str(), "ae"));
    if (!file) Core::Fail(Core::ErrorKind::InvalidOperation, "{0} can't be opened", place.string());
    if (flock(fileno(file.get()), LOCK_EX | LOCK_NB) != 0)
        Core::Fail(Core::ErrorKind::InvalidOperation,
                   "{0} is in use: {1} is a game service and keeps its player there", place.string(),
                   HolderOf(fileno(file.get())));
    return file;
}

bool IsAt(const std::filesystem::path& place, std::FILE& file) {
    struct stat there = {}, own = {};
    return stat(place.c_str(), &there) == 0 && fstat(fileno(&file), &own) == 0 && there.st_ino == own.st_ino;
}

std::optional<Player> Parse(const std::optional<std::string>& text, Core::JsonKeys keys,
                            std::string& reason) {
    if (!text) return {};
    try {
        const auto json = Core::Json::parse(*text);
        if (!json.contains("Profile")) return {};
        auto player = Core::FromJson<Player>(json, keys);
        // Before players had identities, the best league was counted from 1 on.
        auto& leagues = player.Profile.Champ;
        if (!json.contains("Identity") && leagues && leagues->LeagueMax > leagues->LeagueCur)
            --leagues->LeagueMax;
        if (!json.contains("Keys")) player.Accounts.clear(); // nobody had proved that they were his
        return player;
    } catch (const std::exception& error) {
        reason = error.what();
        return {};
    }
}

} // namespace

PlayerFile::PlayerFile(std::filesystem::path place)
    : _place(std::move(place))
    , _copy(Beside(_place, "copy")) {
    std::filesystem::create_directories(_place.parent_path());
    if (!std::filesystem::exists(_place)) std::filesystem::remove(_copy); // who deletes his file begins anew
    do _file = Lock(_place);
    while (!IsAt(_place, *_file)); // somebody else wrote it meanwhile, and has ended
}

std::optional<Player> PlayerFile::Read(Core::FunctionRef<bool(const Player&)> isSound,
                                       const std::function<void(const std::string&)>& tell) {
    const Core::Files files(_place.parent_path());
    const auto text = files.ReadText(_place.filename()), copy = files.ReadText(_copy.filename());
    if (text->empty() && !copy) return {};
    std::string reason; // why the file itself can't be used
    // A key that nobody knows is a damaged one, unless the copy has it, too: then a newer version wrote it.
    for (const auto keys : {Core::JsonKeys::Exact, Core::JsonKeys::Lenient})
        for (const auto* candidate : {&text, &copy}) {
            std::string wrong = "something is missing, too large or unknown";
            auto player = Parse(*candidate, keys, wrong);
            if (!player || !isSound(*player)) {
                if (candidate == &text) reason = wrong;
                continue;
            }
            if (candidate == &copy) {
                Core::Guarded("game service", [&] {
                    SetAside();
                    Write(*player);
                });
                tell(fmt::format("{} was damaged: {}. Its last good copy is used.", _place.string(), reason));
            }
            return player;
        }
    SetAside();
    std::filesystem::resize_file(_place, 0);
    std::filesystem::remove(_copy);
    tell(fmt::format("{} is damaged: {}. So is its copy. A new player begins; the old file lies beside it.",
                     _place.string(), reason));
    return {};
}

void PlayerFile::SetAside() const {
    int number = 1;
    while (std::filesystem::exists(Beside(_place, std::to_string(number)))) ++number;
    std::filesystem::copy_file(_place, Beside(_place, std::to_string(number)));
}

void PlayerFile::Write(const Player& player) {
    const auto text = Core::ToJson(player).dump(2, ' ', false, Core::Json::error_handler_t::replace);
    // Whole or not at all; and locked before it takes the old one's place.
    const auto beside = Beside(_place, "new");
    std::filesystem::remove(beside);
    auto file = Lock(beside);
    if (std::fwrite(text.data(), 1, text.size(), file.get()) != text.size() || std::fflush(file.get()) != 0)
        Core::Fail(Core::ErrorKind::InvalidOperation, "{0} can't be written", beside.string());
    std::filesystem::rename(beside, _place);
    _file = std::move(file);
    Core::Files(_place.parent_path()).WriteText(_copy.filename(), text);
}

} // namespace Tools::GameService
