#include "engine/base/Global.h"

#include <vector>

namespace dezaz {
namespace {

std::vector<Action>& CleanUps() {
    static auto* cleanUps = new std::vector<Action>;
    return *cleanUps;
}

}  // namespace

void AtEngineEnd(Action cleanUp) {
    CleanUps().push_back(std::move(cleanUp));
}

void DestroyGlobals() {
    // A destructor may bring an already destroyed global back; it then joins the list again.
    while (!CleanUps().empty()) {
        const Action cleanUp = std::move(CleanUps().back());
        CleanUps().pop_back();
        cleanUp();
    }
}

}  // namespace dezaz
