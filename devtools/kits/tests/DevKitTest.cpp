/*
 * Covers the element factories and repositories directly, the showcase through the "DevKit" scene,
 * and the push controller against a push service and a backend that the tests steer. Much of it is
 * judged by what was logged, so the wording of those messages matters here.
 */
#include "data/store/DataFields.h"
#include "devtools/harnesses/cardgame/FirebaseNotificationController.h"
#include "devtools/harnesses/cardgame/PushService.h"
#include "devtools/harnesses/cardgame/VarrikPathMove.h"
#include "devtools/kits/ElementFactories.h"
#include "devtools/kits/ElementRepositories.h"
#include "devtools/testing/DevToolsTest.h"
#include "engine/base/Global.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/scene/Scene.h"

namespace dezaz::devtools {
namespace {

using DevKitTest = DevToolsTest;

TEST_F(DevKitTest, ElementsFallBackOrAreRefused) {
    EXPECT_EQ(CreateButtonUseCase::Execute({}, nullptr), nullptr);
    EXPECT_EQ(CreateTitleUseCase::Execute({}, nullptr), nullptr);
    // Only a label is given, so 150 by 50 is the size a button gets by default.
    EXPECT_EQ(CreateButtonUseCase::Execute({"Buy"}, nullptr)->GetTransform().Size(), (Vec2{150, 50}));
    EXPECT_EQ(CreateTitleUseCase::Execute({"Shop", TitleColor::Black}, nullptr)->GetComponent<Label>()->GetColor(),
              Color::Black());

    EXPECT_FALSE(ButtonSpriteRepository().GetSpriteByName("Gold"));
    EXPECT_TRUE(WasLogged("ButtonSpriteRepository: Sprite list is null."));
    EXPECT_EQ(ButtonSpriteRepository().GetSpriteNames(), std::vector<std::string>{"No Sprites Available"});
    // The second font is left empty on purpose, to bring out the text for an unnamed entry.
    const FontRepository fonts{{{"Plain", nullptr, {{"Grey", {{"_Grey", 1}}}}}, {}}};
    EXPECT_EQ(fonts.GetFontNames(), (std::vector<std::string>{"Plain", "Null FontConfig"}));
    EXPECT_EQ(fonts.GetMaterialNamesForFont("Other"), std::vector<std::string>{"No Materials Available"});
    EXPECT_TRUE(fonts.GetFontMaterial("Plain", "Grey"));
    EXPECT_FALSE(fonts.GetFontMaterial("Plain", "Tone"));
}

TEST_F(DevKitTest, MirrorsAndTooltipsKeepInStep) {
    Scene::Load("DevKit");
    Fill("inputField", "رمز12");
    // Three letters and two digits give five stars, though they take eight bytes in UTF-8: the
    // mask counts characters.
    Player().WaitFor("*****");
    const Transform& mirror = Player().WaitFor("noteMirror").GetTransform();
    // Copied before the note is filled, because the transform is a reference and its size changes
    // with the text.
    const float oneLine = mirror.Size().y;
    Fill("note", Join(std::vector<std::string>(40, "word"), " "));
    EXPECT_GT(mirror.Size().y, 2 * oneLine);

    Play({"Tooltip"});
    RunFor(1.2);
    Play({"Hide It", "Tooltip"});
    // The tooltip was hidden and shown again after 1.2 seconds. About 2.7 seconds after the first
    // showing it must still be there, and only later go by itself.
    RunFor(1.5);
    EXPECT_TRUE(IsShown("gemGameObject"));
    EXPECT_FALSE(IsShown("avatarGameObject"));
    Player().WaitUntilGone("gemGameObject");

    Play({"Throw a Card"});
    EXPECT_TRUE(Scene::Find<VarrikPathMove>());
    // The wait ends only when Find gives nothing, so the original card must not be found either.
    EXPECT_TRUE(RunUntil([] { return !Scene::Find<VarrikPathMove>(); }, 3));
    Play({"Rewrite the Build Files"});
    ExpectNoErrorWasLogged();
}

TEST_F(DevKitTest, NobodyListensToAnUnavailablePushService) {
    // Set before the controller exists, so that it meets an unavailable service from its start.
    Global<PushService>().isAvailable = false;
    SceneObject::Create("push").AddComponent<FirebaseNotificationController>();
    AwaitLogLine("Dependencies: Unavailable");
    Global<PushService>().messageReceived.Emit("maker");
    EXPECT_FALSE(WasLogged("Received a new message"));
}

TEST_F(DevKitTest, ThePushTokenIsSentWhenDueAndTriedThreeTimes) {
    StartAsGuest();
    auto& controller = SceneObject::Create("push").AddComponent<FirebaseNotificationController>();
    AwaitLogLine("The token was obtained");
    Global<PushService>().messageReceived.Emit("maker");
    EXPECT_TRUE(WasLogged("Received a new message from: maker"));

    const std::string token = Await(Global<PushService>().GetToken());
    // Moves the stored sending time back by some days, then counts the requests that a single
    // SendToken makes. The difference is taken because the backend keeps earlier requests.
    const auto requestsAfter = [&](int days) {
        auto& sentAt = data::Field<data::LastFCMTokenSendTime>();
        sentAt.SetValue(sentAt.value - days * 86400);
        const size_t before = backend.Requests("/api/fcm/").size();
        Await(controller.SendToken(token));
        return backend.Requests("/api/fcm/").size() - before;
    };
    EXPECT_EQ(requestsAfter(0), 1u);
    // Nothing is sent after 14 days, so the stored time stays moved back. The one day of the last
    // call makes it 15, which is due.
    EXPECT_EQ(requestsAfter(14), 0u);
    // Refusing from here on makes the last call use up its tries, which gives three requests
    // instead of one.
    backend.AnswerAlways("/api/fcm/", standin::Reply::Refusal(400));
    EXPECT_EQ(requestsAfter(1), 3u);
}

}  // namespace
}  // namespace dezaz::devtools
