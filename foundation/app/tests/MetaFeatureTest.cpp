/*
 * Checks that each FeaturesInitializerMain starts the features anew, and that a feature's error
 * ends in the log instead of reaching the caller.
 */
#include "foundation/app/MetaFeature.h"

#include "engine/base/Global.h"
#include "engine/reflect/Reflect.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::foundation {
namespace {

struct FeatureStarts {
    int count = 0;
};

struct FeatureThatStartsOnce final : Object, MetaFeature {
    // The count is global because the feature must see earlier starts: it is 1 for the first
    // component and 2 for the second, which fails.
    void Initialize() override { Expect(++Global<FeatureStarts>().count == 1, "started twice"); }
};
REFLECT(FeatureThatStartsOnce, Base(MetaFeature))

using MetaFeatureTest = EngineTest;

TEST_F(MetaFeatureTest, EachInitializerStartsTheFeaturesAndOnlyLogsAFailure) {
    SceneObject::Create("first").AddComponent<FeaturesInitializerMain>();
    EXPECT_EQ(Global<FeatureStarts>().count, 1);
    SceneObject::Create("second").AddComponent<FeaturesInitializerMain>();
    EXPECT_TRUE(WasLogged("Failed to initialize features initializer: started twice"));
}

}  // namespace
}  // namespace dezaz::foundation
