/*
 * Turns one event record of the server's JSON into a LiveOpsElement. Read first rejects records it
 * cannot use, then fills the fields partly from the event itself and partly from its nested config
 * and sponsor objects. The helpers above it handle the parts that need more than a plain lookup:
 * the match type, the multiplier choices and the state.
 */
#include "meta/liveops/LiveOpsElement.h"

#include "server/request/NodeJsonExtention.h"

namespace dezaz::meta {
namespace {

using server::GetInt, server::GetString;

// The server sends a list of match types, of which the first is used; an empty list means that the
// event has none.
std::optional<MatchTypeData> ExtractMatchTypeData(const JsonNode& types) {
    if (types.Items().empty()) return std::nullopt;
    const JsonNode& node = types.Items().front();
    // An amount may come as an object such as {"amount": 50} or as the bare number 50, and both
    // give 50. A missing key gives -1, which keeps it apart from a real amount of 0.
    const auto amountOf = [&node](std::string_view key) {
        return node[key].IsObject() ? GetInt(node[key], "amount") : node.Contains(key) ? GetInt(node, key) : -1;
    };
    MatchTypeData type(node);
    type.godEntryCost = amountOf("god_entry_cost");
    type.godMinimumCup = amountOf("god_minimum_cup");
    return type;
}

std::vector<LiveOpsCoefficientsData> ExtractLiveOpsCoefficientsData(const JsonNode& list) {
    std::vector<LiveOpsCoefficientsData> choices;
    for (const JsonNode& choice : list.Items()) {
        // An entry that is not an object is left out, so the result can be shorter than the list.
        if (!choice.IsObject()) continue;
        // Filled by position with seven integers, so this order must follow the fields of
        // LiveOpsCoefficientsData; a swap would still compile.
        choices.push_back({GetInt(choice, "id"), GetInt(choice, "coefficient"), GetInt(choice, "cost"),
                           GetInt(choice, "cup"), GetInt(choice, "reward"), GetInt(choice, "special_currency"),
                           GetInt(choice, "xp")});
    }
    return choices;
}

// Only 0 and 2 have a meaning of their own here; 1 and every other number count as active.
LiveOpsState ExtractLiveOpsStateData(int state) {
    return state == 0 ? LiveOpsState::Upcoming : state == 2 ? LiveOpsState::Finished : LiveOpsState::Active;
}

}  // namespace

std::optional<LiveOpsElement> LiveOpsElement::Read(const JsonNode& event) {
    constexpr std::int64_t mostSeconds = 100'000'000'000;
    const std::int64_t start = server::GetLong(event, "start_datetime"), duration = server::GetLong(event, "duration");
    // The smaller value is tested against zero and the larger against the limit, which covers both
    // ends for both values. With each at most 100,000,000,000, their sum in End() stays far below
    // the 64-bit limit.
    if (!event.Contains("id") || std::min(start, duration) < 0 || std::max(start, duration) > mostSeconds)
        return std::nullopt;
    // Icons, banners and the texts of the tickets page come from config, while ids, times and the
    // introduction sit on the event itself.
    const JsonNode& config = event["config"];
    const JsonNode& sponsor = config["sponsorData"];
    const auto setting = [&config](std::string_view key) { return GetString(config, key); };
    return LiveOpsElement{
        .id = GetInt(event, "id"),
        .isActive = server::GetBoolean(event, "is_active"),
        .name = GetString(event, "name"),
        .ticketPrice = GetInt(event, "ticket_price"),
        .startTime = start,
        .duration = duration,
        .iconUrl = setting("icon_url"),
        .mainPageData = {GetString(event, "leaderboard_sorting_key"), GetInt(event, "leaderboard_id"),
                         setting("main_page_banner_url"), setting("show_tickets_button_label")},
        .introData = {GetString(event, "introduction_image_url"), GetString(event, "introduction_text")},
        .ticketsPopupData = {setting("tickets_page_title"), setting("tickets_page_footer_url"),
                             setting("tickets_page_banner_url"), setting("tickets_page_footer_icon"),
                             setting("tickets_page_footer_text"), setting("ticket_introduction")},
        .coefsData = ExtractLiveOpsCoefficientsData(event["coefficient"]),
        .matchTypeData = ExtractMatchTypeData(event["match_type"]),
        .config = config,
        .liveOpsState = ExtractLiveOpsStateData(GetInt(event, "state")),
        .liveOpsSponsorData = {GetString(sponsor, "url"), GetString(sponsor, "description"),
                               GetString(sponsor, "image_url")},
    };
}

}  // namespace dezaz::meta
