/*
 * Says, for each entity type code listed here, which members both sides sync and in what order.
 * The first call of FindShape builds one table, whose Add functions store a copy of a shape under
 * each of its codes; after that the table is only read. Shared parts are small shapes joined with
 * +, which puts a class's own members in front, so the same base member can have different ids in
 * different classes. As ids and snapshot records follow from the order alone, inserting, removing
 * or moving a member changes the protocol for client and server alike.
 */
#include "Core/Records/Box.h"
#include "Game/Common/Entities/Badges/UserBadgesEntry.h"
#include "Game/Common/Fight/Protocol/NodeId.h"
#include "Game/Common/Fight/Protocol/Shape.h"

#include <algorithm>

namespace Game::Common::Fight::Protocol {

namespace {

using enum NetEventTypeCode;
using enum EntityTypeCode;

// Names the third constructor argument where a member is listed; left out, it is false.
constexpr bool ToServerOnly = true;

// Members that travel in snapshots only.
constexpr auto& Reference = Core::TypeOf<NodeId>;
// A type in place of an event or timer code picks the constructor that sets neither Event nor
// Timer. Such a member still takes up an id.
constexpr auto& References = Core::TypeOf<Core::List<NodeId>>;
constexpr auto& Badges = Core::TypeOf<Core::Box<Entities::Badges::UserBadgesEntry>>;

// Holds optional shapes, indexed by the number of the code. An empty slot means that the code has
// no shape, which is not the same as a shape without members. The stored shapes stay in place once
// the constructor is done, so pointers from Find hold as long as the table does.
class Table {
public:
    // The member initialisers run before this body, so _shapes has its full size and _actor its
    // members when the first function calls Add. Each function builds on _actor and its own
    // locals, not on what an earlier one stored.
    Table() {
        AddWeapons();
        AddPerksAndEffects();
        AddActors();
        AddObjects();
        AddMatch();
        AddTutorial();
    }

    const Shape* Find(EntityTypeCode code) const {
        // A code beyond the highest one fails the size check and gives null; a negative one would
        // turn into a huge size_t and fail it too.
        const auto index = static_cast<size_t>(code);
        return index < _shapes.size() && _shapes[index] ? &*_shapes[index] : nullptr;
    }

private:
    // Writes straight into the slots without a range check, so the codes must be members of the
    // enum. Each code gets its own copy, which lets callers pass a local shape; a second Add for
    // the same code would replace the first. The member names are views of string literals, which
    // outlive the table.
    void Add(std::initializer_list<EntityTypeCode> codes, const Shape& shape) {
        for (auto code : codes) _shapes[static_cast<size_t>(code)] = shape;
    }

    void AddWeapons();
    void AddPerksAndEffects();
    void AddActors();
    void AddObjects();
    void AddMatch();
    void AddTutorial();

