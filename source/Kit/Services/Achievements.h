#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace Kit {

/// What the maker of the device shows of his players' successes. Answers on the main thread.
class Achievements {
public:
    using Answer = std::function<void(bool isTaken)>;

    virtual ~Achievements() = default;
    /// In percent.
    virtual void Report(const std::string& achievementId, double progress, Answer done) = 0;
    virtual void ReportScore(int64_t score, const std::string& leaderboardId, Answer done) = 0;
    virtual void ShowAchievements() = 0;
    virtual void ShowLeaderboards() = 0;
};

} // namespace Kit
