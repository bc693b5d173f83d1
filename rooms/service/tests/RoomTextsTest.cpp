/*
 * Checks the texts that rooms show, share and count, along with the order of the room list. The
 * cases run through the public functions alone and need no server.
 */
#include <gtest/gtest.h>

#include "engine/base/Strings.h"
#include "rooms/domain/RoomRules.h"
#include "rooms/service/InviteShareService.h"
#include "rooms/service/PlanTexts.h"
#include "rooms/service/RoomBaseAnalyticsEvents.h"

namespace dezaz::rooms {
namespace {

TEST(RoomTextsTest, APlansDurationGoesToTheScreenAndFromThereToTheAnalytics) {
    // Each row holds the duration as sent, as shown and as counted. The last is derived from the
    // shown text, not the sent one, so the analytics must understand what FormatExpiration writes.
    // Thirty seconds show as 0 minutes and count as no length.
    const char* const cases[][3] = {
        {"06:00:00", "6 ساعت", "6h"}, {"1.06:30:00", "30 ساعت 30 دقیقه", "30h30m"},
        {"00:45", "45 دقیقه", "45m"}, {"00:00:30", "0 دقیقه", ""},
        {"2", "48 ساعت", "48h"},      {"7 days", "7 days", "7d"},
        {"soon", "soon", ""},
    };
    for (const auto& [sent, shown, counted] : cases) {
        EXPECT_EQ(FormatExpiration(sent), shown);
        EXPECT_EQ(RoomBaseAnalyticsEvents::NormalizeDuration(shown), counted);
    }
}

// The space and the ampersand would break the query unless escaped. The port of the base address
// is kept, while its path gives way to the link's own.
TEST(RoomTextsTest, AnInvitationSurvivesSharing) {
    const std::string link = InviteShareService("https://host:8/app/").Generate({"R 1", "a&b"});
    EXPECT_EQ(link, "https://host:8/api/dl/?dravok://room/invite?roomId=R%201&deepLinkCode=a%26b");
    // The link must be found amid other text, as in a pasted chat message.
    const auto read = InviteShareService::TryParse("بیا:\n" + link + "\n");
    ASSERT_TRUE(read);
    EXPECT_EQ(read->RoomId + read->DeepLinkCode, "R 1a&b");
    // Scheme, path and parameter names are read in any case, but an invitation without its code is
    // refused.
    EXPECT_TRUE(InviteShareService::TryParse("DRAVOK://ROOM/INVITE?roomid=R&deeplinkcode=c"));
    EXPECT_FALSE(InviteShareService::TryParse("dravok://room/invite?roomId=R"));
}

TEST(RoomTextsTest, RoomsStandByRankAndThenInThePersianAlphabet) {
    // The VIP room leads although its letter comes late in the alphabet, and the ready room
    // follows. By code point پ, ک and گ would land behind ل, and ه before و, so a plain byte
    // comparison fails this test.
    std::vector<RoomSummary> rooms{{.Name = "ی", .IsReadyToPlay = true}, {.Name = "ه", .IsVip = true}};
    for (const char* name : {"ه", "ل", "گ", "و", "ت", "ک", "پ", "b", "A"}) rooms.push_back({.Name = name});
    std::vector<std::string> names;
    for (const RoomSummary& room : GetVisibleRoomsUseCase::Execute(rooms, {})) names.push_back(room.Name);
    EXPECT_EQ(Join(names, ""), "هیAbپتکگلوه");
}

}  // namespace

}  // namespace dezaz::rooms
