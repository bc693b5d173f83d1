/*
 * Tests the popup manager on a bare scene with pages made for the purpose. Pages are opened
 * directly or through the queue, and each queued one adds its mark to the string opened as it gets
 * its turn, so the string records the order. PressBack is the usual way to close a page and let
 * the queue go on.
 */
#include "engine/base/Strings.h"
#include "engine/graphics/Canvas.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Resources.h"
#include "engine/testing/EngineTest.h"
#include "engine/ui/input/Keyboard.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/PopupQueue.h"

namespace dezaz::foundation {

// Its template lets Back close it. The template of StubbornPage does not say so, and
// PageWithoutTemplate has none at all, so opening it fails.
struct NotePage : Page {};
struct StubbornPage : Page {};
struct PageWithoutTemplate : Page {};
REFLECT(NotePage, Base(Page))
REFLECT(StubbornPage, Base(Page))

namespace {

// Makes the two halves of a scene change public, so that a test can play one without loading a
// scene.
struct LastingManager : AbstractGameSpecificPopupAndStateManager {
    using GeneralPurposePopupAndStateManager::ContinueOn;
    using GeneralPurposePopupAndStateManager::LeaveScene;
};

struct PopupManagerTest : EngineTest {
    LastingManager& manager = SceneObject::Create("manager").AddComponent<LastingManager>();
    Canvas& canvas = SceneObject::Create("canvas").AddComponent<Canvas>();
    std::string opened;

    PopupManagerTest() {
        Resources::Define("NotePage", R"(<Object with="NotePage" backButtonWorks="true" canForceClose="true"/>)");
        Resources::Define("StubbornPage", R"(<Object with="StubbornPage"/>)");
    }

    void Enqueue(int priority, char mark) {
        manager.EnqueuePopup<NotePage>(priority, [this, mark](NotePage&) { opened += mark; });
    }
    void PressBack() {
        Keyboard::Press(Key::Back);
        Keyboard::Release(Key::Back);
        Step(2);
    }
};

// The first opens at once, as nothing is ahead of it, though its priority is only 1. Of those
// waiting, 150 goes before 120, and equals go in the order they came. The page without a template
// and the one that closes itself while being set up use up no press of Back.
TEST_F(PopupManagerTest, QueuedPopupsTakeTurnsByPriorityAndThoseThatCannotOpenAreSkipped) {
    Enqueue(1, 'a');
    Enqueue(120, 'd');
    Enqueue(150, 'b');
    manager.EnqueuePopup<PageWithoutTemplate>(150);
    manager.EnqueuePopup<NotePage>(150, [](NotePage& page) { page.Close(); });
    Enqueue(150, 'c');
    for (const char* expected : {"a", "ab", "abc", "abcd"}) {
        EXPECT_EQ(opened, expected);
        EXPECT_EQ(manager.GetOpenPopupCount(), 1);
        PressBack();
    }
    EXPECT_FALSE(manager.HasQueuedPopups());
    EXPECT_TRUE(WasLogged("GameManager could not find PageWithoutTemplate"));
}

TEST_F(PopupManagerTest, AnActionHoldsTheQueueUntilItsFirstCompletion) {
    Action done;
    manager.EnqueueAction(1, [&](Action completion) { done = completion; });
    Enqueue(9, 'a');
    Enqueue(9, 'b');
    EXPECT_EQ(opened, "");
    done();
    // A second completion must change nothing: if it freed the turn again, 'b' would open over
    // 'a'.
    done();
    EXPECT_EQ(opened, "a");
}

// The action has priority 5 against the 1 of 'b' and never completes, so 'b' stays behind it. Only
// leaving the scene and going on with a canvas takes that turn back.
TEST_F(PopupManagerTest, ATurnCanBeHandedOnAndIsTakenBackFromWhatWentWithItsScene) {
    Enqueue(1, 'a');
    manager.EnqueueAction(5, [](Action) {});
    Enqueue(1, 'b');
    manager.BeginQueueHandoff(manager.CurrentPopup());
    PressBack();
    manager.OpenPopup<NotePage>()->Close();
    EXPECT_EQ(opened, "a");
    manager.LeaveScene();
    manager.ContinueOn(&canvas);
    EXPECT_EQ(opened, "ab");
}

TEST_F(PopupManagerTest, TheBackKeyReachesOnlyTheNewestLivePopupAndThenTheStates) {
    manager.OpenState<NotePage>();
    const Ref<Page> second = manager.OpenState<NotePage>();
    const Ref<Page> note = manager.OpenPopup<NotePage>();
    Page* stubborn = manager.OpenPopup<StubbornPage>();
    PressBack();
    // The stubborn page is the newest and ignores Back, and the key must not fall through to the
    // note beneath it.
    EXPECT_EQ(manager.GetOpenPopupCount(), 2);

    stubborn->DestroyGameObject();
    Step();
    PressBack();
    EXPECT_FALSE(note);
    EXPECT_TRUE(second);
    PressBack();
    EXPECT_FALSE(second);
    const Ref<Page> first = manager.CurrentState();
    PressBack();
    EXPECT_TRUE(first) << "the first state cannot be closed";
}

// The popup stays open for 2 seconds, longer than either delay, yet nothing runs. The delay of 1
// starts to count only when the popup has closed.
TEST_F(PopupManagerTest, DeferredCallbacksWaitUntilNoPopupIsOpenAndThenForTheirDelay) {
    SceneObject::Create("queue").AddComponent<PopupQueue>();
    manager.OpenPopup<NotePage>();
    PopupQueue::Add(0, [this] { opened += 'a'; });
    PopupQueue::Add(1, [this] { opened += 'b'; });
    RunFor(2);
    EXPECT_EQ(opened, "");
    PressBack();
    RunFor(0.5);
    EXPECT_EQ(opened, "a");
    RunFor(1);
    EXPECT_EQ(opened, "ab");
}

// The script has one second to live, so the wait of 2 is lost and the one of 0.5 still runs.
// WaitFrame with 0 acts within the call, while Wait with 0 does not. The object itself outlives
// its script.
TEST_F(PopupManagerTest, TheWaitsOfAPageEndWithItsScript) {
    const Ref<Page> page = manager.OpenPopup<NotePage>();
    const Ref<SceneObject> object = &page->GetObject();
    page->Wait(2, [this] { opened += 'x'; });
    page->Wait(0.5f, [this] { opened += 'c'; });
    page->Wait(0, [this] { opened += 'b'; });
    page->WaitFrame([this] { opened += 'a'; }, 0);
    page->DestroyScript(1);
    EXPECT_EQ(opened, "a");
    RunFor(3);
    EXPECT_EQ(opened, "abc");
    EXPECT_TRUE(object && !page);
}

}  // namespace
}  // namespace dezaz::foundation
