/*
 * Keeps a caret and a mark as byte offsets into a UTF-8 text and turns the keys and typed text of
 * each frame into edits. Activate and Deactivate bracket the time in which OnUpdate does anything.
 * Edits go through Put and plain moves through MoveTo, with Before and After giving the steps by
 * whole characters. Show brings hint, label, caret and scroll in line with that state.
 */
#include "Kit/Ui/InputField.h"

#include "Core/Base/Utf8.h"
#include "Kit/Input/Input.h"
#include "Kit/Ui/Canvas.h"
#include "Kit/Ui/Label.h"
#include "Kit/Ui/ScreenPoint.h"

namespace Kit {

MEMBERS(InputField);

void InputField::Activate() {
    // The exchange comes last, so a refused call leaves the flag alone, and a second click doesn't
    // move the caret.
    if (!IsActive() || !CanInteract() || std::exchange(_isActivated, true)) return;
    _caret = Text().size();
    _mark = SelectsAllOnFocus ? 0 : _caret;
    if (Input::Source()) Input::Source()->OpenKeyboard();
    Show();
}

void InputField::Deactivate() {
    // Only the call that clears the flag goes on, so Ended is invoked at most once for each
    // activation, also when the field vanishes.
    if (!std::exchange(_isActivated, false)) return;
    if (Input::Source()) Input::Source()->CloseKeyboard();
    Show();
    Ended.Invoke(Text());
}

void InputField::OnAppear() {
    Control::OnAppear();
    if (Label) {
        // Caret places are widths along a single line, so wraps or markup would shift them.
        Label->SetWraps(false);
        Label->SetHasMarkup(false);
    }
    Show();
}

void InputField::OnVanish() {
    Control::OnVanish();
    Deactivate();
}

void InputField::OnChanged(const Core::Member& member) {
    Control::OnChanged(member);
    _caret = std::min(_caret, Text().size());
    _mark = std::min(_mark, Text().size());
    Show();
}

void InputField::OnUpdate() {
    if (!_isActivated) return;
    if (IsTouchedElsewhere() || !CanInteract()) return Deactivate();
    // These are references to _caret and _mark, not copies, so each key below sees what the keys
    // before it in the same frame have changed.
    const auto [first, last] = std::minmax(_caret, _mark);
    if (Input::WasStruck(Key::Backspace)) {
        if (first == last) _mark = Before(_caret);
        Put("");
    }
    if (Input::WasStruck(Key::Delete)) {
        if (first == last) _mark = After(_caret);
        Put("");
    }
    if (Input::WasStruck(Key::Left)) MoveTo(first == last ? Before(_caret) : first);
    if (Input::WasStruck(Key::Right)) MoveTo(first == last ? After(_caret) : last);
    if (Input::WasStruck(Key::Home)) MoveTo(0);
    if (Input::WasStruck(Key::End)) MoveTo(Text().size());
    if (!Input::TypedText().empty()) Put(Input::TypedText());
    if (!Input::WentDown(Key::Return)) return;
    Deactivate();
    if (!Text().empty()) Entered.Invoke();
}

bool InputField::IsTouchedElsewhere() const {
    const auto canvas = UiScope::ContextAt(*Object()).Canvas;
    return canvas && std::ranges::any_of(Input::Pointers(), [&](const Pointer& pointer) {
               return pointer.Phase == PointerPhase::Began &&
                      !ContainsScreenPoint(*Rectangle(), pointer.Position, canvas->Camera);
           });
}

void InputField::Put(std::string_view typed) {
    const auto [first, last] = std::minmax(_caret, _mark);
    std::string text = Text();
    text.erase(first, last - first);
    const auto count = [](std::string_view rest) {
        int characters = 0;
        for (; !rest.empty(); ++characters) Core::TakeCharacter(rest);
        return characters;
    };
    size_t end = typed.size();
    if (MaxLength > 0) {
        std::string_view rest = typed;
        // With MaxLength 4 and bytes 1 to 4 of "hello" selected, "ho" stays and leaves room for 2:
        // of "abc" only "ab" goes in, which gives "habo" with the caret at 3.
        for (int room = MaxLength - count(text); room > 0 && !rest.empty(); --room) Core::TakeCharacter(rest);
        end = typed.size() - rest.size();
    }
    text.insert(first, typed.substr(0, end));
    if (text == Text()) return;
    _caret = _mark = first + end;
    SetText(std::move(text));
    Changed.Invoke(Text());
}

void InputField::MoveTo(size_t place) {
    _caret = _mark = place;
    Show();
}

size_t InputField::Before(size_t place) const {
    // In UTF-8 each byte after a character's first has the form 10xxxxxx. In "é", bytes c3 a9,
    // Before(2) meets a9, goes on to c3 and returns 0.
    const auto isInside = [&] { return (static_cast<uint8_t>(Text()[place]) & 0xc0) == 0x80; };
    if (place > 0) --place;
    while (place > 0 && isInside()) --place;
    return place;
}

size_t InputField::After(size_t place) const {
    std::string_view rest = std::string_view(Text()).substr(place);
    if (!rest.empty()) Core::TakeCharacter(rest);
    return Text().size() - rest.size();
}

float InputField::WidthUpTo(size_t place) const {
    // With a sign at its end, or else blanks there would count for nothing.
    return Label->PreferredSize(Text().substr(0, place) + "|").X - Label->PreferredSize("|").X;
}

void InputField::Show() {
    if (Hint) Hint->SetActive(Text().empty());
    if (!Label) return;
    Label->SetText(Text());
    if (!Caret) return;
    const auto [first, last] = std::minmax(_caret, _mark);
    const float from = WidthUpTo(first);
    Caret->Object()->SetActive(_isActivated);
    Caret->SetAnchoredPosition({from, Caret->AnchoredPosition().Y});
    Caret->SetWidth(std::max(WidthUpTo(last) - from, 2.0f));

    const float caret = WidthUpTo(_caret), room = Label->Rectangle()->Size().X;
    // The limits keep the caret between the left and right side of the label. With the caret at
    // 130 and a room of 100, a scroll of 0 becomes 30; when the caret then goes back to 20, so
    // does the scroll.
    const float scroll = _isActivated ? std::clamp(_scroll, std::max(caret - room, 0.0f), caret) : 0;
    const float way = std::exchange(_scroll, scroll) - scroll;
    Label->Rectangle()->SetAnchoredPosition(Label->Rectangle()->AnchoredPosition() + Vector2{way, 0});
}

} // namespace Kit
