/*
 * Tests the sample scenes and the mocked repository. Each scene is opened by name and has to show
 * an expected item without a backend request or a logged error. The repository tests call it
 * directly to link accounts and claim rewards, and the fixture's constructor gives each test a
 * repository of its own.
 */
#include "devtools/feature_mocks/FeatureMockerInitializer.h"
#include "devtools/feature_mocks/MockOmvexRepository.h"
#include "devtools/testing/DevToolsTest.h"
#include "engine/scene/Scene.h"

namespace dezaz::devtools {
namespace {

struct SampleScene {
    const char *name, *shown;
};

class SampleSceneTest : public DevToolsTest, public testing::WithParamInterface<SampleScene> {};

TEST_P(SampleSceneTest, OpensWithoutABackendOrAnError) {
    Scene::Load(GetParam().name);
    Player().WaitFor(GetParam().shown);
    // Running on after the item has appeared gives late requests and errors time to show up before
    // the checks.
    RunFor(1);
    EXPECT_TRUE(backend.Requests().empty());
    ExpectNoErrorWasLogged();
}

// The scene's name becomes part of the test's name, so it has to be unique and made of letters and
// digits. "package7" stands for the limited offer, which the shop sample presents last, after its
// delay.
INSTANTIATE_TEST_SUITE_P(Scenes, SampleSceneTest,
                         testing::Values(SampleScene{"DevInventory", "آیتم های رومیزی"},
                                         SampleScene{"DevEcosystem", "DVK-204816"}, SampleScene{"DevShop", "package7"},
                                         SampleScene{"DevSupporters", "ID: 4120337"},
                                         SampleScene{"DevSupportInfo", "این ساپورت، ساپورت معمولی است."},
                                         SampleScene{"DevSeasonPass", "Score: 0"},
                                         SampleScene{"DevDailyReward", "claimButton"},
                                         SampleScene{"DevUser", "noAccountHint"}),
                         [](const auto& info) { return info.param.name; });

class MockOmvexRepositoryTest : public DevToolsTest {
protected:
    MockOmvexRepositoryTest() {
        FeatureMockerInitializer::Install();
        repository = std::make_shared<MockOmvexRepository>();
    }

    std::shared_ptr<MockOmvexRepository> repository;
};

TEST_F(MockOmvexRepositoryTest, OnlyAWellFormedIdLinksAndOnlyOnceForTheFirstTime) {
    // The refused ids include lower case, two or four letters, a missing number, a wrong separator
    // and a trailing letter.
    for (const char* id : {"", " ", "abc-1", "AB-1", "ABCD-1", "ABC-", "ABC.1", "ABC-1x", "ABC"})
        EXPECT_EQ(Await(repository->LinkAccount(2, id)).Message(), "این آیدی پیدا نشد.") << id;

    // An underscore and a Persian digit are accepted too.
    EXPECT_TRUE(Await(repository->LinkAccount(2, "ABC_۱"))->IsFirstTimeLink);
    // The second link for the same game replaces the first. The spaces around the id are gone when
    // it is read back.
    EXPECT_FALSE(Await(repository->LinkAccount(2, " XYZ-22 "))->IsFirstTimeLink);
    EXPECT_EQ(Await(repository->GetEcosystem())->Games[0].LinkedAppId, "XYZ-22");
    // The prefix is the part of the id before the separator, here "QRS".
    EXPECT_EQ(Await(repository->LinkAccount(99, "QRS-3"))->TargetGamePrefix, "QRS");
}

TEST_F(MockOmvexRepositoryTest, ARewardIsClaimedOnce) {
    // The prefix is case-sensitive, so "msk" claims nothing. "MSK" then gives one reward, ClaimAll
    // gives the other three, and none is left pending.
    EXPECT_EQ(Await(repository->ClaimFrom("msk"))->size(), 0u);
    EXPECT_EQ(Await(repository->ClaimFrom("MSK"))->size(), 1u);
    EXPECT_EQ(Await(repository->ClaimAll())->size(), 3u);
    EXPECT_EQ(Await(repository->GetPendingRewards())->size(), 0u);
}

}  // namespace
}  // namespace dezaz::devtools
