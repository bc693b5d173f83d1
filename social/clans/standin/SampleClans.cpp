/*
 * Fills the world with sample clans and lets sample players act later on, as applicants or as
 * leaders. FoundSampleClans is the seed given to sampleClanContent and draws owners and members
 * from one running player index. The two delayed functions keep only ids and look the clan up
 * again when their time comes, since by then it may be gone or full.
 */
#include "social/clans/standin/SampleClans.h"

#include "social/clans/standin/ClanBook.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/SampleContent.h"
#include "standin/backend/SamplePlayers.h"

namespace dezaz::standin::clans {

namespace {

struct SampleClan {
    const char* name;
    // Null for a clan without a tag, which then gets neither a tag nor a tag_submitted notice.
    const char* tag = nullptr;
};

constexpr SampleClan sampleClans[] = {
    {"گرگ‌های شب", "WLF"},
    {"شیرهای البرز", "LN"},
    {"عقاب‌های سپید"},
    {"اژدهای سرخ", "RED"},
    {"روباه‌های شهر"},
    {"جغدهای بیدار", "OWL"},
    {"Night Riders", "NR"},
    {"کارآگاهان خیابان هفتم"},
    {"سایه‌ها"},
    {"پدرخوانده‌ها", "DON"},
    {"شهروندان نمونه"},
    {"ماه کامل"},
    {"رأی آخر", "VT"},
    {"دورهمی"},
    {"نقاب‌داران"},
    {"ققنوس", "PHX"},
    {"شب‌زنده‌داران"},
    {"یاران شیراز"},
    {"Tabriz United"},
    {"کافه مافیا"},
    {"تک‌تیراندازها", "ACE"},
    {"بی‌گناهان"},
    {"طوفان"},
    {"سکوت"},
    {"ستاره‌های جنوب"},
};
// None of these is held by a clan in sampleClans; keep the two lists apart, or a tag would be both
// taken and released.
constexpr const char* sampleReleasedTags[] = {"AZ",  "BOS", "CAT", "DK",  "EGO", "FOX", "GG", "HEX",
                                              "ICE", "JET", "KO",  "LUX", "MVP", "OK",  "ZED"};
constexpr const char* sampleJoinStates[] = {"open", "request_only", "open", "close"};
// Index 2 falls on an "open" join state, so the full clan is one that would otherwise take
// anybody.
constexpr int indexOfTheFullClan = 2;

void FoundSampleClans(World& world) {
    int nextPlayer = 0, index = 0;
    for (const auto& [name, tag] : sampleClans) {
        const int ownerId = SamplePlayerId(nextPlayer++);
        JsonNode& clan = FoundClan(world, ownerId, name, sampleJoinStates[index % 4]);
        // Emblems are numbered from 1, so the remainder is shifted by one and stays within 1 to
        // emblemCount.
        clan.Set("avatar", index % emblemCount + 1);
        // The size includes the owner, which is why the loop below starts at 1. Apart from the two
        // special clans, sizes run from 2 to 4: index 4 gives 2 + 1 = 3.
        const int size = index == indexOfTheFullClan ? memberLimit : index == 0 ? 9 : 2 + index % 3;
        for (int count = 1; count < size; ++count) {
            const int playerId = SamplePlayerId(nextPlayer++);
            AddMember(world, clan, playerId);
            AddNotice(world, clan, "user_joined", playerId);
        }
        if (tag) {
            // The span shrinks by a day per index, 80 days for the first clan and 60 for index 20,
            // so the tags do not end together.
            GiveTag(world, clan, tag, (80 - index) * secondsPerDay);
            AddNotice(world, clan, "tag_submitted", ownerId);
        }
        ++index;
    }
    // The size is read before the tag goes in, so in an empty store "AZ" gets 1 and "ZED" 15.
    for (const char* tag : sampleReleasedTags) ReleasedTags(world).Set(tag, ReleasedTags(world).Size() + 1);
}

const SampleContent sampleClanContent("clans", {.seed = FoundSampleClans});

}  // namespace

void SendSampleApplicants(World& world, int clanId) {
    if (!world.HasSamples()) return;
    world.After(3, [clanId](World& world) {
        JsonNode* clan = AllClans(world).Find(ToText(clanId));
        if (!clan || (*clan)["clan_join_state"].AsString() == "close") return;
        // Fullness is tested on each turn because an open clan grows inside the loop. Players who
        // already have a clan are passed over without counting towards the three.
        for (int index = 0, sent = 0; index < samplePlayerCount && sent < 3 && !IsFull(*clan); ++index) {
            const int playerId = SamplePlayerId(index);
            if (ClanOf(world, playerId)) continue;
            ++sent;
            if ((*clan)["clan_join_state"].AsString() == "open") {
                AddMember(world, *clan, playerId);
                AddNotice(world, *clan, "user_joined", playerId);
            } else {
                AddJoinRequest(world, *clan, playerId);
            }
        }
    });
}

void LetSampleLeaderAnswer(World& world, int clanId, int applicantId) {
    world.After(8, [=](World& world) {
        JsonNode* clan = AllClans(world).Find(ToText(clanId));
        if (!clan || IsFull(*clan) || ClanOf(world, applicantId)) return;
        for (const JsonNode& member : ValuesOf((*clan)["members"])) {
            if (member["role"].AsString() != "owner" || !IsSamplePlayer(member["player"].AsInt())) continue;
            AddMember(world, *clan, applicantId);
            AddNotice(world, *clan, "join_req_accept", member["player"].AsInt(), applicantId);
        }
    });
}

}  // namespace dezaz::standin::clans
