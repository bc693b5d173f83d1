/*
 * Plays taps, drags and typing on small screens built from markup and checks what the controls
 * report and show. Listeners append to a string or a list, so the checks cover the order and
 * number of notices as well as the final state. Taps are given by name, by shown text or in screen
 * pixels, with the middle of the screen at 540, 960.
 */
#include "engine/graphics/CanvasGroup.h"
#include "engine/host/testing/ScreenTest.h"
#include "engine/ui/widgets/Dropdown.h"
#include "engine/ui/widgets/ImmediateGui.h"
#include "engine/ui/widgets/Slider.h"
#include "engine/ui/widgets/Toggle.h"
#include "engine/ui/widgets/Trigger.h"

namespace dezaz {
namespace {

using ControlsTest = ScreenTest;

TEST_F(ControlsTest, AButtonCanReplaceItsListenerFromInsideItsClickAndKeepsWhatTheTemplateBound) {
    Show(R"xml(<Switch name="flag" y="300"/><TextButton name="go" text="برو" onClick="flag.SetIsOn(true)"/>)xml");
    Button& button = Get<Button>("go");
    std::string calls;
    Control::Tapped().Connect([&](Control&) { calls += "sound "; });
    // The first click swaps the listener while that listener is still running; the replacement
    // must wait for the second click.
    button.SetListener(&button, [&] {
        calls += "first ";
        button.SetListener(&button, [&] { calls += "second "; });
    });
    Player().Tap("برو");
    // Switched off by hand, so that the second tap has to turn it on again. That shows the onClick
    // from the template outlived both SetListener calls.
    Get<Toggle>("flag").SetIsOn(false);
    Player().Tap("go");
    EXPECT_EQ(calls, "sound first sound second ");
    EXPECT_TRUE(Get<Toggle>("flag").IsOn());
}

TEST_F(ControlsTest, AButtonThatIsOffSwallowsTheTapAndOneThatIsOnHearsItAtItsVeryEdge) {
    Show(
        R"(<Button name="behind" anchor="fill"/><CanvasGroup name="group"><Button name="go" size="400"/></CanvasGroup>)");
    int clicks = 0;
    for (const char* name : {"behind", "go"}) Get<Button>(name).onClick.Connect([&] { ++clicks; });
    // The button reaches from 340 to 740 across, so 738 lies 2 pixels inside its right edge.
    const Vec2 edge{738, 960};

    // Tries both ways of being off, the button's own setting and its group's. Both buttons count
    // into clicks, so a tap that fell through to the one behind would show.
    Get<Button>("go").SetInteractable(false);
    Player().Tap(edge);
    Get<Button>("go").SetInteractable(true);
    Get<CanvasGroup>("group").SetInteractable(false);
    Player().Tap(edge);
    EXPECT_EQ(clicks, 0);

    Get<CanvasGroup>("group").SetInteractable(true);
    // A press that is held and lifted where it began is still a click.
    Player().Drag(edge, edge, 0.5);
    EXPECT_EQ(clicks, 1);
}

TEST_F(ControlsTest, AGroupKeepsOneToggleOnAndGivesNoticeOnlyWhenAsked) {
    Show(R"(<Tabs width="800"><Tab name="a" text="الف" isOn="true"/><Tab name="b" text="ب"/></Tabs>)");
    std::string notices;
    for (const char* name : {"a", "b"}) {
        Get<Toggle>(name).onValueChanged.Connect(
            [&notices, name](bool isOn) { notices += Format("{}{} ", name, +isOn); });
    }
    Player().Tap("b");
    // The second tap hits the toggle that is already on, which the group does not let go out, so
    // it adds no notice.
    Player().Tap("b");
    EXPECT_EQ(std::exchange(notices, {}), "a0 b1 ");

    // This also switches b off in silence. With a alone left on, switching all off then gives the
    // single notice "a0".
    Get<Toggle>("a").SetIsOnWithoutNotify(true);
    EXPECT_TRUE(IsShown("a/whenOn") && IsShown("b/whenOff"));
    Get<ToggleGroup>("Tabs").SetAllTogglesOff();
    EXPECT_EQ(notices, "a0 ");
    EXPECT_EQ(Get<ToggleGroup>("Tabs").ActiveToggle(), nullptr);
}

TEST_F(ControlsTest, ASliderGrowsFromTheRightAndStopsAtItsEnds) {
    Show(R"(<Slider width="856" maxValue="8" wholeNumbers="true"/>)");
    std::vector<float> values;
    Get<Slider>("Slider").onValueChanged.Connect([&](float value) { values.push_back(value); });
    // Over the full width the right end is at 540 + 428 = 968. The tap lies 238 of 856 from it,
    // 2.2 of 8, and rounds to 2.
    Player().Tap(Vec2{730, 960});
    // Starts where the value would be 4 but runs downwards or upwards only, and so must change
    // nothing.
    Player().Drag({540, 960}, {540, 500});
    // Begins 708 of 856 from the right, 6.6 of 8, which rounds to 7; beyond the left end the value
    // stays at 8.
    Player().Drag({260, 960}, {0, 960});
    EXPECT_EQ(values, std::vector<float>({2, 7, 8}));
}

TEST_F(ControlsTest, ADropdownOpensAboveEverythingAndClosesOnAChoiceOrATapOutside) {
    // The image comes later in the markup and would cover the choices if the open list kept the
    // dropdown's place in the order.
    Show(R"(<Dropdown width="500" options="یک, دو, سه"/><Image anchor="fill" margin="1030 0 0 0"/>)");
    std::vector<int> chosen;
    Get<Dropdown>("Dropdown").onValueChanged.Connect([&](int index) { chosen.push_back(index); });
    Player().Tap("Dropdown");
    Player().Tap(Vec2{20, 20});
    EXPECT_FALSE(IsShown("سه"));
    Player().Tap("Dropdown");
    Player().Tap("سه");
    EXPECT_EQ(chosen, std::vector{2});
    // Once closed, the dropdown still shows the chosen text but none of the other options.
    EXPECT_TRUE(IsShown("سه") && !IsShown("دو"));
}

class GuestPanel : public ImmediateGui {
public:
    std::string name;
    std::vector<std::string> guests;

private:
    // The field returns its text on each pass and gets it back on the next, so emptying name when
    // a guest is added also clears the field.
    void OnGui() override {
        BeginRow();
        name = DrawTextField(name);
        if (DrawButton("Add")) guests.push_back(std::exchange(name, {}));
        End();
        BeginScroll(300);
        for (const std::string& guest : guests) DrawLabel("Guest " + guest);
        End();
    }
};

TEST_F(ControlsTest, AnImmediatePanelFollowsItsCode) {
    GuestPanel& panel = SceneObject::Create("tool").AddComponent<GuestPanel>();
    Player().Tap("InputField");
    Player().Type("Sara");
    Player().Tap("Add");
    Step(3);
    EXPECT_EQ(panel.guests, std::vector<std::string>{"Sara"});
    EXPECT_EQ(panel.name, "");
    EXPECT_TRUE(IsShown("Guest Sara"));

    // Changes only the panel's data; the next pass must drop the label that is no longer drawn.
    panel.guests.clear();
    Step();
    EXPECT_FALSE(IsShown("Guest"));
}

TEST_F(ControlsTest, ASpinnerAtAnEdgeTurnsOnTheSpot) {
    Show(R"(<Spinner name="mark" anchor="top" margin="30" size="96"/>)");
    // Takes the centre of the rectangle rather than the object's position, since a turn about any
    // other point would move that centre.
    const auto middle = [&] {
        const Transform& place = Player().WaitFor("mark").GetTransform();
        return place.LocalToWorld().Apply(place.LocalRect().Center());
    };
    const Vec2 before = middle();
    RunFor(0.3);
    EXPECT_NEAR(middle().x, before.x, 0.01);
    EXPECT_NEAR(middle().y, before.y, 0.01);
    // World heights count up from the middle of the screen: the top at 960, less the margin of 30
    // and half of 96, gives 882.
    EXPECT_NEAR(before.y, 960 - 30 - 48, 0.01);
}

TEST_F(ControlsTest, ATriggerTellsOfEachEntryOnce) {
    Show(R"(<Trigger name="pin" size="10"/><Trigger name="peg" tag="Peg" size="10" x="50"/>)");
    std::string entries;
    Get<Trigger>("pin").onEnter.Connect([&](const std::string& tag) { entries += tag; });
    // From 50 the peg comes to 5 and overlaps the pin, stays in touch at 0, leaves at 50 and
    // enters again at 5: two entries in four moves.
    for (const float x : {5, 0, 50, 5}) {
        Get<Trigger>("peg").GetTransform().SetAnchoredPosition({x, 0});
        RunFor(0.1);
    }
    EXPECT_EQ(entries, "PegPeg");
}

}  // namespace
}  // namespace dezaz
