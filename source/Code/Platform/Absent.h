#pragma once

#include "Game/Client/App/IEngineGamingServiceFacade.h"
#include "Kit/Services/Achievements.h"

/// What a phone brings and a desktop lacks.
namespace Code::Platform {

/// Nothing that would have to be started.
class NoOnlineServices final : public Game::Client::App::IEngineGamingServiceFacade {
public:
    bool IsInitialized() const override { return true; }
};

class NoAchievements final : public Kit::Achievements {
public:
    void Report(const std::string&, double, Answer done) override { done(false); }
    void ReportScore(int64_t, const std::string&, Answer done) override { done(false); }
    void ShowAchievements() override {}
    void ShowLeaderboards() override {}
};

} // namespace Code::Platform
