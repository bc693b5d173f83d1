/*
 * Plays the main menu at random and checks that the player can always get back to it. Each seed
 * runs up to 12 rounds of 30 deeds, about a third of them by features and the rest by the player.
 * After each round ExpectAWayBackToTheMenu lets waits end, closes popups through their own buttons
 * and tries the menu. The features throw on purpose, with the text of monkeyFailure, and in the
 * end no other exception may have been logged.
 */
#include <random>

#include "classic/ui/Moderator.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/ErrorEventPresentationHandler.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Log.h"
#include "engine/graphics/Canvas.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/PopupRegistry.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "foundation/ui/testing/MenuTest.h"
#include "foundation/ui/toast/ToastController.h"

namespace dezaz::foundation {
namespace {

constexpr char monkeyFailure[] = "the monkey's failure";

// A player who does anything at any time, while features open, queue, close and fail.
class MonkeyTest : public MenuTest, public testing::WithParamInterface<int> {
protected:
    // From 0 to count - 1. The count must not be 0, which is why TapSomeButton leaves early when
    // there are no buttons.
    int Below(size_t count) { return static_cast<int>(random_() % count); }

    void TapSomeButton() {
        const auto buttons = Scene::FindAll<Button>();
        if (buttons.empty()) return;
        // It may be on another page of the strip, or scrolled away.
        const Vec2 place = Driver::PlaceOf(buttons[Below(buttons.size())]->GetObject());
        if (place.x >= 0 && place.x < 1080 && place.y >= 0 && place.y < 1920) Player().Tap(place);
    }

    void ActAsPlayer() {
        // Four times in six a button is picked, as a tap at a random point often hits nothing.
        switch (Below(6)) {
            case 0: return Player().Back();
            case 1: return Player().Tap(Vec2(Below(1080), Below(1920)));
            default: return TapSomeButton();
        }
    }

    void ActAsFeature() {
        // Queued callbacks may run after this method has returned, so they hold fail by value.
        const Action fail = [] { Fail(monkeyFailure); };
        const auto ask = [fail](data::Popup_Message& popup) {
            popup.Setup("", "", "!#", "!#", fail)->DisableBackgroundClose()->DisableBackButton();
        };
        // Its wait dies with the scene.
        const auto holdTurn = [](Action done) { Popups().GetCanvas()->RunAfter(2, done); };
        // A seed picks by position, so adding or moving an entry changes what every seed plays.
        const Action deeds[] = {
            [&] { ask(data::OpenMessagePopup()); },
            [&] { Popups().EnqueuePopup<data::Popup_Message>(Below(3), ask); },
            [&] { Popups().EnqueuePopup<Popup_DefaultPrefab>(Below(3), [fail](auto&) { fail(); }); },
            [&] { Popups().EnqueuePopup<BasePopup>(Below(3)); },
            [&] { Popups().EnqueueAction(Below(3), holdTurn); },
            [&] { Popups().EnqueueAction(Below(3), [fail](Action) { fail(); }); },
            [&] { Popups().CloseAllPopups(); },
            [&] { PopupRegistry::CloseAll(0.1f, fail); },
            [&] { data::Overlay().StartShowingLoadingOverlay("", 1, fail); },
            [&] { data::Overlay().StopShowingLoadingOverlay(); },
            [&] { Toast("toast"); },
            [&] { ServiceLocator::Find<classic::Moderator>().AddModerator("hello", fail, Sprite(), Below(2)); },
            [&] { Events().Propagate(data::CouldntGetDataFromServerEvent(), nullptr); },
            [&] { Events().Propagate(GoToShopEvent(), nullptr); },
            [&] { Events().Propagate(ChangePageEvent(Below(5)), nullptr); },
            [&] { SceneController().RequestToChangeSlideToMetaHome(); },
            [&] { SceneController().RequestToChangeSceneToMeta(); },
            [&] {
                // Asks for nothing itself: the refusal waits for the next request for this player,
                // which a later deed may cause.
                backend.AnswerOnce(Format("/api/player/{}/", data::Field<data::ID>().value),
                                   standin::Reply::Refusal(500, "down"));
            },
        };
        RunLoggingFailure(deeds[Below(std::size(deeds))]);
    }

    // By nothing but what a player can do, once the features' waits have ended.
    void ExpectAWayBackToTheMenu() {
        // A feature may have put the overlay up, and taking it down is not up to the player.
        data::Overlay().StopShowingLoadingOverlay();
        AwaitReplies();
        // The rooms have screens of their own, which lie over the menu and are no popups.
        if (Scene::Name() != "Meta" || IsShown("RoomListView") || IsShown("RoomLobbyView")) {
            LoadPlayer();
            OpenMenu();
        }
        // Each try gives 2.5 seconds, more than the 2 for which holdTurn keeps the queue. With no
        // popup open but some still queued, the loop just waits for the next.
        for (int tries = 0; tries < 60; ++tries) {
            RunFor(2.5);
            const Page* popup = Popups().CurrentPopup();
            if (!popup && !Popups().HasQueuedPopups()) break;
            if (!popup) continue;
            // One tap a try, on the first of these that is there and active; the next try sees
            // what the tap has led to.
            for (const char* name : {"closeMenu", "confirm", "yesButton", "closeButton"}) {
                const SceneObject* button = popup->GetObject().Find(name);
                if (!button || !button->IsActiveInHierarchy()) continue;
                Player().Tap(Driver::PlaceOf(*button));
                break;
            }
        }
        // A failure here leaves only this method, so the test's loop asks HasFatalFailure before
        // another round.
        ASSERT_FALSE(Popups().CurrentPopup() || Popups().HasQueuedPopups()) << Driver::Dump();
        // An empty screen is not enough: the menu has to open within a second to show that it
        // takes taps again.
        Player().Tap("menuButton");
        Player().WaitFor("logout", 1);
        Player().Back();
    }

    std::mt19937 random_{static_cast<unsigned>(GetParam())};
};

TEST_P(MonkeyTest, NothingLeavesTheScreenBlocked) {
    LoadPlayer();
    OpenMenu();
    for (int round = 0; round < 12 && !HasFatalFailure(); ++round) {
        for (int deed = 0; deed < 30; ++deed) {
            Below(3) == 0 ? ActAsFeature() : ActAsPlayer();
            // Half of the time no frame passes, so that deeds collide within one frame; otherwise
            // up to 39 do.
            Step(Below(2) ? 0 : Below(40));
        }
        ExpectAWayBackToTheMenu();
    }
    for (const std::string& text : TakeExceptions()) EXPECT_EQ(text, monkeyFailure);
}

// The end of the range is left out, so the seeds are 1 to 4.
INSTANTIATE_TEST_SUITE_P(Seeds, MonkeyTest, testing::Range(1, 5));

}  // namespace

}  // namespace dezaz::foundation
