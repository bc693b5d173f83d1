/*
 * Prepares a guest with a completed tutorial and gives the screen tests short ways to open the
 * list, retype a field and let the client come to rest.
 */
#pragma once

#include "app/testing/ClientTest.h"
#include "engine/ui/widgets/TextInput.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/tutorial/RoomTutorialService.h"

namespace dezaz::rooms {

// The main menu of a player who knows the rooms already.
class RoomScreensTest : public ClientTest {
protected:
    RoomScreensTest() {
        StartAsGuest();
        AwaitReplies();
        Tutorial().Complete();
    }

    void OpenList() { Settle({"roomButton"}); }
    // For a field that already has text: it is emptied before Fill enters the new value.
    void Retype(std::string_view field, std::string text) {
        Player().WaitFor(field).GetComponentInChildren<TextInput>()->SetText({});
        Fill(field, std::move(text));
    }
    // A reply may set off another request, so one wait is not enough. Three rounds of waiting and
    // 0.2 seconds of running cover such chains.
    void Settle(std::initializer_list<std::string_view> taps = {}) {
        Play(taps);
        for (int round = 0; round < 3; ++round) {
            AwaitReplies();
            RunFor(0.2f);
        }
    }
};

}  // namespace dezaz::rooms
