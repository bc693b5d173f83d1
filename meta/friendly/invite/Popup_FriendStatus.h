/*
 * Declares a popup that keeps a list of friends and, apart from it, the ids picked from that list.
 * Rows are drawn by their index, and the picks are sent off as a list of ids. It also listens to
 * game events.
 */
#pragma once

#include <unordered_set>

#include "engine/async/Task.h"
#include "foundation/app/EventManager.h"
#include "foundation/ui/BasePopup.h"
#include "meta/friendly/FriendlyMatchMetaManager.h"

namespace dezaz {
class LoadStateView;
class RecyclingListView;
class Toggle;
}  // namespace dezaz

namespace dezaz::meta {

// Where a lobby's owner chooses the friends to invite, or shares the lobby's link.
class Popup_FriendStatus final : public foundation::BasePopup, public foundation::EventListener {
public:
    void Setup(std::vector<FriendDataDeserializer> friends);
    void SelectDeselectPlayersHandler(bool selectsAll);
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    REFLECTED(Popup_FriendStatus)

    void OnCreated() override;
    void ShowRow(SceneObject& row, int rowIndex) const;
    void UpdateSelectDeselectButton();
    void ConfirmSelection();
    // Static and given its own ids, so the task leans on neither the popup nor its selection while
    // it waits.
    static Task<> SendInviteToFriends(std::vector<int> inviteeIds);
    void ShareLink();
    void OpenInfoPopup();

    Ref<RecyclingListView> friendsContainer;
    Ref<LoadStateView> state;
    Ref<Toggle> selectAll;
    std::string downloadLink;

    std::vector<FriendDataDeserializer> friends_;
    std::unordered_set<int> selectedIds_;
};

}  // namespace dezaz::meta
