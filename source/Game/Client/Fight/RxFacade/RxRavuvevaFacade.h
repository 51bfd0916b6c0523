/*
 * Declares the facade through which screens reach a match, and the store of what it has already
 * made. Public getters fill the members of Attached on demand by way of the private helpers, and
 * Dispose swaps the whole struct for an empty one. Anything that must not outlive a match
 * therefore belongs in Attached, where it is reset without further code.
 */
#pragma once

#include "Core/Collections/SlotMap.h"
#include "Game/Client/Fight/RxFacade/IRxRavuvevaFacade.h"

namespace Game::Client::Fight::RxFacade {

class RxRavuvevaFacade final : public IRxRavuvevaFacade {
public:
    // Covers an owner who never called Dispose; after an earlier call it finds nothing left.
    ~RxRavuvevaFacade() override { Dispose(); }

    uint8_t GetCurrentPlayerId() override;
    Core::Ref<RxUserInput> GetCurrentInput() override;
    const std::vector<uint8_t>& GetAllPlayersIds() override;
    const std::vector<uint8_t>& GetAllPlayerTeamIds() override;
    uint8_t GetPlayerTeamId(uint8_t playerId) override;
    int GetPlayerCharacterId(uint8_t playerId) override;
    Core::Ref<RxPlayer> GetPlayer(uint8_t playerId) override;
    Core::Ref<RxProfile> GetProfile(uint8_t playerId) override;
    Core::Ref<RxWeapon> GetPlayerMainWeapon(uint8_t playerId) override;
    Core::Ref<RxWeapon> GetPlayerRageWeapon(uint8_t playerId) override;
    const std::vector<Core::Ref<RxPerk>>& GetPerks(uint8_t playerId) override;
    Core::Ref<RxRage> GetRage(uint8_t playerId) override;
    Core::Ref<RxPlayerInsuranceScore> GetPlayerInsuranceScore(uint8_t playerId) override;
    Core::Ref<RxPlayerTeam> GetPlayerTeam(uint8_t teamId) override;
    Core::Ref<RxPulledCollector> GetPulledCollector() override;
    Core::Ref<RxPulledCollectorGoalZone> GetPlayerTeamCollectorGoalZone(uint8_t teamId) override;
    Core::Ref<RxMatch> GetMatch() override;
    Core::Ref<RxActivityTracker> GetActivityTracker() override;
    Core::Ref<RxGameMode> GetGameMode() override;

    void SetCore(Core::Ref<RavuVeva> core) override;
    void Dispose() override;

private:
    // One wrapper for each player or team id.
    template <class Wrapper> using ById = Core::SlotMap<uint8_t, Core::Ref<Wrapper>>;

    /// All that belongs to one match.
    struct Attached {
        // Holds each wrapper that was activated, whichever member below also refers to it, and
        // Dispose walks it from the oldest to the newest.
        std::vector<Core::Ref<RxEntityBase>> Wrappers; // in their order
        std::vector<uint8_t> PlayersIds, PlayerTeamsIds;
        // Empty until the current player has been found, since 0 could be a real id.
        std::optional<uint8_t> CurrentPlayerId;
        ById<RxPlayer> Players;
        ById<RxProfile> Profiles;
        ById<RxWeapon> MainWeapons, RageWeapons;
        // An entry with an empty list means the perks were read and there were none; no entry
        // means they are still to be read.
        Core::SlotMap<uint8_t, std::vector<Core::Ref<RxPerk>>> Perks;
        ById<RxRage> Rages;
        ById<RxPlayerInsuranceScore> InsuranceScores;
        ById<RxPlayerTeam> PlayerTeams;
        ById<RxPulledCollectorGoalZone> GoalZones;
        // These single wrappers are null until somebody first asks for them.
        Core::Ref<RxPulledCollector> PulledCollector;
        Core::Ref<RxUserInput> Input;
        Core::Ref<RxMatch> Match;
        Core::Ref<RxActivityTracker> ActivityTracker;
        Core::Ref<RxGameMode> GameMode;
    };

    /// The entity of a class for which this holds; empty when there is none.
    template <class T, class Predicate> Link<T> Find(Predicate predicate) const;
    template <class T> Link<T> First() const;
    // Like First, but throws when there is no such entity.
    template <class T> T& Require() const;
    Link<Actors::Player> PlayerOf(uint8_t playerId) const;
    Link<BattleProfile> ProfileOf(uint8_t playerId) const;

    template <class Wrapper, class T> Core::Ref<Wrapper> Make(Link<T> entity);
    template <class Wrapper> Core::Ref<Wrapper> Start(Core::Ref<Wrapper> wrapper);
    /// The one made before, or one for what the search finds.
    template <class Wrapper, class Search>
    Core::Ref<Wrapper> GetOrMake(ById<Wrapper> Attached::*made, uint8_t id, Search search);

    // Null before SetCore and after Dispose; Find then returns empty links.
    Core::Ref<RavuVeva> _core;
    Attached _attached;
};

} // namespace Game::Client::Fight::RxFacade
