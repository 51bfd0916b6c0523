/*
 * Plays a scoring sequence and a HUD message on demand. OnUpdate polls two switches; a test is a
 * routine that sends the message, starts the sequence and then waits frame by frame until it has
 * played out. While _isTestInProgress is set, the switches are left alone.
 */
#include "Game/Client/Engine/DebugTools/BattleScoringTest.h"

#include "Game/Client/Fight/GameEvents/MainHUD/GameEventMainHUDMessage.h"

namespace Game::Client::Engine::DebugTools {

MEMBERS(BattleScoringTest);

void BattleScoringTest::OnUpdate() {
    if (_isTestInProgress) return;
    // Reading a switch also clears it, so one click gives one run. If both are set, the test goes
    // first and the message keeps its switch for a later frame.
    if (std::exchange(RunTest, false))
        StartRoutine(Test());
    else if (std::exchange(ShowAssistMessage, false))
        KillAssistMessage();
}

void BattleScoringTest::KillAssistMessage() const {
    using namespace Client::Fight::GameEvents::MainHUD;
    GameEventMainHUDMessage message;
    message.Priority = 666;
    message.MessageType = MainHUDMessageEventType::Purple;
    message.Body = MainHUDMessageEventContent{.Label = "MAIN_HUD_MESSAGE_TRAPPED_LABEL"};
    message.Left = MainHUDMessageEventContent{.IconType = MainHudMessageIconType::Trap};
    message.Right = MainHUDMessageEventContent{.Label = fmt::format("+{}", Amount),
                                               .IconType = MainHudMessageIconType::Murble};
    Core::Client::GameEventSystem::Publish(std::move(message));
}

Kit::Routine BattleScoringTest::Test() {
    _isTestInProgress = true;
    if (Config == Fight::Services::BattleScoringSequenceId::None) {
        _log->Error("Config is not specified!");
        co_return;
    }
    KillAssistMessage();
    co_yield Kit::Wait::Seconds(0.2f);
    if (!_scoring->Play(Amount, Config)) co_return;
    while (_scoring->IsPlaying()) co_yield Kit::Wait::EndOfFrame();
    _isTestInProgress = false;
}

} // namespace Game::Client::Engine::DebugTools
