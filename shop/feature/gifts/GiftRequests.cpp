/*
 * Reads the server's reply on received gifts into a page of models, one per record.
 */
#include "shop/feature/gifts/GiftRequests.h"

#include "engine/base/Log.h"
#include "shop/feature/catalogue/PackageAdapter.h"

namespace dezaz::shop::packages {

// A count of 0 ends the reading before the results are looked at.
ReceivedGiftsPageModel::ReceivedGiftsPageModel(const JsonNode& node) : totalReceivedGifts(node["count"].AsInt()) {
    if (totalReceivedGifts == 0) return;
    for (const JsonNode& record : node["results"].Items()) {
        const JsonNode& sender = record["from_player"];
        ReceivedGiftModel gift{record["id"].AsInt(),
                               ShopPackageModel(),
                               {sender["id"].AsInt(), sender["velkor_id"].AsString(), sender["profile_name"].AsString(),
                                sender["avatar"]["current"].AsString()}};
        // Only the package is read under this guard. If that throws, the failure is logged and the
        // gift still joins the page with its id and sender.
        RunLoggingFailure([&] {
            if (auto package = CreateShopPackageModel(record["shop_package"], PackageSource::Gift))
                gift.shopPackageModel = *package;
        });
        currentPageGifts.push_back(std::move(gift));
    }
}

}  // namespace dezaz::shop::packages
