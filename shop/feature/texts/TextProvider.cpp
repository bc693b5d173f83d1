/*
 * Picks one set of texts, by language or built in, and answers lookups in lower case.
 */
#include "shop/feature/texts/TextProvider.h"

#include "data/services/CultureProvider.h"
#include "engine/base/Strings.h"
#include "shop/feature/catalogue/ShopConfigurationProvider.h"
#include "shop/feature/texts/MockedTextProvider.h"

namespace dezaz::shop::packages {

TextProvider::TextProvider() {
    for (const auto& [key, text] : BuiltInShopTexts()) texts_.emplace(ToLower(key), text);
}

TextProvider::TextProvider(const JsonNode& languages) {
    const JsonNode& texts = languages[languages.Contains("fa") ? "fa" : data::CultureProvider::GetLanguage()]["texts"];
    // The sets are not mixed: a key that the chosen language lacks gives an empty text, not the
    // built-in one. Of keys that differ just in case, the first stays.
    if (!texts.IsObject()) *this = TextProvider();
    for (const auto& [key, text] : texts.Members()) texts_.emplace(ToLower(key), text.AsString());
}

std::string TextProvider::GetText(std::string_view identifier) const {
    const auto found = texts_.find(ToLower(identifier));
    return found == texts_.end() ? std::string() : found->second;
}

std::string TextOf(std::string_view key) {
    return ShopConfiguration().Texts().GetText(key);
}

}  // namespace dezaz::shop::packages
