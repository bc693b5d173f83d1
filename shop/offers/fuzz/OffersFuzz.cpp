/*
 * Feeds arbitrary text to the shop's readers of offers, refusals, return links, payloads and
 * prices, to show up input that they cannot cope with. Seeds gives well-formed examples to start
 * from, and Run hands one input to the readers in turn, first as raw text and then as parsed JSON.
 * No result is kept or compared: what counts is that the reading, and the few calls made on what
 * was read, come to an end.
 */
#include "engine/fuzz/FuzzTarget.h"
#include "engine/loop/Engine.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "shop/api/ReadEach.h"
#include "shop/legacy/ShopPackageReader.h"
#include "shop/legacy/VideoRequests.h"
#include "shop/offers/advanced/ALOModel.h"
#include "shop/offers/special/SpecialOfferData.h"
#include "shop/offers/starter/StarterPackPackage.h"
#include "shop/payment/PurchaseWithoutCashRequest.h"
#include "shop/payment/ShopPackageModel.h"
#include "shop/payment/library/PayPageVisits.h"
#include "shop/payment/library/StoreConnector.h"

namespace dezaz::shop::offers {
namespace {

// The backend's lists of offers and its refusals, and the texts that come back from a store or a pay page.
class OffersFuzz final : public FuzzTarget {
public:
    // Members are built before this body runs, so engine_ already exists when the locator is
    // initialised and the installer is run.
    OffersFuzz() {
        foundation::ServiceLocator::Init();
        foundation::InstallerRegistration::Create("DataManager_ServiceInstaller")->Install();
    }

private:
    std::vector<std::string> Seeds() override {
        // Shared by two seeds. Each seed's tail closes what its head leaves open: one brace for
        // the starter pack, two for the advanced offer, whose items lie one level deeper.
        const std::string items = R"("items":[{"amount":5,"unit":{"name":"Gem"},"currency":{"type":0,"name":"coin"}}])";
        return {R"([{"id":1,"type":4,"remaining_time":9,"price":5.5,"discount":0.3,"expired_at":7,"market":[1],)"
                R"("badge":{"image":{}},"config":{"colorTheme":"Blue"},)" +
                    items + "}]",
                R"([{"start_offer_at":"1","end_offer_at":"2","next_offer_time":"3","advanced_offer_shop_package":)"
                R"({"display_price":2.5,"image":{"reward_info":{}},)" +
                    items + "}}]",
                R"({"code":"out_of_stock","detail":"a"})",
                "dravok://payment?hasError=true",
                "۱۲,۰۰۰ تومان",
                payment::ToDeveloperPayload(payment::ShopPackageType::DailyGift)};
    }

    void Run(std::string_view input) override {
        payment::PayPageVisits::ReadReturnLink(input);
        payment::FromDeveloperPayload(input);
        payment::myketTraits.PriceInRials(input);
        payment::PurchaseWithoutCashRequest::ReadRefusal(payment::ShopPackageType::DailyGift, std::string(input));

        // Text that does not parse becomes a default node, so the readers below still run on it.
        const JsonNode reply = JsonNode::Parse(input).ValueOr({});
        for (const auto& pack : ReadEach(reply.Items(), "pack", StarterPackPackage::Read)) pack.TotalOf("coin");
        for (const auto& offer : ReadEach(reply.Items(), "offer", SpecialOfferData::Read)) offer.Rows();
        ReadEach(reply.Items(), "offer", ALOModel::Read);
        legacy::ReadLimitedOffers(reply, 1);
        legacy::ReadRegularPackages({{"shop", reply}}, 1);
        // This response is built from arrays alone; a reply of another shape skips it.
        if (reply.IsArray()) legacy::GetVideoRewardPackageDetailResponse{reply};
    }

    Engine engine_;
};

const FuzzRegistration offerReplies("offers", MakeFuzzTarget<OffersFuzz>);

}  // namespace
}  // namespace dezaz::shop::offers
