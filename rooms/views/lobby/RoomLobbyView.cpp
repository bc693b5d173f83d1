/*
 * Binds one lobby's view model to the widgets of its screen, in both directions. State signals of
 * the lobby lead to the refresh methods, which read the lobby again and don't rely on what
 * changed. Taps pass the tutorial's gate and the cooldowns, then go mostly to RequestAction; what
 * the lobby wants shown comes back as request signals that are forwarded to the navigation.
 * Initialize must run before anything else of use can happen, and isClosed_ decides whether the
 * end of the screen also leaves the room.
 */
#include "rooms/views/lobby/RoomLobbyView.h"

#include <array>
#include "rooms/viewmodels/InviteFriendsViewModel.h"

#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Lists.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomLobbyNavigation.h"
#include "rooms/navigation/RoomSettingsNavigation.h"
#include "rooms/tutorial/RoomTutorialInputGate.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/tutorial/RoomTutorialTargetBinder.h"
#include "rooms/tutorial/RoomTutorialTargetKeys.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"
#include "rooms/views/ViewFactory.h"
#include "rooms/views/lobby/LobbyControls.h"
#include "rooms/views/lobby/LobbyTableView.h"
#include "rooms/views/panels/InLobbyStickerPanelView.h"

namespace dezaz::rooms {
namespace {

using Step = RoomTutorialStepId;
namespace Keys = RoomTutorialTargetKeys;

// Shared by the ready button, the three reaction fills and the seat request.
constexpr float cooldownSeconds = 3;

// Step::None as endedStep means that a tap ends no step here. As actingStep it means that the
// button acts only when free interaction is allowed.
struct ButtonInTour {
    RoomActionType action;
    const char* targetKey;
    // The step that a tap ends, and the one during which a tap also acts.
    Step endedStep;
    Step actingStep;
};

constexpr std::array<ButtonInTour, 6> buttonsInTour{{
    {RoomActionType::ReadyForGame, Keys::ReadyButton, Step::Ready, Step::Ready},
    {RoomActionType::ToggleMicrophone, Keys::MicrophoneButton, Step::VoiceChat, Step::VoiceChat},
    {RoomActionType::RequestToJoinTable, Keys::RequestSeatButton, Step::RequestSeat, Step::RequestSeat},
    {RoomActionType::Settings, Keys::RoomSettingsButton, Step::None, Step::SettingsButton},
    {RoomActionType::PayGameFee, Keys::SponsorButton, Step::Sponsor, Step::None},
    {RoomActionType::InviteToRoomViaDeepLink, Keys::InviteFriendsButton, Step::InviteFriends, Step::None},
}};

// Null for an action that has no part in the tour, such as Like. Otherwise it points into the
// constant table, so it may be kept.
const ButtonInTour* InTour(RoomActionType action) {
    return FindIf(buttonsInTour, [action](const ButtonInTour& button) { return button.action == action; });
}

// Settings has the acting step SettingsButton and asks the gate about that step. PayGameFee is in
// the table with None, and Like is not in it at all; both need free interaction.
bool TourAllows(RoomActionType action) {
    const ButtonInTour* button = InTour(action);
    return button && button->actingStep != Step::None ? RoomTutorialInputGate::AllowsAction(button->actingStep)
                                                      : RoomTutorialInputGate::AllowsFreeInteraction();
}

// The navigation is looked up for each request, and kept while it acts: a request may end the services.
template <class Owner, class... Arguments, class Operation>
void Forward(Owner* owner, Signal<Arguments...>& request, Operation operation) {
    // The argument types come from the signal, and the operation is called with the same ones. A
    // navigation method that can't take them fails to compile.
    request.Connect(owner, [operation](Arguments... arguments) {
        const auto navigation = Services().lobbyNavigation;
        std::invoke(operation, *navigation, arguments...);
    });
}

}  // namespace

REFLECT(RoomLobbyView, Base(View), table, start, roomInspector, ready, roomNameButton, roomNameText,
        remainingRoomTimerText, sponsor, requestSeat, likeCooldown, dislikeCooldown, stickerCooldown,
        playerMicrophoneActiveShineObject)

void RoomLobbyView::Initialize(std::shared_ptr<RoomLobbyViewModel> lobby) {
    // A second call would connect every signal again, beside the handlers of the first lobby.
    Expect(!lobby_, "This screen has a lobby already");
    lobby_ = std::move(lobby);
    // The table needs its lobby before Refresh, which makes it reconcile its seats.
    table->SetLobby(lobby_);
    FollowState();
    ForwardRequests();
    BindButtons();
    Refresh();
    RefreshMicrophone();
    // Started only after all handlers are connected and the first state is drawn, so that signals
    // raised from here on find their listeners.
    lobby_->InitializeBindings();
    lobby_->RefreshCurrentRoomAsync();
}

void RoomLobbyView::Close() {
    // Set before the base closes the view. If the view is destroyed as a result, OnDestroyed ends
    // in OnApplicationQuit, which would otherwise leave the room.
    isClosed_ = true;
    View::Close();
}

void RoomLobbyView::OnEnabled() {
    // The screen may be enabled before Initialize has given it a lobby; Initialize then asks for
    // the room itself.
    if (lobby_) lobby_->RefreshCurrentRoomAsync();
}

void RoomLobbyView::OnApplicationQuit() {
    if (lobby_ && !isClosed_) lobby_->LeaveWithScreen();
}

void RoomLobbyView::FollowState() {
    RoomLobbyViewModel& lobby = *lobby_;
    lobby.RoomStateChanged.Connect(this, &RoomLobbyView::Refresh);
    lobby.RoomNameChanged.Connect(this, [this](const std::string& name) { roomNameText->SetText(name); });
    lobby.ExpirationChanged.Connect(this, &RoomLobbyView::ShowExpiration);
    // Connected with the inspector as owner, not this screen, since the handler is the inspector's
    // own method.
    lobby.TableJoinRequestAdded.Connect(roomInspector.Get(), &RoomPresenceView::Bounce);
    // The flag is ignored because RefreshButtons reads IsRequestSending from the lobby.
    lobby.RequestSendingChanged.Connect(this, [this](bool) { RefreshButtons(); });
    // Sending a ready request disables the button itself. The cooldown on the next signal does
    // not; OnActionTapped turns those taps away.
    lobby.ReadyRequestSendingChanged.Connect(
        this, [this](bool isSending) { ready->GetObject().GetComponent<Button>()->SetInteractable(!isSending); });
    lobby.ReadyButtonCooldownStarted.Connect(this, [this] { ready->Cooldown().Run(cooldownSeconds); });
    lobby.OwnershipChanged.Connect(this, [this](const PlayerDto& previous, const PlayerDto& next) {
        // The popup is for the moment of gaining ownership. It stays away when ownership passes
        // between two others, and when the local player was the owner already.
        if (lobby_->IsLocalPlayer(next) && !lobby_->IsLocalPlayer(previous)) {
            Services().lobbyNavigation->ShowBecameOwnerPopup();
        }
    });
    Services().voiceChat->OnStateChanged.Connect(this, &RoomLobbyView::RefreshMicrophone);
}

void RoomLobbyView::ForwardRequests() {
    using Navigation = RoomLobbyNavigation;
    RoomLobbyViewModel& lobby = *lobby_;
    Forward(this, lobby.ShowGodhoodRequestPopupRequested, &Navigation::ShowGodhoodRequestPopup);
    Forward(this, lobby.ShowRoomFeePaidRequested, &Navigation::ShowRoomFeePaid);
    Forward(this, lobby.ShowPayGameFeeConfirmRequested, &Navigation::ShowPayGameFeeConfirm);
    Forward(this, lobby.ShowStartMatchConfirmRequested, &Navigation::ShowStartMatchConfirm);
    Forward(this, lobby.MatchStartSucceeded, &Navigation::ShowMatchStartedToast);
    Forward(this, lobby.MatchStartFailed, &Navigation::ShowMatchStartFailedToast);
    Forward(this, lobby.ShowMatchStartedNotAtTableRequested, &Navigation::ShowMatchStartedNotAtTablePopup);
    Forward(this, lobby.TryTransferOwnershipRequested, &Navigation::TryTransferOwnership);
    Forward(this, lobby.OpenRoomRequestsRequested, &Navigation::OpenRoomRequests);
    Forward(this, lobby.ShowRoomInspectorRequested, &Navigation::ShowRoomInspector);
    Forward(this, lobby.ShowTableJoinRequestSentPopupRequested, &Navigation::ShowTableJoinRequestSentPopup);
    Forward(this, lobby.ShowTableJoinRequestFailedPopupRequested, &Navigation::ShowTableJoinRequestFailedPopup);
    Forward(this, lobby.ShowTableJoinRequestResultToastRequested, &Navigation::ShowTableJoinRequestResultToast);
    Forward(this, lobby.ShowRoomRemovedPopupRequested, &Navigation::ShowRoomRemovedPopup);
    Forward(this, lobby.ShowRoomKickedPopupRequested, &Navigation::ShowRoomKickedPopup);
    Forward(this, lobby.ShowRoomBannedPopupRequested, &Navigation::ShowRoomBannedPopup);
    Forward(this, lobby.ShowTableKickedPopupRequested, &Navigation::ShowTableKickedPopup);
    lobby.ShowRoomSettingsRequested.Connect(this, [] { Services().settingsNavigation->ShowRoomSettings(); });
    // The invite view model is made once, while connecting, and lives in the handler, so repeated
    // invites use the same one.
    lobby.ShareInviteRequested.Connect(
        this, [invite = std::make_shared<InviteFriendsViewModel>()] { invite->ShareInviteCommand.Execute(); });
    lobby.ShowStickerPanelRequested.Connect(this, &RoomLobbyView::ShowStickerPanel);
    lobby.ToggleLocalMicrophoneRequested.Connect(this, [this] {
        SceneObject& shine = *playerMicrophoneActiveShineObject;
        // A tutorial lobby only flips the shine and leaves the real microphone alone.
        // RefreshMicrophone returns early there too, so a voice event can't undo the flip.
        if (lobby_->IsTutorialLobby()) return shine.SetActive(!shine.IsActiveSelf());
        Services().lobbyNavigation->ToggleLocalMicrophone();
        RefreshMicrophone();
    });
}

void RoomLobbyView::BindButtons() {
    // Inactive buttons are included, so one that is shown later already has its listener. The
    // action is read once here and kept in the listener.
    for (auto* view : GetObject().GetComponentsInChildren<ExplicitPermissionView>(Inactive::Include)) {
        view->GetButton().SetListener(this, [this, action = view->ActionType()] { OnActionTapped(action); });
        if (const ButtonInTour* button = InTour(view->ActionType())) {
            RoomTutorialTargetBinder::Attach(view->GetObject(), button->targetKey, {.actionStep = button->endedStep});
        }
    }
    roomNameButton->SetListener(this, [] {
        if (RoomTutorialInputGate::AllowsFreeInteraction()) Services().lobbyNavigation->ShowRoomDetail();
    });
    roomInspector->GetObject().GetComponent<Button>()->SetListener(this, [this] {
        if (!RoomTutorialInputGate::AllowsAction(Step::InspectorPanel)) return;
        // The tutorial hears of the tap before the inspector is requested, and only of a tap that
        // the gate let through.
        Tutorial().NotifyAction(Step::InspectorPanel);
        lobby_->ShowRoomInspector();
    });
    start->GetButton().SetListener(this, &RoomLobbyView::OnStartTapped);
    // These targets carry no action step. The inspector and the start button report their steps in
    // their own tap handlers.
    RoomTutorialTargetBinder::Attach(GetObject(), Keys::LobbyRoot);
    RoomTutorialTargetBinder::Attach(roomInspector->GetObject(), Keys::RoomInspectorButton);
    RoomTutorialTargetBinder::Attach(start->GetButton().GetObject(), Keys::StartMatchButton);
}

void RoomLobbyView::Refresh() {
    table->Reconcile();
    roomInspector->Refresh(*lobby_);
    start->Refresh(*lobby_);
    ready->Refresh(*lobby_);
    RefreshButtons();
}

void RoomLobbyView::RefreshButtons() {
    // Hidden buttons are included, because a change of permission may be what brings them back.
    for (auto* view : GetObject().GetComponentsInChildren<ExplicitPermissionView>(Inactive::Include))
        view->Apply(*lobby_);
    const bool isPaid = lobby_->IsReadyPricePaid();
    // Done after the loop, so that these values stand over what Apply may have set on the same
    // buttons. Once the fee is paid, sponsor stays disabled and its label says so.
    sponsor->SetInteractable(!isPaid && !lobby_->IsRequestSending());
    sponsor->GetObject()
        .GetComponentInChildren<Label>(Inactive::Include)
        ->SetText(isPaid ? "پرداخت شده" : "مهمون کردن میز");
    // Both conditions count. If the request is answered after 1 second, the button still waits
    // until the 3 seconds of the cooldown are over.
    requestSeat->SetInteractable(!lobby_->IsRequestSending() && !requestSeatCooldown_.IsActive());
}

void RoomLobbyView::RefreshMicrophone() {
    if (lobby_->IsTutorialLobby()) return;
    playerMicrophoneActiveShineObject->SetActive(Services().voiceChat->IsMicrophoneEnabled());
}

void RoomLobbyView::ShowExpiration(std::optional<DateTime> expiration) {
    // A missing expiration and a default DateTime are treated alike: there is nothing to count to.
    if (expiration && *expiration != DateTime()) return remainingRoomTimerText->CountTo(*expiration);
    // Stopped before the placeholder is written, so that a running countdown doesn't write over
    // it.
    remainingRoomTimerText->Stop();
    remainingRoomTimerText->GetObject().GetComponent<Label>()->SetText("--:--:--");
}

void RoomLobbyView::OnActionTapped(RoomActionType action) {
    using enum RoomActionType;
    // The back gesture comes through here as well, as the Settings action, and meets the same
    // gate.
    if (!lobby_ || !TourAllows(action)) return;
    if (action == ReadyForGame && ready->Cooldown().IsRunning()) return;
    // The three reaction fills are started together for the same time, so likeCooldown speaks for
    // all of them. SendSticker is held back by the cooldown but doesn't start it here; the sticker
    // panel is given that task.
    if ((action == Like || action == Dislike || action == SendSticker) && likeCooldown->IsRunning()) return;

    if (action == Like || action == Dislike) StartReactionCooldown();
    if (action == RequestToJoinTable) {
        requestSeatCooldown_ = Tweens::DelayedCall(this, cooldownSeconds, [this] {
            // The handle is emptied first, since RefreshButtons asks it whether the cooldown is
            // active and must get no for the button to come back.
            requestSeatCooldown_ = {};
            RefreshButtons();
        });
        // Disables the button at once, before the lobby has begun to send the request.
        RefreshButtons();
    }
    lobby_->RequestAction(action);
}

void RoomLobbyView::OnStartTapped() {
    if (!RoomTutorialInputGate::AllowsAction(Step::StartMatch)) return;
    // Reported for every tap that the gate allows, also when the match can't start yet and only
    // the waiting notice follows.
    Tutorial().NotifyAction(Step::StartMatch);
    // Checked before the right to start, so a tutorial lobby ends the tour whatever that right is.
    if (lobby_->IsTutorialLobby()) {
        Services().lobbyNavigation->CompleteTutorialAndReturnToRoomList();
    } else if (lobby_->CanLocalOwnerStartMatch()) {
        Services().lobbyNavigation->ShowStartMatchConfirm();
    } else {
        start->ShowWaitingNotice();
    }
}

void RoomLobbyView::StartReactionCooldown() {
    for (const auto& fill : {likeCooldown, dislikeCooldown, stickerCooldown}) fill->Run(cooldownSeconds);
}

void RoomLobbyView::ShowStickerPanel() {
    if (lobby_->IsTutorialLobby()) return;
    // The panel gets the cooldown as a callback, because opening it costs nothing by itself.
    Views().GetOrCreateView<InLobbyStickerPanelView>()->Open(Bind(this, &RoomLobbyView::StartReactionCooldown));
}

}  // namespace dezaz::rooms
