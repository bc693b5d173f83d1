#include "data/store/DataFields.h"
#include "devtools/feature_mocks/FeatureMockerInitializer.h"
#include "devtools/ingame/DevOptionInitializer.h"
#include "engine/device/Device.h"
#include "engine/host/Script.h"
#include "engine/host/testing/ScreenTest.h"
#include "match/bootstrap/ServerAuthoritativeGameInitializer.h"

namespace dezaz::devtools {
namespace {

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

TEST_F(MatchWithoutServer, AnOperationIsSearchedFilledInAndRunFromThePanel) {
    Script("tap devToolButton; tap searchBarInput; type  reconn; tap port; type x; tap runButton");
    EXPECT_TRUE(IsShown("\"x\" is no whole number"));
    EXPECT_FALSE(WasLogged("MockedGameServerConnectionService: Connecting"));

    // A search without hits keeps the operation and its fields.
    Script("tap port; erase; type 9; tap searchBarInput; type zzz; tap runButton");
    EXPECT_TRUE(WasLogged("MockedGameServerConnectionService: Connecting"));
    EXPECT_FALSE(IsShown("runButton"));
    EXPECT_FALSE(Device::Preferences().HasKey(data::Field<data::ZuraMatchId>().GetPersistentDataDictionaryKey()));
}

}  // namespace
}  // namespace dezaz::devtools
