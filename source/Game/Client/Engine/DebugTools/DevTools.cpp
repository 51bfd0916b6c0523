/*
 * Builds the developer menu from one static table. Each row ties a heading and a list of rooms to
 * factories, which turn the service container into a DevTool: a name, an action and for some an
 * on/off state. GetCommandGroups walks the table, leaves out the rows of other rooms and runs the
 * factories of the rest, so the table itself can be made without a container. The small builders
 * before the table cover the kinds of tool: a function with injected services, a message to the
 * server, a flag in the settings. Tools made by Do keep a reference to the container, which must
 * outlive them.
 */
#include "Game/Client/Engine/DebugTools/DevTools.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Core/Logging/LogManager.h"
#include "Game/Client/Advertising/IAdvertisingManager.h"
#include "Game/Client/App/IAppFrameRate.h"
#include "Game/Client/App/IAppIconChanger.h"
#include "Game/Client/App/IEngineAppAdapter.h"
#include "Game/Client/Contexts/Shop/OfferContext.h"
#include "Game/Client/DebugTools/DevToolSettings.h"
#include "Game/Client/Extensions/Invariant.h"
#include "Game/Client/GameStates/IGameStateMachine.h"
#include "Game/Client/Messaging/IGameServerApi.h"
#include "Game/Client/Quests/IQuestManager.h"
#include "Game/Client/Rooms/IRoomController.h"
#include "Game/Client/SeenEntities/SeenEntitiesManager.h"
#include "Game/Client/Social/IDeepLinkProvider.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/CheatMessages.h"
#include "Game/Common/Protocol/GameModeMessages.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "Kit/Assets/Assets.h"

