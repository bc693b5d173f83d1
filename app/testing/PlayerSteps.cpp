/*
 * Plays common errands of a user through remote clients, such as buying, making friends, founding
 * groups and sharing rooms. The functions that return text and take no RemoteClient are questions:
 * a client is asked them again until the answer is the awaited one. Some of them also act, by
 * scrolling or clicking, so that asking again moves things on. The steps with two players
 * alternate between the clients, and what one does must have reached the other before his part can
 * go on.
 */
#include "app/testing/PlayerSteps.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/store/RecordFields.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/host/Driver.h"
#include "engine/host/Targets.h"
#include "engine/net/http/HttpClient.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/Page.h"
#include "shop/offers/starter/StarterPackContainer.h"
#include "shop/packages/navigation/TabNavigationUnityController.h"
#include "social/groups/tab/GroupTabItem.h"
#include "social/hub/link/SocketIOManager.h"

namespace dezaz::steps {
namespace {

// BuyPrivateRoom sets it and JoinPrivateRoom types it, so both must use the same one.
constexpr char roomPassword[] = "secret";

// The field is chosen by type, so the question needs to capture nothing.
template <class Field>
std::string Stored(RemoteClient& player) {
    return player.Ask([] { return data::Field<Field>().value; });
}

// A card shows only once it has been scrolled to, and the page may scroll to a new package by itself meanwhile.
std::string BringCardIntoReach(const std::string& name) {
    SceneObject* card = Scene::FindObject(name);
    if (!card) return "no card";
    // The button is tested and not the card, whose edge may show while the button is still out of
    // sight.
    if (Driver::IsWithinReach(*card->Find("purchaseButton"))) return "there";
    Scene::Find<shop::packages::TabNavigationUnityController>()->NavigateToRect(*card);
    return "scrolling";
}

void TapCard(RemoteClient& player, int packageId) {
    const std::string card = Format("package{}", packageId);
    // For package 7 this asks about "package7" until its button is within reach, and the tap then
    // names "package7/purchaseButton".
    player.Await(BringCardIntoReach, card, "there");
    player.Tap({card + "/purchaseButton"});
}

std::string IsFriend(const std::string& id) {
    // The id travels as text and is compared as a number, so it must be one.
    return Contains(data::Field<data::Friends>().value, *ParseInt(id)) ? "yes" : "no";
}

// Clicks away two popups that may or may not come, then reports what is still open. As it is asked
// repeatedly, one that opens late is closed by a later call.
std::string PopupsButThoseOfAWinner() {
    for (const char* way : {"Popup_BanInformations/closeButton", "Popup_RateApp/voteLater"}) {
        for (const SceneObject* button : FindTargets(way)) {
            if (Driver::IsWithinReach(*button)) button->GetComponent<Button>()->Click();
        }
    }
    return PopupsOverMenu();
}

// A tap is turned away while the chat is being repaired, so it is repeated as a player would.
std::string TryToOpenGroupChat(const std::string& name) {
    if (Driver::IsShown("GroupChatView")) return "open";
    for (const SceneObject* label : FindTargets(name)) {
        const auto* row = label->GetComponentInParent<social::GroupTabItem>();
        // A row that still offers to accept or ignore is an invitation and not yet a group whose
        // chat can be opened.
        if (!row || row->GetObject().Find("acceptIgnoreRequest")->IsActiveSelf()) continue;
        // Under the loading overlay the click is left out, but the answer is the same: "open"
        // comes from a later call, once the view is shown.
        if (!data::Overlay().IsLoadingOverlayBeingShown()) row->GetObject().GetComponent<Button>()->Click();
        return "tapped";
    }
    return "no row";
}

}  // namespace

void AwaitMenu(RemoteClient& player) {
    player.Await([] { return Scene::Name(); }, "Meta");
    // The scene alone is not enough, as the social socket subscribes in its own time.
    player.Await([] { return std::string(social::SocialSocket().Subscribed() ? "online" : "offline"); }, "online");
}

void ForgoTheStarterPacksReminder(RemoteClient& player) {
    player.Do([](const std::string&) {
        std::map<int, bool> reminded;
        // Marks all the starter packages that the client knows at this moment, so it must have
        // received them before. The new map replaces the stored one.
        for (const auto& package : shop::offers::StarterPacks().Packages()) reminded[package.id] = true;
        data::Field<data::HasSeenStarterPackPackageReminderPopupDictionaryDto>().SetValue(reminded);
    });
}

// The side icons come after the menu has asked for its popups.
std::string PopupsOverMenu() {
    if (!Scene::FindObject("FreeRewardIcon") || HttpClient::PendingCount() > 0) return "loading";
    std::vector<std::string> names;
    for (const auto* popup : foundation::Popups().OpenPopups()) names.push_back(popup->GetObject().Name());
    // No open popup does not yet mean a free menu: while some are queued the answer is "more to
    // come", so that a wait does not end between two of them.
    return names.empty() && foundation::Popups().HasQueuedPopups() ? "more to come" : Join(names, " ");
}

void ComeHomeFromMatch(RemoteClient& player) {
    player.Await(PopupsButThoseOfAWinner, "");
}

std::string IdOf(RemoteClient& player) {
    return Stored<data::ID>(player);
}

void Buy(RemoteClient& player, int packageId) {
    TapCard(player, packageId);
    // Named with its view, because the cards have a "purchaseButton" too.
    player.Tap({"shopPackageUnityView/purchaseButton"});
}

void GiveFortyGems(RemoteClient& giver, RemoteClient& receiver) {
    giver.Tap({"modeButton", "gifting-shop-mode"});
    // The id is read from the receiver's client, which takes no other part here.
    giver.Fill("velkorIdInputField/input", Stored<data::VelkorID>(receiver));
    giver.Tap({"confirmButton"});
    // The card is tapped after the panel has shown, so that the purchase is made for the receiver.
    giver.AwaitShown("giftedPlayerPanel");
    TapCard(giver, 1);
    giver.Tap({"Popup_Message/confirm", "pay", "Popup_ShowSentGiftSuccessfully/backdrop", "cancelGifting"});
}

void BecomeFriends(RemoteClient& asker, RemoteClient& asked) {
    asker.Tap({"addFriend"});
    asker.Fill("velkorIdInput", Stored<data::VelkorID>(asked));
    asker.Tap({"sendRequest", "ok"});
    // The request is found by the asker's profile name, so the asked player should have no other
    // request under the same name.
    asked.TapInRowOf(Stored<data::ProfileName>(asker), "FriendTabItem/accept");
    AwaitFriendship(asker, asked);
}

// Both sides are awaited, since each client learns of the friendship by itself.
void AwaitFriendship(RemoteClient& one, RemoteClient& other) {
    one.Await(IsFriend, IdOf(other), "yes");
    other.Await(IsFriend, IdOf(one), "yes");
}

void WriteInChat(RemoteClient& player, const std::string& text) {
    player.Tap({"inputField"});
    player.Fill("inputField", text);
    player.Tap({"send"});
}

void FoundGroup(RemoteClient& founder, const std::string& name, RemoteClient& invited) {
    founder.Tap({"groupsTab", "newGroup"});
    founder.TapInRowOf(Stored<data::ProfileName>(invited), "GroupFriendSingleRow");
    founder.Fill("nameInput", name);
    founder.Tap({"createGroup"});
    // The founder's chat must open before the invited player looks for his row. His own chat opens
    // once the row no longer offers to accept.
    OpenGroupChat(founder, name);
    invited.Tap({"groupsTab"});
    invited.TapInRowOf(name, "GroupTabItem/accept");
    OpenGroupChat(invited, name);
}

void OpenGroupChat(RemoteClient& player, const std::string& name) {
    player.Await(TryToOpenGroupChat, name, "open");
}

void BuyPrivateRoom(RemoteClient& player, const std::string& name) {
    player.Tap({"createRoomButton", "invitation/switch", "privacy/switch"});
    player.Fill("roomNameInput", name);
    player.Fill("passwordInput", roomPassword);
    player.Tap({"confirmBtn", "purchaseButton"});
    player.AwaitShown("RoomLobbyView");
}

void JoinPrivateRoom(RemoteClient& player, const std::string& name) {
    // Rooms are found by name, so the name must be the one given to BuyPrivateRoom.
    player.TapInRowOf(name, "RoomRowView/joinButton");
    player.Fill("passwordInput", roomPassword);
    player.Tap({"confirmBtn", "RoomInspectorPanelView/closeButton"});
}

void TakeSeat(RemoteClient& guest, RemoteClient& owner) {
    guest.Tap({"requestSeat"});
    // The guest has to ask first, as the owner's accept button belongs to a request. Closing the
    // panel leaves the owner's screen free for the next step.
    owner.Tap({"roomInspector", "requests/toggleHeader", "acceptButton", "RoomInspectorPanelView/closeButton"});
}

void StartRoomsMatch(RemoteClient& owner) {
    // Until the offer to start has come, its text names the table's own button.
    owner.AwaitShown("ConfirmPopupView");
    owner.Tap({"شروع بازی"});
}

}  // namespace dezaz::steps
