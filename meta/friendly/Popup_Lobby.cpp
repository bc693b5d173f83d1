/*
 * Shows who is in a lobby, lets guests report that they are ready and lets the owner start the
 * match. Open needs a lobby in the join flow; Setup then makes the seats, registers for events and
 * draws the first panel. After that each update of the member list runs through UpdateLobbyPanel
 * and UpdateView to the seats, the count and the start button. Starting sends a request, stores
 * the match id from its reply and only then tells the room. Most steps check lobby_ first, since
 * the lobby may end at any moment.
 */
#include "meta/friendly/Popup_Lobby.h"

#include "classic/online/CustomMatch.h"
#include "classic/online/DezazMetaGameplayDataHolder.h"
#include "data/assets/resolution/AvatarSprite.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/Popup_Guide.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/toast/ToastController.h"
#include "meta/friendly/FriendlyMatchJoinFlowHandlerService.h"
#include "meta/friendly/FriendlyMatchMetaManager.h"
#include "meta/friendly/FriendlyMatchStaticTexts.h"
#include "meta/friendly/LobbyRequests.h"
#include "meta/friendly/invite/Popup_FriendStatus.h"
#include "meta/friendly/lobby/AddedFriendItemPresenter.h"
#include "meta/friendly/settings/Popup_FriendlyMatchSetting.h"
#include "realtime/client/Protocol.h"
#include "realtime/link/FriendlyLobbyEvents.h"
#include "realtime/link/NakamaManager.h"
#include "social/hub/link/SocialRecords.h"
#include "social/hub/link/SocialTexts.h"

