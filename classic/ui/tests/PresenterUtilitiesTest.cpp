/*
 * Checks which reaction codes count as stickers.
 */
#include "classic/ui/PresenterUtilities.h"

#include "engine/testing/EngineTest.h"

namespace dezaz::classic::PresenterUtility {
namespace {

TEST(PresenterUtilitiesTest, LikesAndDislikesAreNoStickers) {
    for (const char* react : {"0", "1", ""}) EXPECT_FALSE(IsSticker(react)) << react;
    // "10" begins like "1" and still counts, so the first character alone cannot decide.
    for (const char* react : {"3", "10", "spine_1"}) EXPECT_TRUE(IsSticker(react)) << react;
}

}  // namespace
}  // namespace dezaz::classic::PresenterUtility
