/*
 * Checks how queued keyboard and pointer input turns into events, frame by frame. The pointer
 * tests build a small scene, queue input and let frames pass, because a press takes effect only
 * when the next frame starts. Diary components note the events that reach them, and the tests
 * compare those notes with the expected order.
 */
#include "engine/host/testing/ScreenTest.h"
#include "engine/ui/input/Pointer.h"

namespace dezaz {
namespace {

// Refuses drags until wantsDrag is set, so a drag that starts on it is offered to the objects
// above.
class PointerDiary : public Component, public IPressHandler, public IDragHandler {
public:
    void OnPointerDown(PointerEvent&) override { notes += "down "; }
    void OnPointerUp(PointerEvent&) override { notes += "up "; }
    void OnPointerClick(PointerEvent&) override { notes += "click "; }
    bool WantsDrag(const PointerEvent&) const override { return wantsDrag; }
    void OnBeginDrag(PointerEvent&) override { notes += "begin "; }
    void OnEndDrag(PointerEvent&) override { notes += "end "; }

    bool wantsDrag = false;
    std::string notes;
};

using InputTest = ScreenTest;

// Press and release arrive before the same frame, yet both must be seen: the first frame reads
// down and held (110), the second up (001). The repeated press adds nothing.
TEST_F(InputTest, AKeyTappedWithinOneFrameGoesDownAndUpInTwo) {
    Keyboard::Press(Key::Back);
    Keyboard::Press(Key::Back);
    Keyboard::Release(Key::Back);
    EXPECT_FALSE(Keyboard::IsHeld(Key::Back));
    std::string frames;
    for (int frame = 0; frame < 3; ++frame) {
        Step();
        frames += Format("{}{}{} ", +Keyboard::WentDown(Key::Back), +Keyboard::IsHeld(Key::Back),
                         +Keyboard::WentUp(Key::Back));
    }
    EXPECT_EQ(frames, "110 001 000 ");
}

// The hit image has no handler, so inner gets its events. The image reaches 100 pixels from the
// press: a release at 60 still clicks, one at 300 does not. A move of 10 is too short for a drag,
// while at 60 outer takes the press over and inner gets its up without a click.
TEST_F(InputTest, PressesBubbleUpAndDragsTakeThemOver) {
    SceneObject& canvas =
        Show(R"(<Image name="outer" size="900"><Object name="inner"><Image size="200"/></Object></Image>)");
    PointerDiary& outer = canvas.Find("outer")->AddComponent<PointerDiary>();
    PointerDiary& inner = canvas.Find("inner")->AddComponent<PointerDiary>();
    const struct {
        float distance;
        bool outerDrags;
        const char *inner, *outer;
    } cases[] = {
        {10, true, "down up click ", ""},
        {60, false, "down up click ", ""},
        {300, false, "down up ", ""},
        {60, true, "down up ", "begin end "},
    };
    for (const auto& example : cases) {
        outer.wantsDrag = example.outerDrags;
        Player().Drag({540, 960}, {540 + example.distance, 960});
        EXPECT_EQ(std::exchange(inner.notes, {}), example.inner) << example.distance;
        EXPECT_EQ(std::exchange(outer.notes, {}), example.outer) << example.distance;
    }
}

TEST_F(InputTest, APressEndsWithoutAClickWhenCancelledCoveredOrDestroyed) {
    SceneObject& canvas = Show(R"(<Image name="pad" size="200"/><Image name="cover" anchor="fill" active="false"/>)");
    PointerDiary& diary = canvas.Find("pad")->AddComponent<PointerDiary>();
    const auto pressWith = [&](const Action& meanwhile) {
        Pointer::Press({540, 960});
        Step();
        meanwhile();
        Step();
        Pointer::Release({540, 960});
        Step();
    };
    pressWith(Pointer::Cancel);
    pressWith([&] { canvas.Find("cover")->SetActive(true); });
    // The late release adds neither a click nor a second up in either round.
    EXPECT_EQ(diary.notes, "down up down up ");

    canvas.Find("cover")->SetActive(false);
    pressWith([&] { canvas.Destroy(); });
    // The diary belongs to the destroyed canvas, so only the pointer's own state is read here.
    EXPECT_FALSE(Pointer::IsDown());
}

}  // namespace
}  // namespace dezaz
