/*
 * Tests the application root from start-up to wipe, using scenes that hold little but the root and
 * a popup canvas. Start loads the first scene and steps the engine until set-up is done; the tests
 * then change scenes, break a configuration asset or use the global behaviour, and look at the
 * services and flags that result. The last test needs no engine: it compares the registered
 * installers with the layer tables.
 */
#include "foundation/app/ApplicationManager.h"

#include <algorithm>

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/loop/Application.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Instantiate.h"
#include "engine/templates/Resources.h"
#include "engine/testing/EngineTest.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/app/FlagsHolder.h"
#include "foundation/app/GlobalMonoBehaviour.h"
#include "foundation/app/LayerManagers.h"
#include "foundation/app/LayerTables.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::foundation {
namespace {

// The real root in bare scenes, so that no start-up flow runs.
struct ApplicationManagerTest : EngineTest {
    // Intro holds the root, so going back to it creates a second one beside the root that
    // survived; SplashScreen has none.
    ApplicationManagerTest() {
        Resources::Define("Scenes/Intro", "<Scene><ApplicationRoot/><PopupCanvas/></Scene>");
        Resources::Define("Scenes/SplashScreen", "<Scene><PopupCanvas/></Scene>");
    }

    void Start() {
        Scene::Load("Intro");
        // Set-up is expected to be complete after two frames, which the first test asserts before
        // it goes on.
        Step(2);
    }
};

TEST_F(ApplicationManagerTest, SurvivesScenesAndASecondRootDoesNoHarm) {
    Start();
    ASSERT_TRUE(Flags().IsGameSetupAndReady);
    const Ref<data::DataManager> store = &ServiceLocator::Find<data::DataManager>();
    std::string loads;
    // Registered after the first load, so that one is not recorded; the expected text also proves
    // one call per load, in order.
    SceneController().RegisterCallbackForAllScene([&] { loads += Scene::Name() + " "; });

    SceneController().RequestToChangeSceneToSplashScreen();
    Step();
    SceneController().RequestToChangeSceneToIntro();
    Step(2);

    EXPECT_EQ(loads, "SplashScreen Intro ");
    // Inactive objects count too, so a second root that was merely switched off would fail here.
    EXPECT_EQ(Scene::FindAll<ApplicationManager>(Inactive::Include).size(), 1u);
    EXPECT_EQ(&Popups(), &ServiceLocator::Find<ApplicationManager>());
    EXPECT_EQ(store, &ServiceLocator::Find<data::DataManager>());
    // With the known registration removed, a lookup could succeed only if the second root had
    // registered another.
    ServiceLocator::UnRegister<GlobalMonoBehaviour>();
    EXPECT_FALSE(ServiceLocator::TryFind<GlobalMonoBehaviour>()) << "the second root registered a service";
}

TEST_F(ApplicationManagerTest, BadConfigurationStopsTheSetUpAndIsNamed) {
    // The restart gives each bad asset an engine of its own, so that neither the flags nor the
    // failure of the first call can show up in the second.
    const auto failureWith = [this](const char* path, const char* xml) {
        RestartEngine();
        Resources::Define(path, xml);
        RunLoggingFailure([] { Instantiate(Template::Find("ApplicationRoot")); });
        EXPECT_FALSE(Flags().IsGameSetupAndReady);
        return Join(TakeExceptions(), "\n");
    };
    const char* unknownPort = R"(<FeaturesConfigurer gameplayPortClassName="No.Such.Port"
        layerManagersConfigs="CoreLayer, LayerOne" configurationMaster="Configuration/Master"/>)";
    EXPECT_TRUE(Contains(failureWith("Configuration/Features", unknownPort), "No.Such.Port"));
    // Has to stand before the next failureWith, which restarts the engine.
    EXPECT_TRUE(Global<Application>().quitRequested);
    EXPECT_TRUE(Contains(failureWith("Configuration/Master", "<UnityConfigurationMaster/>"), "lists no asset"));
}

