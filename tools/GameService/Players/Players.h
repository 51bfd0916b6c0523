#pragma once

#include "tools/GameService/Players/PlayerFile.h"

#include <list>

namespace Tools::GameService {

struct Settings;

/// Everybody who has ever signed in, each in his own file: the first one's is that of the settings, the
/// others' lie beside it in friends/, named by their ids. They stay where they are in memory.
class Players {
public:
    explicit Players(const Settings& settings);
    ~Players() { Write(); }

    Player& First() { return _known.front().Player; }
    Player* Find(int64_t id);
    /// Whose it is to sign in like that; an unknown one is somebody new. But whoever comes first is the first
    /// player, if there are no others or that one's identity was emptied: his program has lost its data.
    /// Null for who is played already: nobody else begins in his place.
    Player* SignIn(const std::string& identity, Core::FunctionRef<bool(const Player&)> isBusy);
    /// With which another program signs in as him from now on, while nobody else plays him.
    std::string NewKey(Player& player);
    /// On the disk when this returns, or with the next `Write`, as the settings say.
    void Keep(const Player& player);
    /// A disk that is full is logged, and all else goes on.
    void Write();
    template <class F> void Each(F action) {
        for (auto& known : _known) action(known.Player);
    }

private:
    struct Known {
        GameService::Player Player;
        std::optional<PlayerFile> File;
        bool HasChanged = false;
    };

    std::filesystem::path PlaceOf(int64_t id) const;
    Player& Add();

    const Settings& _settings;
    std::list<Known> _known; // by their ids, from 1 on
    bool _isFirstForWhoeverComes;
};

} // namespace Tools::GameService
