/*
 * Turns the mode of the running match into a facade for screens and keeps it up to date.
 * RxGameMode::For picks the facade by the class of the mode. Its Rules then takes the
 * configuration and the target score, and the modes with more to show follow their own logic after
 * that. An override has to call RxGameMode::Rules itself, or Config stays empty and the target
 * score 0.
 */
#include "Game/Client/Fight/RxFacade/RxGameModes.h"

#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Game/Common/Definitions/Models/Loot/PickupDef.h"

namespace Game::Client::Fight::RxFacade {

using namespace Common::Definitions::Models::GameModes;
using Actors::InteractiveObjects::Pickup;
using Common::Definitions::Enums::ArenaResourceType;
using namespace Fight::GameModes;

MEMBERS(RxGameMode);
MEMBERS(RxNewbieCollectVudovazGameMode);
MEMBERS(RxNewbieKillAssistsGameMode);
MEMBERS(RxCoopHotSpotGameMode);
MEMBERS(RxCoopTrainGameMode);
MEMBERS(RxTutorialGameMode);
MEMBERS(RxCoopLamaGameMode);
MEMBERS(RxLeaderGameMode);
MEMBERS(RxDevModeGameMode);
MEMBERS(RxBattleForVudovazGameMode);
MEMBERS(RxFlagCaptureGameMode);

namespace {

// Pairs the class of a mode with the function that makes its facade.
struct Row {
    const Core::ClassInfo& Mode;
    Core::Ref<RxGameMode> (*Make)(GameModeBase& mode);
};

// The lambda captures nothing, so it converts to the plain function pointer in Row. It passes on a
// link to the base class, and Follow casts that to the mode a read asks for. Pairing a facade with
// the wrong mode therefore compiles, but raises std::bad_cast in Rules when the facade follows
// something of its own mode.
template <class Mode, class Facade> Row RowOf() {
    return {Core::ClassOf<Mode>(), [](GameModeBase& mode) -> Core::Ref<RxGameMode> {
                return Core::Make<Facade>(Link<GameModeBase>(mode));
            }};
}

// An empty link gives the undefined id and not 0, so that nobody can't be mistaken for a player
// with the id 0.
uint8_t IdOf(Link<Common::Fight::Actors::PlayerCommon> player) {
    return player ? player->PlayerNetId() : NetPlayerManager::UndefinedNetPlayerId;
}

} // namespace

Core::Ref<RxGameMode> RxGameMode::For(GameModeBase& mode) {
    static const Row rows[] = {
        RowOf<NewbieCollectVudovazGameMode, RxNewbieCollectVudovazGameMode>(),
        RowOf<NewbieKillAssistsGameMode, RxNewbieKillAssistsGameMode>(),
        RowOf<CoopHotSpotGameMode, RxCoopHotSpotGameMode>(),
        RowOf<CoopTrainGameMode, RxCoopTrainGameMode>(),
        RowOf<CoopLamaGameMode, RxCoopLamaGameMode>(),
        RowOf<DevModeGameMode, RxDevModeGameMode>(),
        RowOf<BattleForVudovazGameMode, RxBattleForVudovazGameMode>(),
        RowOf<FlagCaptureGameMode, RxFlagCaptureGameMode>(),
        RowOf<TutorialGameModeIntro, RxTutorialGameMode>(),
        RowOf<TutorialGameModeOutro, RxTutorialGameMode>(),
    };
    // Class descriptions are compared by address, so a class derived from a listed mode doesn't
    // match its parent's row. It needs a row of its own, or For returns an empty reference.
    const auto found = std::ranges::find(rows, &mode.Class(), [](const Row& row) { return &row.Mode; });
    return found != std::end(rows) ? found->Make(mode) : nullptr;
}

// Reads the configuration once, without following it: parameters that arrive after the activation
// have no effect here. Without parameters the target score stays 0.
void RxGameMode::Rules(ListenerContext&) {
    if (const auto parameters = Node.RavuVeva->Domain.Get<MatchStaticParameters>())
        _config = parameters->Config;
    // Config gives nothing for a configuration of another type, so the calls below need no switch.
    // For a FlagCaptureConfig with VudovazToCollect = 10, the second call sets the target score to
    // 10. A type that fits none of the calls leaves it at 0.
    const auto take = [this]<class T>(int T::*target) {
        if (const auto config = Config<T>()) SetTargetScore((*config).*target);
    };
    take(&BattleForMurbleConfig::VudovazToCollect);
    take(&FlagCaptureConfig::VudovazToCollect);
    take(&CoopHotSpotConfig::TargetScore);
    take(&NewbieCollectVudovazConfig::VudovazToCollect);
    take(&NewbieKillAssistsConfig::KillAssistsCount);
}

void RxCoopLamaGameMode::Rules(ListenerContext& context) {
    RxGameMode::Rules(context);
    Follow(
        context, [](const CoopLamaGameMode& mode) { return mode.GameModeLogic()->TimeTillRespawn(); },
        &RxCoopLamaGameMode::SetTimeTillRespawn);
}

void RxDevModeGameMode::Rules(ListenerContext& context) {
    RxGameMode::Rules(context);
    Follow(
        context, [](const DevModeGameMode& mode) { return IdOf(mode.Leader()); },
        &RxDevModeGameMode::SetLeaderId);
}

void RxBattleForVudovazGameMode::Rules(ListenerContext& context) {
    RxGameMode::Rules(context);
    using Mode = BattleForVudovazGameMode;
    using Self = RxBattleForVudovazGameMode;
    // Then hands an empty link on to IdOf when there is no logic, and the result is the undefined
    // id. With -> the whole read would end in the default 0, and player 0 would seem to lead.
    Follow(
        context,
        [](const Mode& mode) {
            return IdOf(mode.GameModeLogic().Then(&Logics::BattleForVudovazGameModeLogic::Leader));
        },
        &Self::SetLeaderId);
    Follow(
        context, [](const Mode& mode) { return mode.GameModeLogic()->IsFinalTimerStarted(); },
        &Self::SetIsFinalTimerStarted);
    Follow(
        context, [](const Mode& mode) { return mode.GameModeLogic()->IsLastFinalTimerStarted(); },
        &Self::SetIsLastFinalTimerStarted);
    Follow(
        context, [](const Mode& mode) { return mode.GameModeLogic()->CollectorPositions(); },
        &Self::SetCollectorPositions);
}

void RxFlagCaptureGameMode::Rules(ListenerContext& context) {
    RxGameMode::Rules(context);
    using Mode = FlagCaptureGameMode;
    using Self = RxFlagCaptureGameMode;
    // In this mode whoever holds the flag is the leader, so one read feeds both LeaderId and
    // FlagOwnerId.
    const auto owner = [](const Mode& mode) {
        return IdOf(mode.GameModeLogic().Then(&Logics::FlagCaptureGameModeLogic::FlagOwner));
    };
    Follow(context, owner, &Self::SetLeaderId);
    Follow(context, owner, &Self::SetFlagOwnerId);
    Follow(
        context, [](const Mode& mode) { return mode.GameModeLogic()->FlagSpeedStage(); },
        &Self::SetFlagSpeedStage);
    Follow(
        context, [](const Mode& mode) { return mode.GameModeLogic()->OwnerDebuffLevel(); },
        &Self::SetOwnerDebuffLevel);
    // Sets true and never false, so meeting the same pickup twice is harmless and a flag that is
    // picked up still counts as having appeared. Unlike IsFlag, this doesn't ask whether the
    // pickup is enabled.
    const auto see = [this](const Pickup& pickup) {
        if (pickup.PickupDef().ResourceType == ArenaResourceType::Flag) SetHasFlagAppeared(true);
    };
    context.For<Pickup>().When(LifetimeEventType::Created).Do(see);
    // The event above tells only of pickups created from now on; this walk finds a flag that lay
    // there before the facade was activated.
    Node.RavuVeva->Domain.ForEachAlive<Pickup>(see);
    // A carried flag may have no pickup to find, so an owner also proves that it has appeared.
    // When the owner loses it the value turns false, which the handler ignores.
    context.For(*Entity)
        .On([](const GameModeBase& mode) {
            return static_cast<bool>(dynamic_cast<const Mode&>(mode).GameModeLogic()->FlagOwner());
        })
        .BindToValue([this](bool hasOwner) {
            if (hasOwner) SetHasFlagAppeared(true);
        });
}

bool IsFlag(const Pickup& pickup) {
    return pickup.Enabled() && pickup.PickupDef().ResourceType == ArenaResourceType::Flag;
}

} // namespace Game::Client::Fight::RxFacade
