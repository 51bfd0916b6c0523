#pragma once

#include "Kit/Draw/Drawing.h"
#include "Kit/Input/Input.h"
#include "Kit/Ui/Canvas.h"
#include "Kit/Ui/Image.h"
#include "Kit/Ui/UiInput.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Kit {

/// A screen that only has a size.
class BlankScreen : public Screen {
public:
    explicit BlankScreen(Vector2 size) : Shown(size) {}
    Vector2 Size() const override { return Shown; }
    std::vector<int> RefreshRates() const override { return {}; }
    void SetTarget(Core::Ptr<const Picture> target) override {
        if (target) Drawn = target->Size();
    }
    void Clear(Color color) override {}
    void Draw(const Batch& batch) override { ++Batches; }
    std::vector<Color32> Read() override { return {}; }
    void Show() override {}

    Vector2 Shown, Drawn; // the size of the window, and of the picture that was drawn for it
    int Batches = 0;
};

/// A canvas on a screen of 800 × 600, and a finger.
class TestCanvas : public TestStage {
protected:
    TestCanvas() {
        Drawing::SetScreen(Core::Make<BlankScreen>(Vector2{800, 600}));
        Root = SceneObject::Create("Canvas");
        Canvas = Root->Add<Kit::Canvas>();
        Touches = SceneObject::Create("Touches")->Add<UiInput>();
    }
    ~TestCanvas() override {
        Drawing::SetScreen(nullptr);
        Input::Reset();
    }

    static void Frame(float seconds = 0.1f) {
        Input::Advance();
        TestStage::Frame(seconds);
        Drawing::DrawFrame();
    }
    /// Something to see and touch, by its place from the parent's centre.
    Handle<SceneObject> Add(std::string name, Vector2 place, Vector2 size, Handle<SceneObject> parent = {}) {
        const auto object = SceneObject::Create(std::move(name), parent ? parent : Root);
        const auto image = object->Add<Image>();
        image->Rectangle()->SetAnchoredPosition(place);
        image->Rectangle()->SetSizeDelta(size);
        return object;
    }
    // Each takes a frame.
    static void Press(Vector2 point) { Touch(point, PointerPhase::Began); }
    static void Move(Vector2 point) { Touch(point, PointerPhase::Moved); }
    static void Release(Vector2 point) { Touch(point, PointerPhase::Ended); }
    static void Touch(Vector2 point, PointerPhase phase) {
        Input::Touch(1, point, phase);
        Frame();
    }

    Handle<SceneObject> Root;
    Handle<Kit::Canvas> Canvas;
    Handle<UiInput> Touches;
};

} // namespace Kit
