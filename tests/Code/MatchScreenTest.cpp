/*
 * Runs a fight with its HUD step by step, feeds it touches, keys, events and status effects, and
 * checks the outcome by expectations, saved pictures or both. Each test calls Start with a mode
 * and its config, opens further views through Manager, and lets time pass with Skip or Frame
 * before it looks. Reopen rebuilds the HUD over the same running fight, so one test can walk
 * through several modes and input schemes. Places measures what is shown as rectangles on the
 * canvas, which lets the overlap test work by numbers on an Outline that draws nothing.
 */
#include "tests/Code/MatchScreen.h"

#include "Game/Client/Engine/Fight/CutScenes/CutSceneManagerView.h"
#include "Game/Client/Engine/Fight/UI/Comics/ComicViewModel.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDHatredViewModel.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDMessageViewModels.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDVignetteViewModel.h"
#include "Game/Client/Engine/Fight/UI/StartingMatch/StartingMatchViewModel.h"
#include "Game/Client/Engine/Fight/UI/Tutorial/TutorialViewModels.h"
#include "Game/Client/Fight/CutScene/CutSceneManager.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"
#include "Kit/Input/Input.h"
#include "Kit/Ui/Canvas.h"
#include "Kit/Ui/UiGroup.h"

namespace Code {

using namespace Game::Common::Definitions::Models::GameModes;
using Game::Client::Fight::GameEvents::MainHUD::GameEventMainHUDMessage;
using Game::Common::Fight::Input::InputManagerEntity;

/// A screen of any size, on which nobody sees anything.
class Outline final : public Kit::Screen {
public:
    // The size is fixed for life. To try another width, a new Outline has to be set as the screen.
    explicit Outline(Kit::Vector2 size) : _size(size) {}
    Kit::Vector2 Size() const override { return _size; }
    std::vector<int> RefreshRates() const override { return {60}; }
    void SetTarget(Core::Ptr<const Kit::Picture>) override {}
    void Clear(Kit::Color) override {}
    void Draw(const Kit::Batch&) override {}
    // There are no pixels to give back, so a test under this screen must judge by rectangles and
    // not by pictures.
    std::vector<Kit::Color32> Read() override { return {}; }
    void Show() override {}

private:
    const Kit::Vector2 _size;
};

/// Played by fingers. Pictures lie below build/hud/.
class MatchScreenTest : public MatchScreen {
protected:
    using MatchScreen::MatchScreen;
    // Takes the bare name and adds folder and ending itself: "flag" becomes hud/flag.png.
    void Save(std::string_view name) { SavePicture(fmt::format("hud/{}.png", name)); }
    /// Anew, for another mode or other hands.
    void Reopen(GameModeCode mode,
                Game::Client::App::InputScheme scheme = Game::Client::App::InputScheme::Touchscreen) {
        // The order matters. The old views go first, then the match gets its core again, and mode
        // and scheme are set before ShowView, so that the new HUD is made under them. The fight
        // itself is not restarted: only the room's mode changes, whatever mode Start was given.
        Manager->ResetLayers();
        Match->SetCore({Fight, &Fight->Core});
        Room->GameMode = mode;
        Platform->Scheme = scheme;
        Hud = Manager->ShowView<MainHUDViewModel>();
        // A failed ASSERT leaves only this function, not the test that called it. A caller that
        // must stop too wraps the call in ASSERT_NO_FATAL_FAILURE, as the tutorial test does.
        ASSERT_TRUE(Hud);
        Hud->SetIsVisible(true);
        // Reports a kill of Players[1] by Players[2], so that there is something to tell in
        // DeathReasons/Report, one of the paths Places looks up.
        Domain().Get<Game::Client::Fight::ActivityTracker>()->PlayerDead().Call(
            {.Victim = *Players[1]->Profile(), .Killer = *Players[2]->Profile()});
        // Opened after the HUD and started at once, because Places also measures its Goal.
        Manager->ShowView<Engine::Fight::UI::StartingMatch::StartingMatchViewModel>()->Start();
        Skip(0.5);
        Frame(0.5);
    }
    /// What is shown where, on the canvas.
    std::map<std::string, Kit::Rect> Places() {
        // Keyed by path, so that a failed expectation can name the part. What is missing or
        // inactive is left out, and the map's size therefore differs from mode to mode.
        std::map<std::string, Kit::Rect> places;
        const auto canvas = Kit::Scene::FindFirst<Kit::Canvas>()->Rectangle();
        const auto hud = canvas->Object()->Find("BattleMain/MainHUD");
        // Paths are relative to BattleMain/MainHUD. A part renamed in the content is not reported
        // here: it just drops out of the map and is no longer checked, so keep the list in step
        // with the scene.
        for (const char* path : {"MovementStick/Stick/Ring",
                                 "AttackStick/Stick/Ring",
                                 "RageMode/Stick/Ring",
                                 "Perk1/Stick/Ring",
                                 "Players/Player",
                                 "Timer",
                                 "Timer/Clock/Bonus",
                                 "Target/Plate",
                                 "Target/Traps",
                                 "Target/Progress",
                                 "Corner/NewAccountButtons",
                                 "CoopTeamScore/Scores/Mine",
                                 "CoopTeamScore/Scores/Theirs",
                                 "LamaTeamScore/Scores/Mine",
                                 "LamaTeamScore/Scores/Theirs",
                                 "LamaTeamScore/PlayersTeam",
                                 "LamaTeamScore/EnemiesTeam",
                                 "Corner/Minimap",
                                 "DeathReasons/Report",
                                 "Corner/BadConnection"})
            if (const auto part = hud->Find(path); part && part->IsActiveInScene())
                places[path] = part->Get<Kit::UiRect>()->In(*canvas);
        // The goal belongs to BattleStarting and not to the HUD, hence the search from the canvas.
        // Its short key is what the overlap test later erases it by.
        if (const auto goal = canvas->Object()->Find("BattleStarting/StartingMatch/Goal"))
            places["Goal"] = goal->Get<Kit::UiRect>()->In(*canvas);
        return places;
    }
};

TEST_F(MatchScreenTest, ThumbsPlay) {
    BattleForMurbleConfig config;
    config.VudovazToCollect = 25;
    Start<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz, config);
    ASSERT_TRUE(Hud);
    // The cast writes into the weapon's definition itself, so whoever reads that definition sees
    // the new aiming type. It has to happen before the touches, as the test expects the shot when
    // the finger is lifted.
    const_cast<Game::Common::Definitions::Models::Inventory::WeaponDef&>(
        *Match->GetCurrentPlayerMainWeapon()->WeaponDef())
        .AimingType = Game::Common::Definitions::Enums::AimingType::InSectorRelease;
    using enum Kit::PointerPhase;
    // Finger 0 lands on the left to walk, finger 1 on the right to attack. Each phase gets a Frame
    // of its own, so that landing, dragging and lifting are handled one after the other.
    Kit::Input::Touch(0, {150, 150}, Began);
    Kit::Input::Touch(1, {1130, 150}, Began);
    Frame(0.05f);
    Kit::Input::Touch(0, {220, 190}, Moved);
    // A drag of (70, 0) is purely sideways, so the attack axis must come out close to (1, 0). The
    // walking finger moves by (70, 40), which is why its x is only held to be above 0.3.
    Kit::Input::Touch(1, {1200, 150}, Moved);
    Frame(0.05f);
    // Fetched once and read again after the fingers are lifted, so it must stay the same live
    // object through all these frames.
    const auto input = Match->GetCurrentInput();
    EXPECT_GT(input->WalkAxis().x, 0.3f);
    EXPECT_EQ(input->AttackAxisState(), Game::Common::Fight::Input::InputAxisState::GoodAiming);
    EXPECT_NEAR(input->AttackAxis().x, 1, 0.01);
    Save("touch");
    // Both fingers end where they last were, so the lift adds no movement of its own.
    Kit::Input::Touch(0, {220, 190}, Ended);
    Kit::Input::Touch(1, {1200, 150}, Ended);
    Frame(0.05f);
    // Letting go turns the good aim into a shot, while the walk axis falls back to exactly zero.
    EXPECT_EQ(input->AttackAxisState(), Game::Common::Fight::Input::InputAxisState::ManualShoot);
    EXPECT_EQ(input->WalkAxis(), Vector2());
    EXPECT_EQ(FirstError(), "");
}

