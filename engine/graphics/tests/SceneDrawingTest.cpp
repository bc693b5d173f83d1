/*
 * Checks what the engine draws by building small scenes, capturing the screen and comparing exact
 * pixels, and by asking which graphic takes a touch at a point. The fixture gives each test a
 * fresh root canvas and the background colour to compare with. Points are units from the middle of
 * the screen with y upwards, and on the default screen a unit is one pixel, so areas can be
 * counted. A capture shows a change at once, while tweens and particles need RunFor before they
 * are looked at.
 */
#include "engine/graphics/Camera.h"
#include "engine/graphics/Canvas.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/CanvasScaler.h"
#include "engine/graphics/DrawOrder.h"
#include "engine/graphics/Effects.h"
#include "engine/graphics/GlowImage.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/RectMask.h"
#include "engine/graphics/Theme.h"
#include "engine/graphics/TimerRing.h"
#include "engine/graphics/testing/GraphicsTesting.h"
#include "engine/loop/Application.h"
#include "engine/templates/Instantiate.h"
#include "engine/templates/Resources.h"
#include "engine/testing/EngineTest.h"

using namespace dezaz;

namespace {

constexpr Pixel red = 0xFFFF0000, blue = 0xFF0000FF;

class SceneDrawing : public EngineTest {
protected:
    // The sprite is a 4 by 4 bitmap of one colour stretched over the box, so the box's area can be
    // counted in that colour. At the default size it reaches 50 units from its centre each way.
    Image& AddBox(const Component& parent, Pixel color, Vec2 position = {}, Vec2 size = {100, 100}) {
        Image& box = AddVisual<Image>(&parent, position, size);
        box.SetSprite(Sprite(Texture(Bitmap(4, 4, color))));
        return box;
    }

    static Pixel Shown(Vec2 point) { return PixelAt(Screen::Capture(), point); }

    // Only exact matches count, so blended pixels are left out. Row(Height()) is one past the last
    // row and serves as the end, which needs the rows to lie one after another in memory.
    int CountShown(Pixel wanted) const {
        const Bitmap capture = Screen::Capture();
        return std::count(capture.Row(0), capture.Row(capture.Height()), wanted);
    }

    Canvas& canvas = AddVisual<Canvas>(nullptr);
    const Pixel background = ToPixel(Theme::GetColor("night"));
};

}  // namespace

TEST_F(SceneDrawing, WhatIsDrawnOnTopTakesTheTouch) {
    Image& first = AddBox(canvas, red);
    Image& second = AddBox(canvas, blue);
    // Asks for the touch and the picture together, so the two orders cannot drift apart unnoticed.
    const auto expectOnTop = [&](Image& image, Pixel color) {
        EXPECT_EQ(GraphicAt({}), &image);
        EXPECT_EQ(Shown({}), color);
    };
    expectOnTop(second, blue);

    Canvas& nested = first.GetObject().AddComponent<Canvas>();
    // An order alone changes nothing: until the nested canvas overrides sorting, it is drawn in
    // its place among its siblings, under the later blue box.
    nested.SetSortingOrder(5);
    expectOnTop(second, blue);
    nested.SetOverrideSorting(true);
    expectOnTop(first, red);
    // The layer is compared before the order, so the outer canvas in Popup now beats the nested
    // canvas with its order of 5.
    canvas.SetSortingLayer(SortingLayer::Popup);
    expectOnTop(second, blue);

    // A box scaled to nothing neither shows nor takes touches, so the one beneath it gets both.
    second.GetTransform().SetScale(0);
    expectOnTop(first, red);
    canvas.GetObject().Destroy();
    Step();
    EXPECT_EQ(GraphicAt({}), nullptr);
}

TEST_F(SceneDrawing, MasksCutPicturesAndTouchesUnlessACanvasLiftsThemOut) {
    // The box reaches 200 units to either side but the mask only 50, so x = 60 lies in the part
    // that is cut off, for the eye and for the finger.
    Image& wide = AddBox(AddVisual<RectMask>(&canvas), red, {}, {400, 100});
    EXPECT_EQ(CountShown(red), 100 * 100);
    EXPECT_EQ(GraphicAt({60, 0}), nullptr);
    // A canvas that overrides sorting leaves the mask of its parents, and the full width comes
    // back.
    wide.GetObject().AddComponent<Canvas>().SetOverrideSorting(true);
    EXPECT_EQ(CountShown(red), 400 * 100);
    EXPECT_EQ(GraphicAt({60, 0}), &wide);
}

