#pragma once

#include "data/services/presets/WalletResponseDeserializer.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::data {

struct GetWalletResponseData : server::IData {
    explicit GetWalletResponseData(const JsonNode& reply);

    data::WalletResponseDeserializer WalletResponseDeserializer;
};

// Refreshes the player's currencies and inventories; they are stored before the success callback runs.
struct GetWalletRequest final : server::GeneralPurposeMainServerRequest<GetWalletResponseData> {
    GetWalletRequest() : GeneralPurposeMainServerRequest(Get("/api/player/wallet/")) {}
};

}  // namespace dezaz::data
