/*
 * Covers two things around the host's flow: the choice of the seat left alone after a handshake,
 * and the requests that tell the backend about a player who leaves or is kicked. The second test
 * plays against a prepared backend and looks at both the bodies sent and the lines logged.
 */
#include "classic/flow/HostFlow.h"

#include "classic/flow/HandshakeOutcome.h"
#include "classic/model/testing/FullTable.h"
#include "classic/offline/OfflineMatch.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchmaker.h"
#include "server/request/testing/BackendTest.h"

namespace dezaz::classic {
namespace {

using enum RoleList;

TEST(HandshakeOutcome, ACitizenBetweenTheOtherSidesIsSpared) {
    const auto model = Deal({Brontick, Doctor, Murrovane});
    // In the first row nobody chose seat 1 and one player chose seat 2, yet 2 is expected: the
    // doctor in the middle is passed over.
    const std::pair<SeatMap<int>, int> cases[] = {
        {{{0, 2}, {1, 0}, {2, 1}}, 2},
        {{{0, 1}, {1, 0}, {2, 2}}, 0},
        {{{0, 1}, {1, 2}, {2, 0}}, 2},
        {{{0, 1}, {1, 1}, {2, 1}}, 0},
    };
    for (const auto& [timesChosen, alone] : cases)
        EXPECT_EQ(FindAlonePlayer(model->playerController, timesChosen), alone);
}

using LeavingTest = server::BackendTest;

TEST_F(LeavingTest, KillAndKickNameThePlayer) {
    SignInNewPlayer();
    InstallOfflineMatchServices();
    data::Field<data::UUID>().SetValue("mine");
    // It has joined no match, so the id in the paths is empty.
    const auto connection = std::make_shared<realtime::NakamaManager>(false);
    OfflineMatch match({.deck = {Brontick, Doctor, NormalCitizen1, NormalCitizen2}});
    // The kick below is given seat 2, so its body must carry this uuid and not the local player's.
    match.Host().playerController.players[2].user.uuid = "his";
    // One request fails and the other succeeds, so one run shows that the success line is logged
    // only after a good reply.
    backend.AnswerOnce("/api/match//kill/", standin::Reply::Refusal(500));
    backend.AnswerOnce("/api/match//kick/", standin::Reply());

    auto& flow = static_cast<HostFlow&>(match.Host().Flow());
    flow.SendKillRequest();
    flow.SendKickRequest(2);
    // The bodies and the log can be read only once the replies are in.
    AwaitReplies();
    EXPECT_EQ(backend.Requests("/api/match//kill/").at(0).text, R"({"player_uuid":"mine"})");
    EXPECT_EQ(backend.Requests("/api/match//kick/").at(0).text, R"({"player_uuid":"his"})");
    EXPECT_FALSE(WasLogged("Kill Request Sent Successfully"));
    EXPECT_TRUE(WasLogged("Kick Request Successful!"));
}

}  // namespace
}  // namespace dezaz::classic