TEST_F(MatchScreenTest, ASceneTellsWhatOneSees) {
    Start<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz, BattleForMurbleConfig());
    Entities().Create<Game::Client::Fight::CutScene::CutSceneManager>().SetCutSceneId(1);
    Skip(0.5);
    Save("hint");
    const auto canvas = Kit::Scene::FindFirst<Kit::Canvas>()->Rectangle();
    // The hint is the first child under the tagged root. In converts its rectangle to the canvas's
    // coordinates, where zero lies in the middle and y grows upwards; the three expectations below
    // rest on that.
    const auto hint =
        Kit::Scene::FindTagged("BattleCutSceneUIRoot")->Child(0)->Get<Kit::UiRect>()->In(*canvas);
    const auto whole = canvas->Own();
    // Min.X + Max.X is twice the distance of the hint's centre from the middle. On a canvas 1280
    // wide the sum must stay below 128, so the centre may be off by less than 64.
    EXPECT_LT(std::abs(hint.Min.X + hint.Max().X), whole.Size.X * 0.1f) << "in the middle";
    EXPECT_GT(hint.Min.Y, whole.Size.Y * 0.25f) << "above what it is about, and above the sticks";
    EXPECT_LT(hint.Max().Y, whole.Max().Y);
    // Only the manager's own object is destroyed here, while the tagged root stays and is looked
    // up again below. The hint hangs under that root, so the manager has to take it down itself.
    Kit::Scene::FindFirst<Game::Client::Engine::Fight::CutScenes::CutSceneManagerView>()->Object()->Destroy();
    Frame(0.05f);
    Frame(0.05f);
    EXPECT_EQ(Kit::Scene::FindTagged("BattleCutSceneUIRoot")->ChildCount(), 0) << "it goes with its match";
}