TEST_F(SceneDrawing, GroupsMultiplyAndMayLetTouchesPass) {
    Image& behind = AddBox(canvas, 0xFF000000);
    CanvasGroup& outer = AddVisual<CanvasGroup>(&canvas);
    Image& box = AddBox(outer, red);
    outer.SetAlpha(0.5f);
    box.GetObject().AddComponent<CanvasGroup>().SetAlpha(0.5f);
    // The alphas multiply: 0.5 * 0.5 = 0.25, and a quarter of 255 is about 64, or 0x40, of red
    // over the black box behind.
    EXPECT_EQ(Shown({}), 0xFF400000);
    outer.SetAlpha(0);
    // Being invisible does not let touches through; only SetBlocksTouches(false) does, and from
    // the outer group it also covers the box with its own inner group.
    EXPECT_EQ(GraphicAt({}), &box);
    outer.SetBlocksTouches(false);
    EXPECT_EQ(GraphicAt({}), &behind);
}

TEST_F(SceneDrawing, AStillScreenIsNotDrawnAgain) {
    Screen::Attach(MakeSoftwareDevice(270, 480));
    AddVisual<Camera>(nullptr);
    Label& label = AddVisual<Label>(&canvas);
    Image& box = AddBox(canvas, red);
    Label& hidden = AddVisual<Label>(&canvas);
    hidden.SetActive(false);
    // Each entry is a change and the number of frames it may cost. The entries run in order on the
    // same scene, so each starts from what the last one left: the alpha set while paused costs
    // nothing until the pause ends, and the one set under a covered canvas waits for the
    // uncovering.
    const std::pair<Action, int> changes[] = {
        {[&] { label.SetText("سلام"); }, 1},
        {[&] { label.SetText("سلام"); }, 0},
        {[&] { hidden.SetText("سلام"); }, 0},
        {[&] { box.SetAlpha(0.5f); }, 1},
        {[&] { Global<Application>().pausedChanged.Emit(true), box.SetAlpha(1); }, 0},
        {[&] { Global<Application>().pausedChanged.Emit(false); }, 1},
        {[&] { canvas.GetObject().SetCovered(true); }, 1},
        {[&] { box.SetAlpha(0.5f); }, 0},
        {[&] { canvas.GetObject().SetCovered(false); }, 1},
        {[&] { box.SetEnabled(false); }, 1},
        {[&] { label.SetActive(false); }, 1},
        {[&] { box.GetObject().Destroy(); }, 1},
        {[&] { Camera::Main()->GetTransform().SetWorldPosition({7.3f, 0}); }, 1},
    };
    for (const auto& [change, frames] : changes) {
        const int before = Screen::PresentedFrames();
        change();
        Step(5);
        EXPECT_EQ(Screen::PresentedFrames() - before, frames);
    }
}

TEST_F(SceneDrawing, TheWholeDesignShowsOnEveryScreen) {
    // The scale is the smaller of width / 1080 and height / 1920. For 720 by 960 that is min(0.67,
    // 0.5) = 0.5, so the canvas becomes 1440 by 1920 units and the design still fills 540 by 960
    // pixels.
    const std::pair<Vec2, Vec2> cases[] = {
        {{540, 960}, {1080, 1920}}, {{540, 1200}, {1080, 2400}}, {{720, 960}, {1440, 1920}}};
    AddBox(canvas, red, {}, Screen::designSize);
    for (const auto& [pixels, units] : cases) {
        Screen::SetSize(pixels.x, pixels.y);
        EXPECT_EQ(canvas.GetTransform().Size(), units);
        EXPECT_EQ(CountShown(red), 540 * 960);
    }
    // The screen is still 720 by 960 from the last case. With a match of 0 the width alone
    // decides, so the canvas is 1080 units wide instead of 1440, yet must still span the camera's
    // view.
    canvas.GetObject().AddComponent<CanvasScaler>().SetMatch(0);
    EXPECT_NEAR(canvas.GetTransform().Size().x, 1080, 0.01);
    EXPECT_NEAR(canvas.GetTransform().WorldRect().width, Camera::View().width, 0.01);
}

TEST_F(SceneDrawing, TheCameraMovesOverWorldCanvasesAndTakesScreenCanvasesAlong) {
    Image& header = AddBox(canvas, red, {0, 800});
    Canvas& page = AddVisual<Canvas>(nullptr);
    page.SetSpace(CanvasSpace::World);
    // One screen's width to the right: the page's box begins at x = 1030, while the view ends at
    // 540 until the camera moves over.
    page.GetTransform().SetWorldPosition({1080, 0});
    Image& content = AddBox(page, blue);
    EXPECT_EQ(CountShown(blue), 0);

    AddVisual<Camera>(nullptr).GetTransform().SetWorldPosition({1080, 0});
    Step();
    EXPECT_EQ(CountShown(blue), 100 * 100);
    EXPECT_EQ(GraphicAt(Screen::ToWorld({540, 960})), &content);
    // The header sits 800 above the middle, which is pixel row 960 + 800 = 1760 counted from the
    // bottom. It is found there although the camera has moved, because its canvas goes along.
    EXPECT_EQ(GraphicAt(Screen::ToWorld({540, 1760})), &header);
}

