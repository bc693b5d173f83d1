#pragma once

#include "server/account/SingleUserDataResponseData.h"

namespace dezaz::classic {

// The player's profile as a match has left it.
struct MatchResultRequest final : server::ProfileRequest {
    MatchResultRequest() : server::ProfileRequest(Get("/api/match/result/history/")) {}
};

}  // namespace dezaz::classic
