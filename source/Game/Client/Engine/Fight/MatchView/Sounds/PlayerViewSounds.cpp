/*
 * Turns what a player does into sound events. PlayerViewSounds is updated once in a frame: it
 * compares places to start or stop the footsteps, then lets each WeaponSoundController look at its
 * weapon's server state. A controller owns one loop for its whole life and steers it by a
 * parameter, while status effects have loops of their own, kept by type. Pause silences steps and
 * shots but keeps weapons and status effects; Stop drops them all.
 */
#include "Game/Client/Engine/Fight/MatchView/Sounds/PlayerViewSounds.h"

#include "Game/Common/Definitions/Models/Inventory/WeaponSkinDef.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::MatchView::Sounds {

using namespace GameViewEvents;
using Common::Fight::WeaponSystem::WeaponServerStates;

WeaponSoundController::WeaponSoundController(BaseWeaponSyncModel& weapon, Kit::Handle<Kit::Transform> player)
    : _weapon(weapon)
    , _player(std::move(player))
    , _sound(weapon.WeaponDef().SoundPostfixForClient.String() + "/State")
    , _type(static_cast<ShootSound>(weapon.WeaponSkinDef().SoundType))
    , _id(GameViewEvents::SoundLoop::NewId()) {
    Send(State::None);
}

WeaponSoundController::~WeaponSoundController() {
    Send(State::None, false);
}

// All messages carry the same _id, so a new state goes to the loop that already runs. The
// constructor opens it with None, and the destructor closes it with isStart false.
void WeaponSoundController::Send(State state, bool isStart) const {
    Publish(GameViewEventWeaponAttackLoop({.Postfix = _sound,
                                           .Transform = _player,
                                           .Parameters = {{"WeaponState", static_cast<float>(state)}},
                                           .SourceId = _id,
                                           .IsStart = isStart,
                                           .IsKeyOff = isStart}));
}

WeaponSoundController::State
WeaponSoundController::GetWeaponState(const Link<Common::Fight::Input::InputDTO>& input) const {
    using enum WeaponServerStates;
    switch (_weapon.CurrentServerState()) {
    // The server knows no aiming, so while it is idle the player's own stick decides. Without
    // input the weapon counts as idle.
    case Idle: return input && IsAiming(input->AttackAxisState()) ? State::Aim : State::Idle;
    case BeforeAutoShootDelay: return State::Aim;
    case BeforeShootDelay: return State::FirePrepare;
    case Shoot: return State::Fire;
    case BurstDelay: return State::BetweenFires;
    case AfterShootDelay: return State::Reload;
    default: return State::Idle;
    }
}

void WeaponSoundController::Update(const Link<Common::Fight::Input::InputDTO>& input) {
    // What the last frame found is played before looking again. If Fire is seen in frame 1, it
    // waits and is heard in frame 2; swapping the two steps would lose the delay.
    if (const auto state = std::exchange(_waiting, std::nullopt)) Hear(*state);
    const auto state = GetWeaponState(input);
    if (std::exchange(_lastSeen, state) != state) _waiting = state;
}

void WeaponSoundController::Pause() {
    _waiting.reset();
    // A weapon that is still firing after the pause then counts as changed, and is heard again.
    _lastSeen = State::Idle;
    Hear(State::Idle);
}

void WeaponSoundController::Hear(State state) {
    switch (state) {
    case State::Idle:
        // Only a Loop weapon sets the flag, so for the other types Idle sends nothing.
        if (std::exchange(_isLoopActive, false)) Send(state);
        break;
    case State::Aim:
    case State::Reload:
        // Between the shots of a running loop these states come by too, and sending them would
        // break it.
        if (!_isLoopActive) Send(state);
        break;
    case State::Fire:
        // The first shot of a Loop weapon sets the flag and is sent; those after it end here until
        // Idle clears the flag.
        if (_type == ShootSound::Loop && std::exchange(_isLoopActive, true)) break;
        if (_type == ShootSound::Burst) Send(State::None); // each shot begins it anew
        Send(state);
        break;
    default: break;
    }
}

void PlayerViewSounds::SetWeapons(std::initializer_list<Link<BaseWeaponSyncModel>> weapons) {
    // The old controllers close their loops here, before the new ones open theirs. Each holds a
    // reference to its weapon, which must outlive it.
    _weapons.clear();
    for (const auto& weapon : weapons)
        if (weapon) _weapons.push_back(std::make_unique<WeaponSoundController>(*weapon, _player));
}

void PlayerViewSounds::Update(const Link<Common::Fight::Input::InputDTO>& input) {
    const auto place = _player->Position();
    const float way = Distance(std::exchange(_lastPlace, place), place);
    const float seconds = Kit::Time::ScaledDelta();
    // No scaled time passes while the game stands still; that counts as not moving and also avoids
    // a division by zero.
    const bool isMoving = seconds > 0 && way / seconds > 0.01f;
    if (isMoving != _footsteps.IsOn())
        isMoving ? _footsteps.Start<GameViewEventPlayerFootsteps>(
                       {.Postfix = _characterName, .Transform = _player})
                 : _footsteps.Stop();
    for (const auto& weapon : _weapons) weapon->Update(input);
}

void PlayerViewSounds::PlayDamage(float newHealth, float maxHealth) {
    const float before = std::exchange(_currentHealth, newHealth);
    // Any gain arms the warning again. With a maximum of 1000 it sounds at 150, stays silent at
    // 100, and after healing to 120 sounds again at 110. Health starts at -1, so the first value
    // counts as a gain.
    if (newHealth > before)
        _isHealthCritical = false;
    else if (!_isHealthCritical && newHealth < 0.2f * maxHealth) {
        _isHealthCritical = true;
        Publish(GameViewEventPlayerLowHP({.Position = _player->Position()}));
    }
}

void PlayerViewSounds::ToggleStatusEffect(StatusEffectType type, bool isOn) {
    auto& loops = _statusEffects[type];
    const auto name = std::string(Core::NameOf(type));
    if (!isOn) {
        // The list is emptied first, so switching off an effect that isn't on plays no end sound.
        for (auto& loop : std::exchange(loops, {})) {
            loop.Stop();
            Publish(GameViewEventPlayerStatusEffectEnd(
                {.Postfix = name + "/CommonEnd", .Position = _player->Position()}));
        }
        return;
    }
    // An effect that is switched on twice keeps its first loops.
    if (!loops.empty()) return;
    const auto start = [&](const char* kind) {
        loops.emplace_back().Start<GameViewEventPlayerStatusEffectLoop>(
            {.Postfix = name + kind, .Transform = _player, .IsKeyOff = true});
    };
    start("/CommonLoop");
    if (_isCurrentPlayer) start("/CurrentPlayerLoop");
}

void PlayerViewSounds::Pause() {
    _footsteps.Stop();
    for (const auto& weapon : _weapons) weapon->Pause();
}

// Status effects end here without their end sounds. To hear weapons again, SetWeapons must be
// called.
void PlayerViewSounds::Stop() {
    for (auto& [type, loops] : std::exchange(_statusEffects, {}))
        for (auto& loop : loops) loop.Stop();
    _weapons.clear();
    _footsteps.Stop();
    if (_isCurrentPlayer) Publish(GameViewEventCurrentPlayerDeadSnapshot({.IsStart = false}));
}

} // namespace Game::Client::Engine::Fight::MatchView::Sounds
