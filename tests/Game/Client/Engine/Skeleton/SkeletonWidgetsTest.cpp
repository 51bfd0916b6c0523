/*
 * Tests the interface parts that hold a skeleton: the fitter that scales it to its parent, the
 * player widget with a front and a back, and the widget that loads by resource id. Rectangle and
 * Body supply the scene objects, and Frame lets the scene catch up where a change takes effect
 * later. Two of the tests turn on order: settings made before the skeleton or the services exist
 * must be kept and applied when they come.
 */
#include "Game/Client/Engine/Skeleton/PlayerSkeletonWidget.h"
#include "Game/Client/Engine/Skeleton/SkeletonConfigurableWidget.h"
#include "Game/Client/Engine/Skeleton/SkeletonGraphicFitter.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Game::Client::Engine::Skeleton {

using Kit::Handle;
using Kit::SceneObject;
using Kit::SkeletonGraphic;
using Kit::UiRect;
using Kit::Vector2;

/// A banner of 300 × 100 that stands on its lower left corner.
constexpr const char* Banner = R"({
    "bones": [ { "name": "root" } ], "slots": [ { "name": "banner", "bone": "root", "shows": "banner" } ],
    "skins": { "default": { "banner": { "banner": { "at": [150, 50] } } } },
    "animations": { "rise": { "length": 1 }, "wave": { "length": 1 } } })";

// A struct, so that OneSkeletonManager below can call Body from outside the fixture.
struct SkeletonWidgetsTest : Kit::TestStage {
    static Handle<SceneObject> Rectangle(Vector2 size) {
        const auto object = SceneObject::Create("Rectangle");
        object->Add<UiRect>()->SetSize(size);
        return object;
    }
    // The atlas gives the region its 300 × 100 whatever the size of the white picture, and with
    // its middle at [150, 50] the banner reaches from the origin to [300, 100].
    static Handle<SkeletonGraphic> Body() {
        const auto atlas = Core::Make<const Kit::SkeletonAtlas>(
            R"({"size": [300, 100], "regions": {"banner": [0, 0, 300, 100]}})", Kit::Picture::White(),
            "Skeleton/Tint");
        const auto graphic = SceneObject::Create("Banner")->Add<SkeletonGraphic>();
        graphic->SetData(Core::Make<const Kit::SkeletonData>(Banner, atlas));
        return graphic;
    }
};

TEST_F(SkeletonWidgetsTest, AFittedSkeletonFillsItsParent) {
    const auto room = Rectangle({150, 100});
    const auto banner = Body()->Object();
    banner->Add<SkeletonGraphicFitter>();
    // The fitter lives through a frame without a parent first; it has nothing to fit into yet.
    Frame();
    banner->SetParent(room, Kit::Keeping::LocalPlace);
    Frame();
    // The smaller ratio wins: 150 / 300 is 0.5 and 100 / 100 is 1. In the wider room below, 600 /
    // 300 would be 2, but the height still allows only 1.
    EXPECT_EQ(banner->Transform().LocalScale().X, 0.5f);
    // The pivot follows the drawing, which begins at its lower left corner.
    EXPECT_EQ(banner->Get<UiRect>()->Pivot(), Vector2(0, 0));
    room->Get<UiRect>()->SetSize({600, 100});
    Frame();
    EXPECT_EQ(banner->Transform().LocalScale().X, 1);
}

TEST_F(SkeletonWidgetsTest, WhatIsSetBeforeTheSkeletonWaitsForIt) {
    const auto player = Rectangle({100, 100})->Add<PlayerSkeletonWidget>();
    const auto front = SceneObject::Create("Front", player->Object())->Add<SkeletonWidget>();
    const auto back = SceneObject::Create("Back", player->Object())->Add<SkeletonWidget>();
    player->SetFrontSkeletonWidget(front);
    player->SetBackSkeletonWidget(back);
    player->SetScale(2);
    // The banner knows only "rise" and "wave"; names it has no animation for are passed over, not
    // treated as errors.
    player->SetFrontAnimationSequence({"rise", "", "fly", "wave"});
    player->SetShowBack(true);

    const auto bodies = Core::Make<PlayerSkeletonUIBuilderResult>(nullptr);
    bodies->Front = Body();
    bodies->Back = Body();
    // All that was set above takes effect here: the scale, the parents, the side that shows and
    // the animations.
    player->SetSkeletonBuilderResult(bodies);
    EXPECT_EQ(bodies->Front->Object()->Transform().LocalScale().X, 2);
    EXPECT_EQ(bodies->Back->Object()->Parent(), back->Object());
    EXPECT_FALSE(front->Object()->Active());
    EXPECT_TRUE(back->Object()->Active());

    auto& tracks = bodies->Front->Tracks();
    EXPECT_EQ(tracks.Current(0)->Name(), "rise");
    // "rise" lasts one second, so after 1.5 "wave" is playing; as the last of the sequence it
    // loops.
    tracks.Advance(1.5f);
    EXPECT_EQ(tracks.Current(0)->Name(), "wave");
    EXPECT_TRUE(tracks.Current(0)->Loops);
    player->SetIsVisible(false);
    EXPECT_FALSE(back->Object()->Active());
}

/// Gives one body for each resource it is asked for, at once.
struct OneSkeletonManager : ISkeletonManager {
    void LockResources(const std::vector<std::string>&) override {}
    void UnlockResources(const std::vector<std::string>&) override {}
    int DisposeOrder() const override { return 0; }
    void Reset() override {}
    void Dispose() override {}
    std::string Asked;

protected:
    // Success is called before Load returns, so a widget has its skeleton as soon as it has asked.
    // The cast is unchecked: only requests for a SkeletonGraphic may come here.
    void Load(const SkeletonDescriptor& descriptor,
              Core::Ref<Core::Client::Engine::ResourceSystem::NotifierBase> notifier, Taker) override {
        Asked += descriptor.ResourceId + " ";
        const auto bodies = Core::Make<StaticSkeletonUIBuilderResult>(nullptr);
        bodies->Front = SkeletonWidgetsTest::Body();
        static_cast<Notifier<SkeletonGraphic>&>(*notifier).Success(bodies);
    }
    Core::Ref<const SkeletonPack> LoadNow(const SkeletonDescriptor&) override { return nullptr; }
};

TEST_F(SkeletonWidgetsTest, AWidgetWithAResourceIdHasOneSkeletonAtATime) {
    const auto manager = Core::Make<OneSkeletonManager>();
    const auto widget = Rectangle({100, 100})->Add<SkeletonConfigurableWidget>();
    // Without a manager the id is only remembered; Inject then makes the request. The id reaches
    // the manager in lower case.
    widget->SetAnimationResourceId("Spines_UI_Chests");
    EXPECT_EQ(manager->Asked, "") << "it has no services yet";
    widget->Inject(Core::Ref<ISkeletonManager>(manager));
    const auto first = widget->SkeletonGraphic();
    EXPECT_EQ(first->Object()->Parent(), widget->Object());
    widget->SetAnimationResourceId("other");
    // The old skeleton is gone only after a frame, and its handle then turns false, while the new
    // one is already in place.
    Frame();
    EXPECT_EQ(manager->Asked, "spines_ui_chests other ");
    EXPECT_FALSE(first);
    EXPECT_TRUE(widget->SkeletonGraphic());
}

} // namespace Game::Client::Engine::Skeleton
