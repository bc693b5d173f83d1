/*
 * Checks how a replacement server address is looked up from a list of fallback documents, which
 * addresses are accepted, and how an address is judged to be production. The fixture's first
 * document is missing, so each lookup has to move on to the second, whose content the test
 * chooses.
 */
#include "server/request/ServerUriRetrieverService.h"

#include "foundation/locator/ServiceLocator.h"
#include "server/request/ServerConnection.h"
#include "server/request/testing/BackendTest.h"

namespace dezaz::server {
namespace {

class ServerUriRetrieverTest : public BackendTest {
protected:
    std::optional<std::string> LookUp(const JsonNode& secondDocument) {
        backend.AnswerAlways("/second", secondDocument);
        return Await(retriever.GetNewAvailableUri());
    }

    // One retriever serves a whole test, so what it remembers from one lookup affects the next.
    ServerUriRetrieverServiceImplementation retriever{
        {{backend.Address() + "/missing", backend.Address() + "/second"}}};
};

TEST_F(ServerUriRetrieverTest, TakesOnlyAWellFormedSecureAddressAndOnlyOnce) {
    for (const char* bad :
         {"", " ", "http://plain.example", "https://", "b.example", "https://a@b.example", "https://b.example?x"}) {
        EXPECT_FALSE(LookUp({{"service", bad}})) << bad;
    }
    // A valid address is refused as well when the document has another member beside it.
    EXPECT_FALSE(LookUp({{"service", "https://b.example"}, {"count", 1}}));
    EXPECT_TRUE(WasLogged("All fallback URLs failed: All fallback URLs failed"));

    // The closing slash is cut off. After this success even a well-formed address is refused.
    EXPECT_EQ(LookUp({{"service", "https://b.example/"}}), "https://b.example");
    EXPECT_FALSE(LookUp({{"service", "https://c.example"}}));
}

TEST_F(ServerUriRetrieverTest, TheCurrentAddressIsNoNewOne) {
    InstallTransport("https://a.example");
    // Hosts are compared without regard to case. Finding the current address uses up the one
    // chance too, so the next lookup yields nothing.
    EXPECT_FALSE(LookUp({{"service", "https://A.example"}}));
    EXPECT_FALSE(LookUp({{"service", "https://b.example"}}));
}

TEST_F(ServerUriRetrieverTest, TellsAProductionAddressFromOthers) {
    for (const auto& [address, isProduction] :
         {std::pair("https://api.example", true), {"https://STG.example", false}, {"https://api.example/dev", false}}) {
        foundation::ServiceLocator::Find<ServerConnection>().SetUrl(address);
        EXPECT_EQ(ServerUriRetrieverServiceImplementation::IsProductionEnvironment(), isProduction) << address;
    }
}

}  // namespace
}  // namespace dezaz::server
