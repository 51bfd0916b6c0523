/*
 * Runs the server's side of one fight: sets it up, moves it on tick by tick and tells participants
 * what happens. The constructor makes the net players and the fight, lets either the plan's setup
 * or MakeMatch fill it, and puts the session on top. Users are awaited from Join until Enter or
 * Leave. Tick does nothing while they are awaited or once there are results; otherwise it starts a
 * waiting match, updates the loop and sends news to players who have a state. Bots make their own
 * input just before the core logic runs. What goes out passes through the send callback, addressed
 * by participant number.
 */
#include "tools/GameService/Matches/Battle.h"

#include "Core/PlayerProto/Writer.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"
#include "Game/Common/Definitions/Models/CutScenes/CutScenesDef.h"
#include "Game/Common/Definitions/Models/Enemies/EnemyViewDef.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Game/Common/Entities/Quest/QuestClientInfo.h"
#include "Game/Common/Fight/Input/InputManagerEntity.h"
#include "Game/Common/Fight/TimersService.h"
#include "Game/Common/Helpers/CharLeagueLevelCalculator.h"
#include "Game/Server/Fight/Bot/BotEntity.h"
#include "Game/Server/Fight/GameModes/DevModeGameToolConsole.h"
#include "Game/Server/Fight/GameModes/GameModeTable.h"
#include "Game/Server/Fight/Join.h"
#include "Game/Server/Fight/MatchLogic/CutScene/CutSceneManager.h"

