#pragma once

#include "server/account/testing/AccountTest.h"

namespace dezaz::foundation {

// The real root and the stand-in backend, without the start-up flow.
class MenuTest : public server::AccountTest {
protected:
    // Signs in and loads the user model, as the start-up does before the menu.
    void LoadPlayer();
    // Loads the main menu and lets it come to rest.
    void OpenMenu();
};

}  // namespace dezaz::foundation
