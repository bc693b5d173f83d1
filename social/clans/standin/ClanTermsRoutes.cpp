/*
 * Builds the clan terms as JSON: emblems with help texts, the clan type with its prices, the tag
 * types and their extensions. The builders share one shape, a function from World to JsonNode, so
 * two tables can use them. clanTermsRoutes wraps them in AnswerWithTerms to serve GET requests,
 * and clanTermsContent lists the same builders by FeatureConfigType, so both give the same terms.
 */
#include "foundation/startup/standin/Configuration.h"
#include "social/clans/standin/ClanBook.h"
#include "social/clans/standin/ClanPrices.h"
#include "social/clans/standin/ClanWire.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin::clans {

namespace {

JsonNode ClanConfiguration(World& world) {
    JsonNode emblems = JsonNode::Array();
    for (int emblem = 1; emblem <= emblemCount; ++emblem) emblems.Add(EmblemToWire(world, emblem));
    // The texts spell out their numbers: 30 days of life, 90 at the longest, 7 to recover a tag.
    // They do not follow tagLifeDays, longestTagLifeDays or tagGraceSeconds, so a change there has
    // to be written here too.
    const JsonNode info{
        {"submit_tag_info",
         "تگ، دو یا سه حرف انگلیسی است که ۳۰ روز کنار نام همهٔ اعضای اتحاد دیده می‌شود."},
        {"extend_tag_info",
         "تگ را تا ۹۰ روز می‌توانید تمدید کنید. پس از پایان اعتبار، ۷ روز برای بازیابی آن فرصت دارید."},
        {"released_tag_info",
         "این تگ‌ها را اتحادهای دیگر رها کرده‌اند و می‌توانید یکی را برای اتحاد خود ثبت کنید."},
        {"cancel_tag_info",
         "با لغو تگ، اتحادهای دیگر می‌توانند آن را ثبت کنند و هزینهٔ آن برنمی‌گردد."},
        {"request_clan_info",
         "این بازیکنان می‌خواهند به اتحاد شما بپیوندند. فقط رئیس اتحاد به درخواست‌ها پاسخ می‌دهد."},
        {"clan_tag_state_info",
         "تا وقتی تگ اعتبار دارد، کنار نام اعضا دیده می‌شود. سه روز مانده به پایان، همین‌جا خبرتان می‌کنیم."}};
    // The 3 goes with clan_tag_state_info, which promises a notice three days before the end.
    return {{"initial_assets", emblems}, {"config", {{"info", info}, {"days_before_tag_expiration_to_show_alarm", 3}}}};
}

JsonNode ClanTypes(World& world) {
    const JsonNode type{{"id", 1},
                        {"name", "default"},
                        {"create_cost", foundingPrice.ToWire(world)},
                        {"change_name_cost", renamingPrice.ToWire(world)},
                        {"max_member_count", memberLimit}};
    return JsonNode::Array({type});
}

JsonNode ClanTagTypes(World& world) {
    JsonNode types = JsonNode::Array();
    for (const TagOffer& offer : tagOffers) {
        // Days go out as seconds: a life of 30 days becomes 30 * 86,400 = 2,592,000. Taking back
        // an expired tag costs extensionGems, the same as an ordinary extension.
        types.Add({{"id", offer.id},
                   {"characters_count", offer.letterCount},
                   {"cost", Lot{"gem", offer.gems}.ToWire(world)},
                   {"refresh_cost_after_expiration", Lot{"gem", offer.extensionGems}.ToWire(world)},
                   {"initial_expiration", tagLifeDays * secondsPerDay},
                   {"max_expiration_duration", longestTagLifeDays * secondsPerDay},
                   {"reliefe_period", tagGraceSeconds}});
    }
    return {{"count", types.Size()}, {"results", types}};
}

// The index is a template argument because AnswerWithTerms accepts only functions whose sole
// parameter is the World.
template <int offerIndex>
JsonNode ClanTagExtensions(World& world) {
    const TagOffer& offer = tagOffers[offerIndex];
    const JsonNode extension{{"id", offer.extensionId},
                             {"cost", Lot{"gem", offer.extensionGems}.ToWire(world)},
                             {"extend_duration", offer.extensionDays * secondsPerDay}};
    return {{"count", 1}, {"results", JsonNode::Array({extension})}};
}

template <JsonNode (*make)(World&)>
Reply AnswerWithTerms(World& world, const Request&) {
    return make(world);
}

// The paths name tag types 1 and 2 while the templates pick tagOffers 0 and 1, so the order of
// tagOffers must agree with the ids that ClanTagTypes sends.
const Routes clanTermsRoutes{
    {"GET /v1/api/clan/configuration/", Access::Player, AnswerWithTerms<ClanConfiguration>},
    {"GET /v1/api/clan/type/", Access::Player, AnswerWithTerms<ClanTypes>},
    {"GET /v1/api/clan/tag/type/", Access::Player, AnswerWithTerms<ClanTagTypes>},
    {"GET /v1/api/clan/tag/type/1/extension/", Access::Player, AnswerWithTerms<ClanTagExtensions<0>>},
    {"GET /v1/api/clan/tag/type/2/extension/", Access::Player, AnswerWithTerms<ClanTagExtensions<1>>},
};

// Here index 0 has to be the two-letter offer and index 1 the three-letter one.
const CachedContent clanTermsContent[] = {
    {data::FeatureConfigType::ClanConfigurationData, ClanConfiguration},
    {data::FeatureConfigType::ClanTypeData, ClanTypes},
    {data::FeatureConfigType::TagTypeData, ClanTagTypes},
    {data::FeatureConfigType::TwoLetterTagTypeExtensionData, ClanTagExtensions<0>},
    {data::FeatureConfigType::ThreeLetterTagTypeExtensionData, ClanTagExtensions<1>},
};

}  // namespace

}  // namespace dezaz::standin::clans
