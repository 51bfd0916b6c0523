/*
 * Checks the path from models through view models to objects built from JSON templates. A change
 * in a model updates the computed values of its view model, and bindings carry them to the parts
 * of a copied template. The slider tests also cover the way back, from a part's event to the
 * source, and bindings that call methods. Others cover templates built on another template and
 * lists that choose a template by the item's view model class. A template is read and its root
 * copied before a source is given to the copy.
 */
#include "Core/Base/Guard.h"
#include "Core/Client/Engine/UI/ViewBase.h"
#include "Core/Rx/RxExtensions.h"
#include "Kit/Scene/ObjectTemplate.h"
#include "Kit/Ui/Label.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Scene/TestStage.h"

#include <gtest/gtest.h>

namespace Core::Client::UI {

class AdTvModel : public ModelBase {
    // The defaults leave 5 - 2 = 3, the first amount the label is expected to show.
    CLASS(AdTvModel, ModelBase)
    PROPERTY(TotalCount, int) = 5;
    PROPERTY(WatchedCount, int) = 2;
    PROPERTY(IsNew, bool) = false;
};
MEMBERS(AdTvModel);

class TitleModel : public ModelBase {
    CLASS(TitleModel, ModelBase)
    PROPERTY(LevelValue, int) = 0;
    PROPERTY(AdTv, Ref<AdTvModel>);

public:
    ModelCollection<AdTvModel> Rows{*this};

protected:
    // The sub-model is created on initialising, so AdTv() is of use only after Initialize.
    void OnInitialize() override { SetAdTv(CreateSubModel<AdTvModel>()); }
};
MEMBERS(TitleModel);

class AdTvViewModel : public ViewModelBase<AdTvModel> {
    CLASS(AdTvViewModel, ViewModelBase<AdTvModel>)
    COMPUTED(IsAmountMarkerActive, bool) {
        // With 2 of 5 watched this is true; either watching all 5 or setting IsNew turns it off.
        return Model->WatchedCount() < Model->TotalCount() && !Model->IsNew();
    }
    COMPUTED(AvailableRewardsAmountLabel, int) { return Model->TotalCount() - Model->WatchedCount(); }
};
MEMBERS(AdTvViewModel);

class TitleViewModel : public ViewModelBase<TitleModel> {
    CLASS(TitleViewModel, ViewModelBase<TitleModel>)
    COMPUTED(LevelValueLabel, std::string) { return std::to_string(Model->LevelValue() + 1); }
    // Follows the model's AdTv property, so a new sub-model there brings a new source for whatever
    // is bound here.
    PROPERTY(AdTv, SubViewModel<AdTvViewModel, &TitleModel::AdTv>);

public:
    List<Ref<AdTvModel>> SortedRows() const {
        // This is a copy, so sorting leaves the model's own order alone. Rows with equal counts
        // stay in the order they were added.
        auto rows = Model->Rows.Items();
        std::ranges::stable_sort(rows, {}, [](const auto& row) { return row->WatchedCount(); });
        return rows;
    }
    // Built from the sorted rows and not from Model->Rows, so a changed WatchedCount can move a
    // row.
    PROPERTY(Rows, ViewModelCollection<AdTvViewModel, &Self_::SortedRows>);
};

class TitleView : public Engine::UI::ViewBase<TitleViewModel> {
    CLASS(TitleView, Engine::UI::ViewBase<TitleViewModel>)
protected:
    // The name is taken once, on initialising, and doesn't follow later changes of the level as a
    // binding would.
    void OnInitialize() override { Object()->SetName(ViewModel().LevelValueLabel()); }
};
MEMBERS(TitleView);
MEMBERS(TitleViewModel);

class PanelTest : public Kit::TestStage {
protected:
    RecordedLog Log;
};

TEST_F(PanelTest, FollowsItsModel) {
    Rx::RxExtensions::Initialize(Make<Rx::RxFacade>());
    // The panel on "Ad" takes AdTv as its source, so the bindings of "Left" below it name members
    // of AdTvViewModel, while the root's label reads from TitleViewModel.
    const std::string page =
        R"({ "rect": {}, "parts": [ { "type": "TitleView" }, { "type": "Label", "bind": { "Text": "LevelValueLabel" } } ],
        "children": [ { "name": "Ad", "parts": [ { "type": "Panel", "bind": { "Source": "AdTv" } } ],
                        "children": [ { "name": "Left", "bind": { "Active": "IsAmountMarkerActive" },
                                        "parts": [ { "type": "Label", "bind": { "Text": "AvailableRewardsAmountLabel" } } ] } ] } ] })";
    const auto screen =
        Kit::ObjectTemplate::FromFile(std::as_bytes(std::span(page)), [](auto, auto&) { return nullptr; });
    const auto root = screen->Root().Copy();

    Container services;
    services.Run();
    const auto model = ModelBase::Create<TitleModel>(services);
    const auto viewModel = ViewModel::Create<TitleViewModel>(services, model);
    // The model goes first, so that its AdTv exists when the view model is initialised.
    model->Initialize();
    viewModel->Initialize();
    root->Get<Engine::UI::View>()->Show(viewModel);
    viewModel->SetIsShown(true);

    const auto left = root->Find("Ad/Left");
    const auto text = [&] { return left->Get<Kit::Label>()->Text(); };
    EXPECT_EQ(root->Get<Kit::Label>()->Text(), "1");
    EXPECT_EQ(text(), "3");
    // The label adds one to the level: 0 reads "1" and 7 reads "8".
    model->SetLevelValue(7);
    EXPECT_EQ(root->Get<Kit::Label>()->Text(), "8");
    model->AdTv()->SetWatchedCount(4);
    EXPECT_EQ(text(), "1");
    EXPECT_TRUE(left->Active());
    model->AdTv()->SetIsNew(true);
    EXPECT_FALSE(left->Active());

    // Still the name from when the view was initialised, though the level has changed since.
    EXPECT_EQ(root->Name(), "1");
    for (int count : {3, 1, 2})
        model->Rows.AddNew([&](auto& row) {
            row.SetWatchedCount(count);
            row.Initialize();
        });
    const auto order = [&] {
        std::string text;
        for (const auto& row : viewModel->Rows()) text += std::to_string(row->AvailableRewardsAmountLabel());
        return text;
    };
    // Watched counts sort to 1, 2, 3, and 5 minus each gives 4, 3, 2.
    EXPECT_EQ(order(), "432");
    // Items() keeps the order of adding, so index 1 is the row with count 1. Its new count of 4
    // moves it to the end: 2, 3, 4 gives "321".
    model->Rows.Items()[1]->SetWatchedCount(4);
    EXPECT_EQ(order(), "321");

    // A count of 0 sorts first and leaves 5. The row is left uninitialised on purpose.
    const auto idle = model->Rows.AddNew([](auto& row) { row.SetWatchedCount(0); });
    EXPECT_EQ(order(), "5321") << "also one that is not initialised";
    EXPECT_FALSE(viewModel->Rows()[0]->IsInitialized());
    // The row's view model follows its model both ways, becoming initialised with it and ceasing
    // to be when it is disposed.
    idle->Initialize();
    EXPECT_TRUE(viewModel->Rows()[0]->IsInitialized());
    idle->Dispose();
    EXPECT_FALSE(viewModel->Rows()[0]->IsInitialized());

    // Kept so that it can be disposed after it has been replaced. Its count is 4, so a label still
    // bound to it would read "1" and not the new sub-model's "3".
    const auto old = model->AdTv();
    model->SetAdTv(model->CreateSubModel<AdTvModel>());
    EXPECT_EQ(text(), "3");
    old->Dispose();
    EXPECT_EQ(text(), "3");
    EXPECT_TRUE(viewModel->AdTv());
    // Disposing the model is enough: its view model ends with it and the view's object is marked.
    model->Dispose();
    EXPECT_FALSE(viewModel->AdTv());
    EXPECT_FALSE(viewModel->IsInitialized());
    EXPECT_TRUE(root->IsMarked());
}

} // namespace Core::Client::UI

