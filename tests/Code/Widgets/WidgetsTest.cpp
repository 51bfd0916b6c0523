/*
 * Drives the widgets through small scenes and checks what they leave behind: anchors, label texts,
 * child order, positions or mesh vertices. Setters are called on a widget added to the scene, and
 * Frame moves the scene on where the result takes time. Tests that localize text or count time
 * hand a container of services to the static Scene setting, so they destroy the objects first and
 * clear the setting before the container goes out of scope.
 */
#include "Code/Widgets/Amounts/ProgressBarWidget.h"
#include "Code/Widgets/Amounts/PurseWidget.h"
#include "Code/Widgets/Amounts/SteppedProgressBarWidget.h"
#include "Code/Widgets/Amounts/TimerWidget.h"
#include "Code/Widgets/Effects/UIMeshEffectContainer.h"
#include "Code/Widgets/Layout/Layouts.h"
#include "Code/Widgets/Layout/ReorderChildWidget.h"
#include "Code/Widgets/Scroll/FlexibleHeader.h"
#include "Code/Widgets/Text/StaticLocalizer.h"
#include "Code/Widgets/TooltipWidget.h"
#include "Kit/Scene/ObjectTemplate.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Ui/LayoutGroup.h"
#include "Kit/Ui/Panel.h"
#include "tests/Core/Chron/TestClock.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Code::Widgets {

using namespace Kit;

class WidgetsTest : public TestStage {
protected:
    const Handle<SceneObject> Root = SceneObject::Create("Root");
};

TEST_F(WidgetsTest, ABarShowsPartOfItself) {
    const auto bar = Root->Add<ProgressBarWidget>();
    bar->Filler = SceneObject::Create("Filler", Root)->Add<UiRect>();
    const auto expect = [&](float from, float to) {
        EXPECT_NEAR(bar->Filler->AnchorMin().X, from, 1e-6);
        EXPECT_NEAR(bar->Filler->AnchorMax().X, to, 1e-6);
    };
    bar->SetStartFillAmount(0.5f);
    bar->SetFillAmount(0.9f);
    expect(0.5f, 0.9f);
    bar->SetFillAmount(0.3f);
    // An end below the start, 0.3 against 0.5, gives an empty part at the start.
    expect(0.5f, 0.5f);
    bar->SetStartFillAmount(0);
    bar->SetFlip(true);
    // Flipping mirrors the part: 0 to 0.3 becomes 0.7 to 1.
    expect(0.7f, 1);
    bar->SetFlip(false);
    bar->SetFillAmount(0.8f);
    bar->SetFillAmountAnimationPercentLimit(50);
    // The limit scales the amount as a percentage: 0.8 * 50 / 100 = 0.4.
    expect(0, 0.4f);
    bar->SetFillAmount(NAN); // of nothing at all
    expect(0, 0);
}

TEST_F(WidgetsTest, CellsAreKept) {
    SceneObject::Create("Fill", SceneObject::Create("Cell", Root));
    const auto bar = Root->Add<SteppedProgressBarWidget>();
    const auto cells = [&] {
        std::string text;
        for (int i = 0; i < Root->ChildCount(); ++i)
            if (Root->Child(i)->Active()) text += Root->Child(i)->Find("Fill")->Active() ? '+' : '-';
        return text;
    };
    bar->SetCellsCount(5);
    bar->SetFilledCellsCount(3);
    EXPECT_EQ(cells(), "+++--");
    // Surplus cells are switched off, not destroyed, and the filled count of 3 is kept. Growing
    // back to five reuses them, so the child count is still 5 at the end.
    bar->SetCellsCount(3);
    EXPECT_EQ(cells(), "+++");
    bar->SetCellsCount(5);
    EXPECT_EQ(cells(), "+++--");
    EXPECT_EQ(Root->ChildCount(), 5);
}

TEST_F(WidgetsTest, CellsOfAnyNumberFit) {
    Root->Add<UiRect>()->SetSizeDelta({100, 10});
    Root->Add<RowLayout>()->SetSpacing(4);
    SceneObject::Create("Fill", SceneObject::Create("Cell", Root)->Add<UiRect>()->Object());
    const auto bar = Root->Add<SteppedProgressBarWidget>();
    bar->SharesWidth = true;
    // With gaps of 4, two cells get (100 - 4) / 2 = 48 each and eleven get (100 - 40) / 11, about
    // 5.45.
    for (const int count : {2, 11}) {
        bar->SetCellsCount(count);
        EXPECT_FLOAT_EQ(Root->Child(0)->Get<UiRect>()->Size().X * count + 4 * (count - 1), 100);
    }
}

struct Language : Core::Client::ILocalizer {
    std::string Localize(std::string_view key) const override { return Name + std::string(key); }
    std::string Name = "en:";
};

class PlayerData : public Core::Rx::ReactiveObject {
    CLASS(PlayerData, Core::Rx::ReactiveObject)
    PROPERTY(Name, std::string) = "{ GOLD }";
};
MEMBERS(PlayerData);