TEST_F(ApplicationManagerTest, AWipeLeavesNothingOfTheAccount) {
    // The wipe ends in this scene, so it must exist for the load to succeed.
    Resources::Define("Scenes/PhoneSignupVerification", "<Scene><PopupCanvas/></Scene>");
    Start();
    data::Field<data::AccessToken>().SetValue("secret");
    // A preference set directly on the device, not through a data field, shows that the wipe
    // clears more than the fields.
    Device::Preferences().SetInt("foreign", 1);
    ServiceLocator::Find<ApplicationManager>().WipeAllDataAndRestartTheGame();
    Step();
    EXPECT_EQ(data::Field<data::AccessToken>().value, "");
    EXPECT_FALSE(Device::Preferences().HasKey("foreign"));
    EXPECT_EQ(Scene::Name(), "PhoneSignupVerification");
}

TEST_F(ApplicationManagerTest, TheLayersHoldTheServicesThatTheirGettersPromise) {
    Start();
    // A getter throws when its service is absent, so calling each one is the whole check and the
    // results are dropped.
    EXPECT_NO_THROW({
        GlobalManager::GetEventManager();
        GlobalManager::GetDataManager();
        LayerOneManager::GetUserAccountManager();
        LayerOneManager::GetAdvertisementHandler();
        LayerOneManager::GetAdManager();
        LayerOneManager::GetLoadingOverlay();
        LayerOneManager::GetPackageClaimer();
        LayerOneManager::GetAudioManager();
        LayerOneManager::GetInternetConnectionChecker();
        LayerOneManager::GetOfflineNotificationHandler();
        LayerOneManager::GetSettingsManager();
        LayerTwoManager::GetApplicationMetaDataContainer();
    });
}

TEST_F(ApplicationManagerTest, TheGlobalBehaviourRunsItsActionsAcrossScenes) {
    Start();
    auto& global = ServiceLocator::Find<GlobalMonoBehaviour>();
    std::string ran;
    // Even a delay of 0 does not run the action inside the call; it waits for the next step.
    global.ExecuteCoroutine(0, [&] { ran += "d"; });
    EXPECT_EQ(ran, "");
    Step();
    EXPECT_EQ(ran, "d");

    int frames = 0;
    global.AppendUpdateAction([&] {
        // Only the first frame appends the inner action, so it is there once however long the
        // outer one goes on running.
        if (++frames == 1) global.AppendUpdateAction([&] { ran += "u"; });
    });
    // The condition is false in Intro and stays true once SplashScreen is loaded, yet the action
    // may run only once.
    global.ExecuteCoroutine([] { return Scene::Name() == "SplashScreen"; }, [&] { ran += "c"; });
    Step();
    EXPECT_EQ(ran, "d") << "an action that is appended during the walk waits for the next frame";
    SceneController().RequestToChangeSceneToSplashScreen();
    Step(3);
    // The inner action missed the frame that appended it and then ran in each of the three after
    // it, one of which changed the scene.
    EXPECT_EQ(std::ranges::count(ran, 'u'), 3);
    EXPECT_EQ(std::ranges::count(ran, 'c'), 1);
}

// An installer without a row would silently never run.
TEST(LayerTables, NameEveryInstaller) {
    using namespace layer_tables;
    // These names stand alone and are in none of the tables below; xpRepository is left out
    // because table two has its row.
    std::vector<std::string_view> rows{assetManager, settingsManager, tokenAndChannelVoice, roomAndSpeakerVoice,
                                       microphone};
    for (const auto table : std::initializer_list<std::span<const std::string_view>>{
             serverConnections, core, global, one, two, three, featureData, gameplaySession}) {
        rows.insert(rows.end(), table.begin(), table.end());
    }
    // The check goes one way: a registered installer needs a row, but a row whose installer is not
    // built yet does not fail here.
    for (const std::string_view name : InstallerRegistration::Names()) EXPECT_TRUE(Contains(rows, name)) << name;
}

}  // namespace
}  // namespace dezaz::foundation
