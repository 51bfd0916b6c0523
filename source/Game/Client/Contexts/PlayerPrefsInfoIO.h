#pragma once

#include "Core/Io/ILocalPlayerPrefs.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/Contexts/IChampionshipInfoIO.h"
#include "Game/Client/Contexts/IDailyLoginRewardInfoIO.h"

namespace Game::Client::Contexts {

class PlayerPrefsChampionshipInfoIO : public IChampionshipInfoIO {
public:
    PlayerPrefsChampionshipInfoIO(Core::Dep<Core::ILocalPlayerPrefs> prefs, Core::Dep<Core::ILogger> log)
        : _prefs(std::move(prefs))
        , _log(std::move(log)) {}

    std::optional<ChampionshipInfo> TryReadChampionshipInfo() const override;
    void WriteChampionshipInfo(const ChampionshipInfo& info) override;

private:
    Core::Dep<Core::ILocalPlayerPrefs> _prefs;
    Core::Dep<Core::ILogger> _log;
};

class PlayerPrefsDailyLoginRewardInfoIO : public IDailyLoginRewardInfoIO {
public:
    PlayerPrefsDailyLoginRewardInfoIO(Core::Dep<Core::ILocalPlayerPrefs> prefs, Core::Dep<Core::ILogger> log)
        : _prefs(std::move(prefs))
        , _log(std::move(log)) {}

    DailyLoginRewardInfo ReadDailyLoginRewardInfo() const override;
    void WriteDailyLoginRewardInfo(const DailyLoginRewardInfo& info) override;

private:
    Core::Dep<Core::ILocalPlayerPrefs> _prefs;
    Core::Dep<Core::ILogger> _log;
};

} // namespace Game::Client::Contexts