namespace Tools::GameService {

using namespace Game::Common::Fight;
using Game::Common::Definitions::Enums::BattleBoosterType;
using Game::Common::Definitions::Enums::IsOnboardMode;
using Game::Server::Fight::BattleProfile;
using Game::Server::Fight::Bot::BotEntity;
using Game::Server::Fight::Bot::BotParameters;
using Game::Server::Fight::MatchLogic::CutScene::CutSceneManager;

// Swallows all statistics. It is registered for fights that a plan's setup makes, so that code
// asking the container for a tracker finds one there.
class Battle::StatsTracker final : public Game::Common::Fight::StatsTracker::IGameEntityStatsTracker {
public:
    void Track(Game::Common::Fight::StatsTracker::GameEntityStatType, const Entity&, Link<Entity>,
               int) override {}

private:
    void Publish() override {}
};

namespace {

/// In turn, so that they don't all want the same at the same time. The characters of the sample content can't
/// carry what bots bring along otherwise.
constexpr BotParameters Tempers[] = {
    {.VudovazAmountToPass = 10, .PerkUseRange = 4},
    // Brings home little and often, and keeps out of trouble.
    {.VudovazAmountToPass = 5,
     .SearchVudovazRange = 8,
     .PerkUseRange = 4,
     .SearchCollectorRange = 9,
     .EnemyRunRange = 3.8f},
    // Fills his pockets, and is after graves and other players.
    {.VudovazAmountToPass = 16,
     .WeaponScatterChance = 0.3f,
     .PerkUseRange = 5,
     .SearchGravesRange = 14,
     .EnemyRunRange = 2.6f},
    // Goes for energy rather than for murbles.
    {.VudovazAmountToPass = 8,
     .SearchVudovazRange = 4,
     .PerkUseRange = 4,
     .SearchCollectorRange = 7,
     .EnemiesCountToUseRage = 2},
};

/// Misses often, and sees only the murbles at his feet: he leaves some.
constexpr BotParameters RivalOfNewcomers = {.VudovazAmountToPass = 12,
                                            .SearchVudovazRange = 1.5f,
                                            .WeaponScatterChance = 0.8f,
                                            .SearchGravesRange = 4};

/// Who meets users in the first class is still learning, too: he sees little, and thinks slowly.
BotParameters AsBeginner(BotParameters temper) {
    // A lower bound wins here: a temper with a range of 8 comes down to 3, while one that sees
    // less than that keeps its own range. The values below replace whatever the temper had.
    temper.SearchVudovazRange = std::min(temper.SearchVudovazRange, 3.0f);
    temper.SearchGravesRange = 5;
    temper.BotDecisionsMsDelay = 1200;
    temper.WeaponScatterChance = 0.8f;
    temper.PerkProbability = 0.2f;
    return temper;
}

// Picks a bot's temper from the mode, his number and his company. The order counts: newcomers'
// modes have their own rival, and the other adjustments apply to a copy from the table, never to
// the table itself.
BotParameters TemperOf(const UserProfileBattleEntry& bot, const BattleRoom& room) {
    if (IsOnboardMode(room.Descriptor->GameModeIdent)) return RivalOfNewcomers;
    // The number wraps around the table: with its four tempers, player 5 gets the one at index 1,
    // and player 8 the one at index 0.
    auto temper = Tempers[bot.NetPlayerId % std::size(Tempers)];
    // There counts only what has been brought, and a spot may lack a single murble.
    if (room.Descriptor->GameModeIdent.Mode == GameModeCode::CoopHotSpot) temper.VudovazAmountToPass = 1;
    // The bot himself is among the players counted, so 1 means that he has no team mates.
    const bool isAlone =
        std::ranges::count(room.Players, bot.TeamId, [](const auto& each) { return each->TeamId; }) == 1;
    const int league =
        Game::Common::Helpers::CharLeagueLevelCalculator::GetCharLeagueLevel(bot.Character->Level, 0);
    // Slowed down only where it helps a user: a bot with team mates would be a burden to them, and
    // in a match of bots alone nobody is learning.
    return isAlone && CountUsers(room) > 0 && league == 1 ? AsBeginner(temper) : temper;
}

/// In a lesson he scores as well, but leaves it to the newcomer to reach the target.
constexpr BotParameters ContentRival = {
    .SearchVudovazRange = 0, .WeaponScatterChance = 0.8f, .PerkUseRange = 0, .SearchGravesRange = 0};

/// What ends a newcomer's lesson; 0 in other matches.
int TargetOfLesson(const BattleRoom& room) {
    using namespace Game::Common::Definitions::Models::GameModes;
    // Without users nobody is being taught, so bots among themselves play on at full strength even
    // in a newcomers' mode.
    if (CountUsers(room) == 0) return 0;
    if (const auto murbles = room.Config.As<NewbieCollectVudovazConfig>()) return murbles->VudovazToCollect;
    if (const auto assists = room.Config.As<NewbieKillAssistsConfig>()) return assists->KillAssistsCount;
    return 0;
}

// Caps how many murbles the player can carry, by a modifier that overrides the total of his
// capacity instead of adding to it. Join calls it before the bot's mind is made.
void SetMostMurbles(BattleProfile& profile, int most) {
    using namespace Game::Common::Fight::Attributes;
    AttributeModifierDef limit{.ModifierType = AttributeModifierType::TutorialTotalOverride,
                               .AttributeType = AttributeType::PlayerMurbleCapacity};
    limit.LevelValues = {static_cast<float>(most)};
    profile.AttributeSet()->AddModifiers(std::array{AttributeModifier(0, limit)});
}

} // namespace

/// Does for its player what a client does for that of its user.
class Battle::Bot {
public:
    // The sticks must exist before the mind, which is initialized with a reference to them. The
    // temper is handed on at once and not kept; a target of 0 means that he never slackens.
    Bot(Game::Server::Fight::Actors::Player& player, const BotParameters& temper, int unreachedTarget)
        : _player(player)
        , _profile(player.Profile())
        , _sticks(player.Node.RavuVeva->Container.Create<Input::InputManagerEntity>(
              [&](Input::InputManagerEntity& sticks) { sticks.SetPlayer(player); }))
        , _unreachedTarget(unreachedTarget) {
        // No client will ever connect for a bot, so the client's share of the player's start is
        // done here.
        player.OnStartClient();
        player.ConnectClientsWeapons();
        _mind = player.Node.RavuVeva->Container.Create<BotEntity>(
            [&](BotEntity& bot) { bot.Initialize(player, *_sticks, temper); });
    }

    // One tick of a bot: the sticks work out the input first, then the player is updated and his
    // movement predicted, as those two steps are to act on this tick's input.
    void Move() {
        // Compares in whole numbers whether the team has a third of the target. With a target of
        // 10, a score of 3 gives 9 and he plays on; a score of 4 gives 12 and he holds back.
        if (_unreachedTarget > 0 && 3 * _profile->Team()->Score() >= _unreachedTarget) {
            // The same mind gets new parameters, with the player and the sticks it already had.
            // Setting the target to 0 afterwards keeps this from being repeated every tick.
            _mind->Initialize(*_mind->Player(), *_sticks, ContentRival);
            _unreachedTarget = 0;
        }
        _sticks->CalculateInput();
        _player->SharedUpdate(true);
        _player->PhysicPredictionUpdate(true);
    }

private:
    Link<Actors::PlayerCommon> _player;
    Link<BattleProfile> _profile;
    Link<Input::InputManagerEntity> _sticks;
    Link<BotEntity> _mind;
    int _unreachedTarget; // 0 once he has enough
};

// Ties the fight's loop to the battle: takes in what clients report, and packs states and events
// for them. It refers to the battle's match and bots instead of copying them, so it sees those
// that exist at the time of an update.
class Battle::Session final : public ServerGameSessionBase {
public:
    explicit Session(Battle& battle) : ServerGameSessionBase(*battle._fight), _battle(battle) {}

