/*
 * Ends a friendship after confirmation and brings the local state into line. OkBtn raises the
 * overlay and sends the request; success and an already ended friendship both go through
 * ForgetFriend, which updates the stored list before the friends tab and the ranking are rebuilt.
 * Other refusals change nothing locally.
 */
#include "social/hub/popups/Popup_RemoveFriend.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/hub/friends/CreateSocialLeaderboard.h"
#include "social/hub/link/ReplyReading.h"
#include "social/hub/link/SocialServerManager.h"
#include "social/hub/link/SocialTexts.h"
#include "social/hub/popups/Popup_SocialMessage.h"
#include "social/hub/tabs/CreateTabComponent.h"

namespace dezaz::social {

REFLECT(Popup_RemoveFriend, Base(SocialBasePopup), message, Operation(OkBtn))

void ForgetFriend(int playerId) {
    data::Field<data::Friends>().RemoveValue(playerId);
    CreateTabComponent::Rebuild(Identifiers::CreateTab::Friends, {.FollowsAChange = true});
    // The ranking is refreshed only when the scene has one.
    if (auto* ranking = Scene::Find<CreateSocialLeaderboard>()) ranking->Execute();
}

bool HasFriendshipEnded(const std::string& refusal) {
    return RefusalMember(refusal, "code") == "friendship_not_found";
}

void Popup_RemoveFriend::Execute(int playerId, const std::string& profileName, foundation::BasePopup& profile) {
    playerId_ = playerId;
    profile_ = &profile;
    message->SetText(ReplaceAll(message->Text(), "#", Isolate(profileName)));
}

void Popup_RemoveFriend::OkBtn() {
    // Bound to the popup, which may be gone by the time the server answers; the id and the profile
    // are copied for the same reason.
    const Action dismiss = Bind(this, &BasePopup::Dismiss);
    const Action onEnded = [dismiss, id = playerId_, profile = profile_] {
        ForgetFriend(id);
        dismiss();
        // The card may have been closed in the meantime, so the reference is checked first.
        if (profile) profile->Dismiss();
    };
    const Action onRemoved = [onEnded] {
        onEnded();
        Popup_SocialMessage::Show("فرد مورد نظر از لیست دوستان شما حذف شد");
    };
    const SocialServerManager::OnRefused onFailed = [dismiss, onEnded](const std::string& reply) {
        // Takes the same steps as a success, but without the message that the friend was removed.
        if (HasFriendshipEnded(reply)) return onEnded();
        foundation::Toast(connectionFailedText);
        dismiss();
    };
    data::Overlay().StartShowingLoadingOverlay();
    SocialServer().Unfriend(data::AfterOverlay(onRemoved), data::AfterOverlay(onFailed), playerId_);
}

}  // namespace dezaz::social
