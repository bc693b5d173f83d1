/*
 * Drives the whole client against the test's own backend by running frames until a condition
 * holds. Start points the client to that backend before the intro loads, and the other ways in
 * build on it and end in AwaitMainMenu. Waits that run out fail, several of them with a dump of
 * the screen.
 */
#include "app/testing/ClientTest.h"

#include "engine/loop/MainThread.h"
#include "engine/net/http/HttpClient.h"
#include "engine/scene/Scene.h"
#include "foundation/startup/NamedGuest.h"
#include "server/account/standin/OneTimeCodes.h"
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

void ClientTest::Await(const std::function<bool()>& condition, std::source_location caller) {
    // Lives until the wait is over, so the whole of it keeps to real time.
    const OutsideWork realTime;
    if (!RunUntil(condition)) Fail("What line {} waits for did not come:\n{}", caller.line(), Driver::Dump());
}

void ClientTest::AwaitReplies() {
    Expect(RunUntil([] { return HttpClient::PendingCount() == 0; }), "Some requests were not answered");
    Step();
}

void ClientTest::Restart() {
    // The engine must be new before Start sets the address and loads the intro again.
    RestartEngine();
    Start();
}

void ClientTest::AwaitRestart() {
    Expect(RunUntil([] { return Scene::Name() == "Intro"; }), "The client did not start again");
    AwaitMainMenu();
}

void ClientTest::Play(std::initializer_list<std::string_view> targets) {
    for (const std::string_view target : targets) {
        Player().WaitFor(target);
        Player().Tap(target);
    }
}

void ClientTest::Fill(std::string_view field, std::string text) {
    // The tap comes first because Type names no field.
    Play({field});
    Player().Type(std::move(text));
}

void ClientTest::FillCode(std::string_view field, std::string_view recipient) {
    // The code is looked up after its field has come, so that an earlier one is not taken.
    Player().WaitFor(field);
    // A statement of its own: the backend must not stay locked while frames run.
    std::string code = standin::OneTimeCodes(*backend.Lock()).LastFor(recipient);
    Fill(field, std::move(code));
}

}  // namespace dezaz
