/*
 * Keeps a badge on a menu button in step with the invitations on the backend. A social event, a
 * click and the signal of the friendly lists all lead to UpdateBadgeInfo(), which asks for the
 * list afresh rather than counting up by itself. A separate routine shakes the badge at intervals
 * while it is shown.
 */
#include "engine/async/Waits.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Badge.h"
#include "engine/ui/widgets/Button.h"
#include "meta/friendly/FriendlyMatchMetaManager.h"
#include "social/hub/link/SocketIOManager.h"

namespace dezaz::meta {

// On the home page's friendly button: the number of invitations that wait.
class FriendlyMatchButtonHandler final : public Component {
    REFLECTED(FriendlyMatchButtonHandler)

    void OnStart() override {
        social::SocialSocket().OnFriendlyMatchInvited.Connect(this, [this](const auto&) { UpdateBadgeInfo(); });
        // Those that came while the socket was down have to be fetched.
        social::SocialSocket().OnIdentified.Connect(this, &FriendlyMatchButtonHandler::UpdateBadgeInfo);
        FriendlyLists().OnUpdateInviteBadge.Connect(this, &FriendlyMatchButtonHandler::UpdateBadgeInfo);
        friendlyMatchButton->onClick.Connect(this, &FriendlyMatchButtonHandler::HandleButtonSpamClick);
        UpdateBadgeInfo();
    }

    void OnEnabled() override { StartRoutine(ShakeBadgeForNotify()); }

    void UpdateBadgeInfo() {
        // The manager stores the new count before it runs this callback, so InvitationsCount() is
        // up to date here. No failure action is given: a failed request leaves the former number
        // standing.
        FriendlyLists().GetAllInvitationItemsRequest(
            Bind(this, [this](const auto&) { badge->SetCount(FriendlyLists().InvitationsCount()); }));
    }

    void HandleButtonSpamClick() {
        // One second of rest keeps quick taps from sending a request each.
        friendlyMatchButton->SetInteractable(false);
        Tweens::DelayedCall(this, 1, [this] { friendlyMatchButton->SetInteractable(true); });
        UpdateBadgeInfo();
    }

    Routine ShakeBadgeForNotify() {
        constexpr float pauseSeconds = 3, shakeSeconds = 0.5f;
        while (true) {
            // The shake is not awaited, so its half second is part of this wait: 0.5 s of shaking
            // and 3 s of rest make a round of 3.5 s.
            co_await Seconds(pauseSeconds + shakeSeconds);
            if (badge->IsActive())
                Tweens::ShakePosition(badge->GetObject(), shakeSeconds, {.strength = 10, .randomness = 50});
        }
    }

    Ref<Button> friendlyMatchButton;
    Ref<Badge> badge;
};

REFLECT(FriendlyMatchButtonHandler, friendlyMatchButton, badge)

}  // namespace dezaz::meta
