/*
 * Pauses the match for a scene and lets it go on when the scene ends. Init sorts the scenes into
 * one queue per id and arms the front one of each, which takes it out of the queue and turns its
 * triggers into event handlers. NonPauseStep either ends the running scene or plays the first one
 * that is ready. Stop starts a timer under the scene's id, and Step arms the next scene of that id
 * once the timer has run out.
 */
#include "Game/Server/Fight/MatchLogic/CutScene/CutSceneManager.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::MatchLogic::CutScene {

using Definitions::Models::CutScenes::CutSceneStopCheckType;

MEMBERS(CutSceneManager);

// A handler disposes itself at its first event, so disposed means happened. A trigger without
// events is ready at once, since all_of holds for an empty list.
bool CutSceneManager::Trigger::IsReady() const {
    return std::ranges::all_of(Handlers, [](const auto& handler) { return handler->IsDisposed(); });
}

void CutSceneManager::Init(std::span<const Core::Ptr<const CutSceneDef>> cutScenes,
                           int nonUniqueCutSceneDelayMs, IMatch& match) {
    _match = &match;
    _nonUniqueCutSceneDelayMs = nonUniqueCutSceneDelayMs;
    for (const auto scene : cutScenes) _queue[scene->Id].push_back(scene);
    for (const auto& [id, scenes] : _queue) ActivateNextTriggers(id);
}

void CutSceneManager::ActivateNextTriggers(int id) {
    auto& scenes = _queue[id];
    if (scenes.empty()) return;
    const auto scene = scenes.front();
    scenes.pop_front();
    // Each trigger gets an entry of its own, and one ready entry is enough to play the scene.
    for (const auto& def : scene->Triggers) {
        auto& trigger = _currentTriggers.emplace_back(Trigger{scene, {}});
        for (auto event : def->BattleEvents) {
            event->IsOneShot = false; // others may wait for it, too
            trigger.Handlers.push_back(BattleEventSystem()->CreateHandler(
                event, [](BattleEvents::BattleEventHandler& once) { once.Dispose(); }));
        }
    }
}

bool CutSceneManager::IsCutSceneWithIdAvailable(int id) const {
    return std::ranges::any_of(_currentTriggers,
                               [&](const Trigger& trigger) { return trigger.Scene->Id == id; });
}

// The id is tested first because _current is null before the first scene and still points to the
// old one after Stop.
bool CutSceneManager::WaitsForPerk() const {
    return CutSceneId() > 0 && _current->CustomStopCheck == CutSceneStopCheckType::PlayerPerkLaunch;
}

void CutSceneManager::NonPauseStep() {
    if (CutSceneId() > 0) {
        ++_currentElapsedTicks;
        // Somebody else may have let the match go on: that's how a comic ends.
        if (_match->State() != MatchState::IsPaused || IsOver()) Stop();
        return;
    }
    // IsPaused counts too, so a scene can start while the match already stands still. _match is
    // null until Init.
    const bool canPlay =
        _match && (_match->State() == MatchState::InProgress || _match->State() == MatchState::IsPaused);
    if (!canPlay) return;
    const auto ready = std::ranges::find_if(_currentTriggers, &Trigger::IsReady);
    if (ready == _currentTriggers.end()) return;
    // Copied before the erase, which invalidates the iterator.
    const auto scene = ready->Scene;
    _currentTriggers.erase(ready);
    if (CanBeDone(*scene)) return Play(*scene);
    // It goes back to the front to stay ahead of later scenes of its id. After the delay Step arms
    // it afresh, so its events must happen again.
    _queue[scene->Id].push_front(scene); // he was felled or held in that moment
    Timers()->Start(Dynamic(scene->Id));
}

// A perk scene needs a human who is alive and free to use his perk, or nobody could end it that
// way.
bool CutSceneManager::CanBeDone(const CutSceneDef& scene) const {
    return scene.CustomStopCheck != CutSceneStopCheckType::PlayerPerkLaunch ||
           std::ranges::any_of(GetAll<Actors::Player>(*this), [](Link<Actors::Player> player) {
               return !player->Profile()->IsEmbeddedBot && !player->IsDead() &&
                      !player->IsBlocked(Actors::Capabilities::UsePerk);
           });
}

void CutSceneManager::Play(const CutSceneDef& scene) {
    _match->SetPause(true);
    _current = &scene;
    _currentElapsedTicks = 0;
    SetCutSceneId(scene.Id);
}

bool CutSceneManager::IsOver() const {
    const auto players = GetAll<Actors::Player>(*this);
    const auto isHuman = [](Link<Actors::Player> player) { return !player->Profile()->IsEmbeddedBot; };
    switch (_current->CustomStopCheck) {
    case CutSceneStopCheckType::PlayerPerkLaunch:
        return std::ranges::any_of(players, [&](Link<Actors::Player> player) {
            return isHuman(player) && (player->InLaunching || player->Profile()->Input()->PerkAxisState() ==
                                                                  Input::InputAxisState::AutoShoot);
        });
    // With exactly one human this stays false, and the scene lasts until the match leaves the
    // pause. With none or several it is over at the first check.
    case CutSceneStopCheckType::ComicsShowed: return std::ranges::count_if(players, isHuman) != 1;
    default:
        // With ticks of 50 ms, a DurationMs of 120 is over at the third tick: 100 is too little,
        // 150 is enough.
        return _currentElapsedTicks * Node.RavuVeva->LoopProvider.TickDuration.Milliseconds() >=
               _current->DurationMs;
    }
}

void CutSceneManager::Stop() {
    // The timer takes its key from CutSceneId, so it has to start before the id is cleared.
    Timers()->Start(Dynamic(CutSceneId()));
    SetCutSceneId(0);
    _match->SetPause(false);
}

void CutSceneManager::Step() {
    for (const auto& [id, scenes] : _queue)
        if (Timers()->TakeFinished(Dynamic(id), _nonUniqueCutSceneDelayMs)) ActivateNextTriggers(id);
}

void CutSceneManager::OnFinish() {
    for (const auto& trigger : std::exchange(_currentTriggers, {}))
        for (const auto& handler : trigger.Handlers) handler->Dispose();
}

} // namespace Game::Server::Fight::MatchLogic::CutScene
