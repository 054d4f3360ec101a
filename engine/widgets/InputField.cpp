/*
 * Lets the player edit the text of a label with pointer, keys and on-screen keyboard. Focus makes
 * this field the receiver in Input and opens the keyboard; TakeText and TakeKey then work on
 * `edited`, and ShowText brings the result to the label and the caret. EndEdit undoes the focus
 * and raises onEndEdit. The label holds only a slice of the text that begins at firstShown, so an
 * offset in the label needs firstShown added to become an offset in the whole text.
 */
#include "engine/widgets/InputField.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/language/Characters.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/screen/RawInput.h"
#include "engine/touch/PointerEvent.h"
#include "engine/widgets/CaretPlaces.h"
#include "engine/widgets/CaretView.h"
#include "engine/widgets/Clipboard.h"
#include "engine/widgets/ScreenKeyboard.h"

namespace engine {

namespace {

constexpr std::size_t mostShown = 2000;  // bytes; more than fits into any field, and still quick to lay out

bool IsControl(char32_t character) { return character < 0x20 || (character >= 0x7F && character < 0xA0); }

}  // namespace

void InputField::Describe(Archive& archive) {
    Selectable::Describe(archive);
    std::string value = Value();
    archive("kind", kind)("label", label)("placeholder", placeholder)("limit", limit)("multiLine", multiLine)(
        "hidePhoneBox", hidePhoneBox)("passesBack", passesBack)("value", value)("onChanged", onChanged)("onEndEdit",
                                                                                                        onEndEdit);
    if (value != Value())
        edited.SetText(value);
}

void InputField::OnEnable() {
    Selectable::OnEnable();
    ShowText();
}

void InputField::OnDisable() {
    EndEdit(false);
    Selectable::OnDisable();
}

// The limit and the filter in Fitting don't apply here, so code can set a text longer than the
// player could enter.
void InputField::SetValue(std::string text, bool notify) {
    if (text == Value())
        return;
    edited.SetText(std::move(text));
    firstShown = 0;
    ShowText();
    if (notify)
        onChanged.Raise(std::string(Value()));
}

void InputField::Focus() {
    if (focused || !Owner()->IsActive() || !CanBeUsed())
        return;
    Input& input = Input::Get();
    // The other field's EndEdit clears `editing` and closes the keyboard, so it must finish before
    // this field takes both.
    if (auto* other = dynamic_cast<InputField*>(input.editing.Get()))
        other->Unfocus();
    focused = true;
    input.editing = this;
    edited.MoveTo(Value().size(), false);
    pressing = WhenPressedElsewhere([this] { Unfocus(); });
    ScreenKeyboard::Get().Open({kind == Kind::AutoCorrect, kind == Kind::Digits, hidePhoneBox});
    RefreshState(false);
    ShowText();
}

void InputField::EndEdit(bool submit) {
    if (!focused)
        return;
    // Cleared before the handlers run, so a handler that disables this field doesn't end the edit
    // twice.
    focused = false;
    pressing.End();
    if (Input& input = Input::Get(); input.editing == this)
        input.editing = nullptr;
    ScreenKeyboard::Get().Close();
    firstShown = 0;
    RefreshState(false);
    ShowText();
    submitting = submit;
    // A handler may destroy this field; then `self` is null and no member may be touched.
    const Ref<InputField> self = this;
    onEndEdit.Raise(std::string(Value()));
    if (self)
        submitting = false;
}

void InputField::OnClick(PointerEvent& event) {
    if (!focused) {
        Focus();
    } else if (label) {
        edited.MoveTo(PlaceAt(ScreenToLocal(*label->Rect(), event.position, event.camera.Get())), false);
        ShowText();
    }
}

// Drops what the field doesn't accept and stops at the first character that exceeds the room, so a
// pair of UTF-16 units is never split: with room 1, a character above U+FFFF ends the loop, even
// if a shorter one follows.
std::string InputField::Fitting(std::string_view entered, std::size_t room) const {
    std::string fitting;
    for (std::size_t at = 0; at < entered.size() && room > 0;) {
        const std::size_t begin = at;
        char32_t character = NextCharacter(entered, at);
        if (character == U'\r') {  // line ends of other systems
            // Of "\r\n" only the "\n" is used, in the next round; a lone "\r" becomes "\n".
            if (at < entered.size() && entered[at] == '\n')
                continue;
            character = U'\n';
        }
        const bool breaks = character == U'\n' && multiLine;
        // A digits field refuses line breaks too, even with multiLine.
        if ((IsControl(character) && !breaks) || (kind == Kind::Digits && (character < U'0' || character > U'9')))
            continue;
        const std::size_t units = character > 0xFFFF ? 2 : 1;  // of UTF-16
        if (units > room)
            break;
        room -= units;
        if (breaks)
            fitting += '\n';
        else if (character == U'\uFFFD')  // this character also replaces broken bytes
            fitting += "\uFFFD";
        else
            fitting += entered.substr(begin, at - begin);
    }
    return fitting;
}

void InputField::Write(std::string_view entered) {
    const std::string before = Value();
    std::size_t room = std::string::npos;
    if (limit > 0) {
        // The selection will be replaced, so its units are free: with limit 10 and 3 of 8 units
        // selected, 5 are kept and 5 may be entered. If more than the limit is kept, the room is 0
        // instead of wrapping round.
        const std::size_t kept = Utf16Length(before) - Utf16Length(edited.Selected());
        room = static_cast<std::size_t>(limit) - std::min<std::size_t>(kept, limit);
    }
    const std::string fitting = Fitting(entered, room);
    // Insert would erase the selection even for an empty string.
    if (fitting.empty())
        return;
    edited.Insert(fitting);
    Changed(before);
}

void InputField::Changed(const std::string& before) {
    // Runs even if the text stays equal, because replacing a selected "a" with "a" still moves the
    // caret.
    ShowText();
    if (Value() != before)
        onChanged.Raise(std::string(Value()));
}

void InputField::TakeText(const RawInput& text) {
    if (CanBeUsed())
        Write(text.text);
}

bool InputField::TakeKey(const RawInput& key) {
    if (key.text == "Back" || key.text == "Escape") {
        // Decided before EndEdit, because its handlers can change the value.
        const bool isTaken = !passesBack || ScreenKeyboard::Get().visible || !Value().empty();
        EndEdit(false);
        return isTaken;
    }
    if (key.text == "Enter" && !multiLine)
        EndEdit(true);
    else if (!CanBeUsed())
        return true;
    else if (key.control)
        PressWithControl(key.text);
    else
        Press(key);
    return true;
}

void InputField::Press(const RawInput& key) {
    const std::string& name = key.text;
    const std::size_t at = edited.Caret();
    if (name == "Enter") {
        Write("\n");
    } else if (name == "Backspace" || name == "Delete") {
        const std::string before = Value();
        if (name == "Delete")
            edited.EraseAfter();
        else
            edited.EraseBefore();
        Changed(before);
    } else if (name == "Left") {
        edited.MoveTo(edited.Before(at), key.shift);
    } else if (name == "Right") {
        edited.MoveTo(edited.After(at), key.shift);
    } else if (name == "Home") {
        edited.MoveTo(edited.LineBegin(at), key.shift);
    } else if (name == "End") {
        edited.MoveTo(edited.LineEnd(at), key.shift);
    } else if ((name == "Up" || name == "Down") && multiLine && label) {
        edited.MoveTo(LineBeside(name == "Up"), key.shift);
    } else {
        return;
    }
    ShowText();
}

// Returns the place above or below the caret. At the edge of the shown text, returns the next hidden place.
std::size_t InputField::LineBeside(bool above) const {
    const CaretPlaces places = Places();
    const CaretPlaces::Place& now = places.At(edited.Caret() - firstShown);
    const float height = now.caret.size.y;
    // caret.min is the caret's lower end. With height 20, the probes lie 30 above and 10 below it,
    // in the middle of the neighbouring lines.
    const CaretPlaces::Place& beside = places.Nearest(now.caret.min + Vec2{0, above ? height * 1.5f : -height * 0.5f});
    if (beside.line != now.line)
        return firstShown + beside.at;
    return above ? edited.Before(firstShown) : edited.After(firstShown + places.All().back().at);
}

void InputField::PressWithControl(const std::string& key) {
    if (key == "a") {
        edited.Select(0, Value().size());
        ShowText();
    } else if (key == "c" || key == "x") {
        if (edited.SelectionBegin() == edited.SelectionEnd())
            return;
        Clipboard::Get().Copy(edited.Selected());
        if (key == "x") {
            const std::string before = Value();
            edited.EraseBefore();
            Changed(before);
        }
    } else if (key == "v") {
        // Pasted text passes the same filter and limit as typed text.
        Write(Clipboard::Get().Text());
    }
}

// Lays out the text from firstShown to the caret, and advances firstShown to the first place from
// which the caret still fits into the window. If the caret is past firstShown and already fits,
// the text stays put.
void InputField::ScrollToCaret() {
    const Vec2 window = label->Rect()->Size();
    const std::size_t at = edited.Caret();
    TextStyle style = label->style;
    style.align = Align::UpperLeft;
    style.overflow = Overflow::Show;
    if (at <= firstShown)
        firstShown = multiLine ? edited.LineBegin(at) : 0;
    // Bounds the layout: with the caret at byte 5000 and firstShown 0, it starts near byte 4000.
    if (at - firstShown > mostShown / 2)
        firstShown = edited.Before(at - mostShown / 2);
    const std::string_view shown = std::string_view(Value()).substr(firstShown, at - firstShown);
    const TextLayout layout = LayOut(shown, style, {multiLine ? window.x : 0, 0});
    const CaretPlaces places(shown, layout, style, {});
    const Box end = places.At(shown.size()).caret;
    for (const CaretPlaces::Place& place : places.All()) {
        // With a window 100 wide and the caret's right edge at 130, the first place at x 30 or
        // more becomes the start. The caret's own place ends the search if nothing else fits.
        const bool visible =
            multiLine ? place.caret.Max().y - end.min.y <= window.y : end.Max().x - place.caret.min.x <= window.x;
        if (visible || place.at >= shown.size()) {
            firstShown += place.at;
            break;
        }
    }
}

void InputField::ShowText() {
    if (placeholder) {
        // Unless the text is aligned to the left, the placeholder is hidden while the player edits the field: the caret
        // could stand in the middle of it.
        const bool isCut = focused && label && ShareFromLeft(label->style.align) > 0;
        placeholder->tint.a = Value().empty() && !isCut ? 1 : 0;
    }
    if (!label || !label->Rect())
        return;
    // Markup in a player's text must show as written, and text that doesn't fit must not be drawn beside the field.
    label->style.markup = Markup::None;
    label->style.wrap = multiLine;
    if (label->style.overflow == Overflow::Show)
        label->style.overflow = Overflow::Cut;
    // Needs the style set above, which it copies, and must move firstShown before the slice is
    // taken.
    if (focused)
        ScrollToCaret();
    std::size_t end = std::min(firstShown + mostShown, Value().size());
    // The byte limit can fall inside a letter, so the cut moves back to where a letter begins.
    if (end < Value().size())
        end = edited.Before(end);
    label->text = Value().substr(firstShown, end - firstShown);
    ShowCaret();
}

void InputField::ShowCaret() {
    if (!focused) {
        if (caret)
            caret->Owner()->SetActive(false);
        return;
    }
    if (!caret) {
        Object* object = NewObject("Caret", label->Owner(), false);
        auto* rect = object->Add<UiRect>();
        rect->anchorMin = {0, 0};
        rect->anchorMax = {1, 1};
        // With the label's size and pivot, the caret's local coordinates equal the label's, in
        // which Places gives its boxes.
        rect->pivot = label->Rect()->pivot;
        rect->sizeDelta = {0, 0};
        caret = object->Add<CaretView>();
    }
    caret->Owner()->SetActive(true);
    caret->caretColor = label->color;

    const CaretPlaces places = Places();
    std::vector<Box> selected;
    const std::size_t begin = edited.SelectionBegin(), end = edited.SelectionEnd();
    if (begin < end)
        for (std::size_t i = 0; i + 1 < places.All().size(); ++i) {
            const CaretPlaces::Place &from = places.All()[i], &to = places.All()[i + 1];
            // Each selected letter gets its own box. One whose next place is on another line gets
            // none, since the distance between the two is no width.
            if (from.at + firstShown < begin || from.at + firstShown >= end || from.line != to.line)
                continue;
            selected.push_back({from.caret.min, {to.caret.min.x - from.caret.min.x, from.caret.size.y}});
        }
    // ScrollToCaret has run by now, so firstShown is not past the caret and the difference can't
    // wrap.
    caret->Show(places.At(edited.Caret() - firstShown).caret, std::move(selected));
}

CaretPlaces InputField::Places() const {
    const Box area = label->Rect()->Local();
    const Align align = label->style.align;
    const float height = LayOut("i", label->style, {}).size.y;
    // The lower left corner of a single line aligned in the label: in an area of 100 by 50, with
    // height 20 and both shares 0.5, it is 50 right of and 15 above area.min.
    const Vec2 start = area.min + (area.size - Vec2{0, height}) * Vec2{ShareFromLeft(align), 1 - ShareFromTop(align)};
    return {label->text, label->Layout(), label->style, start};
}

std::size_t InputField::PlaceAt(Vec2 local) const { return firstShown + Places().Nearest(local).at; }

}  // namespace engine
