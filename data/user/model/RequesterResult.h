#pragma once

#include <string>

namespace dezaz::data {

// The outcome of a request that changes the profile.
struct RequesterResult {
    static RequesterResult Success() { return {true, "", 200}; }
    static RequesterResult Refusal() { return {false, "", 400}; }

    bool HasSucceeded() const { return hasSucceeded; }

    bool hasSucceeded = false;
    std::string message;
    int resultCode = 0;
};

}  // namespace dezaz::data
