/*
 * Checks that two other offer formats are still read as expected: a reply with one starter pack
 * whose items are told apart by name, and an authored look that is imported, generated again and
 * read as part of an offer.
 */
#include "shop/offers/advanced/ALOModel.h"
#include "shop/offers/advanced/ALOModelJsonCreator.h"
#include "shop/offers/special/StarterPackRequest.h"
#include "shop/payment/testing/PaymentTest.h"

namespace dezaz::shop::offers {
namespace {

using OlderOfferFormatsTest = PaymentTest;

TEST_F(OlderOfferFormatsTest, TheSingleStarterPackKnowsItsItemsByTheirNames) {
    const StarterPackResponse reply(*JsonNode::Parse(R"({"items": [
        {"amount": 70, "currency": {"type": 3, "name": "Gem"}},
        {"currency": {"type": 4, "name": "chair_1"}},
        {"currency": {"type": 0, "name": "avatar_7", "image": {"id": "7"}}}]})"));
    EXPECT_EQ(reply.offer.AmountOf("gem"), 70);
    // The gems count as an amount and take no row. The chair and the avatar get one each, so the
    // avatar is the first entry of the second row.
    ASSERT_EQ(reply.offer.Rows().size(), 2u);
    EXPECT_EQ(reply.offer.Rows()[1][0].imageId, "7");
}

TEST_F(OlderOfferFormatsTest, AnAuthoredLookIsReadBackWithoutWhatTheClientFillsIn) {
    ALOModelJsonCreator creator;
    creator.input = R"({"Title_Info": {"Title": "Night"}, "reward_info": null, "payment_info": {"Sku": "x"}})";
    creator.ImportJson();
    creator.GenerateJson();
    const JsonNode look = *JsonNode::Parse(creator.output);
    // The input had a sku, which must not end up in the generated look.
    EXPECT_FALSE(look["payment_info"].Contains("sku"));
    JsonNode record{{"start_offer_at", "1"}, {"end_offer_at", "2"}};
    // The look is placed where the reader expects it inside a whole offer record, so the title
    // makes the full round trip.
    record.Set("advanced_offer_shop_package", JsonNode::Object()).Set("image", look);
    EXPECT_EQ(ALOModel::Read(record).TitleText, "Night");
}

}  // namespace
}  // namespace dezaz::shop::offers
