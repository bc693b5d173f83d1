/*
 * Draws one friend's cell and turns a tap into a change of choice. Show and the tap both end in
 * HandleFriendStatusView, which alone changes the look. The cell remembers only what it shows now,
 * because the list reuses it for other friends; the lasting selection is the popup's, told through
 * OnSelectFriend.
 */
#include "meta/friendly/invite/FriendStatusPresenterDataContainer.h"

#include "data/assets/resolution/AvatarSprite.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "foundation/app/EventManager.h"

namespace dezaz::meta {

constexpr float friendChoiceSeconds = 0.2f;

REFLECT(FriendStatusPresenterDataContainer, look, addStatus, acceptStatus, avatarFace, playerNameText,
        Operation(HandleFriendSelection))

void FriendStatusPresenterDataContainer::Show(const FriendDataDeserializer& player, FriendViewStats state) {
    playerNameText->SetText(player.profileName);
    avatarFace->SetSprite(data::AvatarSprite(player.avatarId));
    // A cell that scrolling has given another friend does not move.
    const bool isSameFriend = std::exchange(inviteeId, player.id) == player.id;
    HandleFriendStatusView(state, isSameFriend ? friendChoiceSeconds : 0);
}

void FriendStatusPresenterDataContainer::HandleFriendSelection() {
    // The state flips before the event goes out, because the listener reads IsSelected from this
    // cell.
    HandleFriendStatusView(IsSelected() ? FriendViewStats::AddFriend : FriendViewStats::Accept, friendChoiceSeconds);
    foundation::Events().Propagate(OnSelectFriend(), this);
}

void FriendStatusPresenterDataContainer::HandleFriendStatusView(FriendViewStats state, float seconds) {
    // An unchanged state returns early and leaves a running animation alone. A new cell starts as
    // AddFriend, so its template must already look unselected.
    if (std::exchange(state_, state) == state) return;
    addStatus->SetActive(!IsSelected());
    acceptStatus->SetActive(IsSelected());
    Tweens::KillAll(look.Get());
    Tweens::Scale(*look, IsSelected() ? 0.85f : 1.f, seconds);
}

}  // namespace dezaz::meta
