/*
 * Feeds the same arbitrary text to the reader of stored drafts and to the reader of a banner page,
 * then changes the reactions and resolves the links of the banners that come out.
 */
#include "engine/fuzz/FuzzTarget.h"
#include "meta/supporters/model/SocialNetworks.h"
#include "meta/supporters/writing/SupportBannerDrafts.h"

namespace dezaz::meta {
namespace {

// A page of banners, and the stored drafts.
class SupporterRecordsFuzz final : public FuzzTarget {
    std::vector<std::string> Seeds() override {
        return {
            R"({"results":[{"id":7,"player":{"id":1,"avatar":{"current":"3"},"clan":{"tag":"a"}},"telegram_link":"@a",
                    "approval_date":"2026-01-01T10:00:00Z","reply_to":{"id":2},"reactions":{"heart":3},"my_reaction":"heart"}]})",
            R"([{"attributes":[{"Id":7,"$type":"Features.AdvanceSupporter.Runtime.InterfaceAdapter.Model.)"
            R"(Attributes.SupportIdAttribute, AdvanceSupporter.Runtime.InterfaceAdapter"}]}])"};
    }

    void Run(std::string_view input) override {
        ReadBannerDrafts(input);
        for (const SharedBanner& banner : ConvertToSupportBannerModels(JsonNode::Parse(input).ValueOr({}))) {
            // ConvertToSupportBannerModel fills reactions on each banner it returns, so the
            // optional has a value here. The first seed goes from heart 3 to 2 and back to 3.
            banner->reactions->SetMine("heart");
            for (const SocialMediaDto& social : banner->socials) WebAddressOf(social);
        }
    }
};

const FuzzRegistration supporterRecords("supporter_records", MakeFuzzTarget<SupporterRecordsFuzz>);

}  // namespace

}  // namespace dezaz::meta
