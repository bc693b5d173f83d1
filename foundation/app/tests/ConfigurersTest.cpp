/*
 * Checks that configure actions run in order through nested configurers, that a later registration
 * takes the place of an earlier one for the same type, and that a shallow copy can be changed
 * without touching its source.
 */
#include "foundation/app/Configurers.h"

#include "engine/base/Error.h"
#include "engine/testing/EngineTest.h"
#include "foundation/app/BasicConfigurationManager.h"

namespace dezaz::foundation {
namespace {

struct ConfiguredText {
    std::string text;
};

using ConfigurersTest = EngineTest;

TEST_F(ConfigurersTest, RunInOrderAndSkipAnActionThatFails) {
    const auto settings = std::make_shared<DynamicConfigurer<ConfiguredText>>();
    settings->AddConfigAction([](ConfiguredText&) { Fail("no such setting"); });
    settings->AddConfigAction([](ConfiguredText& target) { target.text += "x"; });
    const auto twice = std::make_shared<CompositeConfigurer<ConfiguredText>>();
    twice->AddConfigurer(settings);
    twice->AddConfigurer(settings);

    BasicConfigurationManager manager;
    settings->RegisterSelf(manager);
    twice->RegisterSelf(manager);
    ConfiguredText target;
    manager.Configure(target);
    // Each of the two passes logs the failing action and goes on to the next, so the text grows
    // from nothing to "x" to "xx".
    EXPECT_EQ(target.text, "xx");
    EXPECT_TRUE(WasLogged("no such setting"));

    EXPECT_EQ(manager.RemoveConfigurer<ConfiguredText>(), twice);
    // Nothing is left for the type: `settings` lost its place when `twice` was registered.
    EXPECT_THROW(manager.Configure(target), Error);
}

TEST_F(ConfigurersTest, ChangingACopyLeavesTheAssetAlone) {
    const std::vector assets{std::make_shared<ConfiguredText>("authored")};
    ShallowCopy(assets).at(0)->text.clear();
    EXPECT_EQ(assets[0]->text, "authored");
}

}  // namespace
}  // namespace dezaz::foundation
