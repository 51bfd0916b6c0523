#pragma once

#include "Core/Ioc/Dep.h"
#include "Game/Client/Engine/Fight/Services/BattleScoringManager.h"
#include "Kit/Scene/Component.h"

namespace Game::Client::Engine::DebugTools {

/// Shows on an object of a test scene what flies for a score, and a message over the HUD, without a match.
class BattleScoringTest final : public Kit::Component {
    CLASS(BattleScoringTest, Kit::Component)
    FIELD(Config, Fight::Services::BattleScoringSequenceId) = Fight::Services::BattleScoringSequenceId::None;
    FIELD(Amount, int) = 0;
    FIELD(RunTest, bool) = false; // these two are switched by hand, and go off by themselves
    FIELD(ShowAssistMessage, bool) = false;

public:
    void Inject(Core::Dep<Fight::Services::BattleScoringManager> scoring, Core::Dep<Core::ILogger> log) {
        _scoring = scoring;
        _log = log;
    }

protected:
    void OnUpdate() override;

private:
    void KillAssistMessage() const;
    Kit::Routine Test();

    Core::Ref<Fight::Services::BattleScoringManager> _scoring;
    Core::Ref<Core::ILogger> _log;
    bool _isTestInProgress = false; // for good once there was nothing to test
};

} // namespace Game::Client::Engine::DebugTools
