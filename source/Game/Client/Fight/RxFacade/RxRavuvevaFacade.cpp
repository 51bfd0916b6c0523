/*
 * Hands out wrappers around the entities of the current match, so that callers never touch the
 * entities themselves. A getter looks in _attached first; on a miss it searches the core's Domain,
 * wraps what it finds, activates the wrapper in the core's Container and keeps it there. Later
 * calls thus share one wrapper. SetCore must supply a core before anything can be found, and
 * Dispose drops the core together with all that was kept.
 */
#include "Game/Client/Fight/RxFacade/RxRavuvevaFacade.h"

#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"

namespace Game::Client::Fight::RxFacade {

using GameModes::GameModeBase;

namespace {

// Throws for a missing entity that the caller can't do without; T serves only to name the class in
// the message.
template <class T> [[noreturn]] void FailNotFound() {
    Core::Fail(Core::ErrorKind::InvalidOperation,
               "Not found any entities with type : {0}! It happened because ravuveva domain not initialize "
               "this type "
               "at current time, try invoke this method later (for example after match will begin)!",
               Core::TypeName<T>());
}

} // namespace

// Gives the first match in the Domain's order, and an empty link without a core. The private
// templates are defined in this file and not in the header, so only code in this file can use
// them.
template <class T, class Predicate> Link<T> RxRavuvevaFacade::Find(Predicate predicate) const {
    if (_core)
        for (const auto entity : _core->Domain.All<T>())
            if (predicate(*entity)) return entity;
    return {};
}

template <class T> Link<T> RxRavuvevaFacade::First() const {
    return Find<T>([](const T&) { return true; });
}

// For getters that have no sensible empty answer: it throws where First would return an empty
// link, so the reference is always to a found entity.
template <class T> T& RxRavuvevaFacade::Require() const {
    const auto entity = First<T>();
    if (!entity) FailNotFound<T>();
    return *entity;
}

Link<Actors::Player> RxRavuvevaFacade::PlayerOf(uint8_t playerId) const {
    return Find<Actors::Player>([=](const auto& player) { return player.PlayerNetId() == playerId; });
}

Link<BattleProfile> RxRavuvevaFacade::ProfileOf(uint8_t playerId) const {
    return Find<BattleProfile>([=](const auto& profile) { return profile.NetId() == playerId; });
}

// Needs a core, since it dereferences _core unchecked. Callers get here only with an entity that
// was found, which proves there is one. The wrapper is listed before it is activated, so Dispose
// reaches it whatever activation does.
template <class Wrapper> Core::Ref<Wrapper> RxRavuvevaFacade::Start(Core::Ref<Wrapper> wrapper) {
    _attached.Wrappers.push_back(wrapper);
    _core->Container.Activate(*wrapper, [](Common::Fight::Entity&) {});
    return wrapper;
}

template <class Wrapper, class T> Core::Ref<Wrapper> RxRavuvevaFacade::Make(Link<T> entity) {
    return Start(Core::Make<Wrapper>(entity));
}

// The member pointer picks the map, and id is a player's or a team's depending on that map. A
// failed search returns null and stores nothing, so a later call searches again once the entity
// may have arrived.
template <class Wrapper, class Search>
Core::Ref<Wrapper> RxRavuvevaFacade::GetOrMake(ById<Wrapper> Attached::*made, uint8_t id, Search search) {
    if (const auto found = (_attached.*made).find(id); found != (_attached.*made).end()) return found->second;
    const auto entity = search();
    if (!entity) return nullptr;
    const auto wrapper = Make<Wrapper>(entity);
    (_attached.*made)[id] = wrapper;
    return wrapper;
}

uint8_t RxRavuvevaFacade::GetCurrentPlayerId() {
    // An optional, so that player id 0 counts as a known id and isn't searched for again.
    auto& id = _attached.CurrentPlayerId;
    if (!id) {
        // A player may be there before its profile, hence the check before IsCurrent.
        const auto player = Find<Actors::Player>(
            [](const auto& player) { return player.Profile() && player.Profile()->IsCurrent(); });
        if (!player) FailNotFound<Actors::Player>();
        id = player->PlayerNetId();
    }
    return *id;
}

Core::Ref<RxUserInput> RxRavuvevaFacade::GetCurrentInput() {
    auto& input = _attached.Input;
    if (input) return input;
    const auto sticks = First<InputManagerEntity>();
    // Without an input entity the caller gets a wrapper that ignores commands. It is neither
    // stored nor activated, so the next call looks for the entity again; Start could not be used
    // here, as there may be no core.
    return sticks ? input = Make<RxUserInput>(sticks) : Core::Make<RxUserInput>(sticks);
}

// Filled by the first call that finds players, then kept until Dispose. If that call finds ids 1
// and 2, a player 3 who appears later is not in the list. While it is empty, each call tries
// again.
const std::vector<uint8_t>& RxRavuvevaFacade::GetAllPlayersIds() {
    auto& ids = _attached.PlayersIds;
    if (ids.empty() && _core)
        for (const auto player : _core->Domain.All<Actors::Player>()) ids.push_back(player->PlayerNetId());
    return ids;
}

const std::vector<uint8_t>& RxRavuvevaFacade::GetAllPlayerTeamIds() {
    auto& ids = _attached.PlayerTeamsIds;
    if (ids.empty() && _core)
        for (const auto team : _core->Domain.All<PlayerTeam>()) ids.push_back(team->Id());
    return ids;
}

uint8_t RxRavuvevaFacade::GetPlayerTeamId(uint8_t playerId) {
    return ProfileOf(playerId).Then(&BattleProfile::Team).Then(&PlayerTeam::Id);
}

// 0 stands for no profile as well as for a profile without a character definition.
int RxRavuvevaFacade::GetPlayerCharacterId(uint8_t playerId) {
    const auto profile = ProfileOf(playerId);
    return profile && profile->CharacterDef ? profile->CharacterDef->Id : 0;
}

Core::Ref<RxPlayer> RxRavuvevaFacade::GetPlayer(uint8_t playerId) {
    return GetOrMake(&Attached::Players, playerId, [&] { return PlayerOf(playerId); });
}

Core::Ref<RxProfile> RxRavuvevaFacade::GetProfile(uint8_t playerId) {
    return GetOrMake(&Attached::Profiles, playerId, [&] { return ProfileOf(playerId); });
}

// Follows player, weapons adapter, main weapon; the wrapper is stored under the player's id, so it
// stays with the weapon found first.
Core::Ref<RxWeapon> RxRavuvevaFacade::GetPlayerMainWeapon(uint8_t playerId) {
    return GetOrMake(&Attached::MainWeapons, playerId, [&] {
        return PlayerOf(playerId)
            .Then(&Actors::Player::ClientWeaponsAdapter)
            .Then(&WeaponSystem::BaseClientWeaponAdapter::MainWeapon);
    });
}

Core::Ref<RxWeapon> RxRavuvevaFacade::GetPlayerRageWeapon(uint8_t playerId) {
    return GetOrMake(&Attached::RageWeapons, playerId, [&] {
        return PlayerOf(playerId)
            .Then(&Actors::Player::ClientWeaponsAdapter)
            .Then(&WeaponSystem::BaseClientWeaponAdapter::RageWeapon);
    });
}

// A profile that isn't there yet gives the shared empty list and stores nothing. Once perks are
// read, their wrappers are kept, and perks added afterwards don't appear.
const std::vector<Core::Ref<RxPerk>>& RxRavuvevaFacade::GetPerks(uint8_t playerId) {
    static const std::vector<Core::Ref<RxPerk>> none;
    const auto found = _attached.Perks.find(playerId);
    if (found != _attached.Perks.end()) return found->second;
    const auto perks = ProfileOf(playerId).Then(&BattleProfile::Perks);
    if (!perks) return none;
    auto& wrappers = _attached.Perks[playerId];
    for (const auto& perk : *perks) wrappers.push_back(Make<RxPerk>(perk));
    return wrappers;
}

Core::Ref<RxRage> RxRavuvevaFacade::GetRage(uint8_t playerId) {
    return GetOrMake(&Attached::Rages, playerId,
                     [&] { return ProfileOf(playerId).Then(&BattleProfile::RageModel); });
}

Core::Ref<RxPlayerInsuranceScore> RxRavuvevaFacade::GetPlayerInsuranceScore(uint8_t playerId) {
    return GetOrMake(&Attached::InsuranceScores, playerId,
                     [&] { return ProfileOf(playerId).Then(&BattleProfile::Results); });
}

Core::Ref<RxPlayerTeam> RxRavuvevaFacade::GetPlayerTeam(uint8_t teamId) {
    return GetOrMake(&Attached::PlayerTeams, teamId,
                     [&] { return Find<PlayerTeam>([=](const auto& team) { return team.Id() == teamId; }); });
}

Core::Ref<RxPulledCollectorGoalZone> RxRavuvevaFacade::GetPlayerTeamCollectorGoalZone(uint8_t teamId) {
    return GetOrMake(&Attached::GoalZones, teamId, [&] {
        // A zone can exist before its Info, and such a zone is passed over.
        return Find<PulledCollectorGoalZone>(
            [=](const auto& zone) { return zone.Info() && zone.Info()->TeamId == teamId; });
    });
}

// Unlike the other wrappers this one is replaced within a match: a dead one is disposed and the
// next collector looked up. The slot is emptied before Dispose runs, so a call made meanwhile
// doesn't get the dead one. It stays in Wrappers, so Dispose of the facade reaches it a second
// time.
Core::Ref<RxPulledCollector> RxRavuvevaFacade::GetPulledCollector() {
    auto& collector = _attached.PulledCollector;
    if (collector && !collector->IsDead()) return collector;
    if (collector) std::exchange(collector, nullptr)->Dispose();
    if (const auto found = First<PulledCollector>()) collector = Make<RxPulledCollector>(found);
    return collector;
}

Core::Ref<RxMatch> RxRavuvevaFacade::GetMatch() {
    auto& match = _attached.Match;
    if (!match) match = Make<RxMatch>(Link<GameModeBase>(Require<GameModeBase>()));
    return match;
}

Core::Ref<RxActivityTracker> RxRavuvevaFacade::GetActivityTracker() {
    auto& tracker = _attached.ActivityTracker;
    if (!tracker) tracker = Make<RxActivityTracker>(Link<ActivityTracker>(Require<ActivityTracker>()));
    return tracker;
}

Core::Ref<RxGameMode> RxRavuvevaFacade::GetGameMode() {
    auto& gameMode = _attached.GameMode;
    if (!gameMode) {
        auto& mode = Require<GameModeBase>();
        // For chooses the wrapper class by the mode and builds it, so only Start is left to do,
        // not Make.
        auto made = RxGameMode::For(mode);
        if (!made)
            Core::Fail(Core::ErrorKind::ArgumentOutOfRange, "Screens know no game mode {0}",
                       mode.Class().ShortName());
        gameMode = Start(std::move(made));
    }
    return gameMode;
}

// The old core must still be set while its wrappers are disposed, because Dispose posts to that
// core's loop. A null core just leaves the facade empty.
void RxRavuvevaFacade::SetCore(Core::Ref<RavuVeva> core) {
    Dispose();
    _core = std::move(core);
}

// Core and wrappers are moved out first, so a getter called by a wrapper that is being disposed
// finds an empty facade, and a second Dispose has nothing to do. The empty task posted to the loop
// holds the last state, which keeps the wrappers alive until the loop gets to it.
void RxRavuvevaFacade::Dispose() {
    const auto core = std::exchange(_core, nullptr);
    const auto attached = Core::Make<Attached>(std::exchange(_attached, {}));
    for (const auto& wrapper : attached->Wrappers) wrapper->Dispose();
    // One of them may be telling of a change at this moment.
    if (core) core->LoopProvider.Post([attached] {});
}

} // namespace Game::Client::Fight::RxFacade
