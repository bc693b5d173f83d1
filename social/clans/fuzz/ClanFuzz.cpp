/*
 * Feeds arbitrary text to the readers of clan replies. Run parses it once and gives the same tree
 * to each of them, whatever kind of reply it resembles. The results are compared with nothing, so
 * the run shows only whether the readers get through.
 */
#include "engine/fuzz/FuzzTarget.h"
#include "social/clans/history/ClanHistory.h"
#include "social/clans/server/ClanDataAdapter.h"

namespace dezaz::social::clans {

namespace {

// What the backend sends as a clan, as a notification or as the terms.
class ClanFuzz final : public FuzzTarget {
    std::vector<std::string> Seeds() override {
        return {
            R"({"id": 3, "members": [{"id": 1, "member": {"id": 7}}], "tag": {"id": 5, "tag": "AB", "expiration": 1769817600}})",
            R"({"notification_type": "tag_extended", "initiator": {}, "metadata": {"extend_duration": 86400}})",
            R"({"next": "/?page=2", "results": [{"characters_count": 2, "reliefe_period": 600, "cost": {"amount": 1}}]})"};
    }

    void Run(std::string_view input) override {
        const Result<JsonNode> reply = JsonNode::Parse(input);
        // Text that is not JSON ends here, since the readers take a parsed tree.
        if (!reply) return;
        ClanTerms terms;
        ApplyConfiguration(*reply, terms);
        ApplyTagTypes(*reply, terms);
        ExtractNextPageNumber((*reply)["next"].AsString());
        if (const auto action = CreateClanAction(*reply)) CreateMessage(*action);
        // The terms were filled from this same input, so odd limits meet odd tags. The time is a
        // default DateTime instead of the clock, which keeps a run repeatable.
        if ((*reply)["id"].IsInteger()) terms.GenerateTagState(CreateClan(*reply).tag, DateTime());
    }
};

const FuzzRegistration clanReplies("clans", MakeFuzzTarget<ClanFuzz>);

}  // namespace

}  // namespace dezaz::social::clans
