/*
 * Drives toggles, input fields and dropdowns the way a player does, with clicks, keys and typed
 * text, and checks their values and what they tell their listeners. The helpers feed the input and
 * run the frames in which the controls take it up. The canvas is centred at 400, 300, so a click
 * there hits a control added at 0, 0.
 */
#include "Kit/Ui/Button.h"
#include "Kit/Ui/Dropdown.h"
#include "Kit/Ui/InputField.h"
#include "Kit/Ui/Label.h"
#include "Kit/Ui/Toggle.h"
#include "tests/Kit/Text/FakeFont.h"
#include "tests/Kit/Ui/TestCanvas.h"

#include <gtest/gtest.h>

namespace Kit {

class FieldsTest : public TestCanvas {
protected:
    void Click(Vector2 point) {
        Press(point);
        Release(point);
    }
    // Holds the key for one frame and lets go for another, so that striking the same key again
    // counts as a new press.
    void Strike(int key) {
        Input::SetKey(key, true);
        Frame();
        Input::SetKey(key, false);
        Frame();
    }
    void Type(std::string_view text) {
        Input::Type(text);
        Frame();
    }
};

TEST_F(FieldsTest, AToggleTellsOnlyOfClicks) {
    const auto toggle = Add("Switch", {0, 0}, {40, 20})->Add<Toggle>();
    toggle->Mark = SceneObject::Create("Mark", toggle->Object());
    std::vector<bool> told;
    toggle->Changed.Add([&](bool value) { told.push_back(value); });
    Frame();
    // Set by code, this moves the mark but tells nobody; only the click after it ends up in the
    // list.
    toggle->SetValue(true);
    EXPECT_TRUE(toggle->Mark->Active());
    Click({400, 300});
    EXPECT_FALSE(toggle->Value());
    EXPECT_FALSE(toggle->Mark->Active());
    EXPECT_EQ(told, std::vector{false});
}

TEST_F(FieldsTest, AFieldIsEdited) {
    const auto field = Add("Field", {0, 0}, {200, 40})->Add<InputField>();
    field->Label = SceneObject::Create("Label", field->Object())->Add<Label>();
    field->Caret = SceneObject::Create("Caret", field->Label->Object())->Add<Image>()->Rectangle();
    // Counts characters and not bytes, as the ü takes two bytes in UTF-8.
    field->MaxLength = 5;
    std::vector<std::string> told;
    field->Changed.Add([&](const std::string& text) { told.push_back(text); });
    field->Ended.Add([&](const std::string& text) { told.push_back(text + "."); });
    Frame();
    Type("x");
    EXPECT_EQ(field->Text(), "") << "nobody has begun";
    Click({400, 300});
    Type("aü");
    Type("b");
    EXPECT_EQ(field->Text(), "aüb");
    Strike(Key::Left);
    // The caret stands between ü and b, so the whole ü goes, with both its bytes.
    Strike(Key::Backspace);
    EXPECT_EQ(field->Text(), "ab");
    Type("1234");
    // There is room for three more characters, so the 4 is dropped; the others go in at the caret,
    // before b.
    EXPECT_EQ(field->Text(), "a123b");
    Strike(Key::Home);
    Strike(Key::Delete);
    EXPECT_EQ(field->Text(), "123b");
    // A click beside the field ends the editing, which adds the entry with a full stop to the
    // list.
    Click({10, 10});
    EXPECT_FALSE(field->IsActivated());
    Type("y");
    EXPECT_EQ(field->Text(), "123b");
    // Neither the x and y typed while the field was idle nor mere moves of the caret are told.
    EXPECT_EQ(told, (std::vector<std::string>{"aü", "aüb", "ab", "a123b", "123b", "123b."}));
    field->SelectsAllOnFocus = true;
    Click({400, 300});
    Type("n");
    // The whole text was selected by the click, so one letter replaces it.
    EXPECT_EQ(field->Text(), "n");
    int entered = 0;
    field->Entered.Add([&] { ++entered; });
    Strike(Key::Return);
    EXPECT_FALSE(field->IsActivated());
    // The first strike has ended the editing, so this one must not count.
    Strike(Key::Return);
    EXPECT_EQ(entered, 1);
}

TEST_F(FieldsTest, ALongTextMovesWithTheCaret) {
    const auto field = Add("Field", {0, 0}, {100, 40})->Add<InputField>();
    field->Label = SceneObject::Create("Label", field->Object())->Add<Label>();
    field->Label->SetFont(MakeBoxFont());
    field->Label->SetFontSize(20); // letters are 10 wide, and the label 100
    field->Caret = SceneObject::Create("Caret", field->Label->Object())->Add<Image>()->Rectangle();
    const auto place = [&] { return field->Label->Rectangle()->AnchoredPosition().X; };
    field->Activate();
    Type("0123456789 b");
    // Twelve characters put the caret at 120, and the label moves left by the 20 that its width of
    // 100 lacks.
    EXPECT_EQ(place(), -20);
    EXPECT_EQ(field->Caret->AnchoredPosition().X, 120);
    Strike(Key::Left);
    // The caret is now at 110, or 90 as seen in the field, so nothing has to move.
    EXPECT_EQ(place(), -20) << "the caret is in sight";
    Strike(Key::Home);
    EXPECT_EQ(place(), 0);
    Strike(Key::End);
    // The End key has moved the label again; without the focus the text shows its beginning.
    field->Deactivate();
    EXPECT_EQ(place(), 0);
}

TEST_F(FieldsTest, ADropdownChooses) {
    const auto dropdown = Add("Dropdown", {0, 0}, {200, 40})->Add<Dropdown>();
    dropdown->Caption = SceneObject::Create("Caption", dropdown->Object())->Add<Label>();
    dropdown->List = SceneObject::Create("List", dropdown->Object());
    // Serves as the pattern for the rows, and stays in the list beside them.
    dropdown->Row = Add("Row", {0, -60}, {200, 40}, dropdown->List);
    dropdown->Row->Add<Button>();
    SceneObject::Create("Text", dropdown->Row)->Add<Label>();
    dropdown->List->SetActive(false);
    std::string told;
    dropdown->Changed.Add([&](const std::string& text) { told += text; });
    // Chosen before there are options, the value must last until they come.
    dropdown->SetSelected("c");
    dropdown->SetOptions({"a", "b", "c"});
    Frame();
    EXPECT_EQ(dropdown->Caption->Text(), "c");
    dropdown->SetSelected("z");
    // What is not among the options falls back to the first of them.
    EXPECT_EQ(dropdown->Caption->Text(), "a");
    Click({400, 300});
    EXPECT_TRUE(dropdown->List->Active());
    // The pattern and one row for each of the three options.
    EXPECT_EQ(dropdown->List->ChildCount(), 4);
    // Child 0 is the pattern and child 1 is "a", so this is the row of "b".
    dropdown->List->Child(2)->Get<Button>()->Submit();
    EXPECT_EQ(dropdown->Selected(), "b");
    // Only the choice made in the list is told, not the values set by code above.
    EXPECT_EQ(told, "b");
    EXPECT_FALSE(dropdown->List->Active());
}

} // namespace Kit
