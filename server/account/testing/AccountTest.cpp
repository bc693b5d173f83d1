/*
 * Starts the client against the fixture's own backend and gives tests a synchronous way to use it:
 * an account call is made, frames run until its replies are in, and the outcome is read from the
 * client's stored data or the locked backend.
 */
#include "server/account/testing/AccountTest.h"

#include "data/store/OwnPlayerId.h"
#include "engine/net/http/HttpClient.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Resources.h"
#include "server/account/standin/OneTimeCodes.h"
#include "server/request/ServerConnectionConfigurer.h"

namespace dezaz::server {

void AccountTest::StartClient() {
    Resources::Define("Scenes/Intro", "<Scene><ApplicationRoot/><PopupCanvas/></Scene>");
    // Comes before the scene loads, so that the client's services have the backend's address from
    // their first request on.
    ServerConnectionConfigurer::OverrideUrl(backend.Address());
    Scene::Load("Intro");
    Step(2);
}

void AccountTest::RestartClient() {
    RestartEngine();
    StartClient();
}

int AccountTest::SignIn() {
    // Shared because the callback may still run after a wait that failed has let this method
    // return.
    const auto isSignedIn = std::make_shared<bool>(false);
    Accounts().AuthenticateUser([isSignedIn] { *isSignedIn = true; });
    AwaitReplies();
    EXPECT_TRUE(*isSignedIn);
    return data::OwnPlayerId();
}

int AccountTest::CreateOtherPlayer(std::string_view member, std::string_view value) {
    const auto world = backend.Lock();
    JsonNode& player = world->players.Create("");
    player.Set(member, value);
    return player["id"].AsInt();
}

std::string AccountTest::CodeFor(std::string_view recipient) {
    return standin::OneTimeCodes(*backend.Lock()).LastFor(recipient);
}

void AccountTest::AwaitReplies() {
    EXPECT_TRUE(RunUntil([] { return HttpClient::PendingCount() == 0; })) << "A request is still under way";
}

UserAccountManager& AccountTest::Accounts() {
    return foundation::ServiceLocator::Find<UserAccountManager>();
}

}  // namespace dezaz::server
