/*
 * Places the lobby's members on the owner's, the players' and the god's seats, and plays what they
 * send each other there. Reconcile compares the occupants with the lobby and changes only what
 * differs, so that a view stays with its member. The occupants are the only record of who sits
 * where, and SeatOf searches them by uuid. Reactions, stickers and emotes arrive by signal and
 * look up seats without changing them. SetLobby must come before Reconcile, which reads lobby_.
 */
#include "rooms/views/lobby/LobbyTableView.h"

#include "data/items/EmotePresentationConfig.h"
#include "data/items/EmotePresentationConfigRepository.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "match/assets/SharedAssets.h"
#include "match/emotes/EmotePresentation.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomLobbyNavigation.h"
#include "rooms/tutorial/RoomTutorialInputGate.h"
#include "rooms/tutorial/RoomTutorialTargetBinder.h"
#include "rooms/tutorial/RoomTutorialTargetKeys.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"
#include "rooms/views/ViewFactory.h"
#include "rooms/views/lobby/InLobbyPlayerView.h"
#include "rooms/views/lobby/RoomSeat.h"
#include "rooms/views/lobby/SeatGestureViews.h"
#include "rooms/views/panels/InLobbyEmotePanelView.h"

namespace dezaz::rooms {

REFLECT(LobbyTableView, ownerSeat, playerSeats, godSeat, effects)

void LobbyTableView::SetLobby(std::shared_ptr<RoomLobbyViewModel> lobby) {
    lobby_ = std::move(lobby);
    lobby_->Reactions().ReactionReceived.Connect(this, &LobbyTableView::OnReactionReceived);
    lobby_->Reactions().StickerReceived.Connect(this, &LobbyTableView::OnStickerReceived);
    lobby_->Reactions().EmoteReceived.Connect(this, &LobbyTableView::OnEmoteReceived);
}

// The order counts. Those who left free their seats first, the owner gets his before the others
// are spread, and the views are refreshed last, when the seating is settled.
void LobbyTableView::Reconcile() {
    FreeSeatsOfThoseWhoLeft();
    SeatOwner();
    // A god who has been replaced was taken off the seat in the step before, so it is enough to
    // ask whether it is empty.
    if (const PlayerDto* god = lobby_->Members().GodPlayer(); god && !godSeat->Occupant()) Seat(*god, *godSeat);
    for (const auto& [uuid, player] : lobby_->TablePlayers()) {
        if (SeatOf(uuid)) continue;
        RoomSeat* seat = FreePlayerSeat();
        // The owner's seat is lent as a last resort, when the player seats are full and no one
        // sits there. SeatOwner takes it back once the owner is at the table.
        if (!seat && !ownerSeat->Occupant()) seat = ownerSeat.Get();
        if (seat) Seat(player, *seat);
    }
    for (const RoomSeat* seat : AllSeats()) {
        // Relies on each occupant being among RoomPlayers. Those whose place no longer matched
        // their seat have been removed above.
        if (auto* view = seat->Occupant()) view->Refresh(*lobby_->RoomPlayers().Find(view->Player().Uuid), *lobby_);
    }
}

std::vector<RoomSeat*> LobbyTableView::AllSeats() const {
    // The owner's seat comes first and the god's last. SeatOrAnyOf depends on this order for its
    // choice.
    std::vector<RoomSeat*> seats{ownerSeat.Get()};
    for (const auto& seat : playerSeats) seats.push_back(seat.Get());
    seats.push_back(godSeat.Get());
    return seats;
}

RoomSeat* LobbyTableView::SeatOf(std::string_view uuid) const {
    for (RoomSeat* seat : AllSeats()) {
        if (seat->Occupant() && IdentityMatches(seat->Occupant()->Player().Uuid, uuid)) return seat;
    }
    return nullptr;
}

// Null when all player seats are taken. The owner's seat is not considered; Reconcile decides on
// that.
RoomSeat* LobbyTableView::FreePlayerSeat() const {
    const auto* seat = FindIf(playerSeats, [](const Ref<RoomSeat>& each) { return !each->Occupant(); });
    return seat ? seat->Get() : nullptr;
}

void LobbyTableView::FreeSeatsOfThoseWhoLeft() {
    for (RoomSeat* seat : AllSeats()) {
        InLobbyPlayerView* view = seat->Occupant();
        // The owner's seat counts as part of the table. A member who moves between the table and
        // the god's seat loses his view here and gets one of the other kind from Reconcile.
        const LobbyPlace place = godSeat == seat ? LobbyPlace::GodSeat : LobbyPlace::Table;
        if (!view || lobby_->Members().PlaceOf(view->Player().Uuid) == place) continue;
        RoomTutorialTargetBinder::Clear(view->GetObject());
        view->PlayHideAnimation();
        // The seat is emptied at once, while the view is still fading, so that SeatOf no longer
        // finds it and someone else can sit down.
        seat->SetOccupant(nullptr);
    }
}

// Whoever has the owner's seat gets the one that the owner leaves, or else a free one.
void LobbyTableView::SeatOwner() {
    const PlayerDto* owner = lobby_->TablePlayers().Find(lobby_->OwnerId());
    RoomSeat* from = SeatOf(lobby_->OwnerId());
    // Nothing is moved when the owner is not at the table, so a member who was lent his seat keeps
    // it, or when the owner already sits there.
    if (!owner || ownerSeat == from) return;

    InLobbyPlayerView* other = ownerSeat->Occupant();
    if (from) {
        // A swap of views without animation: with B on the owner's seat and the new owner A on
        // seat 3, A ends on the owner's seat and B on seat 3. B was read into other beforehand, as
        // this line overwrites him. If other is null, seat 3 becomes free.
        ownerSeat->SetOccupant(from->Occupant());
        return from->SetOccupant(other);
    }
    if (RoomSeat* free = FreePlayerSeat()) {
        // If the owner's seat was empty, other is null and the free seat stays free.
        free->SetOccupant(other);
    } else if (other) {
        // No seat is left for him. Seat puts the owner in his place below, so the fading view is
        // no longer anyone's occupant.
        other->PlayHideAnimation();
    }
    Seat(*owner, *ownerSeat);
}

void LobbyTableView::Seat(const PlayerDto& player, RoomSeat& seat) {
    const bool isGod = godSeat == &seat;
    InLobbyPlayerView* view = isGod ? Instantiate<InLobbyObserverView>(seat) : Instantiate<InLobbyPlayerView>(seat);
    // The occupant is set and given its player before ShowLastReceivedEmote below, which finds the
    // view through SeatOf.
    seat.SetOccupant(view);
    view->ShowMember(player);
    view->onInfo = Bind(this, [this, view] { OpenMenu(*view); });
    view->onEmote = Bind(this, [this, view] { OpenEmotePanel(*view); });
    // The view holds this action itself, so the captured pointer is good whenever the action is
    // called from a tap.
    view->onSpeaker = [view] {
        if (!RoomTutorialInputGate::AllowsFreeInteraction()) return;
        Services().lobbyNavigation->ToggleMicrophone(view->Player().Uuid);
        view->RefreshSpeakerState();
    };
    view->PlayLoadInAnimation();
    // A view made anew, for instance after a move to the god's seat, would otherwise lack the
    // emote its member last received.
    ShowLastReceivedEmote(player.Uuid);
    RoomTutorialTargetBinder::Attach(
        view->GetObject(), isGod ? RoomTutorialTargetKeys::GodPlayerSeat : RoomTutorialTargetKeys::TablePlayers);
}

void LobbyTableView::OpenMenu(const InLobbyPlayerView& view) {
    // The god's card answers to a tour step of its own, while the others wait until free
    // interaction is allowed.
    const bool isAllowed = godSeat->Occupant() == &view
                               ? RoomTutorialInputGate::AllowsAction(RoomTutorialStepId::GodPlayerEntry)
                               : RoomTutorialInputGate::AllowsFreeInteraction();
    if (isAllowed) Services().lobbyNavigation->ShowRoomPlayerAction(view.Player(), &view.GetObject());
}

void LobbyTableView::OpenEmotePanel(const InLobbyPlayerView& view) {
    if (!RoomTutorialInputGate::AllowsFreeInteraction() || lobby_->IsTutorialLobby()) return;
    // Closed first, so that a tap on a second member moves the panel to him instead of opening
    // another.
    Views().CloseViews<InLobbyEmotePanelView>();
    Views().CreateView<InLobbyEmotePanelView>()->Open(view.GetObject(), view.Player());
}

// What a member without a seat sends is shown at the first seat that is taken.
RoomSeat* LobbyTableView::SeatOrAnyOf(std::string_view uuid) const {
    if (RoomSeat* own = SeatOf(uuid)) return own;
    for (RoomSeat* seat : AllSeats()) {
        // The god's seat is passed over, so if only he is seated the result is null and nothing is
        // shown. What he sends himself still appears at his own seat.
        if (seat->Occupant() && godSeat != seat) return seat;
    }
    return nullptr;
}

void LobbyTableView::OnReactionReceived(const RoomTableActionEvent& event) {
    // Any word other than dislike, in upper or lower case, counts as a like, an empty one
    // included.
    const auto reaction = EqualsIgnoringCase(event.Reaction, "dislike") ? ReactionType::Dislike : ReactionType::Like;
    if (RoomSeat* seat = SeatOrAnyOf(event.InitiatorUuid)) seat->ShowReaction(reaction, *effects);
}

void LobbyTableView::OnStickerReceived(const RoomTableActionEvent& event) {
    const auto sticker = FindLobbySticker(event.StickerId);
    if (RoomSeat* seat = SeatOrAnyOf(event.InitiatorUuid); seat && sticker) seat->ShowSticker(*sticker, *effects);
}

void LobbyTableView::OnEmoteReceived(const RoomTableActionEvent& event) {
    const RoomSeat* from = SeatOf(event.InitiatorUuid);
    const RoomSeat* to = SeatOf(event.TargetUuid);
    const auto emote = data::EmoteConfigs()->FindEmotePresentationConfig(event.Emote);
    // Unlike a reaction, an emote flies from one seat to another, so it is dropped unless both
    // members are seated.
    if (!from || !to || !emote) return;
    // The seat positions are fixed at the throw. The event is copied into the callback, which runs
    // after this method has returned.
    match::EmotePresentation::Throw(*emote, *effects, from->GetTransform().WorldPosition(),
                                    to->GetTransform().WorldPosition(), Bind(this, [this, event] {
                                        // Recorded first, since ShowLastReceivedEmote reads it
                                        // back from there. That call looks the seat up again, as
                                        // the member may have moved or left during the flight.
                                        lobby_->Reactions().SetLastReceivedEmote(event.TargetUuid, event.Emote);
                                        ShowLastReceivedEmote(event.TargetUuid);
                                    }));
}

void LobbyTableView::ShowLastReceivedEmote(std::string_view uuid) {
    const RoomSeat* seat = SeatOf(uuid);
    const std::string emoteId = lobby_->Reactions().GetLastReceivedEmoteId(uuid);
    if (!seat || emoteId.empty()) return;
    if (const auto emote = data::EmoteConfigs()->FindEmotePresentationConfig(emoteId)) {
        seat->Occupant()->SetEmoteIcon(emote->emoteIcon);
    }
}

}  // namespace dezaz::rooms
