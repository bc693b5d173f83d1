#pragma once

#include "meta/spectating/RevuzUvItemDto.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {

// One page of running matches.
struct RevuzUvGetMatchsResponse {
    RevuzUvGetMatchsResponse(const JsonNode& reply, revuzUvApiType matchType, DateTime now);

    std::vector<RevuzUvItemDto> Items;
    // The address of the following page; empty after the last.
    std::string Next;
};

// The path of a page's address, whichever of the two schemes either has. Empty unless it lies on the backend, since the
// request carries the player's token.
std::string PathOfPage(const std::string& address, const std::string& baseUrl);

class RevuzUvGetMatchsRequest final : public server::GeneralPurposeMainServerRequest<RevuzUvGetMatchsResponse> {
public:
    // Without a path, the first page.
    RevuzUvGetMatchsRequest(revuzUvApiType matchType, const std::string& pagePath);

private:
    void ManageSucceedResponse(const JsonNode& node) override;

    revuzUvApiType matchType_;
};

}  // namespace dezaz::meta
