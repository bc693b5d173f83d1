/*
 * Brings a hand-written look into the full shape of the blank one. ImportJson parses the input,
 * lowers its keys and merges it into aloModel, which GenerateJson then dumps; before the first
 * import that is the blank look itself.
 */
#include "shop/offers/advanced/ALOModelJsonCreator.h"

#include "shop/api/LowerCaseKeys.h"

namespace dezaz::shop::offers {
namespace {

// Serves as both the list of permitted keys and their defaults. A key that ALOModel is to read
// from the look must be added here too, or the import drops it.
constexpr char blankLook[] = R"({
  "theme_info": {"use_default_theme": false, "default_theme_id": 0,
                 "background": {"image_url": "", "fade_image_url": ""}, "portrait": {"image_url": ""}},
  "title_info": {"title": ""},
  "reward_info": {"set_from_client": false, "has_amount": false, "amount_text": "", "reward_image": {"image_url": ""}},
  "period_info": {"next_period_title": "", "next_period_not_declared_text": "",
                  "period_badge_style": {"badge_image_url": ""}},
  "payment_info": {"discount_percentage": 0, "price_before_discount": 0, "price_button_style": {"image_url": ""},
                   "discount_badge_style": {"badge_image_url": ""}},
  "time_limit_info": {"check_out_store_text": "", "wait_for_next_special_offer_text": "",
                      "timer_style": {"title": {"image_url": ""}, "background": {"image_url": ""}}},
  "quantity_limit_info": {"counter_style": {"image_url": ""}},
  "ribbon_info": {"show_offer_ribbon": false, "offer_ribbon_text": ""},
  "help_info": {"show_help_button": false, "overwrite_help_texts": false, "info_title_text": "",
                "info_description_text": "", "info_style": {"image_url": ""}},
  "supporter_info": {"supporter_image_url": null, "show_supporter_badge": false}})";

// Walks the blank, not the input, so the result has exactly the blank's keys. With a blank of
// {"a": 0, "b": ""} and an input of {"a": 5, "c": 1} the result is {"a": 5, "b": ""}. The type of
// a plain value is not compared.
JsonNode FilledFrom(const JsonNode& blank, const JsonNode& authored) {
    if (!blank.IsObject()) return authored.IsNull() ? blank : authored;
    JsonNode filled = JsonNode::Object();
    for (const auto& [key, value] : blank.Members()) filled.Set(key, FilledFrom(value, authored[key]));
    return filled;
}

}  // namespace

ALOModelJsonCreator::ALOModelJsonCreator() : aloModel(*JsonNode::Parse(blankLook)) {}

void ALOModelJsonCreator::ImportJson() {
    // Starts from a fresh blank, so nothing of an earlier import remains.
    aloModel = FilledFrom(*JsonNode::Parse(blankLook), WithLowerCaseKeys(*JsonNode::Parse(input)));
}

}  // namespace dezaz::shop::offers