// Text written as "{ KEY }" is replaced by its translation. "{A}" lacks the inner spaces and
// stays, and so does a bound value that merely looks like a key. Activation translates again, so
// the second pass gives de:TAKE.
TEST_F(WidgetsTest, KeysBecomeTextsButNamesStay) {
    const std::string page = R"({ "name": "Page", "rect": {}, "active": false,
        "parts": [ { "type": "Panel" }, { "type": "StaticLocalizer" } ], "children": [
        { "parts": [ { "type": "Label", "Text": "{ TAKE }" } ] },
        { "parts": [ { "type": "Label", "Text": "{A}" } ] },
        { "parts": [ { "type": "Label", "bind": { "Text": "Name" } } ] } ] })";
    const auto language = Core::Make<Language>();
    Core::Container services;
    services.Bind<Core::Client::ILocalizer>().ToObject(language);
    services.Run();
    Scene::SetProgramServices(&services);
    const auto root =
        ObjectTemplate::FromFile(std::as_bytes(std::span(page)), [](auto, auto&) { return nullptr; })
            ->Root()
            .Copy();
    root->Get<Panel>()->SetSource(Core::Make<PlayerData>());
    const auto texts = [&] {
        std::string text;
        for (const auto& label : root->GetAllBelow<Label>(Inactive::Include)) text += label->Text() + ' ';
        return text;
    };
    root->SetActive(true);
    EXPECT_EQ(texts(), "en:TAKE {A} { GOLD } ");
    root->SetActive(false);
    language->Name = "de:";
    root->SetActive(true);
    EXPECT_EQ(texts(), "de:TAKE {A} { GOLD } ");
    root->DestroyNow();
    Scene::SetProgramServices(nullptr);
}

// The radius is half the shorter side, 100 / 2 = 50. Child i stands at 90 * i degrees and is
// turned a quarter further, to 90, 180, 270 and 0.
TEST_F(WidgetsTest, ChildrenStandInACircle) {
    Root->Add<UiRect>()->SetSize({200, 100});
    for (int i = 0; i < 4; ++i) SceneObject::Create("Child", Root);
    Root->Add<RadialLayout>();
    const Kit::Vector2 places[] = {{50, 0}, {0, 50}, {-50, 0}, {0, -50}};
    for (int i = 0; i < 4; ++i) {
        const auto& child = Root->Child(i)->Transform();
        EXPECT_LT(Length(child.LocalPosition().Flat() - places[i]), 1e-3) << i;
        // The 0.01 lifts an angle such as 359.999 over the full turn, so that fmod brings it close
        // to 0 and not to 360.
        EXPECT_NEAR(std::fmod(child.LocalAngles().Z + 0.01f, 360), (90 * (i + 1)) % 360, 0.1) << i;
    }
}

TEST_F(WidgetsTest, AHeaderStaysInSight) {
    Root->Add<UiRect>()->SetSize({500, 100});
    const auto view = Root->Add<ScrollView>();
    const auto content = SceneObject::Create("Content", Root)->Get<UiRect>();
    view->Content = content;
    content->SetPivot({0, 0.5f});
    content->SetSize({400, 100});
    const auto header = SceneObject::Create("Header", content->Object())->Add<FlexibleHeader>();
    header->Rectangle()->FillParent();
    // The arguments count from the viewport's left edge and local positions from its centre, which
    // is 250 further right.
    const auto expect = [&](float contentAt, float from, float to) {
        content->SetLocalPosition({contentAt - 250, 0, 0}); // the viewport begins there
        Frame();
        const auto seen = header->Rectangle()->In(*Root->Get<UiRect>());
        EXPECT_NEAR(seen.Min.X + 250, from, 1e-3);
        EXPECT_NEAR(seen.Max().X + 250, to, 1e-3);
    };
    view->SetEnabled(false); // it would pull the content back
    // The content covers -100 to 300, so the header spans the visible 0 to 300.
    expect(-100, 0, 300);
    header->MinWidth = 80;
    // The content ends at -370 + 400 = 30. Those 30 units are less than MinWidth, so the header
    // keeps 80 and slides out to the left: 30 - 80 = -50.
    expect(-370, -50, 30);
}

TEST_F(WidgetsTest, AnOrderHoldsForWhoWasThereFirst) {
    for (const char* name : {"A", "B", "C"}) SceneObject::Create(name, Root);
    const auto reorder = Root->Add<ReorderChildWidget>();
    const auto order = [&] {
        return Root->Child(0)->Name() + Root->Child(1)->Name() + Root->Child(2)->Name();
    };
    // Entry n names the child that goes to place n, counted in the order the children had at
    // first: 2, 0, 1 gives C, A, B.
    reorder->SetChildOrder({2, 0, 1});
    EXPECT_EQ(order(), "CAB");
    reorder->SetChildOrder({0, 1});
    EXPECT_EQ(order(), "CAB");
    // The numbers still mean the first order; if they meant the present one, 0, 1, 2 would leave
    // CAB.
    reorder->SetChildOrder({0, 1, 2});
    EXPECT_EQ(order(), "ABC");
}

