/*
 * Describes one event as plain values, grouped by the screen that shows them. Read builds the
 * element from the server's record, and the small methods derive times, entry cost and matchmaking
 * seed from the stored fields, so nothing derived has to be kept in step.
 */
#pragma once

#include "engine/base/DateTime.h"
#include "meta/matchentry/MatchTypeData.h"

namespace dezaz::meta {

// Taken from the server's number when the record is read, not worked out from the start time and
// duration.
enum class LiveOpsState { Upcoming, Active, Finished };

struct LiveOpsMainPageData {
    std::string sortingKey;
    int leaderboardId = 0;
    std::string bannerLink;
    std::string ticketBtnText;
};

struct LiveOpsIntroData {
    std::string bannerLink;
    std::string description;
};

// Read fills these six strings by position, so reordering them would compile and yet put texts in
// the wrong places.
struct TicketsPopupData {
    std::string title, linkUrl, bannerLinkUrl, icon, linkText, introText;
};

struct LiveOpsSponsorData {
    std::string linkUrl, description, imageURl;
};

struct LiveOpsCoefficientsData {
    int id = 0, coefficientMultiplier = 0, cost = 0, cup = 0, reward = 0, specialCurrency = 0, xp = 0;
};

struct LiveOpsTicketData {
    std::string ticket;
    int eventResult = 0;
    int id = 0;
};

// A timed tournament, with a match type and a board of its own.
struct LiveOpsElement {
    // None for a record without an id, or with times that no calendar has.
    static std::optional<LiveOpsElement> Read(const JsonNode& event);

    // The unsigned factor makes a very large id wrap round where a signed product would overflow.
    // Event 7 gives 700, the same for each player of that event.
    int GenerateMatchMakingSeed() const { return static_cast<int>(id * 100u); }
    DateTime Start() const { return DateTime::FromUnixSeconds(startTime); }
    DateTime End() const { return DateTime::FromUnixSeconds(startTime + duration); }
    // An event without a match type costs 0.
    int EntryCost() const { return matchTypeData ? matchTypeData->entryCost : 0; }

    int id = 0;
    bool isActive = false;
    std::string name;
    int ticketPrice = 0;
    // In Unix seconds; Read admits 0 to 100,000,000,000 for this and for the duration.
    std::int64_t startTime = 0;
    std::int64_t duration = 0;
    std::string iconUrl;
    LiveOpsMainPageData mainPageData;
    LiveOpsIntroData introData;
    TicketsPopupData ticketsPopupData;
    std::vector<LiveOpsCoefficientsData> coefsData;
    std::optional<MatchTypeData> matchTypeData;
    JsonNode config;
    LiveOpsState liveOpsState = LiveOpsState::Active;
    LiveOpsSponsorData liveOpsSponsorData;
};

}  // namespace dezaz::meta
