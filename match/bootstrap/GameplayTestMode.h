#pragma once

#include "engine/base/Global.h"

namespace dezaz::match {

// Whether a developer tool, and not a server, has started the match on the table.
class GameplayTestMode {
public:
    static bool IsActive() { return Global<GameplayTestMode>().isActive_; }
    static void MarkTestStart() { Global<GameplayTestMode>().isActive_ = true; }
    static void MarkServerStart() { Global<GameplayTestMode>().isActive_ = false; }

private:
    bool isActive_ = false;
};

}  // namespace dezaz::match
