/*
 * Keeps the players of the service in memory, finds the right one for a program that signs in, and
 * writes changed ones to their files. Ids follow the order of Add, so the constructor adds players
 * up to the highest id on disk. A change reaches the file only if Keep marks the player; Write
 * then stores those that are marked.
 */
#include "tools/GameService/Players/Players.h"

#include "Core/Base/Guard.h"
#include "Core/Io/Digest.h"
#include "tools/GameService/Players/FirstEvening.h"
#include "tools/GameService/Service.h"

#include <charconv>

namespace Tools::GameService {

namespace {

/// The highest id of those who are kept there; 1 for none.
int64_t LastIn(const std::filesystem::path& folder) {
    int64_t last = 1;
    // With it a missing folder gives an empty loop instead of an exception.
    std::error_code isMissing;
    for (const auto& file : std::filesystem::directory_iterator(folder, isMissing)) {
        const auto name = file.path().filename().string();
        int64_t id = 0;
        const auto end = std::from_chars(name.data(), name.data() + name.size(), id).ptr;
        // The number must be followed by exactly this: "12.json" counts, "12.copy.json" doesn't.
        if (std::string_view(end) == ".json" && id < FirstNeighbour) last = std::max(last, id);
    }
    return last;
}

} // namespace

Players::Players(const Settings& settings) : _settings(settings) {
    // Asked before Add, which creates the file when it opens it.
    const bool isKept = std::filesystem::exists(settings.PlayerFile);
    const auto last = settings.PlayerFile.empty() ? 1 : LastIn(PlaceOf(2).parent_path());
    while (std::ssize(_known) < last) Add(); // also for a file that somebody has deleted
    _isFirstForWhoeverComes = last == 1 || (isKept && First().Identity.empty());
}

std::filesystem::path Players::PlaceOf(int64_t id) const {
    const auto& first = _settings.PlayerFile;
    return id == 1 ? first : first.parent_path() / "friends" / fmt::format("{}.json", id);
}

Player& Players::Add() {
    const auto id = std::ssize(_known) + 1;
    auto& [player, file, hasChanged] = _known.emplace_back(Known{NewPlayer(_settings, id), {}});
    if (!_settings.PlayerFile.empty()) {
        const auto isSound = [this](const Player& known) {
            // Without a hash of definitions the ids aren't compared.
            return IsSound(known) && (_settings.DefinitionHash.empty() || FitsDefinitions(known));
        };
        // Locks the file for as long as the player is known. Without a place for files this stays
        // empty, and Write passes him by.
        file.emplace(PlaceOf(id));
        if (auto known = file->Read(isSound, _settings.Tell)) player = std::move(*known);
    }
    // After reading, so that it holds for saved players too.
    if (_settings.OpensEveryDoor) OpenEveryDoor(player.Profile);
    return player;
}

Player* Players::Find(int64_t id) {
    const auto known = std::ranges::find(_known, id, [](const auto& each) { return each.Player.Profile.Id; });
    return known != _known.end() ? &known->Player : nullptr;
}

/// A program that has deleted its account, or hasn't heard that it was let in, makes up the rest anew.
static std::string_view DeviceOf(std::string_view identity) {
    // "a:1" gives "a"; without a colon the whole text remains.
    return identity.substr(0, identity.find(':'));
}

std::string Players::NewKey(Player& player) {
    auto key = NewToken();
    // Only the digest is kept, so the key itself can't be given out a second time.
    player.Keys.push_back(Core::Md5InBase64(key));
    Keep(player);
    return key;
}

Player* Players::SignIn(const std::string& identity, Core::FunctionRef<bool(const Player&)> isBusy) {
    const Core::Text digest = Core::Md5InBase64(identity);
    // A key decides alone: if its player is busy, no other one is offered.
    for (auto& [player, file, hasChanged] : _known)
        if (std::ranges::find(player.Keys, digest) != player.Keys.end())
            return isBusy(player) ? nullptr : &player;
    const auto free = [&](std::string_view device) {
        return std::ranges::find_if(_known, [&](const Known& each) {
            return DeviceOf(each.Player.Identity.String()) == device && !isBusy(each.Player);
        });
    };
    const auto device = DeviceOf(identity);
    const auto isHis = [&](const Known& each) { return DeviceOf(each.Player.Identity.String()) == device; };
    const bool isFirst = _isFirstForWhoeverComes && !isBusy(First());
    if (isFirst) _isFirstForWhoeverComes = false;
    auto known = isFirst ? _known.begin() : free(device);
    // His own player is there but busy, so he gets none rather than a stranger's or a new one.
    if (known == _known.end() && std::ranges::any_of(_known, isHis)) return nullptr;
    // An empty device matches players with whom nobody has signed in yet.
    if (known == _known.end()) known = free("");
    auto& player = known != _known.end() ? known->Player : Add();
    // If "a:1" is kept and "a:2" comes, he gets the same player and "a:1" stays.
    if (player.Identity.empty() || DeviceOf(player.Identity.String()) != device) {
        player.Identity = identity;
        Keep(player);
    }
    return &player;
}

void Players::Keep(const Player& player) {
    for (auto& known : _known)
        if (&known.Player == &player) known.HasChanged = true;
    if (_settings.WritesAtOnce) Write();
}

void Players::Write() {
    // The mark is cleared even for a player without a file.
    for (auto& [player, file, hasChanged] : _known)
        if (std::exchange(hasChanged, false) && file)
            Core::Guarded("game service", [&] { file->Write(player); });
}

} // namespace Tools::GameService