namespace Core::Client::UI {

TEST_F(PanelTest, ATemplateChangesWhatItUses) {
    const std::string button =
        R"({ "name": "Button", "rect": { "size": [200, 60] }, "parts": [ { "type": "Image", "Color": "#112233" } ],
        "children": [ { "name": "Caption", "parts": [ { "type": "Label", "Text": "Button", "FontSize": 20 } ] } ] })";
    const auto read = [&](const std::string& text, Kit::AssetFinder find) {
        return Kit::ObjectTemplate::FromFile(std::as_bytes(std::span(text)), find);
    };
    const auto used = read(button, [](auto, auto&) { return nullptr; });
    // The child named "Caption" is matched with the one in the used template, and its label
    // changes only what is written here.
    const auto page = read(
        R"({ "use": "button", "name": "Play", "children": [ { "name": "Caption", "parts": [ { "type": "Label", "Text": "Play" } ] } ] })",
        [&](auto, auto&) { return std::shared_ptr<void>(used.Shared()); });
    const auto copy = page->Root().Copy();
    // A single child shows that the two captions were merged and not set side by side.
    ASSERT_EQ(copy->ChildCount(), 1);
    EXPECT_EQ(copy->Find("Caption")->Get<Kit::Label>()->Text(), "Play");
    // FontSize isn't given in the page, so the used template's 20 remains.
    EXPECT_EQ(copy->Find("Caption")->Get<Kit::Label>()->FontSize(), 20);
    // The change belongs to the page; the template it uses keeps its own text.
    EXPECT_EQ(used->Root().Child(0)->Get<Kit::Label>()->Text(), "Button");
}

} // namespace Core::Client::UI

