/*
 * Base for tests that play at an offline table with the real client. SitDown must come first,
 * since Copy and Table look up objects in the scene it loads; after that a test lets time pass
 * with WatchUntil or taps a seat's controls.
 */
#pragma once

#include "app/testing/ClientTest.h"
#include "classic/boards/PlayerInfoPresenter.h"
#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/model/GameModel.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/Timer.h"
#include "classic/ui/testing/TablePlayer.h"
#include "devtools/harnesses/TestMonoBehaviour.h"
#include "engine/base/Global.h"
#include "engine/scene/Scene.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::devtools {

// The whole client at an offline classic table.
class OfflineTableTest : public ClientTest {
protected:
    OfflineTableTest() { StartAsGuest(); }

    void SitDown(OfflineTableSetup setup) {
        // Set before the load, so that the scene finds it when it starts.
        Global<OfflineTableSetup>() = std::move(setup);
        Scene::Load("DevClassicMatch");
        Step(2);
    }

    static classic::GameModel& Copy(int seat) { return Scene::Find<TestMonoBehaviour>()->Copy(seat); }
    static classic::MainGamePresenterManager& Table() { return *Scene::Find<classic::MainGamePresenterManager>(); }

    // Without a tap, and in long frames.
    void WatchUntil(const std::function<bool()>& condition) {
        for (int frame = 0; !condition(); ++frame) {
            // The limit is 20,000 frames of 0.2 seconds, or 4,000 seconds of the match. A
            // condition that already holds takes no frame.
            if (frame == 20'000) Fail("The match never got there:\n{}", Driver::Dump());
            engine->Step(0.2f);
        }
    }

    void TapOnBoard(int seat, std::string_view control = "selectButton") {
        Player().Tap(Driver::PlaceOf(*Table().Boards().GetPlayerPresenter(seat)->GetObject().Find(control)));
    }
};

}  // namespace dezaz::devtools
