/*
 * Checks how the narrator queues messages: the order in which they close, what becomes of the
 * objects they borrow, and what a reset does to those ahead of it. Every callback adds its digit
 * to closed, so one string tells order, omissions and repeats.
 */
#include "classic/ui/Moderator.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/testing/MenuTest.h"

namespace dezaz::classic {
namespace {

struct ModeratorTest : foundation::MenuTest {
    static Moderator& Narrator() { return foundation::ServiceLocator::Find<Moderator>(); }
    static int OpenCount() { return foundation::Popups().GetOpenPopupCount(); }
    Action Note(std::string word) {
        return [this, word] { closed += word; };
    }

    std::string closed;
};

TEST_F(ModeratorTest, MessagesTakeTurnsAndGiveTheirObjectsBack) {
    Show(R"(<Image name="card" size="200" y="700" sprite="icons/card"/>)");
    Narrator().AddModerator("این کارت نقش توست", Note("1"), Player().WaitFor("card"));
    Narrator().AddModerator("two", Note("2"), Sprite(), false);
    Narrator().AddModerator("three", Note("3"), {&SceneObject::Create("token")});
    RunFor(1.5);
    SavePicture("Popup_Moderator-pointing");
    EXPECT_EQ(OpenCount(), 1);

    // Long enough for all three messages to close without a tap.
    RunFor(10);
    EXPECT_EQ(closed, "123");
    EXPECT_TRUE(IsShown("card"));
    EXPECT_EQ(OpenCount(), 0);
}

TEST_F(ModeratorTest, AResetDropsWhatWaitsAndShowsAtOnce) {
    Narrator().AddModerator("one", Note("1"), Sprite(), false);
    Narrator().AddModerator("two", Note("2"), Sprite(), false);
    Narrator().AddModerator("three", Note("3"), Sprite(), true);
    // The first popup is still open beside the third. The second never opens and its callback
    // never runs, hence 13 below, although the first still reports its end.
    EXPECT_EQ(OpenCount(), 2);
    RunFor(10);
    EXPECT_EQ(closed, "13");
}

}  // namespace

}  // namespace dezaz::classic
