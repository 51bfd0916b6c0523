/*
 * Stages a match of two players and reads three screens shown beside the HUD: the one naming the
 * killer, the reddening edges and the opening greeting. The fixture begins the match and lets 0.1
 * seconds of game time pass, so each test starts with both players in place. A test opens a model,
 * shows a view model over it, then changes the model or a player and reads what the view model
 * offers. Time moves only when a test passes frames or updates the coroutines, so the counts of
 * frames and seconds are part of what is checked.
 */
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDHatredViewModel.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDMessageViewModels.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDVignetteViewModel.h"
#include "Game/Client/Engine/Fight/UI/StartingMatch/StartingMatchViewModel.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/ResourcesSystem/IAtlasProvider.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "tests/Game/Client/Engine/Fight/UI/HudStage.h"

namespace Game::Client::Engine::Fight::UI {

using namespace Client::Fight::UI::MainHUD;
using namespace MainHUD;
using Common::Definitions::Models::GameModes::BattleForMurbleConfig;
using Common::Entities::Badges::UserBadgesEntry;
using Common::Entities::Badges::UserBadgesFlags;

/// What lies beside the HUD: the killer, the red edges and the greeting.
class MatchScreensTest : public HudStage {
protected:
    MatchScreensTest() {
        BattleForMurbleConfig config;
        // This number comes back in the greeting, where the {0} of the goal's text becomes 100.
        config.VudovazToCollect = 100;
        Begin<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz, config);
        Own = &AddPlayer(1, 1, 6101, {0, 0});
        Killer = &AddPlayer(2, 2, 6111, {2, 0});
        PassGameTime(0.1);
    }

    // Both point at players that AddPlayer returned by reference; the fixture never deletes them.
    Player* Own;
    Player* Killer;
};

TEST_F(MatchScreensTest, TheKillerStandsOnHisPedestal) {
    auto& profile = *Killer->Profile()->Info();
    profile.SetName("YOU_LABEL");
    profile.SetPedestal(0);
    // Both flags are set, so both kinds of badge must show. The numbers in the badge names are not
    // the raw counts: 3 months give "VipPass 2" and 5 championships give "Champion 3".
    profile.SetUserBadges(UserBadgesEntry{.Flags = static_cast<UserBadgesFlags>(4 | 8) /* a VIP champion */,
                                          .VipMonthsCount = 3,
                                          .ChampionCount = 5});
    const auto model = Open<MainHUDHatredModel>();
    auto screen = Show<MainHUDHatredViewModel>(model);
    // The 2 is the number the killer was added with. The icon goes in ending in "_assist" and is
    // shown ending in "_enabled".
    model->InitFromProfile(2, "Perks-icon_perk_1001_assist", 12);
    const auto figure = screen->Figure()->PlayerSkeletonBuilderResult();
    ASSERT_TRUE(figure) << "he needs no pedestal";
    // Each animation the screen names has to exist in the skeleton that was built.
    for (const auto& animation : screen->Figure()->PlayerAnimationNames())
        EXPECT_TRUE(figure->Front->Body().Data()->FindAnimation(animation)) << animation;
    EXPECT_EQ(screen->Figure()->PedestalImageTexture(), "");
    EXPECT_EQ(screen->EnemyName(), "YOU_LABEL");
    EXPECT_EQ(screen->PerkIcon(), "Perks-icon_perk_1001_enabled");
    EXPECT_EQ(screen->MurblePointsLabel(), "+12");
    EXPECT_EQ(screen->UserBadges()->Badges(),
              (Core::List<std::string>{"VipPass", "VipPass 2", "Champion", "Champion 3"}));
    EXPECT_EQ(screen->UserBadges()->VipPassIcon(), "Badge-icon_badge_vip_2");

    profile.SetPedestal(1099);
    // No player was added as 255, so the screen falls back to the zombie's name and has neither
    // figure nor badges. The trap flag then changes the name, while the timer's label stays the
    // zombie's.
    model->InitFromProfile(255, "", 0);
    EXPECT_FALSE(screen->Figure()->PlayerSkeletonBuilderResult());
    EXPECT_EQ(screen->EnemyName(), "TXT_ZOMBIE_NAME {0}");
    model->SetIsByTrap(true);
    EXPECT_EQ(screen->EnemyName(), "TXT_TRAP_NAME {0}");
    EXPECT_EQ(screen->TimerLabel(), "HATRED_SCREEN_PROGRESS_BAR_LABEL_ZOMBIE {0}");
    EXPECT_FALSE(screen->IsRewarded());
    EXPECT_TRUE(screen->UserBadges()->Badges().empty());
    model->InitFromProfile(2, "", 0);
    EXPECT_EQ(screen->Figure()->PedestalImageTexture(), "") << "there is none";
    profile.SetPedestal(1003);
    // Going to 255 and back makes the second call a change of killer, so the new pedestal is read:
    // 1003 gives "Pedestal_3", whereas 1099 gave no texture.
    model->InitFromProfile(255, "", 0);
    model->InitFromProfile(2, "", 0);
    EXPECT_EQ(screen->Figure()->PedestalImageTexture(), "Pedestal_3");
    const char* atlas = ResourcesSystem::IAtlasProvider::PedestalsAtlas;
    EXPECT_EQ(Resources->References[atlas], 1) << "a match doesn't load them before";
    // The atlas must be released once the model is disposed and the last reference to the screen
    // held here is dropped.
    model->Dispose();
    screen = nullptr;
    EXPECT_FALSE(Resources->References.contains(atlas));
}

