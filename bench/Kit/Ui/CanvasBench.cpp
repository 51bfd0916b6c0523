/*
 * Measures frames of the user interface in three situations: a full screen on which a few labels
 * change, a long list that scrolls, and rows that come and go. Each benchmark builds its tree of
 * objects with the small helpers at the top and then hands the meter a function that changes the
 * tree for one frame. The building is done before the meter runs.
 */
#include "Kit/Base/KeyedPool.h"
#include "Kit/Ui/Button.h"
#include "Kit/Ui/Canvas.h"
#include "Kit/Ui/ClipRect.h"
#include "Kit/Ui/Image.h"
#include "Kit/Ui/Label.h"
#include "Kit/Ui/LayoutGroup.h"
#include "Kit/Ui/ScrollView.h"
#include "Kit/Ui/UiGroup.h"
#include "bench/Kit/FrameMeter.h"
#include "tests/Kit/Text/FakeFont.h"

namespace Kit {

namespace {

Handle<SceneObject> Add(std::string name, const Handle<SceneObject>& parent, Vector2 size) {
    const auto object = SceneObject::Create(std::move(name), parent);
    object->Transform().Rectangle()->SetSizeDelta(size);
    return object;
}

Handle<Label> AddLabel(const Handle<SceneObject>& parent, std::string text) {
    // The font is made at the first call and shared by all labels of all benchmarks here.
    static const auto font = MakeBoxFont();
    const auto label = Add("Text", parent, {100, 20})->Add<Label>();
    label->SetFont(font);
    label->SetFontSize(12);
    label->SetText(std::move(text));
    return label;
}

Handle<SceneObject> AddCanvas() {
    const auto canvas = SceneObject::Create("Canvas");
    canvas->Add<Canvas>();
    return canvas;
}

/// A screen of 1,500 widgets in 30 groups of ten cards; each frame some labels say something else.
void Hub(benchmark::State& state) {
    FrameMeter meter;
    const auto canvas = AddCanvas();
    std::vector<Handle<Label>> labels;
    for (int i = 0; i < 30; ++i) {
        const auto group = Add("Group", canvas, {1280, 24});
        // Thirty groups of height 24 make 720, centred on zero: the first lies at -348 and the
        // last at 29 * 24 - 348 = 348.
        group->Transform().Rectangle()->SetAnchoredPosition({0, static_cast<float>(i) * 24 - 348});
        group->Add<UiGroup>();
        group->Add<RowLayout>();
        // Ten cards of 128 fill the 1280 of the group. A card counts as five widgets: itself, its
        // icon and three labels.
        for (int k = 0; k < 10; ++k) {
            const auto card = Add("Card", group, {128, 24});
            card->Add<Image>();
            card->Add<Button>();
            Add("Icon", card, {20, 20})->Add<Image>();
            for (const char* text : {"A card", "42", "<color=red>!</color>"})
                labels.push_back(AddLabel(card, text));
        }
    }
    meter.Run(state, [&](int frame) {
        // The step of 37 is wider than the 30 labels of a group, so with 20 changes the labels 0,
        // 37, 74 up to 703 each lie in another group. With 0 changes the screen stands still,
        // which gives the number to compare with.
        for (int64_t i = 0; i < state.range(0); ++i)
            labels[static_cast<size_t>(i) * 37 % labels.size()]->SetText(std::to_string(frame));
    });
}
BENCHMARK(Hub)->ArgName("changes")->Arg(0)->Arg(20)->Unit(benchmark::kMicrosecond);

/// A list of 200 rows of which ten are seen; each frame it moves by one row.
void List(benchmark::State& state) {
    FrameMeter meter;
    const auto window = Add("List", AddCanvas(), {300, 500});
    window->Add<ClipRect>();
    const auto view = window->Add<ScrollView>();
    const auto rows = Add("Rows", window, {300, 0});
    rows->Add<ColumnLayout>()->SetFitsHeight(true);
    view->Content = rows->Transform().Rectangle();
    for (int i = 0; i < 200; ++i) {
        const auto row = Add("Row", rows, {300, 50});
        row->Add<Image>();
        row->Add<Button>();
        AddLabel(row, std::to_string(i));
    }
    // The window shows 10 of the 200 rows, which leaves a way of 190 rows, so 1/190 is one row.
    // Frame 95 stands at 0.5, and after frame 189 the list jumps back to its start.
    meter.Run(state, [&](int frame) { view->SetPositionY(static_cast<float>(frame % 190) / 190); });
}
BENCHMARK(List)->Unit(benchmark::kMicrosecond);

/// 200 rows appear in a list and go again, as copies of one row or from a pool.
void Rows(benchmark::State& state, bool isPooled) {
    FrameMeter meter;
    const auto canvas = AddCanvas();
    // The model hangs on the canvas and not under the rows, so that it takes no place in their
    // column.
    const auto model = Add("Row", canvas, {300, 50});
    model->Add<Image>();
    model->Add<Button>();
    AddLabel(model, "A row");
    const auto rows = Add("Rows", canvas, {300, 0});
    rows->Add<ColumnLayout>()->SetFitsHeight(true);
    KeyedPool<int, Handle<SceneObject>> pool({.Taken = [](const auto& row) { row->SetActive(true); },
                                              .Returned = [](const auto& row) { row->SetActive(false); }});
    std::vector<Handle<SceneObject>> shown;
    meter.Run(state, [&](int) {
        // Old rows go before new ones come, so the pool can hand out the same 200 again instead of
        // growing to 400. In the first frame nothing is shown yet and the loop does nothing.
        for (const auto& row : shown) isPooled ? pool.Give(0, row) : row->Destroy();
        shown.clear();
        const auto copy = [&] { return model->Copy({.Parent = rows}); };
        for (int i = 0; i < 200; ++i) shown.push_back(isPooled ? pool.Take(0, copy) : copy());
    });
}
BENCHMARK_CAPTURE(Rows, Copied, false)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Rows, Pooled, true)->Unit(benchmark::kMicrosecond);

} // namespace

} // namespace Kit
