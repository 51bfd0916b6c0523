/*
 * Checks that an object which is both a scene component and an entity of a fight leaves both when
 * its scene object is destroyed, and that the client's metatype cache can be initialized. FoeView
 * follows the health of a linked Foe through its listener rule, and Selection holds a link to the
 * view. Destroying the scene object runs OnDestroy, which takes the view out of the container and
 * so ends both the rule and the link.
 */
#include "Game/Client/Service/MetatypeCacheService.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "tests/Kit/Scene/TestStage.h"
#include "tests/World/Match.h"

namespace World {
namespace {

using Foe = Enemy<Side::Server>;

/// Stands on a scene and in a fight at once, like everything that is seen of a match.
class FoeView final : public Kit::Component, public Entity, public IListener {
    CLASS(FoeView, Kit::Component, Entity, IListener)
    PROPERTY(Model, Link<Foe>) = {};

public:
    void Rules(ListenerContext& context) override {
        // The rule follows the link as well as the health: without a linked foe there is no value
        // to bind.
        context.For(*this)
            .On([](const FoeView& view) { return view.Model().Then([](Foe& foe) { return foe.Health(); }); })
            .BindToValue([this](int health) { Shown = health; });
    }
    // Without this the container would keep an entity whose scene object is gone, and links to it
    // would still lead there.
    void OnDestroy() override { Entity::Node.RavuVeva->Container.Destroy(*this); }

    int Shown = 0;
};
MEMBERS(FoeView);

class Selection final : public Entity {
    CLASS(Selection, Entity)
    PROPERTY(Selected, Link<FoeView>) = {};
};
MEMBERS(Selection);

class ViewTest : public Kit::TestStage {};

TEST_F(ViewTest, StaysReadableInTheFightAfterItsObject) {
    Server match;
    auto& core = match.Core;
    const auto object = Kit::SceneObject::Create("foe");
    // Must be set before the first FoeView is created. The container then gets its entity from the
    // scene object, so both sides share one instance.
    core.Container.AddCtor<FoeView>([&](const Core::ClassInfo& type) {
        return std::dynamic_pointer_cast<Entity>(Kit::Keep(object->Add(type)).Shared());
    });

    auto& foe = core.Container.Create<Foe>();
    auto& view = core.Container.Create<FoeView>([&](FoeView& made) { made.SetModel(foe); });
    auto& selection = core.Container.Create<Selection>([&](Selection& made) { made.SetSelected(view); });
    foe.SetHealth(7);
    EXPECT_EQ(view.Shown, 7);

    object->DestroyNow();
    EXPECT_FALSE(selection.Selected());
    foe.SetHealth(3);
    // The foe's change to 3 no longer arrives. The view is still read here, so its memory has to
    // outlive the scene object.
    EXPECT_EQ(view.Shown, 7);
    EXPECT_FALSE(view.Node.IsValid());
}

TEST(MetatypeCacheService, FindsAllEntityClassesToFitTheProtocol) {
    // There is nothing to compare: an exception from Initialize is what fails the test.
    Game::Client::Service::MetatypeCacheService().Initialize();
}

} // namespace
} // namespace World