TEST_F(WidgetsTest, ATimerCountsInRealTime) {
    Core::TestClock clock;
    const auto language = Core::Make<Language>();
    const auto server = Core::Make<Game::Client::GameServer::GameServerState>();
    Core::Container services;
    services.Bind<Core::Client::ILocalizer>().ToObject(language);
    services.Bind<Game::Client::GameServer::GameServerState>().ToObject(server);
    services.Run();
    Scene::SetProgramServices(&services);
    const auto label = Root->Add<Label>();
    const auto timer = Root->Add<TimerWidget>();
    timer->SetExpireTime(Core::PreciseDateTime::Now() + Core::TimeSpan::FromSeconds(90));
    EXPECT_EQ(label->Text(), "00:01:30");
    // Game time stands still while the clock moves on, so a timer that added up scaled frame times
    // would still show 90 seconds.
    Time::SetScale(0);
    clock.Advance(Core::TimeSpan::FromSeconds(30));
    Frame(0.4f);
    EXPECT_EQ(label->Text(), "00:01:00");
    Time::SetScale(1);
    language->Name = "{0} and {1} ";
    // The hour under way counts as a whole one: 51 hours are shown as 52, that is 2 days and 4
    // hours, and 47.5 as 48, which is 2 days and 0 hours.
    timer->SetExpireTime(Core::PreciseDateTime::Now() + Core::TimeSpan::FromHours(51));
    EXPECT_EQ(label->Text(), "2 and 4 TIMER_DAYS_AND_HOURS");
    timer->SetExpireTime(Core::PreciseDateTime::Now() + Core::TimeSpan::FromHours(47.5));
    EXPECT_EQ(label->Text(), "2 and 0 TIMER_DAYS_AND_HOURS");
    timer->SetExpireTime({}); // never set
    EXPECT_EQ(label->Text(), "00:00:00");
    Root->DestroyNow();
    Scene::SetProgramServices(nullptr);
}

TEST_F(WidgetsTest, APurseCountsDownWhatIsPaid) {
    const auto label = Root->Add<Label>();
    const auto purse = Root->Add<PurseWidget>();
    purse->SetAmount(100);
    EXPECT_EQ(label->Text(), "100") << "gains are shown as they come";
    purse->SetAmount(50);
    std::string counted;
    // The count runs evenly over half a second, 12.5 per step here: 87.5, 75, 62.5 and 50. Halves
    // are rounded up, hence 88 and 63.
    for (int i = 0; i < 4; ++i) {
        Frame(0.125f);
        counted += label->Text() + " ";
    }
    EXPECT_EQ(counted, "88 75 63 50 ");
}

TEST_F(WidgetsTest, OneTooltipAtATime) {
    const auto events = Core::Client::GameEventSystem::RecordedEvents::Begin();
    const auto make = [&] {
        const auto tooltip = SceneObject::Create("Tooltip", Root);
        const auto content = SceneObject::Create("Content", tooltip);
        const auto made = tooltip->Add<TooltipWidget>();
        made->Content = content;
        content->SetActive(false);
        return made;
    };
    const auto a = make(), b = make();
    a->ShowTooltip();
    Frame(0.1f);
    EXPECT_FALSE(a->IsVisible());
    // Showing b closes a before a has become visible; an opening that ran on by itself would bring
    // a back in the next two frames.
    b->ShowTooltip(); // while the other one is still opening
    Frame(0.1f);
    Frame(0.1f);
    EXPECT_FALSE(a->Content->Active());
    EXPECT_TRUE(b->IsVisible());
    a->ShowTooltip();
    Frame(0.2f);
    EXPECT_TRUE(a->IsVisible());
    EXPECT_FALSE(b->Content->Active());
    // ShowTooltip has now been called four times, yet three events are recorded: showing a tooltip
    // that is in sight already adds none.
    a->ShowTooltip();
    EXPECT_EQ(events->All.size(), 3u) << "each is told of once";
}

TEST_F(WidgetsTest, ACornerMovesAlone) {
    Root->Add<UiRect>()->SetSize({100, 100});
    const auto effect = Root->Add<UIMeshEffectContainer>();
    // The rect reaches from -50 to 50, so the moved corner lands at 55.
    effect->SetTopRightOffset({5, 0});
    Mesh mesh;
    mesh.AddQuad(Root->Get<UiRect>()->Own());
    effect->ModifyMesh(mesh);
    for (const auto& vertex : mesh.Vertices)
        EXPECT_NEAR(vertex.Position.X,
                    vertex.Position.Y > 0 && vertex.Position.X > 0 ? 55
                    : vertex.Position.X > 0                        ? 50
                                                                   : -50,
                    1e-3);
}

} // namespace Code::Widgets
