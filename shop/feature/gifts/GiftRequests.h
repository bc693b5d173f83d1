/*
 * Describes the server calls around gifts: asking whether a player may be given a package, listing
 * the gifts received, and claiming one or all of them. Reply types build themselves from the JSON
 * node, while the two claims name no reply type. The list request asks for unclaimed gifts
 * (claimed=0) one page at a time.
 */
#pragma once

#include <optional>

#include "server/request/GeneralPurposeMainServerRequest.h"
#include "shop/feature/gifts/PlayerInfoUnityView.h"
#include "shop/packages/model/ShopPackageModel.h"

namespace dezaz::shop::packages {

struct CanGiftResponse {
    // True is the fallback, so a reply without the field counts as permission.
    explicit CanGiftResponse(const JsonNode& node) : canGift(node["can_gift"].AsBool(true)) {}
    bool canGift;
};

struct CanGiftRequest final : server::GeneralPurposeMainServerRequest<CanGiftResponse> {
    CanGiftRequest(const std::string& velkorId, int packageId)
        : GeneralPurposeMainServerRequest(Get(
              server::Link("/api/player/gift-purchase/can-gift/?velkor_id={}&package_id={}", velkorId, packageId))) {}
};

struct ReceivedGiftModel {
    // Identifies the gift itself, and is what ClaimGiftRequest needs; the sender's id is in
    // playerInfoModel.
    int id = 0;
    // Without items when it cannot be read; the gift can be claimed all the same.
    ShopPackageModel shopPackageModel;
    PlayerInfoModel playerInfoModel;
};

struct ReceivedGiftsPageModel {
    ReceivedGiftsPageModel() = default;
    explicit ReceivedGiftsPageModel(const JsonNode& node);

    std::vector<ReceivedGiftModel> currentPageGifts;
    // Counts the gifts of all pages, so it can exceed the size of currentPageGifts: 12 here may go
    // with 10 there.
    int totalReceivedGifts = 0;
};

struct ReceivedGiftsGetterRequest final : server::GeneralPurposeMainServerRequest<ReceivedGiftsPageModel> {
    // Pages count from 1.
    explicit ReceivedGiftsGetterRequest(int pageNumber)
        : GeneralPurposeMainServerRequest(
              Get(server::Link("/api/player/gifted-package/?g=received&claimed=0&page={}", pageNumber))) {}
};

struct ClaimGiftRequest final : server::GeneralPurposeMainServerRequest<> {
    explicit ClaimGiftRequest(int giftId)
        : GeneralPurposeMainServerRequest(Post(server::Link("/api/player/gifted-package/{}/claim/", giftId))) {}
};

struct ClaimAllGiftsRequest final : server::GeneralPurposeMainServerRequest<> {
    ClaimAllGiftsRequest() : GeneralPurposeMainServerRequest(Post("/api/player/gifted-package/claim-all/")) {}
};

}  // namespace dezaz::shop::packages
