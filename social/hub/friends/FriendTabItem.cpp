/*
 * Shows one row of the friends tab and handles its taps. A row is used again for other items, so
 * item_ holds what it shows now, and OnDisabled clears the effects left by the item before. Accept
 * and Ignore send the answer to the server, then remove the request from the list and rebuild the
 * tab; a failure rebuilds it too. Callbacks that outlive a tap hold the list and a copied id, not
 * the row.
 */
#include "social/hub/friends/FriendTabItem.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "data/user/presenters/OtherUserPresenter.h"
#include "engine/async/Waits.h"
#include "engine/base/Lists.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "social/hub/link/SocialServerManager.h"
#include "social/hub/menus/Pins.h"
#include "social/hub/menus/SetupMenuComponent.h"
#include "social/hub/tabs/AcceptIgnoreButtons.h"
#include "social/hub/tabs/CreateTabComponent.h"
#include "social/hub/tabs/SocialTabList.h"

namespace dezaz::social {

namespace {

// Indexed by State. FriendSections gives 0, 1 or 2 for friends and 0 for other rows; stateColor
// needs an entry for each of these too.
constexpr const char* presenceTexts[] = {"آفلاین", "آنلاین", "درحال بازی ..."};

void ToggleFriendPin(SocialTabList& list, int userId) {
    auto& pins = data::Field<data::PinnedPlayer>();
    // `pins` refers to the stored field, so the loop below marks the rows by the list as it is
    // after the toggle.
    TogglePin(pins, userId, data::Field<data::Friends>().value);
    for (SocialTabSection& section : list.Sections()) {
        for (SocialTabItemInfo& item : section.items) {
            item.Pinned = item.Type == socialTabItemType::Friend && Contains(pins.value, item.UserId);
        }
    }
    list.Redraw();
}

// When only the answer was lost, the request is gone.
void ReloadAfterFailure() {
    FailToAnswerRequest();
    CreateTabComponent::Rebuild(Identifiers::CreateTab::Friends, {.FollowsAChange = true});
}

}  // namespace

REFLECT(FriendTabItem, Base(Component), player, onlineState, onlineStateImage, stateText, pinIcon, acceptReject, glow,
        stateColor, Operation(OnTap), Operation(Accept), Operation(Ignore))

void FriendTabItem::Setup(const SocialTabItemInfo& item) {
    // Compared before item_ is overwritten. When the same item is set up again, a running glow and
    // the state of the buttons are kept.
    if (item.Type != item_.Type || item.Id != item_.Id) OnDisabled();
    item_ = item;
    player->Present(data::OtherUserLook{item.UserId, item.Name, item.Avatar, item.ProfileTheme});
    acceptReject->SetActive(item.Type == socialTabItemType::Requests);
    pinIcon->SetActive(item.Pinned);
    onlineState->SetActive(item.Type == socialTabItemType::Friend);
    const auto presence = static_cast<size_t>(item.State);
    stateText->SetText(presenceTexts[presence]);
    stateText->SetColor(stateColor[presence]);
    onlineStateImage->SetColor(stateColor[presence]);
}

// What the row showed of its last player ends here.
void FriendTabItem::OnDisabled() {
    StopAllRoutines();
    if (!glow) return;
    // The fade has to end first, or it would go on changing the alpha that is set next.
    Tweens::KillAll(glow.Get());
    glow->SetAlpha(0);
    acceptReject->Reset();
}

void FriendTabItem::OnTap() {
    SetupMenuComponent& menu = SetupMenuComponent::For(*this);
    auto* list = GetObject().GetComponentInParent<SocialTabList>();
    // The pin menu needs both a friend and a hold. Any other tap goes to the profile.
    if (item_.Type != socialTabItemType::Friend || !menu.WasHeld())
        return profileTap_.Open(list, item_.UserId, item_.Type);
    // The id is copied now, because the row may show another player by the time the entry is
    // chosen.
    menu.Show({{item_.Pinned ? "آنپین" : "سنجاق کردن", "icons/pin",
                Bind(list, [list, id = item_.UserId] { ToggleFriendPin(*list, id); })}});
}

void FriendTabItem::Accept() {
    acceptReject->BeginAnswer();
    // The list may be gone when the answer comes, so it is held by a Ref that is tested before
    // use.
    const Ref list(GetObject().GetComponentInParent<SocialTabList>());
    const auto onAccepted = [list, requestId = item_.Id](const SocialUsersDataStructure& friendship) {
        data::Overlay().StopShowingLoadingOverlay();
        data::Field<data::Friends>().AddValue(friendship.profile.ID);
        // Takes the request away at once, without waiting for the rebuild, which then blinks the
        // new friend.
        if (list) list->RemoveRequest(requestId);
        CreateTabComponent::Rebuild(Identifiers::CreateTab::Friends, {.BlinkUser = friendship.profile.ID});
    };
    SocialServer().AcceptFriendRequest(onAccepted, ReloadAfterFailure, item_.Id);
}

void FriendTabItem::Ignore() {
    acceptReject->BeginAnswer();
    const auto onIgnored = [list = Ref(GetObject().GetComponentInParent<SocialTabList>()), requestId = item_.Id] {
        if (list) list->RemoveRequest(requestId);
        CreateTabComponent::Rebuild(Identifiers::CreateTab::Friends, {.FollowsAChange = true});
    };
    SocialServer().IgnoreFriendRequest(data::AfterOverlay(Action(onIgnored)), ReloadAfterFailure, item_.Id);
}

void FriendTabItem::Blink() {
    // Runs as a routine of this row, so that StopAllRoutines in OnDisabled can end it.
    StartRoutine(Glow());
}

Routine FriendTabItem::Glow() {
    constexpr int pulses = 3;
    constexpr float fadeDuration = 0.3f, peak = 0.2f;
    // Even steps fade up to 0.2 and odd ones down to 0: six fades of 0.3 seconds, 1.8 in all,
    // ending invisible. Each wait lasts as long as its fade, so the next starts when it is done.
    for (int fade = 0; fade < 2 * pulses; ++fade) {
        Tweens::Fade(*glow, fade % 2 == 0 ? peak : 0, fadeDuration).SetEase(Ease::InOutSine);
        co_await Seconds(fadeDuration);
    }
}

}  // namespace dezaz::social
