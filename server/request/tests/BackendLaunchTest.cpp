/*
 * Runs the registered launch steps with given arguments and checks which base address the client
 * ends up with, and that its own backend keeps accounts across a restart.
 */
#include "engine/base/Error.h"
#include "engine/host/Launch.h"
#include "engine/net/http/HttpClient.h"
#include "engine/testing/EngineTest.h"
#include "foundation/app/BasicConfigurationManager.h"
#include "server/request/ServerConnectionConfigurer.h"

namespace dezaz::server {
namespace {

class BackendLaunchTest : public EngineTest {
protected:
    static std::string BaseUrlAfterLaunch(const std::vector<std::string>& arguments) {
        Launch launch{.commandLine = CommandLine::Parse(arguments), .isHeadless = true};
        // The steps come first, as they set the override that the connection manager picks up in
        // its constructor below.
        LaunchStep::RunAll(LaunchPhase::BeforeFirstScene, launch);
        const auto configuration = std::make_shared<foundation::BasicConfigurationManager>();
        std::make_shared<ServerConnectionConfigurer>()->RegisterSelf(*configuration);
        foundation::ServiceLocator::Init();
        foundation::ServiceLocator::Register(configuration);
        return UnityServerConnectionManager().GetBaseUrl();
    }

    std::string SignUpGuest(const std::string& baseUrl) {
        std::string reply;
        // The callback writes to a local by reference, so the method has to wait for the reply
        // before it returns.
        HttpClient::Send({"POST", baseUrl + "/api/player/signup/guest/", {}, R"({"device_id":"phone"})"},
                         [&](const HttpReply& answer) { reply = answer.body; });
        EXPECT_TRUE(RunUntil([] { return HttpClient::PendingCount() == 0; }));
        return reply;
    }
};

TEST_F(BackendLaunchTest, TheClientsOwnBackendRemembersItsAccountsAtTheNextStart) {
    EXPECT_NE(SignUpGuest(BaseUrlAfterLaunch({})).find(R"("session_number":1)"), std::string::npos);
    RestartEngine();
    // The same device signs up again; a backend that had lost the account would start over at 1.
    EXPECT_NE(SignUpGuest(BaseUrlAfterLaunch({})).find(R"("session_number":2)"), std::string::npos);
}

TEST_F(BackendLaunchTest, TheCommandLineNamesAnother) {
    // Refused by BaseUrlOf: even with a scheme in front, the text does not parse as an address.
    EXPECT_THROW(BaseUrlAfterLaunch({"--backend", "no address"}), Error);
    RestartEngine();
    EXPECT_EQ(BaseUrlAfterLaunch({"--backend", "127.0.0.1:8700/"}), "http://127.0.0.1:8700");
}

}  // namespace
}  // namespace dezaz::server
