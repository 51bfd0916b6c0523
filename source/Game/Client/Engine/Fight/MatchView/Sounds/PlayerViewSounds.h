#pragma once

#include "Game/Client/Engine/GameViewEvents/SoundLoop.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Client::Engine::Fight::MatchView::Sounds {

using Common::Definitions::Models::StatusEffects::StatusEffectType;
using Common::Fight::Link;
using Common::Fight::WeaponSystem::BaseWeaponSyncModel;

/// One sound for a weapon, which runs as long as that is there. Its parameter "WeaponState" says what is
/// heard.
class WeaponSoundController {
public:
    WeaponSoundController(BaseWeaponSyncModel& weapon, Kit::Handle<Kit::Transform> player);
    WeaponSoundController(const WeaponSoundController&) = delete;
    WeaponSoundController& operator=(const WeaponSoundController&) = delete;
    ~WeaponSoundController();

    /// A change is heard one frame after it is seen.
    void Update(const Link<Common::Fight::Input::InputDTO>& input);
    void Pause();

private:
    enum class State { None, Idle, Aim, Reload, Fire, FirePrepare, BetweenFires };
    enum class ShootSound { Default, Loop, Burst };

    State GetWeaponState(const Link<Common::Fight::Input::InputDTO>& input) const;
    void Hear(State state);
    void Send(State state, bool isStart = true) const;

    BaseWeaponSyncModel& _weapon;
    Kit::Handle<Kit::Transform> _player;
    const std::string _sound;
    const ShootSound _type;
    const uint64_t _id;
    State _lastSeen = State::Idle;
    std::optional<State> _waiting;
    bool _isLoopActive = false;
};

/// What is heard of a player while he runs, shoots and suffers.
class PlayerViewSounds {
public:
    PlayerViewSounds(Kit::Handle<Kit::Transform> player, std::string characterName, bool isCurrentPlayer)
        : _player(std::move(player))
        , _characterName(std::move(characterName))
        , _isCurrentPlayer(isCurrentPlayer) {}

    void SetWeapons(std::initializer_list<Link<BaseWeaponSyncModel>> weapons);
    /// When the view is shown, so that its way there makes no steps.
    void SetPlace() { _lastPlace = _player->Position(); }
    void Update(const Link<Common::Fight::Input::InputDTO>& input);

    void PlayDamage(float newHealth, float maxHealth);
    void ToggleStatusEffect(StatusEffectType type, bool isOn);
    /// His steps and shots end. He may come back.
    void Pause();
    /// Everything that lasts.
    void Stop();

private:
    Kit::Handle<Kit::Transform> _player;
    const std::string _characterName;
    const bool _isCurrentPlayer;
    std::vector<std::unique_ptr<WeaponSoundController>> _weapons;
    std::map<StatusEffectType, std::vector<GameViewEvents::SoundLoop>> _statusEffects;
    GameViewEvents::SoundLoop _footsteps;
    Kit::Vector3 _lastPlace;
    float _currentHealth = -1;
    bool _isHealthCritical = false;
};

} // namespace Game::Client::Engine::Fight::MatchView::Sounds
