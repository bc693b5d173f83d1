#pragma once

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "engine/json/JsonNode.h"
#include "foundation/startup/CommonConfigDto.h"

namespace dezaz::data {

// Obtains the common configuration and spreads it over the places where the client reads it.
namespace CommonConfigDataCollector {

// From the cache, inside the call, while that is current.
void GetCommonServerConfig(Action onComplete, Callback<const std::string&> onFail);
// The backend's reply as it is now, for the entries that are never cached. It sets the clock too, which a start on the
// cached configuration has no other way to do.
Task<JsonNode> FetchCurrentConfiguration();
void ProcessCommonData(const Action& onComplete, const foundation::CommonConfigDto& commonConfigDto);
// Answers true when the start-up must stop for an update; an optional one waits for the player's choice.
void HandleForceUpdateIfItsNeccessary(Callback<bool> mustForceUpdate);

// The server's message popups of the configuration processed last.
std::vector<foundation::MessagePopupFromServer>& PopupsList();

}  // namespace CommonConfigDataCollector

}  // namespace dezaz::data
