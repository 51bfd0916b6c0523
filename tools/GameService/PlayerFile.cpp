/*
 * Keeps the player in a file that one process holds locked, with a copy beside it. The constructor
 * takes the lock, and it lasts as long as _file is open. For that reason the file is emptied or
 * overwritten in place and not replaced. Write fills the copy first and then the file, so Read can
 * fall back on the copy.
 */
#include "tools/GameService/PlayerFile.h"

#include "Core/Base/Guard.h"
#include "Core/Io/Files.h"
#include "Core/Records/Json.h"

#include <nlohmann/json.hpp>

#include <fstream>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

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
    // The colon belongs to the comparison: without it inode 1234 would also fit a line that ends
    // in 51234.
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

std::optional<Player> Parse(const std::optional<std::string>& text, Core::JsonKeys keys) {
    if (!text) return {};
    try {
        const auto json = Core::Json::parse(*text);
        // Good JSON isn't enough: "{}" parses, but has no Profile and gives nothing.
        return json.contains("Profile") ? std::optional(Core::FromJson<Player>(json, keys)) : std::nullopt;
    } catch (const std::exception&) {
        return {}; // whatever is wrong with it
    }
}

} // namespace

PlayerFile::PlayerFile(std::filesystem::path place)
    : _place(std::move(place))
    , _copy(Beside(_place, "copy")) {
    std::filesystem::create_directories(_place.parent_path());
    // "r+" leaves the content alone, while "w+" would empty it and so is tried second. With "e" a
    // program started from here doesn't inherit the file, and its lock with it.
    _file.reset(std::fopen(_place.c_str(), "r+e"));
    const bool isNew = !_file;
    if (isNew) _file.reset(std::fopen(_place.c_str(), "w+e"));
    if (!_file) Core::Fail(Core::ErrorKind::InvalidOperation, "{0} can't be opened", _place.string());
    const int file = fileno(_file.get());
    // LOCK_NB fails at once where a plain lock would wait for the other process to end.
    if (flock(file, LOCK_EX | LOCK_NB) != 0)
        Core::Fail(Core::ErrorKind::InvalidOperation,
                   "{0} is in use: {1} is a game service and keeps its player there", _place.string(),
                   HolderOf(file));
    // Done under the lock. If the copy stayed, Read would find the file empty and bring the old
    // player back.
    if (isNew) std::filesystem::remove(_copy); // who deletes his file begins anew
}

std::optional<Player> PlayerFile::Read(Core::FunctionRef<bool(const Player&)> isSound,
                                       const std::function<void(const std::string&)>& tell) {
    const Core::Files files(_place.parent_path());
    const auto text = files.ReadText(_place.filename()), copy = files.ReadText(_copy.filename());
    // Empty with a copy means that writing was cut short, so the search goes on; empty without one
    // is a new player, and no message is due.
    if (text->empty() && !copy) return {};
    // A key that nobody knows is a damaged one, unless the copy has it, too: then a newer version wrote it.
    for (const auto keys : {Core::JsonKeys::Exact, Core::JsonKeys::Lenient})
        for (const auto* candidate : {&text, &copy}) {
            // The order is file, copy, both by exact keys, then file, copy, both leniently. So an
            // exact copy wins over a file with an unknown key.
            auto player = Parse(*candidate, keys);
            if (!player || !isSound(*player)) continue;
            if (candidate == &copy) {
                Core::Guarded("game service", [&] {
                    // Before Write, which overwrites the damaged content.
                    SetAside();
                    Write(*player);
                });
                tell(fmt::format("{} was damaged. Its last good copy is used.", _place.string()));
            }
            return player;
        }
    SetAside();
    // Emptied and not deleted, as the lock belongs to this very file. With the copy gone, the next
    // Read finds a new player.
    std::filesystem::resize_file(_place, 0);
    std::filesystem::remove(_copy);
    tell(fmt::format("{} is damaged, and so is its copy. A new player begins; the old file lies beside it.",
                     _place.string()));
    return {};
}

void PlayerFile::SetAside() const {
    int number = 1;
    while (std::filesystem::exists(Beside(_place, std::to_string(number)))) ++number;
    // A copy and not a rename, which would take the locked file away from its place.
    std::filesystem::copy_file(_place, Beside(_place, std::to_string(number)));
}

void PlayerFile::Write(const Player& player) {
    const auto text = Core::ToJson(player).dump(2, ' ', false, Core::Json::error_handler_t::replace);
    Core::Files(_place.parent_path()).WriteText(_copy.filename(), text);
    // In place, or the lock would stay with the old file. If that is cut short, the copy is whole.
    const int file = fileno(_file.get());
    const auto size = static_cast<ssize_t>(text.size());
    // ftruncate cuts what is left of a longer text: 900 bytes over 1000 would leave 100 old ones
    // at the end. A partial pwrite counts as a failure, too.
    if (pwrite(file, text.data(), text.size(), 0) != size || ftruncate(file, size) != 0)
        Core::Fail(Core::ErrorKind::InvalidOperation, "{0} can't be written", _place.string());
}

} // namespace Tools::GameService
