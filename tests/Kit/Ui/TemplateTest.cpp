/*
 * Builds a whole page from JSON text and uses it like one made by code. The text is parsed into a
 * template, a callback supplies the sprite and the font by name, and a copy is put under the
 * canvas. One press and release on the button then shows that colours, click actions, references
 * and layout all came through.
 */
#include "Kit/Assets/Font.h"
#include "Kit/Scene/ObjectTemplate.h"
#include "Kit/Ui/Button.h"
#include "Kit/Ui/ClipRect.h"
#include "Kit/Ui/Label.h"
#include "Kit/Ui/LayoutGroup.h"
#include "Kit/Ui/ScrollView.h"
#include "Kit/Ui/UiGroup.h"
#include "tests/Kit/Text/FakeFont.h"
#include "tests/Kit/Ui/TestCanvas.h"

namespace Kit {

// References with # name an id anywhere on the page, also one that comes later: the button's click
// points to the title in the list below it. The list sits 200 above the middle, so it does not
// cover the button.
constexpr std::string_view Page = R"({
    "name": "Page",
    "rect": { "min": [0, 0], "max": [1, 1], "size": [0, 0] },
    "parts": [ { "type": "UiGroup", "id": "group", "Alpha": 0.5 } ],
    "children": [
        { "name": "Button",
          "parts": [
              { "type": "Image", "Sprite": "icon", "Mode": "Filled", "FillOrigin": "Top", "Color": "#FF0000" },
              { "type": "Button", "Colors": { "Pressed": "black", "FadeTime": 0 },
                "Click": [ { "to": "#title", "call": "Text", "with": "clicked" } ] } ] },
        { "name": "List",
          "rect": { "size": [200, 100], "at": [0, 200] },
          "parts": [
              { "type": "ClipRect" },
              { "type": "ScrollView", "Content": "#rows", "Horizontal": true } ],
          "children": [
              { "name": "Rows", "id": "rows",
                "parts": [ { "type": "ColumnLayout", "Padding": [1, 2, 3, 4], "FitsHeight": true } ],
                "children": [
                    { "name": "Title",
                      "parts": [ { "type": "Label", "id": "title", "Font": "font", "Text": "x",
                                   "Alignment": "Center" } ] } ] } ] } ] })";

/// What code sets, content can set.
TEST_F(TestCanvas, APageComesFromContent) {
    const auto sprite = Sprite::Of(Picture::Blank(8, 8));
    const auto font = MakeBoxFont();
    const auto page =
        ObjectTemplate::FromFile(std::as_bytes(std::span(Page)),
                                 [&](std::string_view name, const Core::ClassInfo&) -> std::shared_ptr<void> {
                                     // Names other than the icon get the font, which suits this
                                     // page because it asks for nothing else.
                                     if (name == "icon") return sprite.Shared();
                                     return font.Shared();
                                 });
    const auto root = page->Root().Copy({.Parent = Root});
    Frame();
    const auto button = root->Find("Button");
    EXPECT_EQ(button->Get<Image>()->Sprite(), sprite);
    EXPECT_EQ(Drawing::ItemsOf(*button).size(), 1u);
    Press(button->Transform().Position().Flat());
    // The page sets FadeTime to 0, so the pressed colour is there after the single frame of the
    // press.
    EXPECT_EQ(button->Get<Image>()->Tint(), Color::Black);
    Release(button->Transform().Position().Flat());
    const auto title = root->Find("List/Rows/Title");
    EXPECT_EQ(title->Get<Label>()->Text(), "clicked");
    EXPECT_EQ(title->Get<Label>()->Font(), font);
    // The padding adds 2 + 4 to the title's height of 100, which the page does not state.
    EXPECT_EQ(root->Find("List/Rows")->Transform().Rectangle()->Size().Y, 106);
    // The label has no alpha of its own in the page; the 0.5 comes from the group at its root.
    EXPECT_EQ(Drawing::ItemsOf(*title)[0].Color.A, 0.5f);
}

} // namespace Kit