    void Receive(const Protocol::ReadyMsg& message, NetPlayer& player) {
        // The client's events go in before a state is prepared, so that the state he asks for with
        // the same message is made after they have been applied.
        ApplyEventsFromClient(
            {message.NetControllersEventDtos.data(), message.NetControllersEventDtos.size()}, player);
        if (message.IsReadyForState) TellAll(player);
    }

    void TellAll(NetPlayer& player) { _battle._send(player.NetPlayerId, PrepareStateForNetPlayer(player)); }

    /// Also when there are none, as while the match is paused: clients keep the latest news back until others
    /// follow.
    void TellNews(NetPlayer& player) {
        // The list is shared by all players and kept between calls, to reuse its memory. Without
        // clearing it, one player would get the events of another.
        _events.clear();
        GetDtoEventsForPlayer(player, _events);
        Protocol::EventsMsg message;
        message.EventsCount = static_cast<int>(_events.size());
        message.Events = Protocol::FormatEvents(_events, _writer);
        message.LastSyncedFrameIdx = player.LastSyncedFrameIdx;
        _battle._send(player.NetPlayerId, message);
    }

private:
    void OnUpdate(int) override {
        // A fight without a match can't be paused, so it always runs. While a match is paused,
        // bots and core logic stand still, but the steps that ignore pauses and the cleanup below
        // go on.
        if (!_battle._match || _battle._match->State() != MatchState::IsPaused) {
            for (auto& bot : _battle._bots) bot.Move();
            ProcessCoreLogic();
        }
        UpdateNonPauseSteppable();
        ProcessCleanup();
    }

