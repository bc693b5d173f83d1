/*
 * Lets the player pick friends and invites them to his current lobby, or shares a link instead.
 * friends_ gives the order and selectedIds_ the choice; the cells are reused while scrolling, so
 * ShowRow draws them from these two. Single taps arrive as events from the cells, and the toggle
 * sets or clears the whole choice. ConfirmSelection turns the choice into requests and closes the
 * popup without waiting for replies.
 */
#include "meta/friendly/invite/Popup_FriendStatus.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Guide.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/device/Ports.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "engine/ui/widgets/Toggle.h"
#include "foundation/ui/toast/ToastController.h"
#include "meta/friendly/FriendlyMatchStaticTexts.h"
#include "meta/friendly/LobbyRequests.h"
#include "meta/friendly/invite/FriendStatusPresenterDataContainer.h"
#include "server/request/Send.h"

namespace dezaz::meta {

using data::Field;

// As many as the row's template has cells.
constexpr size_t friendsInARow = 3;

REFLECT(Popup_FriendStatus, Base(foundation::BasePopup), friendsContainer, state, selectAll, downloadLink,
        Operation(SelectDeselectPlayersHandler), Operation(ConfirmSelection), Operation(ShareLink),
        Operation(OpenInfoPopup))

void Popup_FriendStatus::OnCreated() {
    BasePopup::OnCreated();
    foundation::Events().Register(this);
}

void Popup_FriendStatus::Setup(std::vector<FriendDataDeserializer> friends) {
    // Comes first, since the counts below and each row drawn later read friends_.
    friends_ = std::move(friends);
    state->ShowLoaded(friends_.size());
    selectAll->SetInteractable(!friends_.empty());
    // Rounds up to whole rows: 7 friends give 9 / 3 = 3 rows, 6 give 8 / 3 = 2, and none give 2 /
    // 3 = 0.
    friendsContainer->Show<SceneObject>((friends_.size() + friendsInARow - 1) / friendsInARow,
                                        [this](SceneObject& row, int index) { ShowRow(row, index); });
}

void Popup_FriendStatus::ShowRow(SceneObject& row, int rowIndex) const {
    // Row 2 starts at friend 6, so with 7 friends it shows one cell and hides the other two.
    size_t index = rowIndex * friendsInARow;
    // Hidden cells are included, because a reused row may have hidden some of them for its
    // previous friends, and they would otherwise never return.
    for (auto* cell : row.GetComponentsInChildren<FriendStatusPresenterDataContainer>(Inactive::Include)) {
        cell->SetActive(index < friends_.size());
        if (index >= friends_.size()) continue;
        const FriendDataDeserializer& player = friends_[index++];
        cell->Show(player, selectedIds_.contains(player.id) ? FriendViewStats::Accept : FriendViewStats::AddFriend);
    }
}

void Popup_FriendStatus::SelectDeselectPlayersHandler(bool selectsAll) {
    selectedIds_.clear();
    if (selectsAll) {
        for (const FriendDataDeserializer& player : friends_) selectedIds_.insert(player.id);
    }
    // The cells on screen learn of the change only by being drawn again.
    friendsContainer->Refresh();
    UpdateSelectDeselectButton();
}

void Popup_FriendStatus::OnEvent(const foundation::GameEvent& event, Object* sender) {
    if (!event.Is<OnSelectFriend>()) return;
    // The event's sender has to be the cell itself; the cast throws for an object of another type.
    const auto& cell = dynamic_cast<FriendStatusPresenterDataContainer&>(*sender);
    // The cell has already flipped, so this is the new state.
    if (cell.IsSelected()) {
        selectedIds_.insert(cell.GetPlayerInviteeID());
    } else {
        selectedIds_.erase(cell.GetPlayerInviteeID());
    }
    UpdateSelectDeselectButton();
}

void Popup_FriendStatus::UpdateSelectDeselectButton() {
    // Equal counts mean that all are chosen, as long as the ids are distinct and come from
    // friends_. Notifying would pass for a tap on the toggle: dropping one of three friends turns
    // it off, and its handler could then clear the other two.
    selectAll->SetIsOnWithoutNotify(selectedIds_.size() == friends_.size());
}

void Popup_FriendStatus::ConfirmSelection() {
    std::vector<int> inviteeIds;
    for (const FriendDataDeserializer& player : friends_) {
        // Taken out, so that a second tap while the popup closes invites nobody.
        if (selectedIds_.erase(player.id)) inviteeIds.push_back(player.id);
    }
    // The ids are moved into the task, which uses none of the popup's members and so does not need
    // it to stay open.
    SendInviteToFriends(std::move(inviteeIds));
    Dismiss();
}

Task<> Popup_FriendStatus::SendInviteToFriends(std::vector<int> inviteeIds) {
    const std::optional<int> lobby = ParseInt(Field<data::LastFriendlyLobbyID>().value);
    // Without a readable lobby id nobody is invited, and no message appears.
    if (!lobby) co_return;
    std::vector<Task<Result<UnreadLobbyReply>>> invitations;
    // All requests are made before the first is awaited; awaiting in this loop would hold each
    // invitation back until the reply to the one before.
    for (const int invitee : inviteeIds)
        invitations.push_back(server::Send<InviteFriendToLobbyRequest>(*lobby, invitee));
    int failures = 0;
    // A failure does not stop the rest: if 2 of 5 invitations fail, the other 3 still count and
    // one message names 2.
    for (const auto& invitation : invitations) failures += !co_await invitation;
    if (failures > 0) foundation::Toast(Format("ارسال {} دعوتنامه انجام نشد.", PersianNumber(failures)));
}

void Popup_FriendStatus::ShareLink() {
    using namespace data::DialogTexts;
    const std::string text = message_FriendlyMatchDescription + Field<data::ProfileName>().value +
                             message_FriendlyMatchDescription2 + downloadLink + "\n" +
                             message_FriendlyMatchDescription3 + Field<data::LastFriendlyMatchDeepLink>().value;
    // Copied before the share dialog opens, so the text is at hand even if the player shares it
    // nowhere.
    Device::Clipboard().SetText(text);
    Device::Sharing().ShareText(text, "دعوت به بازی دوستانه");
}

void Popup_FriendStatus::OpenInfoPopup() {
    data::ShowRichGuide(FriendlyMatchStaticTexts::friendChoiceHelp);
}

}  // namespace dezaz::meta
