/*
 * Checks how earned resources are counted up on screen while points fly to a purse. The profile
 * changes at once, but the visual profile holds the old value back until ScoringManager plays the
 * sequence for that resource. Frame moves the clock, the scene and the coroutines on together, so
 * shown values can be compared step by step. Stopping, restarting and missing targets must all
 * leave the shown value equal to the real one.
 */
#include "Game/Client/Engine/Scoring/FindTransform.h"
#include "Game/Client/Engine/Scoring/MoveToPoint.h"
#include "Game/Client/Engine/Scoring/ScoringManager.h"
#include "Game/Client/Engine/Scoring/VisualUserProfile.h"
#include "Kit/Base/Time.h"
#include "Kit/Scene/ObjectLayers.h"
#include "Kit/Scene/Stage.h"
#include "tests/Game/Client/UserProfile/PlayerTest.h"

namespace Game::Client::Engine::Scoring {

using enum ResourceType;

/// A title screen with two purses, from which points fly to a third place.
class ScoringTest : public UserProfile::PlayerTest {
protected:
    ScoringTest() {
        Kit::Time::Reset();
        // The layer names have to exist before Add puts objects on "UI".
        Kit::ObjectLayers::SetNames({"Default", "UI"});
        Start = Add("Start", {0, 0});
        Purse = Add("Purse", {100, 0});
        // Sequence 0 is for Vudovaz and sequence 1 for BattlePoints, and tests change them by
        // index. Only changes that come from a battle match.
        for (const auto resource : {Vudovaz, BattlePoints}) {
            auto& one = Config->Sequences.emplace_back();
            one.Context = ScoringContext::TitleScreen;
            one.Resource = resource;
            one.ChangeType = UserProfileChangeType::Battle;
            one.TargetPointDescriptor = "Purse";
            one.Time = 1;
            one.Ease = Tween::EasingFunction::Ease::Linear;
            // The first curve is flat, the second bends by 20 halfway, so points leave the
            // straight line only upwards or downwards.
            one.MovementCurve = {Curve(0), Curve(20)};
            one.UpdateCounterTime = 1;
            // Two points for each sequence. They become children of Start, which is why the tests
            // count its children.
            one.SpawnerConfigBig = {.Prefab = Point(),
                                    .SpawnRootDescriptor = "Start",
                                    .StartPointDescriptor = "Start",
                                    .Count = 2};
        }
        Config->ContextResources.push_back({ScoringContext::TitleScreen, {Vudovaz, BattlePoints}});
        Services.Bind<ScoringConfig>().ToObject(Config);
        Services.Bind<Client::Scoring::IVisualUserProfile>().To<VisualUserProfile>().Single();
        Visual = Services.Resolve<Client::Scoring::IVisualUserProfile>();
        Manager = Services.Create<ScoringManager>();
        // The profile comes first, as the other two start from its values. A restart repeats the
        // same order.
        Profile->Initialize(Entry);
        Manager->Initialize();
        Visual->Initialize();
    }
    ~ScoringTest() override {
        // The manager goes before the objects that it may still be moving.
        Manager.Reset();
        Kit::Stage::Clear();
        Kit::ObjectLayers::SetNames({"Default"});
    }

    static Kit::Handle<Kit::SceneObject> Add(std::string tag, Kit::Vector2 place) {
        const auto object = Kit::SceneObject::Create(tag);
        object->SetTag(tag);
        object->SetLayer("UI");
        object->Transform().SetLocalPosition(place);
        return object;
    }
    // Starts and ends at 0 and reaches the bend in the middle, so a point still begins and lands
    // exactly in place.
    static Kit::Curve Curve(float bend) { return {{{0, 0}, {0.5f, bend}, {1, 0}}}; }
    static Core::Ref<const Kit::ObjectTemplate> Point() {
        constexpr std::string_view Text = R"({ "name": "Point" })";
        // The template is a bare object with a name, so there is nothing for the asset lookup to
        // find.
        return Kit::ObjectTemplate::FromFile(std::as_bytes(std::span(Text)), [](auto...) { return nullptr; });
    }
    // The clock moves first, so that scene and coroutines see the same new time.
    void Frame(float seconds = 0.25f) {
        Kit::Time::Advance(seconds);
        Kit::Stage::Advance();
        Coroutines->Update(seconds);
        Kit::Stage::EndFrame();
    }
    // The change reaches its listeners only when the dispatcher runs. The reason defaults to
    // Battle, which is what the sequences wait for.
    void Earn(ResourceType resource, int amount, UserProfileChangeType why = UserProfileChangeType::Battle) {
        Entry.Resources[resource] += amount;
        Push(why);
        Dispatcher->Run();
    }
    // The value on screen, which may lag behind the one in Entry.
    int Shown(ResourceType resource) const { return Visual->GetResourceValue(resource); }

