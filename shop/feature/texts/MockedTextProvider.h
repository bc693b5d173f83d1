#pragma once

#include <span>
#include <string_view>

namespace dezaz::shop::packages {

struct ShopText {
    std::string_view key, text;
};

// What the shop says when it has no configuration: a text for every key that it asks for.
std::span<const ShopText> BuiltInShopTexts();

}  // namespace dezaz::shop::packages
