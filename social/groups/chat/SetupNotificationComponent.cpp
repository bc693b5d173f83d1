/*
 * Keeps the strip in step with the lobbies that the server lists for the open group. The start and
 * the socket's events lead to Execute, which asks for the lobbies, and Announce then picks the
 * latest and decides whether the strip shows. When a lobby has gone, the strip is hidden at once,
 * before the answer is in.
 */
#include "social/groups/chat/SetupNotificationComponent.h"

#include <algorithm>

#include "data/store/OwnPlayerId.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/OpenGroup.h"
#include "social/groups/lobbies/JoinGroupLobby.h"
#include "social/hub/link/SocketIOManager.h"

namespace dezaz::social {

REFLECT(SetupNotificationComponent, Base(Component), notificationGameObject, inviter, messages, Operation(JoinLobby))

void SetupNotificationComponent::OnStart() {
    SocialSocket().OnSubscribed.Connect(this, &SetupNotificationComponent::BeginAnew);
    SocialSocket().OnGroupGameLobbyCreated.Connect(this, [this](const GroupLobbyEvent&) { Execute(); });
    SocialSocket().OnGroupGameStarted.Connect(this, &SetupNotificationComponent::OnLobbyGone);
    SocialSocket().OnGroupLobbyClosed.Connect(this, &SetupNotificationComponent::OnLobbyGone);
    Execute();
}

void SetupNotificationComponent::Execute() {
    // Each request captures its own number. If request 2 goes out while 1 is under way, the answer
    // to 1 finds newestRequest_ at 2 and is dropped, whichever comes first.
    const auto onLobbies = [this, request = ++newestRequest_](const std::vector<GroupLobby>& lobbies) {
        if (request == newestRequest_) Announce(lobbies);
    };
    GroupServer().GetLobbies(OpenGroupId(), Bind(this, onLobbies), {});
}

void SetupNotificationComponent::OnLobbyGone(const GroupLobbyEvent& event) {
    if (event.groupId == OpenGroupId()) BeginAnew();
}

void SetupNotificationComponent::BeginAnew() {
    ShowStrip(false);
    Execute();
}

void SetupNotificationComponent::Announce(const std::vector<GroupLobby>& lobbies) {
    if (lobbies.empty()) return;
    lobby_ = *std::ranges::max_element(lobbies, {}, &GroupLobby::created_at);
    inviter->SetText("بازیکن " + Isolate(lobby_.owner.profileName) + " میزبان یک بازی شده");
    // Only the latest lobby counts: if it is the player's own, the strip is hidden even when
    // another member hosts an older one.
    ShowStrip(lobby_.owner.id != data::OwnPlayerId() && lobby_.group == OpenGroupId());
}

void SetupNotificationComponent::ShowStrip(bool isShown) {
    // Told before it shrinks, a list that is at its end stays there.
    messages->Refresh();
    notificationGameObject->SetActive(isShown);
    Layout::Now(GetObject());
}

void SetupNotificationComponent::JoinLobby() {
    ShowStrip(false);
    JoinGroupLobby(lobby_);
}

}  // namespace dezaz::social
