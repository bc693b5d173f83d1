/*
 * Replaces the backend's process under a running client and checks that the client recovers, once
 * from within a match and once from the menu. The new process gets the same port and data folder,
 * so the client needs no new address.
 */
#include "app/testing/PlayerSteps.h"
#include "engine/base/Strings.h"
#include "engine/scene/Scene.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/link/api/GameServerSocketReconnectionService.h"

namespace dezaz {
namespace {

std::string SceneName() {
    return Scene::Name();
}

// The game server's link is the last whose loss is noticed.
std::string GameServerLink() {
    const auto& link = foundation::ServiceLocator::Find<match::GameServerSocketReconnectionService>();
    return link.IsSocketConnected() ? "up" : "down";
}

class RestartedServicesTest : public testing::Test {
protected:
    // Reuses the port after the last colon: an address ending in ":4321" gives "4321". The whole
    // address must come out unchanged, since the client still holds it.
    void Restart() { EXPECT_EQ(Start(Split(backend, ":").back()), backend); }

    const int withoutPopups = setenv("DEZAZ_POPUPS", "0", true);
    const int withoutWaiting = setenv("DEZAZ_TABLE", "lobby=0", true);
    const TemporaryFolder data;
    std::optional<ChildProcess> standIns;
    // Port 0 lets the system choose a free one. Start uses the data folder and the process holder,
    // so both must be declared above.
    const std::string backend = Start("0");
    RemoteClient omid{backend, "Omid"};

private:
    std::string Start(const std::string& port) {
        // Emplacing destroys the former process object before the new one is built, so the two do
        // not compete for the port.
        return ReadBackendAddress(
            standIns.emplace("dezaz_standin", std::vector<std::string>{"--port", port, "--data", data.Path()}));
    }
};

TEST_F(RestartedServicesTest, AMatchThatIsLostWithThemEndsInTheMenuAndTheNextOneIsFound) {
    steps::AwaitMenu(omid);
    omid.Tap({"newMatchButtonGameObject", "yesButton", "withoutGodButton", "nakamaModeButton"});
    omid.Await(SceneName, "VezaRizerEzidodOder");

    Restart();
    // The lost match must give way to the menu before another can be asked for.
    omid.Await(SceneName, "Meta");
    omid.Tap({"roomButton", "skipTour", "RoomListView/backButton"});
    omid.Tap({"newMatchButtonGameObject", "withoutGodButton", "nakamaModeButton"});
    omid.Await(SceneName, "VezaRizerEzidodOder");
}

TEST_F(RestartedServicesTest, TheMenuIsOnlineAgainAndFindsAServerRunMatch) {
    steps::AwaitMenu(omid);
    Restart();
    // Waits until the loss is noticed; otherwise the menu that was already there could pass for a
    // recovered one.
    omid.Await(GameServerLink, "down");
    steps::AwaitMenu(omid);
    omid.Tap({"newMatchButtonGameObject", "yesButton", "withoutGodButton", "ServerAuthModeButton"});
    omid.Await(SceneName, "ServerAuthoritativeGameplay");
}

}  // namespace
}  // namespace dezaz
