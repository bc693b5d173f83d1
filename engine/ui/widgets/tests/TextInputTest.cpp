/*
 * Checks the editor's typing rules by themselves, then whole input fields through keys, taps, the
 * clipboard and an input method. Focus builds a screen and taps its field, which must happen
 * before any typing since the keyboard goes to the focused input. Texts mix Persian and Latin, so
 * a caret position, which counts along the text, does not tell by itself where the caret stands on
 * the screen.
 */
#include "engine/ui/widgets/TextInput.h"

#include "engine/base/Utf8.h"
#include "engine/device/Device.h"
#include "engine/host/testing/ScreenTest.h"

namespace dezaz {
namespace {

TEST(TextEditorTest, OnlyWhatTheRulesAllowIsTyped) {
    // A minus counts only at the start and a second decimal point is dropped, while digits of
    // other scripts stay as typed. The emoji takes two UTF-16 units, so 2 + 2 exceeds the limit of
    // 3; the c after it is left out too, although it would fit.
    const struct {
        TextRules rules;
        const char *typed, *kept;
    } cases[] = {
        {{TextKind::Integer}, "-۱2a-.٣", "-۱2٣"},
        {{TextKind::Decimal}, "1.5.2", "1.52"},
        {{.characterLimit = 3}, "سلام", "سلا"},
        {{.characterLimit = 3}, "ab😀c", "ab"},
        {{}, "a\r\nb\x01", "a b"},
        {{.isMultiLine = true}, "a\r\nb", "a\nb"},
    };
    for (const auto& example : cases) {
        TextEditor editor;
        editor.Insert(DecodeUtf8(example.typed), example.rules);
        EXPECT_EQ(EncodeUtf8(editor.Text()), example.kept);
    }
}

TEST(TextEditorTest, AJoinedEmojiIsErasedWhole) {
    TextEditor editor;
    // After the a come four code points, a woman, a skin tone, a joiner and a rocket, that show as
    // one sign; one erase must take all four.
    editor.SetText(U"a👩🏽\u200D🚀");
    editor.EraseBack();
    EXPECT_EQ(editor.Text(), U"a");
}

class TextInputTest : public ScreenTest {
protected:
    TextInput& Focus(const std::string& xml) {
        Show(xml);
        Player().Tap("field");
        return Get<TextInput>("field");
    }
    // The modifier is held until the key has been handled; released earlier, it would leave a
    // plain key press.
    void Chord(Key modifier, Key key) {
        Keyboard::Press(modifier);
        Player().PressKey(key);
        Keyboard::Release(modifier);
    }
};

TEST_F(TextInputTest, WhatIsTypedInTheFrameOfATapOutsideIsKept) {
    const TextInput& input = Focus(R"(<InputField name="field" width="600"/>)");
    // No frame passes between this and the tap, so the field must take the letter before it loses
    // the keyboard.
    Keyboard::Type("a");
    Player().Tap(Vec2{20, 20});
    EXPECT_EQ(input.Text(), "a");
    EXPECT_FALSE(input.IsFocused());
}

TEST_F(TextInputTest, EnterSubmitsAndATapOutsideOnlyEndsTheEditing) {
    TextInput& input = Focus(R"(<InputField name="field" width="600" hint="نام"/>)");
    std::string events;
    input.onValueChanged.Connect([&](const std::string& text) { events += "changed:" + text + " "; });
    input.onSubmit.Connect([&](const std::string&) { events += "submit "; });
    input.onEndEdit.Connect([&](const std::string&) { events += "end "; });

    Player().Type("ab");
    EXPECT_FALSE(IsShown("نام"));
    Player().PressKey(Key::Enter);
    Player().Tap("field");
    Player().Tap(Vec2{20, 20});
    input.SetText("");
    // Enter gives submit and then end, the tap outside only end. The last notice carries an empty
    // text and shows that SetText reports even without focus.
    EXPECT_EQ(events, "changed:ab submit end end changed: ");
    EXPECT_TRUE(IsShown("نام") && !input.IsFocused());
}

TEST_F(TextInputTest, TheBackKeyEndsOnlyTheTypingUntilItIsPressedAgain) {
    const TextInput& input = Focus(R"(<InputField name="field" width="600"/>)");
    std::string seen;
    const auto step = [&] {
        Step();
        seen += Format("{}{} ", +Keyboard::WentDown(Key::Back), +Keyboard::WentUp(Key::Back));
    };
    Player().Type("ab");
    for (int press = 0; press < 2; ++press) {
        // The second Press, with no release between, stands for a key held down and must not count
        // as going down again.
        for (int repeat = 0; repeat < 2; ++repeat) {
            Keyboard::Press(Key::Back);
            step();
        }
        Keyboard::Release(Key::Back);
        step();
        EXPECT_FALSE(input.IsFocused());
    }
    // Three frames for each press. The first closes the typing and stays hidden from other readers
    // of the key, its release included; the second is seen going down and up.
    EXPECT_EQ(seen, "00 00 00 10 00 01 ");
    EXPECT_EQ(input.Text(), "ab");
}

TEST_F(TextInputTest, ArrowsRunRightToLeftAndTheClipboardTakesTheSelection) {
    TextInput& input = Focus(R"(<InputField name="field" width="600"/>)");
    Player().Type("شب روز");
    Player().PressKey(Key::Home);
    // Home puts the caret at the right, the start of the text, so three steps left select the
    // first word and its space.
    for (int count = 0; count < 3; ++count) Chord(Key::Shift, Key::Left);
    Chord(Key::Control, Key::X);
    Player().PressKey(Key::End);
    Chord(Key::Control, Key::V);
    EXPECT_EQ(input.Text(), "روزشب ");

    input.readOnly = true;
    Player().Type("x");
    Player().PressKey(Key::Backspace);
    EXPECT_EQ(input.Text(), "روزشب ");
}

TEST_F(TextInputTest, ArrowsMoveTheWayTheyPointInsideLatinWordsToo) {
    const TextInput& input = Focus(R"(<TextArea name="field" width="600"/>)");
    Player().Type("شب abc تو\nما");
    const auto caretsAfter = [&](Key key, int presses) {
        std::string carets;
        while (presses-- > 0) {
            Player().PressKey(key);
            carets += Format("{} ", input.CaretPosition());
        }
        return carets;
    };
    // Right goes back through Persian but forward through abc, by 4, 5 and 6. Of the word's ends,
    // 3 and 6, this run stops only at 6 and the run to the left only at 3. At the start of the
    // text a further press stays at 0.
    EXPECT_EQ(caretsAfter(Key::Right, 12), "11 10 9 8 7 4 5 6 2 1 0 0 ");
    EXPECT_EQ(caretsAfter(Key::Left, 9), "1 2 3 5 4 7 8 9 10 ");
}

TEST_F(TextInputTest, APasswordIsNeitherShownNorCopied) {
    Focus(R"(<InputField name="field" width="600" kind="Password"/>)");
    Player().Type("abc");
    Chord(Key::Control, Key::A);
    Chord(Key::Control, Key::C);
    EXPECT_TRUE(IsShown("•••"));
    EXPECT_EQ(Device::Clipboard().GetText(), "");
}

TEST_F(TextInputTest, AnInputMethodsDraftShowsButIsNoTextYet) {
    TextInput& input = Focus(R"(<InputField name="field" width="600"/>)");
    Keyboard::Compose("sal");
    // While a draft is open, Enter must neither submit nor end the editing.
    Player().PressKey(Key::Enter);
    EXPECT_TRUE(IsShown("sal") && input.IsFocused() && input.Text().empty());
    Player().Type("سلام");
    EXPECT_EQ(input.Text(), "سلام");
    EXPECT_FALSE(IsShown("sal"));
}

TEST_F(TextInputTest, TheCaretStaysInSightInALongText) {
    for (const char* part : {"InputField", "TextArea"}) {
        const TextInput& input = Focus(Format(R"(<{} name="field" width="400"/>)", part));
        // 150 characters are far more than a width of 400 can show, so the label has to move:
        // sideways in the single line, up and down in the area.
        for (int count = 0; count < 30; ++count) Player().Type("واژه ");
        for (const Key key : {Key::End, Key::Home, Key::Up}) {
            Player().PressKey(key);
            const Rect box = input.GetTransform().WorldRect();
            // The caret is in screen pixels and the box in world units, which start at the middle
            // of the screen, hence the subtraction.
            EXPECT_TRUE(box.Contains(input.CaretOnScreen().Center() - Vec2{540, 960})) << part;
        }
    }
}

}  // namespace
}  // namespace dezaz
