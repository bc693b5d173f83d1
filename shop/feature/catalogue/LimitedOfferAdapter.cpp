/*
 * Turns the part of a limited offer's JSON that other packages lack into attributes, and reads
 * looks from a theme. AddOfferAttributes works on a model that PackageReader::Fill has already
 * filled, because AddTexts changes the VisualConfigsAttribute that Fill adds. ReadTheme supplies
 * that attribute for packages and for video packages, while ReadItemFrameLook serves the items of
 * offers. Required values go through Expect and throw; the other values are left out or get a
 * default.
 */
#include "shop/feature/catalogue/LimitedOfferAdapter.h"

#include "engine/base/Error.h"
#include "engine/base/Strings.h"
#include "shop/feature/catalogue/PackageAdapter.h"

namespace dezaz::shop::packages {
namespace {

constexpr std::pair<ShopPicture, const char*> themePictures[] = {
    {ShopPicture::PackageBackground, "package_background_image_url"},
    {ShopPicture::PreviewBackground, "preview_package_background_image_url"},
    {ShopPicture::InfoButton, "info_icon_url"},
    {ShopPicture::SoldOutBanner, "package_sold_out_banner_url"},
    {ShopPicture::TimerBackground, "timer_background_image_url"},
    {ShopPicture::PreviewTimerBackground, "preview_timer_background_image_url"},
    {ShopPicture::TurnBackground, "iteration_count_background_image_url"},
    {ShopPicture::PreviewTurnBackground, "preview_iteration_count_background_image_url"},
    {ShopPicture::TurnIcon, "rotation_icon_url"},
};

constexpr std::pair<ShopColor, const char*> themeColors[] = {
    {ShopColor::PackageName, "package_title_text_color"},
    {ShopColor::Turn, "iteration_section_text_color"},
    {ShopColor::Timer, "timer_section_text_color"},
    {ShopColor::PreviewTimer, "preview_timer_section_text_color"},
};

// Accepts the seconds as a JSON integer or as text, so 1700000000 and "1700000000" give the same
// time. Anything that yields no number throws.
DateTime OfferTime(const JsonNode& text) {
    const std::optional<std::int64_t> seconds = text.IsInteger() ? text.AsLong() : ParseLong(text.AsString());
    Expect(seconds, "Offer start and end data is required");
    return DateTime::FromUnixSeconds(static_cast<double>(*seconds));
}

void AddLimits(const JsonNode& offer, ShopPackageModel& package) {
    const JsonNode &total = offer["total_use_limit"], &ofPlayer = offer["per_player_use_limit"],
                   &bought = offer["buy_count"];
    // The player's remaining purchases need all three numbers. Negative inputs count as 0 before
    // the subtraction, but the result is not clamped: a limit of 3 with 1 bought leaves 2, a limit
    // of 1 with 2 bought leaves -1.
    if (total.IsInteger() && ofPlayer.IsInteger() && bought.IsInteger()) {
        package.Add(
            PlayerPurchasesAttribute{total.AsInt(), std::max(ofPlayer.AsInt(), 0) - std::max(bought.AsInt(), 0)});
    }
    // A missing total reads as -1 and adds nothing, while a total of 0 still adds the attribute.
    if (total.AsInt(-1) >= 0) package.Add(RemainingOfferCountAttribute{total.AsInt()});
    if (const JsonNode& turn = offer["offer_turn"]; turn["turn"].IsInteger() && turn["total_offers"].IsInteger()) {
        package.Add(OfferTurnAttribute{turn["turn"].AsInt(), turn["total_offers"].AsInt()});
    }
}

void AddTexts(const JsonNode& config, ShopPackageModel& package) {
    const JsonNode &texts = config["texts"], &status = config["visual_status"];
    Expect(texts["package_title"].IsString(), "Package name data is required");
    package.Add(ShopPackageNameAttribute{texts["package_title"].AsString()});
    if (texts["info_popup_title"].IsString() && texts["info_popup_description"].IsString()) {
        package.Add(
            ShopPackageInfoAttribute{texts["info_popup_title"].AsString(), texts["info_popup_description"].AsString()});
    }

    // The pointer is dereferenced unchecked, so the visuals must have been added to the package
    // before this runs.
    auto& visuals = *package.GetAttribute<VisualConfigsAttribute>();
    visuals.timerTitles = {texts["visible_until_text"].AsString(), texts["offer_turn_is_started_text"].AsString(),
                           texts["offer_turn_is_finished_timer_text"].AsString(), texts["preview_text"].AsString()};
    // The two flags have opposite defaults: without a setting the badge is visible and the offer
    // count is not replaced.
    visuals.isSupporterBadgeVisible = status["should_supporter_badge_visible"].AsBool(true);
    if (status["should_hide_remaining_offer_count"].AsBool())
        visuals.activeOfferTitleReplacement = status["remaining_offer_count_replacement_text"].AsString();
}

}  // namespace

void AddOfferAttributes(const JsonNode& offer, ShopPackageModel& package) {
    package.Add(OfferTimeWindowAttribute{OfferTime(offer["start_offer_at"]), OfferTime(offer["end_offer_at"])});
    // The next offer is optional, but a value that is present must be readable, or the whole offer
    // fails.
    if (!offer["next_offer_time"].IsNull())
        package.Add(NextOfferStartTimeAttribute{OfferTime(offer["next_offer_time"])});
    package.Add(IterationVisibilityAttribute{offer["position_visible"].AsBool()});
    package.Add(TimerVisibilityAttribute{offer["preserve_visible"].AsBool()});
    AddLimits(offer, package);
    AddTexts(offer["advanced_offer_shop_package"]["image"]["fa"], package);
}

VisualConfigsAttribute ReadTheme(const JsonNode& theme) {
    VisualConfigsAttribute visuals;
    for (const auto& [picture, key] : themePictures) {
        // A picture without a text URL gets no entry in the map, rather than an empty one.
        if (const JsonNode& url = theme["images"][key]; url.IsString()) visuals.pictures[picture] = url.AsString();
    }
    for (const auto& [text, key] : themeColors) {
        // A colour of the wrong length is skipped, but six characters that are not hexadecimal
        // make HexToColor throw, and the theme with it.
        if (const std::optional<Color> color = HexToColor(theme["fonts"][key].AsString()))
            visuals.colors[text] = *color;
    }
    return visuals;
}

// Each of the three values falls back to the theme separately, so an item may override just its
// frame and keep the theme's other looks.
ItemFrameLook ReadItemFrameLook(const JsonNode& item, const JsonNode& theme) {
    const JsonNode& own = item["client_content_config"]["languages"]["fa"];
    const JsonNode& images = theme["images"];
    constexpr const char *amountBackground = "item_amount_background_image_url",
                         *outline = "package_amount_text_outline_color";
    // The outline text is chosen before it is parsed: an item's own text of the wrong length gives
    // no colour, not the theme's.
    return {own["item_frame_background_url"].AsString(images["item_background_image_url"].AsString()),
            own[amountBackground].AsString(images[amountBackground].AsString()),
            HexToColor(own[outline].AsString(theme["fonts"][outline].AsString()))};
}

}  // namespace dezaz::shop::packages