namespace Game::Client::Engine::DebugTools {

using namespace Common::Protocol;
using Client::DebugTools::DevToolSettings;
using Common::Definitions::Enums::FeatureCodes;
using Common::Definitions::Enums::GameModeCode;
using Core::Dep;
using Core::ILocalPlayerPrefs;
using SeenEntities::SeenCategory;

namespace {

using Tool = std::function<DevTool(Core::Container& services)>;
using Tools = std::vector<Tool>;

// Makes a tool from a plain function whose parameter types say which services it wants. Those are
// looked up at the press and not when the menu is listed, so listing a tool does not touch its
// services. The container is captured by reference and has to be alive whenever the tool is used.
template <class... Services> Tool Do(std::string name, void (*use)(Services...)) {
    return [name, use](Core::Container& services) {
        // The int is the typed number. This kind of tool has no use for it and takes it just to
        // fit the signature of Use.
        return DevTool{.Name = name, .Use = [use, &services](int) {
                           const std::string receiver = "DevTools";
                           const Core::Request request{services, receiver};
                           const Core::Detail::AnyService service{request};
                           // The pack expands to one conversion of the same AnyService for each
                           // parameter, and the target type picks the service. With no parameters,
                           // as for "* Exception", it is empty and the function is called with no
                           // arguments.
                           use(static_cast<Services>(service)...);
                       }};
    };
}
/// A function that gets the services that it names.
template <class F> Tool Do(std::string name, F use) {
    // The unary plus turns a lambda into a function pointer, from which the overload above can
    // deduce Services. It compiles for lambdas without captures alone, so whatever a tool needs
    // must come in as a parameter. The call does not recurse, because the pointer overload is the
    // more specialised match.
    return Do(std::move(name), +use);
}

// Makes a tool that sends a message prepared in advance. The factory and the tool hold their own
// copies, so one table entry can serve many menus. Unlike in Do, the server API is resolved when
// the tool is made and then kept by it.
template <class TMessage> Tool Send(std::string name, TMessage message) {
    return [name, message](Core::Container& services) {
        return DevTool{.Name = name,
                       .Use = [message, api = services.Resolve<Messaging::IGameServerApi>()](int) {
                           // Passes a fresh copy for each press, so the captured message stays as
                           // it was and the tool can be pressed again.
                           api->Send(TMessage(message));
                       }};
    };
}
// What Value means depends on the command: an index for ChangeBattleLocation, a reason for
// QuitRoom, the id of a feature for ToggleFeature. Commands that need no argument leave it at 0.
CheatMetaGameC2S MetaCheat(CheatMetaGameCommandCode command, int value = 0) {
    CheatMetaGameC2S message;
    message.Command = command;
    message.Value = value;
    return message;
}
// For commands whose value is known while the table is built. ActivateOffer gets its value at the
// press and therefore calls MetaCheat itself.
Tool Cheat(std::string name, CheatMetaGameCommandCode command, int value = 0) {
    return Send(std::move(name), MetaCheat(command, value));
}

/// One for each code, under its name.
template <class E, class F> Tools Each(std::initializer_list<E> codes, F make) {
    // The tools keep the order of the codes, so reordering a list in the table reorders the menu.
    // The make function runs here, once for each code, and returns a factory, not a finished tool.
    Tools tools;
    for (const auto code : codes) tools.push_back(make(Core::NameOf(code), code));
    return tools;
}
// These tools differ in nothing but the Command field, so a new battle command needs just its code
// in the table; its label comes from the name of the code.
Tools Commands(std::initializer_list<DevModeGameToolCommandCode> codes) {
    return Each(codes, [](auto name, auto code) {
        CheatDevModeCommandC2S message;
        message.Command = code;
        return Send(name, message);
    });
}

/// Names of switches, and of their flags in the settings.
template <auto Flags> Tools Switches(std::initializer_list<std::pair<const char*, const char*>> switches) {
    Tools tools;
    // The factory captures two pointers and not the text behind them. The strings must live as
    // long as the table, which string literals do.
    for (const auto& [name, flag] : switches)
        tools.push_back([name, flag](Core::Container& services) {
            // Flags is a pointer to member, so one template serves every group of settings:
            // Switches<&S::CommonState> works on the CommonState of the resolved settings. The
            // tool keeps a reference to that group, not a copy, so a press changes what other
            // readers of the settings see.
            auto& flags = services.Resolve<DevToolSettings>().Get()->*Flags; // the services keep them
            // The flag is found by its name at run time. The compiler does not check the strings
            // in the table, so renaming a flag in the settings means changing its string here too.
            const auto& member = flags.Class().Get(flag);
            // Serves both the state shown in the menu and the press, which writes the opposite of
            // what this returns: a flag that reads true is set to false.
            const auto isOn = [&flags, &member] {
                flags.NoteRead_(member.Member());
                return member.Get(Core::Whole(flags)).template Get<bool>();
            };
            return DevTool{
                .Name = name,
                .Use = [&flags, &member, isOn](int) { member.Set(Core::Whole(flags), Core::Value(!isOn())); },
                .IsOn = isOn};
        });
    return tools;
}

/// The server switches it, and tells of it with the profile.
Tool Feature(const std::string& name, FeatureCodes feature) {
    return [name, feature](Core::Container& services) {
        // Runs the factory of the plain cheat at once and then adds a state to the finished tool.
        // A press does no more than send ToggleFeature, while IsOn asks the profile, so the shown
        // state follows the profile and does not flip by the press alone.
        auto tool = Cheat(name, CheatMetaGameCommandCode::ToggleFeature, ToEntityId(feature))(services);
        tool.IsOn = [feature, profile = services.Resolve<UserProfile::UserProfileController>()] {
            return profile->HasFeatures(feature);
        };
        return tool;
    };
}

// Gives nine tools. Index 0 carries no icon number, and 1 to 8 give app_icon_alt_1 to
// app_icon_alt_8, which must match the names that the icon changer knows.
Tools Icons() {
    Tools tools;
    for (int i = 0; i < 9; ++i)
        tools.push_back([icon = i > 0 ? fmt::format("app_icon_alt_{}", i) : ""](Core::Container& services) {
            // The same string is the end of the label and the argument of the press, so what the
            // menu shows is what gets set.
            return DevTool{.Name = "AppIcon: " + icon,
                           .Use = [icon, changer = services.Resolve<Client::App::IAppIconChanger>()](int) {
                               changer->SetAlternateIconName(icon);
                               Core::LogManager::GetLogger("DevTools")->Warn("set app icon: {0}", icon);
                           }};
        });
    return tools;
}

/// Of the next match; -1 leaves them to chance.
Tools Places() {
    using enum CheatMetaGameCommandCode;
    Tools tools = {Cheat("USE DEFAULT location (RND)", ChangeBattleLocation, -1)};
    // These labels show the index just as it is sent, 0 to 9.
    for (int i = 0; i < 10; ++i)
        tools.push_back(Cheat(fmt::format("Next location index {}", i), ChangeBattleLocation, i));
    tools.push_back(Cheat("USE DEFAULT league (RND)", ChangeBattleLeague, -1));
    // League labels count from one while the values count from zero: "Set league 1" sends 0 and
    // "Set league 3" sends 2.
    for (int i = 0; i < 3; ++i)
        tools.push_back(Cheat(fmt::format("Set league {}", i + 1), ChangeBattleLeague, i));
    return tools;
}

/// Takes the number that was typed last, which is also its name.
Tool ActivateOffer() {
    // The number is made once, with the table, and shared by all tools that come from this
    // factory. The label is read from it when a tool is made, so a typed 42 is sent at once but
    // appears as the name in the next list of groups; tools already handed out keep their old
    // label. Before the first use the name is "0".
    return [offer = std::make_shared<int>(0)](Core::Container& services) {
        return DevTool{.Name = std::to_string(*offer),
                       .Use =
                           [offer, api = services.Resolve<Messaging::IGameServerApi>()](int number) {
                               *offer = number;
                               api->Send(MetaCheat(CheatMetaGameCommandCode::ActivateOffer, number));
                           },
                       .TakesNumber = true};
    };
}

// The choice is a template parameter and not an argument, because Do treats each function
// parameter as a service to resolve. SetFrameRate takes its rate in the same way.
template <bool ToTheEnd>
void SkipTutorial(Dep<Messaging::IGameServerApi> api, Dep<Rooms::IRoomController> rooms) {
    SetTutorialShownC2S request;
    request.SkipToEndOnboarding = ToTheEnd;
    // The room is joined in the callback and not right after sending, so the move to Meta waits
    // for the request to call back. The lambda holds its own copy of rooms, since the parameters
    // are gone by then.
    api->Request(request).SetBlocking(true).Send(
        [rooms](const auto&) { rooms->RoomJoin(RoomTypeCode::Meta); });
}

template <int Rate> void SetFrameRate(Dep<Client::App::IAppFrameRate> frameRate) {
    frameRate->SetTargetFrameRate(Rate);
}

void Forget(ILocalPlayerPrefs& prefs, std::initializer_list<const char*> keys) {
    for (const auto* key : keys) prefs.DeleteKey(key);
}

using Command = DevModeGameToolCommandCode;
using Cheats = CheatMetaGameCommandCode;
// These are filled during static initialisation and copied into the table on the first call of
// AllDevTools, so that call has to come after it.
const std::vector<RoomTypeCode> InBattle = {RoomTypeCode::Battle}, InHub = {RoomTypeCode::Meta},
                                InMatches = {RoomTypeCode::Battle, RoomTypeCode::Tutorial},
                                InBoth = {RoomTypeCode::Battle, RoomTypeCode::Meta},
                                InAll = {RoomTypeCode::Battle, RoomTypeCode::Meta, RoomTypeCode::Tutorial};

} // namespace

// Rows may share a category when their rooms or their groups of flags differ; GetCommandGroups
// joins them again. Common, for one, has a row for matches, two for battle and hub, and one that
// adds the tutorial. A tool for other rooms therefore belongs in a row of its own, under the same
// category.
const std::vector<DevToolRow>& AllDevTools() {
    using enum DevToolCategory;
    using S = DevToolSettings;
    // Built on the first call and kept until the program ends, so the returned reference stays
    // valid. The rows hold factories and no services, which lets several filters with different
    // containers share them.
    static const std::vector<DevToolRow> rows = {
        {IOsIcon, InHub, Icons()},
        {Common, InMatches,
         Switches<&S::CommonState>({{"Grid", "ShowGrid"},
                                    {"Obstacles", "ShowObstacles"},
                                    {"Path Obstacles", "ShowPathfindingObstacles"},
                                    {"Traps", "ShowTraps"},
                                    {"Enemy Spawn Zones", "ShowEnemySpawns"}})},
        {DebugInfo, InBoth,
         Switches<&S::DebugInfo>({{"Server API", "ShowGameServerAPI"},
                                  {"FPS", "ShowFPS"},
                                  {"Memory", "ShowMemory"},
                                  {"Enemy Count", "ShowEnemyCount"},
                                  {"Build Info", "ShowBuildInfo"},
                                  {"Ping", "ShowPing"}})},
        {Meta,
         InHub,
         {Do("Reset Rate Us Player Prefs",
             [](Dep<ILocalPlayerPrefs> prefs) {
                 // Removes the stored time as well, which the next tool overwrites instead.
                 Forget(*prefs, {"NeverShowRateUs", "RateUsShowAllowedNextTime", "WasLastRateNegative"});
             }),
          Do("Reset Rate Us Next Time Show Cooldown",
             [](Dep<ILocalPlayerPrefs> prefs) {
                 // Sets the stored time to the present local time, so the moment it names has come
                 // as soon as the button is pressed. The other two keys stay as they are.
                 prefs->SetString("RateUsShowAllowedNextTime",
                                  Extensions::ToStringInvariant(Core::PreciseDateTime::Now().ToLocalTime()));
             }),
          Do("Reset Offer Popup Cooldown",
             [](Dep<ILocalPlayerPrefs> prefs, Dep<Contexts::IOfferContext> offers) {
                 // The stored entry goes first and the live context is reset after it, so the
                 // running game does not have to restart for the change.
                 Forget(*prefs, {"OfferStateInfo"});
                 offers->ResetInfo();
             }),
          Do("Reset New Markers Info",
             [](Dep<SeenEntities::SeenEntitiesManager> seen,
                Dep<UserProfile::UserProfileController> profile) {
                 // Goes through the members of the enum by reflection, so a category added later
                 // is reset too without a change here.
                 for (const auto& category : Core::EnumOf<SeenCategory>().Members())
                     seen->Reset(static_cast<SeenCategory>(category.Value));
                 // Comes after the loop, so that whatever it reads of the seen records has already
                 // been reset.
                 profile->AttentionMarkersCalculator().ValidateNewAttentionMarkersForProfileData();
             }),
          Do("Reset Trophy First View Info",
             [](Dep<ILocalPlayerPrefs> prefs) { Forget(*prefs, {"TrophyIsInfoShown"}); }),
          Do("Reset App Localization Prefs",
             [](Dep<ILocalPlayerPrefs> prefs) { Forget(*prefs, {"OverriddenLocale"}); }),
          Do("Delete Seen New Markers Info",
             [](Dep<ILocalPlayerPrefs> prefs, Dep<UserProfile::UserProfileController> profile,
                Dep<Quests::IQuestManager> quests, Dep<SeenEntities::SeenEntitiesManager> seen) {
                 Forget(*prefs, {"NewEntitiesInfoId"});
                 profile->AttentionMarkersCalculator().ValidateNewAttentionMarkersForProfileData();
                 // Quests go the other way: each one is marked as seen, under the category that
                 // belongs to its type. This tool thus leaves them seen, while the next one
                 // deletes their records.
                 for (const auto& quest : quests->Quests())
                     seen->MarkAsSeen(SeenEntities::ToSeenCategory(quest->Type()), quest->Id());
             }),
          Do("Reset Quests Seen Info",
             [](Dep<ILocalPlayerPrefs> prefs, Dep<SeenEntities::SeenEntitiesManager> seen) {
                 // Touches the three quest categories alone, unlike the reset of new markers,
                 // which covers them all.
                 Forget(*prefs, {"FirstShownEventQuest"});
                 for (const auto category :
                      {SeenCategory::QuestDaily, SeenCategory::QuestSeason, SeenCategory::QuestAny})
                     seen->Delete(category);
             })}},
        {Meta, InHub,
         Switches<&S::MetaSettings>(
             {{"Debug Info(Good|Stuff)", "ShowDebugInfo"}, {"Quest Id", "ShowQuestsId"}})},
        {Ads, InHub,
         Switches<&S::MetaSettings>({{"AM Test Suite", "AdvertisingManagerTestSuiteEnable"},
                                     {"AM Debug Log", "AdvertisingManagerDebugLogEnable"},
                                     {"AM Waterfall Floor", "AdvertisingManagerWaterfallEnable"},
                                     {"Ads Show Info", "AdvertisingManagerIsDebug"}})},
        {Player, InBattle, Switches<&S::PlayerEquipmentState>({{"Player Id", "ShowPlayerId"}})},
        {Player, InBattle,
         Switches<&S::PlayerState>({{"Health", "ShowHealth"},
                                    {"Damage", "ShowDamage"},
                                    {"Speed", "ShowSpeed"},
                                    {"Hits", "ShowHits"},
                                    {"Perk cd", "ShowPerkCooldown"},
                                    {"Perk Radius", "ShowPerkRadius"},
                                    {"Perk Distance", "ShowPerkDistance"},
                                    {"Other Perk Duration", "ShowOtherPerkDuration"}})},
        {PlayerShape, InBattle,
         Switches<&S::PlayerShapeState>({{"Client Pos", "ShowClientPosition"},
                                         {"Server Pos", "ShowServerPosition"},
                                         {"Radius", "ShowRadius"},
                                         {"Move Direction", "ShowMoveDirection"},
                                         {"Attack Radius", "ShowAttackRadius"},
                                         {"Attack Cone", "ShowAttackCone"},
                                         {"Agr Areas", "ShowAgrAreas"},
                                         {"Perk Radius", "ShowPerkRadius"},
                                         {"Body Rect", "ShowBodySize"}})},
        {Zombie, InBattle,
         Switches<&S::ZombieShapeState>({{"Radius", "ShowRadius"},
                                         {"Bullet Body", "ShowBulletBody"},
                                         {"Move Direction", "ShowMoveDirection"},
                                         {"Attack Radius", "ShowAttackRadius"},
                                         {"Attack Cone", "ShowAttackCone"}})},
        {Zombie, InBattle,
         Switches<&S::ZombieState>({{"Health", "ShowHealth"},
                                    {"Damage", "ShowDamage"},
                                    {"Speed", "ShowSpeed"},
                                    {"Hits", "ShowHits"}})},
        {BattleCommon,
         InMatches,
         {Do("Skip Step Tutorial", &SkipTutorial<false>), Do("Skip Tutorial", &SkipTutorial<true>)}},
        {BattleCommon, InBattle,
         Commands({Command::FinishBattle, Command::WinFinishBattle, Command::PauseToggle, Command::GodMode,
                   Command::GiveMeRage, Command::UnlimitedRage, Command::KillAllEnemy,
                   Command::KillAllPlayers, Command::GiveVudovazToAll, Command::SetMatchTimerToMinute,
                   Command::NextLeader, Command::GodEnemy, Command::SpawnDefZombie, Command::StartZombie,
                   Command::StopZombie, Command::SpeedupEnemy, Command::SlowdownEnemy})},
        {StatusEffects, InBattle,
         Commands({Command::ApplyInkOnMe, Command::ApplySleepOnMe, Command::ApplyFreezeOnMe,
                   Command::ApplyWallOnMe, Command::ApplyBaitOnMe, Command::ApplyNemoNetOnMe,
                   Command::ApplySodaCurseOnMe, Command::ApplySodaBlessOnMe, Command::ApplyBlurOnMe})},
        {GameMode, InHub,
         Each({GameModeCode::BattleNewbieCollectVudovaz, GameModeCode::BattleNewbieKillAssist,
               GameModeCode::BattleForVudovaz, GameModeCode::FlagCapture,
               GameModeCode::BattleForVudovazHardcore, GameModeCode::CoopHotSpot, GameModeCode::CoopLama,
               GameModeCode::DevMode},
              [](auto name, auto mode) {
                  // The mode travels in a message of its own and not as a meta cheat. The label is
                  // the name of the enum member, so renaming a mode renames its button.
                  ChangeGameModeC2S request;
                  request.GameMode = mode;
                  return Send(name, request);
              })},
        {MapAndLvl, InHub, Places()},
        {Common,
         InBoth,
         {Do("GC.Collect.0", &Kit::Assets::ReleaseUnused), Do("GC.Collect.1", &Kit::Assets::ReleaseUnused),
          Do("GC.Collect.2", &Kit::Assets::ReleaseUnused),
          Do("Unload Unused Assets", &Kit::Assets::ReleaseUnused),
          Do("Disconnect From Server",
             [](Dep<GameStates::IGameStateMachine> states) {
                 // Goes through the state machine with the code for a changed account, so the game
                 // leaves by its own disconnect state and not by a dropped connection.
                 states->SetDisconnectState(GameStates::DisconnectCodes::AUTH_CHANGE_ACCOUNT);
             }),
          Do("Debug!", [](Dep<Core::ILogger> log) { log->Debug("debug tools debug test text"); }),
          Do("* Warning", [](Dep<Core::ILogger> log) { log->Warn("debug tools warning test text"); }),
          Do("* Exception",
             [] { Core::Fail(Core::ErrorKind::InvalidOperation, "Special test exception to crush game"); }),
          Do("* Stack Overflow", [] { std::abort(); })}},
        {Ads,
         InHub,
         {Do("Launch Test Suite",
             [](Dep<Advertising::IAdvertisingManager> videos) {
                 // The provider is asked for at the press, so the tool acts on whichever one is
                 // current then, even if it changed after the menu was listed.
                 videos->CurrentProvider()->LaunchTestSuite();
             }),
          Do("Validate Integration",
             [](Dep<Advertising::IAdvertisingManager> videos) {
                 videos->CurrentProvider()->ValidateIntegration();
             })}},
        {Common,
         InAll,
         {Do("Fake DeepLink",
             [](Dep<Client::App::IEngineAppAdapter> app) {
                 // The link is whatever text the system clipboard holds, so it has to be copied
                 // before the press. This one is handed to the app adapter, the same object that
                 // reads the clipboard.
                 app->DebugDeepLinkInject(app->SystemCopyBuffer());
             })}},
        {Common,
         InBoth,
         {Do("DeepLink Set [LPP]",
             [](Dep<ILocalPlayerPrefs> prefs, Dep<Client::App::IEngineAppAdapter> app) {
                 // Only stores the clipboard text under this key and activates nothing. It stays
                 // there until "DeepLink Unset [LPP]" deletes the key.
                 prefs->SetString("test_deeplink", app->SystemCopyBuffer());
             }),
          Do("DeepLink Unset [LPP]", [](Dep<ILocalPlayerPrefs> prefs) { Forget(*prefs, {"test_deeplink"}); }),
          Do("DeepLink Force",
             [](Dep<Social::IDeepLinkProvider> links, Dep<Client::App::IEngineAppAdapter> app) {
                 // Hands the text straight to the link provider, without the stored key and
                 // without the adapter's injection.
                 links->DeepLinkActivated(app->SystemCopyBuffer());
             }),
          Do("SetTargetFrameRate 30", &SetFrameRate<30>), Do("SetTargetFrameRate 60", &SetFrameRate<60>),
          Do("SetTargetFrameRate 90", &SetFrameRate<90>), Do("SetTargetFrameRate 120", &SetFrameRate<120>)}},
        {Offer, InHub, {ActivateOffer()}},
        {Features, InHub,
         Each({FeatureCodes::Quests, FeatureCodes::Champs, FeatureCodes::GameModeScreen,
               FeatureCodes::Arsenal, FeatureCodes::TrainingBattle, FeatureCodes::DailyLoginReward,
               FeatureCodes::Squads, FeatureCodes::Friends, FeatureCodes::Shop, FeatureCodes::TrophyRoad,
               FeatureCodes::MurblePass, FeatureCodes::Sharing, FeatureCodes::AdBattleBonus,
               FeatureCodes::Boosters},
              &Feature)},
        {ServerApi,
         {RoomTypeCode::Battle, RoomTypeCode::Tutorial, RoomTypeCode::MatchMaking},
         {Cheat("QuitRoom Timeout", Cheats::QuitRoom,
                static_cast<int>(QuitRoomReason::EnteringTimeoutExceeded))}},
        {ServerApi,
         InHub,
         {Cheat("Reset Tutorial", Cheats::ResetTutorial), Cheat("Hand All Chars", Cheats::HandAllCharacters),
          Cheat("Hand All Inventory", Cheats::HandAllInventory),
          Cheat("Hand All Equip", Cheats::HandAllEquip), Cheat("Reset Hand All", Cheats::ResetHandAll),
          Cheat("Boost Resources", Cheats::BoostResources),
          Cheat("Boost Characters", Cheats::BoostCharacters),
          Cheat("Reset Characters", Cheats::ResetCharacters),
          Do("Start Replay",
             [](Dep<Rooms::IRoomController> rooms) { rooms->RoomJoin(RoomTypeCode::BattleReplay); })}},
    };
    return rows;
}

std::vector<CommandGroup>
DevToolsCommandsFilter::GetCommandGroups(RoomTypeCode room,
                                         Common::Entities::Account::UserRoleCode role) const {
    std::vector<CommandGroup> groups;
    // Plain users get an empty list before a single factory runs, so no service is resolved for
    // them. Any other role passes.
    if (role == Common::Entities::Account::UserRoleCode::User) return groups;
    for (const auto& row : AllDevTools()) {
        // A room that stands in no row ends with an empty list. MatchMaking stands in one row, so
        // it gets ServerApi with the single tool "QuitRoom Timeout".
        if (std::ranges::find(row.Rooms, room) == row.Rooms.end()) continue;
        // Looks for a group that an earlier row opened. Groups thus stand in the order of their
        // first matching row: in Battle, Common comes first, and the later Common rows add to it
        // instead of opening a second heading.
        auto group = std::ranges::find(groups, row.Category, &CommandGroup::Category);
        // Inserting may move the vector's storage, which makes the old iterator invalid, so the
        // one that insert returns has to take its place.
        if (group == groups.end()) group = groups.insert(group, {.Category = row.Category});
        // The factories run anew on each call. That is what brings the name of the offer tool up
        // to date, and it means that asking for the groups resolves services each time.
        for (const auto& make : row.Tools) group->Tools.push_back(make(_services));
    }
    return groups;
}

} // namespace Game::Client::Engine::DebugTools
