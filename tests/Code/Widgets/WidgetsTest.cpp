#include "Code/Widgets/ProgressBarWidget.h"
#include "Code/Widgets/StaticLocalizer.h"
#include "Code/Widgets/SteppedProgressBarWidget.h"
#include "Kit/Scene/ObjectTemplate.h"
#include "Kit/Scene/Scene.h"
#include "Kit/Ui/Panel.h"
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
    expect(0.5f, 0.5f);
    bar->SetStartFillAmount(0);
    bar->SetFlip(true);
    expect(0.7f, 1);
    bar->SetFlip(false);
    bar->SetFillAmount(0.8f);
    bar->SetFillAmountAnimationPercentLimit(50);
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
    bar->SetCellsCount(3);
    EXPECT_EQ(cells(), "+++");
    bar->SetCellsCount(5);
    EXPECT_EQ(cells(), "+++--");
    EXPECT_EQ(Root->ChildCount(), 5);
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

} // namespace Code::Widgets
