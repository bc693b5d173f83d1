/*
 * Fills the clan chats with sample content and lets sample members answer a player.
 * WriteSampleHistories goes through the clans and writes messages, stickers and notices whose
 * kinds, senders and times follow from the index, so the pattern is the same each time. Answers
 * are posted later on a timer. Both go through the chat book directly, so the checks of the HTTP
 * routes do not apply to them.
 */
#include "social/clanchat/standin/SampleChats.h"

#include "social/clanchat/standin/ChatBook.h"
#include "social/clans/standin/ClanBook.h"
#include "standin/backend/SampleContent.h"
#include "standin/backend/SamplePlayers.h"

namespace dezaz::standin::clanchat {

namespace {

constexpr const char* sampleLines[] = {
    "سلام به همه!",
    "کی پایه‌ست یه دست بازی کنیم؟",
    "من هستم 🙋",
    "پنج دقیقه دیگه میام.",
    "GG everyone!",
    "دیشب دکتر سه شب پشت سر هم خودش رو نجات داد و آخرش هم با یه رأی اشتباه، شهر رو باختیم. امشب باید جبران کنیم!",
    "عالی بود 😂",
    "اتاق VIP ساختم، اسمش Night Owls هست.",
    "یادتون نره جایزه روزانه رو بگیرید.",
    "باشه",
    "من از روز اول به شماره ۷ شک داشتم.",
    "See you at 9, don't be late.",
    "کارآگاه که شدی، زود خودت رو لو نده.",
};
constexpr const char* sampleAnswers[] = {"سلام! خوش اومدی 👋", "موافقم.", "بزن بریم یه دست بازی کنیم!", "😂😂"};
constexpr const char* sampleStickers[] = {"3", "spine_1", "7", "spine_4", "10"};
constexpr const char* sampleNoticeTypes[] = {
    "name_changed",   "join_req_decline", "join_req_accept",       "user_kicked",   "user_joined",
    "user_left",      "tag_expired",      "tag_revoked",           "tag_submitted", "join_changed",
    "asset_selected", "user_promoted",    "ownership_transferred", "tag_extended"};
// A long history of 240 messages has room for 14 notices, one after every 17 messages, which is
// just enough to show each of the 14 notice types once. A short one has none.
constexpr int longHistorySize = 240, shortHistorySize = 6, sampleHistoryDays = 70, messagesBetweenNotices = 17;

// Leaves out members who are not sample players, so that no words are put into a real player's
// mouth.
std::vector<int> SampleMembersOf(const JsonNode& clan) {
    std::vector<int> members;
    for (const auto& [id, member] : clan["members"].Members()) {
        if (IsSamplePlayer(member["player"].AsInt())) members.push_back(member["player"].AsInt());
    }
    return members;
}

void WriteSampleMessage(World& world, const JsonNode& clan, int senderId, int index, DateTime sentAt) {
    // Indexes 6, 17, 28 and so on become stickers; index 6 takes sampleStickers[1], which is
    // "spine_1".
    if (index % 11 == 6) {
        const JsonNode metadata{{"sticker_slug", sampleStickers[index % std::size(sampleStickers)]}};
        PostMessage(world, clan, senderId,
                    {{"message_type", "sticker"}, {"metadata", metadata}, {"client_sent_time", sentAt.ToIso()}});
        return;
    }
    JsonNode& message = PostText(world, clan, senderId, sampleLines[index % std::size(sampleLines)], sentAt);
    // Marks indexes 5, 13, 21 and so on as edited, unless they became stickers above. The
    // reference from PostText is to the stored message, so this changes the history itself.
    if (index % 8 == 5) message.Set("edited_at", sentAt.AddSeconds(40).ToIso());
}

// Needs at least two sample members: the remainder below would divide by zero with none, and a
// transfer of ownership reads the second.
void WriteSampleHistory(World& world, JsonNode& clan, int size) {
    const std::vector<int> members = SampleMembersOf(clan);
    for (int index = 0; index < size; ++index) {
        // The messages crowd towards the present.
        const double age = static_cast<double>(size - index) / longHistorySize;
        // Squaring the age does the crowding: in the long history index 0 lies 70 days back, index
        // 120 only 17.5. Short histories are divided by the long size too, so their first message
        // has an age of 6/240 and is about an hour old.
        const DateTime sentAt = world.Now() - TimeSpan::FromDays(sampleHistoryDays * age * age);
        WriteSampleMessage(world, clan, members[index % members.size()], index, sentAt);
        if ((index + 1) % messagesBetweenNotices != 0) continue;
        // The first notice follows index 16, where 16 / 17 gives type 0; the next follows index 33
        // with type 1.
        const std::string_view type = sampleNoticeTypes[index / messagesBetweenNotices % std::size(sampleNoticeTypes)];
        const int target = type == "ownership_transferred" ? members.front() : members.back();
        // The comparison serves as an index of 0 or 1. Most types pair the first member with the
        // last, but a transfer of ownership pairs the second with the first.
        clans::AddNotice(world, clan, type, members[type == "ownership_transferred"], target,
                         {{"extend_duration", 30 * clans::secondsPerDay}});
    }
}

// The first sample clan, which is open to all, gets the long one.
void WriteSampleHistories(World& world) {
    JsonNode& all = clans::AllClans(world);
    // The first clan with at least two sample members takes 240, and the exchange leaves 6 for
    // those after it.
    int size = longHistorySize;
    for (const auto& [id, clan] : all.Members()) {
        if (SampleMembersOf(clan).size() > 1)
            WriteSampleHistory(world, *all.Find(id), std::exchange(size, shortHistorySize));
    }
}

const SampleContent sampleChatContent("clan_chat", {.seed = WriteSampleHistories, .order = 1});

}  // namespace

// The answer goes through PostText and not through a route, so it does not set off another answer.
void LetSampleMemberAnswer(World& world, int playerId) {
    if (!world.HasSamples()) return;
    world.After(3, [playerId](World& world) {
        // Looked up when the timer fires, because the player may have left or changed his clan
        // since he wrote.
        const JsonNode* clan = clans::ClanOf(world, playerId);
        const std::vector<int> members = clan ? SampleMembersOf(*clan) : std::vector<int>();
        if (members.empty()) return;
        // A counter of its own rotates members and lines separately: turn 5 with three members
        // picks the third member and the second line.
        const size_t turn = world.NextId("clan_chat_answer") - 1;
        PostText(world, *clan, members[turn % members.size()], sampleAnswers[turn % std::size(sampleAnswers)],
                 world.Now());
    });
}

}  // namespace dezaz::standin::clanchat
