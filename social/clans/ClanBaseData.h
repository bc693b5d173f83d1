#pragma once

#include "data/services/cache/ServerDocuments.h"
#include "foundation/locator/Service.h"

namespace dezaz::social {

// The rules and prices that hold for all clans.
class ClanBaseData final : public Object, public foundation::Service {
public:
    // Completes at once while clans are switched off.
    void SendClanBaseDataRequest(Action onComplete, Action onFailure) {
        data::ReportOutcome(Load(), onComplete, onFailure);
    }

    JsonNode configuration, clanTypes, tagTypes, twoLetterExtensions, threeLetterExtensions;

private:
    Task<> Load();
    std::string ExtensionsLink(int letterCount) const;
};

}  // namespace dezaz::social
