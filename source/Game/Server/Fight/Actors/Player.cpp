/*
 * Carries a player through his life on the server: creation, spawning, changes of health, death
 * and the wait for the next spawn. Damage arrives through Impact or ImpactHealth and, once health
 * is used up, goes on to Kill, which settles credit, loot and the grave. OnDie starts the respawn
 * timer, and a rule then sets the state to WaitingForSpawn. The player stays out of play until
 * SpawnAt is called.
 */
#include "Game/Server/Fight/Actors/Player.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/GraveDef.h"
#include "Game/Common/Definitions/Models/PlayerDef.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Server/Fight/InteractiveObjects/PickupSpawnManager.h"
#include "Game/Server/Fight/PerkSystem/PerksSystem.h"

namespace Game::Server::Fight::Actors {

using PredictionDependent::PlayerMovementController;
using PredictionDependent::PlayerState;
using StatusEffectsSystem::StatusEffectType;

MEMBERS(Player);

Link<Player> FindPlayer(const Entity& anybody, uint8_t netId) {
    for (const auto player : GetAll<Player>(anybody))
        if (player->PlayerNetId() == netId) return player;
    return nullptr;
}

// The predicted client state is used only for the current profile and only when there is one;
// everybody else is shown by the server's state.
Core::Ptr<const PlayerState> Player::CurrentStateToView() const {
    return ClientState && Profile()->IsCurrent() ? ClientState : ServerState().Get();
}

// The order matters: the body needs the state's position, the movement controller needs both, and
// ResetOnServer uses all three. Disable comes last, so that the player is dead until SpawnAt.
void Player::OnStart() {
    auto& profile = *Profile();
    SetServerState(Create<PlayerState>(*this));
    auto& effects = Create<StatusEffectsSystem::StatusEffectHolder>(*this);
    effects.Target = *this;
    effects.AggrTarget = this;
    SetStatusEffectHolderBase(effects);
    _statusEffectHolder = effects;
    ServerPhysicBody = PhysicWorldAdapter()->CreateCirclePhysicBody(
        this, PlayerCommon::Radius, ServerState()->Position(), PhysicSystem::LogicalBodyTypes::Player);
    ServerMovementController = Core::Make<PlayerMovementController>(
        profile.Input(), nullptr, ServerState(), ServerPhysicBody, profile.MoveSpeed(), false, false);
    profile.RageModel()->ConnectPlayer(*this);
    ResetOnServer();
    Disable();
}

// The controller goes first because it was built on the body and the state that are removed after
// it.
void Player::OnFinish() {
    ServerMovementController.Reset();
    if (const auto body = std::exchange(ServerPhysicBody, nullptr)) body->Dispose();
    Destroy(*this, *_statusEffectHolder);
    if (const auto state = ServerState()) Destroy(*this, *state);
}

void Player::Rules(ListenerContext& context) {
    context.For(*this)
        .On([](const Player& player) {
            const auto input = player.Profile() ? player.Profile()->Input() : nullptr;
            return input ? input->PerkAxisState() : Input::InputAxisState::None;
        })
        .BindToValue([this](Input::InputAxisState stick) { UsePerk(stick); });
    context.For(*this)
        .On([](const Player& player) { return player.ReSpawnTimer()->IsFinished(); })
        .BindToValue([this](bool isFinished) {
            if (isFinished) SetGameState(PlayerGameState::WaitingForSpawn);
        });
    context.For(*this)
        .On([](const Player& player) {
            return player.Profile() && player.Profile()->State() == ProfileState::NotInGame;
        })
        .BindToValue([this](bool hasLeft) {
            // One who leaves before his first spawn has nothing to lose, so he isn't killed.
            if (hasLeft && Incarnation > 0) Kill(nullptr);
        });
}

// AutoShoot only registers the player with the perk system, while ManualShoot launches the perk in
// slot 0 if there is one. Other stick states do nothing.
void Player::UsePerk(Input::InputAxisState stick) {
    if (stick == Input::InputAxisState::AutoShoot) return PerksSystem()->RegisterPlayer(*this);
    const auto perk = Item(0);
    if (stick != Input::InputAxisState::ManualShoot || !perk) return;
    const Base::Vector2 aim = Profile()->Input()->PerkAxis();
    const bool isPoint = perk->AimingType() == Definitions::Enums::AimingType::InPointRelease;
    // A perk aimed at a point gets a place in the world: from (2, 3) with an aim of (0.5, 0) and a
    // distance of 4 that is (4, 3). Others get the bare aim.
    PerksSystem()->LaunchPerk(*this, isPoint ? Position() + aim * perk->Distance() : aim);
}

void Player::SpawnAt(Base::Vector2 position) {
    // Has to come before ResetOnServer, which puts the body at StartPosition.
    SetStartPosition(position);
    SetGameState(PlayerGameState::Normal);
    SetIsDead(false);
    ResetOnServer();
    // Incarnation still counts the earlier spawns here, as it is raised at the end. The first
    // spawn therefore brings no shield, and each later one does.
    if (Incarnation > 0) {
        const int duration = Profile()->AttributeSet()->GetCurrentIntValue(
            Attributes::AttributeType::PlayerRespawnShieldDurationMs);
        StatusEffectHolder().ApplyStatusEffect(PlayerNetId(), StatusEffectType::Shield, duration);
    }
    ++Incarnation;
}

void Player::ResetOnServer() {
    SetHealth(MaxHealth());
    SetCurrentCapabilities(Capabilities::PlayerCapabilitySet);
    ServerState()->Reset();
    ServerPhysicBody->SetIsEnabled(true);
    ServerMovementController->ForceSetPosition(StartPosition());
    if (ServerWeaponAdapter) ServerWeaponAdapter->Reset();
}

void Player::ApplyTeleport(Base::Vector2 newPosition) {
    ServerMovementController->ForceSetPosition(newPosition);
    LastTeleportationFrameId().Call(Profile()->Input()->FrameIdx());
}

// Ends what was still going on, perks included, and starts the respawn timer, whose end the second
// rule watches for.
void Player::OnDie() {
    Disable();
    InLaunching = false;
    for (const auto perk : *Profile()->Perks()) perk->Reset();
    const auto delay = Definitions::BaseDataFacade::Instance().PlayerDef()->PlayerSpawnDelayMs;
    ReSpawnTimer()->Start(Core::TimeSpan(delay * Core::TimeSpan::TicksPerMillisecond));
}

// Shared by OnStart and OnDie. Input, effects and weapon actions are cleared along with the body,
// so that nothing begun in life runs on after death.
void Player::Disable() {
    SetIsDead(true);
    ServerPhysicBody->SetIsEnabled(false);
    Profile()->Input()->Clear();
    StatusEffectHolder().ClearAllEffects();
    Profile()->RageModel()->ServerMainWeapon().ServerCancelActions();
    Profile()->RageModel()->ServerRageWeapon().ServerCancelActions();
}

// Damage comes in as a positive number and is passed on as a negative change: 30 becomes -30.
// Other kinds of impact are an error.
void Player::Impact(const Impacts::ImpactData& data) {
    const auto* damage = std::get_if<Impacts::DamageImpactData>(&data);
    if (!damage) Core::FailOutOfRange("Type", Core::Format("A player can't take impact {0}", data.index()));
    ImpactHealth(-damage->Damage, damage->KillAssistance);
}

void Player::ImpactHealth(int value, Core::Ptr<const Impacts::IKillAssistance> source) {
    const bool isDamage = value < 0;
    // The block on receiving damage doesn't stop healing, but the dead get neither.
    if (IsDead() || (isDamage && IsBlocked(Capabilities::ReceiveDamage))) return;
    const int change = isDamage ? Weakened(value) : value;
    ImpactHealthReceived().Call(isDamage);
    // Healing is put down to the player himself, damage to what its source names, or to nothing
    // without a source.
    Link<Entity> reason = *this;
    if (isDamage) reason = source ? source->KillAssistReason() : nullptr;
    // The tracker is given only reasons that are actors; others are dropped.
    if (!dynamic_cast<IActor*>(reason.Get())) reason = nullptr;
    // Tracks the change before it is clamped: at 20 health a hit of -50 is tracked as -50, though
    // only 20 are lost.
    GameEntityStatsTracker()->Track(StatsTracker::GameEntityStatType::HealthChange, *this, reason, change);
    SetHealth(std::clamp(Health() + change, 0, MaxHealth()));
    if (Health() <= 0) Kill(source);
}

int Player::Weakened(int damage) const {
    const int multiplier =
        StatusEffectHolder().IsActive(StatusEffectType::Weaknesses) ? WeaknessDamageMultiply : 1;
    return static_cast<int>(static_cast<float>(damage * multiplier) * Profile()->Armor());
}

void Player::Kill(Core::Ptr<const Impacts::IKillAssistance> killer) {
    // Asked for before PreDeath is sent, so its listeners can't affect which table is chosen.
    const int lootTable = GameModeLogic()->GetLootTableIdOnPlayerDeath(*this);
    PreDeath().Call(*this);
    const auto credited = FindCredited(killer);
    // One who is dead already had his death tracked, so it isn't counted a second time when he
    // leaves.
    if (credited && !IsDead()) TrackDeath(*credited);
    if (lootTable >= 1) PickupSpawnManager()->OpenPickupTableInPoint(lootTable, ServerPosition(), 0.3f);
    Die();
    LeaveGrave();
}

bool Player::IsOpponent(uint8_t netId) const {
    return netId != NetPlayerManager::UndefinedNetPlayerId &&
           !FightMatrix()->IsTeammates(netId, PlayerNetId());
}

// The killer counts first if he is an opponent. Otherwise, as after a fall to his own or no
// source, the recorded assistance gets the credit. Without a record the result is the killer
// again, which may be null.
Core::Ptr<const Impacts::IKillAssistance>
Player::FindCredited(Core::Ptr<const Impacts::IKillAssistance> killer) {
    if (killer && IsOpponent(killer->GetKillAssistNetId(PlayerNetId()))) return killer;
    if (const auto recorded = KillAssistTrackSystem()->GetKillAssistance(PlayerNetId()))
        return recorded.Get();
    return killer;
}

void Player::TrackDeath(const Impacts::IKillAssistance& killer) {
    MatchLogic::RewardDescription reward;
    Link<BattleProfile> killerProfile;
    // Only an opponent earns a reward and a counted assist. For others the death signal still goes
    // out, with an empty profile and reward.
    if (const auto netId = killer.GetKillAssistNetId(PlayerNetId()); IsOpponent(netId)) {
        if (const auto assistant = FindPlayer(*this, netId)) killerProfile = assistant->Profile();
        reward = ActivityTracker()->KillAssisted(killer, *this);
        GameActivityCounter()->CountKillAssist(killer, PlayerNetId());
    }
    ActivityTracker()->CreateDeathSignal(killerProfile, killer.KillAssistReason(), *Profile(), reward);
}

void Player::LeaveGrave() {
    using InteractiveObjects::Grave;
    // A negative number means no new grave, 0 an empty one, and from 1 on that many are taken from
    // the player and put into it.
    const int dropped = GameModeLogic()->GetDroppedVudovazOnDeath(*this);
    if (dropped >= 1) SetVudovaz(Vudovaz() - dropped);
    // The former grave goes even if no new one follows. The loop stops at the first match, so it
    // doesn't walk on after the removal.
    for (const auto grave : GetAll<Grave>(*this)) {
        if (!grave->OwnerPlayer() || grave->OwnerPlayer()->PlayerNetId() != PlayerNetId()) continue;
        Destroy(*this, *grave);
        break;
    }
    if (dropped < 0) return;
    const auto& graves = Definitions::BaseDataFacade::Instance().InventoryModel().GraveDefs();
    const int own = Profile()->Info()->Grave();
    // The grave chosen in the profile is used only if it is defined; otherwise the character's
    // default stands in.
    InteractiveObjectFacade()->Create(
        {.Position = ServerPosition(),
         .DroppedVudovaz = dropped,
         .GraveDefId = graves.Get(own) ? own : Profile()->CharacterDef->DefaultItems->Grave,
         .OwnerPlayer = *this});
}

void Player::TransferMurblePack(Link<Entity> collector, int vudovazCount) {
    // Sent while the player still holds the old amount. Without a collector the id is 0.
    VudovazCollected().Call(
        {.Player = *this, .CollectorId = collector ? collector->Node.Id : 0, .Vudovaz = vudovazCount});
    SetVudovaz(Vudovaz() - vudovazCount);
    auto& results = *Profile()->Results();
    results.SetTransferredVudovaz(results.TransferredVudovaz() + vudovazCount);
    GameActivityCounter()->Of(PlayerNetId()).VudovazPutIntoCollector += vudovazCount;
}

} // namespace Game::Server::Fight::Actors