TEST_F(SceneDrawing, FillsShowTheirShare) {
    // A quarter of the 100 by 100 box is 2500 pixels. From the right that is x from 25 to 50, so
    // 40 is filled and 10 is not; the round fills start at the top, so a quarter is the upper
    // right or upper left square.
    const std::tuple<FillMethod, Vec2, Vec2> cases[] = {
        {FillMethod::FromRight, {40, 0}, {10, 0}},    {FillMethod::FromLeft, {-40, 0}, {-10, 0}},
        {FillMethod::FromBottom, {0, -40}, {0, -10}}, {FillMethod::FromTop, {0, 40}, {0, 10}},
        {FillMethod::Clockwise, {45, 45}, {45, -10}}, {FillMethod::CounterClockwise, {-45, 45}, {10, 45}}};
    Image& box = AddBox(canvas, red);
    box.SetFillAmount(0.25f);
    for (const auto& [method, inside, outside] : cases) {
        box.SetFillMethod(method);
        EXPECT_EQ(Shown(inside), red);
        EXPECT_EQ(Shown(outside), background);
        EXPECT_EQ(CountShown(red), 2500);
    }
}

TEST_F(SceneDrawing, ARingRunsClockwiseFromTheTop) {
    TimerRing& ring = AddVisual<TimerRing>(&canvas);
    ring.SetColor(Color::Hex(red));
    ring.SetTrackColor(Color::Hex(blue));
    // 0.4 of a turn is 144 degrees from the top, which passes the right side at 90 but not the
    // left at 270. The middle of the ring is open.
    ring.SetFillAmount(0.4f);
    EXPECT_EQ(Shown({40, 0}), red);
    EXPECT_EQ(Shown({-40, 0}), blue);
    EXPECT_EQ(Shown({}), background);
}

TEST_F(SceneDrawing, EffectsChangeThePixelsAndComeOffAgain) {
    Image& box = AddBox(canvas, red);
    GreyEffect& grey = canvas.GetObject().AddComponent<GreyEffect>();
    grey.SetFactor(1);
    // Red counts for 0.299 of the brightness, and 0.299 * 255 is about 76, or 0x4C, in all three
    // channels.
    EXPECT_EQ(Shown({}), 0xFF4C4C4C);
    grey.SetFactor(0);
    box.SetMaterialNumber("_Level", 0.5f);
    // Halfway, only a rough share of the box is left, so anything from 2000 to 8000 pixels will
    // do; at 1 nothing of it is left.
    EXPECT_NEAR(CountShown(red), 5000, 3000);
    box.SetMaterialNumber("_Level", 1);
    EXPECT_EQ(CountShown(background), 1080 * 1920);
    // The material has to go first, or the box would stay invisible and its red could not be
    // counted under the outline.
    box.SetMaterial({});
    box.GetObject().AddComponent<OutlineEffect>().SetColor(Color::Hex(blue));
    EXPECT_EQ(CountShown(red), 100 * 100);
    // The outline adds 3 pixels on each side, corners included, and leaves the box itself
    // uncovered.
    EXPECT_EQ(CountShown(blue), 106 * 106 - 100 * 100);
}

TEST_F(SceneDrawing, ALabelMeasuresAtOnceAndItsColourReplacesTheStyles) {
    Label& label = AddVisual<Label>(&canvas, {}, {300, 400});
    label.SetStyle("paragraph");
    label.SetWrap(true);
    label.SetText("کوتاه");
    // Measured with no frame in between, since layout code needs the new size as soon as the text
    // is set.
    const float oneLine = label.PreferredHeight(300);
    label.SetText("هر شب می‌توانی هویت یک نفر را بررسی کنی");
    EXPECT_GT(label.PreferredWidth(), 300);
    EXPECT_FLOAT_EQ(label.PreferredHeight(300), 3 * oneLine);
    EXPECT_FLOAT_EQ(label.DrawnRect().height, 3 * oneLine);
    label.SetColor(Color::Hex(red));
    EXPECT_GT(CountShown(red), 500);
}

