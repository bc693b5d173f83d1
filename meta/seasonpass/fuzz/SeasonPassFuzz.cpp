/*
 * Runs arbitrary text through the way from three backend replies to the ticket offers. The input
 * is parsed as a JSON array and converted into a Season, on which progress, levels and offers are
 * then worked out. An Error from the conversion means a rejected input, while one thrown by the
 * later steps is not caught here.
 */
#include "engine/base/Error.h"
#include "engine/fuzz/FuzzTarget.h"
#include "meta/seasonpass/offer/SeasonPassTicketOffer.h"
#include "meta/seasonpass/testing/SeasonReplies.h"

namespace dezaz::meta::season {
namespace {

// [season, detail, status]
class SeasonPassFuzz final : public FuzzTarget {
    std::vector<std::string> Seeds() override {
        SeasonReplies replies = SeasonReplies::WithLevels(2);
        replies.AddPlan(2, {{"price", 200}, {"display_price", 150}}, {{"price", 150}});
        return {JsonNode::Array({replies.season, replies.detail, replies.status}).Dump()};
    }

    void Run(std::string_view input) override {
        const JsonNode replies = JsonNode::Parse(input).ValueOr({});
        // Input that is no JSON ends here too, since it is replaced by an empty node.
        if (replies.Items().size() != 3) return;
        Season season;
        try {
            season = SeasonPassDataAdapter::Convert(replies.Items()[0], replies.Items()[1], replies.Items()[2]);
        } catch (const Error&) {
            return;
        }
        season.model.Progress(40);
        // The results are dropped: the calls are made just to run the code on odd scores.
        for (const Level& level : season.model.Levels()) level.ProgressAt(season.model.score);
        CreateTicketOffers(season);
    }
};

const FuzzRegistration seasonPass("season_pass", MakeFuzzTarget<SeasonPassFuzz>);

}  // namespace

}  // namespace dezaz::meta::season
