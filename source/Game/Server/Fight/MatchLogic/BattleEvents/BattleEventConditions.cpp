/*
 * Turns the config of a battle event into a function that tells, whenever it is called, whether
 * the event holds now. ConditionOf finds the Watch overload for the exact type of the config, and
 * this returns a closure, or an empty function where the match lacks the mode or logic it needs.
 * Some closures keep state between calls, such as a last value, a found zone or a list of players,
 * so one instance must be polled throughout. Those that hold the domain hold it by reference, so
 * it must outlive them.
 */
#include "Game/Server/Fight/MatchLogic/BattleEvents/BattleEventConditions.h"

#include "Game/Common/Definitions/Models/Loot/PickupDef.h"
#include "Game/Common/Fight/InteractiveObjects/HotSpotCollectorTeamScore.h"
#include "Game/Common/Fight/Selection.h"
#include "Game/Server/Fight/Actors/Enemies/Enemy.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Collector.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Pickup.h"
#include "Game/Server/Fight/GameModes/BattleForVudovazGameMode.h"
#include "Game/Server/Fight/GameModes/CoopHotSpotGameMode.h"
#include "Game/Server/Fight/GameModes/FlagCaptureGameMode.h"
#include "Game/Server/Fight/MatchLogic/CutScene/CutSceneManager.h"
#include "Game/Server/Fight/MatchLogic/SpawnZones/EnemyEventSpawnZone.h"