TEST_F(MatchScreenTest, AFlagMatchAndItsBanners) {
    FlagCaptureConfig config;
    // The config must be complete before Start, which is given it along with the mode.
    config.OneMurbleTimingMs = {3000, 2000, 1000};
    auto& mode = Start<FlagCaptureGameMode>(GameModeCode::FlagCapture, config);
    mode.GameModeLogic()->SetFlagSpeedStage(2);
    // Players[3] is the fourth player, which fits the name "Player 4" in the banner below.
    mode.GameModeLogic()->SetFlagOwner(*Players[3]);
    // Opened before the first event is published, so that the container is already there when the
    // banners come.
    const auto banners = Manager->ShowView<Engine::Fight::UI::MainHUD::MainHUDMessageContainerViewModel>();
    ASSERT_TRUE(banners);
    Skip(0.3);
    Domain().Get<Game::Client::Fight::ActivityTracker>()->PlayerDead().Call(
        {.Victim = *Players[1]->Profile(), .Killer = *Players[2]->Profile()});
    Core::Client::GameEventSystem::Publish(GameEventMainHUDMessage::FlagCapture_OtherGrabbedTheFlag(
        "Player 4", PlayerDescriptor::FromSkinId(6112), {}));
    SetTimeLeft(mode, 9.9);
    Skip(1.2);
    Save("flag");
    // Published only after the first picture is saved, so that "flag" shows the grabbed flag
    // without the bonus.
    Core::Client::GameEventSystem::Publish(GameEventMainHUDMessage::FlagCapture_BonusValue(3));
    Skip(1);
    Save("bonus");
    EXPECT_EQ(FirstError(), "");
}

