/*
 * Declares the prefs-backed implementations of two storage interfaces, one for the championship
 * and one for the daily login reward; they hold no copy of the records, only the services for
 * storing and logging.
 */
#pragma once

#include "Core/Io/ILocalPlayerPrefs.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/Contexts/Contests/IChampionshipInfoIO.h"
#include "Game/Client/Contexts/Rewards/IDailyLoginRewardInfoIO.h"

namespace Game::Client::Contexts {

class PlayerPrefsChampionshipInfoIO : public IChampionshipInfoIO {
public:
    // Empty both when nothing was stored and when the stored text could not be read.
    std::optional<ChampionshipInfo> TryReadChampionshipInfo() const override;
    void WriteChampionshipInfo(const ChampionshipInfo& info) override;

private:
    // Read and written through on each call, so nothing has to be flushed from this object.
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
};

class PlayerPrefsDailyLoginRewardInfoIO : public IDailyLoginRewardInfoIO {
public:
    DailyLoginRewardInfo ReadDailyLoginRewardInfo() const override;
    void WriteDailyLoginRewardInfo(const DailyLoginRewardInfo& info) override;

private:
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
};

} // namespace Game::Client::Contexts
