/*
 * Runs the socket service against a live test server, from a configuration written as a template
 * to events going out and back. It checks which token is used, how listeners are removed, and what
 * an unknown id leads to.
 */
#include "foundation/platform/sockets/SocketManagementService.h"

#include "data/store/testing/StoreTest.h"
#include "engine/loop/MainThread.h"
#include "engine/net/socketio/testing/NodeServer.h"
#include "engine/templates/Resources.h"
#include "foundation/app/BasicConfigurationManager.h"
#include "foundation/platform/sockets/ISocket.h"

namespace dezaz::foundation {
namespace {

struct HeardEvents final : ISocketListener<JsonNode> {
    using ISocketListener<JsonNode>::ISocketListener;
    void DoAction(const JsonNode& response) override { heard.push_back(response); }

    std::vector<JsonNode> heard;
};

class SocketManagementServiceTest : public data::StoreTest {
protected:
    // The order matters: the service asks for its configuration in its constructor, so the
    // repository has to be defined and registered before the service is made.
    SocketManagementServiceTest() {
        Resources::Define("Sockets", Format(R"(<SocketConfigRepository><socketConfigs><item id="chat">
              <socketAuthenticateConfig class="SocketAuthenticatorConfig"/>
              <socketBaseConfig class="BestHttpConfig" serverUri="{}" socketNamespace="/social"/>
            </item></socketConfigs></SocketConfigRepository>)",
                                            server.address));
        ServiceLocator::Register(std::make_shared<BasicConfigurationManager>());
        Resources::Load<SocketConfigRepository>("Sockets")->RegisterSelf(ServiceLocator::Find<ConfigurationManager>());
        service = std::make_shared<SocketManagementService>();
    }

    std::shared_ptr<HeardEvents> Listen(const std::string& event) {
        const auto listener = std::make_shared<HeardEvents>(event);
        service->GetSocket("chat")->RegisterListener(listener);
        return listener;
    }

    // Declared before the service, so it is destroyed after it.
    NodeServer server;
    OutsideWork realTime;
    std::shared_ptr<SocketManagementService> service;
};

TEST_F(SocketManagementServiceTest, ASocketSignsInWithTheTokenOfItsMakingAndCarriesEvents) {
    data::Field<data::AccessToken>().SetValue("first");
    // The first Listen makes the socket and so fixes the token "first". Two listeners share "echo"
    // to show below that they are removed together.
    const auto connect = Listen("Connect"), hello = Listen("hello"), echo = Listen("echo"), other = Listen("echo");
    data::Field<data::AccessToken>().SetValue("second");
    service->OpenSocket("chat");
    const auto socket = service->GetSocket("chat");
    // Sent right after opening, without waiting for the connection, and still expected back.
    socket->Emit(ISocketEmitter<int>("echo", 7));
    ASSERT_TRUE(RunUntil([&] { return !echo->heard.empty(); }));
    EXPECT_EQ(connect->heard.size(), 1);
    // The server's greeting repeats the sign-in data it received, which must hold the token from
    // before the change.
    EXPECT_EQ(hello->heard.at(0)["auth"].Dump(), R"({"authorization":"first"})");
    EXPECT_EQ(echo->heard[0].AsInt(), 7);

    socket->UnregisterListener(*echo);
    const auto later = Listen("echo");
    socket->Emit(ISocketEmitter<>("echo"));
    ASSERT_TRUE(RunUntil([&] { return !later->heard.empty(); }));
    // Still 1, although only echo was named in the removal: both listeners of that event are gone,
    // and just the later one heard the second event.
    EXPECT_EQ(other->heard.size(), 1);

    service->CloseAllSockets();
    // The old socket is still held here, so a new one cannot share its address by chance.
    EXPECT_NE(service->GetSocket("chat"), socket);
}

TEST_F(SocketManagementServiceTest, AnUnknownIdGivesNoSocket) {
    EXPECT_EQ(service->GetSocket("lobby"), nullptr);
    EXPECT_TRUE(WasLogged("Failed to get socket with id lobby: "));
    // The failed GetSocket left no entry behind, so opening throws instead of returning quietly.
    EXPECT_THROW(service->OpenSocket("lobby"), Error);
}

}  // namespace
}  // namespace dezaz::foundation
