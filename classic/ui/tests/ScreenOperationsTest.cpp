/*
 * Calls the match screen's operations directly, without taps, and checks what they report. The
 * first fixture seats a full table and collects answers in one string, where each entry names its
 * receiver, so late or doubled answers show. The second needs just the engine, for a figure and a
 * loading handler that work without a table.
 */
#include "classic/popups/InquiryPopups.h"
#include "classic/ui/LoadingHandlers.h"
#include "classic/ui/Timer.h"
#include "classic/ui/stage/WarnPresenter.h"
#include "classic/ui/testing/MatchScreenTest.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Instantiate.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::classic {
namespace {

struct ScreenOperationsTest : MatchScreenTest {
    ScreenOperationsTest() { SeatTable(usualDeck); }

    AnswerReceiver Noting(std::string receiver) {
        return
            [this, receiver](const StepAnswer& answer) { answers += Format("{} {};", receiver, AnswerOr(answer, 0)); };
    }
    void Ask(int keptAnswer) {
        // With 600 seconds the timer cannot run out by itself, so each answer comes from the call
        // under test.
        screen->StartTimer({.time = 600, .onTimeoutData = keptAnswer, .onComplete = Noting("step")});
    }

    std::string answers;
};

// The first step is stopped without its action and leaves no entry. The second is stopped twice
// but answers once, and the host hears of a timeout just from the third.
TEST_F(ScreenOperationsTest, AStepThatIsCutShortAnswersAtMostOnce) {
    Ask(1);
    screen->StopTimerInstantly(/*invokeDoneAction=*/false);
    EXPECT_FALSE(screen->timer->IsTimerActive());

    Ask(2);
    screen->StopTimerInstantly(/*invokeDoneAction=*/true);
    screen->StopTimerInstantly(/*invokeDoneAction=*/true);
    EXPECT_EQ(hostTimeouts, 0);

    Ask(3);
    screen->DoOnTimeoutAction();
    EXPECT_EQ(hostTimeouts, 1);

    // The new receiver takes the place of the old one, so answer 4 goes to "next" and not to
    // "step".
    screen->SetOnCompleteAction(Noting("next"));
    screen->SendWithoutStopTimer(4, Handover::AtOnce);
    EXPECT_EQ(answers, "step 2;step 3;next 4;");
}

TEST_F(ScreenOperationsTest, TheFinalWaitEndsInATimeoutAndAStoppedRetryNeverRuns) {
    // The retry is due after 0.2 s and the final wait after 1 s, so an unstopped retry would have
    // counted before the check.
    screen->StartRetryWait(0.2f, Counting());
    screen->StartFinalWait(1);
    screen->StopRetryWait();
    ASSERT_TRUE(RunUntil([&] { return hostTimeouts == 1; }));
    EXPECT_EQ(doneCount, 0);
}

TEST_F(ScreenOperationsTest, TheDiehardsInquirySortsTheRolesThatLeftBySide) {
    screen->InquiryFunc = [] { return Roles{RoleList::Doctor, RoleList::Magician, RoleList::Thessamar}; };
    screen->lastInquiryDateFunc = [] { return 2; };
    screen->OnDiehardInquiry();

    std::string sides;
    for (const auto* entry : Scene::FindAll<RoleInquiryPresnter>()) sides += entry->GetObject().Parent()->Name() + ";";
    // Two roles stand under citySide and one under dezazSide. The string tells how many are on
    // each side, not which role is where.
    EXPECT_EQ(sides, "citySide;citySide;dezazSide;");
}

using ScreenPiecesTest = EngineTest;

TEST_F(ScreenPiecesTest, TheWarningHandReachesItsTargetWhereverTheFigureStands) {
    Instantiate(Template::Find("Popup_GodActNotice"));
    auto& warning = *Scene::Find<WarnPresenter>(Inactive::Include);
    // Away from the origin, local and world points differ. Without a conversion, and with no turn
    // or scale, the hand would land at (340, 430) instead of (40, -70).
    warning.GetTransform().SetWorldPosition({300, 500});
    const Vec2 target{40, -70};
    warning.SetTargetPosition(target);

    const Vec2 hand = warning.GetObject().GetComponent<SkeletonGraphic>()->BonePosition("hand");
    const Vec2 reached = warning.GetTransform().LocalToWorld().Apply(hand);
    EXPECT_NEAR(reached.x, target.x, 0.01);
    EXPECT_NEAR(reached.y, target.y, 0.01);
}

TEST_F(ScreenPiecesTest, OneFinishUnblocksTheScreenHoweverOftenLoadingStarted) {
    UnityLoadingHandler loading;
    loading.StartLoading();
    // The second start must not need a second finish: a counter of starts would leave the object
    // standing at the end.
    loading.StartLoading();
    EXPECT_TRUE(Scene::FindObject("LoadingObject"));
    loading.FinishLoading();
    Step();
    EXPECT_FALSE(Scene::FindObject("LoadingObject"));
}

}  // namespace
}  // namespace dezaz::classic