    Battle& _battle;
    std::vector<Protocol::NetEventDto> _events;
    Core::PlayerProto::Writer _writer;
};

// Builds in order of need: the players before the fight that takes them, the fight before its
// contents, and the session last, as its base is given the fight.
Battle::Battle(BattlePlan plan, Send send) : _plan(std::move(plan)), _send(std::move(send)) {
    auto players = Core::Make<NetPlayerManager>();
    // The server takes part as a net player of its own, besides those of the room.
    players->CreateNetPlayer(NetPlayerManager::ServerNetPlayerId, 0, true);
    for (const auto& player : Room().Players)
        players->CreateNetPlayer(player->NetPlayerId, player->Id, false);
    _fight = std::make_unique<RavuVeva>(Room().BattleTickDuration, players, Side::Server, _plan.Seed);
    if (_plan.Setup) {
        // Has to be in the container before the setup runs, because what the setup creates may
        // look for it. The battle owns the tracker; the service is registered by reference.
        _statsTracker = std::make_unique<StatsTracker>();
        _fight->Container.AddService<Game::Common::Fight::StatsTracker::IGameEntityStatsTracker>(
            *_statsTracker);
        _plan.Setup(*_fight, Room());
    } else {
        MakeMatch();
    }
    _session = std::make_unique<Session>(*this);
}

Battle::~Battle() {
    // Members are destroyed after this body, so the match can still reach the fight and everything
    // in it while it is disposed of.
    if (_match) _match->Dispose();
}

// Fills the fight with a real match. The static parameters come before the game mode, players join
// once the mode exists, and the scenes come last because their manager is given the match.
void Battle::MakeMatch() {
    auto& container = _fight->Container;
    container.Create<TimersService>(); // the first, so that its time has passed for all the others
    container.Create<MatchStaticParameters>([this](MatchStaticParameters& match) {
        match.RoomType = Room().Descriptor->RoomType;
        match.GameMode = Room().Descriptor->GameModeIdent;
        match.Config = Room().Config;
        match.SetLocationId(Room().Descriptor->LocationId);
    });
    _match = Game::Server::Fight::GameModes::CreateGameMode(*_fight, Room().Descriptor->GameModeIdent.Mode);
    // Keeps a copy of the final records. From then on Results has a value, and Tick no longer
    // moves the fight.
    _match->OnFinished.Add([this](const auto& records) { _results = records; });
    _console = std::make_unique<Game::Server::Fight::GameModes::DevModeGameToolConsole>(*_match);
    for (const auto& player : Room().Players) Join(*player);
    AddCutScenes();
}

// Chooses the scenes for the room's game mode and hands them to a manager. Scenes that belong to a
// test group are left out.
void Battle::AddCutScenes() {
    const auto settings = Game::Common::Definitions::BaseDataFacade::Instance().CutScenesDef();
    // No manager is made in this case, which is why Return has to reckon with there being none.
    if (!settings) return;
    std::vector<Core::Ptr<const Game::Common::Definitions::Models::CutScenes::CutSceneDef>> scenes;
    // Restricts just the scenes that stop once a comic has been shown: they need fewer than two
    // users and a match that is no revenge. Scenes with another stop check pass regardless.
    const auto isTold = [&](const auto& scene) { // once, and a match stops for nobody who has company
        return scene.CustomStopCheck !=
                   Game::Common::Definitions::Models::CutScenes::CutSceneStopCheckType::ComicsShowed ||
               (CountUsers(Room()) < 2 && !_plan.IsRevenge);
    };
    for (const auto& scene : settings->CutScenes)
        if (scene->GameModeIdent() == Room().Descriptor->GameModeIdent && scene->AbTestGroup.empty() &&
            isTold(*scene))
            scenes.push_back(&*scene);
    _fight->Container.Create<CutSceneManager>().Init(scenes, settings->NonUniqueCutSceneDelayMs, *_match);
}

// Brings one player of the room into the fight, described by his profile entry. Bots get a mind
// and start acting at once; users go on the list of those awaited.
void Battle::Join(const UserProfileBattleEntry& player) {
    const auto describe = [&](ProfileData& data) {
        const auto& character = *player.Character;
        data.SetId(player.Id);
        data.SetName(player.Name.String());
        data.SetPedestal(character.Pedestal);
        data.SetGrave(character.Grave);
        data.SetSkinId(character.Skin);
        data.SetMainWeaponDefId(character.MainWeapon);
        data.SetRageWeaponDefId(character.RageWeapon);
        data.SetPerkDefId(character.Perk);
        data.SetLevel(character.Level);
        // Taken from the boosters in the room's entry as the match is made. A later change reaches
        // the profile through SetInsurance.
        data.SetHasInsurance(player.Boosters.Contains(BattleBoosterType::VudovazInsurance));
        data.SetUserBadges(player.Badges);
    };
    auto& joined = Game::Server::Fight::Join(*_fight, {.NetId = player.NetPlayerId,
                                                       .TeamId = player.TeamId,
                                                       .IsEmbeddedBot = IsBot(player),
                                                       .Describe = describe});
    if (IsBot(player)) {
        // The target serves twice: it limits what the bot can carry, and tells him when to
        // slacken. For a target of 10 the limit is 10 * 2 / 3, which is 6 in whole numbers, so one
        // full load can't win the lesson.
        const int target = TargetOfLesson(Room());
        // Some murbles lie where he goes anyway.
        if (target > 0 && Room().Descriptor->GameModeIdent.Mode == GameModeCode::BattleNewbieCollectVudovaz)
            SetMostMurbles(*joined.Profile(), target * 2 / 3);
        _bots.emplace_back(joined, TemperOf(player, Room()), target);
    } else {
        _awaited.insert(player.NetPlayerId);
    }
}

void Battle::Receive(uint8_t participant, const PlayerMessage& message) {
    auto& player = _fight->Domain.NetPlayerManager->GetNetPlayerByNetPlayerId(participant);
    // Other kinds of messages are dropped without an error.
    if (const auto* ready = dynamic_cast<const Protocol::ReadyMsg*>(&message))
        _session->Receive(*ready, player);
}

// Harmless when repeated, or for somebody who isn't awaited: the erasure then finds nothing.
void Battle::Enter(uint8_t participant) {
    _awaited.erase(participant);
}

void Battle::SendAnew(uint8_t participant) {
    auto& player = _fight->Domain.NetPlayerManager->GetNetPlayerByNetPlayerId(participant);
    // Somebody without a state is left out, as he gets everything anyway when he reports that he
    // is ready for it.
    if (player.HasState) _session->TellAll(player);
}

// Whoever leaves before the start no longer holds up the others. Without a state he gets no more
// news, but his character stays in the fight.
void Battle::Leave(uint8_t participant) {
    _awaited.erase(participant);
    _fight->Domain.NetPlayerManager->GetNetPlayerByNetPlayerId(participant).HasState = false;
    SetState(participant, ProfileState::NotInGame);
}

// Readies the fight for somebody who comes back with a fresh client. His state flag stays down, so
// that no news reaches him before he has asked for the whole state.
void Battle::Return(uint8_t participant) {
    _fight->Domain.NetPlayerManager->GetNetPlayerByNetPlayerId(participant).HasState = false;
    SetState(participant, ProfileState::Connected);
    // A lesson stands still again until Enter is called for him, even when it had long begun.
    if (IsLesson()) _awaited.insert(participant);
    // A window may have held the match, and is gone. A scene goes on, and ends by itself; but for one that
    // waits for his perk: he gets his controls only once the match goes on.
    const auto scenes = _fight->Domain.Get<CutSceneManager>();
    // An identifier of 0 means that no scene is running. With more than one user in the room
    // SetPause refuses, so nothing happens then.
    if (!scenes || scenes->CutSceneId() == 0 || scenes->WaitsForPerk()) SetPause(false);
}

// Looks through the profiles by net number; when none fits, nothing changes.
void Battle::SetState(uint8_t participant, Game::Common::Fight::ProfileState state) {
    for (const auto profile : _fight->Domain.All<BattleProfile>())
        if (profile->NetId() == participant) profile->SetState(state);
}

void Battle::SetInsurance(uint8_t participant, bool isInsured) {
    for (const auto profile : _fight->Domain.All<BattleProfile>())
        if (profile->NetId() == participant) profile->Info()->SetHasInsurance(isInsured);
}

bool Battle::SetPause(bool isPaused) {
    // Users are counted by the room and not by who is present: in a match of two, the one who
    // stays behind still can't pause. A fight without a match yields false.
    return _match && CountUsers(Room()) == 1 && _match->SetPause(isPaused);
}

void Battle::RunCommand(uint8_t participant, DevModeGameToolCommandCode command) {
    const auto& players = *_fight->Domain.NetPlayerManager;
    // The console exists only beside a match, so commands to a fight made by a setup have no
    // effect.
    if (_console) _console->RunCommand(players.GetNetPlayerByNetPlayerId(participant).PlayerId, command);
}

bool Battle::IsLesson() const {
    return Game::Common::Definitions::Enums::IsNewbieMode(Room().Descriptor->GameModeIdent.Mode);
}

bool Battle::WaitsForUsers() const {
    // A fight made by a setup waits as well: it isn't to run on without anybody to watch it.
    return !_match || IsLesson();
}

bool Battle::HasBegun() const {
    return _match && _match->State() != MatchState::Waiting;
}

// Not a mere question: it counts the ticks spent waiting, so it must be asked once per tick. With
// ticks of 50 ms and a limit of 15 s it holds back 300 ticks and lets the next one through.
bool Battle::IsWaiting() {
    if (!_match || _awaited.empty()) return false;
    // Its scenes hold the match: whoever came to it then would have no controls, for good.
    if (IsLesson()) return true;
    // The state is tested first, so that ticks of a match already under way aren't counted.
    return _match->State() == MatchState::Waiting &&
           ++_ticksWaited * TickDuration.Ticks() <= LongestWait.Ticks();
}

void Battle::Start() {
    // By these names quests know the kinds of zombies.
    using Game::Common::Entities::Quest::QuestZombieLocalizationKeys;
    // Maps the tags of enemies that are also names of the enumeration to their numbers. Other tags
    // are skipped, and a tag shared by several enemies gives the same entry again.
    Core::SlotMap<std::string, int> enemyTags;
    for (const auto& [id, enemy] : Game::Common::Definitions::BaseDataFacade::Instance().EnemyViewDefs())
        for (const auto& tag : enemy->Tags)
            if (const auto kind = Core::ParseEnum<QuestZombieLocalizationKeys>(tag.String()))
                enemyTags[tag.String()] = static_cast<int>(*kind);
    _match->Start(
        {.GameMode = Room().Descriptor->GameModeIdent.Mode, .DurationInSeconds = _plan.DurationInSeconds},
        enemyTags);
}

// Moves the fight on by one tick, unless it is over or still waits for users. Results are tested
// first, so a finished match doesn't count waiting ticks either.
void Battle::Tick() {
    if (_results || IsWaiting()) return;
    // The update below is what advances the loop, so the frame is numbered one ahead: after tick
    // 41 this is 42. Set before Start, it also holds for what the start brings about.
    _fight->Container.CurrentFrameId = _fight->LoopProvider.CurrentTick() + 1;
    if (_match && _match->State() == MatchState::Waiting) Start();
    _fight->LoopProvider.Update();
    // Runs during a pause too, and after the update, so that news includes what this tick has
    // done.
    for (const auto& player : _fight->Domain.NetPlayerManager->Players())
        if (player->HasState) _session->TellNews(*player);
}

} // namespace Tools::GameService
