#pragma once

#include "meta/supporters/older/SupporterRowData.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {

struct GetSupportersDataResponseData : server::IData, SupporterResponse {
    explicit GetSupportersDataResponseData(const JsonNode& reply);
};

// Its rows have neither origin nor theme.
struct GetSpecificSupporterDataResponseData : GetSupportersDataResponseData {
    explicit GetSpecificSupporterDataResponseData(const JsonNode& reply);
};

// The last of the unused packages. Without one the row is empty, and counts as used.
struct GetSelfSupporterResponseData : server::IData, SupporterResponse {
    explicit GetSelfSupporterResponseData(const JsonNode& reply);
};

// The same row, but always used and without a theme.
struct PostSupporterDataResponseData : GetSelfSupporterResponseData {
    explicit PostSupporterDataResponseData(const JsonNode& reply);
};

struct GetSupportersDataRequest final : server::GeneralPurposeMainServerRequest<GetSupportersDataResponseData> {
    GetSupportersDataRequest() : GeneralPurposeMainServerRequest(Get("/api/supporter/")) {}
};

struct GetSpecificSupporterDataRequest final
    : server::GeneralPurposeMainServerRequest<GetSpecificSupporterDataResponseData> {
    explicit GetSpecificSupporterDataRequest(int supporterId)
        : GeneralPurposeMainServerRequest(Get(server::Link("/api/player/{}/support_package", supporterId))) {}
};

struct GetSelfSupporterRequest final : server::GeneralPurposeMainServerRequest<GetSelfSupporterResponseData> {
    GetSelfSupporterRequest() : GeneralPurposeMainServerRequest(Get("/api/player/support_package/")) {}
};

// A package that is posted as not visible is given up.
struct PostSupporterDataRequest final : server::GeneralPurposeMainServerRequest<PostSupporterDataResponseData> {
    PostSupporterDataRequest(int packageId, const SupporterRowData& supporterRowData, bool visible);
};

}  // namespace dezaz::meta
