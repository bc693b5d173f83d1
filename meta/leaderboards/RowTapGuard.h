#pragma once

#include "engine/base/DateTime.h"

namespace dezaz::meta {

// Lets a row open its player's card once in three seconds.
class RowTapGuard {
public:
    bool IsAllowedToClickAgain();

private:
    DateTime lastClickedRowTick_;
};

}  // namespace dezaz::meta