namespace dezaz::meta {

using data::Field;
using foundation::Popups;
using foundation::ServiceLocator;
using realtime::RoomPlayerInfo;

namespace {

const std::vector<RoomPlayerInfo>& LobbyMembers() {
    return ServiceLocator::Find<classic::DezazMetaGameplayDataHolder>().GetInLobbyPlayersData();
}

// Takes its own copy, so erasing the owner leaves the shared list in the data holder whole.
std::vector<RoomPlayerInfo> FilterOwner(std::vector<RoomPlayerInfo> members) {
    std::erase_if(members, std::mem_fn(&RoomPlayerInfo::isHost));
    return members;
}

bool IsLobbyOwner() {
    return FriendlyMatchJoinFlowHandlerService::AmIOwnerOfALobby();
}

}  // namespace

REFLECT(Popup_Lobby, Base(foundation::BasePopup), adminAvatarFace, userImage, adminNameText, friendsAmountText,
        onlineFriendsText, onlineFriendsButton, startGameButton, readyButton, notReadyButton, friendsContent,
        addedFriendItemPresenter, Operation(StartGame), Operation(PlayerReady), Operation(NotReady),
        Operation(OpenFriendStatusPopup), Operation(OpenLastChangedPopup), Operation(OpenSettingPopup),
        Operation(ClosePopup))

void Popup_Lobby::Open(SetupLobby kind) {
    if (!FriendlyFlow().Lobby()) return;
    // The popup may fail to open, and then nothing is set up.
    if (auto* popup = Popups().OpenPopup<Popup_Lobby>()) popup->Setup(kind);
}

void Popup_Lobby::OpenAsGuest(SetupLobby kind, const std::string& ownerName, const std::string& ownerAvatarId) {
    // Both fields are written before Open, because Setup reads them for a player who is not the
    // owner.
    Field<data::LastFriendlyLobbyOwnerName>().SetValue(ownerName);
    Field<data::LastFriendlyMatchOwnerAvatar>().SetValue(ownerAvatarId);
    Open(kind);
}

void Popup_Lobby::Setup(SetupLobby kind) {
    identifier = kind;
    lobby_ = FriendlyFlow().Lobby();
    // The initial 11 is the upper bound: a stored 8 gives 8, a stored 1 gives 2 and a stored 20
    // gives 11.
    if (Field<data::ShouldUseMinMaxLobbySize>().GetBool())
        maxPlayers = std::clamp(Field<data::MaxLobbySize>().value, 2, maxPlayers);
    // The owner has a view of his own, so 11 players need 10 seats. Counting the seats that exist
    // keeps a second call from adding more.
    while (std::ssize(seats_) < maxPlayers - 1)
        seats_.push_back(Instantiate<AddedFriendItemPresenter>(addedFriendItemPresenter, friendsContent));
    SetupButtons();
    IsLobbyOwner() ? UpdateOwnerViewDetails(Field<data::ProfileName>().value, Field<data::AvatarID>().value)
                   : UpdateOwnerViewDetails(Field<data::LastFriendlyLobbyOwnerName>().value,
                                            Field<data::LastFriendlyMatchOwnerAvatar>().value);
    Field<data::OpenedUsingLobbyDeepLink>().SetValue("");
    // A list that came before this line raised no event here, so the panel is drawn once by hand
    // right after it.
    foundation::Events().Register(this);
    UpdateLobbyPanel();
}

void Popup_Lobby::OnDestroyed() {
    // Catches a closing that did not pass through the player's confirmation. Once the lobby has
    // ended or the match has begun, there is nothing to leave.
    if (lobby_) FriendlyFlow().LeaveLobby();
}

void Popup_Lobby::SetupButtons() {
    // Only the owner of a lobby among friends invites from here, so the friends are not even
    // fetched for others.
    const bool mayInvite = IsLobbyOwner() && identifier == SetupLobby::FriendlyMatch;
    onlineFriendsButton->SetActive(mayInvite);
    startGameButton->SetActive(IsLobbyOwner());
    // This only sets the start; ShowReadiness later swaps the button with its counterpart.
    readyButton->SetActive(!IsLobbyOwner());
    if (mayInvite) FriendlyLists().SendRequest(Bind(this, &Popup_Lobby::ShowFriendsCount));
}

void Popup_Lobby::OnEvent(const foundation::GameEvent& event, Object*) {
    // Events that arrive after the lobby has gone must not redraw it or raise the overlay.
    if (!lobby_) return;
    if (event.Is<realtime::OnInLobbyPlayersUpdated>()) UpdateLobbyPanel();
    // It is too late to leave; the match scene lowers the overlay.
    if (event.Is<realtime::OnStartMatch>()) data::Overlay().StartShowingLoadingOverlay();
}

// The list has three cases. With a host in it, the panel is drawn; with members but no host, the
// owner has left and the lobby counts as closed; when it is empty, no list has come yet. In the
// last case a guest sees himself beside the owner, so the count starts at 2, while an owner starts
// at 1.
void Popup_Lobby::UpdateLobbyPanel() {
    const Members& members = LobbyMembers();
    if (const RoomPlayerInfo* owner = FindIf(members, std::mem_fn(&RoomPlayerInfo::isHost))) {
        UpdateOwnerViewDetails(owner->playerName, owner->avatarId);
    } else if (!members.empty()) {
        // A list that came before the screen counts too: no other may follow it.
        Log::Info("Owner Left the Lobby");
        return foundation::Events().Propagate(realtime::OnLobbyClosedEvent(), this);
    }
    Members guests = FilterOwner(members);
    // The first list may be a moment away, but the player knows that he is there.
    if (members.empty() && !IsLobbyOwner())
        guests.push_back({.playerName = Field<data::ProfileName>().value, .avatarId = Field<data::AvatarID>().value});
    UpdateView(guests);
}

void Popup_Lobby::UpdateView(const Members& guests) {
    // The guests come without the owner, who is added back here.
    const int memberCount = static_cast<int>(guests.size()) + 1;
    ShowGuests(guests);
    friendsAmountText->SetText(Format("{} / {}", PersianNumber(memberCount), PersianNumber(maxPlayers)));
    // The lobby must also be full: with maxPlayers at 4, three ready guests are enough and two are
    // not. The owner's own readiness is not asked. An empty list satisfies all_of, but the count
    // is then 1, and maxPlayers is at least 2.
    isEverybodyReady_ = memberCount == maxPlayers && std::ranges::all_of(guests, &RoomPlayerInfo::isPlayerReady);
    UpdateStartButton();
}

void Popup_Lobby::UpdateOwnerViewDetails(const std::string& name, const std::string& avatarId) {
    adminNameText->SetText(name);
    adminAvatarFace->SetSprite(data::AvatarSprite(avatarId));
}

// The newest stands first.
void Popup_Lobby::ShowGuests(const Members& guests) {
    // Walks the list from its end: three guests on ten seats fill the first three seats, last
    // guest first, and the other seven show as empty. Guests beyond the last seat are not shown.
    auto guest = guests.rbegin();
    for (const auto& seat : seats_) {
        if (guest == guests.rend()) {
            seat->ShowEmpty();
            continue;
        }
        seat->FillData(guest->avatarId, guest->playerName);
        seat->SetStatus(guest->isPlayerReady);
        // The player's own entry sets his two buttons, so they follow the state that the list
        // reports and not only his last tap.
        if (guest->uuid == Field<data::UUID>().value) ShowReadiness(guest->isPlayerReady);
        ++guest;
    }
}

void Popup_Lobby::UpdateStartButton() {
    // isStarting_ keeps the button locked even when a new list arrives while the request is under
    // way.
    startGameButton->SetInteractable(isEverybodyReady_ && !isStarting_);
    // A tint still running would compete with the new one for the same colour. Green fades in,
    // white returns at once.
    Tweens::KillAll(userImage.Get());
    Tweens::Tint(*userImage, isEverybodyReady_ ? Color{0, 1, 0, 1} : Color{1, 1, 1, 1}, isEverybodyReady_ ? 1 : 0);
}

void Popup_Lobby::StartGame() {
    const std::optional<int> lobbyId = ParseInt(Field<data::LastFriendlyLobbyID>().value);
    // Without a lobby or a readable id nothing is sent, and the button is not locked.
    if (!lobby_ || !lobbyId) return;
    std::vector<std::string> players;
    // The owner is included, as he plays too.
    for (const RoomPlayerInfo& member : LobbyMembers()) players.push_back(member.uuid);
    // Only a failure lowers this again. After a success the button stays locked, so that one lobby
    // does not ask for two matches.
    isStarting_ = true;
    UpdateStartButton();
    std::make_shared<CreateFriendlyMatchRequest>(identifier, *lobbyId, players)
        ->SendRequest(Bind(this, &Popup_Lobby::HandleStartGameResponse),
                      Bind(this, &Popup_Lobby::HandleStartGameFailure));
}

void Popup_Lobby::HandleStartGameResponse(const StartMatchResponseData& response) {
    // If the lobby ended while the request was under way, the reply is dropped: no id is stored
    // and the room hears of no start.
    if (!lobby_) return;
    // With the node's name, or a return before the start has stored the id would miss the room.
    Field<data::LastFriendlyMatchID>().SetValue(response.matchID + std::string(realtime::nodeSuffix));
    Log::Info("CreateFriendlyMatchRequest Created : {}", Log::OneLine(response.matchID));
    data::Overlay().StartShowingLoadingOverlay();
    ServiceLocator::Find<realtime::NakamaManager>().SendMessage_AsMatchState(realtime::opcode::lobbyStart, {});
}

void Popup_Lobby::HandleStartGameFailure(const std::string& reply) {
    // Lowered before UpdateStartButton reads it; the button comes back only if everybody is still
    // ready.
    isStarting_ = false;
    UpdateStartButton();
    data::OpenMessagePopup().Setup("خطا", social::RefusalText(reply));
}

void Popup_Lobby::ReportReadiness(bool isReady) {
    if (!lobby_) return;
    lobby_->SendReadyStatusToNakamaServer(isReady);
    // Shown at once, without waiting for the member list; ShowGuests sets it again when the list
    // comes.
    ShowReadiness(isReady);
    const auto allowTaps = [this](bool isAllowed) {
        readyButton->SetInteractable(isAllowed);
        notReadyButton->SetInteractable(isAllowed);
    };
    // Both are locked, because the swap has just put the other button on show, and quick taps
    // would send one status after another.
    allowTaps(false);
    RunAfter(1, [allowTaps] { allowTaps(true); });
}

void Popup_Lobby::ShowReadiness(bool isReady) {
    // One of the two is visible at a time, and it offers the opposite of the current state.
    readyButton->SetActive(!isReady);
    notReadyButton->SetActive(isReady);
}

void Popup_Lobby::ShowFriendsCount() {
    onlineFriendsText->SetText(Format("دعوت دوستان ({})", PersianNumber(std::ssize(FriendlyLists().GetAllFriends()))));
}

void Popup_Lobby::OpenFriendStatusPopup() {
    const Action open = Bind(this, [this] {
        // The list has just been fetched again, so the count on the invite button is brought up to
        // date with it.
        ShowFriendsCount();
        if (auto* popup = Popups().OpenPopup<Popup_FriendStatus>()) popup->Setup(FriendlyLists().GetAllFriends());
    });
    data::Overlay().StartShowingLoadingOverlay();
    // The overlay is already up, so both outcomes go through AfterOverlay.
    FriendlyLists().SendRequest(data::AfterOverlay(open),
                                data::AfterOverlay([] { foundation::Toast(social::fetchFailedText); }));
}

void Popup_Lobby::OpenLastChangedPopup() {
    using namespace FriendlyMatchStaticTexts;
    if (identifier == SetupLobby::Group)
        return data::ShowRichGuide(IsLobbyOwner() ? MessageTextForOwnerInGroup : MessageTextForGuestInGroup);
    data::ShowRichGuide(IsLobbyOwner() ? MessageTextForOwnerInFriendlyMatch : MessageTextForGuestInFriendlyMatch);
}

void Popup_Lobby::OpenSettingPopup() {
    if (auto* popup = Popups().OpenPopup<Popup_FriendlyMatchSetting>()) popup->Setup();
}

// The back button ends here too, so leaving by hand always asks first.
void Popup_Lobby::ClosePopup() {
    constexpr char guestsQuestion[] =
        "آیا میخواهید از اتاق به طور کامل خارج شوید؟ در اینصورت مدیر باید دوباره شما را دعوت کند تا دوباره به اتاق برگردید! ";
    constexpr char ownersQuestion[] =
        "آیا میخواهید از اتاق به طور کامل خارج شوید؟ در اینصورت تمام بازیکنان از اتاق خارج خواهند شد و اتاق حذف خواهد شد!";
    // Staying is the answer on the green button.
    data::OpenMessagePopup().Setup(
        "خروج", IsLobbyOwner() ? ownersQuestion : guestsQuestion, "خیر", "بله", [] {},
        Bind(this, &Popup_Lobby::OnClosePopupConfirmed));
}

void Popup_Lobby::OnClosePopupConfirmed() {
    // The backend drops a friendly lobby by itself when its owner leaves the room.
    const std::optional<int> lobbyId = ParseInt(Field<data::LastFriendlyLobbyID>().value);
    // A group's lobby has to be deleted by request, which goes out before the owner leaves. Both
    // callbacks are empty: he leaves whatever the reply is.
    if (identifier == SetupLobby::Group && IsLobbyOwner() && lobbyId)
        std::make_shared<DeleteFriendlyLobbyRequest>(identifier, *lobbyId)->SendRequest({}, {});
    if (lobby_) FriendlyFlow().LeaveLobby();
    Dismiss();
}

}  // namespace dezaz::meta