namespace Game::Server::Fight::MatchLogic::BattleEvents {

using namespace Definitions::Models::BattleEvent;
using Actors::Capabilities;
using Actors::Player;
using Actors::Enemies::Enemy;
using Actors::InteractiveObjects::Collector;
using Actors::InteractiveObjects::Pickup;
using Base::Vector2;
using GameModes::GameModeBase;
using InteractiveObjects::HotSpotCollectorTeamScore;
using SpawnZones::EnemyEventSpawnZone;

namespace {

using Condition = std::function<bool()>;

bool IsBot(const Player& player) {
    return player.Profile()->IsEmbeddedBot;
}

// Dead players are passed to fits as well; a condition that wants only the living has to test for
// it. Skipped bots never reach fits, and without players the answer is false.
template <class F> bool AnyPlayer(const Domain& domain, bool isSkipEmbeddedBots, F fits) {
    return std::ranges::any_of(domain.All<Player>(), [&](Link<Player> player) {
        return !(isSkipEmbeddedBots && IsBot(*player)) && fits(*player);
    });
}

// Only living enemies strictly nearer than the distance count, so one exactly at that distance is
// left out.
int CountEnemies(const Domain& domain, Vector2 center, float distance) {
    return static_cast<int>(std::ranges::count_if(domain.All<Enemy>(), [&](Link<Enemy> enemy) {
        return !enemy->IsDead() && Vector2::Distance(enemy->Position(), center) < distance;
    }));
}

/// True when the value isn't what it was.
template <class Value, class F> Condition Changes(Value first, F read) {
    // Each call replaces the remembered value, so a change is told once: starting from 0, the
    // readings 0, 5, 5, 0 give false, true, false, true. A first reading that differs from the
    // start value is a change too.
    return [last = first, read]() mutable {
        const Value now = read();
        return std::exchange(last, now) != now;
    };
}

/// Looks for the zone until it is there.
template <class F> Condition InZone(const Domain& domain, int zoneId, F fits) {
    // The found zone is kept in the closure, so the search runs only while the link is empty. The
    // first zone with the id wins, and until there is one the answer is false, not an error.
    return [&domain, zoneId, fits, zone = Link<EnemyEventSpawnZone>()]() mutable {
        if (!zone)
            for (const auto each : domain.All<EnemyEventSpawnZone>())
                if (each->ConfigId() == zoneId && !zone) zone = each;
        return zone && fits(*zone);
    };
}

// The two zone events below differ only in the rectangle that borderOf takes from the player.
// Embedded bots count here, dead players don't.
template <class F> Condition WhenPlayerMeetsZone(const Domain& domain, int zoneId, F borderOf) {
    return InZone(domain, zoneId, [&domain, borderOf](const EnemyEventSpawnZone& zone) {
        return AnyPlayer(domain, false, [&](const Player& player) {
            return !player.IsDead() && borderOf(player).Intersect(zone.Area()).has_value();
        });
    });
}

Condition Watch(const PlayerEnemySpawnBorderIntersectsEnemySpawnZoneConfig& config, const Domain& domain) {
    return WhenPlayerMeetsZone(domain, config.SpawnZoneId,
                               [](const Player& player) { return player.EnemySpawnBorder(); });
}

Condition Watch(const PlayerIntersectsEnemySpawnZoneConfig& config, const Domain& domain) {
    return WhenPlayerMeetsZone(domain, config.SpawnZoneId,
                               [](const Player& player) { return player.BodyRect(); });
}

Condition Watch(const EnemySpawnZoneEnemyCountConfig& config, const Domain& domain) {
    return InZone(domain, config.SpawnZoneId, [config](const EnemyEventSpawnZone& zone) {
        // The count is narrowed only if both numbers are set: a type of 3 with a subtype of 0
        // still uses the count of the whole zone.
        const bool isOneKind = config.EnemyType != 0 && config.EnemySubType != 0;
        return (isOneKind ? zone.GetSpawnedCount(config.EnemyType, config.EnemySubType)
                          : zone.GetSpawnedCount()) >= config.Count;
    });
}

Condition Watch(const TimeSinceStartElapsedConfig& config, const Domain& domain) {
    const auto match = domain.Get<GameModeBase>();
    // An empty function isn't the same as one that returns false: BattleEventSystem drops the
    // event at once and never polls it.
    if (!match) return nullptr;
    return [match, config] { return match->MatchTimer()->Elapsed().TotalSeconds() >= config.Seconds; };
}

Condition Watch(const TimeLeftRangeConfig& config, const Domain& domain) {
    // Tested before the match is looked up, so a reversed range fails in any mode. Equal bounds
    // are allowed.
    if (config.MaxSeconds < config.MinSeconds) Core::FailOutOfRange("max < min");
    const auto match = domain.Get<GameModeBase>();
    if (!match) return nullptr;
    return [match, config] {
        // With a duration of 180 and 150 seconds elapsed, 30 are left, and a range from 20 to 30
        // holds because both ends belong to it. After the full duration the value becomes
        // negative.
        const double left = match->Config.DurationInSeconds - match->MatchTimer()->Elapsed().TotalSeconds();
        return config.MinSeconds <= left && left <= config.MaxSeconds;
    };
}

// Gives 0 when nobody leads. If there is a dev mode match, it alone decides, and the leader logic
// isn't asked even when that match has no leader.
int LeaderId(const Domain& domain) {
    if (const auto match = domain.Get<GameModes::IDevModeGameMode>())
        return match->Leader() ? match->Leader()->EntityId() : 0;
    const auto logic = domain.Get<GameModes::IGameModeLogicWithLeader>();
    return logic && logic->Leader() ? logic->Leader()->EntityId() : 0;
}

Condition Watch(const LeaderHasChangedConfig&, const Domain& domain) {
    // As 0 means no leader, starting from it keeps a match quiet until somebody takes the lead.
    // Losing the lead to nobody is a change as well.
    return Changes(0, [&domain] { return LeaderId(domain); });
}

/// Where there is a flag, the leader holds it.
Condition Watch(const FlagOwnerHasChangeConfig&, const Domain& domain) {
    // Without this test the event would follow the leader of any other mode too.
    if (!domain.Get<GameModes::FlagCaptureGameMode>()) return nullptr;
    return Changes(0, [&domain] { return LeaderId(domain); });
}

Condition Watch(const LastTimerHasStartedConfig&, const Domain& domain) {
    const auto logic = domain.Get<GameModes::BattleForVudovazGameModeLogic>();
    if (!logic) return nullptr;
    return [logic] { return logic->IsLastFinalTimerStarted(); };
}

Condition Watch(const PlayerTeamScoreHasChangedConfig&, const Domain& domain) {
    // A single total over all teams is compared: when 3 and 4 become 3 and 5, it goes from 7 to 8
    // and the event happens.
    return Changes(0, [&domain] {
        int sum = 0;
        for (const auto team : domain.All<PlayerTeam>()) sum += team->Score();
        return sum;
    });
}

Condition Watch(const VudovazOnTheGroundConfig& config, const Domain& domain) {
    // At least 1, because a configured 0 would hold even with nothing on the ground.
    return [&domain, amount = std::max(config.Amount, 1)] {
        return std::ranges::count_if(domain.All<Pickup>(), [](Link<Pickup> pickup) {
                   return !pickup->IsDead() && !pickup->PickedBy() &&
                          pickup->PickupDef().ResourceType == Definitions::Enums::ArenaResourceType::Vudovaz;
               }) >= amount;
    };
}

Condition Watch(const PlayerHasNumberOfVudovazConfig& config, const Domain& domain) {
    return [&domain, config] {
        return AnyPlayer(domain, config.IsSkipEmbeddedBots, [&](const Player& player) {
            return !player.IsDead() && player.Vudovaz() >= config.AmountInPackMin;
        });
    };
}

Condition Watch(const PlayerDontTransferVudovazConfig& config, const Domain& domain) {
    // Unlike the condition above, this one also takes dead players. One and the same player must
    // meet both limits: with a minimum of 5 and a maximum of 0, he holds at least 5 and has
    // transferred nothing.
    return [&domain, config] {
        return AnyPlayer(domain, config.IsSkipEmbeddedBots, [&](const Player& player) {
            return player.Vudovaz() >= config.AmountInPackMin &&
                   player.Profile()->Results()->TransferredVudovaz() <= config.AmountAlreadyTransferredMax;
        });
    };
}

Condition Watch(const PlayerPerkLaunchedConfig& config, const Domain& domain) {
    return [&domain, config] {
        return AnyPlayer(domain, config.IsSkipEmbeddedBots,
                         [](const Player& player) { return !player.IsDead() && player.InLaunching; });
    };
}

Condition Watch(const PlayerStatusEffectAppliedConfig& config, const Domain& domain) {
    return [&domain, config] {
        return AnyPlayer(domain, config.IsSkipEmbeddedBots, [&](const Player& player) {
            for (const auto [type, effect] : *player.StatusEffectHolder().StatusEffects()) {
                const auto timer = effect->DestroyTimer();
                // AnyStatusEffect lifts only the test of the type; a single effect must still have
                // lasted long enough, as durations aren't added up. An effect without a destroy
                // timer never fits.
                if ((config.AnyStatusEffect || type == config.StatusEffectType) && timer &&
                    timer->ElapsedMs() >= config.DurationMs)
                    return true;
            }
            return false;
        });
    };
}

/// Those who are alive when it is first asked for; it goes on to measure them when they have died.
Condition Watch(const PlayerNearCollectorConfig& config, const Domain& domain) {
    return [&domain, config, players = std::optional<std::vector<Link<Player>>>()]() mutable {
        // The optional tells "not asked yet" from "nobody was alive", so an empty list isn't
        // filled again later.
        if (!players) {
            players.emplace();
            for (const auto player : domain.All<Player>())
                if (!player->IsDead() && !(config.IsSkipEmbeddedBots && IsBot(*player)))
                    players->push_back(player);
        }
        return std::ranges::any_of(domain.All<Collector>(), [&](Link<Collector> collector) {
            // A collector with less room left than the configured count is passed over, however
            // near a player is.
            return !collector->IsDead() && collector->RemainingCapacity() >= config.CollectorMurbleCount &&
                   std::ranges::any_of(*players, [&](Link<Player> player) {
                       return Vector2::Distance(player->Position(), collector->Position()) <
                              config.DistanceToCollector;
                   });
        });
    };
}

/// What the teams have in the hot spots, when it is first asked for.
class HotSpotScores {
public:
    using Scores = std::vector<Link<HotSpotCollectorTeamScore>>;

