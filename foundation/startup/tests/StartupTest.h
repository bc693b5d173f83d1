/*
 * Gives the tests of the start a client with short ways to override the backend's configuration,
 * count requests and test popups. Overrides go into the backend's world, so they count from the
 * next configuration it builds.
 */
#pragma once

#include "app/testing/ClientTest.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/device/RecordingDevice.h"
#include "engine/loop/Application.h"
#include "engine/scene/Scene.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/startup/standin/Configuration.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::foundation {

class StartupTest : public ClientTest {
protected:
    static constexpr char configurationPath[] = "/api/common/configuration/";

    size_t Asked(const std::string& path) const { return backend.Requests(path).size(); }
    void SetMember(std::string_view key, JsonNode value) {
        // The lock is a temporary that lasts until the end of the statement, so it covers the
        // whole change.
        standin::SetConfigurationMember(*backend.Lock(), key, std::move(value));
    }
    void SetEntry(std::string_view name, JsonNode config) {
        standin::SetConfigurationEntry(*backend.Lock(), name, std::move(config));
    }
    static bool HasQuit() { return Global<Application>().quitRequested; }

    // Waits for the popup, and checks that neither the back key nor the background gets the player past it.
    void AwaitBlockingPopup(std::string_view text) {
        Player().WaitFor(text);
        Player().Wait(1);
        Player().Back();
        Player().Tap(Vec2{20, 20});
        // A popup that was wrongly dismissed needs time to vanish; checked at once, it could still
        // be showing.
        Player().Wait(1);
        EXPECT_TRUE(IsShown(text));
    }
};

}  // namespace dezaz::foundation
