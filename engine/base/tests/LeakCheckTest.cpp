#include "engine/testing/LeakCheck.h"

#include <gtest/gtest.h>

#include <memory>

namespace dezaz {
namespace {

struct SelfOwner {
    std::shared_ptr<SelfOwner> self;
};

[[noreturn]] void ExitAfterLeaking() {
    // Several, since a stale copy of a pointer on the stack keeps one from counting as lost.
    for (int count = 0; count < 8; ++count) {
        const auto owner = std::make_shared<SelfOwner>();
        owner->self = owner;
    }
    CheckForLeaksAtExit();
    std::exit(0);
}

TEST(LeakCheck, FailsAProcessWhoseObjectsOwnThemselves) {
    if (!CanCheckForLeaks()) GTEST_SKIP();
    EXPECT_DEATH(ExitAfterLeaking(), "detected memory leaks");
}

}  // namespace
}  // namespace dezaz
