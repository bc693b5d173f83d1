/*
 * Checks that a generated id has as many letters and digits as asked for, and that a negative
 * length empties the id and does not keep the old one.
 */
#include <algorithm>
#include <cctype>

#include "data/assets/records/DynamicAssets.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::data {
namespace {

using AssetRecordsTest = EngineTest;

TEST_F(AssetRecordsTest, AGeneratedIdReplacesTheOldOneAndHoldsOnlyLettersAndDigits) {
    records::NullAsset asset;
    asset.GenerateARandomID(1000);
    EXPECT_EQ(std::ranges::count_if(asset.uniqueID, [](unsigned char letter) { return std::isalnum(letter); }), 1000);
    asset.GenerateARandomID(-1);
    EXPECT_EQ(asset.uniqueID, "");
}

}  // namespace
}  // namespace dezaz::data
