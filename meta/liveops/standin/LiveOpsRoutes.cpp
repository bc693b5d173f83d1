/*
 * Answers the event requests out of the world's calendar, in which each week is one event. Nothing
 * about an event is stored: its theme, state and times follow from its id and the present week,
 * while tickets and winners come from the matches played in that week. The handlers reach the
 * calendar through WeekOfEvent, which also turns away ids outside the three known weeks.
 */
#include "meta/leaderboards/standin/Boards.h"
#include "standin/backend/Routes.h"
#include "standin/books/MatchTypes.h"

namespace dezaz::standin {
namespace {

struct EventTheme {
    const char* name;
    const char* icon;
    const char* introduction;
};

// Every week is an event, and the week's number is its id.
constexpr EventTheme eventThemes[] = {
    {"شب ستاره‌ها", "icons/glowing-star",
     "یک هفته پشت میزهای ویژه بنشین. هر برد ستاره دارد و هر بازی یک بلیت قرعه‌کشی."},
    {"جام شهر", "icons/trophy",
     "بهترین‌های شهر دور یک میز جمع شده‌اند. ستاره جمع کن و نامت را بالای جدول بنویس."},
    {"هفته‌ی آتش", "icons/fire",
     "داغ‌ترین هفته‌ی شهر! هر چه بیشتر بازی کنی، بلیت و ستاره‌ی بیشتری می‌گیری."},
};

// Only last week, this week and next week exist as events. In week 40 the ids 39, 40 and 41 are
// found, and others end in a 404, as does any id in a world without samples.
BoardPeriod WeekOfEvent(const World& world, int id) {
    const int offset = id - BoardPeriod::OfLength(world, 7).Number();
    Require(world.HasSamples() && std::abs(offset) <= 1, 404, "not_found");
    return BoardPeriod::OfLength(world, 7, offset);
}

JsonNode EventOf(World& world, int id) {
    const BoardPeriod week = WeekOfEvent(world, id);
    // The themes take turns by id: with three of them, event 40 has 40 % 3 = 1, the second one.
    const EventTheme& theme = eventThemes[id % std::size(eventThemes)];
    const std::string banner = world.MediaAddress("banners/event");
    // In week 40, event 41 gets 0, event 40 gets 1 and event 39 gets 2, which the client reads as
    // upcoming, active and finished.
    const int state = 1 + BoardPeriod::OfLength(world, 7).Number() - id;
    JsonNode coefficients = JsonNode::Array();
    // Cost and rewards grow by the same factor, so a choice of 5 costs five times the entry and
    // pays five times the prize.
    for (const int times : {1, 2, 5}) {
        coefficients.Add(
            {{"id", times}, {"coefficient", times}, {"cost", times}, {"reward", times}, {"special_currency", times}});
    }
    const JsonNode config{{"icon_url", world.MediaAddress(theme.icon)},
                          {"main_page_banner_url", banner},
                          {"tickets_page_banner_url", banner},
                          {"tickets_page_footer_text", "تماشای قرعه‌کشی"},
                          {"tickets_page_footer_url", "https://example.com/draw"}};
    // The match type is wrapped in a list because the client reads the first entry of one.
    return {{"id", id},
            {"name", theme.name},
            {"is_active", true},
            {"state", state},
            {"start_datetime", week.start},
            {"duration", week.seconds},
            {"leaderboard_id", firstEventBoardId + id},
            {"introduction_text", theme.introduction},
            {"introduction_image_url", banner},
            {"match_type", JsonNode::Array({FindMatchType("server_authoritative_liveops")->ToWire(world)})},
            {"coefficient", coefficients},
            {"config", config}};
}

Reply GetEvents(World& world, const Request&) {
    const int running = BoardPeriod::OfLength(world, 7).Number();
    // Answered before any event is built, because EventOf would end in a 404 here and an empty
    // list is the proper reply.
    if (!world.HasSamples()) return JsonNode::Array();
    // The running event comes first, and so takes the first of the client's board slots if the
    // client numbers events in this order.
    return JsonNode::Array({EventOf(world, running), EventOf(world, running + 1), EventOf(world, running - 1)});
}

Reply GetEvent(World& world, const Request& request) {
    return EventOf(world, request.NumberParameter("id"));
}

// One for each of the event's matches.
Reply GetEventTickets(World& world, const Request& request) {
    const int id = request.NumberParameter("id");
    JsonNode tickets = JsonNode::Array();
    // The count is taken afresh on each request. Numbers start at 1, so the third match of event
    // 40 gives a ticket that begins with 40 and ends with 3.
    const int count = MatchesIn(world, request.playerId, WeekOfEvent(world, id), BoardScore::Stars).size();
    for (int number = 1; number <= count; ++number) {
        tickets.Add(
            {{"id", number}, {"ticket", Format("{}-{}-{}", id, request.playerId, number)}, {"event_result", 0}});
    }
    return tickets;
}

Reply GetEventResults(World& world, const Request& request) {
    constexpr int winnerCount = 10;
    const BoardPeriod week = WeekOfEvent(world, request.NumberParameter("id"));
    // Until the week is over there is no result, and the client turns the empty list into no
    // winners.
    if (world.Now().ToUnixSeconds() < week.start + week.seconds) return JsonNode::Array();
    // At most ten players, ranked by stars. They go out as the one result in a list, of which the
    // client takes the last.
    const JsonNode result{{"winners", Slice(RankPlayers(world, week, BoardScore::Stars), 0, winnerCount)}};
    return JsonNode::Array({result});
}

// The results path has no closing slash, unlike the others, and matches the address that the
// client's request uses.
const Routes liveOpsRoutes{
    {"GET /api/event/", Access::Player, GetEvents},
    {"GET /api/event/{id}/", Access::Player, GetEvent},
    {"GET /api/event/{id}/tickets/", Access::Player, GetEventTickets},
    {"GET /api/event/{id}/results", Access::Player, GetEventResults},
};

}  // namespace
}  // namespace dezaz::standin
