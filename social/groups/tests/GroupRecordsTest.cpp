/*
 * Tests how server replies about groups are read into records and stored in the data fields,
 * without any screen. The fixture makes the player number 7, the id by which the samples name him
 * as admin or owner. Small JSON replies go through the Read functions, and several results are
 * joined into one short text, so that a row shows them at a glance.
 */
#include "data/store/DataFields.h"
#include "data/store/RecordFields.h"
#include "server/request/testing/BackendTest.h"
#include "social/groups/api/GroupEconomy.h"
#include "social/groups/api/GroupLevels.h"
#include "social/groups/api/GroupMessages.h"
#include "social/groups/api/OpenGroup.h"
#include "social/hub/link/ReplyReading.h"

namespace dezaz::social {

namespace {

struct GroupRecordsTest : server::BackendTest {
    GroupRecordsTest() { data::Field<data::ID>().SetValue("7"); }

    static void SetLadder(std::initializer_list<int> thresholds) {
        data::Field<data::groupThresholds>().WipeList();
        for (const int threshold : thresholds) data::Field<data::groupThresholds>().AddValue({.Threshold = threshold});
        // Holds the last level's position, counted from zero: three thresholds give 2, an empty
        // ladder gives -1.
        data::Field<data::LevelsLimit>().SetValue(static_cast<int>(thresholds.size()) - 1);
    }
    static JsonNode Parsed(std::string_view text) { return *JsonNode::Parse(text); }
};

TEST_F(GroupRecordsTest, LevelBarsAndFramesStaySound) {
    const struct {
        std::initializer_list<int> ladder;
        int xp, threshold, next;
        const char* shown;
    } cases[] = {
        {{0, 100, 300}, 0, 0, 100, "level 0, 0%, frame 1"},
        {{0, 100, 300}, 150, 100, 300, "level 1, 25%, frame 2"},
        {{0, 100, 300}, 300, 300, 0, "level 2, 100%, frame 2, top"},
        {{0, 100, 300}, 5000, 300, 0, "level 2, 100%, frame 2, top"},
        {{0, 100, 300}, 50, 100, 300, "level 0, 0%, frame 1"},
        {{0, 100, 300}, 50, 0, 0, "level 0, 0%, frame 1"},
        {{10, 100}, 5, 0, 2, "level 0, 100%, frame 1"},
        {{}, 150, 100, 300, "level 0, 25%, frame 1"},
    };
    // The level comes from xp and the ladder, the fill from the reply's two thresholds: 150 is
    // past 100, so level 1, and (150 - 100) / (300 - 100) is 25%. Xp below the threshold gives 0%,
    // and xp past the next one is held at 100%, as with 5 of 2. Where next is 0, the bar is full
    // at the top of the ladder and empty at level 0.
    for (const auto& [ladder, xp, threshold, next, shown] : cases) {
        SetLadder(ladder);
        const GroupProgress bar = GroupProgress::Of(GroupResponse::Read(
            {{"xp", xp}, {"level", {{"threshold", threshold}}}, {"next_level", {{"threshold", next}}}}));
        EXPECT_EQ(Format("level {}, {}%, frame {}{}", bar.level, static_cast<int>(bar.fill * 100), bar.frame,
                         bar.isAtTop ? ", top" : ""),
                  shown);
    }
}

TEST_F(GroupRecordsTest, MissingAndNullKeysTakeTheirDefaults) {
    // Nulls and an empty text read like missing keys, and a state that is not recognised, here
    // "Open", falls back to close.
    for (const char* text : {"{}", R"({"id":null,"level":null,"members":null,"banner":null,"wallet":[],"xp":"",
                                       "pinned_messages":null,"join_member_state":"Open","hide_members":null})"}) {
        const GroupResponse group = GroupResponse::Read(Parsed(text));
        EXPECT_EQ(group.CurrentLevel.AdditionalMemberReward, 10);
        EXPECT_EQ(group.CurrentLevel.ID, 1);
        EXPECT_EQ(group.JoinMemberState, GroupAccessibilityType::close);
        EXPECT_EQ(group.BannerImage, "1");
        EXPECT_EQ(group.Gems, 0);
    }
    // Without currency names the last entry counts, here 7; an entry named gem wins over a later
    // unnamed one, here 5.
    EXPECT_EQ(GroupResponse::Read(Parsed(R"({"wallet":[{"amount":5},{"amount":7}]})")).Gems, 7);
    EXPECT_EQ(GroupResponse::Read(Parsed(R"({"wallet":[{"amount":5,"currency":{"name":"gem"}},{"amount":7}]})")).Gems,
              5);
    // The fraction is cut off, not rounded.
    EXPECT_EQ(GroupShopPackageModel::Read({{"price", 12.9}}).Price, 12);
}

TEST_F(GroupRecordsTest, EachKindOfSamplePackageIsNumberedAndPricedFromItsOwnStart) {
    // Index 11 holds banner-8, so the banners count from a start of their own and do not run on
    // from the samples before them.
    const GroupShopPackageModel last = GroupShopPackageModel::Samples().at(11);
    EXPECT_EQ(std::pair(last.Name, last.Price), std::pair(std::string("banner-8"), 80));
}

TEST_F(GroupRecordsTest, NothingOfOneGroupStaysForTheNext) {
    const auto stored = [] {
        return Format(
            "{} {} {}", ManagesOpenGroup() ? "manager" : "nobody", data::Field<data::GroupWallet>().value,
            data::Field<data::GroupHasLobbyDiscount>().value ? data::Field<data::LastGroupLobbyDiscount>().value : "-");
    };
    const GroupResponse first = GroupResponse::Read(Parsed(R"({"id":1,"members":[{"user":{"id":7},"role":"admin"}],
        "wallet":[{"amount":40}],"has_discount":true,"discount":{"discount":0.25}})"));
    SetOpenGroup(1);
    StoreOpenGroup(first);
    EXPECT_EQ(stored(), "manager 40 0.25");
    SetOpenGroup(2);
    EXPECT_EQ(stored(), "nobody 0 -");
    // A late reply for group 1 must leave no trace once group 2 is open.
    StoreOpenGroup(first);
    EXPECT_EQ(stored(), "nobody 0 -");
    // The owner manages the group even where the reply lists no members, and the missing wallet
    // reads as 0.
    StoreOpenGroup(GroupResponse::Read(Parsed(R"({"id":2,"owner":{"id":7}})")));
    EXPECT_EQ(stored(), "manager 0 -");
}

TEST_F(GroupRecordsTest, APastMessageTakesItsKindFromItsTypeBeforeItsText) {
    const struct {
        const char *type, *text;
        messageType kind;
    } cases[] = {{"chat", "a", messageType::Chat},
                 {"", "$t1ck6r=3#", messageType::Sticker},
                 {"system", "$t1ck6r=3#", messageType::System},
                 {"level_up", "a", messageType::LevelUp},
                 {"donation", "a", messageType::Donation}};
    // The text decides when the type is empty: the same sticker text is a Sticker under "" but
    // stays System under "system".
    for (const auto& [type, text, kind] : cases) {
        const JsonNode message{{"id", 1}, {"type", type}, {"message", text}};
        EXPECT_EQ(ChatHistoryModelGroup::Read({{"chat_messages", JsonNode::Array({message})}}).chatMessages.at(0).Type,
                  kind);
    }
    EXPECT_EQ(SocketGroupMessageModel::ReadNotice(Parsed(R"({"group":{"id":4},"message":{"id":"9"}})")).GroupId, "4");
}

TEST_F(GroupRecordsTest, AMessageWithoutItsSendersTimeHasTheServers) {
    const char* time = "2026-01-02T03:04:05Z";
    // An empty client time counts as missing, so created_time takes its place.
    EXPECT_EQ(SentTimeOf({{"created_time", time}, {"client_sent_time", ""}}), SentTimeOf({{"client_sent_time", time}}));
}

}  // namespace

}  // namespace dezaz::social
