#pragma once

namespace dezaz::foundation {

// Global<BackKeyClaim>(): a screen that lies over the menu without being a popup takes a press of the back key for
// itself, during the updates of the frame in which the key goes down. The pages and the state then pass it over, until
// the key is let go.
struct BackKeyClaim {
    bool isTaken = false;
};

}  // namespace dezaz::foundation
