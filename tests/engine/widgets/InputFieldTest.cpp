/*
 * Plays a person at an input field: a simulated finger taps it, key events and typed text go
 * through the engine's input, and a frame lets the field take them in. The field reports changes
 * and the end of editing through its events, which the fixture writes into one log. The tests
 * cover editing keys, limits, several lines, the phone's keyboard and very long text. What the
 * field holds and what its label shows are checked apart, because the label may show just a part
 * of the value.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <string>
#include <vector>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/probe/Finger.h"
#include "engine/screen/RawInput.h"
#include "engine/touch/Input.h"
#include "engine/touch/Raycaster.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Clipboard.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/ScreenKeyboard.h"
#include "tests/engine/canvas/TestCanvas.h"

namespace engine {
namespace {

class InputFieldTest : public testing::Test {
protected:
    InputFieldTest() {
        ui.canvas->Owner()->Add<Raycaster>();
        Object* object = ui.Add<Image>("Name", {300, 50})->Owner();
        label = ui.Add<Text>("Label", {280, 40}, {}, object);
        field = object->Add<InputField>();
        field->label = label;
        field->onChanged.Connect(field, [this](const std::string& text) { log += "=" + text + " "; });
        // Submitting tells the two ways of ending apart while the event runs: Enter gives "sent",
        // and Back, another press or switching off gives "left".
        field->onEndEdit.Connect(field, [this](const std::string&) { log += field->Submitting() ? "sent " : "left "; });
    }

    void Press(const std::string& key, bool control = false, bool shift = false) {
        // The key is only queued here, and the frame that follows hands it to the field.
        InputQueue::Get().Add({.kind = RawInput::Kind::KeyDown, .text = key, .control = control, .shift = shift});
        ui.stage.Frames();
    }
    void Type(std::string_view text) {
        finger.Type(text);
        ui.stage.Frames();
    }
    // Reading the log also clears it, so a check doesn't see the events of earlier steps.
    std::string Take() { return std::exchange(log, {}); }

    std::string log;  // declared first, because an open field still writes to it when the App ends
    TestCanvas ui;
    Finger finger{*ui.stage.app};
    Text* label;
    InputField* field;
};

TEST_F(InputFieldTest, APlayerWritesAndCorrects) {
    Type("lost");
    EXPECT_EQ(Take(), "") << "nobody edits yet";
    // The field is empty in both rounds. Back ends the editing each time, but goes on to the rest
    // of the game only if passesBack is set. The second round leaves it set for the rest of the
    // test.
    for (const bool passes : {false, true}) {
        field->passesBack = passes;
        finger.Tap("Name");
        Press("Back");
        EXPECT_EQ(Take(), "left ");
        EXPECT_EQ(Input::Get().BackPressed(), passes) << "an empty field may keep no menu open";
    }
    finger.Tap("Name");
    EXPECT_TRUE(field->Focused());
    Type("Ro\x07wen");
    // The whole text arrives as one change, not as one for each letter.
    EXPECT_EQ(Take(), "=Rowen ") << "without control characters";
    // The caret goes in front of the n, so Backspace takes the e and the typed a fills the gap.
    Press("Left");
    Press("Backspace");
    Type("a");
    EXPECT_EQ(Take(), "=Rown =Rowan ");
    Press("Home");
    Press("Delete");
    Type("r");
    Press("End");
    // The accent is a character of its own that follows the e. The first Backspace takes the
    // exclamation mark, and the second takes the e and its accent together.
    Type("e\u0301!");
    Press("Backspace");
    Press("Backspace");
    EXPECT_EQ(field->Value(), "rowan") << "a letter goes with its accent";
    // Selects everything and cuts it. The text is then in the clipboard, and pasting it twice
    // gives it twice.
    Press("a", true);
    Press("x", true);
    EXPECT_EQ(field->Value(), "");
    Press("v", true);
    Press("v", true);
    EXPECT_EQ(field->Value(), "rowanrowan");
    Take();
    Press("Enter");
    EXPECT_EQ(Take(), "sent ");
    EXPECT_FALSE(field->Focused());

    finger.Tap("Name");
    Press("Back");
    EXPECT_EQ(Take(), "left ");
    EXPECT_EQ(field->Value(), "rowanrowan") << "the text stays";
    // passesBack is still true here, but the field holds text, so the first Back does no more than
    // end the editing. The second one gets through.
    EXPECT_FALSE(Input::Get().BackPressed()) << "the menu behind the field stays open";
    Press("Back");
    EXPECT_TRUE(Input::Get().BackPressed());
}

TEST_F(InputFieldTest, EditingEndsBeforeTheNextPressArrives) {
    auto* button = ui.Add<Image>("Send", {100, 50}, {0, 100})->Owner()->Add<Button>();
    button->onClick.Connect(field, [this] { log += "tapped"; });
    finger.Tap("Name");
    Type("Hi");
    Take();
    finger.Tap("Send");
    // Editing has to end before the click is handled, so that the button's handler finds the final
    // text.
    EXPECT_EQ(Take(), "left tapped");
    finger.Tap("Name");
    field->Owner()->SetActive(false);
    // No frame passes here: switching the object off ends the editing at once.
    EXPECT_EQ(Take(), "left ");
}

TEST_F(InputFieldTest, TakesNoMoreThanItsLimit) {
    const struct {
        const char* when;
        int limit;
        InputField::Kind kind;
        bool multiLine;
        const char* typed;
        const char* expected;
    } cases[] = {
        {"cut", 3, InputField::Kind::Standard, false, "abcd", "abc"},
        {"a character of two units is not cut in two", 3, InputField::Kind::Standard, false, "ab😀c", "ab"},
        {"digits", 0, InputField::Kind::Digits, false, "a1b2\n3", "123"},
        {"lines", 0, InputField::Kind::Standard, true, "a\r\nb\tc", "a\nbc"},
        {"one line", 0, InputField::Kind::Standard, false, "a\nb", "ab"},
        {"broken bytes", 0, InputField::Kind::Standard, false, "a\xFFz", "a\uFFFDz"},
    };
    for (const auto& c : cases) {
        field->SetValue("");
        field->limit = c.limit;
        field->kind = c.kind;
        field->multiLine = c.multiLine;
        field->Focus();
        Type(c.typed);
        EXPECT_EQ(field->Value(), c.expected) << c.when;
        field->Unfocus();
    }
}

TEST_F(InputFieldTest, TheCaretClimbsThroughMoreLinesThanFit) {
    field->multiLine = true;
    label->Rect()->sizeDelta = {280, 80};  // room for two lines
    finger.Tap("Name");
    Type("one\ntwo\nthree\nfour");
    // The caret is at the end, so the label shows the last two of the four lines. Three times Up
    // brings it to the first line, and the visible part has to follow.
    EXPECT_EQ(label->text, "three\nfour");
    for (int i = 0; i < 3; ++i)
        Press("Up");
    Press("Home");
    Type("*");
    EXPECT_EQ(field->Value(), "*one\ntwo\nthree\nfour");
    EXPECT_TRUE(label->text.starts_with("*one"));
    for (int i = 0; i < 3; ++i)
        Press("Down");
    Press("End");
    Type("!");
    EXPECT_EQ(field->Value(), "*one\ntwo\nthree\nfour!");
}

TEST_F(InputFieldTest, ThePhoneShowsTheKeyboardThatTheFieldAsksFor) {
    ScreenKeyboard& keyboard = ScreenKeyboard::Get();
    std::vector<float> ratios;
    keyboard.onHeightRatio.Connect(field, [&](float ratio) { ratios.push_back(ratio); });
    field->kind = InputField::Kind::AutoCorrect;
    field->hidePhoneBox = true;
    finger.Tap("Name");
    ASSERT_TRUE(keyboard.wanted);
    EXPECT_TRUE(keyboard.wanted->corrects && keyboard.wanted->hidesBox && !keyboard.wanted->onlyDigits);

    // The keyboard's visible state is set by hand here, while wanted is what the field asks for.
    keyboard.visible = true;  // a phone would set this
    keyboard.height = 240;
    ui.stage.Frames(3);
    Press("Enter");
    EXPECT_FALSE(keyboard.wanted);
    keyboard.visible = false;
    ui.stage.Frames(3);
    // 240 of a screen height of 600 is 0.4. Six frames give two reports, since the ratio is told
    // when it changes.
    EXPECT_EQ(ratios, (std::vector<float>{0.4f, 0}));
}

TEST_F(InputFieldTest, AMegabyteIsPastedAndEditedAtItsEnd) {
    std::string letters;
    // One piece has 6 bytes, because Ж takes two, and the loop stops at 1,000,002. The tag is
    // ordinary text to the field and has to appear as typed.
    while (letters.size() < 1'000'000)
        letters += "<b>Ж ";
    Clipboard::Get().Copy(letters + "end");
    finger.Tap("Name");
    Press("v", true);
    EXPECT_EQ(field->Value().size(), letters.size() + 3);
    EXPECT_LT(label->text.size(), 3000u) << "only what can be seen is laid out";
    EXPECT_TRUE(label->text.ends_with("end"));
    const auto& boxes = label->Layout().boxes;
    EXPECT_LE(boxes.back()[3].x, label->Rect()->Local().Max().x + 1) << "and its end is in view";
    // From the end to the start in one key press: the visible part must be chosen anew.
    Press("Home");
    EXPECT_TRUE(label->text.starts_with("<b>Ж"));
    Press("Enter");
}

}  // namespace
}  // namespace engine
