#include "app/testing/ClientTest.h"

#include "engine/net/http/HttpClient.h"
#include "engine/scene/Scene.h"
#include "foundation/startup/NamedGuest.h"
#include "server/request/ServerConnectionConfigurer.h"

namespace dezaz {

void ClientTest::Start() {
    server::ServerConnectionConfigurer::OverrideUrl(backend.Address());
    Scene::Load("Intro");
    Step();
}

void ClientTest::StartAsGuest(const std::string& profileName) {
    Start();
    foundation::SignUpNamedGuest(profileName);
    AwaitMainMenu();
}

void ClientTest::AwaitMainMenu() {
    if (!RunUntil([] { return Scene::Name() == "Meta"; })) Fail("The main menu did not come:\n{}", Driver::Dump());
    // The menu asks the backend for more in its first frame.
    Step();
    AwaitReplies();
}

void ClientTest::AwaitReplies() {
    Expect(RunUntil([] { return HttpClient::PendingCount() == 0; }), "Some requests were not answered");
    Step();
}

void ClientTest::Restart() {
    RestartEngine();
    Start();
}

}  // namespace dezaz
