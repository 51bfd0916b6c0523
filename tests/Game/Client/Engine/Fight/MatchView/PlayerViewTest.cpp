/*
 * Follows a player's view through a match: when it is seen, what stands above him, and which
 * effects and sounds his weapon, perks and afflictions bring. Most tests add a player, let time
 * pass until his view is ready, change the model and then look at the scene or the recorded
 * events. Some edit a definition first, to choose the effect or duration they need. The camera,
 * the minimap mark, the messages and the aim are covered too, the last on a stage of its own
 * without a player.
 */
#include "Game/Client/Engine/Fight/GUI/Widgets/PlayerInformer/AimWidget.h"
#include "Game/Client/Engine/Fight/GUI/Widgets/PlayerInformer/PlayerInformerMessagesWidget.h"
#include "Game/Client/Fight/StatusEffectsSystem/StatusEffects.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "tests/Game/Client/Engine/Fight/PlayersStage.h"

#include <gmock/gmock.h>

namespace Game::Client::Engine::Fight::MatchView {

using namespace GameViewEvents;
using Common::Definitions::Models::StatusEffects::StatusEffectType;
using Common::Fight::Input::InputAxisState;
using Common::Fight::WeaponSystem::WeaponServerStates;
using Kit::Vector2;
using testing::ElementsAre;

class PlayerViewTest : public PlayersStage {
protected:
    // Gives the recorded events of one kind in the order they came. The pointers lead into the
    // recorded list, so use them before it is cleared.
    template <class Event> auto Heard() const {
        std::vector<const Event*> heard;
        for (const auto& event : Events->All)
            if (const auto* one = event.As<Event>()) heard.push_back(one);
        return heard;
    }
};

TEST_F(PlayerViewTest, IsSeenAMomentAfterHeHasComeToLife) {
    auto& player = AddPlayer(1, 1, 6101, {2, 1});
    auto& view = Only<PlayerView>();
    EXPECT_EQ(view.Transform()->Position().Flat(), Vector2(2, 1)) << "where a camera can find him";
    PassGameTime(0.1);
    player.SetIsDead(true);
    PassGameTime(0.5);
    EXPECT_FALSE(view.IsEnabled());
    player.SetIsDead(false);
    // After 0.15 s he must still be hidden and after 0.3 s he must be seen, so the delay lies
    // between the two.
    PassGameTime(0.15);
    EXPECT_FALSE(view.IsEnabled());
    PassGameTime(0.15);
    EXPECT_TRUE(view.IsEnabled());
    EXPECT_TRUE(view.Informer()->Object()->Active());
    EXPECT_FALSE(view.Informer()->Name->HasMarkup()) << "players choose their names";
    // Disabling the player hides just what stands above him; his view stays enabled.
    player.SetEnabled(false);
    PassGameTime(0.1);
    EXPECT_TRUE(view.IsEnabled());
    EXPECT_FALSE(view.Informer()->Object()->Active()) << "he has got on the bus";
}

TEST_F(PlayerViewTest, ShowsThatHeCanCarryNoMore) {
    auto& player = AddPlayer(1, 1, 6101, {});
    const int most = player.Profile()->MurbleCapacity();
    const auto text = [&](int murbles) {
        player.SetVudovaz(murbles);
        Tick();
        return Only<PlayerView>().Informer()->Vudovaz->Count->Text();
    };
    EXPECT_EQ(text(0), "0");
    EXPECT_EQ(text(most - 1), fmt::format("{}", most - 1));
    // The limit is added in smaller type once it is reached. With a capacity of 10, 9 reads "9"
    // and 10 reads "10<size=60%>/10</size>".
    EXPECT_EQ(text(most), fmt::format("{}<size=60%>/{}</size>", most, most));
}

TEST_F(PlayerViewTest, CallsForHelpWheneverHisHealthFallsLow) {
    auto& player = AddPlayer(1, 1, 6101, {});
    // 100 and 25 are not low. 19 gives the first call, and 15 none, as he was low already. 30 ends
    // that, so 10 gives the second.
    for (const int percent : {100, 25, 19, 15, 30, 10}) {
        // Rounds up to a whole number: 19 percent of 130 is 24.7, and (2470 + 99) / 100 gives 25.
        player.SetHealth((player.MaxHealth() * percent + 99) / 100);
        Tick();
    }
    EXPECT_EQ(Heard<GameViewEventPlayerLowHP>().size(), 2u);
}

TEST_F(PlayerViewTest, EachShotOfABurstIsSeenAndHeard) {
    auto& player = AddPlayer(1, 1, 6111, {});
    PassGameTime(0.5);
    // Drops what was heard while he appeared, so the sounds below come from the burst alone.
    Events->All.clear();
    const auto weapon = player.ClientWeaponsAdapter()->MainWeapon();
    // Counts active effects; the search leaves out inactive ones unless told otherwise.
    const auto flashes = [] { return Kit::Scene::FindAll<Effects::ParticlesPoolableEffectView>().size(); };
    using enum WeaponServerStates;
    for (const auto state : {Shoot, BurstDelay, Shoot, AfterShootDelay, Idle}) {
        const auto before = flashes();
        weapon->SetCurrentServerState(state);
        Tick();
        EXPECT_EQ(flashes() - before, state == Shoot ? 1u : 0u);
        // Gives the flash time to end. The count taken before the next state is subtracted without
        // a sign, so a flash that ended in between would give a huge number.
        PassGameTime(1);
    }
    std::vector<float> states;
    for (const auto* sound : Heard<GameViewEventWeaponAttackLoop>())
        states.push_back(sound->Cue.Parameters.front().second);
    // One sound for each state: Shoot gives 0, BurstDelay 4, Shoot 0 again, AfterShootDelay 4 and
    // Idle 3.
    EXPECT_THAT(states, ElementsAre(0, 4, 0, 4, 3)) << "the sound begins anew with each shot";
}

TEST_F(PlayerViewTest, ASprayGoesOnUntilTheWeaponRests) {
    auto& look = *Change(Common::Definitions::BaseDataFacade::Instance().WeaponSkinDefs().At(4)).Animations;
    // With no effect for single shots, whatever the search finds is the lasting one.
    look.ShootEffectName = {};
    look.ContinuousShootingEffectName = "fxs_prefabs_battle_blizzard";
    const auto weapon = AddPlayer(1, 1, 6111, {}).ClientWeaponsAdapter()->MainWeapon();
    PassGameTime(0.5);
    using enum WeaponServerStates;
    for (const auto state : {Shoot, BurstDelay, Shoot, AfterShootDelay}) {
        weapon->SetCurrentServerState(state);
        PassGameTime(1);
        // The same count in all four states: a second shot must neither add a spray nor may the
        // pause between shots end it.
        EXPECT_EQ(Kit::Scene::FindAll<Effects::ParticlesPoolableEffectView>().size(), 1u);
    }
    weapon->SetCurrentServerState(Idle);
    PassGameTime(1);
    EXPECT_EQ(Kit::Scene::FindAll<Effects::ParticlesPoolableEffectView>().size(), 0u);
    weapon->SetCurrentServerState(Shoot);
    PassGameTime(0.1);
    // Inactive effects are counted as well, so 1 means that the old effect was taken up again and
    // no second one was made.
    EXPECT_EQ(Kit::Scene::FindAll<Effects::ParticlesPoolableEffectView>(Kit::Inactive::Include).size(), 1u)
        << "the same again";
}

TEST_F(PlayerViewTest, BubblesReachAsFarAsTheirGun) {
    auto& look = *Change(Common::Definitions::BaseDataFacade::Instance().WeaponSkinDefs().At(4)).Animations;
    look.ContinuousShootingEffectName = "fxs_prefabs_battle_burner";
    look.FollowPlayerInsteadOfWeapon = true;
    auto& player = AddPlayer(2, 2, 6111, {2, 1});
    const auto weapon = player.ClientWeaponsAdapter()->MainWeapon();
    // He aims straight up, so an effect ahead of him differs from his position in y alone: 1.21
    // against 1.
    player.Profile()->Input()->SetAttackAxis({0, 1});
    PassGameTime(0.5);
    weapon->SetCurrentServerState(WeaponServerStates::AfterShootDelay);
    PassGameTime(0.1);
    const auto bubbles = Kit::Scene::FindFirst<Effects::BubbleGunEffect>();
    ASSERT_TRUE(bubbles);
    // The bubbles reach 0.8 less than the weapon, and the background is scaled to four times that
    // length. A distance of 5 would give 4.2 and 16.8.
    const float length = weapon->ShootDistance() - 0.8f;
    EXPECT_FLOAT_EQ(bubbles->Particles->Settings.Length, length);
    EXPECT_FLOAT_EQ(bubbles->Background->Settings.SizeFactorY, length * 4);
    EXPECT_EQ(bubbles->Transform()->Position().Flat(), Vector2(2, 1.21f)) << "ahead of him";
    EXPECT_EQ(bubbles->Object()->Get<Kit::SortingGroup>()->SortingOrder, -1) << "behind the player";
}

TEST_F(PlayerViewTest, AFlashIsMirroredWithThePlayer) {
    auto& look = *Change(Common::Definitions::BaseDataFacade::Instance().WeaponSkinDefs().At(1)).Animations;
    look.ShootEffectOffset = {0.3f, 0.2f};
    auto& player = AddPlayer(1, 1, 6101, {});
    PassGameTime(0.5);
    const auto weapon = player.ClientWeaponsAdapter()->MainWeapon();
    for (const float x : {1.0f, -1.0f}) {
        weapon->SetAttackVector({x, 0});
        weapon->SetCurrentServerState(WeaponServerStates::Shoot);
        PassGameTime(0.1);
        // The flash hangs on a muzzle object, and the offset is measured from that object's own
        // parent. Aiming left must turn 0.3 into -0.3 in x and leave 0.2 in y as it is.
        const auto muzzle = Kit::Scene::FindFirst<Effects::ParticlesPoolableEffectView>()->Object()->Parent();
        const auto offset = muzzle->Transform().Position() - muzzle->Parent()->Transform().Position();
        EXPECT_NEAR(offset.X, 0.3f * x, 0.02f);
        EXPECT_NEAR(offset.Y, 0.2f, 0.02f);
        // The weapon rests and time passes so that this flash is gone before the next, as
        // FindFirst could otherwise return the old one.
        weapon->SetCurrentServerState(WeaponServerStates::Idle);
        PassGameTime(1);
    }
    // The aim has length 1, as 0.64 + 0.36 = 1, so its parts can be compared directly with the
    // normalized direction of the flash.
    for (const float x : {0.8f, -0.8f}) {
        weapon->SetAttackVector({x, -0.6f});
        weapon->SetCurrentServerState(WeaponServerStates::Shoot);
        PassGameTime(0.1);
        const auto& flash = *Kit::Scene::FindFirst<Effects::ParticlesPoolableEffectView>()->Transform();
        // Taking the difference of two points removes the position and leaves the direction of the
        // flash's own x axis in the world.
        const auto way = Normalized((flash.ToWorld({1, 0}) - flash.ToWorld({})).Flat());
        EXPECT_NEAR(way.X, x, 0.1f) << "where the gun points";
        EXPECT_NEAR(way.Y, -0.6f, 0.1f);
        weapon->SetCurrentServerState(WeaponServerStates::Idle);
        PassGameTime(1);
    }
}

TEST_F(PlayerViewTest, AWeaponThatHitsAllAroundShowsEachHit) {
    auto& player = AddPlayer(1, 1, 6101, {2, 1});
    auto& club = Entities().Create<Common::Fight::WeaponSystem::SectorDamageWeapon>([&](auto& made) {
        made.SetProfile(*player.Profile());
        made.SetWeaponDefId(2001);
        made.SetWeaponSkinDefId(1);
        made.SetPlayer(player);
    });
    // The weapon is made by hand and given to him as his main weapon; the time that follows lets
    // the view take it up before the hit is raised.
    player.Profile()->RageModel()->SetMainWeapon(club);
    PassGameTime(0.5);
    club.MeleeShotHit().Call();
    const auto hits = Kit::Scene::FindAll<Effects::ParticlesPoolableEffectView>();
    ASSERT_EQ(hits.size(), 1u);
    EXPECT_EQ(hits.front()->Transform()->Position().Flat(), Vector2(2, 1));
}

TEST_F(PlayerViewTest, WhatAfflictsHimIsHeardUntilItEnds) {
    using Client::Fight::StatusEffectsSystem::StatusEffects::StunStatusEffect;
    auto& player = AddPlayer(1, 1, 6101, {});
    PassGameTime(0.5);
    auto& effects = *player.StatusEffectHolderBase()->StatusEffects();
    effects.Set(StatusEffectType::Stun, Entities().Create<StunStatusEffect>());
    // Set and removed without a tick in between, so both the start and the end have to be raised
    // at once.
    effects.Remove(StatusEffectType::Stun);
    std::vector<std::string> loops;
    std::set<uint64_t> sources;
    for (const auto* loop : Heard<GameViewEventPlayerStatusEffectLoop>()) {
        loops.push_back(loop->Cue.IsStart ? loop->Cue.Postfix : "end");
        sources.insert(loop->Cue.SourceId);
    }
    EXPECT_THAT(loops, ElementsAre("Stun/CommonLoop", "Stun/CurrentPlayerLoop", "end", "end"));
    // Four events with two different sources: each end carries the source of a loop that was
    // started. An end with a source of its own would make the number larger.
    EXPECT_EQ(sources.size(), 2u) << "each end is that of a loop";

    EXPECT_TRUE(Heard<GameViewEventCurrentPlayerDeadSnapshot>().empty());
    player.SetIsDead(true);
    player.SetIsDead(false);
    const auto muffled = Heard<GameViewEventCurrentPlayerDeadSnapshot>();
    ASSERT_EQ(muffled.size(), 2u);
    // Death starts the snapshot and coming back to life stops it, so there is one event of each
    // kind.
    EXPECT_TRUE(muffled[0]->Cue.IsStart && !muffled[1]->Cue.IsStart);
}

TEST_F(PlayerViewTest, APerkIsSeenOnItsWayAndWhereItWillWork) {
    AddPlayer(1, 1, 6101, {});
    AddPlayer(2, 2, 6101, {-3, 0});
    PassGameTime(0.5);
    auto& perk = Change(Common::Definitions::BaseDataFacade::Instance().PerkDefs().At(1001));
    auto& launch = Entities().Create<Client::Fight::PerkSystem::PerkLaunchClientDTO>([](auto& made) {
        made.SetApplierEntityPlayerId(1);
        made.SetDefPerkId(1001);
        made.SetTarget({4, 0});
    });
    // Sets the duration before the launch begins and then runs a single frame of 0.3 s. Call it
    // while no launch is on, since setting the flag to true again would be no change.
    const auto launchFor = [&](int milliseconds) {
        perk.AnimationDurationMs = milliseconds;
        launch.SetInLaunching(true);
        Frame(0.3f);
        return Kit::Scene::FindAll<PerkFlyingVisualization>();
    };
    EXPECT_EQ(launchFor(200).size(), 0u) << "too short to be seen";
    launch.SetInLaunching(false);

    const auto flying = launchFor(600);
    ASSERT_EQ(flying.size(), 1u);
    // 0.3 s of 0.6 s is half of the flight from (0, 0) to (4, 0), which gives x = 2; the height
    // comes from the arc, as both ends lie at y = 0.
    const auto at = flying.front()->Transform()->Position();
    EXPECT_NEAR(at.X, 2, 0.5f);
    EXPECT_GT(at.Y, 1) << "over an arc";
    const auto circles = Kit::Scene::FindAll<PerkFinVisualization>();
    ASSERT_EQ(circles.size(), 1u);
    EXPECT_EQ(circles.front()->Transform()->Position().Flat(), Vector2(4, 0));
    EXPECT_EQ(circles.front()->BigCircle->Transform()->LocalScale().X, 1.5f) << "as far as it reaches";
    // The launch ends halfway, so the circle and the flying thing must both vanish without a
    // splash.
    launch.SetInLaunching(false);
    EXPECT_TRUE(Kit::Scene::FindAll<PerkFinVisualization>().empty());
    EXPECT_TRUE(Kit::Scene::FindAll<PerkFlyingVisualization>().empty()) << "it never came down";

    launchFor(600);
    // Two frames of 0.3 s fill the 0.6 s, so now the launch ends after the flight has arrived and
    // the splash is left at the target.
    Frame(0.3f);
    launch.SetInLaunching(false);
    const auto landed = Kit::Scene::FindAll<PerkFlyingVisualization>();
    ASSERT_EQ(landed.size(), 1u);
    EXPECT_TRUE(landed.front()->Splash->Object()->IsActiveInScene()) << "whomever it hits";
    EXPECT_EQ(landed.front()->Transform()->Position().Flat(), Vector2(4, 0));
}

TEST_F(PlayerViewTest, AShieldIsGoneWhenItsTimeIsOver) {
    using Client::Fight::StatusEffectsSystem::StatusEffects::ShieldStatusEffect;
    auto& player = AddPlayer(1, 1, 6101, {});
    PassGameTime(0.5);
    auto& effects = *player.StatusEffectHolderBase()->StatusEffects();
    const auto protect = [&](int durationMs) {
        effects.Set(StatusEffectType::Shield, Entities().Create<ShieldStatusEffect>(
                                                  [&](auto& made) { made.SetDurationMs(durationMs); }));
    };
    // One millisecond short of the 1800 that the vanishing takes: an error is reported and no
    // effect appears.
    protect(1799);
    EXPECT_NE(TakeErrors().find("can't be less than disappear duration 1800"), std::string::npos);
    EXPECT_TRUE(Kit::Scene::FindAll<Effects::EffectView>().empty());
    effects.Remove(StatusEffectType::Shield);

    protect(5000);
    const auto shield = Kit::Scene::FindFirst<Effects::EffectView>();
    // Reads the animation now playing on the first track of the shield.
    const auto plays = [&] {
        return shield->Object()->GetBelow<Kit::SkeletonRenderer>()->Tracks().Current(0)->Name();
    };
    // Vanishing starts at 5000 - 1800 = 3200 ms. At 3.15 s the shield is still idle, at 3.25 s it
    // is vanishing, and at 5.05 s it is gone.
    PassGameTime(3.15);
    EXPECT_EQ(plays(), "idle");
    PassGameTime(0.1);
    EXPECT_EQ(plays(), "disappear");
    PassGameTime(1.8);
    EXPECT_FALSE(shield->Object()->Active());
}

TEST_F(PlayerViewTest, TheClipLiesStraightAfterItHasShaken) {
    AddPlayer(1, 1, 6101, {});
    auto& clips = *Only<PlayerView>().Informer()->Clips;
    clips.Object()->SetActive(true);
    clips.SetClips(3, 2.5f);
    // The material gets four times the number of clips, here 12 for 3, while the filled part is
    // passed on as it is.
    EXPECT_EQ(clips.Fill->Properties().Find(Kit::PropertyId("_ClipsCount"))->X, 12);
    EXPECT_EQ(clips.Fill->Properties().Find(Kit::PropertyId("_FilledClipsCount"))->X, 2.5f);
    clips.SetClips(1, 0.5f);
    clips.Shake();
    // Enough frames for the shaking to end. The position must then be exactly zero, so that no
    // shake leaves the clip a little aside.
    for (int i = 0; i < 10; ++i) Frame();
    EXPECT_EQ(clips.Fill->Transform()->LocalPosition(), Kit::Vector3());
}

TEST_F(PlayerViewTest, TheCameraGlidesFromWhereTheMatchBegins) {
    Room->Id = 70002; // its camera begins at (5.5, 0)
    auto& camera = *Domain().Get<GameCamera>();
    EXPECT_FALSE(camera.IsCameraReady());
    AddPlayer(1, 1, 6101, {-5, 1});
    Frame(0.1f);
    EXPECT_TRUE(camera.IsCameraReady());
    // Each frame of 0.1 s covers half of the way that is left to the player at (-5, 1). From (5.5,
    // 0) that leads to (0.25, 0.5), and from there to (-2.375, 0.75).
    EXPECT_EQ(camera.Transform()->Position(), Kit::Vector3(0.25f, 0.5f, -20));
    Frame(0.1f);
    EXPECT_EQ(camera.Transform()->Position(), Kit::Vector3(-2.375f, 0.75f, -20));
}

TEST_F(PlayerViewTest, ABlurWithoutAScaleLeavesTheCameraItsSize) {
    using Client::Fight::StatusEffectsSystem::StatusEffects::BlurStatusEffect;
    auto& player = AddPlayer(1, 1, 6101, {});
    auto& other = AddPlayer(2, 2, 6111, {3, 0});
    PassGameTime(1);
    // Read after a second, so that the camera has had time to settle before the blur begins.
    const float size = Domain().Get<GameCamera>()->Camera()->Size;
    player.StatusEffectHolderBase()->StatusEffects()->Set(
        StatusEffectType::Blur,
        Entities().Create<BlurStatusEffect>([&](auto& made) { made.SetInitiatorId(other.PlayerNetId()); }));
    PassGameTime(1);
    EXPECT_EQ(Domain().Get<GameCamera>()->Camera()->Size, size);
}

TEST_F(PlayerViewTest, TheMinimapMarksWhoLeadsAndWhoHasTheFlag) {
    AddPlayer(1, 1, 6101, {});
    PassGameTime(0.5);
    auto& mark = *Only<PlayerView>().Informer()->Minimap;
    // Sets the mark and joins the names of the active sprites below it. A renderer without a
    // sprite adds "none", so it shows up in a failure.
    const auto sprites = [&](bool isLeader, bool isFlagOwner) {
        mark.SetMark(isLeader, isFlagOwner);
        std::string names;
        for (const auto& seen : mark.Object()->GetAllBelow<Kit::SpriteRenderer>())
            names += seen->Sprite() ? seen->Sprite()->Name() + " " : "none ";
        return names;
    };
    EXPECT_THAT(sprites(true, false), testing::HasSubstr("crown"));
    EXPECT_THAT(sprites(false, true), testing::HasSubstr("flag"));
    // Without crown or flag the mark shows the picture of the player, whose name contains the 6101
    // he was added with.
    EXPECT_THAT(sprites(false, false), testing::HasSubstr("6101"));
}

TEST_F(PlayerViewTest, WhoComesBackElsewhereHasNotWalkedThere) {
    auto& player = AddPlayer(1, 1, 6101, {2, 1});
    PassGameTime(0.5);
    player.SetIsDead(true);
    PassGameTime(1);
    // He is moved by 5 to the left while dead. Taken for a walk, that jump would give footsteps
    // once he is back.
    player.ServerState()->SetPosition({-3, 0});
    player.SetIsDead(false);
    PassGameTime(0.5);
    EXPECT_TRUE(Only<PlayerView>().IsEnabled());
    EXPECT_TRUE(Heard<GameViewEventPlayerFootsteps>().empty());
}

TEST_F(PlayerViewTest, ShotsAllAroundHimReachEverybody) {
    using enum Common::Fight::Attributes::AttributeType;
    auto& weapon = *AddPlayer(1, 1, 6101, {}).ClientWeaponsAdapter()->MainWeapon();
    // Overrides the base value, so the checks rest on the numbers given here and not on those of
    // the weapon's definition.
    const auto set = [&](auto attribute, float value) {
        using enum Common::Definitions::Models::Attributes::AttributeModifierType;
        const Common::Fight::Attributes::AttributeModifier modifier(
            0, {.ModifierType = OverrideBaseValue, .AttributeType = attribute, .LevelValues = {value}});
        weapon.AttributeSet().AddModifiers({&modifier, 1});
    };
    // The scatter of 270 stays set through all three checks. With it, a burst of four counts as a
    // full circle, while a burst of three keeps its 270.
    const auto angle = [&] { return GUI::Widgets::PlayerInformer::AimWidget::Of(weapon).Angle; };
    set(WeaponShootScatter, 270);
    EXPECT_EQ(angle(), 270);
    set(WeaponBurstCount, 4);
    EXPECT_EQ(angle(), 360);
    set(WeaponBurstCount, 3);
    EXPECT_EQ(angle(), 270) << "there is a gap behind him";
}

TEST_F(PlayerViewTest, MessagesFadeOneAfterTheOther) {
    using namespace GUI::Widgets::PlayerInformer;
    const auto widget = Kit::SceneObject::Create("Messages")->Add<PlayerInformerMessagesWidget>();
    // The pattern from which the widget makes its messages. It lies below the widget but is
    // inactive, so shown() leaves it out.
    const auto pattern = Kit::SceneObject::Create("Assist", widget->Object());
    pattern->SetActive(false);
    const auto view = pattern->Add<PlayerInformerMessagesView>();
    view->Type = PlayerInformerMessageType::KillAssist;
    view->Icon = pattern->Add<Kit::SpriteRenderer>();
    // One entry for each message on show, in order, true once it has become partly transparent.
    const auto shown = [&] {
        std::vector<bool> areFading;
        for (const auto& one : widget->Object()->GetAllBelow<PlayerInformerMessagesView>())
            areFading.push_back(one->Icon->Color.A < 1);
        return areFading;
    };
    const auto pass = [&](int frames) {
        for (int i = 0; i < frames; ++i) Frame(0.01f);
    };
    for (int i = 0; i < 3; ++i) widget->ShowMessage(PlayerInformerMessageType::KillAssist);
    // The steps stop just before and after 0.25 s and 0.5 s: at 0.24 s one message fades, at 0.26
    // s two, at 0.48 s still two, and at 0.52 s the first is gone and the other two are fading.
    pass(24);
    EXPECT_THAT(shown(), ElementsAre(true, false, false));
    pass(2);
    EXPECT_THAT(shown(), ElementsAre(true, true, false));
    pass(22);
    EXPECT_THAT(shown(), ElementsAre(true, true, false));
    pass(4);
    EXPECT_THAT(shown(), ElementsAre(true, true)) << "the first is gone";
    widget->Clear();
    EXPECT_THAT(shown(), ElementsAre());
    widget->ShowMessage(PlayerInformerMessageType::KillAssist);
    // The pattern and three copies: the new message takes up one that was cleared, or there would
    // be five. It must also be opaque again.
    EXPECT_EQ(widget->Object()->GetAllBelow<PlayerInformerMessagesView>(Kit::Inactive::Include).size(), 4u);
    EXPECT_THAT(shown(), ElementsAre(false));
}

// Puts the aim on a bare scene object, so its shape and color can be checked without a player or a
// weapon.
struct AimTest : MatchStage {
    using AimWidget = GUI::Widgets::PlayerInformer::AimWidget;
    using AimCone = GUI::Widgets::PlayerInformer::AimCone;

