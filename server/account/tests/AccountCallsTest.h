#pragma once

#include "data/store/DataFields.h"
#include "server/account/testing/AccountTest.h"

namespace dezaz::server {

// Notes which callbacks of the account operations ran.
class AccountCallsTest : public AccountTest {
protected:
    static constexpr const char* number = "09121234567";

    // What the callbacks said since the last call, once all replies are in.
    std::string Heard() {
        AwaitReplies();
        return std::exchange(heard, "");
    }
    standin::Request LastAsked() const { return backend.Requests().back(); }

    std::string heard;
    const Action ok = [this] { heard += "ok"; };
    const Action fail = [this] { heard += "fail"; };
    const Callback<const std::string&> tell = [this](const std::string& text) { heard += text; };
};

}  // namespace dezaz::server
