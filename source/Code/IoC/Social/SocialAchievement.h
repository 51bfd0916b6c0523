/*
 * Passes achievement progress, scores and requests for the platform's screens on to
 * Kit::Achievements, and logs whether each report was taken, since the caller gets no result.
 */
#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/Social/ISocialAchievement.h"
#include "Kit/Services/Achievements.h"

namespace Code::IoC::Social {

class SocialAchievement : public Game::Client::Social::ISocialAchievement {
public:
    void ReportProgress(const std::string& achievementId, double progress) override {
        _platform->Report(achievementId, progress, Tell("progress"));
    }
    void ShowAchievementsUI() override { _platform->ShowAchievements(); }
    void ShowLeaderboardUI() override { _platform->ShowLeaderboards(); }
    void ReportScore(int64_t score, const std::string& leaderboardId) override {
        _platform->ReportScore(score, leaderboardId, Tell("score"));
    }

private:
    // Keeps what as a bare pointer, so it has to outlive the callback; the string literals passed
    // above do.
    Kit::Achievements::Answer Tell(const char* what) const {
        // The callback has its own copy of the logger handle instead of this, so it doesn't need
        // the object to be there when the answer comes.
        return [log = _log, what](bool isTaken) {
            if (isTaken)
                log->Info("Reported {0} successfully", what);
            else
                log->Warn("Failed to report {0}", what);
        };
    }

    Core::Dep<Kit::Achievements> _platform = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
};

} // namespace Code::IoC::Social
