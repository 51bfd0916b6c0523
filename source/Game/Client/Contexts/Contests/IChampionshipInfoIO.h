#pragma once

#include "Core/Records/Record.h"

#include <optional>

namespace Game::Client::Contexts {

struct ChampionshipInfo {
    RECORD(ChampionshipInfo);
    bool IsRunning = false;
    Core::DateTime ExpireTime;
};

/// What is known of the championship without the server, for reminders while the game is closed.
class IChampionshipInfoIO {
public:
    virtual ~IChampionshipInfoIO() = default;

    virtual std::optional<ChampionshipInfo> TryReadChampionshipInfo() const = 0;
    virtual void WriteChampionshipInfo(const ChampionshipInfo& info) = 0;
};

} // namespace Game::Client::Contexts
