#include <algorithm>
#include <cstdlib>

#include "engine/loop/MainThread.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/startup/standin/Configuration.h"
#include "realtime/link/testing/TestPlayer.h"
#include "server/account/testing/AccountTest.h"
#include "server/request/GeneralRequest.h"
#include "server/request/ServerConnection.h"
#include "standin/backend/StandIns.h"

namespace dezaz::meta {
namespace {

using JoinCheckRoutesTest = server::AccountTest;

TEST_F(JoinCheckRoutesTest, TheAnswerLeadsTwoPlayersIntoADevelopersSmallMatch) {
    setenv("DEZAZ_MATCH_SIZE", "2", 1);
    standin::StandIns standIns;
    // The voice server appears in the reply only if the common configuration has this entry.
    SetConfigurationEntry(*standIns.GetBackend().Lock(), "vivox_creds", {{"issuer", "test"}});
    foundation::ServiceLocator::Find<server::ServerConnection>().SetUrl(standIns.GetBackend().Address());
    SignIn();

    JsonNode servers;
    const auto request = std::make_shared<server::GeneralRequest>();
    request->DumpRequestContentDirectly({}, "/api/match/type/1/can_join/", server::HTTPRequestType::GET);
    request->SendRequest([&](const auto& reply) { servers = reply.response["servers"]; }, {});
    // The reply handler fills the local variable by reference, so it must have run before the
    // checks below.
    AwaitReplies();
    ASSERT_EQ(servers[0]["type"]["name"].AsString(), "nakama2");
    EXPECT_TRUE(std::ranges::any_of(servers.Items(), [](const JsonNode& server) {
        return server["type"]["name"].AsString() == "vivox" &&
               server["config"][0]["config"]["issuer"].AsString() == "test";
    }));

    const JsonNode& access = servers[0]["config"][0]["config"];
    const realtime::NakamaClientSettings settings{access["scheme"].AsString(), servers[0]["ip"].AsString(),
                                                  servers[0]["port"].AsInt(), access["key"].AsString()};
    const OutsideWork realTime;
    realtime::TestPlayer first("first", settings), second("second", settings);
    first.FindMatch(11);
    second.FindMatch(11);
    ASSERT_TRUE(RunUntil([&] { return first.HasHeard(realtime::opcode::roomData); }));
    // Both searchers share one lobby, as the match size of 2 demands.
    EXPECT_EQ(first.Presences().GetLobbySize(), 2);
}

}  // namespace
}  // namespace dezaz::meta
