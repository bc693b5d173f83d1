/*
 * Defines the parameterless request that fetches the match configuration and reads the reply into
 * MatchConfigurationData.
 */
#pragma once

#include "meta/matchentry/MatchConfigurationData.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {

struct GetMatchConfigRequest final : server::GeneralPurposeMainServerRequest<MatchConfigurationData> {
    GetMatchConfigRequest() : GeneralPurposeMainServerRequest(Get("/api/match/configuration/")) {}
};

}  // namespace dezaz::meta
