/*
 * Checks how views are given to the models of a fight, reused and ended, with a small view of a
 * pickup and a binder that makes it known. Creating a pickup gives it a view, the view's rules
 * copy the position to the scene, and destroying the pickup leaves the view idle for the next one.
 * The tests end scene and fight in both orders and let one rule fail.
 */
#include "Game/Client/Engine/Fight/MatchView/FightView.h"

#include "Game/Client/Fight/Actors/InteractiveObjects/Pickup.h"
#include "tests/Game/Client/Engine/Fight/MatchStage.h"

namespace Game::Client::Engine::Fight::MatchView {

using Client::Fight::Actors::InteractiveObjects::Pickup;
using Common::Base::Vector2;

class PickupMark final : public ModelView<Pickup> {
    CLASS(PickupMark, ModelView<Pickup>)
public:
    // The key is the definition, so an idle view goes to a pickup of the same definition: those
    // warmed for 1 are no use to a pickup of 2.
    static int KeyOf(const Pickup& pickup) { return pickup.PickupDefId(); }
    void SetKey(int) {}
    void Rules(ListenerContext& context) override {
        ModelView::Rules(context);
        ++Starts;
        context.For(*this)
            .On([](const PickupMark& view) {
                return view.Model().Then(
                    [](const Pickup& pickup) { return std::optional(pickup.Position()); });
            })
            .BindToValue([this](std::optional<Vector2> at) {
                if (at) Transform()->SetPosition({at->x, at->y});
            });
        // Fails on purpose above 100, so that a test can see what an error in a rule does to the
        // rest.
        context.For(*this)
            .On([](const PickupMark& view) { return view.Model().Then(&Pickup::Velocity).x; })
            .BindToValue([](float x) {
                if (x > 100) Core::Fail(Core::ErrorKind::Plain, "too fast");
            });
    }
    // Counts the runs of Rules, which must stay at 1 although the view serves two models.
    int Starts = 0;
    int Frames = 0;

protected:
    void OnUpdate() override { ++Frames; }
};
MEMBERS(PickupMark);

class MarkBinder final : public Room::Binder {
    CLASS(MarkBinder, Room::Binder)
public:
    void Rules(ListenerContext& context) override { Bind<PickupMark>(context); }
};
MEMBERS(MarkBinder);

class FightViewTest : public MatchStage {
protected:
    Pickup& Put(int definition, Vector2 at) {
        return Entities().Create<Pickup>([&](Pickup& made) {
            made.SetPickupDefId(definition);
            made.SetPosition(at);
        });
    }
    LiveList<PickupMark> Views() { return Domain().All<PickupMark>(); }

    // Made with the fixture, so the binding is there before a test creates its first pickup.
    MarkBinder& Binder = Entities().Create<MarkBinder>();
};

TEST_F(FightViewTest, ServesOneModelAfterTheOther) {
    Binder.Warm<PickupMark>(1, 2);
    ASSERT_EQ(Views().size(), 2u);
    Frame();
    auto& first = Put(1, {1, 2});
    // The test counts on the second of the warmed views being handed out first.
    auto& view = *Views()[1];
    EXPECT_EQ(view.Transform()->Position(), Kit::Vector3(1, 2));
    first.SetPosition({3, 4});
    EXPECT_EQ(view.Transform()->Position(), Kit::Vector3(3, 4));
    Frame();
    // One frame ran while the view was idle and one while it had a model; the idle one must not
    // count.
    EXPECT_EQ(view.Frames, 1);

    Entities().Destroy(first);
    EXPECT_FALSE(view.Model());
    EXPECT_FALSE(view.Object()->Active());
    auto& second = Put(1, {5, 5});
    EXPECT_EQ(view.Model(), Link<Pickup>(second));
    EXPECT_TRUE(view.Object()->Active());
    EXPECT_EQ(view.Starts, 1);
    // Takes the last idle view, so the number stays at 2. The next two pickups find none and add a
    // view each.
    Put(1, {0, 0});
    EXPECT_EQ(Views().size(), 2u);
    Put(1, {0, 0});
    Put(2, {0, 0});
    EXPECT_EQ(Views().size(), 4u) << "one more than was warmed, and one of another kind";
}

TEST_F(FightViewTest, SceneAndFightEndInEitherOrder) {
    auto& pickup = Put(1, {1, 2});
    Scene->Unload();
    EXPECT_TRUE(Views().empty());
    pickup.SetPosition({9, 9});
    EXPECT_TRUE(pickup.Node.IsValid());
}

TEST_F(FightViewTest, StaysOnItsSceneAfterTheFight) {
    Put(1, {1, 2});
    // A handle, because it turns false once the view is destroyed, where a reference would dangle.
    const Kit::Handle<PickupMark> view(*Views()[0]);
    EndFight();
    Frame();
    EXPECT_TRUE(view);
    Scene->Unload();
    EXPECT_FALSE(view);
}

TEST_F(FightViewTest, WhatAViewRaisesLeavesTheFightAlone) {
    auto& pickup = Put(1, {0, 0});
    Fight->Core.LoopProvider.Post([&] {
        // The velocity trips the failing rule first; the position set after it must still reach
        // the view.
        pickup.SetVelocity({200, 0});
        pickup.SetPosition({7, 7});
    });
    EXPECT_NO_THROW(Tick());
    EXPECT_EQ(Views()[0]->Transform()->Position(), Kit::Vector3(7, 7));
    EXPECT_NE(TakeErrors().find("too fast"), std::string::npos);
}

} // namespace Game::Client::Engine::Fight::MatchView