TEST_F(MatchScreensTest, TheEdgesReddenWithEachHitAndInNeed) {
    const auto edges = Show<MainHUDVignetteViewModel>(Open<MainHUDVignetteModel>());
    // A frame lasts a twentieth of a second here: 5 frames are the quarter of a second named
    // below.
    const auto pass = [this](int frames) {
        for (; frames > 0; --frames) Frame();
    };
    pass(1);
    Own->ImpactHealthReceived().Call(true);
    pass(5);
    EXPECT_NEAR(edges->VignetteAlpha(), 0.15, 0.01) << "a quarter of a second later";
    pass(6);
    EXPECT_EQ(edges->VignetteAlpha(), 0);

    // The threshold itself is still calm; the beat starts one point of health below it.
    const int quarter = static_cast<int>(std::ceil(Match->GetCurrentPlayer()->MaxHealth() / 4));
    Own->SetHealth(quarter);
    pass(12); // the loss itself is a hit
    EXPECT_EQ(edges->VignetteAlpha(), 0);
    Own->SetHealth(quarter - 1);
    // 29 frames are 1.45 seconds, just short of a beat, and the 3 after them lead to 1.6 seconds,
    // just past it.
    pass(29);
    EXPECT_LT(edges->VignetteAlpha(), 0.05);
    pass(3);
    EXPECT_GT(edges->VignetteAlpha(), 0.28) << "it beats every second and a half";
    pass(15);
    Own->SetHealth(quarter - 2);
    // This is frame 58 since the beat began, or 2.9 seconds, before an undisturbed second beat
    // would fall at 3. A lone hit had faded to 0 after 11 frames, so the flash of this loss
    // doesn't explain the glow.
    pass(11);
    EXPECT_GT(edges->VignetteAlpha(), 0.15) << "it has begun anew";
}

TEST_F(MatchScreensTest, TheGreetingTellsTheGoalAndCountsTheMatch) {
    Localizer->Texts["MAIN_HUD_MATCH_GOAL_GET_VUDOVAZ_LABEL"] = "Be the first with {0}!";
    const auto model = Open<Client::Fight::UI::StartingMatch::StartingMatchModel>();
    const auto greeting = Show<StartingMatch::StartingMatchViewModel>(model);
    const auto banners = Open<MainHUDMessageContainerModel>();
    // The container has to know the greeting, or it could not hold back its banners while the goal
    // is shown.
    banners->Greeting = model;
    model->Start();
    EXPECT_EQ(Prefs->GetInt("BattleCount"), 1);
    EXPECT_EQ(std::get<int>(Analytics->Shared.at(Analytics::SharedProperty::BattlesStarted)), 1);
    EXPECT_TRUE(Events->Last<Analytics::GameViewEventMatchStartCountdownZero>());
    Core::Client::GameEventSystem::Publish(Client::Fight::GameEvents::MainHUD::GameEventMainHUDMessage{});
    // An update of 0 lets waiting coroutines take a step without any time passing.
    Coroutines->Update(0);
    EXPECT_TRUE(greeting->IsMatchGoalShown());
    EXPECT_EQ(greeting->MatchGoalLabel(), "Be the first with 100!");
    Coroutines->Update(1.9f);
    EXPECT_EQ(banners->Messages.Count(), 0u) << "a banner would cover the goal";
    // 1.9 and 0.15 make 2.05 seconds, just past the end of the goal. The model stays initialized
    // for about as long again.
    Coroutines->Update(0.15f);
    EXPECT_FALSE(greeting->IsMatchGoalShown());
    EXPECT_TRUE(Events->Last<GameViewEvents::GameViewEventBattleStart>());
    EXPECT_TRUE(model->IsInitialized());
    Coroutines->Update(0);
    EXPECT_EQ(banners->Messages.Count(), 1u);
    Coroutines->Update(2.05f);
    EXPECT_FALSE(model->IsInitialized());
}

} // namespace Game::Client::Engine::Fight::UI
