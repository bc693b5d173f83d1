/*
 * Drives the developer panel and its operations on a match scene whose services are mocked. The
 * fixture installs the mocks and opens the scene; the tests then act through scripted taps and
 * typing or call the operations directly, and judge by what is shown, logged, stored or thrown.
 */
#include "data/services/wallet/Wallet.h"
#include "data/store/DataFields.h"
#include "devtools/feature_mocks/FeatureMocker.h"
#include "devtools/feature_mocks/FeatureMockerInitializer.h"
#include "devtools/feature_mocks/MockDataField.h"
#include "devtools/feature_mocks/MockedDataManagerService.h"
#include "devtools/ingame/DevOptionInitializer.h"
#include "engine/device/Device.h"
#include "engine/host/Script.h"
#include "engine/host/testing/ScreenTest.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"

namespace dezaz::devtools {
namespace {

// The constructor installs the mocks before it loads the scene, so that the scene starts on them
// and not on real services. Each Script call makes a new driver, yet the panel keeps its state
// between calls because the scene stays.
class MatchWithoutServer : public ScreenTest {
protected:
    MatchWithoutServer() {
        FeatureMockerInitializer::Install();
        Open();
    }

    void Open() {
        Scene::Load(match::ServerAuthoritativeGameInitializer::sceneName);
        Step(4);
    }
    void Script(std::string_view steps) {
        Driver driver = Player();
        RunScript(driver, steps);
    }
};

TEST_F(MatchWithoutServer, TheResultShowsThePointsOfTheSampleSeason) {
    FeatureMocker::Mock();
    // Operations are called by their labels, with arguments after the bar; the waits give the
    // scene time to react before the next step.
    Script("run Start Game; wait 10; run FinishGame | Dezaz; wait 10; tap openResultButton; wait 4");
    SavePicture("ResultWithSeasonPoints");
    EXPECT_TRUE(IsShown("seasonPassCurrency"));
}

TEST_F(MatchWithoutServer, MockedDataStaysAwayFromThePlayersStorage) {
    const std::string key = data::Field<data::ZuraMatchId>().GetPersistentDataDictionaryKey();
    // Stored under the real key, past the mocks, so that a wipe reaching the player's storage
    // would remove it.
    Device::Preferences().SetString(key, "real");
    MockedDataManagerService::WipeAllPersistentData();
    EXPECT_TRUE(Device::Preferences().HasKey(key));

    const auto category = data::DataFieldCategory::Profile;
    // The value comes back as JSON, hence the quotes within the expected text.
    EXPECT_EQ(MockDataFieldString("a", category, false, true).GetValueAsJson(), "\"a\"");
    EXPECT_THROW(MockDataFieldBool(true, category, false, true).WritePersistentData(), Error);
    // With both flags true the constructor itself throws, whereas the field above can be built and
    // refuses only when it is written.
    EXPECT_THROW(MockDataFieldInt(1, category, true, true), Error);
}

TEST_F(MatchWithoutServer, AnOperationIsSearchedFilledInAndRunFromThePanel) {
    Script("tap devToolButton; tap searchBarInput; type  reconn; tap port; type x; tap runButton");
    // The port must be a whole number, so "x" brings up the message and the operation is not run;
    // the missing log entry proves the second half.
    EXPECT_TRUE(IsShown("\"x\" is no whole number"));
    EXPECT_FALSE(WasLogged("MockedGameServerConnectionService: Connecting"));

    // A search without hits keeps the operation and its fields.
    Script("tap port; erase; type 9; tap searchBarInput; type zzz; tap runButton");
    EXPECT_TRUE(WasLogged("MockedGameServerConnectionService: Connecting"));
    // A successful run closes the panel, unlike the failed one, after which the script could still
    // correct the port.
    EXPECT_FALSE(IsShown("runButton"));
    // Connecting to the mocked server must not leave a match id in the player's own preferences.
    EXPECT_FALSE(Device::Preferences().HasKey(data::Field<data::ZuraMatchId>().GetPersistentDataDictionaryKey()));
}

// The order of the checks matters. The game master's id is matched by name before any type, and
// types come before the search for "role", so a list with "role" in its name still gets numbers. A
// String named newRole gets "Doctor", one named playerId gets "1". A new enum type would get "2"
// unless it has a line like PingType's.
std::string SampleArgument(const DevParameter& parameter) {
    if (parameter.name == "gameMasterId") return "11";
    if (parameter.typeName == "List of Int32") return "1, 2, 5";
    if (parameter.typeName == "Boolean") return "true";
    if (parameter.typeName == "PingType") return "Accuse";
    if (parameter.typeName != "String") return "2";
    if (parameter.name == "emoteName") return "egg";
    return Contains(ToLower(parameter.name), "role") ? "Doctor" : "1";
}

// One after the other on one table, in an order that no server would keep: nothing may throw.
TEST_F(MatchWithoutServer, EveryOperationRuns) {
    Script("run Rejoin_Start Game; run Distribute Role | Doctor; wait 9");
    EXPECT_EQ(data::Wallet().AmountOf("coin"), 1000);
    EXPECT_FALSE(WasLogged("HTTP 401"));
    for (const DevMethod& method : Scene::Find<DevOptionInitializer>()->Options().FindAll()) {
        // The loop keeps to one table, so operations that start a game are left out; Contains also
        // catches "Rejoin_Start Game".
        if (Contains(method.Name, "Start Game") || method.Name == "0RaisePurchaseResultEvent") continue;
        std::vector<std::string> texts;
        for (const DevParameter& parameter : method.Parameters) texts.push_back(SampleArgument(parameter));
        EXPECT_NO_THROW(method.Invoke(texts)) << method.Name;
        RunFor(0.4);
        // EXPECT_NO_THROW sees only what Invoke throws at once. Exceptions from the frames after
        // it are collected here, right after each operation, so that the failure carries its name.
        EXPECT_EQ(TakeExceptions(), std::vector<std::string>()) << method.Name;
    }
    RunFor(30);
}

}  // namespace
}  // namespace dezaz::devtools
