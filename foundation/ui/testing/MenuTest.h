#pragma once

#include "engine/host/testing/ScreenTest.h"

namespace dezaz::foundation {

// The real root, with all its services, in bare scenes, so that no start-up flow runs.
class MenuTest : public ScreenTest {
protected:
    MenuTest();

    // Loads the main menu and lets it come to rest.
    void OpenMenu();
};

}  // namespace dezaz::foundation
