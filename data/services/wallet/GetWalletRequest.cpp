/*
 * Builds the response from the reply through a helper, so that the log line is written before the
 * deserializer reads anything.
 */
#include "data/services/wallet/GetWalletRequest.h"

#include "engine/base/Log.h"

namespace dezaz::data {
namespace {

WalletResponseDeserializer UpdateWallet(const JsonNode& reply) {
    Log::Info("UPDATING WALLET");
    return WalletResponseDeserializer(reply);
}

}  // namespace

GetWalletResponseData::GetWalletResponseData(const JsonNode& reply) : WalletResponseDeserializer(UpdateWallet(reply)) {}

}  // namespace dezaz::data
