/*
 * Reads the page texts, image links and ticket reward orders out of the season's configuration.
 * ReadSeasonPages fills the pages and leaves the offer page to ReadTicketOffer, which calls
 * ReadRewardOrder twice, for the initial rewards and for the others. Words that steer the sorting
 * are trimmed and lowered on reading, so their case and outer spaces do not matter.
 */
#include "meta/seasonpass/server/SeasonPassPageReader.h"

#include "engine/base/Log.h"
#include "engine/base/Strings.h"

namespace dezaz::meta::season {
namespace {

// Reads "-Level" as Level descending, and "+ tier" or plain "tier" as Tier ascending. An unknown
// name is logged and gives none; an empty text gives none without a log.
std::optional<SeasonPassTicketOrderKey> ReadSortKey(const std::string& text) {
    using Field = SeasonPassTicketOrderField;
    // Names here must be in lower case, since the text is lowered before it is compared; several
    // names may stand for one field.
    static constexpr std::pair<std::string_view, Field> fields[] = {
        {"tier", Field::Tier},         {"plan", Field::Tier},     {"subscription", Field::Tier},
        {"itemtype", Field::ItemType}, {"type", Field::ItemType}, {"asset", Field::ItemType},
        {"level", Field::Level},       {"step", Field::Level},
    };
    std::string name = ToLower(Trim(text));
    const bool isDescending = name.starts_with('-');
    if (isDescending || name.starts_with('+')) name = Trim(name.substr(1));
    for (const auto& [known, field] : fields) {
        if (name == known) return SeasonPassTicketOrderKey{field, isDescending};
    }
    if (!text.empty()) Log::Warning("[seasonPass]: unknown ticket offer sort key '{}', ignoring it", text);
    return std::nullopt;
}

std::vector<std::string> ReadTokens(const JsonNode& list) {
    std::vector<std::string> tokens;
    for (const JsonNode& token : list.Items()) tokens.push_back(ToLower(Trim(token.AsString())));
    return tokens;
}

SeasonPassNoticePageDto ReadNotice(const JsonNode& page) {
    return {page["titleImageURL"].AsString(), page["panelImageURL"].AsString(), page["description"].AsString()};
}

SeasonPassTicketOfferPageDto ReadTicketOffer(const JsonNode& page, const std::string& fallbackTitle) {
    const std::string& title = page["title"].AsString();
    SeasonPassTicketOfferPageDto offer{.title = title.empty() ? fallbackTitle : title,
                                       .includedPlanFormat = page["includedPlanFormat"].AsString(),
                                       .initialRewardsOrder = ReadRewardOrder(page["initialRewards"]),
                                       .rewardsOrder = ReadRewardOrder(page["rewards"])};
    for (const auto& [key, text] : page["info"].Members()) {
        for (const Plan plan : SeasonPassSubscriptionCatalog::PurchasableTiers) {
            // A key is matched to the name of a purchasable plan without regard to case, and one
            // that names no such plan is left out.
            if (EqualsIgnoringCase(key, EnumName(plan))) offer.infoTexts.emplace(plan, text.AsString());
        }
    }
    return offer;
}

}  // namespace

SeasonPassTicketRewardOrder ReadRewardOrder(const JsonNode& record) {
    std::vector<SeasonPassTicketOrderKey> keys;
    for (const JsonNode& text : record["sortBy"].Items()) {
        if (const auto key = ReadSortKey(text.AsString())) keys.push_back(*key);
    }
    SeasonPassTicketRewardOrder order{.itemTypeOrder = ReadTokens(record["itemTypeOrder"]),
                                      .expandChests = record["expandChests"].AsBool(true)};
    // An empty list would wipe out the order's own default, so sortKeys and tierOrder are set only
    // when something was read. A sortBy of one unknown word thus leaves the default, while
    // itemTypeOrder is taken even when empty.
    if (!keys.empty()) order.sortKeys = keys;
    if (auto tokens = ReadTokens(record["tierOrder"]); !tokens.empty()) order.tierOrder = std::move(tokens);
    return order;
}

SeasonPassUIData ReadSeasonPages(const JsonNode& config, DateTime finish) {
    const JsonNode &main = config["mainPage"], &endNotice = config["endNoticePage"];
    const JsonNode &tutorial = config["tutorialPage"], &subscription = config["subscriptionPage"];
    // With a day count of 3, the main page is given the moment three days before the finish.
    const TimeSpan lastDays = TimeSpan::FromDays(endNotice["day_count_before_end_of_event_notifying"].AsInt());
    return {.metaIconTitle = config["seasonPassMetaIconTitle"].AsString(),
            .iconImageUrl = config["metaIconImageURL"].AsString(),
            .currencyImageUrl = config["currencyImageURL"].AsString(),
            .mainPage = {main["titleImageURL"].AsString(), main["headerBannerURL"].AsString(),
                         main["premiumPurchaseButtonText"].AsString(), finish - lastDays},
            .introPage = ReadNotice(config["introPage"]),
            .endNoticePage = ReadNotice(endNotice),
            .tutorialPage = {tutorial["title"].AsString(), tutorial["description"].AsString()},
            .subscriptionPage = {subscription["title"].AsString(), subscription["specialRewardDescription"].AsString()},
            .ticketOfferPage = ReadTicketOffer(config["ticketOfferPage"], subscription["title"].AsString())};
}

}  // namespace dezaz::meta::season
