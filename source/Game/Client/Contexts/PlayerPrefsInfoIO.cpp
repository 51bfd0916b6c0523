/*
 * Keeps two small records, the championship and the daily login reward, as JSON text in the local
 * player prefs. Both classes go through the same Read and Write templates and differ only in key,
 * type and what they return for a missing record.
 */
#include "Game/Client/Contexts/PlayerPrefsInfoIO.h"

#include "Core/Records/Json.h"

#include <nlohmann/json.hpp>

namespace Game::Client::Contexts {

FIELDS(ChampionshipInfo, IsRunning, ExpireTime);
FIELDS(DailyLoginRewardInfo, IsActive, NextBigRewardStuffId, DaysToNextBigReward);

namespace {

// A changed key would leave the text stored under the old one unread.
const std::string ChampionshipKey = "ChampionshipExpireTime";
const std::string DailyRewardKey = "DailyRewardNextBigReward";

/// Nothing, with an error in the log, for what can't be read.
template <class T>
std::optional<T> Read(const Core::ILocalPlayerPrefs& prefs, const std::string& key, Core::ILogger& log) {
    const auto stored = prefs.GetString(key);
    // An empty string counts as not stored, so it gives nothing without an error in the log.
    if (stored.empty()) return std::nullopt;
    // Covers both parsing and conversion to T. Text that fails either stays in the prefs until the
    // next Write under that key.
    try {
        return Core::FromJson<T>(Core::Json::parse(stored));
    } catch (...) {
        log.Error(Core::Format("Error during {0} serialization", Core::ShortTypeName<T>()),
                  std::current_exception());
        return std::nullopt;
    }
}

template <class T> void Write(Core::ILocalPlayerPrefs& prefs, const std::string& key, const T& info) {
    prefs.SetString(key, Core::ToJson(info).dump());
}

} // namespace

std::optional<ChampionshipInfo> PlayerPrefsChampionshipInfoIO::TryReadChampionshipInfo() const {
    return Read<ChampionshipInfo>(*_prefs, ChampionshipKey, *_log);
}

void PlayerPrefsChampionshipInfoIO::WriteChampionshipInfo(const ChampionshipInfo& info) {
    Write(*_prefs, ChampionshipKey, info);
}

DailyLoginRewardInfo PlayerPrefsDailyLoginRewardInfoIO::ReadDailyLoginRewardInfo() const {
    // Absent and unreadable records both become a default one here, while the championship's
    // reader leaves that choice to its caller.
    return Read<DailyLoginRewardInfo>(*_prefs, DailyRewardKey, *_log).value_or(DailyLoginRewardInfo());
}

void PlayerPrefsDailyLoginRewardInfoIO::WriteDailyLoginRewardInfo(const DailyLoginRewardInfo& info) {
    Write(*_prefs, DailyRewardKey, info);
}

} // namespace Game::Client::Contexts
