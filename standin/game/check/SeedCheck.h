#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "match/link/api/Message.h"
#include "match/link/contract/EndResponses.h"

namespace dezaz::standin::game {

// Plays matches without sockets, at tables of every size: with computer players alone, with people who are silent or
// are cut off, and with a restless game master. Every message is held against the secrets, and every match is played
// twice.
struct SeedCheck {
    static SeedCheck Run(int seedCount);

    // The rules' messages that no match has sent.
    std::vector<std::string> UnsentTypes() const;
    std::string Summary() const;

    std::vector<std::string> problems;
    std::set<std::pair<match::Envelope, const TypeInfo*>> sent;
    // These two are of the matches among computer players.
    std::map<match::WinnerSide, int> wins;
    std::vector<double> minutes;
};

}  // namespace dezaz::standin::game