    Kit::Handle<AimWidget> Aim(AimWidget::Reach reach) {
        return AimWidget::Create(Kit::SceneObject::Create("player"), reach);
    }
    // Finds a part of the aim by the name of its object, even an inactive one; the handle is empty
    // if there is none.
    static Kit::Handle<Kit::SceneObject> Part(const Kit::Handle<AimWidget>& aim, std::string_view name) {
        for (const auto& cone : aim->Object()->GetAllBelow<AimCone>(Kit::Inactive::Include))
            if (cone->Object()->Name() == name) return cone->Object();
        return {};
    }
};

TEST_F(AimTest, ASectorIsRedWhereAShotWouldComeToNothing) {
    const auto aim = Aim({.Distance = 5, .Angle = 360});
    aim->Show(true, InputAxisState::GoodAiming, {1, 0}, false);
    const auto color = [&] { return Part(aim, "ConeBackground")->Get<AimCone>()->Color(); };
    // Green tells the two colors apart: full while the aim is good, and 0 when it is bad.
    EXPECT_EQ(color().G, 1);
    aim->Show(true, InputAxisState::BadAiming, {1, 0}, false);
    EXPECT_EQ(color().G, 0);
    aim->Show(false, InputAxisState::None, {}, false);
    EXPECT_FALSE(aim->Object()->Active());
}

TEST_F(AimTest, HalfAStickThrowsHalfAsFar) {
    const auto aim = Aim({.IsThrown = true, .Distance = 5, .AreaRadius = 1});
    aim->Show(true, InputAxisState::GoodAiming, {0.5f, 0}, false);
    // The area lies at the stick's share of the full distance: 0.5 * 5 = 2.5.
    EXPECT_EQ(Part(aim, "Area")->Transform().LocalPosition().Flat(), Vector2(2.5f, 0));
}

} // namespace Game::Client::Engine::Fight::MatchView
