#include "shop/feature/texts/TextProvider.h"

#include <gtest/gtest.h>

#include <set>

namespace dezaz::shop::packages {
namespace {

TEST(ShopTextProviderTest, WithoutAConfigurationEachSectionHasATitleOfItsOwn) {
    const TextProvider texts;
    std::set<std::string> titles;
    for (const std::string section : {"avatar", "sticker", "coupon", "decorative", "TABLE_ITEM"})
        titles.insert(texts.GetText(section + "_section_title"));
    EXPECT_EQ(titles.size(), 5u);
    EXPECT_FALSE(titles.contains(""));
    EXPECT_EQ(texts.GetText("no_such_key"), "");
}

}  // namespace
}  // namespace dezaz::shop::packages
