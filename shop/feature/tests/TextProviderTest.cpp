/*
 * Checks which text the shop shows for a key: that the built-in texts cover the section titles,
 * and which language wins when a configuration brings several.
 */
#include "shop/feature/texts/TextProvider.h"

#include <set>

#include "data/store/testing/StoreTest.h"

namespace dezaz::shop::packages {
namespace {

using ShopTextProviderTest = data::StoreTest;

TEST_F(ShopTextProviderTest, WithoutAConfigurationEachSectionHasATitleOfItsOwn) {
    const TextProvider texts;
    std::set<std::string> titles;
    // Two sections with the same title would shrink the set below five. The key in capitals shows
    // that letter case does not matter.
    for (const std::string section : {"avatar", "sticker", "coupon", "decorative", "TABLE_ITEM"})
        titles.insert(texts.GetText(section + "_section_title"));
    EXPECT_EQ(titles.size(), 5u);
    EXPECT_FALSE(titles.contains(""));
    EXPECT_EQ(texts.GetText("no_such_key"), "");
}

TEST_F(ShopTextProviderTest, PersianComesBeforeThePlayersLanguageAndThatBeforeTheBuiltInTexts) {
    data::Field<data::LanguageCode>().SetValue("de");
    // The player's language is German. Persian wins over it, German wins over the built-in text,
    // and French alone is passed over, as is a null node.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"de": {"texts": {"Free_Currency_Text": "gratis"}}, "fa": {"texts": {"free_currency_text": "مجانی"}}})",
         "مجانی"},
        {R"({"de": {"texts": {"Free_Currency_Text": "gratis"}}})", "gratis"},
        {R"({"fr": {"texts": {"free_currency_text": "gratuit"}}})", "رایگان"},
        {"null", "رایگان"},
    };
    for (const auto& [languages, text] : cases)
        EXPECT_EQ(TextProvider(*JsonNode::Parse(languages)).GetText("free_currency_text"), text) << languages;
}

}  // namespace
}  // namespace dezaz::shop::packages
