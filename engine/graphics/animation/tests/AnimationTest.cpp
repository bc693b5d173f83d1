/*
 * Tests SkeletonGraphic on a small arm built from text, and ClipAnimation on an icon below its
 * object. Time is advanced by hand, and results are read from captured pixels, bone positions and
 * recorded notices.
 */
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/animation/ClipAnimation.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/graphics/testing/GraphicsTesting.h"
#include "engine/testing/EngineTest.h"

using namespace dezaz;

namespace {

constexpr Pixel redPixel = 0xFFFF0000, bluePixel = 0xFF0000FF;

// The wrist rests 100 to the right of the shoulder and carries the hand. "raise" turns the
// shoulder by 90 degrees in a second; "reach" adds 100 to the wrist's x.
const std::string arm = R"({
    "size": [200, 200],
    "bones": [{"name": "shoulder"}, {"name": "wrist", "parent": "shoulder", "x": 100}],
    "parts": [{"name": "hand", "bone": "wrist", "sprite": "palm"}],
    "animations": [
        {"name": "raise", "tracks": [{"target": "shoulder", "property": "rotation", "blend": "linear", "keys": [[0, 0], [1, 90]]}]},
        {"name": "reach", "duration": 2, "tracks": [{"target": "wrist", "property": "x", "keys": [[0, 100]]}]}
    ]
})";

Result<SkeletonDataAsset> BuildArm(const std::string& text) {
    // The sprite "palm" comes from the atlas, so no picture file is needed.
    return SkeletonData::Build(text, R"({"page": {"palm": [0, 0, 20, 20]}})",
                               {Texture(Bitmap(64, 64, redPixel), "page")});
}

class Skeleton : public EngineTest {
protected:
    Skeleton() {
        figure.SetSkeleton(*BuildArm(arm));
        figure.completed.Connect([this](const std::string& name) { completed.push_back(name); });
    }

    SkeletonGraphic& figure = AddVisual<SkeletonGraphic>(nullptr);
    std::vector<std::string> completed;
};

struct MarkRecorder : Component, IAnimationEventListener {
    void OnAnimationEvent(const std::string& eventName) override { heard += eventName + " "; }
    std::string heard;
};

using Clips = EngineTest;

}  // namespace

TEST_F(Skeleton, PartsFollowTheirBonesAndCompletionComesOnceOrEachLoop) {
    EXPECT_EQ(figure.Duration("raise"), 1);
    figure.Play("raise", Playback::Once);
    RunFor(3);
    // A quarter turn brings the hand from {100, 0} to {0, 100}, and the part stays there after its
    // end.
    EXPECT_EQ(PixelAt(Screen::Capture(), {0, 100}), redPixel);
    EXPECT_EQ(completed, std::vector<std::string>{"raise"});
    figure.ReplaceSprite("hand", Sprite(Texture(Bitmap(2, 2, bluePixel))));
    EXPECT_EQ(PixelAt(Screen::Capture(), {0, 100}), bluePixel);

    figure.Play("raise");
    RunFor(2.5);
    // One notice from the single play and two from 2.5 seconds of a loop one second long.
    EXPECT_EQ(completed.size(), 3u);
    EXPECT_THROW(figure.Play("dance"), Error);
}

TEST_F(Skeleton, AFirstFrameStaysUntilItIsPlayed) {
    figure.ShowFirstFrame("raise");
    RunFor(2);
    EXPECT_EQ(figure.BonePosition("wrist"), (Vec2{100, 0}));
    EXPECT_TRUE(completed.empty());
    figure.Play("raise");
    RunFor(0.5);
    // Halfway the arm stands at 45 degrees, and 100 times the sine of that is 70.7.
    EXPECT_NEAR(figure.BonePosition("wrist").y, 70.7, 3);
}

TEST_F(Skeleton, AMixBlendsIntoTheNextAnimation) {
    figure.SetMix("raise", "reach", 1);
    figure.Play("raise");
    figure.Play("reach");
    RunFor(0.5);
    // Halfway between the wrist's x of 100 at the start of "raise" and 200 in "reach".
    EXPECT_NEAR(figure.BonePosition("wrist").x, 150, 3);
    figure.SetBonePosition("wrist", {0, 30});
    RunFor(1);
    // The mix is over after 1.5 seconds, so the track's 100 is added to the moved place in full.
    EXPECT_EQ(figure.BonePosition("wrist"), (Vec2{100, 30}));
}

TEST_F(Skeleton, UnsoundDescriptionsAreRefused) {
    // Each pair swaps one sound piece of the arm for a damaged one, such as a bone that is its own
    // parent or keys out of order.
    const std::pair<std::string, std::string> damages[] = {
        {arm, ""},
        {R"("parent": "shoulder")", R"("parent": "wrist")"},
        {R"("target": "wrist")", R"("target": "knee")"},
        {R"("name": "hand")", R"("name": "wrist")"},
        {"palm", "../fonts/x"},
        {"[[0, 100]]", "[]"},
        {"[[0, 100]]", "[[0]]"},
        {"[[0, 100]]", "[[1, 0], [0, 0]]"},
        {R"("property": "x")", R"("property": 17)"},
    };
    // If a piece no longer occurred in the arm, the text would stay sound and the check would
    // fail, so the pairs must follow changes to the arm.
    for (const auto& [sound, unsound] : damages) EXPECT_FALSE(BuildArm(ReplaceAll(arm, sound, unsound))) << unsound;
}

TEST_F(Clips, MoveChildrenAndAnnounceEachMarkOncePerPass) {
    ClipAnimation& player = AddVisual<ClipAnimation>(nullptr);
    MarkRecorder& marks = player.GetObject().AddComponent<MarkRecorder>();
    Image& icon = AddVisual<Image>(&player);
    icon.GetObject().SetName("Icon");
    Clip fade{.tracks = {{"Icon", AnimatedProperty::Alpha, KeyBlend::Linear, {{0, 1}, {1, 0}}}},
              .marks = {{0, "begin"}, {1, "end"}}};
    player.AddClip(fade, "fade");
    EXPECT_TRUE(player.Play());
    RunFor(2);
    EXPECT_EQ(icon.Alpha(), 0);
    // Empties the record too, so that the loop below is counted from nothing.
    EXPECT_EQ(std::exchange(marks.heard, {}), "begin end ");

    fade.loop = true;
    player.AddClip(fade, "fade");
    player.Play("fade");
    RunFor(1.5);
    EXPECT_NEAR(icon.Alpha(), 0.5, 0.03);
    // The second pass is half done after 1.5 seconds: its first mark has come again, its last has
    // not.
    EXPECT_EQ(marks.heard, "begin end begin ");
    player.RemoveClip("fade");
    // The clip is removed while it plays, and the next update has to cope with that.
    Step();
    EXPECT_FALSE(player.Play("fade"));
}
