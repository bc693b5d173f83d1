/*
 * Fills a world with sample groups and lets sample members talk in them. FoundSampleGroups creates
 * them and keeps the ids of two in the world's state, where WelcomeToSampleGroups finds them for a
 * new player, so seeding has to come first. Variety comes from remainders of an index or line
 * number, not from chance, so apart from times the same seeding gives the same groups.
 */
#include "social/groups/standin/SampleGroups.h"

#include "engine/base/Strings.h"
#include "social/groups/standin/GroupBook.h"
#include "social/groups/standin/GroupWire.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/SampleContent.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/backend/World.h"
#include "standin/books/LobbyBook.h"

namespace dezaz::standin {

namespace {

constexpr const char* sampleGroupLines[] = {
    "سلام به همه! امشب کیا هستن؟",
    "من هستم ✋",
    "$t1ck6r=3#",
    "دست دیشب رو یادتونه؟ تا روز آخر هیچ‌کس به من شک نکرد، حتی وقتی دو بار پشت هم رأی اشتباه دادم.",
    "GG، دمتون گرم 👏",
    "یکی میزبان بشه، من ده دقیقه دیگه میام.",
    "$t1ck6r=spine_2#",
    "تا سطح بعدی چیزی نمونده 💎",
};

constexpr const char* sampleGroupNames[] = {
    "شب‌نشینان",
    "گرگ‌های شب",
    "شب بخیر شهر",
    "کارآگاهان شب",
    "شب یلدا",
    "نگهبانان شب",
    "شب‌های روشن",
    "سایه‌های شب",
    "هزار و یک شب",
    "شب‌گردها",
    "راز شب",
    "انجمن بزرگ بازیکنان حرفه‌ای آخر شب تهران و حومه",
    "Night Owls",
    "شهروندان ساده",
};

int FoundFindableGroup(World& world, int index) {
    constexpr const char* policies[] = {"open", "request_only", "open", "close"};
    GroupBook book(world);
    // Each group starts seven sample players after the one before. Index 2 is founded by player
    // 34, takes 35 to 39 as members, gets picture 3 and two gifts.
    const int firstMember = 20 + index * 7;
    const int id =
        book.Found(SamplePlayerId(firstMember), sampleGroupNames[index],
                   "هر شب دور هم بازی می‌کنیم. ادب و احترام یادتان نرود.",
                   index % startingGroupAvatars + 1);
    for (int member = 1; member < 4 + index % 5; ++member) book.Admit(id, SamplePlayerId(firstMember + member));
    // The givers are the first three members, who are in by now, as a group has at least four.
    for (int gift = 0; gift < index % 6; ++gift) book.Donate(id, SamplePlayerId(firstMember + gift % 3), gift + 2);
    book.Say(id, SamplePlayerId(firstMember), sampleGroupLines[0]);
    JsonNode& group = book.Get(id);
    group.Set("join_member_state", policies[index % std::size(policies)]);
    group.Set("hide_members", index % 5 == 4);
    group.Set("minimum_cup", index % 7 == 6 ? 500 : 0);
    return id;
}

// What was written in one go looks as if it had taken a few days.
void SpreadOverThePast(World& world, JsonNode& messages) {
    // Counts down from the number of messages: of three, the first is set 141 minutes back, the
    // next 94 and the last 47.
    for (auto age = messages.Size(); const auto& [id, message] : messages.Members()) {
        messages.Find(id)->Set("time", (world.Now() - TimeSpan::FromMinutes(47.0 * age--)).ToIso());
    }
}

// The group that every new player is an admin of, with every kind of message.
int FoundHomeGroup(World& world) {
    constexpr int memberCount = 12, lineCount = 36;
    GroupBook book(world);
    const int id = book.Found(SamplePlayerId(0), "یاران همیشگی", "گروه دوستان قدیمی؛ هر شب ساعت ده.", 2);
    // Admits 13 beside the owner, then takes out the last two, one as leaving and one as kicked.
    // Twelve remain, owner included.
    for (int member = 1; member <= memberCount + 1; ++member) book.Admit(id, SamplePlayerId(member));
    book.Remove(id, SamplePlayerId(memberCount), false);
    book.Remove(id, SamplePlayerId(memberCount + 1), true);
    book.SetRole(id, SamplePlayerId(1), GroupRole::Admin);
    for (int line = 0; line < lineCount; ++line) {
        AnswerAsSampleMember(world, id, line);
        if (line % 3 == 1) book.Donate(id, SamplePlayerId(line % 5), line % 2 + 1);
    }
    // Has to follow the loop, because messages written later would keep the present time.
    SpreadOverThePast(world, book.Messages(id));
    JsonNode& group = book.Get(id);
    Child(Child(group, "members"), ToText(SamplePlayerId(0))).Set("nickname", "رئیس");
    Child(Child(group, "members"), ToText(SamplePlayerId(2))).Set("nickname", "کارآگاه خسته");
    // Written straight into the node, so no admin gets an event and no timer accepts them as in
    // FileJoinRequest.
    for (const int asker : {70, 71}) Child(group, "requests").Set(ToText(SamplePlayerId(asker)), world.Now().ToIso());
    return id;
}

void FoundSampleGroups(World& world) {
    world.State("sample_groups").Set("home", FoundHomeGroup(world));
    world.State("sample_groups").Set("inviting", FoundFindableGroup(world, 0));
    // Starts at 1 because index 0 is the inviting group.
    for (int index = 1; index < std::ssize(sampleGroupNames); ++index) FoundFindableGroup(world, index);
}

void WelcomeToSampleGroups(World& world, int playerId) {
    constexpr int unread = 3;
    GroupBook book(world);
    const int home = world.State("sample_groups")["home"].AsInt();
    // Runs for each new player, so a lobby is opened only when none is waiting.
    if (LobbyBook lobbies(world); lobbies.WaitingIn(home).empty()) lobbies.OpenSample(SamplePlayerId(1), home);
    book.SetRole(home, playerId, GroupRole::Admin);
    Child(Child(book.Get(home), "members"), ToText(playerId)).Set("count", unread);
    // Sample player 20 is the founder of index 0.
    book.Invite(world.State("sample_groups")["inviting"].AsInt(), SamplePlayerId(20), playerId);
}

const SampleContent sampleGroups("groups", {.seed = FoundSampleGroups, .welcome = WelcomeToSampleGroups});

}  // namespace

void AnswerAsSampleMember(World& world, int groupId, int number) {
    GroupBook book(world);
    std::vector<int> samples;
    for (const auto& [id, member] : book.All()[ToText(groupId)]["members"].Members()) {
        if (IsSamplePlayer(std::stoi(id))) samples.push_back(std::stoi(id));
    }
    // Also keeps the remainder below from dividing by zero.
    if (samples.empty()) return;
    // Number 7 with twelve samples picks the third writer and the last of the eight lines.
    book.Say(groupId, samples[number % std::min<std::size_t>(samples.size(), 5)],
             sampleGroupLines[number % std::size(sampleGroupLines)]);
}

}  // namespace dezaz::standin