TEST_F(MatchScreenTest, NothingOverlapsInAnyModeOnAnyScreen) {
    using enum Game::Client::App::InputScheme;
    using enum GameModeCode;
    Start<BattleForVudovazGameMode>(BattleForVudovaz, BattleForMurbleConfig{});
    // A bad connection makes Corner/BadConnection a part to be measured; otherwise its place could
    // be taken unnoticed.
    Ping->IsBad = true;
    // Three widths at a height of 720 give 4:3, 16:9 and 7:3. With the eight pairs of mode and
    // scheme below, that makes 24 layouts.
    for (const float width : {960, 1280, 1680}) {
        // The screen is exchanged before Reopen, so that the HUD is built and laid out for the new
        // width.
        Kit::Drawing::SetScreen(Core::Make<Outline>(Kit::Vector2{width, 720}));
        // The first entry spells out std::pair because the list's type is deduced from it; the
        // others can then be plain braces. A new mode needs only one more entry.
        for (const auto& [mode, scheme] : {std::pair(BattleForVudovaz, Touchscreen),
                                           {BattleForVudovaz, MouseAndKeyboard},
                                           {FlagCapture, Controller},
                                           {CoopHotSpot, Touchscreen},
                                           {CoopLama, Touchscreen},
                                           {BattleNewbieCollectVudovaz, Touchscreen},
                                           {BattleNewbieKillAssist, Touchscreen},
                                           {Tutorial, Touchscreen}}) {
            Reopen(mode, scheme);
            auto places = Places();
            const auto canvas = Kit::Scene::FindFirst<Kit::Canvas>()->Rectangle()->Own();
            // Compares one rectangle with all in places except the one of the same name. The map
            // is captured by reference, so what is erased from it later no longer counts.
            const auto expectFree = [&](const std::string& name, const Kit::Rect& place) {
                for (const auto& [other, taken] : places)
                    EXPECT_FALSE(other != name && place.Overlaps(taken)) << fmt::format(
                        "{} {}: {} lies over {} on a screen of {}", mode, scheme, name, other, width);
            };
            // Two parts that overlap are met twice, once from either side, and so the log names
            // both.
            for (const auto& [name, place] : places) {
                expectFree(name, place);
                EXPECT_TRUE(canvas.Encloses(place)) << name << " is cut off";
            }
            places.erase("Goal");           // which lies over all for a moment
            if (mode == Tutorial) continue; // it has no disc
            // Steps of 15 degrees give 24 spots around the middle of the screen.
            for (int degrees = 0; degrees < 360; degrees += 15) {
                // The spots lie on an ellipse, because the factors apply to width and height
                // separately. On a canvas of 1280 by 720, direction (1, 0) gives (409.6, 0) and
                // (0, 1) gives (0, 194.4).
                const auto middle =
                    canvas.Size * Kit::DirectionAt(static_cast<float>(degrees)) * Kit::Vector2{0.32f, 0.27f};
                // A square of 54 centred on the spot: around x = 409.6 it spans 382.6 to 436.6.
                // Its name is no key in places, so no part is passed over when it is compared.
                expectFree(fmt::format("the disc at {} degrees", degrees),
                           {middle - Kit::Vector2{27, 27}, {54, 54}});
            }
        }
    }
    EXPECT_EQ(FirstError(), "");
}

TEST_F(MatchScreenTest, SteamDriftsAway) {
    using Game::Client::Fight::StatusEffectsSystem::StatusEffects::BlurStatusEffect;
    Start<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz, BattleForMurbleConfig{});
    const auto steam =
        Kit::Scene::FindFirst<Kit::Canvas>()->Object()->Find("BattleMain/MainHUD/Blur")->Get<Kit::UiGroup>();
    auto& effects = *Players[0]->StatusEffectHolder()->StatusEffects();
    // The type is read off a throwaway effect and serves as the key both to add and to remove.
    const auto type = BlurStatusEffect().StatusEffectType();
    effects.Add(type, Entities().Create<BlurStatusEffect>());
    Hud->MainAttackStick()->NoAimingTooLong.Invoke(); // a finger shows how
    Hud->PerkStick()->Blink.Invoke();
    // Five frames of 0.2 make 1.0, by which time the steam must have faded in completely.
    for (int frame = 0; frame < 5; ++frame) Frame(0.2f);
    EXPECT_EQ(steam->Alpha(), 1);
    Save("steam");
    effects.Remove(type);
    Frame(0.05f);
    // The steam must still be on its way out after 0.05 + 0.2 and gone after a further 0.5. A
    // changed fading time therefore has to stay between about 0.25 and 0.75, or these steps must
    // change too.
    Frame(0.2f);
    EXPECT_GT(steam->Alpha(), 0);
    EXPECT_LT(steam->Alpha(), 1);
    Frame(0.5f);
    EXPECT_EQ(steam->Alpha(), 0);
    EXPECT_EQ(FirstError(), "");
}

