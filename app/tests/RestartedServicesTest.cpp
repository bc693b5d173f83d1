#include "app/testing/PlayerSteps.h"
#include "engine/base/Strings.h"
#include "engine/scene/Scene.h"

namespace dezaz {
namespace {

std::string SceneName() {
    return Scene::Name();
}

TEST(RestartedServicesTest, AMatchThatIsLostWithThemEndsInTheMenuAndTheNextOneIsFound) {
    setenv("DEZAZ_POPUPS", "0", true);
    const TemporaryFolder data;
    std::optional<ChildProcess> standIns;
    const auto start = [&](const std::string& port) {
        return ReadBackendAddress(
            standIns.emplace("dezaz_standin", std::vector<std::string>{"--port", port, "--data", data.Path()}));
    };
    const std::string backend = start("0");
    RemoteClient omid(backend, "Omid");
    steps::AwaitMenu(omid);
    omid.Tap({"newMatchButtonGameObject", "yesButton", "withoutGodButton", "nakamaModeButton"});
    omid.Await(SceneName, "VezaRizerEzidodOder");

    EXPECT_EQ(start(Split(backend, ":").back()), backend);
    omid.Await(SceneName, "Meta");
    omid.Tap({"roomButton", "skipTour", "RoomListView/backButton"});
    omid.Tap({"newMatchButtonGameObject", "withoutGodButton", "nakamaModeButton"});
    omid.Await(SceneName, "VezaRizerEzidodOder");
}

}  // namespace
}  // namespace dezaz
