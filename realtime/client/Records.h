#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "engine/base/Result.h"

namespace dezaz::realtime {

// Gets the answer to a request, once, on the main thread. It may be left empty.
template <class T = void>
using Reply = Callback<Result<T>>;

struct Session {
    std::string token;
    std::string userId;
    std::string username;
};

struct UserPresence {
    std::string userId;
    std::string username;
};

struct MatchRecord {
    std::string id;
    std::vector<UserPresence> presences;
};

struct MatchState {
    std::string matchId;
    int opCode = 0;
    std::string text;
    // Absent when the service itself speaks.
    std::optional<UserPresence> sender;
};

struct MatchPresenceEvent {
    std::string matchId;
    std::vector<UserPresence> joins;
    std::vector<UserPresence> leaves;
};

struct MatchmakerRequest {
    std::string query;
    int minCount = 0;
    int maxCount = 0;
    std::map<std::string, std::string> stringProperties;
    std::map<std::string, double> numericProperties;
};

struct MatchmakerMatched {
    std::string ticket;
    // Admits to the match once.
    std::string token;
};

struct StoredObjectPage {
    std::vector<std::string> values;
    // Empty on the last page.
    std::string cursor;
};

}  // namespace dezaz::realtime
