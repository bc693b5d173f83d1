#pragma once

#include "match/link/contract/Guid.h"

namespace dezaz::match {

// Who sends, in which match. The link fills both in.
struct GeneralGameRequestModel {
    std::string matchGuid = zeroGuid;
    std::string requesterGuid = zeroGuid;
};

}  // namespace dezaz::match
