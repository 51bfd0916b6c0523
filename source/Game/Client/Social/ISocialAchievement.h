#pragma once

#include <cstdint>
#include <string>

namespace Game::Client::Social {

/// Tells the player's platform how far he has come.
class ISocialAchievement {
public:
    virtual ~ISocialAchievement() = default;
    virtual void ReportProgress(const std::string& achievementId, double progress) = 0;
    virtual void ShowAchievementsUI() = 0;
    virtual void ShowLeaderboardUI() = 0;
    virtual void ReportScore(int64_t score, const std::string& leaderboardId) = 0;
};

} // namespace Game::Client::Social