namespace Core::Client::UI {

// A part with each kind of member that a binding can name: properties, an event, a computed value
// and methods. Pressure has no setter, so its binding can only carry a value to the source.
class Slider : public Kit::Component {
    CLASS(Slider, Kit::Component)
    PROPERTY(Value, float) = 0;
    PROPERTY(Text, std::string);
    EVENT(Changed, float)
    COMPUTED(Pressure, int) { return 7; }
    METHOD(Shake, int times) { Shakes += times; }
    METHOD(Blink) { ++Blinks; }
    METHOD(Swell) { ++Swells; }
    // Counts of calls, by which the tests see when a binding has called a method.
    int Shakes = 0, Blinks = 0, Swells = 0;
};
MEMBERS(Slider);

// The source the slider is bound to. Break fails whenever it is called, to show how an error
// inside a binding is reported.
class Volume : public Rx::ReactiveObject {
    CLASS(Volume, Rx::ReactiveObject)
    PROPERTY(Level, float) = 0.5f;
    PROPERTY(Step, int) = 1;
    PROPERTY(Pressure, int) = 0;
    PROPERTY(IsNew, bool) = false;
    EVENT(Shaken, int)
    METHOD(Break) { Fail(ErrorKind::Plain, "broken"); }
};
MEMBERS(Volume);

class SliderTest : public PanelTest {
protected:
    SliderTest() {
        // In a binding, "of" names the source's member, "on" the part's event that writes the
        // value back, and "back" the conversion used for that. A method bound to an event or
        // property is called by it, and an event bound to a method calls that method.
        const std::string page =
            R"({ "name": "Page", "parts": [ { "type": "Panel" }, { "type": "Slider", "bind": {
            "Value": { "of": "Level", "on": "Changed" },
            "Text": { "of": "Step", "on": "Changed", "back": "StringToInt" },
            "Pressure": { "of": "Pressure", "on": "Changed" },
            "Shake": "Shaken", "Blink": "IsNew", "Swell": "Step" } } ],
            "children": [ { "name": "Wrong", "parts": [ { "type": "Slider", "bind": { "Text": "Nothing", "Changed": "Break" } } ] } ] })";
        root =
            Kit::ObjectTemplate::FromFile(std::as_bytes(std::span(page)), [](auto, auto&) { return nullptr; })
                ->Root()
                .Copy();
        slider = root->Get<Slider>();
        root->Get<Kit::Panel>()->SetSource(volume);
        // "Nothing" is a deliberate mistake. Its error is taken here so that later calls of
        // TakeErrors report only what their own test caused.
        EXPECT_EQ(TakeErrors(), "Page/Wrong: Text: Core.Client.UI.Volume has no member \"Nothing\"\n");
    }
    // Both properties are set before Changed is invoked, because that event is what writes them
    // back.
    void Move(float value, std::string text) {
        slider->SetValue(value);
        slider->SetText(std::move(text));
        slider->Changed.Invoke(value);
    }
    // Initialised before the constructor's body runs, which needs it as the panel's source.
    const Ref<Volume> volume = Make<Volume>();
    Kit::Handle<Kit::SceneObject> root;
    Kit::Handle<Slider> slider;
};

TEST_F(SliderTest, WritesBackWhatThePartSays) {
    EXPECT_EQ(slider->Value(), 0.5f);
    Move(0.8f, "12");
    EXPECT_EQ(volume->Level(), 0.8f);
    EXPECT_EQ(volume->Step(), 12);
    // Volume starts with 0, so the 7 can only have come from the slider.
    EXPECT_EQ(volume->Pressure(), 7) << "which only the part decides";
    volume->SetLevel(0.1f);
    EXPECT_EQ(slider->Value(), 0.1f);

    // This text can't be converted to an int, so Step keeps 12 while Level is still written.
    Move(0.3f, "a dozen");
    EXPECT_EQ(volume->Level(), 0.3f) << "one that fails stops no other";
    EXPECT_EQ(volume->Step(), 12);
    EXPECT_NE(TakeErrors(), "");

    // Without a source both directions stop: Move no longer reaches the volume, and SetLevel no
    // longer reaches the slider.
    root->Get<Kit::Panel>()->SetSource(nullptr);
    Move(1, "1");
    EXPECT_EQ(volume->Level(), 0.3f);
    volume->SetLevel(0.9f);
    EXPECT_EQ(slider->Value(), 1);
}

