#pragma once

#include <string>

#include "engine/base/Global.h"

namespace dezaz::match {

// The special challenge's part of the common configuration, kept unread until a match needs it.
class SpecialChallengeRemoteConfigCache {
public:
    static void SetRawJson(std::string text) { Global<SpecialChallengeRemoteConfigCache>().rawJson_ = std::move(text); }
    static const std::string& RawJson() { return Global<SpecialChallengeRemoteConfigCache>().rawJson_; }

private:
    std::string rawJson_;
};

}  // namespace dezaz::match
