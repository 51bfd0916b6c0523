/*
 * Finds the place that the HUD's arrow leads to, as a type and a way from the own player. Nearest
 * gathers the candidates and keeps the closest; when it got none the result is nullopt. The leader
 * and flag searches share ToPlayerOrFlag and turn to collectors or boxes when that finds nothing.
 * Each call reads the fight as it stands and keeps nothing for the next.
 */
#include "Game/Client/Fight/UI/MainHUD/Objectives.h"

#include "Game/Client/Fight/Actors/Activatables/ActivatableObject.h"
#include "Game/Client/Fight/Actors/Activatables/Activator/Activators.h"
#include "Game/Common/Definitions/Enums/IdentityTag.h"
#include "Game/Common/Fight/InteractiveObjects/HotSpotCollectorTeamScore.h"

namespace Game::Client::Fight::UI::MainHUD {

using Actors::Activatables::ActivatableObject;
using Actors::InteractiveObjects::HotSpotCollector;
using Actors::InteractiveObjects::Pickup;
using Actors::InteractiveObjects::PushedCollector;
using Common::Fight::InteractiveObjects::HotSpotCollectorTeamScore;
using RxFacade::RxPlayer;
using enum MainHUDMarkersType;

namespace {

/// The way from a player to the nearest place that he hears of.
class Nearest {
public:
    explicit Nearest(const RxPlayer& player) : _from(player.Position()) {}

    void Add(Vector2 place) {
        const auto way = place - _from;
        // Squared lengths are enough to compare. At equal distance the place added first stays.
        if (!_way || way.SqrMagnitude() < _way->SqrMagnitude()) _way = way;
    }
    std::optional<Objective> As(MainHUDMarkersType type) const {
        return _way ? std::optional(Objective{type, *_way}) : std::nullopt;
    }

private:
    Vector2 _from;
    std::optional<Vector2> _way;
};

const Domain& FightOf(const RxPlayer& player) {
    return player.Entity->Node.RavuVeva->Domain;
}

/// To another player, or to a flag that lies on the map.
std::optional<Objective> ToPlayerOrFlag(IRxRavuvevaFacade& match, uint8_t playerId, MainHUDMarkersType type) {
    const auto own = match.GetCurrentPlayer();
    Nearest nearest(*own);
    // No arrow can lead a player to himself, so his own id counts as no player and the search goes
    // on to a flag on the map.
    const auto other = playerId != match.GetCurrentPlayerId() ? match.GetPlayer(playerId) : nullptr;
    if (other) {
        nearest.Add(other->Position());
        return nearest.As(type);
    }
    // The first flag ends the search, so Nearest has nothing to compare here and just turns the
    // place into a way.
    for (const auto pickup : FightOf(*own).All<Pickup>())
        if (RxFacade::IsFlag(*pickup)) {
            nearest.Add(pickup->Position());
            break;
        }
    return nearest.As(type);
}

} // namespace

std::optional<Objective> ToLeaderOrCollector(IRxRavuvevaFacade& match) {
    const auto mode = match.TryGetGameMode<RxFacade::RxBattleForVudovazGameMode>();
    if (!mode) return std::nullopt;
    // A leader or a lying flag goes before the collectors. These get their turn when the own
    // player leads and no flag lies about.
    if (const auto leader = ToPlayerOrFlag(match, mode->LeaderId(), Leader)) return leader;
    Nearest nearest(*match.GetCurrentPlayer());
    for (const auto place : mode->CollectorPositions()) nearest.Add(place);
    return nearest.As(Collector);
}

std::optional<Objective> ToFlag(IRxRavuvevaFacade& match) {
    const auto mode = match.TryGetGameMode<RxFacade::RxFlagCaptureGameMode>();
    if (!mode) return std::nullopt;
    // If the own player carries the flag and no other lies on the map, this finds nothing and the
    // boxes below decide.
    if (const auto flag = ToPlayerOrFlag(match, mode->FlagOwnerId(), Flag)) return flag;
    const auto own = match.GetCurrentPlayer();
    Nearest nearest(*own);
    for (const auto object : FightOf(*own).All<ActivatableObject>())
        if (object->ContainsTag(Common::Definitions::Enums::IdentityTag::LotteryBox))
            nearest.Add(object->Position());
    return nearest.As(FlagBox);
}

std::optional<Objective> ToOpenHotSpot(IRxRavuvevaFacade& match) {
    const auto own = match.GetCurrentPlayer();
    const auto& fight = FightOf(*own);
    const auto team = match.GetCurrentPlayerTeamId();
    Nearest nearest(*own);
    for (const auto score : fight.All<HotSpotCollectorTeamScore>()) {
        // An entry names its collector only by id, so the place takes a second search. Once all
        // entries of the own team are done, nothing is added and there is no arrow.
        if (score->TeamId() != team || score->IsDone()) continue;
        for (const auto collector : fight.All<HotSpotCollector>())
            if (collector->Node.Id == score->CollectorId()) nearest.Add(collector->Position());
    }
    return nearest.As(Collector);
}

std::optional<Objective> ToLama(IRxRavuvevaFacade& match) {
    const auto lama = match.GetPulledCollector();
    if (!lama) return std::nullopt;
    const auto own = match.GetCurrentPlayer();
    const auto team = match.GetCurrentPlayerTeamId();
    const bool isOurs = lama->IsCollecting() && lama->OwnerTeamId() == team;
    // Pulling alone isn't enough to show the base: the own player must lead, or the speed must be
    // above 1. At speed 1 without the lead the arrow still leads to the lama, as it does when the
    // team has no goal zone.
    const auto base = isOurs && (own->IsCollectorLead() || lama->MovementSpeed() > 1)
                          ? match.GetPlayerTeamCollectorGoalZone(team)
                          : nullptr;
    // Type and place both hang on base, so they can't disagree.
    return Objective{base ? LamaBase : Lama, (base ? base->Position() : lama->Position()) - own->Position()};
}

std::optional<Objective> ToTrain(IRxRavuvevaFacade& match) {
    const auto own = match.GetCurrentPlayer();
    Nearest nearest(*own);
    // No game mode is checked: without a train Nearest stays empty and the result is nullopt.
    for (const auto train : FightOf(*own).All<PushedCollector>()) nearest.Add(train->Position());
    return nearest.As(Train);
}

} // namespace Game::Client::Fight::UI::MainHUD
