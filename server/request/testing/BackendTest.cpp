#include "server/request/testing/BackendTest.h"

#include "engine/net/http/HttpClient.h"
#include "foundation/app/BasicConfigurationManager.h"
#include "foundation/app/BasicEventManager.h"
#include "server/request/ServerConnectionConfigurer.h"

namespace dezaz::server {

void InstallTransport(const std::string& baseUrl) {
    using namespace foundation;
    ServiceLocator::Init();
    if (!ServiceLocator::TryFind<EventManager>()) ServiceLocator::Register(std::make_shared<BasicEventManager>());
    if (!ServiceLocator::TryFind<ConfigurationManager>()) {
        ServiceLocator::Register(std::make_shared<BasicConfigurationManager>());
    }
    // Must precede the construction of the manager below, which takes its configuration at once;
    // the configurer is registered ahead of it for the same reason.
    ServerConnectionConfigurer::OverrideUrl(baseUrl);
    if (!ServiceLocator::TryFind<ServerConnection>()) {
        std::make_shared<ServerConnectionConfigurer>()->RegisterSelf(ServiceLocator::Find<ConfigurationManager>());
        ServiceLocator::Register(std::make_shared<UnityServerConnectionManager>());
    }
    // Needed for a ServerConnection that was registered before, as it is not configured anew.
    ServiceLocator::Find<ServerConnection>().SetUrl(baseUrl);
}

void BackendTest::RestartClient() {
    RestartWithStore();
    InstallTransport(backend.Address());
}

int BackendTest::SignInNewPlayer() {
    using namespace data;
    // Held to the end of the method, so creating the account and reading its profile happen under
    // one lock.
    const auto world = backend.Lock();
    const int id = world->players.Create(Field<DeviceID>().value)["id"].AsInt();
    const JsonNode profile = world->players.OwnProfile(id);
    Field<ID>().SetValue(ToText(id));
    Field<UUID>().SetValue(profile["uuid"].AsString());
    Field<UserName>().SetValue(profile["username"].AsString());
    Field<AccessToken>().SetValue(profile["credentials"]["access"].AsString());
    Field<RefreshToken>().SetValue(profile["credentials"]["refresh"].AsString());
    Field<PasswordToken>().SetValue(profile["credentials"]["token"].AsString());
    return id;
}

void BackendTest::AwaitReplies() {
    // Fails the test, without ending it, if requests are still pending when RunUntil gives up.
    EXPECT_TRUE(RunUntil([] { return HttpClient::PendingCount() == 0; })) << "A request is still under way";
}

}  // namespace dezaz::server
