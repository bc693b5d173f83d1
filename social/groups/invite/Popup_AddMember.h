#pragma once

#include "social/hub/link/SocialRecords.h"
#include "social/hub/popups/SocialBasePopup.h"

namespace dezaz {
class LoadStateView;
class RecyclingListView;
}  // namespace dezaz

namespace dezaz::social {

class SendSocialRequestBtn;

// Invites a player into the open group, and lists those who ask to join it.
class Popup_AddMember final : public SocialBasePopup {
    REFLECTED(Popup_AddMember)

    void OnStart() override;
    void LoadRequests();
    void ShowRequests(const std::vector<ChatUser>& askers);
    void RemoveRequest(int playerId);
    void changeSize();
    void SetExtended(bool isExtended);

    Ref<SendSocialRequestBtn> form;
    Ref<SceneObject> requestsArea;
    Ref<RecyclingListView> requests;
    Ref<LoadStateView> state;
    Ref<SceneObject> arrow;
    int groupId_ = 0;
    std::vector<ChatUser> askers_;
};

}  // namespace dezaz::social
