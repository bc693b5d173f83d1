/*
 * Reads the replies about social links into plain data. The list is filtered by network and
 * currency, while the reply to a claim is taken as it comes.
 */
#include "meta/rewards/free/SocialMediaLinks.h"

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"

namespace dezaz::meta {

SocialMediaLinksResponse::SocialMediaLinksResponse(const JsonNode& reply) {
    using enum foundation::SocialLinkType;
    for (const JsonNode& link : reply["links"].Items()) {
        // Lower case makes "Telegram" in the reply match the words compared below.
        const std::string name = ToLower(link["name"].AsString());
        // The first item stands for the whole reward; further ones are not read.
        const JsonNode& item = link["reward"]["items"][0];
        const std::string currency = ToLower(item["currency"]["name"].AsString());
        if ((name != "telegram" && name != "instagram") || (currency != "coin" && currency != "gem")) continue;
        // Claimed ids come in one list beside the links: with [2] there, the link with id 2 is
        // marked and the one with id 1 is not.
        links.push_back({link["id"].AsInt(), name == "telegram" ? Telegram : Instagram, link["url"].AsString(),
                         currency, item["amount"].AsInt(),
                         Contains(reply["already_media_link_claimed"].Items(), link["id"])});
    }
}

// Keeps the currency in the case in which it was sent, unlike the list above.
SocialMediaLinksRewardResponse::SocialMediaLinksRewardResponse(const JsonNode& reply)
    : currency(reply["package"]["items"][0]["currency"]["name"].AsString()),
      amount(reply["package"]["items"][0]["amount"].AsInt()) {}

}  // namespace dezaz::meta
