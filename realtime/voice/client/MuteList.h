#pragma once

#include <map>
#include <string>

namespace dezaz::realtime {

// Whom this player must not hear. It goes by user id and not by speaker, so that nobody becomes audible by coming
// late or by connecting again.
class MuteList {
public:
    void SetAll(bool muted) {
        mutesOthers_ = muted;
        exceptions_.clear();
    }
    void Set(const std::string& userId, bool muted) { exceptions_[userId] = muted; }

    bool Mutes(const std::string& userId) const {
        const auto found = exceptions_.find(userId);
        return found == exceptions_.end() ? mutesOthers_ : found->second;
    }

private:
    bool mutesOthers_ = false;
    std::map<std::string, bool> exceptions_;
};

}  // namespace dezaz::realtime