    Core::Ref<ScoringConfig> Config = Core::Make<ScoringConfig>();
    Core::Ref<Client::Scoring::IVisualUserProfile> Visual;
    Core::Ref<ScoringManager> Manager;
    Kit::Handle<Kit::SceneObject> Start, Purse;
};

TEST_F(ScoringTest, ACounterWaitsForItsPoints) {
    Earn(Vudovaz, 250);
    EXPECT_EQ(Shown(Vudovaz), 100);
    // There is no sequence for this resource, so its value is shown without waiting.
    Earn(ZidaDurudud, 5);
    EXPECT_EQ(Shown(ZidaDurudud), 5);

    bool isDone = false;
    EXPECT_TRUE(Manager->Play(
        ScoringContext::TitleScreen, [&] { isDone = true; }, true));
    std::string counted;
    for (int i = 0; i < 4; ++i) {
        Frame();
        counted += std::to_string(Shown(Vudovaz)) + " ";
    }
    // The counter goes from 100 to 350 in one second, by 62.5 each quarter. 162.5 is shown as 162
    // and 287.5 as 288, as halves go to the even number.
    EXPECT_EQ(counted, "162 225 288 350 ");
    ASSERT_EQ(Start->ChildCount(), 2);
    Start->Child(1)->DestroyNow(); // it counts as arrived
    // Bounded at two more seconds, so a sequence that never ends fails the test and doesn't hang
    // it.
    for (int i = 0; i < 8 && !isDone; ++i) Frame();
    EXPECT_TRUE(isDone);
    EXPECT_FALSE(Manager->IsPlaying());
    EXPECT_EQ(Start->ChildCount(), 0);
    EXPECT_FALSE(Manager->Play(ScoringContext::TitleScreen, nullptr, true)) << "shown already";
}

TEST_F(ScoringTest, WhatCannotBeShownIsSettled) {
    // Only the Vudovaz sequence loses its target. Its value jumps to 350 as soon as it is played,
    // while the battle points go on as usual.
    Config->Sequences[0].TargetPointDescriptor = "Nowhere";
    Earn(Vudovaz, 250);
    Earn(BattlePoints, 300);
    EXPECT_TRUE(Manager->Play(ScoringContext::TitleScreen, nullptr, true));
    EXPECT_EQ(Shown(Vudovaz), 350);
    EXPECT_TRUE(Log.Contains("Unable to find transform by descriptor: Nowhere"));
    Frame();
    Frame();
    EXPECT_LT(Shown(BattlePoints), 300);
    EXPECT_EQ(Start->ChildCount(), 2);
    // Stopping in the middle of the count must not lose the rest: after one more frame the full
    // 300 is shown and the points are gone.
    Manager->StopAll(); // the player leaves the screen
    Frame();
    EXPECT_EQ(Shown(BattlePoints), 300);
    EXPECT_EQ(Start->ChildCount(), 0);
}

TEST_F(ScoringTest, ARestartShowsThePurseAsItIs) {
    Earn(Vudovaz, 250);
    // Changed without Push, so only the new start can bring this value to the screen.
    Entry.Resources[ZidaDurudud] = 7; // earned while nobody listened
    Profile->Initialize(Entry);
    Manager->Initialize();
    Visual->Initialize();
    EXPECT_EQ(Shown(Vudovaz), 350);
    EXPECT_EQ(Shown(ZidaDurudud), 7);
    EXPECT_FALSE(Manager->Play(ScoringContext::TitleScreen, nullptr, true)) << "nothing is left to count";
}

TEST_F(ScoringTest, PointsFlyInABow) {
    const auto point = Add("Point", {0, 0});
    const auto flight = MoveToPoint::AddTo(
        point, Purse->Transform(),
        {.Bend = {Curve(0), Curve(20)}, .Time = 1, .Ease = Tween::EasingFunction::Ease::Linear});
    Frame(0.5f);
    // Halfway in time, the point is halfway along the 100 and at the top of its bow, 20 off the
    // line. At the end the bend is 0 again.
    EXPECT_EQ(point->Transform().LocalPosition().Flat(), (Kit::Vector2{50, 20}));
    Frame(0.5f);
    EXPECT_EQ(point->Transform().LocalPosition().Flat(), (Kit::Vector2{100, 0}));
    EXPECT_TRUE(flight->HasArrived());

    const auto child = Kit::SceneObject::Create("Icon", Purse);
    // The steps are divided by semicolons. The icon has no tag and is found by its name below the
    // purse. One step that leads nowhere makes the whole result null, and so does an empty text.
    EXPECT_EQ(FindTransform("Purse;Icon")->Object(), child);
    EXPECT_FALSE(FindTransform("Purse;Icon;Glow"));
    EXPECT_FALSE(FindTransform(""));
}

} // namespace Game::Client::Engine::Scoring
