/*
 * Loads the popup's texts and icons from an asset, with the struct's own initial values as the
 * fallback, and looks icons and currency names up by key. Load works on a copy, so filling in
 * blank texts leaves the loaded asset as it was.
 */
#include "meta/ecosystem/OmvexaConfig.h"

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"

namespace dezaz::meta::ecosystem {

REFLECT(OmvexaConfig::Entry, key, sprite)
REFLECT(OmvexaConfig, gameIcons, currencyIcons, popupTitle, selfIdLabel, intro, footer, rowDescription,
        inputPlaceholder, fieldLabel, rewardsTitle, winRewardText, purchaseRewardText, emptyIdError, serverError,
        tooltipText, tooltipDurationSeconds)

namespace {

// An empty sprite means that no key matched, which callers can test for.
Sprite LookUpIcon(const std::vector<OmvexaConfig::Entry>& entries, std::string_view key) {
    const auto* entry = FindIf(entries, [&](const auto& each) { return EqualsIgnoringCase(each.key, key); });
    return entry ? entry->sprite : Sprite();
}

}  // namespace

OmvexaConfig OmvexaConfig::Load() {
    using Config = OmvexaConfig;
    const Config usual;
    const auto asset = Resources::Load<Config>("Configuration/OmvexaConfig");
    Config config = asset ? *asset : usual;
    // A new text needs a place in this list as well as in the reflected fields, or a blank in the
    // asset stays blank. The tooltip text is not listed and may be blank.
    for (const auto text :
         {&Config::popupTitle, &Config::selfIdLabel, &Config::intro, &Config::footer, &Config::rowDescription,
          &Config::inputPlaceholder, &Config::fieldLabel, &Config::rewardsTitle, &Config::winRewardText,
          &Config::purchaseRewardText, &Config::emptyIdError, &Config::serverError}) {
        if (IsBlank(config.*text)) config.*text = usual.*text;
    }
    return config;
}

// "GEM" gives "الماس"; a currency that is not in the table comes back unchanged.
std::string OmvexaConfig::CurrencyName(const std::string& currency) {
    constexpr std::pair<std::string_view, const char*> names[] = {{"coin", "سکه"}, {"gem", "الماس"}, {"dice", "تاس"}};
    for (const auto& [word, name] : names) {
        if (EqualsIgnoringCase(word, currency)) return name;
    }
    return currency;
}

Sprite OmvexaConfig::GameIcon(std::string_view prefix) const {
    return LookUpIcon(gameIcons, prefix);
}

Sprite OmvexaConfig::CurrencyIcon(std::string_view currency) const {
    return LookUpIcon(currencyIcons, currency);
}

}  // namespace dezaz::meta::ecosystem
