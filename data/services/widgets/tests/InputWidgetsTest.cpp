/*
 * Tests the input checks as plain functions, and the input field, the curved text and the speech
 * bubble on a screen built from markup. The screen tests show a widget, drive it by taps, keys and
 * elapsed time, and then look at what is shown or submitted.
 */
#include "data/services/widgets/ArabicToEnglishConvertor.h"
#include "data/services/widgets/BubbleHandler.h"
#include "data/services/widgets/FixedCustomRTLInputField.h"
#include "data/services/widgets/InputFieldChecker.h"
#include "data/services/widgets/RTLCurvedText.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/Screen.h"
#include "engine/host/testing/ScreenTest.h"

namespace dezaz::data {
namespace {

using namespace InputFieldChecker;
using InputWidgetsTest = ScreenTest;

TEST(InputFieldCheckerTest, JudgesWhatPlayersType) {
    // The plus turns each lambda into a plain function pointer, which the check member of the
    // table needs.
    const auto isPhone =
        +[](std::string_view text) { return IsPhoneNumberValid(ArabicToEnglishConvertor::toEnglishNumber(text)); };
    const auto isName =
        +[](std::string_view text) { return IsInputFieldMatchedWithRegex(text, "^[آا-یA-Za-z0-9_ ]+$"); };
    // Each check gets texts it must accept and texts it must refuse. Those with a line break make
    // sure that one good line does not carry a bad text through.
    const struct {
        bool (*check)(std::string_view);
        std::vector<std::string> good, bad;
    } cases[] = {
        {isPhone,
         {"۰۹۱۲ ۳۴۵ ۶۷۸۹", "+989123456789", "٩١٢٣٤٥٦٧٨９"},
         {"0912345678", "08123456789", "x\n09123456789", ""}},
        {IsGroupIdValid, {"G-1234567"}, {"G-12345a7", "G-12345678", "H-1234567", " "}},
        {IsVelkorIdValid, {"VLK-a1B2"}, {"VLK-", "VL", "VLK-a_b", ""}},
        {IsInputFieldOnlyNumber, {"12345", "-7"}, {"12345678901", "1a", ""}},
        {isName, {"آرش_Ali 7"}, {"سارا!", "a\n!", ""}},
    };
    for (const auto& [check, good, bad] : cases) {
        for (const std::string& text : good) EXPECT_TRUE(check(text)) << text;
        for (const std::string& text : bad) EXPECT_FALSE(check(text)) << text;
    }
    EXPECT_EQ(IsInputFieldLengthValid("علی", 10, 3), 0);
    // The limits come as maximum, then minimum. The name has 3 letters but 6 bytes in UTF-8, so -1
    // for a minimum of 4 shows that letters are counted.
    EXPECT_EQ(IsInputFieldLengthValid("علی", 10, 4), -1);
    EXPECT_EQ(IsInputFieldLengthValid("علی", 2, 1), 1);
}

TEST_F(InputWidgetsTest, AnErrorStaysUntilTheNextKeyAndTheLimitHolds) {
    Show(R"(<RTLInputField name="field" width="700" hint="نام" characterLimit="4"/>)");
    auto& field = Get<FixedCustomRTLInputField>("field");
    std::string submitted;
    field.OnSubmit = [&](std::string text) { submitted = text; };
    field.InvokeError("کوتاه است");
    RunFor(0.6);
    EXPECT_TRUE(IsShown("کوتاه است"));
    SavePicture("RTLInputFieldError");

    Player().Tap("input");
    // Nine characters are typed into a field that takes four, so only the first word is submitted.
    Player().Type("سلام دنیا");
    Player().PressKey(Key::Enter);
    EXPECT_EQ(submitted, "سلام");
    // The typing has removed the error, and the hint stays away because the field now holds text.
    EXPECT_FALSE(IsShown("کوتاه است"));
    EXPECT_FALSE(IsShown("نام"));
}

TEST_F(InputWidgetsTest, TheHintAndTheLimitCanBeChangedLater) {
    Show(R"(<RTLInputField name="field" width="700" hint="نام" characterLimit="4"/>)");
    auto& field = Get<FixedCustomRTLInputField>("field");
    std::string submitted;
    field.OnSubmit = [&](std::string text) { submitted = text; };
    field.SetPlaceholderActive(false);
    EXPECT_FALSE(IsShown("نام"));

    // Replaces the limit of 4 from the markup, so of the four digits typed next only the first two
    // are kept.
    field.SetCharacterLimit(2);
    Player().Tap("input");
    Player().Type("۱۲۳۴");
    Player().PressKey(Key::Enter);
    EXPECT_EQ(ArabicToEnglishConvertor::NumFa2En(submitted), "12");
}

TEST_F(InputWidgetsTest, AFieldWithoutAnInputBuildsOne) {
    Show(
        R"(<FixedCustomRTLInputField name="field" size="600 100"><Label name="displayText"/></FixedCustomRTLInputField>)");
    // The markup holds no such object: the field has to make its own input and pass the typed text
    // on to displayText.
    Player().Tap("TMP_Input");
    Player().Type("سلام");
    // This field was given no place for an error, so the call must leave the typed text as it is.
    Get<FixedCustomRTLInputField>("field").InvokeError("ignored");
    EXPECT_EQ(Get<Label>("displayText").Text(), "سلام");
    EXPECT_FALSE(IsShown("Text"));
}

TEST_F(InputWidgetsTest, ACurvedTextRisesInItsMiddleByItsLength) {
    Show(R"(<Label name="arch" with="RTLCurvedText" text="HHHHHHHHHHHHHHHHHHHH" fontSize="60" size="1000 100"/>)");
    // Finds the first row from the top with a pixel unlike the corner one, which counts as
    // background. A blank picture gives its full height.
    const auto topOfInk = [] {
        const Bitmap capture = Screen::Capture();
        for (int y = 0; y < capture.Height(); ++y) {
            for (int x = 0; x < capture.Width(); ++x) {
                if (capture.At(x, y) != capture.At(0, 0)) return y;
            }
        }
        return capture.Height();
    };
    Step();
    SavePicture("CurvedText");
    const int archTop = topOfInk();
    // Strength 0 makes the height 0, so the same text lies flat for comparison.
    Get<RTLCurvedText>("arch").SetCurve(0);
    Step();
    // Rows count downwards, so the flat text has the larger number. The default strength 5 times
    // 20 letters is a rise of 100, give or take 4 pixels.
    EXPECT_NEAR(topOfInk() - archTop, 5 * 20, 4);
}

TEST_F(InputWidgetsTest, ABubbleOpenedAgainRestartsItsTimeAndCanBeHeldOpen) {
    Show(R"(<BubbleHandler name="note" size="100"/>)");
    auto& bubble = Get<BubbleHandler>("note");
    // The second round ends 4.4 seconds after the first opening but 2.2 after its own, so the
    // bubble is still open only if opening restarts its time.
    for (int round = 0; round < 2; ++round) {
        bubble.OpenMessageBubble();
        RunFor(2.2);
        EXPECT_FALSE(bubble.canOpenMessageBubble);
    }
    // Now 3.2 seconds have passed since the last opening, and the bubble must be gone.
    RunFor(1);
    EXPECT_FALSE(IsShown("note"));

    bubble.OpenMessageBubble();
    RunFor(1);
    // Called while the bubble is open, this keeps it there: 5 more seconds do not close it.
    bubble.HandleCloseProcess();
    RunFor(5);
    EXPECT_TRUE(IsShown("note"));
}

}  // namespace
}  // namespace dezaz::data
