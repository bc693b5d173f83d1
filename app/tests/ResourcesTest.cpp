/*
 * Reports each error of the resource check as a failure of its own, so one run lists them all.
 */
#include "engine/templates/Resources.h"

#include "engine/testing/EngineTest.h"

namespace dezaz {
namespace {

using ResourcesTest = EngineTest;

TEST_F(ResourcesTest, EveryTemplateSceneAndAssetFitsItsClasses) {
    for (const std::string& error : Resources::CheckAll()) ADD_FAILURE() << error;
}

}  // namespace
}  // namespace dezaz
