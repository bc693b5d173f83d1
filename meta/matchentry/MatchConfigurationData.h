/*
 * Reads from one JSON node whether the maturity system is available and, if the node describes
 * one, the theme of the discount banner.
 */
#pragma once

#include <optional>
#include <string>

#include "engine/json/JsonNode.h"

namespace dezaz::meta {

struct DiscountBannerTheme {
    std::string ImageURL;
    std::string UpperText;
    std::string LowerText;
};

struct MatchConfigurationData {
    explicit MatchConfigurationData(const JsonNode& node = {})
        : MaturitySystemAvailability(node["maturity_system_availability"].AsBool()) {
        const JsonNode& theme = node["discount_window_banner_theme"];
        // A theme that is not an object leaves the optional empty, so callers can tell "no theme"
        // from a theme whose texts are blank.
        if (!theme.IsObject()) return;
        const JsonNode& texts = theme["visual_context"];
        DiscountWindowBannerTheme = {theme["image"].AsString(), texts["upper_text"].AsString(),
                                     texts["lower_text"].AsString()};
    }

    // Whether deeds earn XP.
    bool MaturitySystemAvailability;
    std::optional<DiscountBannerTheme> DiscountWindowBannerTheme;
};

}  // namespace dezaz::meta
