/*
 * Follows the way from a match back to the Meta scene against a test backend, once with a profile
 * that arrives and once with one that is refused. The scene must change in both cases; the flag
 * for finding the next match ends up set in the first and cleared in the second.
 */
#include "data/store/DataFields.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Resources.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/FlagsHolder.h"
#include "server/request/ServerConnectionConfigurer.h"
#include "server/request/testing/BackendTest.h"

namespace dezaz::foundation {
namespace {

// The real root and match port in bare scenes.
struct ReturnFromMatchTest : server::BackendTest {
    ReturnFromMatchTest() {
        RestartEngine();
        // Must come before the Intro scene loads, so that its root talks to the test's backend.
        server::ServerConnectionConfigurer::OverrideUrl(backend.Address());
        Resources::Define("Scenes/Intro", "<Scene><ApplicationRoot/><PopupCanvas/></Scene>");
        Resources::Define("Scenes/Meta", "<Scene><PopupCanvas/></Scene>");
        Scene::Load("Intro");
        Step(2);
        id = SignInNewPlayer();
    }

    void Settle() {
        AwaitReplies();
        Step(2);
    }

    int id = 0;
};

TEST_F(ReturnFromMatchTest, TheMenuComesWithAFreshProfile) {
    // Changed on the server after the sign-in, so the client can only show 77 if it asks again.
    backend.Lock()->players.Get(id).Set("cup", 77);
    SceneController().ChangeSceneToMetaAfterGameplaySession(true, true);
    Settle();
    EXPECT_EQ(Scene::Name(), "Meta");
    EXPECT_EQ(data::Field<data::CupCount>().value, 77);
    EXPECT_TRUE(Flags().MustFindMatchAutomatically);
}

TEST_F(ReturnFromMatchTest, AProfileThatCannotBeHadDoesNotKeepThePlayerInTheMatch) {
    // Set beforehand, so that the check at the end proves it was cleared.
    Flags().MustFindMatchAutomatically = true;
    backend.AnswerOnce(Format("/api/player/{}/", id), standin::Reply::Refusal(500, "broken"));
    SceneController().ChangeSceneToMetaAfterGameplayPhoton(true);
    Settle();
    EXPECT_EQ(Scene::Name(), "Meta");
    EXPECT_FALSE(Flags().MustFindMatchAutomatically);
}

}  // namespace
}  // namespace dezaz::foundation
