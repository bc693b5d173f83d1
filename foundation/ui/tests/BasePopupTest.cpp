/*
 * Tests how popups, their animations, toasts and the helpers of BaseView behave over time. Most
 * tests open or show something, let game time run with RunFor or Step, and act as the player
 * through Player(). The times matter: they are chosen to fall inside an animation or just after
 * its end. A Ref that has turned false stands for an object that is gone, and strings or counters
 * filled by callbacks show which of them ran, in what order and how often.
 */
#include "data/services/sound/AudioManager.h"
#include "engine/device/RecordingDevice.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/Screen.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Resources.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/BasePopup.h"
#include "foundation/ui/BasePopupAnimation.h"
#include "foundation/ui/BasePopupPresenter.h"
#include "foundation/ui/BaseView.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/PopupBaseAnimations.h"
#include "foundation/ui/PopupRegistry.h"
#include "foundation/ui/testing/MenuTest.h"
#include "foundation/ui/toast/ToastController.h"
#include "foundation/ui/toast/ToastItem.h"
#include "foundation/ui/toast/ToastsParent.h"

namespace dezaz::foundation {
namespace {

// FrameScale finds the frame by name in the whole scene, so a test that reads it should have a
// single frame there.
struct BasePopupTest : MenuTest {
    static Ref<BasePopup> OpenPlain() { return Popups().OpenPopup<Popup_DefaultPrefab>(); }
    static float FrameScale() { return Scene::FindObject("frame")->GetTransform().Scale().x; }
};

TEST_F(BasePopupTest, SquashesInAndTakesTapsOnlyOnceItHasSettled) {
    bool hasOpened = false;
    const Ref<BasePopup> popup = OpenPlain();
    popup->OnOpenAction([&] { hasOpened = true; });
    // No time has run yet, so the starting scale is set by the opening itself and not by the first
    // frame.
    EXPECT_FLOAT_EQ(FrameScale(), 0.7f);
    RunFor(0.18);
    EXPECT_NEAR(FrameScale(), 1.2084f, 0.01f);
    EXPECT_EQ(Scene::FindObject("frame")->GetComponent<CanvasGroup>()->Alpha(), 0);
    // This point lies on the background, where a tap would close a settled popup. That the popup
    // still lives a second later shows that the early tap was dropped, not kept for later.
    Player().Tap(Vec2{20, 20});
    EXPECT_FALSE(hasOpened);

    RunFor(1);
    EXPECT_TRUE(hasOpened && popup);
    EXPECT_FLOAT_EQ(FrameScale(), 1);
}

// Half a second lets the popup settle, as it takes no taps before that, and 0.4 seconds cover the
// closing.
TEST_F(BasePopupTest, EachWayOutClosesItUnlessItIsSwitchedOff) {
    const Action waysOut[] = {[&] { Player().Tap(Vec2{20, 20}); }, [&] { Player().Back(); },
                              [&] { Player().Tap("closeButton"); }};
    for (const Action& leave : waysOut) {
        const Ref<BasePopup> popup = OpenPlain();
        RunFor(0.5);
        leave();
        RunFor(0.4);
        EXPECT_FALSE(popup);
    }
    // Only the background and the back key are switched off here, so the third way, the close
    // button, is left out.
    OpenPlain()->DisableBackgroundClose()->DisableBackButton();
    RunFor(0.5);
    waysOut[0]();
    waysOut[1]();
    RunFor(0.4);
    EXPECT_EQ(PopupRegistry::Count(), 1);
}

// With nothing open, CloseAllImmediate must still call back, and at once. Then three popups close
// together: the first has a callback that throws, and Back is pressed while CloseAll is at work.
// The count may rise only from 1 to 2, and the one exception must not keep the others from
// closing.
TEST_F(BasePopupTest, EveryCloseCallbackRunsOnceWhateverInterferes) {
    int allClosed = 0;
    PopupRegistry::CloseAllImmediate([&] { ++allClosed; });
    EXPECT_EQ(allClosed, 1);

    OpenPlain()->Close([] { Fail("broken callback"); });
    OpenPlain();
    OpenPlain();
    PopupRegistry::CloseAll(0.1f, [&] { ++allClosed; });
    Player().Back();
    RunFor(1);

    EXPECT_EQ(allClosed, 2);
    EXPECT_EQ(Popups().GetOpenPopupCount(), 0);
    EXPECT_EQ(TakeExceptions().size(), 1u);
}

// Both popups are closing when they are disturbed. Hiding one must not stall its closing, or it
// would count as open for good. Destroying the other drops its callback but must still take it off
// the count.
TEST_F(BasePopupTest, OneHiddenWhileItClosesStillClosesButADestroyedOneCallsNobody) {
    std::string calls;
    const Ref<BasePopup> hidden = OpenPlain(), destroyed = OpenPlain();
    hidden->Close([&] { calls += "hidden"; });
    destroyed->Close([&] { calls += "destroyed"; });
    hidden->SetVisible(false);
    destroyed->DestroyGameObject();
    RunFor(1);
    EXPECT_EQ(calls, "hidden");
    EXPECT_EQ(Popups().GetOpenPopupCount(), 0);
}

// On a screen of 1080 by 1920 the frame comes to rest near 1.2444, where the plain popup rests at
// 1.
TEST_F(BasePopupTest, TheCustomScalerSettlesByTheShapeOfTheScreen) {
    Screen::SetSize(1080, 1920);
    Show(R"(<BasePopupAnimationWithCustomScaler contentTransform="frame">
              <Image name="dark"/><Object name="frame"/>
            </BasePopupAnimationWithCustomScaler>)");
    Scene::Find<BasePopupAnimation>()->StartOpenAnimation({}, 0);
    RunFor(0.5);
    EXPECT_NEAR(FrameScale(), 1.2444f, 0.001f);
}

TEST_F(BasePopupTest, ThePresenterFadesAnExtraGraphicWithItsFrame) {
    Show(R"(<BasePopupPresenter>
              <Image name="background"/><Image name="header"/><Image name="close"/><Label name="headerText" text="x"/>
              <Label name="extra" text="y"/>
            </BasePopupPresenter>)");
    auto& presenter = *Scene::Find<BasePopupPresenter>();
    const Label& headerText = Get<Label>("headerText");
    Label& extra = Get<Label>("extra");
    // Out first and then in, so that the second pass has to bring both labels back from 0.
    for (const bool isShown : {false, true}) {
        presenter.FadePopup(isShown, 0.2f);
        // Fade is told neither a direction nor a time, so it has to follow the FadePopup call
        // before it. The 0.3 seconds below outlast the fade of 0.2.
        presenter.Fade(extra);
        RunFor(0.3);
        EXPECT_EQ(headerText.Alpha(), isShown ? 1 : 0);
        EXPECT_EQ(extra.Alpha(), headerText.Alpha());
    }
}

// Opens its popup while the scene is still being created, the earliest moment at which a feature
// could ask for one.
struct OpensAPopupWhenCreated final : Component {
    void OnCreated() override { Popups().OpenPopup<Popup_DefaultPrefab>(); }
};
REFLECT(OpensAPopupWhenCreated)

TEST_F(BasePopupTest, OneOpenedWhileASceneWakesBelongsToItAndKeepsNoOldTurnAlive) {
    Resources::Define("Scenes/Meta", "<Scene><OpensAPopupWhenCreated/><PopupCanvas/></Scene>");
    bool hasQueueGoneOn = false;
    // This action never completes, so the one behind it can get its turn only if the scene change
    // takes the turn back.
    Popups().EnqueueAction(0, [](Action) {});
    Popups().EnqueueAction(0, [&](Action) { hasQueueGoneOn = true; });
    OpenMenu();
    EXPECT_TRUE(IsShown("Popups_Canvas/Popup_DefaultPrefab"));
    EXPECT_TRUE(hasQueueGoneOn);
}

// The close button both is a button and closes a popup, two occasions for a sound, yet one tap may
// make only one.
TEST_F(BasePopupTest, ATapMakesOneSound) {
    const auto& audio = ServiceLocator::Find<data::AudioManager>();
    Show(R"(<TextButton name="plain"/>)");
    unsigned before = audio.SoundCount();
    Player().Tap("plain");
    EXPECT_EQ(audio.SoundCount() - before, 1u);

    OpenPlain();
    // Counted afresh after the opening, so that a sound made by the popup's appearance stays out
    // of the difference.
    before = audio.SoundCount();
    Player().Tap("closeButton");
    EXPECT_EQ(audio.SoundCount() - before, 1u);
}

// At 0.2 seconds the panel is still opening, so that close is dropped together with its callback:
// "early" never shows up. The same call half a second later is obeyed.
TEST_F(BasePopupTest, ThePlainAnimationDropsACloseWhileItOpens) {
    Show(
        R"(<PopupBaseAnimations name="panel"><Image name="dark"/><Object name="contentTransform"/></PopupBaseAnimations>)");
    auto& animations = *Scene::Find<PopupBaseAnimations>();
    std::string calls;
    animations.Open([&] { calls += "open "; });
    RunFor(0.2);
    animations.Close([&] { calls += "early "; });
    RunFor(0.5);
    animations.Close([&] { calls += "closed"; });
    RunFor(0.3);
    EXPECT_EQ(calls, "open closed");
    EXPECT_EQ(Scene::FindObject("contentTransform")->GetTransform().Scale().x, 0);
}

using ToastTest = MenuTest;

// The long text has 20 words of five letters and a blank, 120 characters in all. With lines of 50
// the breaks replace the blanks at 47 and 95, which gives two. A blank and a line break are one
// byte each, so the size stays the same. At 3.3 seconds the toast is in its fade-out, which lasts
// from 3 to 3.5.
TEST_F(ToastTest, LivesItsTimeAcrossScenesAndBreaksBetweenWords) {
    ServiceLocator::Find<ToastController>().FireToast("never", 3, TriggerPlace::Default);
    std::string text;
    for (int word = 0; word < 20; ++word) text += "دوستی ";
    Toast(text, 3);
    SceneController().RequestToChangeSceneToIntro();
    RunFor(3.3);

    EXPECT_FALSE(IsShown("never"));
    const std::string shown = Get<Label>("ToastItem/text").Text();
    EXPECT_EQ(std::ranges::count(shown, '\n'), 2);
    EXPECT_EQ(shown.size(), text.size());
    RunFor(0.3);
    EXPECT_FALSE(Scene::FindObject("ToastItem"));
}

// The third toast repeats the first, which gives way to it. With the one at the bottom three are
// left, and the second text now comes first.
TEST_F(ToastTest, NoneCoversAnotherAndARepeatedTextStandsOnce) {
    const auto& parent = *Scene::Find<ToastsParent>();
    for (const char* text : {"نخست", "دوم", "نخست"}) Toast(text);
    parent.Show({.text = "پایین", .duration = 3, .toastPosition = ToastPosition::Down});
    RunFor(0.6);

    const std::vector<ToastItem*> shown = parent.GetObject().GetComponentsInChildren<ToastItem>();
    ASSERT_EQ(shown.size(), 3u);
    for (size_t index = 1; index < shown.size(); ++index) {
        const Rect above = shown[index - 1]->GetTransform().WorldRect(),
                   below = shown[index]->GetTransform().WorldRect();
        // World y grows upwards, so a gap means that the lower edge of one is above the upper edge
        // of the next.
        EXPECT_GT(above.Min().y, below.Max().y);
    }
    EXPECT_EQ(shown[0]->Message(), "دوم");
}

TEST_F(ToastTest, AParentOfItsOwnServesWhenTheRootsIsGone) {
    Scene::Find<ToastsParent>()->GetObject().Destroy();
    // Lets the destruction take effect before the new parent is made.
    Step();
    ServiceLocator::Find<ToastController>().SetToastParent();
    // The scene changes before the toast is fired, which shows that the new parent outlives the
    // scene it was made in.
    SceneController().RequestToChangeSceneToIntro();
    Step(2);
    Toast("سلام");
    RunFor(0.6);
    EXPECT_TRUE(IsShown("سلام"));
}

// A label before the id is left out of the copy, while "1234", which has none, is copied whole.
// The second tap comes while the first toast is still up, so it would miss the button if toasts
// took touches.
TEST_F(ToastTest, TheIdButtonCopiesTheIdAndItsToastLetsTapsThrough) {
    Show(R"(<VelkorIdButton name="copy" anchor="top" y="-210" width="400"/>)");
    for (const auto& [text, copied] : {std::pair{"شناسه: VLK-12", "VLK-12"}, {"1234", "1234"}}) {
        Scene::FindObject("idText")->GetComponent<Label>()->SetText(text);
        Player().Tap("copy");
        RunFor(0.1);
        EXPECT_EQ(RecordingDevice::Current().clipboardText, copied);
    }
    EXPECT_TRUE(IsShown("شناسه کاربری کپی شد."));
}

using BaseViewTest = EngineTest;

// The counts fit a pause after the indexes 0, 10 and 20. Going up that gives 1, 11, 21 and then
// 25; going down from 24 it gives 5, 15 and 25. The first portion comes within the call itself,
// before any frame.
TEST_F(BaseViewTest, HandsALongListOverInPortions) {
    auto& view = SceneObject::Create("view").AddComponent<BaseView>();
    for (const auto& [isAscending, expected] :
         {std::pair{true, std::vector{1, 11, 21, 25}}, {false, {5, 15, 25, 25}}}) {
        int handed = 0;
        view.LazyLoadList(std::vector<int>(25), [&](int) { ++handed; }, 10, isAscending);
        for (const int count : expected) {
            EXPECT_EQ(handed, count);
            Step();
        }
    }
}

// The condition stays true for three frames, so an action that ran in each of them would be
// counted three times.
TEST_F(BaseViewTest, ActsOnceWhenItsConditionComesTrue) {
    bool isReady = false;
    int actions = 0;
    SceneObject::Create("view").AddComponent<BaseView>().WaitUntill([&] { return isReady; }, [&] { ++actions; });
    Step(3);
    EXPECT_EQ(actions, 0);
    isReady = true;
    Step(3);
    EXPECT_EQ(actions, 1);
}

}  // namespace

}  // namespace dezaz::foundation
