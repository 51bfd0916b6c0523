/*
 * Decides what a bot cares about in each game mode. CreateSequence looks at the type of the mode's
 * logic and returns a BehaviourSequence: Choices in order of priority, some of them whole
 * sequences with a Precondition, and the actions under Always. The choices set the goal, and
 * MoveToNextNavPoint under Always walks to it. The lambdas hold the mode's logic by reference, so
 * it has to outlive the sequence.
 */
#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Bot/BehaviourNodes.h"
#include "Game/Server/Fight/GameModes/BattleForVudovazGameMode.h"
#include "Game/Server/Fight/GameModes/CoopLamaGameMode.h"
#include "Game/Server/Fight/GameModes/FlagCaptureGameMode.h"
#include "Game/Server/Fight/GameModes/NewbieGameModes.h"

namespace Game::Server::Fight::Bot {

using GameModes::BattleForVudovazGameModeLogic;
using GameModes::CoopLamaGameModeLogic;
using GameModes::FlagCaptureGameModeLogic;
using GameModes::NewbieKillAssistsGameModeLogic;
using Bot = BotEntity;

namespace {

const std::vector<std::function<void(Bot&)>> AlwaysFight = {&Bot::MoveToNextNavPoint, &Bot::UseRageWeapon,
                                                            &Bot::PerkUseGeneral, &Bot::Shoot};
// Unlike AlwaysFight it spares the rage weapon and general perk use, and keeps perks for the one
// who is hunted.
const std::vector<std::function<void(Bot&)>> AlwaysHunt = {&Bot::MoveToNextNavPoint,
                                                           &Bot::PerkUseAgainstLeader, &Bot::Shoot};

BehaviourSequence Collect() {
    // The order matters. KeepDecision goes first, as it ends the search while the old goal stands
    // and otherwise refreshes what the later choices read. GoToCollector comes before
    // ChangePosition, so a bot waiting at a collector isn't sent off as stuck. MoveForEnemies
    // always accepts and has to stay last.
    return {.Choices = {&Bot::KeepDecision, &Bot::GoToCollector, &Bot::ChangePosition, &Bot::MoveToHeal,
                        &Bot::MoveToGrave, &Bot::MoveToMurble, &Bot::GoToPriorityEnemy,
                        &Bot::MoveToRageEnergy, &Bot::MoveForEnemies},
            .Always = AlwaysFight};
}

/// Once the last timers run, whoever has less than the leader goes after him.
BehaviourSequence BattleForVudovaz(BattleForVudovazGameModeLogic& logic) {
    const auto hasLess = [&logic](Bot& bot) {
        // The leader is checked before he is read, as there may be none. With the default factor
        // of 1 and a leader who has 20, a bot with 19 gives chase and one with 20 doesn't; the
        // leader himself never has less than his own amount and goes on collecting. A larger
        // factor would send even equals after him.
        return logic.IsFinalTimerStarted() && logic.Leader() &&
               bot.Parameters().BattleForVudovazDiffToChase * static_cast<float>(logic.Leader()->Vudovaz()) >
                   static_cast<float>(bot.Player()->Vudovaz());
    };
    // The leader is asked for at each call, so the chase moves on to a new one by itself.
    const ChasePlayer leader{[&logic](Bot&) { return logic.Leader(); }};
    return {
        .Choices = {BehaviourSequence{.Precondition = hasLess,
                                      .Choices = {&Bot::KeepDecision, &Bot::ChangePosition, &Bot::MoveToHeal,
                                                  leader, &Bot::MoveToGrave, &Bot::MoveToMurble,
                                                  &Bot::GoToPriorityEnemy, &Bot::MoveForEnemies},
                                      .Always = AlwaysHunt},
                    Collect()}};
}

/// Everybody is after the flag, or after who has it; he himself runs away.
BehaviourSequence CaptureFlag(FlagCaptureGameModeLogic& logic) {
    // With no owner this is false, and so is isOurs for a bot that has a player, which leaves the
    // last sequence, the one that looks for the flag. That one has no precondition and therefore
    // has to stay at the end.
    const auto isWithOther = [&logic](Bot& bot) {
        return logic.FlagOwner() && logic.FlagOwner() != bot.Player();
    };
    const auto isOurs = [&logic](Bot& bot) { return logic.FlagOwner() == bot.Player(); };
    const ChasePlayer owner{[&logic](Bot&) { return logic.FlagOwner(); }};
    return {.Choices = {BehaviourSequence{.Precondition = isWithOther,
                                          .Choices = {&Bot::KeepDecision, &Bot::ChangePosition,
                                                      &Bot::MoveToHeal, owner, &Bot::MoveToGrave},
                                          .Always = AlwaysHunt},
                        BehaviourSequence{.Precondition = isOurs,
                                          .Choices = {&Bot::KeepDecision, &Bot::ChangePosition,
                                                      &Bot::MoveToHeal, AvoidOtherPlayers()},
                                          .Always = AlwaysFight},
                        BehaviourSequence{.Choices = {&Bot::KeepDecision, &Bot::MoveToFlagBox,
                                                      &Bot::MoveToFlag, &Bot::ChangePosition,
                                                      &Bot::MoveToHeal, &Bot::MoveToGrave, &Bot::MoveToMurble,
                                                      &Bot::MoveToRageEnergy, &Bot::MoveForEnemies},
                                          .Always = AlwaysFight}}};
}

BehaviourSequence LeadCollector(PathFinding::PathWorld& world) {
    // The same order as in Collect, with GoToPulledCollector in the place of GoToCollector.
    return {.Choices = {&Bot::KeepDecision, GoToPulledCollector(world), &Bot::ChangePosition,
                        &Bot::MoveToHeal, &Bot::MoveToGrave, &Bot::MoveToMurble, &Bot::GoToPriorityEnemy,
                        &Bot::MoveToRageEnergy, &Bot::MoveForEnemies},
            .Always = AlwaysFight};
}

Link<Actors::Player> FindUser(Bot& bot) {
    // The first participant who isn't an embedded bot; null when only bots play, which also closes
    // the showing part of ShowPerk.
    for (const auto player : GetAll<Actors::Player>(bot))
        if (!player->Profile()->IsEmbeddedBot) return player;
    return nullptr;
}

/// Shows the user once what a perk is, then walks its rounds.
BehaviourSequence ShowPerk(const Core::List<Core::Box<Definitions::Models::Level::BotPathInfo>>& paths) {
    // The first part lasts until the bot's count of used perks leaves zero, and it doesn't shoot
    // meanwhile. After that, or with no user in the match, the second part takes over.
    return {.Choices = {BehaviourSequence{
                            .Precondition = [](Bot& bot) { return bot.PerkUsages() == 0 && FindUser(bot); },
                            .Choices = {&Bot::KeepDecision, ChasePlayer{FindUser}, &Bot::ChangePosition,
                                        &Bot::MoveToHeal, &Bot::MoveToGrave},
                            .Always = {&Bot::MoveToNextNavPoint, UsePerkAgainstPlayer{FindUser, 500}}},
                        BehaviourSequence{.Choices = {&Bot::KeepDecision, &Bot::ChangePosition,
                                                      &Bot::MoveToHeal, &Bot::MoveToGrave, &Bot::MoveToMurble,
                                                      &Bot::MoveToRageEnergy, MoveAlongPath(paths)},
                                          .Always = AlwaysFight}}};
}

} // namespace

// The first type that matches wins, and a mode that none of them matches gets Collect.
BehaviourSequence CreateSequence(BotEntity& bot) {
    const auto logic = bot.GameModeLogic();
    if (auto* battle = As<BattleForVudovazGameModeLogic>(logic)) return BattleForVudovaz(*battle);
    if (auto* flag = As<FlagCaptureGameModeLogic>(logic)) return CaptureFlag(*flag);
    if (As<CoopLamaGameModeLogic>(logic)) return LeadCollector(*bot.PathWorld());
    if (As<NewbieKillAssistsGameModeLogic>(logic)) {
        const auto& settings = bot.MatchStaticParameters()->GetInteractiveObjectSettings().Bot;
        // Without paths there are no rounds to walk, so the error is logged and the bot still
        // plays, by Collect.
        if (settings && !settings->Paths.IsNil()) return ShowPerk(settings->Paths);
        Core::LogManager::GetLogger<BotEntity>()->Error(
            "\"Bot.Paths\" must be specified in InteractiveObjectSettings for NewbieKillAssistsGameModeLogic "
            "game mode");
    }
    return Collect();
}

} // namespace Game::Server::Fight::Bot
