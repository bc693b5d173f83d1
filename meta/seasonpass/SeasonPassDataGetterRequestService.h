/*
 * Fetches the season's three JSON documents and keeps them as public members.
 */
#pragma once

#include "data/services/cache/ServerDocuments.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

class SeasonPassDataGetterRequestService final : public Object, public foundation::Service {
public:
    // Fails too while no season is running.
    void SendSeasonPassDataGetterRequest(Action onSuccess, Action onFailure) {
        data::ReportOutcome(Load(), onSuccess, onFailure);
    }

    // Load fills these one by one, so read them after onSuccess and not while a load is running.
    JsonNode season, detail, playerStatus;

private:
    Task<> Load();
};

}  // namespace dezaz::meta
