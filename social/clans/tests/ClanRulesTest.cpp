/*
 * Checks clan rules by plain function calls, with neither client nor backend running. Three tests
 * walk a table of cases and print part of the failing case's input; the last reads one malformed
 * clan row. They share no state, so their order does not matter.
 */
#include <gtest/gtest.h>

#include "engine/base/Strings.h"
#include "social/clans/history/ClanHistory.h"
#include "social/clans/server/ClanDataAdapter.h"
#include "social/clans/tags/TagPresentations.h"

namespace dezaz::social::clans {

namespace {

TEST(ClanRules, TheNextPageIsReadFromTheLink) {
    // The query starts at the question mark, so a bare page=2 gives nothing, and the key is
    // matched with its case. A value that is not wholly a number is passed over: page=x&page=4
    // gives 4, page=2=3 gives nothing.
    const std::pair<const char*, std::optional<int>> cases[] = {{"/c/?page=3", 3},        {"/c/?search=ab&page=12", 12},
                                                                {"/c/?page=x&page=4", 4}, {"/c/?", {}},
                                                                {"page=2", {}},           {"/c/?Page=2", {}},
                                                                {"/c/?page=2=3", {}},     {"", {}}};
    for (const auto& [link, page] : cases) EXPECT_EQ(ExtractNextPageNumber(link), page) << link;
}

TEST(ClanRules, ATagGoesThroughAlarmAndGraceAndNeverShowsNegativeTime) {
    const ClanTerms terms{.reacquiringOpportunityDuration = TimeSpan::FromDays(3),
                          .daysBeforeTagExpirationToShowAlarm = 7};
    const DateTime now = DateTime::FromUnixSeconds(1'800'000'000);
    // Each limit belongs to the later state: seven days are 168 hours, so 168 already alarms, 0
    // begins the grace of 72 hours and -72 ends it. The text rounds down to one unit: 5.3 hours
    // read as 5, and 0.01 hours, 36 seconds, as 0 minutes.
    const std::tuple<double, TagState, const char*> cases[] = {
        {240, TagState::ActiveTag, "۱۰ روز"},       {168, TagState::CloseToDeadline, "۷ روز"},
        {5.3, TagState::CloseToDeadline, "۵ ساعت"}, {0.01, TagState::CloseToDeadline, "۰ دقیقه"},
        {0, TagState::InPenaltyTime, "۳ روز"},      {-71.5, TagState::InPenaltyTime, "۳۰ دقیقه"},
        {-72, TagState::NoneTag, "۰ دقیقه"},        {-99, TagState::NoneTag, "۰ دقیقه"}};
    for (const auto& [hours, state, left] : cases) {
        const ClanTag tag{.expiration = now + TimeSpan::FromHours(hours)};
        EXPECT_EQ(terms.GenerateTagState(tag, now), state) << hours;
        // After expiry the deadline is the end of the grace, so at -71.5 hours there is half an
        // hour left, shown as 30 minutes.
        EXPECT_EQ(TagTimeLeftText(terms.DeadlineOf(tag, now) - now), left) << hours;
    }
}

TEST(ClanRules, HistorySentencesNameTheRightPlayerOrAreLeftOut) {
    const JsonNode ali{{"profile_name", "Ali"}}, sara{{"profile_name", "Sara"}}, nobody;
    // A kick without its target gives no action and so no sentence, while a promotion falls back
    // on the initiator. Types are matched with their case, so User_Joined is unknown.
    const std::tuple<const char*, JsonNode, JsonNode, std::string> cases[] = {
        {"user_kicked", ali, sara, Isolate("Sara") + " از اتحاد، توسط " + Isolate("Ali") + " اخراج شد."},
        {"user_kicked", ali, nobody, "none"},
        {"user_promoted", ali, sara, Isolate("Sara") + " ارتقا یافت."},
        {"user_promoted", ali, nobody, Isolate("Ali") + " ارتقا یافت."},
        {"tag_extended", ali, nobody, Isolate("Ali") + " تگ را به مدت ۱ روز تمدید کرد."},
        {"tag_expired", nobody, nobody, "اعتبار تگ به پایان رسید"},
        {"User_Joined", ali, nobody, "none"}};
    for (const auto& [type, initiator, target, sentence] : cases) {
        // One second short of two days, 172799 seconds, has to read as one day.
        const auto action = CreateClanAction({{"notification_type", type},
                                              {"initiator", initiator},
                                              {"target", target},
                                              {"metadata", {{"extend_duration", 2 * 86400 - 1}}}});
        EXPECT_EQ(action ? CreateMessage(*action) : "none", sentence) << type;
    }
}

TEST(ClanRules, AnOddRowStillReads) {
    // An emblem must be selected and of type avatar, in whatever case, so id 3 wins over 1 and 2.
    // A number under members becomes the count and leaves the list empty.
    const Clan clan =
        CreateClan(*JsonNode::Parse(R"({"id": 3, "clan_join_state": "maybe", "members": 2000000000, "inventory": [
        {"is_selected": true, "asset": {"id": 1, "asset_type": "banner"}}, {"asset": {"id": 2, "asset_type": "avatar"}},
        {"is_selected": true, "asset": {"id": 3, "asset_type": "AVATAR"}}]})"));
    EXPECT_EQ(clan.policy, ClanMemberAdditionPolicy::CloseToJoinPolicy);
    EXPECT_EQ(clan.avatar.id, 3);
    EXPECT_EQ(clan.memberCount, 2000000000);
    EXPECT_TRUE(clan.members.empty());
}

}  // namespace

}  // namespace dezaz::social::clans
