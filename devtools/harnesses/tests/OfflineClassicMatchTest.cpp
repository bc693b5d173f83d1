#include "app/testing/ClientTest.h"
#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/model/GameModel.h"
#include "classic/ui/testing/TablePlayer.h"
#include "devtools/harnesses/TestMonoBehaviour.h"
#include "engine/base/Global.h"
#include "engine/scene/Scene.h"

namespace dezaz::devtools {
namespace {

using classic::RoleList;

struct OfflineClassicMatchTest : ClientTest {
    OfflineClassicMatchTest() { StartAsGuest(); }

    void SitDownAs(RoleList role) {
        Global<OfflineTableSetup>().role = role;
        Scene::Load("DevClassicMatch");
        Step(2);
    }
    static classic::GameModel& Copy(int seat) { return Scene::Find<TestMonoBehaviour>()->Copy(seat); }
};

TEST_F(OfflineClassicMatchTest, APersonPlaysAWholeMatchByTapsAndReturnsToTheMenu) {
    SitDownAs(RoleList::Doctor);
    classic::TablePlayer person(*engine);
    ASSERT_TRUE(person.PlayToResult()) << Driver::Dump();

    for (const char* expected : {"skipButton", "votePresenter", "Popup_NightDialogue"})
        EXPECT_TRUE(person.seen.contains(expected)) << expected;
    for (int seat = 0; seat < Copy(0).playerCount; ++seat) {
        EXPECT_EQ(Copy(seat).winnerSide, Copy(0).winnerSide);
        EXPECT_EQ(Copy(seat).Strategy().droppedTexts, 0) << seat;
    }
    Player().Tap("continueButton");
    AwaitMainMenu();
}

}  // namespace
}  // namespace dezaz::devtools
