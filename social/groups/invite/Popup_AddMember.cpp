/*
 * Sends invitations to the open group and keeps the list of players who ask to join it. The group
 * id is taken once at start, then used for invitations, loading and answers. askers_ is the source
 * for the rows: loading replaces it, and an accepted or declined request is removed from it
 * without another load.
 */
#include "social/groups/invite/Popup_AddMember.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "social/groups/GroupBtnComponent.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/OpenGroup.h"
#include "social/groups/invite/GroupJoinRequestItem.h"
#include "social/hub/link/SocialTexts.h"
#include "social/hub/popups/SendSocialRequestBtn.h"

namespace dezaz::social {

namespace {

const Variants addMemberButtonVariants(
    Container::Social, "GroupBtn",
    {Cached<GroupBtn_OpenPopupService<Popup_AddMember>>(Identifiers::GroupBtn::OpenAddMember)});

}  // namespace

REFLECT(Popup_AddMember, Base(SocialBasePopup), form, requestsArea, requests, state, arrow, Operation(LoadRequests),
        Operation(changeSize))

void Popup_AddMember::OnStart() {
    groupId_ = OpenGroupId();
    // The addressee goes out either as a phone number or as an id, with the other argument empty.
    // A refusal without text is shown as a failed connection.
    form->send = [groupId = groupId_](const SendSocialRequestBtn::Addressee& to, Action onSent,
                                      Callback<const std::string&> onRefused) {
        GroupServer().SendInviteToPlayer(
            groupId, to.isByPhoneNumber ? "" : to.velkorId, to.isByPhoneNumber ? to.mobileNumber : "", onSent,
            [onRefused](const std::string& text) { onRefused(text.empty() ? connectionFailedText : text); });
    };
    LoadRequests();
}

void Popup_AddMember::LoadRequests() {
    // A failed reload leaves requests that are already listed in view.
    const auto onFailed = [this] {
        if (askers_.empty()) state->ShowFailed();
    };
    GroupServer().GetGroupJoinRequests(groupId_, Bind(this, &Popup_AddMember::ShowRequests), Bind(this, onFailed));
}

void Popup_AddMember::ShowRequests(const std::vector<ChatUser>& askers) {
    // Stored before Show, because the row callback reads askers_ by index.
    askers_ = askers;
    requests->Show<GroupJoinRequestItem>(askers_.size(), [this](GroupJoinRequestItem& row, int index) {
        // The callback holds the player's id, not the index, since removing an earlier row shifts
        // the indices. A failed answer reloads the list, as the server may have taken it all the
        // same.
        row.setup(groupId_, askers_[index], Bind(this, [this, id = askers_[index].id] { RemoveRequest(id); }),
                  Bind(this, &Popup_AddMember::LoadRequests));
    });
    state->ShowLoaded(askers_.size());
    // An empty reply leaves the area open or closed as it was.
    if (!askers_.empty()) SetExtended(true);
}

void Popup_AddMember::RemoveRequest(int playerId) {
    std::erase_if(askers_, [&](const ChatUser& asker) { return asker.id == playerId; });
    requests->SetCount(askers_.size());
    state->ShowLoaded(askers_.size());
}

void Popup_AddMember::changeSize() {
    SetExtended(!requestsArea->IsActiveSelf());
}

void Popup_AddMember::SetExtended(bool isExtended) {
    requestsArea->SetActive(isExtended);
    arrow->GetTransform().SetRotation(isExtended ? 90 : 0);
}

}  // namespace dezaz::social