TEST_F(MatchScreenTest, TheGreetingAndTheKiller) {
    using Game::Common::Entities::Badges::UserBadgesFlags;
    BattleForMurbleConfig config;
    config.VudovazToCollect = 100;
    Start<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz, config);
    // Only Players[2] gets a pedestal, while the badges below go to all players.
    Players[2]->Profile()->Info()->SetPedestal(4002);
    // 4 | 8 | 64 sets three separate flags, 76 in sum, so each greeting has several badges to find
    // room for.
    for (auto* player : Players)
        player->Profile()->Info()->SetUserBadges(Game::Common::Entities::Badges::UserBadgesEntry{
            .Flags = static_cast<UserBadgesFlags>(4 | 8 | 64), .VipMonthsCount = 12});
    const auto greeting = Manager->ShowView<Engine::Fight::UI::StartingMatch::StartingMatchViewModel>();
    ASSERT_TRUE(greeting);
    greeting->Start();
    Skip(0.3);
    Skip(0.7);
    Save("greeting");
    // The greeting is disposed and the HUD hidden, so that neither lies in the pictures of the
    // killer.
    greeting->Dispose();

    Hud->SetIsVisible(false);
    const auto killer = Manager->ShowView<Engine::Fight::UI::MainHUD::MainHUDHatredViewModel>();
    ASSERT_TRUE(killer);
    killer->InitFromProfile(3, "Perks-icon_perk_1001_assist", 12);
    Skip(0.5);
    Save("killer");
    // The same view is filled again instead of being opened anew, so whatever the first call set
    // has to give way. SetEnemyBody then changes it once more for the third picture.
    killer->InitFromProfile(255, "", 0);
    Skip(0.1);
    Save("zombie");
    killer->SetEnemyBody("spines_enemies_fat_body");
    Skip(0.1);
    Save("horned");
    EXPECT_EQ(FirstError(), "");
}

TEST_F(MatchScreenTest, TeamsHaveTheirScores) {
    CoopHotSpotConfig config;
    config.TargetScore = 12;
    Start<CoopHotSpotGameMode>(GameModeCode::CoopHotSpot, config);
    Save("hotspot");
    // The steps of Reopen by hand, without its kill and its greeting, so that the picture shows
    // the scores alone. The fight below is still the one started for CoopHotSpot.
    Manager->ResetLayers();
    Match->SetCore({Fight, &Fight->Core});
    Room->GameMode = GameModeCode::CoopLama;
    // ResetLayers has dropped the former HUD, so the fixture's Hud must be pointed at the new one
    // before it is used.
    ASSERT_TRUE(Hud = Manager->ShowView<MainHUDViewModel>());
    Hud->SetIsVisible(true);
    Skip(0.5);
    Save("lama");
    EXPECT_EQ(FirstError(), "");
}

TEST_F(MatchScreenTest, AStoryIsTold) {
    Start<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz, BattleForMurbleConfig());
    const auto comic = Manager->ShowView<Engine::Fight::UI::Comics::ComicViewModel>();
    ASSERT_TRUE(comic);
    comic->SetComicType(Game::Common::Definitions::Enums::ComicType::Comic1);
    Skip(0.2);
    for (const char* picture : {"comic", "comicend"}) {
        // The comic is handed time directly, apart from what Skip brings. The same step done twice
        // leads to the first picture and then to the end.
        comic->UpdateUnscaledTime(2);
        Skip(0.2);
        Save(picture);
    }
    EXPECT_EQ(FirstError(), "");
}

TEST_F(MatchScreenTest, MouseAndKeys) {
    // Set before Start, so that the HUD is made for mouse and keys from the outset.
    Platform->Scheme = Game::Client::App::InputScheme::MouseAndKeyboard;
    BattleForMurbleConfig config;
    auto& mode = Start<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz, config);
    ASSERT_TRUE(Hud);
    using Game::Client::Fight::StatusEffectsSystem::StatusEffects::InkStatusEffect;
    Players[0]->StatusEffectHolder()->StatusEffects()->Add(InkStatusEffect().StatusEffectType(),
                                                           Entities().Create<InkStatusEffect>());
    mode.GameModeLogic()->SetIsFinalTimerStarted(true);
    mode.GameModeLogic()->SetLeader(*Players[3]);
    SetTimeLeft(mode, 12.9);
    const auto vignette = Manager->ShowView<Engine::Fight::UI::MainHUD::MainHUDVignetteViewModel>();
    ASSERT_TRUE(vignette);
    Skip(1.5);
    Frame();
    // Health is lowered first and the hit announced after it, so that whoever listens finds the
    // new value. A single Frame then passes before the picture, which catches the hit while it is
    // fresh.
    Players[0]->SetHealth(10);
    Players[0]->ImpactHealthReceived().Call(true);
    Frame();
    Save("keys");
    // The key is held down during the Skip. A key is either up or down, so the axis is expected to
    // be exactly (0, 1) and not merely near it.
    Kit::Input::SetKey('w', true);
    Skip(0.1);
    EXPECT_EQ(Match->GetCurrentInput()->WalkAxis(), Vector2(0, 1));
    EXPECT_EQ(FirstError(), "");
}

