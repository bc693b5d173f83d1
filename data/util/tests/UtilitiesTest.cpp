/*
 * Drives the authored components through templates on a simulated screen, letting time pass with
 * RunFor and then reading the widgets. The cases cover a chain of timers and clips, a clip
 * replaced under its name, a cooldown that survives its screen, and the corrections for screen
 * shapes. The waiting times are chosen to fall just before or after an expected event, so changing
 * a duration in a template means changing them too.
 */
#include "data/store/testing/StoreTest.h"
#include "data/util/AuthoredActions.h"
#include "data/util/GameObjectResponsiveHandler.h"
#include "engine/device/Device.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Screen.h"
#include "engine/host/testing/ScreenTest.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::data {
namespace {

using UtilitiesTest = ScreenTest;

TEST_F(UtilitiesTest, ATemplateChainsADelayAClipAndItsMark) {
    // The chain takes 2 seconds: 1 for the first delay, 0.5 until the clip's mark and 0.5 for the
    // last delay. The ids go and Go differ only in case and must stay two entries.
    Show(
        R"xml(<Object name="stage" with="UnityEventDelegator ClipAnimation UnityAnimationPlayer UnityAnimatorEventHandler">
        <delegations><item id="go" delegates="Play(hop)"/><item id="Go" delegates="end.StopTimer"/></delegations>
        <clips><item name="hop" duration="1"><marks><item time="0.5" name="landed"/></marks></item></clips>
        <animationEvents><item name="landed" action="end.StartTimerFor(0.5)"/></animationEvents>
        <DelayHandler name="begin" duration="1" autoStart="true" timeoutEvent="Delegate(go)"/>
        <DelayHandler name="end"/>
      </Object>)xml");
    int ends = 0;
    Get<DelayHandler>("end").timeoutEvent.Connect([&] { ++ends; });
    RunFor(0.5);
    // Starts the delay afresh after 0.5 seconds, so the end is due at 2.5 and not at 2. The check
    // at 2.4 would already count one end if the first start still ran.
    Get<DelayHandler>("begin").StartTimer();
    RunFor(1.9);
    EXPECT_EQ(ends, 0);
    RunFor(3);
    EXPECT_EQ(ends, 1);
}

TEST_F(UtilitiesTest, AClipPlayedAgainUnderItsNameReplacesTheFirst) {
    Show(R"(<Image name="ball" with="ClipAnimation UnityAnimationPlayer" size="100"/>)");
    auto& player = Get<UnityAnimationPlayer>("ball");
    for (const float end : {2.f, 3.f}) {
        player.PlayClip(
            {.name = "grow", .tracks = {{.property = AnimatedProperty::ScaleX, .keys = {{0, 1}, {1, end}}}}});
        // Longer than the clip's one second, so the last key is reached. Had the first clip been
        // kept, the second round would read 2 instead of 3.
        RunFor(1.2);
        EXPECT_EQ(player.GetTransform().Scale().x, end);
    }
}

TEST_F(UtilitiesTest, ACooldownOutlastsItsScreenAndEndsWhileHidden) {
    const std::string xml = R"(<Button name="report" with="Image CooldownOption" button="." cover="." size="200"
                                       FINISH_TIME_KEY="rest"/>)";
    InstallDataManager();
    Field<ReportCooldownTime>().SetValue(6);
    Field<ReportCooldownActivate>().SetValue(true);
    // A text that is no time must not keep the button from being tapped.
    Device::Preferences().SetString("rest", "soon");
    SceneObject& first = Show(xml);
    Player().Tap("report");
    RunFor(2.2);
    // Of 6 seconds 3.8 are left, and the fill counts them as 4 whole ones.
    EXPECT_NEAR(Get<Image>("report").FillAmount(), 4.f / 6, 0.001);
    first.Destroy();
    Step();

    Show(xml);
    auto& button = Get<Button>("report");
    EXPECT_FALSE(button.IsInteractable());
    button.SetActive(false);
    // Together with the 2.2 seconds before, this passes the 6 of the cooldown while the button is
    // inactive.
    RunFor(5);
    button.SetActive(true);
    EXPECT_TRUE(button.IsInteractable());
}

TEST_F(UtilitiesTest, CorrectionsFollowTheNearestShapeOfScreen) {
    // The shape 9_17 keeps its default scale of 1, which makes it differ from its neighbour 9_20
    // in the case of 2.4.
    const ScaleTargetData data{.scaleFactor__9_20 = 2,
                               .scaleFactor__9_16 = 3,
                               .scaleFactor__3_4 = 5,
                               .scaleFactor__2_3 = 5,
                               .scaleFactor__9_18 = 4};
    // The first two match a shape. 2.1, 1.4 and 2.4 are scaled by their distance, as in 2.4 /
    // (20/9) * 2 = 2.16, while 1.25 keeps 5 because its neighbour has 5 as well.
    const std::pair<float, float> scaleByRatio[] = {{2.225f, 2}, {16.f / 9, 3}, {2.1f, 4.2f},
                                                    {1.25f, 5},  {1.4f, 5.25f}, {2.4f, 2.16f}};
    for (const auto& [ratio, scale] : scaleByRatio) {
        EXPECT_NEAR(data.GetClosestScaleAndMarginValuesBasedOnAspectRatio(ratio).scale, scale, 0.001) << ratio;
    }

    // Set before Show, because the handler reads the screen only when it is created. The ratio is
    // exactly 20/9, so the margin of 30 is added to the authored y of 10.
    Screen::SetSize(1080, 2400);
    Show(R"(<GameObjectResponsiveHandler>
        <scaleTargetDataList><item targetTransform="logo" scaleFactor__9_20="1.5" margin_up__9_20="30"/></scaleTargetDataList>
        <Image name="logo" size="100" y="10"/>
      </GameObjectResponsiveHandler>)");
    const Transform& logo = Get<Image>("logo").GetTransform();
    EXPECT_EQ(logo.Scale().x, 1.5f);
    EXPECT_EQ(logo.AnchoredPosition().y, 40);

    Screen::SetSize(1500, 2000);
    const auto [first, second, footerWidth] = MetaResponsiveUtilities::CalcPresenterScale();
    EXPECT_FLOAT_EQ(first, 1);
    EXPECT_FLOAT_EQ(second, 1.25f);
    EXPECT_FLOAT_EQ(footerWidth, -380);
}

}  // namespace
}  // namespace dezaz::data