    HotSpotScores(const Domain& domain, bool isSkipEmbeddedBots)
        : _domain(domain)
        , _isSkipEmbeddedBots(isSkipEmbeddedBots) {}

    // The scan waits for the first call, so it also finds what has joined the match since
    // construction. The flag is set even if nothing is found, so there is no second scan. Callers
    // get the list itself, and what they erase stays erased.
    Core::SlotMap<uint8_t, Scores>& Get() {
        if (std::exchange(_isFilled, true)) return _scores;
        for (const auto team : _domain.All<PlayerTeam>()) {
            // When bots are skipped, a team needs at least one player who isn't a bot; a team
            // without players is then left out as well.
            const bool isCounted =
                !_isSkipEmbeddedBots ||
                std::ranges::any_of(team->Players(), [](Link<Player> player) { return !IsBot(*player); });
            if (!isCounted) continue;
            for (const auto score : _domain.All<HotSpotCollectorTeamScore>())
                if (score->TeamId() == team->Id()) _scores[team->Id()].push_back(score);
        }
        return _scores;
    }

private:
    const Domain& _domain;
    bool _isSkipEmbeddedBots;
    bool _isFilled = false;
    Core::SlotMap<uint8_t, Scores> _scores;
};

Condition Watch(const OneHotSpotCollectorLeftForAnyTeamConfig& config, const Domain& domain) {
    if (!domain.Get<GameModes::CoopHotSpotGameMode>()) return nullptr;
    return [config, teams = HotSpotScores(domain, config.IsSkipEmbeddedBots)]() mutable {
        for (auto& [team, scores] : teams.Get()) {
            // Finished spots are struck out for good, so the list shrinks towards the last one: of
            // three with two done, one remains and its score is compared with the limit.
            std::erase_if(scores, [](const auto score) { return score->IsDone(); });
            // This also passes over an empty list, which a team has when all its spots are done or
            // when it was cleared below.
            if (scores.size() != 1) continue;
            if (scores[0]->CurrentScore() <= config.AmountInLastCollectorMax) return true;
            scores.clear(); // its chance is over
        }
        return false;
    };
}

Condition Watch(const PlayerHasEnoughVudovazToFullHotSpotCollectorConfig& config, const Domain& domain) {
    return [&domain, config, teams = HotSpotScores(domain, config.IsSkipEmbeddedBots)]() mutable {
        // Only the player who has the most is tested. A skipped bot is rated -1, which the filter
        // rejects, while a player with 0 stays in the running.
        const auto richest = WithMaxFiltered(
            domain.All<Player>(), [](float murbles) { return murbles >= 0; },
            [&](Link<Player> player) {
                return config.IsSkipEmbeddedBots && IsBot(*player) ? -1.0f
                                                                   : static_cast<float>(player->Vudovaz());
            });
        if (!richest || !richest->Profile()->Team()) return false;
        const auto scores = teams.Get().find(richest->Profile()->Team()->Id());
        // The team may be missing from the map, for it gets an entry only when it is counted and
        // has a score. With a maximum of 50 and a current score of 38, 12 in the pack are enough.
        return scores != teams.Get().end() && std::ranges::any_of(scores->second, [&](const auto score) {
                   return !score->IsDone() && richest->Vudovaz() >= score->MaxScore() - score->CurrentScore();
               });
    };
}

/// The only one who isn't a bot. Once he is found it stays he.
class OnlyHuman {
public:
    explicit OnlyHuman(const Domain& domain) : _domain(domain) {}

