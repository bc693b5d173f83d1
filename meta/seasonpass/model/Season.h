/*
 * Gathers in one value what the season's screens need: the model with tiers and score, the prices
 * of the tickets, and the texts and picture addresses around them. The parts do not refer to one
 * another.
 */
#pragma once

#include "meta/seasonpass/model/SeasonPassModel.h"
#include "meta/seasonpass/model/SeasonPassPrices.h"
#include "meta/seasonpass/model/SeasonPassTicketRewardOrder.h"

namespace dezaz::meta::season {

struct SeasonPassMainPageDto {
    std::string titleImageUrl;
    std::string headerImageUrl;
    std::string premiumPurchaseButtonText;
    // Compared with the current time in UTC; the reminder is due once this has passed.
    DateTime endOfSeasonPassReminderTime;
};

// The introduction, or the end notice.
struct SeasonPassNoticePageDto {
    std::string titleImageUrl;
    std::string panelImageUrl;
    std::string description;
};

// The tutorial, or the page of a single plan.
struct SeasonPassTextPageDto {
    std::string title;
    std::string description;
};

struct SeasonPassTicketOfferPageDto {
    std::string title;
    std::string includedPlanFormat;
    // A plan may have no entry, so look one up without taking it for granted.
    std::map<Plan, std::string> infoTexts;
    SeasonPassTicketRewardOrder initialRewardsOrder;
    SeasonPassTicketRewardOrder rewardsOrder;
};

// What the screens show around the levels.
struct SeasonPassUIData {
    std::string metaIconTitle;
    std::string iconImageUrl;
    std::string currencyImageUrl;
    SeasonPassMainPageDto mainPage;
    SeasonPassNoticePageDto introPage;
    SeasonPassNoticePageDto endNoticePage;
    SeasonPassTextPageDto tutorialPage;
    SeasonPassTextPageDto subscriptionPage;
    SeasonPassTicketOfferPageDto ticketOfferPage;
};

// The prices do not know what the player owns: that is in the model, and has to be passed to
// ResolveTicket. Code that waits for downloads copies the whole season.
struct Season {
    SeasonPassModel model;
    SeasonPassPrices prices;
    SeasonPassUIData ui;
};

}  // namespace dezaz::meta::season
