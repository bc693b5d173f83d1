#pragma once

#include "engine/host/testing/ScreenTest.h"
#include "standin/backend/StandIns.h"

namespace dezaz {

// The whole client, as ./play runs it, on stand-ins of its own:
//
//   StartAsGuest();
//   Player().Tap("shopTab");
//
// Nothing runs before a Start, so a test can script the backend and prepare the device first.
class ClientTest : public ScreenTest {
protected:
    // Loads the intro; the start-up then runs as the frames pass.
    void Start();
    // To the main menu, as a guest who has chosen his name and avatar.
    void StartAsGuest(const std::string& profileName = "نیلوفر");
    // Throws, with what is on the screen, when the main menu does not come.
    void AwaitMainMenu();
    // Runs frames until no request is under way.
    void AwaitReplies();
    // Ends the client and starts it again on the same device; the stand-ins run on.
    void Restart();

    standin::StandIns standIns;
    standin::Backend& backend = standIns.GetBackend();
};

}  // namespace dezaz
