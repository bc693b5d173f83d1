#pragma once

#include "standin/game/rules/Match.h"

namespace dezaz::standin::game {

// Hears every message of one match, and tells when one reaches somebody who may not have it.
class SecretsWatch {
public:
    bool Allows(const Delivery& delivery, const Match& rules);

private:
    bool AllowsLive(const Delivery& delivery, const Match& rules);

    // By the address of the record, which a repeat shares.
    std::map<const void*, Delivery> sent_;
    bool isVoteSecret_ = false;
};

}  // namespace dezaz::standin::game
