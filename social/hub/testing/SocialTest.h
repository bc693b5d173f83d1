/*
 * Starts a client as a guest, waits for its social socket and gives the social tests their shared
 * steps. The constructor stores the own player id in me, which Befriend and the tests use as one
 * side of a friendship or message.
 */
#pragma once

#include "app/testing/ClientTest.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Strings.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "social/hub/link/SocketIOManager.h"
#include "social/hub/standin/Friendships.h"
#include "standin/backend/SamplePlayers.h"
#include "standin/socketio/SocketSpace.h"

namespace dezaz::social {

// A guest on the main menu whose social socket is up.
struct SocialTest : ClientTest {
    SocialTest() {
        StartAsGuest();
        me = data::OwnPlayerId();
        AwaitSocket();
    }

    void AwaitSocket() {
        Await([] { return SocialSocket().Subscribed(); });
        // Replies still under way are awaited too, so that they do not arrive amid a test's first
        // steps.
        AwaitReplies();
    }
    void OpenTab(std::string_view tab) {
        Play({"socialTab"});
        RunFor(1);
        Play({tab});
        AwaitReplies();
        RunFor(0.1);
    }
    void Befriend(int count) {
        // The temporary lock ends with the statement, so the world is saved after each friendship.
        for (int index = 0; index < count; ++index)
            standin::Befriend(*backend.Lock(), me, standin::SamplePlayerId(index));
    }
    std::string NameOf(int playerId) { return backend.Lock()->players.Get(playerId)["profile_name"].AsString(); }
    static bool IsBlocked() { return data::Overlay().IsLoadingOverlayBeingShown(); }

    int me = 0;
};

}  // namespace dezaz::social
