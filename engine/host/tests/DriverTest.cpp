/*
 * Runs short scripts against a screen built to defeat them, and checks that the error of each one
 * tells why it failed.
 */
#include "engine/host/Script.h"
#include "engine/host/testing/ScreenTest.h"

namespace dezaz {
namespace {

class DriverTest : public ScreenTest {
protected:
    // Empty when the script succeeds, in which case the search for a reason fails the test.
    std::string FailureOf(std::string_view script) {
        Driver driver = Player();
        try {
            RunScript(driver, script);
            return "";
        } catch (const Error& error) {
            return error.what();
        }
    }
};

TEST_F(DriverTest, WhatAPlayerCouldNotDoFailsWithTheReason) {
    // The lid comes after the covered button and is larger, so it takes the tap. Its path starts
    // with TestScreen1 because this is the fixture's first screen.
    Show(R"(<Button name="covered" size="100"/><Image name="lid" size="200"/><Button name="away" size="100" x="900"/>
            <CanvasGroup alpha="0"><Button name="faded" size="100" y="300"/></CanvasGroup>)");
    const std::pair<const char*, const char*> cases[] = {
        {"tap covered", "would hit TestScreen1/lid"},
        {"tap lid", "nothing there listens"},
        {"tap away", "off the screen"},
        {"tap faded", "is shown"},
        {"type a", "No input has the keyboard"},
        {"wait soon", "1 number"},
        {"dance", "no such step"},
    };
    for (const auto& [script, reason] : cases)
        EXPECT_NE(FailureOf(script).find(reason), std::string::npos) << FailureOf(script);
}

}  // namespace
}  // namespace dezaz
