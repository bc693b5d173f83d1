/*
 * Drives the message popups as a player would, with taps, drags and the back key, and checks what
 * shows, what runs and what stays open. It covers the dialog's buttons, a very long text, the
 * digits in a guide, the data error popup and the theme choice. The RunFor calls let animations
 * and closings finish before the tests look, so their times depend on those of the popups.
 */
#include "data/services/messages/ErrorEventPresentationHandler.h"
#include "data/services/messages/GamePlayThemeSelection_Popup.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Guide.h"
#include "data/services/messages/Popup_Message.h"
#include "engine/ui/widgets/ScrollView.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/testing/MenuTest.h"

namespace dezaz::data {
namespace {

using foundation::Popups;
using MessagePopupsTest = foundation::MenuTest;

TEST_F(MessagePopupsTest, ShowsAButtonForEachActionAndRunsItOnce) {
    struct Case {
        bool hasConfirm, hasCancel;
        const char *tapped, *expected;
    };
    // The captions to tap are the usual ones, because "!#" is passed for both buttons. The last
    // case has no action, so nothing may run.
    for (const Case& c : {Case{true, true, "تاييد", "confirm"}, Case{true, true, "بستن", "cancel"},
                          Case{false, true, "بستن", "cancel"}, Case{false, false, "closeButton", ""}}) {
        std::string ran;
        const Action confirm = [&] { ran += "confirm"; }, cancel = [&] { ran += "cancel"; };
        OpenMessagePopup().Setup("title", "text", "!#", "!#", c.hasConfirm ? confirm : Action(),
                                 c.hasCancel ? cancel : Action());
        RunFor(0.5);
        EXPECT_EQ(IsShown("confirm"), c.hasConfirm);
        EXPECT_EQ(IsShown("closeButton"), !c.hasConfirm && !c.hasCancel);

        // Looked up once, because the second tap must hit the same spot while the popup is already
        // closing. An action that ran twice would leave "confirmconfirm".
        const Vec2 place = Driver::PlaceOf(Player().WaitFor(c.tapped));
        Player().Tap(place);
        Player().Tap(place);
        RunFor(0.4);
        EXPECT_EQ(ran, c.expected);
        EXPECT_EQ(Popups().GetOpenPopupCount(), 0);
    }
}

TEST_F(MessagePopupsTest, AVeryLongTextLeavesTheButtonsInReach) {
    std::string text;
    for (int count = 0; count < 4; ++count) text += DialogTexts::message_GameServerModeHint;
    // Both actions are given, so both buttons have to find room beside the text.
    OpenMessagePopup().Setup(
        DialogTexts::message_StopMatchmaking, text, DialogTexts::title_YouAreBlocked, "!#", [] {}, [] {});
    RunFor(0.5);
    SavePicture("Popup_Message-long");
    Player().Tap("confirm");
    // That the popup goes away proves that the tap reached the button.
    Player().WaitUntilGone("Popup_Message", 1);
}

TEST_F(MessagePopupsTest, AGuideHasPersianDigitsButForItsColours) {
    ShowRichGuide("1 <color=#123456>2</color> 3");
    // The guide splits the text at "<" into "1 ", "color=#123456>2" and "/color> 3", and converts
    // only what follows the ">" in each. The first piece has none and is converted whole.
    Player().WaitFor("۱ <color=#123456>۲</color> ۳");
}

TEST_F(MessagePopupsTest, EachDataErrorOpensAPopupThatOnlyItsButtonCloses) {
    for (int count = 0; count < 2; ++count) foundation::Events().Propagate(CouldntGetDataFromServerEvent(), nullptr);
    RunFor(0.5);
    // Neither the back key nor a tap beside the card may close anything, so both popups must still
    // be there. The button then closes one of the two.
    Player().Back();
    Player().Tap(Vec2{20, 20});
    RunFor(0.5);
    EXPECT_EQ(Popups().GetOpenPopupCount(), 2);
    Player().Tap("closeButton");
    RunFor(0.5);
    EXPECT_EQ(Popups().GetOpenPopupCount(), 1);
}

TEST_F(MessagePopupsTest, TheThemeFollowsTogglesAndDragsAndIsStoredWhenChosen) {
    bool wentOn = false;
    Popups().OpenPopup<GamePlayThemeSelection_Popup>()->Setup([&] { wentOn = true; });
    const auto settledPosition = [&] {
        // Longer than the slide of 0.35 seconds, so the position is read at rest.
        RunFor(0.6);
        return Get<ScrollView>("scrollRect").NormalizedPosition().x;
    };
    // Expects the old theme at first, which holds only while the service neither wants to ask nor
    // prefers the new one.
    EXPECT_NEAR(settledPosition(), 0, 0.01);
    Player().Tap("newThemeToggle");
    EXPECT_NEAR(settledPosition(), 1, 0.01);
    SavePicture("GamePlayThemeSelection_Popup-new");
    // A drag to the right brings back the old theme at 0, and the one to the left below leads to
    // the new one at 1.
    Player().Drag({400, 900}, {700, 900});
    EXPECT_NEAR(settledPosition(), 0, 0.01);
    Player().Drag({700, 900}, {400, 900});
    // Needs no wait, because the end of the drag marks the theme at once and only the slide takes
    // time.
    Player().Tap("choose");

    EXPECT_TRUE(wentOn);
    EXPECT_TRUE(foundation::ServiceLocator::Find<GamePlayThemeSelectionService>().ShouldShowNewArtThemeForGamePlay());
}

}  // namespace

}  // namespace dezaz::data
