#pragma once

#include "Game/Client/Fight/RxFacade/RxCollectors.h"
#include "Game/Client/Fight/RxFacade/RxGameModes.h"
#include "Game/Client/Fight/RxFacade/RxMatch.h"
#include "Game/Client/Fight/RxFacade/RxPlayer.h"
#include "Game/Client/Fight/RxFacade/RxUserInput.h"

namespace Game::Client::Fight::RxFacade {

/// All that screens know of the running match, and their way to steer the own player. What it gives is made
/// at the first request and stays the same until the match ends. Players and teams go by their ids in the
/// match; for an unknown one there is none, and 0. Without an own player all that asks for him raises.
class IRxRavuvevaFacade {
public:
    virtual ~IRxRavuvevaFacade() = default;

    virtual uint8_t GetCurrentPlayerId() = 0;
    Core::Ref<RxPlayer> GetCurrentPlayer() { return GetPlayer(GetCurrentPlayerId()); }
    Core::Ref<RxProfile> GetCurrentProfile() { return GetProfile(GetCurrentPlayerId()); }
    Core::Ref<RxWeapon> GetCurrentPlayerMainWeapon() { return GetPlayerMainWeapon(GetCurrentPlayerId()); }
    Core::Ref<RxWeapon> GetCurrentPlayerRageWeapon() { return GetPlayerRageWeapon(GetCurrentPlayerId()); }
    const std::vector<Core::Ref<RxPerk>>& GetCurrentPerks() { return GetPerks(GetCurrentPlayerId()); }
    Core::Ref<RxRage> GetCurrentRage() { return GetRage(GetCurrentPlayerId()); }
    int GetCurrentCharacterId() { return GetPlayerCharacterId(GetCurrentPlayerId()); }
    uint8_t GetCurrentPlayerTeamId() { return GetPlayerTeamId(GetCurrentPlayerId()); }
    /// Never empty; before the fight takes input it does nothing.
    virtual Core::Ref<RxUserInput> GetCurrentInput() = 0;

    /// Those who are there at the first call that finds any.
    virtual const std::vector<uint8_t>& GetAllPlayersIds() = 0;
    virtual const std::vector<uint8_t>& GetAllPlayerTeamIds() = 0;
    virtual uint8_t GetPlayerTeamId(uint8_t playerId) = 0;
    virtual int GetPlayerCharacterId(uint8_t playerId) = 0;
    virtual Core::Ref<RxPlayer> GetPlayer(uint8_t playerId) = 0;
    virtual Core::Ref<RxProfile> GetProfile(uint8_t playerId) = 0;
    virtual Core::Ref<RxWeapon> GetPlayerMainWeapon(uint8_t playerId) = 0;
    virtual Core::Ref<RxWeapon> GetPlayerRageWeapon(uint8_t playerId) = 0;
    virtual const std::vector<Core::Ref<RxPerk>>& GetPerks(uint8_t playerId) = 0;
    virtual Core::Ref<RxRage> GetRage(uint8_t playerId) = 0;
    virtual Core::Ref<RxPlayerInsuranceScore> GetPlayerInsuranceScore(uint8_t playerId) = 0;
    virtual Core::Ref<RxPlayerTeam> GetPlayerTeam(uint8_t teamId) = 0;

    /// The one that is alive; another one after its death.
    virtual Core::Ref<RxPulledCollector> GetPulledCollector() = 0;
    virtual Core::Ref<RxPulledCollectorGoalZone> GetPlayerTeamCollectorGoalZone(uint8_t teamId) = 0;
    /// These raise while the match isn't there yet.
    virtual Core::Ref<RxMatch> GetMatch() = 0;
    virtual Core::Ref<RxActivityTracker> GetActivityTracker() = 0;
    virtual Core::Ref<RxGameMode> GetGameMode() = 0;
    /// Empty when the match has another mode.
    template <class T> Core::Ref<T> TryGetGameMode() {
        return Core::Ref<T>(std::dynamic_pointer_cast<T>(GetGameMode().Shared()));
    }

    /// For the view of the match: from now on this is about that fight, until Dispose.
    virtual void SetCore(Core::Ref<RavuVeva> core) = 0;
    virtual void Dispose() = 0;
};

} // namespace Game::Client::Fight::RxFacade
