/*
 * Times the way from models through view models to bound views, on a page with a list of 100 rows.
 * The templates at the top bind to the view models by name, and the view models compute their
 * values from the models. Fixture sets up the global services once per benchmark; its Open builds
 * a page and its Close takes it down. The benchmarks time the whole life of a page, one changed
 * price, one row that comes and goes, and a bare read.
 */
#include "Core/Client/Engine/UI/ViewBase.h"
#include "Core/Logging/LoggerProvider.h"
#include "Core/Rx/RxExtensions.h"
#include "Kit/Scene/ObjectTemplate.h"
#include "Kit/Scene/Stage.h"
#include "Kit/Ui/ItemList.h"
#include "Kit/Ui/Label.h"

#include <benchmark/benchmark.h>

namespace Core::Client::UI {

class RowModel : public ModelBase {
    CLASS(RowModel, ModelBase)
    PROPERTY(Price, int) = 1;
    PROPERTY(Name, std::string) = "name";
};
MEMBERS(RowModel);
class PageModel : public ModelBase {
    CLASS(PageModel, ModelBase)
    PROPERTY(Sum, int) = 0;

public:
    ModelCollection<RowModel> Rows{*this};
};
MEMBERS(PageModel);
class RowViewModel : public ViewModelBase<RowModel> {
    CLASS(RowViewModel, ViewModelBase<RowModel>)
    COMPUTED(Price, int) { return Model->Price(); }
    COMPUTED(Name, std::string) { return Model->Name(); }
    // Turns the last child of the row on and off. Of the 100 rows that Open makes, those with
    // prices 0 to 4 are cheap.
    COMPUTED(IsCheap, bool) { return Model->Price() < 5; }
    METHOD(ClickHandler) {}
};
MEMBERS(RowViewModel);
class PageViewModel : public ViewModelBase<PageModel> {
    CLASS(PageViewModel, ViewModelBase<PageModel>)
    COMPUTED(Sum, std::string) { return std::to_string(Model->Sum()); }
    PROPERTY(Rows, ViewModelCollection<RowViewModel, &PageModel::Rows>);
};
MEMBERS(PageViewModel);

// The names in the bindings are those of the members of RowViewModel; whoever renames one has to
// change it here too.
const char Row[] =
    R"({ "rect": {}, "parts": [ { "type": "Image" }, { "type": "Button", "bind": { "Click": "ClickHandler" } } ], "children": [
  { "parts": [ { "type": "Label", "bind": { "Text": "Name" } } ] }, { "parts": [ { "type": "Label", "bind": { "Text": "Price" } } ] },
  { "bind": { "Active": "IsCheap" } } ] })";
const char Page[] =
    R"({ "rect": {}, "parts": [ { "type": "View" }, { "type": "Label", "bind": { "Text": "Sum" } } ],
  "children": [ { "parts": [ { "type": "ItemList", "Template": "row", "bind": { "Items": "Rows" } } ] } ] })";

struct Fixture {
    Fixture() {
        LogManager::Initialize(Make<LoggerProvider>(LogLevel::Error));
        Rx::RxExtensions::Initialize(Make<Rx::RxFacade>());
        // One less than the size, because the array ends with a zero that isn't part of the JSON.
        row = Kit::ObjectTemplate::FromFile(std::as_bytes(std::span(Row, sizeof Row - 1)),
                                            [](auto, auto&) { return nullptr; });
        // The page asks for the template of its list while it is read, and gets the row whatever
        // name it asks for. So the row has to be read first.
        page =
            Kit::ObjectTemplate::FromFile(std::as_bytes(std::span(Page, sizeof Page - 1)),
                                          [&](auto, auto&) { return std::shared_ptr<void>(row.Shared()); });
        services.Run();
    }
    // The model is filled before the view model starts, and the view is shown last, so the list
    // meets all 100 rows at once. The scene object is kept in the fixture, which holds one at a
    // time: each Open needs its Close before the next.
    Ref<PageModel> Open() {
        const auto model = ModelBase::Create<PageModel>(services);
        const auto viewModel = ViewModel::Create<PageViewModel>(services, model);
        model->Initialize();
        for (int i = 0; i < 100; ++i)
            model->Rows.AddNew([&](RowModel& m) {
                m.SetPrice(i);
                m.Initialize();
            });
        viewModel->Initialize();
        object = page->Root().Copy();
        object->Get<Engine::UI::View>()->Show(viewModel);
        viewModel->SetIsShown(true);
        return model;
    }
    void Close(const Ref<PageModel>& model) {
        model->Dispose();
        object->DestroyNow();
    }
    Ref<Kit::ObjectTemplate> row, page;
    Container services;
    Kit::Handle<Kit::SceneObject> object;
};

void OpenAndClose(benchmark::State& state) {
    Fixture f;
    for (auto _ : state) f.Close(f.Open());
}
BENCHMARK(OpenAndClose)->Unit(benchmark::kMillisecond);

void ChangeOne(benchmark::State& state) {
    Fixture f;
    const auto model = f.Open();
    int price = 0;
    // The price of row 50 goes from 50 to 1, which makes it cheap, and at 5 it stops being cheap.
    // From then on only the price changes, so nearly all passes measure the update of one label.
    for (auto _ : state) model->Rows.Items()[50]->SetPrice(++price);
    f.Close(model);
}
BENCHMARK(ChangeOne);

void AddOne(benchmark::State& state) {
    Fixture f;
    const auto model = f.Open();
    for (auto _ : state) {
        // The new row is taken from the list before it is disposed, so the list never holds a dead
        // one. Each pass ends with 100 rows again.
        model->Rows.AddNew([&](RowModel& m) { m.Initialize(); });
        auto items = model->Rows.Items();
        const auto last = items.back();
        items.pop_back();
        model->Rows.SetItems(items);
        last->Dispose();
    }
    f.Close(model);
}
BENCHMARK(AddOne)->Unit(benchmark::kMicrosecond);

void Getter(benchmark::State& state) {
    Fixture f;
    // Needs neither rows nor a view, so Open isn't called.
    const auto model = ModelBase::Create<PageModel>(f.services);
    for (auto _ : state) benchmark::DoNotOptimize(model->Sum());
}
BENCHMARK(Getter);

} // namespace Core::Client::UI
