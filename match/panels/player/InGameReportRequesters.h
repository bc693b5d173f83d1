#pragma once

#include <string>
#include <vector>

#include "engine/async/Task.h"
#include "foundation/locator/Service.h"

namespace dezaz::match {

struct InGameReportOption {
    int Id = 0;
    std::string Uuid;
    std::string Name;
    // What a report names the reason by.
    int Index = 0;
    std::string Description;
};

struct SubmitReportDto {
    std::vector<int> Reasons;
    // Server ids. The backend knows the reporter by his token.
    int Reported = 0;
    std::string Reporter;
    std::string Description;
};

class InGameReportOptionsGetterRequestService : public foundation::Service {
public:
    // The reasons that fit a player, or the game master. What cannot be fetched is left out, and tried again next time.
    virtual Task<std::vector<InGameReportOption>> GetOrSendRequest(bool isIncludeGod) = 0;
};

class InGameReportSubmitRequesterService : public foundation::Service {
public:
    // Whether the backend has accepted it.
    virtual Task<bool> SendRequest(SubmitReportDto report, std::string matchId) = 0;
};

}  // namespace dezaz::match