TEST_F(SceneDrawing, FadingKeepsALabelsColourAndDoesNotFillAnEmptyImage) {
    Label& label = AddVisual<Label>(&canvas);
    Image& empty = AddVisual<Image>(&canvas);
    Tweens::Fade(label, 0.5f, 1);
    Tweens::Fade(empty, 0.5f, 1);
    RunFor(1.1);
    // The style comes after the fade on purpose: the fade may change only the alpha, so the
    // style's colour must still take hold, at the faded 0.5.
    label.SetStyle("paragraph");
    EXPECT_EQ(label.GetColor(), Theme::GetColor("text").WithAlpha(0.5f));
    EXPECT_EQ(Shown({}), background);
}

TEST_F(SceneDrawing, AGlowFollowsItsMaterial) {
    GlowImage& glow = AddVisual<GlowImage>(&canvas, {}, {400, 400});
    glow.SetColor(Color::Hex(red));
    glow.SetMaterialNumber("_Intensity", 2);
    EXPECT_EQ(Shown({40, 0}), red);
    EXPECT_NE(Shown({140, 0}), background);
    // The tween lasts 1 second and RunFor a little longer, so the radius has reached its end
    // before the pixel is read.
    Tweens::MaterialNumber(glow, "_Radius", 0.25f, 1);
    RunFor(1.1);
    EXPECT_EQ(Shown({140, 0}), background);
    glow.SetMaterialNumber("_Intensity", 0);
    EXPECT_EQ(Shown({}), background);
}

TEST_F(SceneDrawing, ACopyOfALiveTemplateLooksTheSame) {
    Resources::Define("Card", R"(<Image skin="card" size="600 400" with="CanvasGroup" CanvasGroup.alpha="0.8">
        <Image sprite="icons/coin" fit="contain" color="gold" with="GreyEffect" factor="0.5" y="100"/>
        <Label style="h2" text="نقش تو" align="right" margins="0 20" anchor="fill"/>
        <TimerRing fillAmount="0.3" endColor="cyan" y="-100"/>
    </Image>)");
    SceneObject* card = Instantiate(Template::Find("Card"), canvas);
    // Changed after the template was built, so the copy can only match if it is taken from the
    // live object and not from the XML.
    card->GetComponentInChildren<Label>()->SetText("کارآگاه");
    card->GetComponentInChildren<Label>()->SetAlpha(0.5f);
    const Bitmap original = Screen::Capture();
    // Guards against comparing two empty pictures.
    EXPECT_NE(PixelAt(original, {}), background);
    Instantiate(*card, canvas);
    // The card is partly transparent, so the original must be hidden or it would show through its
    // copy.
    card->SetActive(false);
    EXPECT_TRUE(Screen::Capture() == original);
}

TEST_F(SceneDrawing, TemplatesCannotNameWhatDoesNotExist) {
    for (const char* xml : {R"(<Image skin="crad"/>)", R"(<Image sprite="icons/nothing"/>)", R"(<Label style="h9"/>)",
                            R"(<SkeletonGraphic skeleton="nobody"/>)", R"(<ClipAnimation clips="nothing"/>)"}) {
        // Defining a wrong template must not throw; the error is due when it is found or
        // instantiated.
        Resources::Define("Wrong", xml);
        EXPECT_THROW(Instantiate(Template::Find("Wrong")), Error) << xml;
    }
}

TEST_F(SceneDrawing, AVeryLongTextShowsItsEnd) {
    std::string text;
    for (int line = 0; line < 2000; ++line) text += "قانون\n";
    Label& label = AddVisual<Label>(&canvas);
    // Aligned to the bottom, the last lines are the ones in view and the rest runs off the top.
    label.SetVerticalAlign(VerticalAlign::Bottom);
    label.SetColor(Color::Hex(red));
    label.SetText(text);
    EXPECT_GT(CountShown(red), 2000);
}

TEST_F(SceneDrawing, ParticlesRunOutTheirCycleWhenLoopingEnds) {
    ParticleSystem& sparks = AddVisual<ParticleSystem>(&canvas);
    sparks.SetColor(Color::Hex(red));
    RunFor(2.2);
    EXPECT_GT(CountShown(red), 0);
    sparks.SetLoop(false);
    RunFor(0.7);
    EXPECT_GT(sparks.ParticleCount(), 5);
    // Emission goes on to the end of the cycle, and a particle born last may live for
    // LongestLifetime more, so only after both does the system stop playing.
    RunFor(0.3 + sparks.LongestLifetime());
    EXPECT_FALSE(sparks.IsPlaying());
    sparks.Play();
    RunFor(0.5);
    EXPECT_GT(sparks.ParticleCount(), 0);
}
