// The steps of the flow that no screen of today leads to.
#include "data/services/loading/LoadingOverlay.h"
#include "engine/scene/Scene.h"
#include "meta/matchentry/MatchJoinFlowHandlerService.h"
#include "meta/matchentry/testing/MatchEntryTest.h"

namespace dezaz::meta {
namespace {

using data::Field;
using JoinFlowTest = MatchEntryTest;

// Goes through three stored matches: no id, one the backend does not know, and one it accepts.
// Only the last may keep its id and set the rejoining flag.
TEST_F(JoinFlowTest, AServerRunMatchIsKeptOnlyWhileTheBackendLetsThePlayerReturn) {
    StartAtHome();
    // Only "running" gets a scripted yes.
    backend.AnswerOnce("/api/match/running/re_join/", JsonNode{{"servers", JsonNode::Object()}});
    for (const auto& [matchId, mayReturn] : {std::pair{"", false}, {"ended", false}, {"running", true}}) {
        Field<data::ZuraMatchId>().SetValue(matchId);
        Field<data::ClientGuid>().SetValue("seat");
        // Stays empty until one of the callbacks runs, which tells a no from an answer still to
        // come.
        std::optional<bool> answer;
        OrdinaryJoinFlow().ZuraCheckIfUserCanRejoinAMatch([&] { answer = true; }, [&] { answer = false; });
        ASSERT_TRUE(RunUntil([&] { return answer && !data::Overlay().IsLoadingOverlayBeingShown(); })) << matchId;
        EXPECT_EQ(answer, mayReturn) << matchId;
        // A refused id must be wiped, or the client would go on asking about a match that is over.
        EXPECT_EQ(Field<data::ZuraMatchId>().value, mayReturn ? matchId : "");
        EXPECT_EQ(Field<data::IsRejoining>().value, mayReturn) << matchId;
    }
}

// The match id is stored as the last friendly one, yet the check for an ongoing match must still
// say no.
TEST_F(JoinFlowTest, TheRoomVoiceSceneTakesItsMatchWithoutMakingItOneToReturnTo) {
    StartAtHome();
    MatchJoinFlowHandlerService::ChangeToPhotonGameplayScene("evening");
    ASSERT_TRUE(RunUntil([] { return Scene::Name() == "VeviVirezUrizudAdar"; }));
    EXPECT_EQ(Field<data::LastFriendlyMatchID>().value, "evening");
    EXPECT_FALSE(MatchJoinFlowHandlerService::CheckIfUserHasHadOngoingMatch());
}

}  // namespace
}  // namespace dezaz::meta
