#include "meta/matchentry/RunningServerMatch.h"

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "match/link/contract/Guid.h"

namespace dezaz::meta {

using data::Field;

bool HasStoredServerMatch() {
    const std::optional<std::string> client = match::ParseGuid(Field<data::ClientGuid>().value);
    return match::ParseGuid(Field<data::ZuraMatchId>().value) && client && *client != match::zeroGuid;
}

void ForgetServerMatch() {
    Field<data::ZuraMatchId>().SetValue("");
    Field<data::ClientGuid>().SetValue("");
}

Task<bool> CanUserRejoinToZura() {
    co_return false;
}

}  // namespace dezaz::meta
