#pragma once

#include <string>

namespace dezaz::standin {

struct ReturnReport {
    // Empty when the match ended and the copies agreed throughout.
    std::string fault;
    int cuts = 0;
    int cutHosts = 0;
    int comparisons = 0;
};

// Twelve agents play a match over real sockets: eleven players, and a game master in even matches or a watcher in odd
// ones. Again and again one of them, often the host, is killed and started anew. The seed fixes the cards and who is
// cut when; the sockets' timing it cannot. Runs an Engine of its own.
ReturnReport PlayMatchWithReturns(int seed);

}  // namespace dezaz::standin