TEST_F(MatchScreenTest, TheTutorialPointsAtTheControls) {
    using namespace Engine::Fight::UI::Tutorial;
    BattleForMurbleConfig config;
    Start<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz, config);
    Room->Id = 70001;
    auto hints = Manager->ShowView<TutorialHintViewModel>();
    auto finger = Manager->ShowView<TutorialFingerViewModel>();
    ASSERT_TRUE(hints && finger);
    EXPECT_TRUE(Hud->IsInitialized());
    // Sets hints and finger together, waits 5 x 0.25 = 1.25 and saves the picture. Both views are
    // captured by reference, so the lambda follows when they are replaced further down. Each call
    // passes a whole container: a hint that a lesson does not name is left at its default and not
    // carried over from the last lesson.
    const auto show = [&](std::string_view picture, FingersTooltips tooltip, const HintShowContainer& shown) {
        hints->SetHints(shown);
        finger->SetActiveTooltip(tooltip);
        for (int i = 0; i < 5; ++i) Skip(0.25);
        Save(picture);
    };
    using enum FingersTooltips;
    show("tutorial_move", MoveTooltip,
         {.UpperHintSkinName = "emo",
          .UpperHint = "TUTORIAL_HINT_WELCOME",
          .LeftHint = "TUTORIAL_HINT_STICK_MOVE"});
    // Designated initializers must follow the order in which the fields are declared, so a new
    // hint cannot be put in just anywhere.
    show("tutorial_attack", AutoAttackTooltip,
         {.IsUpperHintOnRight = true,
          .UpperHintSkinName = "dislike_angry",
          .UpperHint = "TUTORIAL_HINT_BOT_SPEECH",
          .RightHint = "TUTORIAL_HINT_STICK_TAP_ATTACK",
          .HugeMiddleHint = "TUTORIAL_HINT_TRY_ENEMY_SHOOT"});
    show("tutorial_perk", PerkTooltip,
         {.UpperHintSkinName = "emo",
          .UpperHint = "TUTORIAL_HINT_VUDOVAZ",
          .MiddleHint = "TUTORIAL_HINT_MOVE_PERK_STICK",
          .IsTutorialGoalVisible = true,
          .PerkHint = "TUTORIAL_HINT_PERK_STICK_TAP",
          .TutorialGoalCount = 12});
    show("tutorial_rage", RageTooltip,
         {.UpperHintSkinName = "emo",
          .UpperHint = "TUTORIAL_HINT_SWITCH_WEAPON",
          .RageHint = "TUTORIAL_HINT_STICK_TAP_RAGE"});
    for (const auto& [scheme, device] : {std::pair(Game::Client::App::InputScheme::MouseAndKeyboard, "keys"),
                                         {Game::Client::App::InputScheme::Controller, "pad"}}) {
        // Without a HUD the lessons make no sense, so a failure inside Reopen ends the whole test.
        ASSERT_NO_FATAL_FAILURE(Reopen(GameModeCode::BattleForVudovaz, scheme));
        // Reopen has reset the layers, and the views from before went with them. The new ones must
        // be stored in the same variables, because show reads those.
        hints = Manager->ShowView<TutorialHintViewModel>();
        finger = Manager->ShowView<TutorialFingerViewModel>();
        // "move" with the device "keys" gives tutorial_move_keys, so these pictures do not
        // overwrite the ones made for touch.
        const auto name = [&](const char* lesson) { return fmt::format("tutorial_{}_{}", lesson, device); };
        show(name("move"), MoveTooltip, {.LeftHint = "TUTORIAL_HINT_STICK_MOVE"});
        show(name("attack"), AutoAttackTooltip, {.RightHint = "TUTORIAL_HINT_STICK_TAP_ATTACK"});
        show(name("rage"), RageTooltip, {.RageHint = "TUTORIAL_HINT_STICK_TAP_RAGE"});
        show(name("perk"), PerkTooltip,
             {.MiddleHint = "TUTORIAL_HINT_MOVE_PERK_STICK", .PerkHint = "TUTORIAL_HINT_PERK_STICK_TAP"});
    }
    // The last line is read only when the check fails, and then the log has at least one.
    EXPECT_FALSE(Log.Contains("Error")) << Log.Lines().back();
}

} // namespace Code