    // The part that many placed objects share. Alone it gives IsDead id 1, Enabled 2 and Position
    // 3; behind the four own members of Grave these become 5, 6 and 7.
    const Shape _actor = {{"IsDead", FcBooleanDto}, {"Enabled", FcBooleanDto}, {"Position", FcVector2Dto}};
    std::vector<std::optional<Shape>> _shapes = [] {
        const auto& codes = Core::EnumOf<EntityTypeCode>().Members();
        // One slot more than the highest code, as that code is an index itself: if it were 200,
        // there would be 201 slots. Numbers without a shape keep an empty slot.
        return std::vector<std::optional<Shape>>(
            static_cast<size_t>(std::ranges::max(codes, {}, &Core::EnumInfo::Member::Value).Value) + 1);
    }();
};

void Table::AddWeapons() {
    const Shape weapon = {{"Player", FcPlayerCommonDto},
                          {"Profile", FcBattleProfileDto},
                          {"CurrentServerState", FcWeaponServerStatesDto},
                          {"AttackVector", FcVector2Dto},
                          {"WeaponDefId", FcInt32Dto},
                          {"WeaponSkinDefId", FcInt32Dto}};
    Add({BallisticRavuvevaWeapon, BulletRavuvevaWeapon, HammerRavuvevaWeapon, SelfHealWeapon,
         DelayedEffectRavuvevaWeapon, SpawnEnemyTrapWeapon, SpawnEnemyBaitTrapWeapon},
        weapon);
    // The signal goes first, so Player, id 1 in the weapons above, is 2 here, and WeaponSkinDefId
    // moves from 6 to 7. The snapshot record stays the same, since signals are left out of it.
    Add({FlameThrowerRavuvevaWeapon, SectorDamageRavuvevaWeapon},
        Shape{{"MeleeShotHit", ParameterlessSignalNetEventDto}} + weapon);

    // ServerExplode is a signal among values: it takes an id but no place in a snapshot. In
    // straight below it has id 7 and IsActive id 9, yet IsActive is the eighth value after the
    // node id.
    const Shape bullet = {{"SourceWeaponDefId", FcInt32Dto},
                          {"SourceWeaponSkinDefId", FcInt32Dto},
                          {"ServerExplode", SignalVector2Dto},
                          {"OwnerNetId", FcByteDto},
                          {"IsActive", FcBooleanDto}};
    const Shape straight = Shape{{"Position", FcVector2Dto},
                                 {"Velocity", FcVector2Dto},
                                 {"StartPosition", FcVector2Dto},
                                 {"MaxDistance", FcSingleDto}} +
                           bullet;
    Add({ServerStraightforwardBullet, ServerStraightCumulativeBullet}, straight);
    // Two joins in a row: CollisionCount is 1, the four members that straight adds are 2 to 5, and
    // those of bullet 6 to 10.
    Add({ServerStraightFlyThrowBullet}, Shape{{"CollisionCount", FcUInt32Dto}} + straight);
    // StartPosition is 1 here but 3 in straight, so an id means nothing without the type code of
    // its entity.
    Add({ServerBallisticBullet}, Shape{{"StartPosition", FcVector2Dto},
                                       {"TargetPosition", FcVector2Dto},
                                       {"FlyDuration", FcSingleDto}} +
                                     bullet);
    Add({ServerDelayedEffectBullet},
        Shape{{"TargetPosition", FcVector2Dto}, {"Delay", FcSingleDto}} + bullet);
}

void Table::AddPerksAndEffects() {
    // CooldownTimer is given an entity code instead of an event code, which picks the timer
    // constructor. The perk's snapshot therefore contains the timer's whole record, while later
    // changes are told by events of the timer, not of the perk.
    Add({BaitPerk, FreezePerk, TeleportPerk, BedwetterPerk, LollipopPerk, CrafterPerk, PonyPerk, BaristaPerk,
         InkPerk, MagnetPerk, StealZonePerk, WallPerk, NemoPerk, SodapopPerk, DelvoPerk, DelvoAltPerk,
         TeacherPerk},
        {{"PerkDefId", FcInt32Dto},
         {"PerkSkinDefId", FcInt32Dto},
         {"PerkLevel", FcInt32Dto},
         {"CooldownTimer", FightTickTimer}});
    Add({PerkLaunch}, {{"ApplierEntityPlayerId", FcByteDto},
                       {"Target", FcVector2Dto},
                       {"DefPerkId", FcInt32Dto},
                       {"InLaunching", FcBooleanDto}});

    const Shape effect = {{"InitiatorId", FcByteDto},
                          {"Target", FcActorDto},
                          {"DurationMs", FcInt32Dto},
                          {"DestroyTimer", FightTickTimer}};
    Add({BaitStatusEffect, FlagOwnerStatusEffect, BoostStatusEffect, FreezeStatusEffect, SleepStatusEffect,
         InkStatusEffect, ShieldStatusEffect, ShieldAfterTeleportStatusEffect, StunStatusEffect,
         NetTrapStatusEffect, WeaknessesStatusEffect, VigourStatusEffect, MarkStatusEffect, WallStatusEffect,
         BlurStatusEffect},
        effect);
    // BurningType in front moves DestroyTimer from id 4 to 5.
    Add({FlamethrowerBurningStatusEffect}, Shape{{"BurningType", FcByteDto}} + effect);
    // Its member list is empty, so a snapshot holds the node id alone and IdOf gives 0 for the
    // collection. SendsItemsOf still accepts the name, and so the items travel.
    Add({StatusEffectHolder}, Shape::OfItemsOnly("StatusEffects"));
    Add({StatusEffectKillAssistance}, {{"StatusEffectTypeInt", FcInt32Dto}});
}

void Table::AddActors() {
    // These keep the position of an actor to themselves; another member tells it.
    const Shape targetable = {{"StatusEffectHolderBase", FcStatusEffectHolderBaseDto},
                              {"CurrentCapabilities", FcCapabilitiesDto},
                              {"IsDead", FcBooleanDto},
                              {"Enabled", FcBooleanDto}};
    // Eleven own members come first, so those of targetable have ids 12 to 15, with IsDead at 14.
    // Three of the eleven are signals, LastTeleportationFrameId among them in spite of its name,
    // so a snapshot holds twelve members after the node id.
    Add({Player}, Shape{{"Profile", FcBattleProfileDto},
                        {"ReSpawnTimer", Timer},
                        {"Health", FcInt32Dto},
                        {"GameState", FcPlayerGameStateDto},
                        {"ImpactHealthReceived", SignalBooleanDto},
                        {"LastTeleportationFrameId", SignalInt32Dto},
                        {"IsCollectorLead", FcBooleanDto},
                        {"StartPosition", FcVector2Dto},
                        {"ServerState", FcPlayerStateDto},
                        {"Vudovaz", FcInt32Dto},
                        {"VudovazCollected", SignalVudovazCollectedParametersDto}} +
                      targetable);
    // Ten own members, then targetable with ids 11 to 14. Health is 5 here, 3 in Player and 6 in
    // PompelEnemy, where Aim comes first.
    const Shape enemy = Shape{{"EnemyDescriptor", FcEnemySettingsInfoDto},
                              {"State", FcEnemyStateDto},
                              {"SyncedKinematicsPv", FcSyncedKinematicsPvDto},
                              {"DyingFromThrow", FcBooleanDto},
                              {"Health", FcInt32Dto},
                              {"AttackPerformed", ParameterlessSignalNetEventDto},
                              {"CounterAttackPerformed", ParameterlessSignalNetEventDto},
                              {"DamageReceived", ParameterlessSignalNetEventDto},
                              {"KilledByNetId", FcByteDto},
                              {"HasTarget", FcBooleanDto}} +
                        targetable;
    Add({Enemy, FatEnemyForTests, FatEnemy, BlackEnemy, InstantDeathBombEnemy, CopEnemy, IcecreamEnemy,
         BeetleEnemy, CreeperEnemy, TovikZombie, DeliveryZombieEnemy, DelvoToyEnemy},
        enemy);
    Add({PompelEnemy}, Shape{{"Aim", FcVector2Dto}} + enemy);
    Add({PlayerState}, {{"Position", FcVector2Dto},
                        {"Velocity", FcVector2Dto},
                        {"Direction", FcVector2Dto},
                        {"IsForwardRun", FcBooleanDto}});
    // The name OwnerId matters beyond this table: ServerGameSessionBase compares the property's
    // name with it to skip changes that a client sends. A new name has to be changed there as
    // well, or clients could set the owner.
    Add({EntityTypeCode::Input}, {{"FrameIdx", FcInt32Dto, ToServerOnly},
                                  {"OwnerId", FcByteDto},
                                  {"WalkAxis", FcVector2Dto, ToServerOnly},
                                  {"PerkAxis", FcVector2Dto},
                                  {"AttackAxis", FcVector2Dto},
                                  {"AttackAxisCurrentType", FcActiveAttackAxisDto},
                                  {"AttackAxisState", FcInputAxisStateDto},
                                  {"PerkAxisState", FcInputAxisStateDto},
                                  {"ShootWasMade", FcBooleanDto, ToServerOnly}});
}

void Table::AddObjects() {
    const Shape collector = Shape{{"CollectorInfoId", FcInt32Dto},
                                  {"CollectedCount", FcInt32Dto},
                                  {"ForceDestroy", FcBooleanDto},
                                  {"IsCollecting", FcBooleanDto}} +
                            _actor;
    Add({Collector, PushedCollector}, collector);
    // The first four members repeat those of collector on purpose of order: Shape{…} + collector
    // would put the two extra ones in front and move CollectorInfoId from 1 to 3. Written out, the
    // four keep ids 1 to 4, the extra ones get 5 and 6, and _actor follows with 7 to 9.
    Add({PulledCollector}, Shape{{"CollectorInfoId", FcInt32Dto},
                                 {"CollectedCount", FcInt32Dto},
                                 {"ForceDestroy", FcBooleanDto},
                                 {"IsCollecting", FcBooleanDto},
                                 {"VudovaSpeedModifier", FcInt32Dto},
                                 {"MovementSpeed", FcInt32Dto}} +
                               _actor);
    Add({PulledCollectorGoalZone}, {{"ZoneInfoId", FcInt32Dto}});
    Add({PushedCollectorCheckpoint}, Shape{{"InfoId", FcInt32Dto}} + _actor);
    Add({HotSpotCollector},
        Shape{{"CollectorInfoId", FcInt32Dto}, {"Capacity", FcInt32Dto}, {"IsCollecting", FcBooleanDto}} +
            _actor);
    Add({HotSpotCollectorTeamScore}, {{"CollectorId", FcInt32Dto},
                                      {"TeamId", FcByteDto},
                                      {"CurrentScore", FcInt32Dto},
                                      {"MaxScore", FcInt32Dto}});

    Add({PlayerCollectorPipe}, {{"Collector", FcICollectorDto}, {"Player", FcPlayerDto}});
    Add({MurbleReceiverGravePipe}, {{"Grave", FcGraveDto}, {"Receiver", FcIVudovazReceiverDto}});
    Add({SenderToReceiverMurblePipe}, {{"Sender", FcIVudovazSenderDto}, {"Receiver", FcIVudovazReceiverDto}});

    Add({Grave}, Shape{{"ResourceAmount", FcInt32Dto},
                       {"IsTransferring", FcBooleanDto},
                       {"ForceDestroy", FcBooleanDto},
                       {"GraveDefId", FcInt32Dto}} +
                     _actor);
    Add({Obstacle},
        Shape{{"ObstacleDefId", FcInt32Dto}, {"Scale", FcVector2Dto}, {"Rotation", FcSingleDto}} + _actor);
    Add({Pickup}, Shape{{"PickupDefId", FcInt32Dto},
                        {"Velocity", FcVector2Dto},
                        {"PickedBy", FcActorDto},
                        {"IsPulledByMagnet", FcBooleanDto}} +
                      _actor);
    Add({Trap},
        Shape{{"TrapDefId", FcInt32Dto}, {"TriggeredByNetId", FcByteDto}, {"Scale", FcVector2Dto}} + _actor);
    Add({EnemyTrap}, Shape{{"Descriptor", FcEnemyTrapDescriptorDto}, {"AoeSize", FcSingleDto}} + _actor);
    Add({EnemyBaitTrap}, Shape{{"Descriptor", FcEnemyBaitTrapDescriptorDto}} + _actor);
    // The nested timer counts as one member, id 2, however many values its record has, so IsDead
    // follows with 3.
    Add({Wall}, Shape{{"Radius", FcSingleDto}, {"TickTimer", FightTickTimer}} + _actor);
    Add({TutorialDoor}, _actor);
    Add({Magnet}, Shape{{"Radius", FcSingleDto}, {"OwnerPlayer", FcPlayerDto}} + _actor);
    Add({StealZone, StealCloud},
        Shape{{"IsStealing", FcBooleanDto}, {"OwnerPlayer", FcPlayerDto}, {"PerkDefId", FcInt32Dto}} +
            _actor);

    // These zones go without _actor, so no position, IsDead or Enabled is synced for them.
    Add({EnemySpawnZone}, {{"SpawnArea", FcRectDto}, {"Capacity", FcInt32Dto}});
    Add({SpecialZombieSpawnZone}, {{"SpawnArea", FcRectDto}});
    Add({EnemyEventSpawnZone}, {{"ConfigId", FcInt32Dto}});

    Add({ActivatableObject}, Shape{{"ConfigId", FcInt32Dto},
                                   {"StateIndex", FcInt32Dto},
                                   {"CurrentActivator", FcActivatorBaseDto}} +
                                 _actor);
    // These have ids 1 to 4 in the touch activator and 2 to 5 in the others, which each put one
    // member in front.
    const Shape activator = {{"Index", FcInt32Dto},
                             {"Owner", FcActorDto},
                             {"Parent", FcActivatorBaseDto},
                             {"ChildIndex", FcInt32Dto}};
    Add({ActivatableObjectActivatorPlayerTouch}, activator);
    Add({ActivatableObjectActivatorHealth}, Shape{{"Health", FcInt32Dto}} + activator);
    Add({ActivatableObjectActivatorTime, ActivatableObjectActivatorPlayerInZone},
        Shape{{"Timer", FightTickTimer}} + activator);
    // The list of node ids has no event, so it reaches a client in snapshots only; Parent and
    // ChildIndex of an activator do have events.
    Add({ActivatableObjectActivatorCompound}, Shape{{"Activators", References}} + activator);
    // StartTime is a plain value with an event of its own, not a nested timer as in the two
    // activators above.
    Add({ActivatableObjectActivatorPlayerInRotatedSector}, Shape{{"StartTime", FcTimeSpanDto}} + activator);
}

void Table::AddMatch() {
    // Two members stand on a line and the ids run across, not down: GameModeLogic is 1, MatchTimer
    // 2, IsActive 3, and State comes last with 6. DevModeGameMode puts Leader in front, which
    // makes State 7.
    const Shape gameMode = {{"GameModeLogic", Reference},    {"MatchTimer", Timer},
                            {"IsActive", FcBooleanDto},      {"IsFinished", FcBooleanDto},
                            {"FinalTimerIndex", FcInt32Dto}, {"State", FcMatchStateDto}};
    Add({TutorialGameModeIntro, TutorialGameModeOutro, BattleForVudovazGameMode, FlagCaptureGameMode,
         CoopHotSpotGameMode, CoopLamaGameMode, CoopTrainGameMode, NewbieCollectVudovazGameMode,
         NewbieKillAssistsGameMode},
        gameMode);
    Add({DevModeGameMode}, Shape{{"Leader", FcIPlayerDto}} + gameMode);
    Add({BattleForVudovazGameModeLogic}, {{"Leader", FcPlayerDto},
                                          {"IsFinalTimerStarted", FcBooleanDto},
                                          {"IsLastFinalTimerStarted", FcBooleanDto}});
    Add({FlagCaptureGameModeLogic},
        {{"FlagOwner", FcPlayerDto}, {"OwnerDebuffLevel", FcByteDto}, {"FlagSpeedStage", FcByteDto}});
    Add({CoopLamaGameModeLogic}, {{"TimeTillRespawn", FcInt32Dto}});

    // An empty shape still fills the slot: FindShape gives a pointer to a shape without members,
    // not null, and a snapshot record is the node id alone.
    Add({Arena, EnemySettingsDataProvider, DefaultGameModeLogic, CoopHotSpotGameModeLogic,
         CoopTrainGameModeLogic, NewbieCollectVudovazGameModeLogic, NewbieKillAssistsGameModeLogic},
        {});

    // This and FightTickTimer are the records that timer members nest in their owners' snapshots,
    // so a change here alters the snapshot of each owner too. One counts in time spans, the other
    // in game ticks; StartRetrigger is 3 and IsStarted 4 in both. StartRetrigger is an ordinary
    // synced value, not a signal.
    Add({Timer}, {{"Started", FcTimeSpanDto},
                  {"Duration", FcTimeSpanDto},
                  {"StartRetrigger", FcBooleanDto},
                  {"IsStarted", FcBooleanDto}});
    Add({FightTickTimer}, {{"StartedAtGameTick", FcInt32Dto},
                           {"DurationInGameTicks", FcInt32Dto},
                           {"StartRetrigger", FcBooleanDto},
                           {"IsStarted", FcBooleanDto}});
    Add({TimersService}, {{"GameTick", FcInt32Dto}});

    // Perks travels in snapshots only but takes id 6 all the same, so Input is 7 and State 8.
    Add({BattleProfile}, {{"Team", FcPlayerTeamDto},
                          {"Results", FcPlayerScoresDto},
                          {"RageModel", FcRageModelDto},
                          {"Info", FcProfileDataDto},
                          {"NetId", FcByteDto},
                          {"Perks", References},
                          {"Input", FcInputDTODto},
                          {"State", FcProfileStateDto}});
    // UserBadges has no event, so a change to it during a fight shows up only in a later snapshot.
    Add({ProfileData}, {{"Id", FcInt64Dto},
                        {"Name", FcStringDto},
                        {"Pedestal", FcInt32Dto},
                        {"Grave", FcInt32Dto},
                        {"SkinId", FcInt32Dto},
                        {"MainWeaponDefId", FcInt32Dto},
                        {"RageWeaponDefId", FcInt32Dto},
                        {"PerkDefId", FcInt32Dto},
                        {"Level", FcInt32Dto},
                        {"HasInsurance", FcBooleanDto},
                        {"UserBadges", Badges}});
    Add({RageModelEntity}, {{"CurrentEnergyCount", FcInt32Dto},
                            {"MaxEnergyCount", FcInt32Dto},
                            {"MainWeapon", FcBaseServerWeaponDto},
                            {"RageWeapon", FcBaseServerWeaponDto}});
    Add({PlayerTeam}, {{"Id", FcByteDto}, {"Score", FcInt32Dto}});
    Add({PlayerScores}, {{"Profile", FcBattleProfileDto}, {"TransferredVudovaz", FcInt32Dto}});
    // Both members are signals, so a snapshot tells nothing but the node id, and a client that
    // joins later learns of no earlier call from it.
    Add({ActivityTracker},
        {{"ScoreChanged", SignalActivityRewardParametersDto}, {"PlayerDead", SignalPlayerDeadParametersDto}});
    Add({GameEntityStatsTracker}, {{"StatsSignal", SignalListGameEntityStatDto}});
    Add({CutSceneManager}, {{"CutSceneId", FcInt32Dto}});
}

void Table::AddTutorial() {
    // The one member that the steps share is a signal, so their snapshot records are bare node
    // ids. It has id 1 in the long list below and moves back where a step has signals of its own.
    const Shape step = {{"OnStepStateChanged", SignalScenarioStepStateDto}};
    Add({AutoAttackStickStep,
         HidePlayerVudovazCountStep,
         ManualAttackStickStep,
         MovementStickStep,
         AttackUseGoal,
         GraveCollectGoal,
         VudovazCollectedScenarioGoal,
         VudovazPickedUpScenarioGoal,
         EnemyAgredScenarioGoal,
         EnemyKilledScenarioGoal,
         PerkStickUsageGoal,
         PlayerAtPositionScenarioGoal,
         ActivateRageStepGoal,
         ZombiesQuantityGoalStep,
         DoorRemoveStep,
         KillAliveEnemiesStep,
         WeaponAvailabilityStep,
         RageAvailabilityStep,
         MoveAvailabilityStep,
         PlayerInterruptInputScenarioStep,
         SpawnPlayerAtPositionStep,
         KillAssistRewardStep,
         CollectorAtDistanceScenarioGoal,
         DoorSpawnStep,
         SpawnCollectorStep,
         SpawnVudovazStep,
         SpawnGraveStep,
         SpawnTutorialItemsStep,
         SpawnEnemiesStep,
         DelayScenarioStep,
         UnlimitedRageStep},
        step);
    Add({AnalyticsScenarioStep}, Shape{{"AnalyticsSignal", SignalGameViewEventTutorialStepsDto}} + step);
    // IsDead is a signal with an int argument here, unlike the boolean value of the same name in
    // actors. The two signals take ids 1 and 2, so OnStepStateChanged is 3.
    Add({PlayerDisabledScenarioStep}, Shape{{"IsDead", SignalInt32Dto}, {"IsAlive", SignalInt32Dto}} + step);
    Add({FingerTooltipScenarioStep}, Shape{{"SetupFingerTooltip", SignalFingersTooltipsDto}} + step);
    Add({HintScenarioStep}, Shape{{"UpdateHintModel", SignalHintShowContainerDto}} + step);
    Add({TutorialIntroScenarioStep}, Shape{{"StartSignal", ParameterlessSignalNetEventDto}} + step);
    Add({SkeletonAnimationStep}, Shape{{"PlayAnimations", SignalSeveralSettingsContainerDto},
                                       {"HideAnimations", SignalSeveralAnimationToHideDto}} +
                                     step);
    Add({PickupTutorialItemScenarioStep}, Shape{{"PickedUpItem", SignalPickupTypeDto}} + step);
    // Stands without step, as it has no OnStepStateChanged. Its eight signals have ids 1 to 8, and
    // none of them is part of a snapshot.
    Add({TutorialMatchScenarioManager},
        {{"InitMainHUDRequest", ParameterlessSignalNetEventDto},
         {"SetWeaponAvailable", ParameterlessSignalNetEventDto},
         {"AttackStyleMainWeaponSignal", SignalTutorialBoolBoolParametersDto},
         {"RageVisibilityChanged", SignalBooleanDto},
         {"PerksVisibilitySignal", SignalTutorialBoolBoolParametersDto},
         {"PerksCooldownChangedSignal", SignalPerksCooldownChangedParametersDto},
         {"HideAllMainHudControls", ParameterlessSignalNetEventDto},
         {"ShowMoveStick", SignalBooleanDto}});
}

} // namespace

const Shape* FindShape(EntityTypeCode code) {
    // Built by the first call, while other threads that arrive meanwhile wait, and kept until the
    // program ends. Callers may therefore hold on to the pointers they get.
    static const Table table;
    return table.Find(code);
}

} // namespace Game::Common::Fight::Protocol
