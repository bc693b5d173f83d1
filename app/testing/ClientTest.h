#pragma once

#include <source_location>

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
    using EngineTest::Await;
    // For what a socket brings: keeps to real time. Throws, with what is on the screen, when it does not come.
    void Await(const std::function<bool()>& condition, std::source_location caller = std::source_location::current());
    // Runs frames until no request is under way.
    void AwaitReplies();
    // Ends the client and starts it again on the same device; the stand-ins run on.
    void Restart();
    // Every way into an account leads through the intro to the main menu.
    void AwaitRestart();

    // Taps each in turn, however long it takes to come.
    void Play(std::initializer_list<std::string_view> targets);
    void Fill(std::string_view field, std::string text);
    // With the one-time code that the backend has last sent to this number or address.
    void FillCode(std::string_view field, std::string_view recipient);

    standin::StandIns standIns;
    standin::Backend& backend = standIns.GetBackend();
};

}  // namespace dezaz