    // With no human, or with two, nothing is stored and the next call searches again. Once one is
    // stored, a second who joins later makes no difference.
    Link<Player> Get() {
        if (_player) return _player;
        Link<Player> found;
        for (const auto player : _domain.All<Player>()) {
            if (IsBot(*player)) continue;
            if (found) return nullptr;
            found = player;
        }
        return _player = found;
    }

private:
    const Domain& _domain;
    Link<Player> _player;
};

// Bots that are dead or can't take damage are ruled out before fits is asked, so callers needn't
// test for it.
template <class F> bool AnyBot(const Domain& domain, F fits) {
    return std::ranges::any_of(domain.All<Player>(), [&](Link<Player> bot) {
        return IsBot(*bot) && !bot->IsDead() && !bot->IsBlocked(Capabilities::ReceiveDamage) && fits(*bot);
    });
}

/// He could hit a bot among enemies with his perk.
Condition Watch(const CutScenePerkLaunchEventConfig& config, const Domain& domain) {
    return [&domain, config, human = OnlyHuman(domain)]() mutable {
        const auto player = human.Get();
        // The null test has to come first, and IsAnyPerk stands before the first use of item 0.
        if (!player || !player->IsAnyPerk() || player->InLaunching || player->IsDead() ||
            player->IsBlocked(Capabilities::UsePerk) || player->Item(0)->IsReloading())
            return false;
        // The shorter distance limits him: 10 in the config and 7 on the item give 7.
        const float reach = std::min(config.PlayerMaxDistanceToBot, player->Item(0)->Distance());
        return AnyBot(domain, [&](const Player& bot) {
            // The enemies are counted around the bot, not around the player, and the bot must be
            // both inside the active border and within reach.
            return player->ActiveBorder().Contains(bot.Position()) &&
                   Vector2::Distance(bot.Position(), player->Position()) <= reach &&
                   CountEnemies(domain, bot.Position(), config.EnemiesMaxDistanceToBot) >=
                       config.EnemiesAroundBot;
        });
    };
}

/// While his perk reloads, he aims at a bot that can't get away from enemies.
Condition Watch(const CutSceneKillAssistEventConfig& config, const Domain& domain) {
    const auto scenes = domain.Get<CutScene::CutSceneManager>();
    return [&domain, config, scenes, human = OnlyHuman(domain)]() mutable {
        // Waits its turn: as long as the other cut scene is still available, this one can't
        // happen. The manager is looked up once, when the condition is made; without it the answer
        // stays false.
        if (!scenes || scenes->IsCutSceneWithIdAvailable(config.WaitForThisCutSceneId)) return false;
        const auto player = human.Get();
        if (!player || !player->IsAnyPerk() || player->IsDead() || !player->Item(0)->IsReloading())
            return false;
        const auto& input = *player->Profile()->Input();
        const auto axis = input.AttackAxisCurrentType();
        const auto aim = input.AttackAxis();
        // A zero aim has no direction to measure an angle from, and None names no weapon. Exactly
        // EnemiesAroundPlayer enemies near him are still allowed, one more is too many.
        if (aim == Vector2::zero || axis == Input::ActiveAttackAxis::None ||
            CountEnemies(domain, player->Position(), config.MaxEnemyDistanceToPlayer) >
                config.EnemiesAroundPlayer)
            return false;
        const auto& rage = *player->Profile()->RageModel();
        // None was ruled out above, so whatever isn't Main takes the reach of the rage weapon.
        const float reach =
            (axis == Input::ActiveAttackAxis::Main ? rage.ServerMainWeapon() : rage.ServerRageWeapon())
                .ShootDistance();
        return AnyBot(domain, [&](const Player& bot) {
            // In degrees: with an aim of (1, 0), a bot at an offset of (1, 1) is 45 away and fits,
            // one at (0, 1) is 90 away and doesn't.
            constexpr float maxAngle = 70;
            const auto way = bot.Position() - player->Position();
            return bot.IsBlocked(Capabilities::Movement) && Vector2::Angle(aim, way) <= maxAngle &&
                   way.Magnitude() <= reach &&
                   CountEnemies(domain, bot.Position(), config.MaxEnemyDistanceToBot) >=
                       config.EnemiesAroundBot;
        });
    };
}

template <class... Configs> struct Known {
    // A new kind of config needs a Watch overload and also an entry in KnownConfigs; without the
    // entry it ends in the failure below.
    static Condition Of(const BattleEventConfigBase& config, const Domain& domain) {
        Condition condition;
        // The fold stops at the first matching type. The comma makes a match count even when Watch
        // returns an empty function, which keeps "not in this match" apart from "unknown config".
        // As typeid compares exact classes, a class derived from a listed one doesn't match.
        const bool isKnown = ((typeid(config) == typeid(Configs) &&
                               (condition = Watch(static_cast<const Configs&>(config), domain), true)) ||
                              ...);
        if (!isKnown) Core::FailOutOfRange("battleEventConfig");
        return condition;
    }
};

using KnownConfigs =
    Known<PlayerEnemySpawnBorderIntersectsEnemySpawnZoneConfig, TimeSinceStartElapsedConfig,
          PlayerIntersectsEnemySpawnZoneConfig, EnemySpawnZoneEnemyCountConfig, LeaderHasChangedConfig,
          LastTimerHasStartedConfig, PlayerTeamScoreHasChangedConfig, FlagOwnerHasChangeConfig,
          VudovazOnTheGroundConfig, PlayerHasNumberOfVudovazConfig, PlayerDontTransferVudovazConfig,
          OneHotSpotCollectorLeftForAnyTeamConfig, TimeLeftRangeConfig,
          PlayerHasEnoughVudovazToFullHotSpotCollectorConfig, PlayerPerkLaunchedConfig,
          PlayerStatusEffectAppliedConfig, PlayerNearCollectorConfig, CutScenePerkLaunchEventConfig,
          CutSceneKillAssistEventConfig>;

} // namespace

std::function<bool()> ConditionOf(const BattleEventConfigBase& config, const Domain& domain) {
    return KnownConfigs::Of(config, domain);
}

} // namespace Game::Server::Fight::MatchLogic::BattleEvents