TEST_F(SliderTest, CallsThePart) {
    volume->Shaken.Invoke(3);
    EXPECT_EQ(slider->Shakes, 3);
    // Blink and Swell are bound to properties, and merely setting the source has not called them.
    EXPECT_EQ(slider->Blinks + slider->Swells, 0);
    // IsNew starts as false, so this sequence has two changes to true and one to false, which
    // isn't counted.
    for (bool isNew : {true, false, true}) volume->SetIsNew(isNew);
    EXPECT_EQ(slider->Blinks, 2) << "each time it becomes true";
    // Step is a number and not a flag, so the change from 1 to 5 is itself the reason for the
    // call.
    volume->SetStep(5);
    EXPECT_EQ(slider->Swells, 1) << "when it changes";
}

TEST_F(SliderTest, SaysWhereACallFailed) {
    // The failure doesn't reach the caller of Invoke; it is logged with the object's path and the
    // bound member.
    root->Find("Wrong")->Get<Slider>()->Changed.Invoke(1);
    EXPECT_EQ(TakeErrors(), "Page/Wrong: Changed: broken\n");
}

} // namespace Core::Client::UI

namespace Core::Client::UI {

class PrizeModel : public ModelBase {
    CLASS(PrizeModel, ModelBase)
};
MEMBERS(PrizeModel);
class CoinsModel : public PrizeModel {
    CLASS(CoinsModel, PrizeModel)
};
MEMBERS(CoinsModel);
class HeroModel : public PrizeModel {
    CLASS(HeroModel, PrizeModel)
};
MEMBERS(HeroModel);
class CoinsViewModel : public ViewModelBase<CoinsModel> {
    CLASS(CoinsViewModel, ViewModelBase<CoinsModel>)
    COMPUTED(Name, std::string) { return "coins"; }
};
MEMBERS(CoinsViewModel);
class HeroViewModel : public ViewModelBase<HeroModel> {
    CLASS(HeroViewModel, ViewModelBase<HeroModel>)
    COMPUTED(Name, std::string) { return "hero"; }
};
MEMBERS(HeroViewModel);
class ChestModel : public ModelBase {
    CLASS(ChestModel, ModelBase)
public:
    ModelCollection<PrizeModel> Prizes{*this};
};
MEMBERS(ChestModel);
// Items are asked for as plain ViewModel, so the class of each one follows from its model: a
// CoinsModel gets a CoinsViewModel, a HeroModel a HeroViewModel.
class ChestViewModel : public ViewModelBase<ChestModel> {
    CLASS(ChestViewModel, ViewModelBase<ChestModel>)
    PROPERTY(Prizes, ViewModelCollection<ViewModel, &ChestModel::Prizes>);
};
MEMBERS(ChestViewModel);

TEST_F(PanelTest, EachClassOfItemsHasItsOwnTemplate) {
    const auto read = [&](const std::string& text, Kit::AssetFinder find) {
        return Kit::ObjectTemplate::FromFile(std::as_bytes(std::span(text)), find);
    };
    const auto none = [](auto, auto&) { return nullptr; };
    // "For" names the view model class this template serves, and the list compares its items with
    // it.
    const auto coins = read(
        R"({ "name": "C", "rect": {}, "parts": [ { "type": "Panel", "For": "CoinsViewModel" }, { "type": "Label", "bind": { "Text": "Name" } } ] })",
        none);
    const auto hero = read(
        R"({ "name": "H", "rect": {}, "parts": [ { "type": "Panel", "For": "HeroViewModel" }, { "type": "Label", "bind": { "Text": "Name" } } ] })",
        none);
    const auto root =
        read(
            R"({ "parts": [ { "type": "Panel" }, { "type": "ItemList", "Templates": [ "coins", "hero" ], "bind": { "Items": "Prizes" } } ] })",
            [&](std::string_view name, auto&) {
                // Any name but "coins" gives the hero template, which is enough for the two names
                // in the list.
                return std::shared_ptr<void>((name == "coins" ? coins : hero).Shared());
            })
            ->Root()
            .Copy();
    Container services;
    services.Run();
    const auto model = ModelBase::Create<ChestModel>(services);
    const auto viewModel = ViewModel::Create<ChestViewModel>(services, model);
    model->Initialize();
    model->Prizes.SetItems({model->Create<CoinsModel>(), model->Create<HeroModel>()});
    viewModel->Initialize();
    root->Get<Kit::Panel>()->SetSource(viewModel);
    ASSERT_EQ(root->ChildCount(), 2);
    EXPECT_EQ(root->Child(0)->Get<Kit::Label>()->Text() + root->Child(1)->Get<Kit::Label>()->Text(),
              "coinshero");
    // The name comes from the hero template's root, so the copy was made from that template and
    // not merely bound to the hero.
    EXPECT_EQ(root->Child(1)->Name(), "H");
    model->Dispose();
}

} // namespace Core::Client::UI
